import { DataControl } from '@/qv/orderDetails/state/DataControl'
import type { OrderPath, OrderServiceReply, ParamsOf } from '@/qv/orderDetails/wire/calls'
import type { OtherContent } from '@/qv/orderDetails/wire/content'
import { personalFields } from '@/qv/orderDetails/wire/order'
import { asOrderer, exec, execVip, execWithoutToast } from './executors'
import { orderDetailSlots } from './slots'

/** What the customer asked for: waited for behind a mask, and a failure is shown. */
const blocking =
  <Path extends OrderPath>(path: Path) =>
  (params: ParamsOf<Path>) =>
    exec(path, params, { showBusy: true })

/** What the customer changes: waited for behind a mask; `changeOrder` tells how it went. */
const change =
  <Path extends OrderPath>(path: Path) =>
  (params: ParamsOf<Path>) =>
    asOrderer(() => execWithoutToast(path, params, { showBusy: true }))

/** What the page asks for by itself. */
const quiet =
  <Path extends OrderPath>(path: Path, send = execWithoutToast) =>
  (params: ParamsOf<Path>) =>
    send(path, params)

type Named = Pick<ParamsOf<'/cashier/order/getOrderDetail'>, 'orderId' | 'storeCode' | 'businessApp'>

export const OrderDetailApi = {
  /** Shows no failure: what to say depends on whether the order is on screen already. */
  async queryOrderDetail(order: Named, { showBusy = false, withAppeal = false } = {}) {
    const partner = orderDetailSlots.getSecretaryParams()
    if (partner) return (await import('./partnerQuery')).querySecretaryParams(order, partner)
    const ofTable = Object.entries(DataControl.getValue('digitalParams')).filter(([, value]) => value)
    const params = {
      ...order,
      ...Object.fromEntries(ofTable),
      queryAppealStatusFlag: withAppeal ? 1 : undefined,
      isFinalStatus: true,
      encrypted: false,
    }
    return execWithoutToast('/cashier/order/getOrderDetail', params, { showBusy, decodeList: personalFields })
  },
  getOrderDetailByFriend: quiet('/order/getOrderDetailByFriend'),
  queryItemStatus: quiet('/order/queryItemStatus'),
  querySosQueue: quiet('/order/querySosQueue'),
  getDeliveryApproximateTime: quiet('/order/getDeliveryApproximateTime'),
  getriderposition: (order: Named) =>
    execWithoutToast('/order/getRiderPosition', order, { decodeList: ['data.riderPhone'] }),

  arriveStore: change('/order/arriveStore'),
  cashierUpdateOrderFinish: change('/cashier/order/updateOrderFinish'),
  async updateOrder(params: ParamsOf<'/order/updateOrder'>) {
    const encodeList = ['linkman', 'phone', 'address2', 'houseNumber']
    const reply = await asOrderer(() =>
      execWithoutToast('/order/updateOrder', params, { showBusy: true, encodeList }),
    )
    return reply && { ...reply, data: { success: !reply.code } }
  },
  queryCancelReasons: blocking('/order/queryCancelReasons'),
  cashierCancel: change('/cashier/order/cancel'),
  cashierVerifyOrderPostVoid: blocking('/cashier/order/verifyOrderPostVoid'),
  cashierRefund: change('/cashier/order/refund'),
  appeal: change('/order/appeal'),
  complain: change('/order/complain'),
  getComplaintHistory: quiet('/order/getComplaintHistory'),

  getStoreByCode: quiet('/store/getStoreByCode'),
  getStoreDataByStoreCode: quiet('/store/getStoreData'),
  getCustomCms: quiet('/cms/getCustomCms'),
  getOthersAdConfig: <Key extends keyof OtherContent>(key: Key, place: ParamsOf<'/cms/getCustomCms'>) =>
    execWithoutToast('/cms/getOthersAdConfig', { key, ...place }) as Promise<
      OrderServiceReply<OtherContent[Key] | undefined>
    >,

  getVGoldAmount: quiet('/vgold/getAmount', execVip),
  getDrActivityStatus: quiet('/activity/getDrActivityStatus'),
  getLightTakeActivity: quiet('/activity/getLightTakeActivity'),
  getRedPacket: quiet('/activity/getRedPacket'),
}
