import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { usualLines } from '@/qv/product-detail/model/portion'
import {
  getSelectCount,
  type LivePrice,
  type ProductDetail,
  type Round,
} from '@/qv/product-detail/model/records'
import { isAttachRound, isGiftRound, isOnTop } from '@/qv/product-detail/model/roundKinds'
import type { AttachPromo, Promotion, PromotionTip, RealTimePriceRequest } from '@/qv/product-detail/wire'
import { calculateSuperEnough, type SuperEnough, type SuperMealConfig } from './limits'
import { mealItemsOf } from './mealChoices'
import { formattingMealData, type MealData, mealEntryOf } from './mealData'

/** A promotion set meal is priced by the server after every change; its answer also opens and closes add-ons and gifts. */

const isReached = (promo?: AttachPromo) => promo?.status === 0 || promo?.status === -1

function rewardOf({ executePromo, operatorValue, giftProducts = [] }: PromotionTip): string {
  if (executePromo === 'ATTACH_INCREASE_PRICE') return '超值加价购'
  if (executePromo === 'ATTACH_FULL_GIFT') return `赠品${giftProducts.map(({ name }) => name).join('、')}`
  return `${Number(operatorValue) / 10}折`
}

/** What has been earned, and the next thing that can be. */
export function buildSuperYellowBarTitle({
  superPromotion,
  selectCount,
  isSuperMax,
}: {
  superPromotion?: Promotion | null
  selectCount: number
  isSuperMax?: boolean
}): string {
  const { meetTips = [], notMeetTips = [] } = superPromotion?.yellowTips ?? {}
  const earned = meetTips[0] ? `已享${rewardOf(meetTips[0])}` : ''
  const [next] = notMeetTips
  if (!next || isSuperMax) return earned
  if (selectCount === 0)
    return `满${next.conditionNum ? `${next.conditionNum}件` : `${separateLightPrice(next.conditionMoney)}元`}享${rewardOf(next)}`
  const missing = next.diffNum ? `再选${next.diffNum}件` : `再买${separateLightPrice(next.diffAmount)}元`
  return [earned, `${missing}享${rewardOf(next)}`].filter(Boolean).join('，')
}

export const isSuperYellowBarPromotionMaxed = (promotion?: Promotion | null) =>
  Boolean(promotion?.yellowTips?.meetTips.length) && !promotion?.yellowTips?.notMeetTips.length

interface PromotionMealData extends MealData {
  detailInfo: ProductDetail
}

interface PromotionInput {
  detailInfo: ProductDetail
  selectedRoundList: Round[]
  superPromotion: Promotion
  formattedPromotionRounds?: Round[]
}

function withLocks(round: Round, promotion: Promotion): Round {
  const tierOf = (item: ProductDetail) =>
    isAttachRound(round)
      ? promotion.attachPromotion
      : promotion.giftAttachPromos?.find(({ promotionCode }) => promotionCode === item.promotionCode)
  const itemList = round.itemList.map((item) => ({
    ...item,
    isPromoLocked: !isReached(tierOf(item)),
    _isExtraGift_: isGiftRound(round) && tierOf(item)?.resultItems.length === 1,
  }))
  return { ...round, itemList }
}

/** Gifts that leave no choice are put in; of the others the customer keeps those that are still earned. */
function giftsOf(round: Round, chosen: ProductDetail[]): ProductDetail[] {
  return round.itemList
    .filter((item) => !item.isPromoLocked && !item.isSoldOut)
    .flatMap((item) => {
      const kept = chosen.filter(({ _itemIndex_ }) => _itemIndex_ === item._itemIndex_)
      const entries = kept.length === 0 && item._isExtraGift_ ? [mealEntryOf(item, usualLines(item))] : kept
      return entries.map((entry) => ({ ...entry, _isExtraGift_: item._isExtraGift_ }))
    })
}

