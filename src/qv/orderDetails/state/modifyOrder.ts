import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { getStorageData } from '@/common/network/versioned-json/getStorage'
import { ofCustomer } from '@/platform/customerStorage'
import { eventCenter } from '@/platform/events'
import { oneAtATime } from '@/platform/oneAtATime'
import { setStorage } from '@/platform/storage'
import { ORDER_EVENTS, ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { OrderFailure } from '@/qv/orderDetails/service/executors'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import { ORDER_REFUSAL } from '@/qv/orderDetails/wire/codes'
import type { ModifyFields } from '@/qv/orderDetails/wire/order'
import { changeOrder } from './changeOrder'
import { DataControl, thisPage, thisVisit } from './DataControl'
import { learn } from './learning'
import { doShowAlert, orderDetail } from './slice'

const isModified = () => Boolean(orderDetail().orderItemsData?.modified)

const isDelivery = () => DataControl.getCurrentType() === ORDER_TYPE.DELIVERY

const refusalOf = ({ code, errCode }: OrderFailure) => Number(errCode || code)

/** The form can never be saved any more. */
const isTooLate = (failure: OrderFailure) =>
  isModified() || refusalOf(failure) === ORDER_REFUSAL.NOT_MODIFIABLE

function failureTexts(failure: OrderFailure) {
  const { errCode, errMsg } = failure
  if (refusalOf(failure) === ORDER_REFUSAL.OUT_OF_RANGE)
    return { title: '暂不支持修改为该地址', desc: '当前修改的地址超出餐厅配送距离，请重新填写' }
  if (isTooLate(failure))
    return {
      title: '修改失败',
      desc: isModified() ? '订单信息已修改过，每笔订单只能修改一次' : '当前状态不可修改订单',
    }
  if (errCode) return { title: '修改失败', desc: errMsg || '当前状态不可修改订单' }
  // The order may have been changed all the same.
  return { title: '没有收到修改结果', desc: '网络不太顺畅，请稍后重试' }
}

/** The form that can never be saved closes, unless the customer has left it. */
function tellOfFailure(failure: OrderFailure, isInForm: () => boolean) {
  if (orderDetailTraits.quietModifyCodes.includes(String(failure.errCode))) return
  function read(close: () => void) {
    close()
    if (isTooLate(failure) && isInForm()) nav.navigateBack()
  }
  doShowAlert({
    ...failureTexts(failure),
    cancelText: '知道了',
    cancelTextRed: true,
    onCancel: read,
    onDismiss: read,
  })
}

/** For when the order could not be read again. */
function doUpdateAddressData({ linkman, phone, remark, dinnerwareComment, ...place }: ModifyFields) {
  const { data } = orderDetail()
  if (!data || data.order) return
  const { streetName, houseNumber = '', latitude, longitude } = place
  const moved = streetName && {
    addressDescription: streetName,
    supplementAddress: houseNumber,
    address2: streetName + houseNumber,
    coordinate_x: longitude,
    coordinate_y: latitude,
  }
  const changed = { ilinkman: linkman, phone, iremark: remark, dinnerwareComment, modified: true }
  learn({ isSaving: true, data: { ...data, ...changed, ...moved } })
}

/** An order can be changed once. */
export async function wasModified(): Promise<boolean> {
  const { data: marker } = await getStorageData<{ orderId?: string; hasModify?: boolean }>(
    orderDetailTraits.modifiedMarkerKey,
  )
  const isMarked = marker?.orderId === DataControl.getValue('orderId') && marker?.hasModify === true
  return isMarked || isModified()
}

/** Answers whether the order was changed; if not, an alert says why. */
export const modifyOrder = oneAtATime(async (fields: ModifyFields): Promise<boolean> => {
  const isSameVisit = thisVisit()
  const isInForm = thisPage()
  const orderId = DataControl.getValue('orderId')
  const tell = (failure: OrderFailure) => tellOfFailure(failure, isInForm)
  if (!(await changeOrder(OrderDetailApi.updateOrder, { orderId, ...fields }, { tell }))) return false
  setStorage({
    key: ofCustomer(orderDetailTraits.modifiedMarkerKey),
    data: { orderId, hasModify: true },
  }).catch((error) => console.warn('modifyOrder', error))
  if (!isSameVisit()) return true
  eventCenter.trigger(ORDER_EVENTS.ADDRESS_UPDATED, true)
  // By then the customer is back on the order's page.
  if (isDelivery()) setTimeout(() => oru.showToast('修改信息成功,会导致配送时间过长~'), 1000)
  if (isModified()) learn({ isSaving: true })
  else doUpdateAddressData(fields)
  return true
})
