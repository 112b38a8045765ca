import { store } from '@/common/base-core/store/store'
import { ORDERING_PAGES, PAGE_TYPE, type PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingToast } from '@/qv/ordering/core/toastService'
import { type DeliveryChoice, dealStoreTypeData } from '@/qv/ordering/services/cartPlace'
import { createNewDeliveryOrder } from '@/qv/ordering/services/createOrder'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { handleInvalid } from '@/qv/ordering/state/cart/invalidItems'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { doSavePreferStore, storeData } from '@/qv/ordering/state/store/slice'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

export interface AddressChoice extends DeliveryChoice {
  hasTowTypeStore?: boolean
  /** The address stays, and the customer has picked another of its stores. */
  fromSelfStore?: boolean
  linkIdSelfStore?: string
}

/** Makes a delivery cart, and says so when what is left in it is no longer delivered on its own. */
export async function createDeliveryCart(order: Parameters<typeof createNewDeliveryOrder>[0]) {
  const wasAllowed = cartState().cartInfo?.allowOrderAlone !== '0'
  const result = await createNewDeliveryOrder(order)
  if (wasAllowed && result.cart?.allowOrderAlone === '0') {
    const pagetype = order.sceneType === PAGE_TYPE.SETTLEMENT ? 'confirmorder' : 'menu'
    orderingToast(
      { message: '单点不送商品需与普通商品一起加购下单', position: 'middle' },
      'toast_singlenodelivery',
      {
        eventType: 'onExposeEvent',
        params: { pagetype },
      },
    )
  }
  return result
}

/**
 * The settlement page has nothing to show for a cart that has lost all its food. Where its dialog lists the
 * lost lines, that leads back to the menu once it has been read.
 */
export function leaveEmptySettlement(pageType: PageType, { invalidItems }: CartReply): boolean {
  if (pageType !== PAGE_TYPE.SETTLEMENT || cartState().foodInfo.foodList.length > 0) return false
  if (!handleInvalid(invalidItems).key) void DataControl.navigateBackToPage(ORDERING_PAGES.MENU)
  return true
}

/** Moves the cart to the chosen address and store. When that fails, everything stays as it was. */
export async function applyAddress(
  { fromSelfStore, ...choice }: AddressChoice,
  pageType: PageType,
): Promise<CartReply> {
  if (dealStoreTypeData(choice)) {
    if (pageType === PAGE_TYPE.SETTLEMENT) void DataControl.navigateBackToPage(ORDERING_PAGES.MENU)
    return {}
  }
  const { preferStore, currentAddress } = storeData()
  const result = await createDeliveryCart({
    ...choice,
    isChangeAddress: true,
    sceneType: pageType,
    selfStore: fromSelfStore ? { from: 'selfStore' } : undefined,
  })
  if (!result.cart) return result
  const storeCode = getDeliveryStoreCode(choice.nearestStore)
  const isPicked = fromSelfStore || storeCode === preferStore
  store.dispatch(doSavePreferStore(isPicked ? storeCode : ''))
  // Who has only corrected the receiver does not expect another store than the one that they had picked. The question
  // about the kind of store has named it.
  if (preferStore && !isPicked && !choice.hasTowTypeStore && choice.address.id === currentAddress.id)
    toastInMiddle(`已换到${result.cart.store.storename}为您配送`)
  leaveEmptySettlement(pageType, result)
  return result
}