/** The set meal's rounds and selection as the promotion leaves them. */
export function buildSuperPromotionMealData(input: PromotionInput): PromotionMealData {
  const { selectedRoundList, superPromotion } = input
  const own = input.detailInfo.roundList
  const onTop = (input.formattedPromotionRounds ?? own.filter(isOnTop)).map((round) =>
    withLocks(round, superPromotion),
  )
  const detailInfo = { ...input.detailInfo, roundList: [...own.filter((round) => !isOnTop(round)), ...onTop] }
  const lockedRoundIds = new Set(
    onTop.filter(({ itemList }) => itemList.every((item) => item.isPromoLocked)).map(({ id }) => id),
  )
  // The promotion that comes with the detail has seen no dishes, so it cannot take away a cart line's add-ons.
  const hasSeenDishes = superPromotion !== input.detailInfo.superComboPromotion
  function entriesOf(round: Round) {
    const chosen = selectedRoundList.find(({ id }) => id === round.id)?.itemList ?? []
    if (!hasSeenDishes) return chosen
    if (isGiftRound(round)) return giftsOf(round, chosen)
    return lockedRoundIds.has(round.id) ? [] : chosen
  }
  return { ...formattingMealData({ detailInfo, entriesOf }), detailInfo }
}

export interface PricedPromotion {
  superPromotion: Promotion
  superEnough: SuperEnough
  yellowBarTitle: string
  promotionPageState: PromotionMealData
  /** Empty unless everything has been earned. */
  maxTierToastText: string
}

/** Everything that follows from a promotion, be it the detail's own or that of a live price. */
export function applySuperPromotion(input: PromotionInput & { config: SuperMealConfig }): PricedPromotion {
  const { superPromotion, config } = input
  const promotionPageState = buildSuperPromotionMealData(input)
  const superEnough = calculateSuperEnough({
    selectedRoundList: promotionPageState.selectedRoundList,
    config,
    totalPrice: superPromotion.priceTotal,
  })
  return {
    superPromotion,
    superEnough,
    promotionPageState,
    yellowBarTitle: buildSuperYellowBarTitle({ superPromotion, ...superEnough }),
    maxTierToastText: isSuperYellowBarPromotionMaxed(superPromotion) ? '已享最高优惠' : '',
  }
}

export type RealTimeCalculate = (request: RealTimePriceRequest) => Promise<LivePrice | undefined>

/** Asks for the live price of a selection. Answers nothing when no price came, and rejects when asking failed. */
export async function handleSuperMealPrice(
  input: Pick<PromotionInput, 'detailInfo' | 'selectedRoundList'> & {
    /** The one that holds now; the detail knows the first. */
    heldPromotion?: Promotion | null
    config: SuperMealConfig
    callApi?: RealTimeCalculate
  },
): Promise<PricedPromotion | undefined> {
  const { linkId, primeCardId, superComboPromotion } = input.detailInfo
  const reply = await input.callApi?.({
    linkId,
    items: mealItemsOf(input.selectedRoundList),
    promotionCode: (input.heldPromotion ?? superComboPromotion)?.promotionCode,
    primeCardIdNew: primeCardId,
  })
  if (!reply?.superComboPromotion) return
  return applySuperPromotion({
    ...input,
    superPromotion: reply.superComboPromotion,
    formattedPromotionRounds: reply.formattedPromotionRounds,
  })
}

/** The bubble that leads to the add-ons. */
export const getRoundBubbleImageUrl = (superPromotion: Promotion | null, detailInfo: ProductDetail) =>
  superPromotion?.attachPromotion?.attachImagePath ||
  detailInfo.superComboPromotion?.attachPromotion?.attachImagePath

export const getRoundBubbleHighlightText = ({ name }: Round) =>
  `「${(name || '随心搭配').replace(/^「|」$/g, '')}」`

/** Takes the round with its chosen entries. */
export const isPromoRoundMaxed = ({ itemCount = 0, itemList }: Round) =>
  itemCount > 0 && getSelectCount(itemList) >= itemCount

export const isPromoRoundVisible = (at: {
  promoRoundTop: number
  roundHeight: number
  scrollTop: number
  visibleBottom: number
}) =>
  at.promoRoundTop >= 0 &&
  at.promoRoundTop <= at.visibleBottom &&
  at.promoRoundTop + at.roundHeight >= at.scrollTop
