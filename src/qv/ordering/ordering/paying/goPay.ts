import { store } from '@/common/base-core/store/store'
import { minute } from '@/common/base-core/utilities/durations'
import { isMobile } from '@/common/base-core/utilities/isMobile'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { isLoginFailure } from '@/qv/ordering/core/replyCodes'
import { signIn } from '@/qv/ordering/menu/placeActions'
import { toAddressLayer, toChangedAddress } from '@/qv/ordering/ordering/choosers'
import { packingWishes } from '@/qv/ordering/ordering/packing'
import { trackGoPay } from '@/qv/ordering/ordering/tracking'
import { isAddressChanged, savedAddress } from '@/qv/ordering/services/selection/addressInUse'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { confirmCartAndRefreshOffers, doSubmitOrder } from '@/qv/ordering/state/cart/actions'
import { type CartInfo, cartState, type Particulars } from '@/qv/ordering/state/cart/slice'
import { closeTipCountdown } from '@/qv/ordering/state/common/actions'
import { commonData } from '@/qv/ordering/state/common/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { SeenPlace } from '@/qv/ordering/wire/cart'
import { PACK_TYPE, REFUSAL, SALE_MODE } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { isStillOnPage, leaveForOrder, renewCart } from './afterSubmit'
import { showClosedLayer } from './dialogs'
import { answerRefusal } from './refusals'

async function addressTrouble({ orderType }: CartInfo): Promise<'missing' | 'changed' | undefined> {
  if (DataControl.isDeliveryBrand()) {
    const address = await savedAddress()
    if (!address) return 'missing'
    return isAddressChanged(address) ? 'changed' : undefined
  }
  const { id } = storeData().currentAddress
  if (orderType === SALE_MODE.DELIVERY && !id && !cartState().appendInfo.isAppending) return 'missing'
}

/** As the page draws it: the cart may have moved without an answer. */
function placeSeen({ orderType, store: own, time, packType }: CartInfo): SeenPlace {
  const { currentStore, currentAddress } = storeData()
  const storeCode = getDeliveryStoreCode(currentStore) || own.storecode
  const { mainAddress, supplementalAddress, name, phone } = currentAddress
  const address = { mainAddress, supplementalAddress, name, phone }
  const place = { storeCode, bookingDate: time.bookingDate, packType }
  return orderType === SALE_MODE.DELIVERY ? { ...place, address } : place
}

/** `seen` is the cart at the tap: the server takes the order only as the customer saw it. */
async function callPay(seen: CartInfo, place: SeenPlace, particulars: Particulars): Promise<boolean> {
  const isPacked = seen.packType === PACK_TYPE.PACKED
  const packing = isPacked ? packingWishes(cartState()) : { tableware: false, thermalBag: false }
  const order = { total: seen.total, place, ...particulars, ...packing }
  const isGuest = !isSignedIn()
  let reply = await doSubmitOrder({ ...order, cartId: seen.id, revision: seen.revision })

  // The server forgets a cart that lay for long; the confirmation makes it again from the same lines.
  if (reply.code === REFUSAL.CART_OVER) {
    const renewed = await store.dispatch(confirmCartAndRefreshOffers(packing))
    const cart = renewed ? renewed.cart : undefined
    if (!cart) return false
    reply = await doSubmitOrder({ ...order, cartId: cart.id, revision: cart.revision })
  }
  if (reply.code !== 0 || !reply.data) {
    // Whether a guest may order is the server's to say.
    if (isGuest && isLoginFailure(reply.code)) void signIn()
    else answerRefusal(reply)
    return false
  }
  const ordered = cartState().cartInfo ?? seen
  await leaveForOrder(ordered, reply.data)
  void renewCart(ordered)
  return true
}

interface PageChecks {
  /** Whether the agreements of the cards in the cart are ticked. */
  checkAgreements(): boolean
  /** A quick tap waits for what the page itself still does to the cart. */
  cartIsSettled(): Promise<void>
}

/** Answers whether an order was placed. */
export async function onGoPay(
  particulars: Particulars,
  { checkAgreements, cartIsSettled }: PageChecks,
): Promise<boolean> {
  const { cartInfo, orderedCartId } = cartState()
  if (!cartInfo || cartInfo.id === orderedCartId) return false
  const place = placeSeen(cartInfo)
  trackGoPay()
  if (!checkAgreements()) return false
  if (particulars.phone !== undefined && !isMobile(particulars.phone)) {
    toastInMiddle('请输入正确的手机号')
    return false
  }
  // The page shows the time that the server's clock gave last.
  const shownAt = commonData().syncTime
  const [secondsLeft, trouble] = await Promise.all([
    closeTipCountdown(true),
    addressTrouble(cartInfo),
    cartIsSettled(),
  ])
  if (!isStillOnPage()) return false
  const { bookingDate } = cartInfo.time
  const isPromiseOver = !bookingDate && commonData().syncTime > shownAt + 5 * minute
  if (!bookingDate && secondsLeft <= 0) showClosedLayer()
  else if (trouble === 'missing') {
    toastInMiddle('请选择收货地址')
    void toAddressLayer()
  } else if (trouble === 'changed') {
    if (await toChangedAddress()) toastInMiddle('收货地址已更新，请确认后再支付')
  } else if (isPromiseOver) toastInMiddle('预计时间已更新，请确认后再支付')
  else return callPay(cartInfo, place, particulars)
  return false
}
