import { createHmac, randomBytes } from 'node:crypto'
import { sumOf } from '@/common/base-core/number'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { LIGHT_TAKE_TYPE, SALE_MODE } from '@/qv/ordering/wire/codes'
import { seal } from '../../fieldCipher'
import { refundsAsked } from '../../model/afterSales'
import type { Chain } from '../../model/chain'
import { rawStatus, statusHistory } from '../../model/orderStatus'
import { type Order, promiseTimeOf, promiseWindowOf } from '../../model/orders'
import { riderOf } from '../../model/riders'
import { earnerOf } from '../../model/spending'
import { payerOf } from '../cashierRecords'
import { discountSummary, lightTakeType } from '../ordering/cartRecords'
import { storeTypes } from '../storeRecords'
import { refundRecord } from './afterSalesRecords'
import { orderLines, transactionNoOf, usedPromotions } from './orderLines'

const secret = randomBytes(16)

const friendTakeCodeOf = (order: Order) =>
  createHmac('sha256', secret).update(order.id).digest('hex').slice(0, 16)

/** The code opens an order to the friend who picks it up, to look at and no more. */
export const isPickedUpWith = (code: unknown, order?: Order): order is Order =>
  order?.kind === 'takeout' && code === friendTakeCodeOf(order)

/** By it the app knows for whom an order was placed. */
export const channelNameOf = ({ company }: Order) =>
  company ? (company.isCommunity ? 'APP_ENTERPRISE_COMMUNITY' : 'APP_ENTERPRISE') : 'APP'

const itemCountOf = ({ bill }: Order) => sumOf(bill.lines, ({ quantity }) => quantity)

/** What went when the order was cancelled. */
const cancelledAddition = (chain: Chain, order: Order) =>
  order.cancelled &&
  chain.orders
    .all()
    .find(
      ({ appendTo, paidAt, cancelled }) =>
        appendTo === order && paidAt && cancelled?.at === order.cancelled?.at,
    )

function relationOf(chain: Chain, order: Order): Partial<OrderRecord> {
  const related = order.appendTo ?? chain.orders.additionTo(order) ?? cancelledAddition(chain, order)
  if (!related) return {}
  return {
    relationOrderId: related.id,
    relationType: order.appendTo ? 2 : 1,
    relationOrderInfo: {
      orderDate: related.placedAt,
      itemCount: itemCountOf(related),
      items: related.bill.lines.map(({ made: { product } }) => ({
        linkId: product.linkId,
        imageName: product.picture,
      })),
    },
  }
}

function ofDelivery(chain: Chain, order: Order): Partial<OrderRecord> {
  const { address = {} } = order
  const rider = riderOf(chain, order)
  return {
    orderType: 1,
    timeoutType: order.store.timeoutType,
    ...promiseWindowOf(order),
    // Nobody is addressed as what they have not said.
    gender: address.gender ? address.gender - 1 : undefined,
    addressId: address.id,
    addressDescription: address.mainAddress,
    supplementAddress: address.supplementalAddress,
    address2: address.address,
    coordinate_x: address.longitude,
    coordinate_y: address.latitude,
    riderInfo: rider && {
      riderId: rider.id,
      riderName: rider.name,
      riderPhone: rider.phone,
      xy: [rider.position.longitude, rider.position.latitude],
    },
    healthInfo: rider && [{ info: '持有健康证|餐箱已消毒|全程保温' }],
    ...relationOf(chain, order),
  }
}

function ofTakeout(chain: Chain, order: Order): Partial<OrderRecord> {
  const ready = chain.orders.timeline(order)?.ready
  return {
    orderType: 2,
    packType: Number(order.packType),
    lightTakeType:
      lightTakeType({
        saleMode: SALE_MODE.TAKEOUT,
        bookingDate: order.bookingDate,
        lines: order.bill.lines,
      }) ?? LIGHT_TAKE_TYPE.UN_LT_REWARD,
    estimatedPickupTime: ready,
    pickUpTime: ready && ready <= chain.now() ? ready : undefined,
    posOrderNumber: order.pickupCode,
    arrived: order.arrivedAt !== undefined,
    friendTakeCode: friendTakeCodeOf(order),
  }
}

