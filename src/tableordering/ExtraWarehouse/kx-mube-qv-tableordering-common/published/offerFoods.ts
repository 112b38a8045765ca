import { type ProductSource, productOf } from '@table/menu/menuData'
import { reBuildFood } from '@table/menu/reBuildFood'
import { tableOrder } from '@table/state/orders/slice'
import type { CouponPromotion, CouponRound } from '@table/wire/couponCalls'
import { sumOf } from '@/common/base-core/number'
import { GlobalDataPrePrime, SharedData } from './globalData'

/** The dishes of offers as callers outside know them: each on its own, with its round. */

interface RoundItem {
  linkId: string
  roundId: string
  price?: number
  realPrice?: number
}

interface ServedRound extends CouponRound {
  /** An item may stand for several products. */
  roundItems: (CouponRound['roundItems'][number] & { code?: string; products?: string[] })[]
}

/** A coupon's dishes may be on no menu; then they came with the coupon. */
function sourceOf(linkId: string): ProductSource | undefined {
  const { cpgMenus: menus, cpgProductGroup: productGroup } = GlobalDataPrePrime
  const ofCoupon = { menus, productGroup }
  return productOf(linkId, ofCoupon) ? ofCoupon : undefined
}

/** The dishes of several rounds in one list. What the restaurant lacks is noted for the service's statistics. */
export function dealPromotionItems(
  rounds?: ServedRound[] | null,
  needFilter?: unknown,
  kind?: string,
): RoundItem[] {
  return (rounds ?? []).flatMap(({ roundId, roundItems, maxCount, minCount }) =>
    (roundItems ?? []).flatMap((item) => {
      const { linkId, available = 1, products = [linkId], code } = item
      if (!available || !productOf(linkId, sourceOf(linkId))) {
        SharedData.aiExposureFilterMes[code ?? linkId] = '当前餐厅无此菜品'
        return []
      }
      const entry = { ...item, roundId, maxCount, minCount, maxSelectCount: 1, findSpcId: linkId, needFilter }
      return kind === 'isCoupon' ? [entry] : products.map((id) => ({ ...entry, linkId: id }))
    }),
  )
}

/** The order's own lines that fit the first round: one entry for each piece, or one for all. */
function linesFor([round]: ServedRound[] = [], isEachAlone: boolean) {
  const linkIds = dealPromotionItems(round && [round], null, 'isCoupon').map(({ linkId }) => linkId)
  const lines = (tableOrder()?.items ?? []).filter(
    (line) => !line.discountGuid && linkIds.includes(String(line.linkId)),
  )
  const count = sumOf(lines, ({ quantity }) => quantity)
  if (count === 0) return []
  const entry = { linkId: lines[0].linkId, name: lines[0].nameCn, relationRounds: ['1'] }
  return isEachAlone
    ? Array.from({ length: count }, () => ({ ...entry, availableCount: 1, count: 1 }))
    : [{ ...entry, availableCount: count, count }]
}

/** A dish as the menu has it, at the coupon's price. */
function priced(item: RoundItem, isReduced: boolean) {
  const food = reBuildFood({ linkId: item.linkId }, sourceOf(item.linkId))
  const { price = 0, realPrice = 0 } = item
  const { forceMinAddPrice: added = 0, tdKeyExtAttributeValues: { orgPrice, menuFlag } = {} } = food
  const listPrice = orgPrice === undefined ? price + added : Math.trunc(Number(orgPrice))
  const least = isReduced ? realPrice : realPrice + added
  const shown = listPrice <= least ? realPrice + added : listPrice
  return {
    ...food,
    ...item,
    isMenuItem: true,
    price: shown,
    realPrice: menuFlag === 'S' ? realPrice : realPrice + added,
    mStaticPrice: price,
    ...(isReduced && { _currFoodPrice: shown + added }),
  }
}

interface WithPromotion {
  promotion?: Pick<CouponPromotion, 'conditionItems' | 'promotionItems'>
}

/** A copy of the coupon whose dishes have the menu's records and prices; null when there are none. */
export function changeCouponInfo<Coupon extends WithPromotion>(coupon: Coupon) {
  const copy: Coupon = structuredClone(coupon)
  const { promotion } = copy
  if (!promotion) return copy
  const { conditionItems, promotionItems } = promotion
  const reduced = dealPromotionItems(promotionItems, null, 'isCoupon')
  const bought = dealPromotionItems(conditionItems, null, 'isCoupon')
  if (reduced.length + bought.length === 0) return null
  const isEachAlone = Boolean(conditionItems?.length)
  return {
    ...copy,
    promotion: {
      ...promotion,
      conditionItemsInOrder: linesFor(conditionItems, isEachAlone),
      itemsInOrder: linesFor(promotionItems, isEachAlone),
      items: reduced.map((item) => priced(item, true)),
      conditionItems: bought.map((item) => priced(item, false)),
    },
  }
}
