import { hasChoices } from '@table/menu/forcedCondiments'
import { loadProductPages } from '@table/state/menu/productPages'
import { getFoodDetailByLinkId } from '@table/state/menu/productRecords'
import { menuActions } from '@table/state/menu/slice'
import type { PreparedCoupon } from '@table/state/offers/couponFoods'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import type { GiveawayEntry, GiveawayFood } from './giveaways'

const isMeal = ({ tdKeyExtAttributeValues: attributes }: GiveawayFood) =>
  attributes?.menuFlag === 'M' || attributes?.menuFlag === 'S'

export const isMadeFirst = (food: GiveawayFood) =>
  isMeal(food) || hasChoices(food) || Boolean(food.tdKeyExtAttributeValues?.subMenuFlag)

/**
 * One more of a coupon's dish: at once, or as the diner makes it in the sheet or on the page for such a dish. A set meal
 * whose detail does not come opens nothing, and the diner is told.
 */
export async function addGiveaway(
  food: GiveawayFood,
  coupon: PreparedCoupon,
  add: (entry: GiveawayEntry) => unknown,
): Promise<unknown> {
  const { selectList: _selectList, ...plain } = food
  const entry: GiveawayEntry = {
    ...plain,
    isCoupon: true,
    isMenuItem: true,
    couponFlag: coupon.tenderType === 2 ? '' : '1',
    quantity: 1,
  }
  if (!isMadeFirst(food)) return add(entry)
  const detail = await getFoodDetailByLinkId({
    ...plain,
    couponCode: coupon.couponCode,
    promotionCode: coupon.promotion.code,
  })
  if (!detail) {
    layoutService.toast('餐品信息获取失败，请稍后重试')
    return
  }
  if (!isMeal(food)) {
    const onConfirm = (chosen: Partial<GiveawayEntry>) => add({ ...entry, ...chosen, quantity: 1 })
    store.dispatch(menuActions.showSingleToast({ ...detail, isCoupon: true, source: 2, onConfirm }))
    return
  }
  const pages = await loadProductPages()
  await pages?.openMeal(detail, {
    couponName: coupon.activityName,
    onChosen: ({ mealItems, additionalSelect, saleMode }) =>
      add({ ...entry, mealItems, additionalSelect, saleMode } as GiveawayEntry),
  })
}
