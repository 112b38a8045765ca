import { giftOfferFor } from '@table/menu/giftOffers'
import type { TableMenuItem } from '@table/wire/menuItem'
import { store } from '@/common/base-core/store/store'
import { type FingerPoint, menuActions } from './slice'

/**
 * A dish that brings another for nothing waits until the diner has picked that one; any other is added at once. Answers
 * whether the order has it now.
 */
export async function offerGift(
  food: TableMenuItem,
  buyAlone: () => Promise<boolean>,
  fingerPoint?: FingerPoint,
): Promise<boolean> {
  const promotion = giftOfferFor(food)
  if (!promotion) return buyAlone()
  store.dispatch(menuActions.updateChooseGiftPopData({ food, promotion, buyAlone, fingerPoint }))
  return false
}
