import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { trueTime } from '@/common/base-core/utilities/clock'
import { businessLine } from '@/common/cashier/businessLines'
import { openWithNavigate, openWithRedirect } from '@/common/cashier/open'
import type { OrderInfo } from '@/common/cashier/params'
import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { allowsOnlyBooking } from '@/qv/ordering/menu/portals'
import { setPacking } from '@/qv/ordering/services/menuMealMethod'
import { reCreateCartByPre } from '@/qv/ordering/state/cart/actions'
import { asInitial, formatCartData } from '@/qv/ordering/state/cart/formatCartData'
import { placeOfCart } from '@/qv/ordering/state/cart/recoverCart'
import { readRememberedCart } from '@/qv/ordering/state/cart/rememberedCart'
import {
  type CartInfo,
  cartState,
  doUpdateAppendInfo,
  doUpdateCartData,
  NO_APPEND,
} from '@/qv/ordering/state/cart/slice'
import type { SubmitReply, WireCart } from '@/qv/ordering/wire/cart'
import { PACK_TYPE, SALE_MODE } from '@/qv/ordering/wire/codes'

const opener = 'settlement'

/** The back key works while the server is asked. */
export const isStillOnPage = () => nav.getCurrentPage().name === ORDERING_PAGES.SETTLEMENT

function businessAppOf({ orderType }: CartInfo): string {
  if (DataControl.isEnterprise()) return 'QV_ENTERPRISE'
  return orderType === SALE_MODE.DELIVERY ? 'QVHS' : 'QVDI_CO'
}

function orderInfoOf(cart: CartInfo, { paid: _, ...order }: SubmitReply): OrderInfo {
  const discount = cart.totalDiscountInfo.totalDiscountAmount ?? 0
  return {
    ...order,
    // It is taken only at the total that the customer saw.
    orderAmount: order.orderAmount ?? cart.total,
    businessApp: businessAppOf(cart),
    gbCityCode: cart.store.gbCityCode,
    orderTime: trueTime(),
    bookingDate: cart.time.bookingDate || undefined,
    promiseTime: cart.time.promiseTime,
    promotionFlag: 'YES',
    discountAmount: discount / 100,
    goodsDetail: cart.orderItems.map((line) => ({
      promotionFlag: 'YES',
      goodsId: line.linkId,
      goodsName: line.nameCN,
      goodsImg: line.imgUrl,
      goodsDesc: line.extendInfoStr,
    })),
    payDetail: [],
  }
}

/**
 * The order exists now, so there is no way back to its settlement: the cashier takes this page's place, and
 * hands it on to the order's page, whether the customer pays, fails or gives up.
 */
export function leaveForOrder(cart: CartInfo, order: SubmitReply) {
  const orderInfo = orderInfoOf(cart, order)
  const replaces = isStillOnPage()
  if (!order.paid) return (replaces ? openWithRedirect : openWithNavigate)({ orderInfo, opener })
  const { orderId, storeCode } = order
  const type = businessLine(orderInfo.businessApp).detailType
  const open = replaces ? nav.redirectTo : nav.navigateTo
  return open('qvOrderDetailDetail', { orderId, storeCode, type, opener, paystatus: 1 })
}

const emptied = ({ orderItems: _, ...cart }: CartInfo): WireCart => ({
  ...cart,
  items: [],
  total: 0,
  originTotal: 0,
  foodTotal: 0,
  totalDiscountInfo: { totalDiscountAmount: 0, discountInfoList: [] },
  discountTipList: null,
  settleDiscountTipList: null,
  usedCouponDetails: [],
  discountItemStr: '',
})

/** The menu gets a new cart at the same place: empty, or after a company's addition the one that was put aside. */
export async function renewCart(ordered: CartInfo) {
  // Should no new cart come, the menu still must not offer the ordered dishes a second time.
  store.dispatch(formatCartData(asInitial({ cart: emptied(ordered) })))
  store.dispatch(
    doUpdateCartData({ keepTablewareValue: undefined, thermalBagValue: undefined, particulars: undefined }),
  )
  DataControl.setValues('settlementChangeCheck', false)
  DataControl.setValues('hasOrdered', true)
  // The menu starts anew where the next cart has a place or time of its own: the one that was put aside for an addition,
  // and the one that follows a booking. That is for now, if the portal allows it, and packed as the customer says then.
  const isForNow = ordered.time.bookingDate && !allowsOnlyBooking()
  if ((cartState().appendInfo.isAppending || isForNow) && !DataControl.isEnterprise()) {
    setPacking(PACK_TYPE.PACKED, { isUserSelect: false, isFirstShow: true })
    return void store.dispatch(doUpdateAppendInfo(NO_APPEND))
  }
  await store.dispatch(reCreateCartByPre({ ...placeOfCart(ordered), order: readRememberedCart() }, false))
}
