import {
  discountsActions,
  type MenuPromotionGroup,
  type OfferedFood,
} from '@table/state/offers/discountsSlice'
import { getMenuPromotions, removePromotionLine } from '@table/state/offers/promotions'
import { getDiscountType } from '@table/state/orders/discountType'
import { tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import type { TableOrderItem } from '@table/wire/order'
import { store } from '@/common/base-core/store/store'

/** A dish for nothing, to be chosen once enough is ordered. */

export const isGiveFullLine = (line: Partial<TableOrderItem>) =>
  Number(line.isMenuDiscount) === 1 && getDiscountType(line) === 1

/** Opens the choice; unless the diner `stays`, it leads on to the next page. */
export function showGiveFull(gifts: MenuPromotionGroup, { stays = false } = {}) {
  store.dispatch(discountsActions.updateGivefullPopupNojump(stays))
  store.dispatch(discountsActions.updateCanUserPromition(gifts))
  store.dispatch(discountsActions.updateStoreGivefull(true))
}

export function hideGiveFull() {
  store.dispatch(discountsActions.updateStoreGivefull(false))
  store.dispatch(discountsActions.updateGivefullPopupNojump(false))
}

/** The choice from the menu, to which it comes back. */
export async function openGivefullPopup() {
  const gifts = getMenuPromotions()
  if (gifts) showGiveFull(gifts, { stays: true })
  else showToast('不存在有效满赠产品')
}

/** The gift that can still be changed; none once the kitchen has one. */
export function chosenGift(lines = tableOrder()?.items ?? []): TableOrderItem | undefined {
  const gifts = lines.filter(isGiveFullLine)
  return gifts.some(({ isPlacedItem }) => isPlacedItem) ? undefined : gifts[0]
}

/** A tap on the gift that was chosen takes it off the order. Answers whether it did. */
export async function discountCheck(
  promotion: OfferedFood,
  _place?: unknown,
  event?: { stopPropagation(): void },
): Promise<boolean> {
  event?.stopPropagation()
  const chosen = chosenGift()
  if (!chosen || Number(chosen.linkId) !== Number(promotion.linkId)) return false
  return (await removePromotionLine(promotion)) ?? false
}
