import { diner } from '@table/state/global/slice'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { TABLE_CARD_TYPE } from '@table/wire/codes'
import { type MenuTag, TAG_TYPE } from '@table/wire/menuItem'
import type { CardOffer, Diner, TableOrder } from '@table/wire/order'
import { tagsOfType } from './tags'

/** What the membership card gives the diner who asks, and what it would give. */

interface OfferActivities {
  /** The offer's own id and those of its parts. */
  activityId: string[]
  availableCount: number
}

const activitiesOf = ({ primeOffers = [] }: Partial<CardOffer>): OfferActivities[] =>
  primeOffers.map(({ activityId, availableCount, subPrimeOffers = [] }) => ({
    activityId: [activityId, ...subPrimeOffers.flatMap((part) => part.activityId ?? [])].filter(Boolean),
    availableCount,
  }))

const isOwn = ({ userCode }: { userCode?: string }) => Boolean(userCode) && userCode === diner().userCode

/** The membership card that the diner holds. */
export const heldCard = (order: Partial<TableOrder> | null = tableOrder()): CardOffer | undefined =>
  order?.primeInfos?.find((info) => isOwn(info) && info.primeMemberTypeId === TABLE_CARD_TYPE)

export function getCurrUserPrimeAllInfo() {
  const { userInfos = [] } = tableOrder() ?? {}
  const card = heldCard()
  const currUserAllActivityIds = card ? activitiesOf(card) : []
  return {
    currUserPrimeInfo: userInfos.find(isOwn) ?? ({} as Partial<Diner>),
    currUserIsOrPrime: currUserAllActivityIds.some(({ availableCount }) => availableCount > 0),
    currUserAllActivityIds,
  }
}

/** The diner's card still has an offer of one of these activities, and the diner does not do without it. */
export function hasUsablePrimeOffer(activityIds: string[] = []): boolean {
  const { currUserPrimeInfo, currUserAllActivityIds } = getCurrUserPrimeAllInfo()
  if (currUserPrimeInfo.usePrimeCard === 0) return false
  return currUserAllActivityIds.some(
    (offer) => offer.availableCount > 0 && offer.activityId.some((id) => activityIds.includes(id)),
  )
}

interface PriceWithCard {
  prePrimeReslut?: MenuTag
  prePrimeShowPrime?: boolean
}

/** The best price that the card on sale would give; an empty record where none is on sale. */
export function currUserPrePrime(linkId: string): PriceWithCard {
  const { onSalePrime } = ordersState()
  if (!onSalePrime) return {}
  const offered = activitiesOf(onSalePrime).flatMap(({ activityId }) => activityId)
  const own = tagsOfType(linkId, TAG_TYPE.PRIME)
  const tags = (own.length > 0 ? own : tagsOfType(linkId.split('_')[0], TAG_TYPE.PRIME)).filter(
    ({ activityIds = [] }) => activityIds.some((id) => offered.includes(id)),
  )
  const priceOf = ({ discountPrice = Number.POSITIVE_INFINITY }: MenuTag) => discountPrice
  // Of equal prices the later one counts.
  const best = tags.reduceRight<MenuTag | undefined>(
    (held, tag) => (held && priceOf(held) <= priceOf(tag) ? held : tag),
    undefined,
  )
  return { prePrimeReslut: best, prePrimeShowPrime: tags.length > 0 }
}