const ofTable = (_chain: Chain, order: Order): Partial<OrderRecord> => ({
  orderType: 3,
  id: order.id,
  orderNo: order.id,
  seatNumber: order.table,
  isPreOrdering: !order.table,
  ilinkman: undefined,
  phone: undefined,
  postFlag: order.paysLater ? 1 : 0,
  posOrderType: order.paysLater ? 2 : 1,
  ...(order.paysLater && { orderExpireTime: undefined }),
  orderPaymentModes: order.payments.map(({ payType, name }, place) => ({
    payChannelName: payType === 'EQVHSPAY' ? payType : name,
    transactionNo: transactionNoOf(order, place),
  })),
})

const ofKind = { delivery: ofDelivery, takeout: ofTakeout, table: ofTable }

/** An order as its owner may read it, the personal fields in the clear. */
export function orderRecord(chain: Chain, order: Order): OrderRecord {
  const { store, member, bill, changes } = order
  const stype = storeTypes[store.format]
  chain.payments.returnExpired(order)
  const refund = refundsAsked(order).at(-1)
  const isDone = chain.orders.stage(order) === 'done'
  return {
    orderId: order.id,
    status: String(rawStatus(chain, order)),
    statusHistory: statusHistory(chain, order),
    storeCode: store.code,
    stype,
    storeName: store.name,
    storeAddress: store.address,
    storePhone: store.phone,
    store: { storeName: store.name, storeTypeCode: stype },
    store_x: store.longitude,
    store_y: store.latitude,
    gbCityCode: store.gbCityCode,
    channelId: '1',
    channelName: channelNameOf(order),
    crmId: earnerOf(order).userCode,
    usercode: member.userCode,
    items: orderLines(chain, order),
    itemCount: itemCountOf(order),
    usedPromotions,
    totalDiscountInfo: discountSummary(bill),
    totalFee: bill.total,
    donation: order.donation,
    ...((order.benefitsId || order.company) && payerOf(order)),
    transactionNum: order.transactionNum,
    orderExpireTime: order.expiresAt,
    orderDate: order.placedAt,
    orderTime: order.placedAt,
    booking: order.bookingDate > 0,
    bookingDate: order.bookingDate || undefined,
    promiseTime: promiseTimeOf(order),
    completeTime: isDone ? chain.orders.timeline(order)?.done : undefined,
    ilinkman: order.address?.name ?? changes?.linkman ?? member.name,
    phone: order.phone,
    iremark: order.remark,
    // At the table it is laid.
    ...(order.kind !== 'table' && {
      dinnerwareComment: changes?.tablewareNote ?? (order.tableware ? '需要餐具' : '无需餐具'),
    }),
    modified: Boolean(changes),
    changesMade: order.changesMade,
    // Nobody is asked why an order goes that was not paid.
    cancelReason: order.paidAt ? order.cancelled?.reason : undefined,
    ...(refund && {
      [refund.isLast ? 'fullRefundInfo' : 'partialRefundInfo']: refundRecord(order, refund, chain.now()),
    }),
    ...ofKind[order.kind](chain, order),
  }
}

export function withSealedFields(record: OrderRecord): OrderRecord {
  const { ilinkman, phone, address2, supplementAddress, addressDescription, riderInfo } = record
  const personal = Object.entries({ ilinkman, phone, address2, supplementAddress, addressDescription })
  return {
    ...record,
    ...Object.fromEntries(personal.map(([field, text]) => [field, text && seal(text)])),
    riderInfo: riderInfo && { ...riderInfo, riderPhone: seal(riderInfo.riderPhone) },
  }
}
