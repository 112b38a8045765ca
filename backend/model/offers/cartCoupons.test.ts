import { expect, test } from 'vitest'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { changedCart, emptyCart } from '../carts'
import { Chain } from '../chain'
import { priceCart } from '../pricing'
import { dishNamed } from '../products'
import { checkedCoupons, standingOf, withCoupon } from './cartCoupons'
import { campaignsFor, claim } from './claims'
import { faultsOf, reasonAgainst, walletOf } from './coupons'
import { expand, growthOn } from './growth'
import { issue } from './issue'

const dish = (name: string, quantity = 1) => ({ linkId: dishNamed(name), quantity })

/** A delivery of so many salads at 32 yuan, on a Wednesday. */
function customer(salads: number, phone = '13800000001') {
  const clock = { now: new Date('2026-06-10T12:00:00').getTime() }
  const chain = new Chain(() => clock.now)
  const [store] = chain.stores
  const member = chain.members.find(phone)!
  const empty = emptyCart(chain, { store, saleMode: SALE_MODE.DELIVERY, bookingDate: 0, packType: '2' })
  const who = { chain, member, cart: changedCart(chain, empty, [dish('凯撒沙拉', salads)]) }
  function apply(id: string, ...dishes: string[]) {
    const coupon = member.coupons.find(({ activityId }) => activityId === id)!
    who.cart = withCoupon(
      who,
      coupon,
      dishes.map((name) => dish(name)),
    )
  }
  const bill = () => priceCart(chain, who.cart, member)
  const told = () =>
    checkedCoupons(who)
      .invalidItems.map(({ desc }) => desc)
      .join()
  return { clock, chain, member, who, apply, bill, told }
}

test.each([
  ['an amount', 4, ['C1001'], 2000, ''],
  ['a red packet, a bank coupon and the delivery together', 3, ['R1002', 'B1001', 'C1005'], 2300, ''],
  ['one red packet in place of another', 3, ['R1002', 'R1001'], 500, ''],
  ['below its threshold', 3, ['C1001'], 0, '餐品未满100元'],
  ['without its dish', 3, ['C1002'], 0, '需购买招牌比萨'],
  ['on the wrong day', 5, ['C1006'], 0, '仅限周六、周日使用'],
  ['two that exclude each other', 4, ['C1001', 'R1002'], 2000, '不可与满100减20元券同时使用'],
  ['a delivery that is free anyway', 4, ['C1005'], 0, '本单已免外送费'],
])('coupons on the order: %s', (_case, salads, coupons, saved, reason) => {
  const { apply, bill, told } = customer(salads)
  const plain = bill()
  for (const id of coupons) apply(id)
  expect(bill()).toMatchObject({ total: plain.total - saved, originTotal: plain.originTotal })
  expect(told().split('，')[0]).toBe(reason)
})

test('a coupon that goes with no other is for nobody who saves more with several', () => {
  const { clock, member, who, apply } = customer(5)
  const coupon = issue(member, 'C1001', clock.now)
  const faults = () => Object.values(faultsOf(who, coupon, standingOf(who)))
  issue(member, 'B1002', clock.now)
  apply('B1002')
  expect(faults()).toEqual([])
  apply('R1002')
  expect(faults()).toEqual(['不可与信用卡满150减15元券同时使用'])
  // Below its threshold it can wait, whatever is in use by now.
  coupon.from = 20000
  expect(faults()).toEqual(['餐品未满200元'])
})

test.each([
  ['R1001', 2, 1200],
  ['W1015', 2, 1000],
  ['W1015', 4, 1800],
  ['W1015', 5, 3000],
])(
  'the red packet %s with %i salads grows to what the order allows, and stays in use',
  (id, salads, value) => {
    const { clock, member, apply, bill } = customer(salads, '13800000005')
    const packet = issue(member, id, clock.now)
    expand(member, packet.code, growthOn(packet, bill().foodTotal)?.from)
    apply(id)
    expect(bill().reductions.find(({ coupon }) => coupon?.activityId === id)?.amount).toBe(value)
  },
)

test.each([
  ['another dish', 'C1003', ['西冷牛排']],
  ['the substitute while the dish is there', 'C1003', ['脆炸洋葱圈']],
  ['two for one', 'C1003', ['黄金薯条', '黄金薯条']],
  ['the snack without its pizza', 'C1007', ['芝士条', '芝士条']],
])('a product coupon refuses %s', (_case, id, dishes) => {
  expect(() => customer(1).apply(id, ...dishes)).toThrow('不符合')
})

test('a coupon for three times is used three times, across orders', () => {
  const { chain, member, who, apply, bill } = customer(1)
  const soup = () => apply('C1008', '奶油蘑菇汤')
  soup()
  soup()
  expect(bill().foodTotal).toBe(3200 + 2 * 900)
  chain.orders.place(who.cart, bill(), member)
  who.cart = emptyCart(chain, who.cart)
  soup()
  expect(soup).toThrow()
})

test.each(['cancelled', 'never paid'])('what an order has spent comes back when it is %s', (end) => {
  const { clock, chain, member, who, apply, bill, told } = customer(4)
  const coupon = walletOf(chain, member).find(({ activityId }) => activityId === 'C1001')!
  const reason = () => reasonAgainst(chain, member, coupon)
  apply('C1001')
  const order = chain.orders.place(who.cart, bill(), member)
  expect(told()).toContain('待支付订单占用中，取消后可用')
  if (end === 'cancelled') chain.orders.cancel(order, '不想要了')
  else clock.now = order.expiresAt
  expect(reason()).toBeUndefined()
})

test.each([
  ['拿铁', ['凯撒沙拉']],
  ['卡布奇诺', ['凯撒沙拉', '拿铁']],
])('one gets one free: without the %s there are %s', (name, left) => {
  const { who, apply } = customer(1, '13800000004')
  apply('C1011', '拿铁', '卡布奇诺')
  who.cart.lines = who.cart.lines.filter(({ made }) => made.product.name !== name)
  expect(checkedCoupons(who).cart.lines.map(({ made }) => made.product.name)).toEqual(left)
})

test('a coupon that expires in the cart leaves it with its dish', () => {
  const { clock, who, apply, told } = customer(1)
  apply('C1008', '奶油蘑菇汤')
  clock.now += 48 * 3_600_000
  expect(told()).toContain('优惠券已过期')
  expect(checkedCoupons(who).cart.lines).toHaveLength(1)
})

test('V-gold is spent once, only when it suffices, and only on what is meant for the member', () => {
  const { chain, member } = customer(1, '13800000004')
  expect(claim(chain, member, 'V1002').refusal).toBe('V金不足')
  expect(claim(chain, member, 'V1001', 50).refusal).toContain('有变化')
  expect(claim(chain, member, 'V1001').coupon).toBe(claim(chain, member, 'V1001').coupon)
  expect(member.points).toBe(20)
  expect(claim(chain, member, 'F1006').coupon).toBeUndefined()
  expect(campaignsFor(chain, member).some(({ level }) => level)).toBe(false)
})

test('a coupon that has run out can be claimed again, as another one', () => {
  const { chain, member, clock } = customer(1)
  const { coupon: first } = claim(chain, member, 'F1001')
  clock.now += 10 * 24 * 3_600_000
  const { coupon: second } = claim(chain, member, 'F1001')
  expect(second?.code).not.toBe(first?.code)
  expect(walletOf(chain, member).filter(({ activityId }) => activityId === 'F1001')).toEqual([second])
})
