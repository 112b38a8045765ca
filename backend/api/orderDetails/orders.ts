import { minute } from '@/common/base-core/utilities/durations'
import { isMobile } from '@/common/base-core/utilities/isMobile'
import { metresBetween, toLatLng } from '@/platform/geo'
import { modifyDataOf } from '@/qv/orderDetails/model/modifyData'
import { ORDER_REFUSAL } from '@/qv/orderDetails/wire/codes'
import type { ModifyFields } from '@/qv/orderDetails/wire/order'
import { seal } from '../../fieldCipher'
import { withChanges } from '../../formChanges'
import type { Chain } from '../../model/chain'
import type { Order } from '../../model/orders'
import { Refusal } from '../../model/Refusal'
import { riderOf } from '../../model/riders'
import { findStore } from '../../model/storeRules'
import { questionnaireOf } from '../orderList/questionnaires'
import { leftOutFor } from '../table/status'
import { rewardTaskOf } from './activities'
import { appealRecord } from './afterSalesRecords'
import { orderFamily, refused, unknownOrder, wording } from './family'
import { isPickedUpWith, orderRecord, withSealedFields } from './orderRecord'
import { pizzaRecords } from './pizzaRecords'

const done = { success: true }

/** Who waits at the door, too. */
function addressAsked({ store, address }: Order, fields: ModifyFields): Order['address'] {
  if (!address) return
  const position = toLatLng(fields.latitude, fields.longitude)
  if (!position || metresBetween(store, position) > store.deliveryRange)
    throw new Refusal(ORDER_REFUSAL.OUT_OF_RANGE, '该地址超出餐厅配送范围')
  const mainAddress = wording(fields.streetName, '请选择收货地址')
  const houseNumber = String(fields.houseNumber ?? '').trim()
  const supplementalAddress = address.supplementalAddress ? wording(houseNumber, '请填写门牌号') : houseNumber
  return {
    ...address,
    ...position,
    name: fields.linkman,
    gender: fields.linkman === address.name ? address.gender : undefined,
    phone: fields.phone,
    mainAddress,
    supplementalAddress,
    address: mainAddress + supplementalAddress,
  }
}

/** Following an order from the kitchen to the customer, and putting its particulars right on the way. */
export function ordersApi(chain: Chain) {
  const { orders } = chain
  const isInTheKitchen = (order: Order) => ['paid', 'cooking'].includes(orders.stage(order))

  return orderFamily(chain, {
    '/cashier/order/getOrderDetail': ({ order, customer, caller, params, headers }) => {
      const record = withSealedFields(orderRecord(chain, order))
      const questionnaire = questionnaireOf(chain, order, headers)
      const questionInfo = questionnaire?.isShow ? { evaluationLink: questionnaire.linkUrl } : undefined
      const memberLevel = customer?.level
      if (order.kind !== 'table') return { ...record, memberLevel, questionInfo }
      return {
        order: { ...record, leftOut: leftOutFor(chain, order, caller) },
        questionInfo,
        memberLevel,
        aiByStore: true,
        orderAIList: pizzaRecords(chain, order),
        appealStatus: params.queryAppealStatusFlag ? appealRecord(order, chain.now()) : undefined,
        completeTaskRes: rewardTaskOf(chain, order),
      }
    },

    '/order/getOrderDetailByFriend': ({ params }) => {
      const order = orders.find(params.orderId)
      if (!isPickedUpWith(params.friendTakeCode, order)) throw unknownOrder()
      const { ilinkman, phone, crmId, usercode, transactionNum, items, ...record } = orderRecord(chain, order)
      // Some stores call out how it ends.
      return { ...record, phone: phone?.slice(-4), items: items.filter(({ lineKind }) => lineKind !== 'pay') }
    },

    '/order/queryItemStatus': ({ followedOrder: order }) => ({ data: pizzaRecords(chain, order) }),

    '/order/querySosQueue': ({ followedOrder: order }) => {
      const readyAt = (each: Order) => orders.timeline(each)?.ready ?? 0
      const isAhead = (each: Order) =>
        each.store === order.store && orders.stage(each) === 'cooking' && readyAt(each) < readyAt(order)
      const wait = Math.max(0, readyAt(order) - chain.now())
      return {
        queueCount: orders.all().filter(isAhead).length,
        sosTime: wait,
        timeDiff: Math.ceil(wait / minute),
      }
    },

    '/order/getDeliveryApproximateTime': ({ order }) => ({
      estimateDeliveryTime: orders.timeline(order)?.done ?? 0,
    }),

    '/order/getRiderPosition': ({ order }) => {
      const rider = riderOf(chain, order)
      if (!rider) return {}
      const { latitude: lat, longitude: lng } = rider.position
      return { data: { riderId: rider.id, riderPhone: seal(rider.phone), lat, lng } }
    },

    '/order/arriveStore': ({ order }) => {
      if (order.kind !== 'takeout' || !isInTheKitchen(order)) throw refused('订单状态已更新，无需通知餐厅')
      order.arrivedAt ??= chain.now()
      return done
    },

    '/cashier/order/updateOrderFinish': ({ order }) => {
      const stage = orders.stage(order)
      if (stage === 'done') return done
      if (order.kind !== 'takeout' || stage !== 'ready') throw refused('餐品尚未备好，暂不能确认取餐')
      order.receivedAt = chain.now()
      return done
    },

    '/order/updateOrder': ({ order, params }) => {
      const isWaitingForRider = order.kind === 'delivery' && orders.stage(order) === 'ready'
      if (order.changes || !(isInTheKitchen(order) || isWaitingForRider))
        throw new Refusal(ORDER_REFUSAL.NOT_MODIFIABLE, '当前状态不可修改订单')
      const asked = withChanges(params, modifyDataOf(orderRecord(chain, order)))
      const { phone, remark, dinnerwareComment } = asked
      if (!isMobile(phone)) throw refused('请填写正确的手机号')
      const linkman = wording(asked.linkman, '请填写联系人')
      const receiver = { phone, address: addressAsked(order, { ...asked, linkman }) }
      // Orders that are brought together go to one door. What was written for the kitchen stays with its dishes.
      for (const each of orders.leavingWith(order)) Object.assign(each, receiver)
      order.remark = String(remark ?? '').slice(0, 200)
      order.changes = { linkman, tablewareNote: String(dinnerwareComment ?? '').slice(0, 50) }
      return done
    },

    '/store/getStoreByCode': ({ params }) => {
      const dayParts = findStore(chain, params.storeCode)?.dayParts.map(({ name, from, to }) => ({
        dayPartName: name,
        startTimeWithDayPart: from,
        endTimeWithDayPart: to,
      }))
      return { data: dayParts ? [{ dayParts }] : [] }
    },

    '/store/getStoreData': ({ params }) => {
      const store = findStore(chain, params.storeCode)
      const pictures = (ending: string) => (store ? [`/pictures/store/${store.code}${ending}.svg`] : [])
      return {
        storePic: {
          storeEnvirPic: pictures(''),
          storeSelfPic: pictures('-door'),
          storeBuzAreaPic: pictures('-street'),
        },
      }
    },
  })
}
