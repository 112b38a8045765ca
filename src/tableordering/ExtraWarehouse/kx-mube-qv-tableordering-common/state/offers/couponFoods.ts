import { forcedCondimentsOf, isSpecifications } from '@table/menu/forcedCondiments'
import { productOf } from '@table/menu/menuData'
import { reBuildFood } from '@table/menu/reBuildFood'
import type { CouponPromotion, CouponRound } from '@table/wire/couponCalls'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { AdditionalSelection, Condiment, MealItem } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'
import { couponState } from './couponSlice'
import type { CouponView } from './couponView'

/** The dishes of a coupon: what the menu says of them, and which of them the cart holds. */

/** A dish with its place in the coupon. Its `realPrice` is the coupon's. */
export interface CouponFood extends TableMenuItem {
  roundId: string
  /** How many of its round are taken. */
  maxSelectCount: number
  /** 0 cannot be had now. */
  available: number
  /** It takes the place of a dish that is sold out. */
  isBackup?: boolean
}

export interface CouponOffer extends Omit<CouponPromotion, 'conditionItems' | 'promotionItems'> {
  /** What has to be bought, and what is cheaper for it. */
  conditionItems: CouponFood[]
  items: CouponFood[]
  /** Those that lie in the cart already. */
  conditionItemsInOrder: { linkId: string }[]
  itemsInOrder: { linkId: string }[]
}

/** A coupon whose dishes are known. */
export interface PreparedCoupon extends Omit<CouponView, 'promotion'> {
  promotion: CouponOffer
}

/** A dish for a coupon: of the cart so many units, or a new one as it was made. */
export interface CouponLine extends Omit<Partial<TableMenuItem>, 'linkId' | 'quantity'> {
  linkId: string
  quantity: number
  isMenuItem?: boolean
  hasSuperPromotion?: boolean
  specialRequirement?: unknown
  condimentItems?: Condiment[]
  mealItems?: MealItem[]
  additionalSelect?: AdditionalSelection[] | null
  roundId?: string
}

function foodsOf(rounds: CouponRound[] = []): CouponFood[] {
  return rounds.flatMap(({ roundId, maxSelectCount = 1, roundItems }) =>
    roundItems
      .filter(({ linkId }) => productOf(linkId))
      .map(({ linkId, available = 1, backupFlag, ...prices }) => {
        const food = reBuildFood({ linkId })
        const least = food.forceMinAddPrice ?? 0
        const { menuFlag, orgPrice } = food.tdKeyExtAttributeValues ?? {}
        const realPrice = (prices.realPrice ?? 0) + (menuFlag === 'S' ? 0 : least)
        const listPrice = orgPrice ?? (prices.price ?? 0) + least
        return {
          ...food,
          roundId,
          maxSelectCount,
          available: Number(available),
          isBackup: backupFlag === 1,
          isMenuItem: true,
          price: Math.max(listPrice, realPrice),
          realPrice,
        }
      }),
  )
}

/** The coupon with its dishes as the menu has them; null when none of them can be had. */
export function changeCouponInfo(coupon: CouponView, promotion = coupon.promotion): PreparedCoupon | null {
  if (!promotion) return null
  const conditionItems = foodsOf(promotion.conditionItems)
  const items = foodsOf(promotion.promotionItems)
  if (![...conditionItems, ...items].some(({ available }) => available)) return null
  const inCart = (foods: CouponFood[]) =>
    couponState().couponOrderItems.filter(({ linkId }) =>
      foods.some((food) => food.linkId === String(linkId)),
    )
  return {
    ...coupon,
    promotion: {
      ...promotion,
      conditionItems,
      items,
      conditionItemsInOrder: inCart(conditionItems),
      itemsInOrder: inCart(items),
    },
  }
}

/** It cannot be taken as it is. */
function checkProductNeedSelect(food: TableMenuItem): boolean {
  const { menuFlag = '', subMenuFlag } = food.tdKeyExtAttributeValues ?? {}
  const hasGroups = Boolean(food.tdKeyModifyGroupinfo?.length || food.tdProductDosingGroupInfos?.length)
  return ['M', 'S', 'P1'].includes(menuFlag) || Boolean(subMenuFlag) || (hasGroups && !isSpecifications(food))
}

type Pool = { linkId: string; quantity: number }[]

/**
 * Finds the dishes of one side in the cart: the cheapest for what has to be bought ("a"), the dearest for what is
 * reduced ("b"). A round with a single plain dish is filled with it. `result`: the diner has to choose.
 */
export function checkItemsNeedSelect(
  foods: CouponFood[],
  pool: Pool,
  side: 'a' | 'b',
  inOrder: { linkId: string }[] = pool,
) {
  const isInOrder = (id: string) => inOrder.some(({ linkId }) => String(linkId) === id)
  let free = pool
  const selectedItems: CouponLine[] = []
  const sign = side === 'a' ? 1 : -1
  for (const roundId of new Set(foods.map((food) => food.roundId))) {
    const round = foods.filter((food) => food.roundId === roundId)
    const taken: CouponLine[] = []
    let left = free
    const needed = () => round[0].maxSelectCount - sumOf(taken, ({ quantity }) => quantity)
    const byPrice = round.toSorted((one, other) => sign * ((one.price ?? 0) - (other.price ?? 0)))
    for (const { linkId } of byPrice.filter((food) => isInOrder(food.linkId))) {
      left = left.map((line) => {
        const quantity = String(line.linkId) === linkId ? Math.min(line.quantity, needed()) : 0
        if (quantity > 0) taken.push({ ...line, linkId, quantity, roundId })
        return quantity > 0 ? { ...line, quantity: line.quantity - quantity } : line
      })
    }
    if (needed() > 0 && round.length === 1 && round[0].available && !checkProductNeedSelect(round[0]))
      taken.push({ ...round[0], quantity: needed(), condimentItems: forcedCondimentsOf(round[0]) })
    if (needed() > 0) return { result: true, tempCouponOrderItems: free, selectedItems }
    selectedItems.push(...taken)
    free = left
  }
  return { result: false, tempCouponOrderItems: free, selectedItems }
}

/** The dishes for the coupon, when nobody has to choose them. */
export function checkCouponNeedSelect(
  { promotion, useMarketings = [] }: PreparedCoupon,
  pool: Pool = couponState().couponOrderItems,
) {
  const needed = { result: true, selectedInfo: null } as const
  if (useMarketings.includes('ONLYONEB')) return needed
  const bought = checkItemsNeedSelect(promotion.conditionItems, pool, 'a')
  if (bought.result) return needed
  const reduced = checkItemsNeedSelect(promotion.items, bought.tempCouponOrderItems, 'b')
  if (reduced.result) return needed
  return {
    result: false,
    selectedInfo: { conditionItems: bought.selectedItems, items: reduced.selectedItems },
  } as const
}

/** What is sold out and what the coupon brings instead; nothing where the first choice is still there. */
export function replacementIn({ useBackupKeyFlag, items }: CouponOffer) {
  const soldOut = items.filter(({ available }) => !available)
  const backup = items.filter((food) => food.available && food.isBackup)
  return useBackupKeyFlag && soldOut.length > 0 && backup.length > 0 ? { soldOut, backup } : undefined
}

/** Without what is sold out, so that nobody has to choose between that and its replacement. */
export const withReplacement = (coupon: PreparedCoupon): PreparedCoupon => ({
  ...coupon,
  promotion: { ...coupon.promotion, items: coupon.promotion.items.filter(({ available }) => available) },
})
