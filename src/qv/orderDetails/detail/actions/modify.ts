import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { adClickedWithObject, adShownWithObject } from '@/qv/common-components/common/tracker/tracker'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { doShowAlert, orderDetail } from '@/qv/orderDetails/state/slice'
import { orderStatusTracker, trackClick } from '@/qv/orderDetails/tracking'

/** Opens the form for contact and address; an order that is delivered with another one changes both. */
export async function modify({ inPlaceOfThisPage = false } = {}) {
  const { orderItemsData: order, orderStatus } = orderDetail()
  if (!order) return
  const type = DataControl.getCurrentType()
  const { orderId: id, relationOrderId, relationOrderInfo } = order
  const go = inPlaceOfThisPage ? nav.redirectTo : nav.navigateTo
  const open = () => go(ORDER_PAGES.MODIFY, { type, modifyData: JSON.stringify(orderStatus?.modifyData) })

  if (type !== ORDER_TYPE.DELIVERY || !relationOrderId || !relationOrderInfo) {
    orderStatusTracker.onEvent('orderdetails_modifyinformation_click')
    trackClick('orderdetails_modifyinformation')
    return void (await open())
  }
  adShownWithObject({
    id,
    positionId: 'addordermodify_page',
    ext: { orderid: id, addorderid: relationOrderId },
  })
  doShowAlert({
    title: '修改信息提示',
    descArr: [
      { text: '当前订单有追加商品，会与合并配送的订单' },
      { text: '一同修改', color: colors.kitRed },
      { text: '，是否继续？' },
    ],
    confirmText: '我再想想',
    cancelText: '继续修改',
    cancelTextRed: true,
    onCancel(close) {
      adClickedWithObject({ id, positionId: 'addordermodify_continuemodify', ext: {} })
      close()
      open()
    },
    onConfirm(close) {
      adClickedWithObject({ id, positionId: 'addordermodify_thinking', ext: {} })
      close()
    },
  })
}
