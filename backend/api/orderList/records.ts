/*
 * Turns an order of the model into the records the app reads: a list entry, an entry for a table
 * order, and the full detail. Each of them starts from the same summary and adds its own fields.
 * Status, due amount and times are worked out when a record is built, so the same order gives a
 * different record once its stage has changed. Nothing here changes the order.
 */
import { sumOf } from '@/common/base-core/number'
import type { DetailLine, OrderDetail, OrderEntry, ScanEntry } from '@/qv/newOrderList/wire'
import { LIGHT_TAKE_TYPE, SALE_MODE } from '@/qv/ordering/wire/codes'
import { seal } from '../../fieldCipher'
import type { Chain } from '../../model/chain'
import { rawStatus, statusName } from '../../model/orderStatus'
import { type Order, promiseTimeOf, promiseWindowOf } from '../../model/orders'
import { spentOn } from '../../model/spending'
import { payerOf } from '../cashierRecords'
import { channelNameOf } from '../orderDetails/orderRecord'
import { billLines, lightTakeType } from '../ordering/cartRecords'
import { storeTypes } from '../storeRecords'

export const brandOf = ({ kind }: Order) => ({ delivery: 'QVHS', takeout: 'QVDI_CO', table: 'QVDI' })[kind]

/**
 * `amountDue` is there only for an unpaid order on which some payment has already been made.
 * Otherwise it is undefined, and JSON leaves it out.
 */
const summary = (chain: Chain, order: Order) => ({
  orderId: order.id,
  status: rawStatus(chain, order),
  statusName: statusName(chain, order),
  storeCode: order.store.code,
  storeName: order.store.name,
  orderDate: order.placedAt,
  itemCount: sumOf(order.bill.lines, ({ quantity }) => quantity),
  totalFee: order.bill.total,
  amountDue:
    chain.orders.stage(order) === 'unpaid' && order.payments.length > 0 ? chain.orders.due(order) : undefined,
  memberLevel: order.member.level,
})

function ofDelivery(chain: Chain, order: Order): Partial<OrderEntry> {
  const { address = {}, store, appendTo } = order
  // An order that was added to another one points to that one with relationType 2; failing that,
  // the order found by `additionTo` is named with relationType 1. With neither, both fields are
  // absent.
  const related = appendTo ?? chain.orders.additionTo(order)
  return {
    orderType: 1,
    vipType: 1,
    deliveryAddress: seal(address.address ?? ''),
    addressId: address.id,
    longitude: address.longitude,
    latitude: address.latitude,
    longitudeOfStore: store.longitude,
    latitudeOfStore: store.latitude,
    ...promiseWindowOf(order),
    ...(related && { relationOrderId: related.id, relationType: appendTo ? 2 : 1 }),
  }
}

/** The order's page then tells the promised time, not the kitchen's estimate. */
const isPromisedQuickly = ({ bookingDate, bill: { lines } }: Order) =>
  lightTakeType({ saleMode: SALE_MODE.TAKEOUT, bookingDate, lines }) === LIGHT_TAKE_TYPE.LT_REWARD

/**
 * `phoneEnd` holds the last four digits, so 13800000001 gives `0001`. The ready time comes from
 * the order's timeline and is undefined when there is none.
 */
const ofTakeout = (chain: Chain, order: Order): Partial<OrderEntry> => ({
  orderType: 2,
  posOrderNumber: order.pickupCode,
  phoneEnd: order.phone.slice(-4),
  estimatedPickupTime: chain.orders.timeline(order)?.ready,
  orderPromiseTime: isPromisedQuickly(order) ? promiseTimeOf(order) : undefined,
})

/**
 * Fields that come later win over those of the summary, so a new field in a shared part must not
 * reuse a name unless it is meant to be replaced. A booking date of 0 becomes undefined and so
 * disappears from the JSON.
 */
export const orderEntry = (chain: Chain, order: Order): OrderEntry => ({
  ...summary(chain, order),
  ...(order.kind === 'delivery' ? ofDelivery : ofTakeout)(chain, order),
  brand: brandOf(order),
  channelName: channelNameOf(order),
  stype: storeTypes[order.store.format],
  invoiceAmount: spentOn(order),
  bookingDate: order.bookingDate || undefined,
  promiseTime: promiseTimeOf(order),
  promiseType: order.retail === 'groupBuy' ? 5 : 1,
  items: order.bill.lines.map(({ made: { product } }) => ({
    name: product.name,
    imageName: product.picture,
  })),
})

/** One that waits for its payment has an address of its own, at which it is paid. */
export function scanEntry(chain: Chain, order: Order): ScanEntry {
  const { id, store, table } = order
  // Unlike the button links of the list, this address has its order id and store code filled in
  // already.
  const page = `qvapplinkurl://t1/QV_Mube_Tableorder/qvOrderDetailDetail?orderId=${id}&storeCode=${store.code}&type=2`
  return {
    ...summary(chain, order),
    orderNo: id,
    iosStatus: rawStatus(chain, order),
    seatNumber: table,
    storeTypeCode: storeTypes[store.format],
    orderurl: chain.orders.stage(order) === 'unpaid' ? page : undefined,
  }
}

/** How this service tells the fees from the dishes. */
const fees: Record<string, DetailLine | undefined> = {
  delivery: { promotionType: 4 },
  packing: { specialProductFlag: 2 },
  thermalBag: { specialProductFlag: 2 },
}

export function orderDetail(chain: Chain, order: Order): OrderDetail {
  // The marks of a fee are spread last, so they win over the line's own fields. A kind that is not
  // in the table gives undefined, and spreading that adds nothing.
  const lines = billLines(order.bill).map((line): DetailLine => ({ ...line, ...fees[line.lineKind] }))
  // Payments travel in the same list as the dishes, after them, and `promotionType` 6 tells them
  // apart.
  const payments = order.payments.map(({ payType, name, amount }) => ({
    linkId: payType,
    nameCN: name,
    promotionType: 6,
    price: amount,
    realPrice: amount,
  }))
  // Here `orderNo` is the transaction number and `systemId` the order's id, whereas a scan entry
  // puts the id itself into `orderNo`. The two must not be mixed up when an order is looked up.
  return {
    ...summary(chain, order),
    orderNo: order.transactionNum,
    systemId: order.id,
    ...payerOf(order),
    orderExpireTime: order.expiresAt,
    bookingDate: order.bookingDate || undefined,
    donation: order.donation,
    items: [...lines, ...payments],
  }
}
