import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { countIn, handleSuperMealInit } from '@/qv/product-detail/model/meal/limits'
import { condimentsOf } from '@/qv/product-detail/model/portion'
import { getSelectCount, type ProductDetail, type Round } from '@/qv/product-detail/model/records'
import { isCounted, isGiftRound, isSuperMeal } from '@/qv/product-detail/model/roundKinds'

/** A round offers items; what is chosen of an item are its entries, one for each way in which it is made. */

export interface Selection {
  detailInfo: ProductDetail
  selectedRoundList: Round[]
}

export const isPricedByCount = ({ priceMethod }: ProductDetail) => priceMethod === PRICE_METHOD.BY_COUNT

export const entriesOf = (item: ProductDetail, chosen: Round) =>
  chosen.itemList.filter((entry) => entry._itemIndex_ === item._itemIndex_)

const optionSignature = (entry: ProductDetail) =>
  condimentsOf(entry)
    .filter(({ count }) => count)
    .map(({ linkId, count }) => `${linkId}*${count}`)
    .sort()
    .join()

/** A recommended line is never added to: it can be cleared without the customer's own going along. */
export const findSelectItem = (list: ProductDetail[], entry: ProductDetail) =>
  list.find(
    (each) =>
      each.linkId === entry.linkId &&
      each._itemIndex_ === entry._itemIndex_ &&
      !each.aiRecommendedNum &&
      optionSignature(each) === optionSignature(entry),
  )

/** The list with so many copies more or fewer of one of its entries. */
export function withCopies(list: ProductDetail[], entry: ProductDetail, change: number): ProductDetail[] {
  const count = (entry.count ?? 0) + change
  return list.flatMap((each) => (each !== entry ? [each] : count > 0 ? [{ ...entry, count }] : []))
}

/** The list with the entry merged in; a new line has at least `minimum` copies. */
export function withEntry(list: ProductDetail[], entry: ProductDetail, minimum = 0): ProductDetail[] {
  const { count = 1 } = entry
  const same = isGiftRound(entry) ? undefined : findSelectItem(list, entry)
  return same ? withCopies(list, same, count) : [...list, { ...entry, count: Math.max(count, minimum) }]
}

/** Only a promotion set meal holds its dishes to their minimum quantities. */
export const minimumOf = (item: ProductDetail, detailInfo: ProductDetail) =>
  isSuperMeal(detailInfo) ? (item.minQty ?? 0) : 0

interface Limit {
  /** Copies that can still be added. */
  room: number
  /** What the customer is told at the limit; most limits speak for themselves. */
  refusal?: string
  /** The group of a merged round that is pointed out at the limit. */
  mergeGroupId?: string
}

function packageLimit(chosen: Round, { detailInfo, selectedRoundList }: Selection): Limit | undefined {
  if (isPricedByCount(detailInfo) && detailInfo.priceLevel?.length)
    return { room: Math.max(...detailInfo.priceLevel.map(({ count }) => count)) - countIn(selectedRoundList) }
  if (!isSuperMeal(detailInfo) || !isCounted(chosen)) return
  // A full round has its own word for it, and tells which group is full.
  if (countIn([chosen]) >= (chosen.itemCount || Infinity)) return
  return {
    room: handleSuperMealInit(detailInfo).config.ciMaxCount - countIn(selectedRoundList.filter(isCounted)),
    refusal: '套餐内餐品已加购到最大份数',
  }
}

function mergeLimit({ mergeSource }: ProductDetail, chosen: Round): Limit | undefined {
  if (!mergeSource) return
  const inGroup = chosen.itemList.filter((entry) => entry.mergeSource?.roundId === mergeSource.roundId)
  const room = Math.min(
    mergeSource.maxCount - getSelectCount(inGroup),
    (chosen._mergeN ?? 0) - countIn([chosen]),
  )
  return mergeSource.isFlexA
    ? { room, refusal: '限购餐品已加购到最大份数', mergeGroupId: mergeSource.roundId }
    : { room, refusal: '餐品已加购到最大份数' }
}

function giftTierLimit(item: ProductDetail, chosen: Round, detailInfo: ProductDetail): Limit | undefined {
  const isOfTier = ({ promotionCode }: { promotionCode?: string }) => promotionCode === item.promotionCode
  const tier = isGiftRound(chosen) && detailInfo.superComboPromotion?.giftAttachPromos?.find(isOfTier)
  return tier ? { room: (tier.maxQty || 1) - getSelectCount(chosen.itemList.filter(isOfTier)) } : undefined
}

/** The tightest of the limits on an item, given what is chosen in its round. */
export function limitOf(item: ProductDetail, chosen: Round, selection: Selection): Limit {
  const limits: (Limit | undefined)[] = [
    packageLimit(chosen, selection),
    mergeLimit(item, chosen),
    giftTierLimit(item, chosen, selection.detailInfo),
    { room: (chosen.itemCount ?? Infinity) - countIn([chosen]) },
    { room: (item.maxQty || Infinity) - getSelectCount(entriesOf(item, chosen)) },
  ]
  return limits
    .filter((limit) => limit !== undefined)
    .reduce((tightest, limit) => (limit.room < tightest.room ? limit : tightest))
}

/** Where a round leaves no choice, taking its dish away could only make the set meal incomplete. */
export function refusalToRemove(
  offered: Round,
  chosen: Round,
  detailInfo: ProductDetail,
): string | undefined {
  const { minItemCount = 0, itemCount } = chosen
  const isHeld =
    isSuperMeal(detailInfo) &&
    minItemCount > 0 &&
    minItemCount !== itemCount &&
    countIn([chosen]) <= minItemCount &&
    offered.itemList.filter((item) => !item.isSoldOut).length === 1
  return isHeld ? `餐品最少需加购${minItemCount}份` : undefined
}

export const isSoldOutRound = ({ itemList }: Round) => itemList.every((item) => item.isSoldOut)
