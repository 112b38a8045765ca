import { day, minute } from '@/common/base-core/utilities/durations'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { addressRecord } from '../api/storeRecords'
import { cancelOrder, NO_REASON, refundPieces } from './afterSales'
import { emptyCart, fillCart } from './carts'
import type { Chain } from './chain'
import type { Member } from './members'
import { type Order, pace, type Stage, timeToPay } from './orders'
import { priceCart } from './pricing'
import { standardMenu } from './products'
import { findStore } from './storeRules'

export interface OrderSketch extends Pick<Order, 'retail' | 'invoice'> {
  kind: Order['kind']
  /** By their names, each made the usual way; a name that stands twice is ordered twice. */
  dishes: string[]
  /** How long ago it was placed. */
  age: number
  store?: string
  unpaid?: boolean
  /** The reason. */
  cancelled?: string
  bookingDate?: number
  remark?: string
  paysLater?: boolean
  /** It came through a benefits platform, and can be paid with points. */
  benefits?: boolean
  /** The dishes that were given back an hour after the order. */
  refunded?: string[]
  refundReason?: string
  /** The reason of an appeal that was filed an hour after the order. */
  appealed?: string
}

/** Enters an order as if the member had placed it through the app. */
export function seedOrder(chain: Chain, member: Member, sketch: OrderSketch): Order {
  const { kind, dishes, age, bookingDate = 0, remark } = sketch
  const placedAt = chain.now() - age
  const store = findStore(chain, sketch.store ?? 'SHA001')!
  const empty = emptyCart(chain, {
    // What has run out today was there then.
    store: Object.assign(Object.create(store), { soldOut: new Set() }),
    saleMode: kind === 'delivery' ? SALE_MODE.DELIVERY : SALE_MODE.TAKEOUT,
    address: kind === 'delivery' ? addressRecord(member.addresses[0]) : undefined,
    bookingDate,
    packType: kind === 'table' ? '2' : '1',
  })
  const wishes = dishes.map((name) => ({
    linkId: standardMenu.products.find((product) => product.name === name)!.linkId,
    quantity: 1,
  }))
  const cart = { ...fillCart(chain, empty, wishes, member).cart, store, tableware: true }
  const order = chain.orders.place(cart, priceCart(chain, cart, member), member, { placedAt, remark })
  if (kind === 'table') Object.assign(order, { kind, table: store.tables[7] })
  Object.assign(order, { retail: sketch.retail, invoice: sketch.invoice })
  if (sketch.benefits) order.benefitsId = `gat-${member.userCode}`
  if (sketch.paysLater) Object.assign(order, { paysLater: true, expiresAt: placedAt + day })
  if (!sketch.unpaid)
    chain.orders.pay(
      order,
      { payType: 'WXPAY', name: '微信支付', amount: order.bill.total },
      placedAt + 20_000,
    )
  if (sketch.cancelled) cancelOrder(chain, order, sketch.cancelled, placedAt + 50_000)
  if (sketch.refunded) {
    const lines = order.bill.lines.filter(({ made }) => sketch.refunded?.includes(made.product.name))
    const pieces = Object.fromEntries(lines.map(({ id, quantity }) => [id, quantity]))
    refundPieces(chain, order, {
      pieces,
      reason: sketch.refundReason ?? '餐品撒漏',
      at: placedAt + 60 * minute,
    })
  }
  if (sketch.appealed) order.appeal = { reason: sketch.appealed, at: placedAt + 60 * minute }
  return order
}

const meals = [
  ['海陆至尊比萨', '奥尔良风味烤翅', '鲜柠檬红茶', '鲜柠檬红茶'],
  ['经典番茄肉酱意面', '奶油蘑菇汤'],
  ['双人欢享餐'],
  ['西冷牛排', '凯撒沙拉', '提拉米苏', '拿铁'],
  ['鲜虾凤梨比萨', '黄金薯条', '黄金鱿鱼圈', '草莓奶昔', '芒果布丁', '罗宋汤'],
]
const invoices: Record<number, Order['invoice']> = { 3: 'underWay', 6: 'issued', 9: 'byHand', 12: 'reversed' }
const turnedDown: Record<number, Partial<OrderSketch>> = {
  4: { refunded: ['罗宋汤'], refundReason: NO_REASON },
  5: { paysLater: true, appealed: NO_REASON },
}
const kinds = ['delivery', 'takeout', 'table'] as const

/** How long after its placing an order has just reached each stage. */
const ages: Record<Stage, number> = {
  unpaid: 0,
  expired: timeToPay,
  cancelled: minute,
  paid: 20_000,
  cooking: 1.4 * minute,
  ready: 4.4 * minute,
  delivering: 5.4 * minute,
  done: 10 * minute,
}

/** For journeys: an order of the member with this phone number that has just reached a stage. */
export function seedOrderAt(
  chain: Chain,
  phone: string,
  kind: Order['kind'],
  stage: Stage,
  more: Partial<OrderSketch> = {},
): Order {
  const order = seedOrder(chain, chain.members.find(phone)!, {
    kind,
    dishes: meals[0],
    age: ages[stage],
    unpaid: stage === 'unpaid' || stage === 'expired',
    cancelled: stage === 'cancelled' ? '计划有变，不想要了' : undefined,
    ...more,
  })
  if (kind === 'takeout' && stage === 'done') order.receivedAt = order.placedAt + pace.done
  return order
}

/** The first member is a regular, the second comes now and then; the others have never ordered. */
export function seedOrders(chain: Chain) {
  const regular = chain.members.find('13800000001')!
  const nextHour = new Date(chain.now() + 60 * minute).setMinutes(0, 0, 0)
  const sketches: OrderSketch[] = [
    { kind: 'delivery', dishes: meals[1], age: 1 * minute, unpaid: true },
    { kind: 'takeout', dishes: meals[3], age: 2 * minute, unpaid: true },
    { kind: 'table', dishes: meals[0], age: 3 * minute },
    { kind: 'takeout', dishes: meals[1], age: 5 * minute },
    { kind: 'delivery', dishes: meals[0], age: 6 * minute, remark: '请放在门口' },
    { kind: 'delivery', dishes: meals[2], age: day / 2, cancelled: '点错了/点多了' },
    { kind: 'takeout', dishes: meals[4], age: 30 * minute, bookingDate: nextHour + day },
    { kind: 'delivery', dishes: meals[3], age: 40 * minute, bookingDate: nextHour + 180 * minute },
    { kind: 'table', dishes: meals[3], age: 50 * minute, paysLater: true, unpaid: true },
    { kind: 'delivery', dishes: meals[4], age: 180 * minute, refunded: ['罗宋汤'] },
    { kind: 'table', dishes: meals[4], age: 240 * minute, paysLater: true },
    { kind: 'takeout', dishes: meals[2], age: 300 * minute, unpaid: true },
    { kind: 'takeout', dishes: meals[0], age: 360 * minute, cancelled: '选错餐厅了' },
    { kind: 'table', dishes: meals[1], age: 420 * minute, refunded: meals[1] },
    { kind: 'table', dishes: meals[2], age: 480 * minute, unpaid: true },
    { kind: 'delivery', dishes: meals[1], age: 540 * minute, unpaid: true },
    ...Array.from({ length: 22 }, (_, index) => ({
      kind: kinds[index % kinds.length],
      dishes: meals[index % meals.length],
      age: (1 + index * 3) * day + index * 17 * minute,
      invoice: invoices[index],
      ...turnedDown[index],
    })),
    { kind: 'takeout', dishes: ['西冷牛排', '西冷牛排'], age: 68 * day, retail: 'single' },
    { kind: 'delivery', dishes: meals[2], age: 75 * day, retail: 'groupBuy' },
  ]
  for (const sketch of sketches) seedOrder(chain, regular, sketch)
  const occasional = chain.members.find('13800000002')!
  for (const [index, kind] of kinds.entries())
    seedOrder(chain, occasional, {
      kind,
      store: 'HGH001',
      dishes: meals[index + 1],
      age: (2 + index * 9) * day,
    })
}
