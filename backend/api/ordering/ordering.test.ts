/*
 * Runs whole orders against the real routes and model, with a clock that the tests move by hand.
 * The helper customer builds a new chain for each test, signs a member in and opens a delivery
 * cart, and returns short functions to change, read and submit that cart. Refusals come back as
 * replies with a code, as the app would receive them. Amounts are in fen, and the expected ones
 * are written as sums, so that food, fees and reductions can be told apart.
 */
import { describe, expect, test } from 'vitest'
import { minute } from '@/common/base-core/utilities/durations'
import type { DataOf, OrderingPath, OrderingReply, ParamsOf } from '@/qv/ordering/wire/calls'
import type { ItemChange, SeenPlace } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE, REFUSAL } from '@/qv/ordering/wire/codes'
import { Chain } from '../../model/chain'
import { standardMenu } from '../../model/products'
import type { Refusal } from '../../model/Refusal'
import { findStore } from '../../model/storeRules'
import { linkIdOf } from '../../testing/linkIdOf'
import type { Call } from '../family'
import { cartApi } from './carts'
import { menuApi } from './menu'
import { startApi } from './start'
import { submitApi } from './submit'

const dish = (name: string, quantity = 1): ItemChange => ({ linkId: linkIdOf(name), quantity })

/** A customer at home beside the first store, with a delivery cart there. */
function customer({ phone = '13800000001', at = '2026-06-10T12:00:00' } = {}) {
  // The chain reads this object each time it asks for the time, so a test lets time pass by
  // changing now.
  const clock = { now: new Date(at).getTime() }
  const chain = new Chain(() => clock.now)
  const families = [startApi, menuApi, cartApi, submitApi].map((api) => api(chain))
  const { token, member } = chain.signIn(phone).session
  // Without a card, the expected totals contain no card prices; the test that needs one sets it
  // itself.
  member.cardUntil = undefined
  // Spread into the params at each call. That is why the session id can be filled in after the
  // start, and why a test can switch the customer by replacing the token.
  const common = { token, sessionId: '' }

  function ask<Path extends OrderingPath>(path: Path, params: ParamsOf<Path>): OrderingReply<DataOf<Path>> {
    // The path decides which family answers. A path that none of the four has fails right here.
    const family = families.find(({ routes }) => routes[`POST ${path}`])!
    try {
      const call = { params: { ...common, ...params } } as unknown as Call
      return family.routes[`POST ${path}`](call) as OrderingReply<DataOf<Path>>
    } catch (error) {
      // What a route throws goes through the family's own failure handling, so a refusal can be
      // checked by its code like any reply.
      return family.failure(error as Refusal) as OrderingReply<DataOf<Path>>
    }
  }

  const body = { geoLocation: { lat: '31.23518', lng: '121.48042' } }
  const started = ask('/api/v2/init/combine/delivery', { body }).data!
  common.sessionId = started.sessionId
  // Called without items, it changes nothing and returns the cart as it stands.
  const change = (...items: ItemChange[]) => ask('/api/v2/cart/confirm', { items })
  const cart = () => change().data!.cart!
  // By default it submits the id and total of the cart as it is now. A test passes an older cart
  // to act as a customer who saw something else, and a place only where the place matters.
  const submit = ({ id, total } = cart(), place?: SeenPlace) =>
    ask('/api/v2/order/submit', { cartId: id, total, place })
  return { chain, clock, member, common, started, ask, change, cart, submit }
}

test('the start finds the saved address at the position, its store, a cart and the menu', () => {
  const { started, member } = customer()
  expect(started.dataAddr?.addressCombine.id).toBe(member.addresses[0].id)
  expect(started.cart).toMatchObject({ orderType: 1, total: 0, store: { storecode: 'SHA001' } })
  expect(started.dataMenu?.menuData.map(({ nameCn }) => nameCn)).toContain('招牌比萨')
})

test.each([
  ['2026-06-10T08:00:00', true],
  ['2026-06-10T12:00:00', false],
])('at %s breakfast is listed and sold: %s', (at, sold) => {
  // The time is read in the local zone. Listing and selling must agree: a dish that is off the
  // menu cannot be ordered by its id either.
  const { started, change } = customer({ at })
  expect(started.dataMenu?.menuData.some(({ nameCn }) => nameCn === '早餐')).toBe(sold)
  expect(change(dish('蓝莓松饼')).code === 0).toBe(sold)
})

// Packing is 100 for each piece and stops at 500, as seven and eight pieces show; delivery is 900
// until it becomes free. Seven salads at 3200 make 22400, which earns the reduction of 2500 alone,
// not 1200 as well.
test.each([
  ['fees on top', [dish('凯撒沙拉', 2)], 6400 + 200 + 900],
  ['free delivery', [dish('凯撒沙拉', 3), dish('黄金薯条')], 11200 + 400],
  ['a threshold, and the most packing', [dish('黄金薯条', 8)], 12800 + 500 - 1200],
  ['only the higher threshold', [dish('凯撒沙拉', 7)], 22400 + 500 - 2500],
])('a cart is priced to the fen: %s', (_case, items, total) => {
  const cart = customer().change(...items).data!.cart!
  expect(cart.total).toBe(total)
  // Fees and reductions are lines of the cart too, so the lines alone must add up to the total.
  expect(cart.items.reduce((sum, line) => sum + line.realPrice * line.quantity, 0)).toBe(total)
  expect(cart.originTotal - cart.totalDiscountInfo.totalDiscountAmount).toBe(total)
})

test("the card's price is for one copy of a line", () => {
  const { member, clock, change } = customer()
  // A card that runs out in a minute is still valid for the whole test, as the clock stands still.
  member.cardUntil = clock.now + minute
  const { linkId, price, memberPrice = 0 } = standardMenu.products.find((product) => product.memberPrice)!
  const { foodTotal, items } = change({ linkId, quantity: 2 }).data!.cart!
  // Two copies become two lines, the first at the card's price and the second at the ordinary one.
  expect(foodTotal).toBe(memberPrice + price)
  // Taking away the copy at the full price leaves the one at the card's price.
  expect(change({ linkId, id: items[1].id, quantity: -1 }).data?.cart?.foodTotal).toBe(memberPrice)
})

test.each([
  ['over its limit', dish('小食拼盘', 4)],
  ['under its minimum', dish('葡式蛋挞')],
  ['unknown', { linkId: 'nothing', quantity: 1 }],
  ['half a piece', dish('黄金薯条', 0.5)],
])('a change with a dish that is %s is refused as a whole', (_case, item) => {
  const { change, cart } = customer()
  // The salad before the bad item is fine by itself; the empty cart afterwards shows that nothing
  // of a refused change is kept.
  expect(change(dish('凯撒沙拉'), item).code).not.toBe(0)
  expect(cart().items).toEqual([])
})

test('a cart that moves to another store tells of what that store has run out of', () => {
  const { chain, ask, change } = customer()
  change(dish('凯撒沙拉'), dish('黄金薯条', 2))
  // Sold out in the new store alone, after the fries went into the cart at the first one.
  findStore(chain, 'SHA003')!.soldOut.add(linkIdOf('黄金薯条'))
  const { cart, invalidItems } = ask('/api/v2/cart/create', { store: { storecode: 'SHA003' } }).data!
  // Moving to a store by its code turns the delivery into takeout, so the address goes. What
  // remains is one salad at 3200, and the two portions of fries are reported instead of vanishing
  // silently.
  expect(cart).toMatchObject({ orderType: 2, address: undefined, foodTotal: 3200 })
  expect(invalidItems).toMatchObject([
    { nameCN: '黄金薯条', quantity: 2, invalidCode: INVALID_ITEM_CODE.SOME_PRODUCT_SOLD_OUT },
  ])
})

test("one member's cart does not go to the next", () => {
  const { chain, common, change } = customer()
  change(dish('凯撒沙拉'))
  // The session id stays while the token changes, so the second member asks for the first one's
  // visit.
  common.token = chain.signIn('13800000002').session.token
  expect(change().code).toBe(REFUSAL.CART_OVER)
})

describe('submitting', () => {
  test('twice makes one order, as it is wanted last, which moves on with the clock once it is paid', () => {
    const { chain, clock, member, ask, change, submit } = customer()
    const cart = change(dish('凯撒沙拉', 2)).data!.cart!
    const placed = submit(cart).data
    // The second submission differs in the wish for tableware. It returns the same order, and that
    // order takes over the later wish.
    expect(ask('/api/v2/order/submit', { cartId: cart.id, total: cart.total, tableware: true }).data).toEqual(
      placed,
    )
    const [order, ...others] = chain.orders.of(member)
    expect([order.tableware, others]).toEqual([true, []])
    // Once it is submitted, the cart no longer accepts changes.
    expect(change(dish('黄金薯条')).code).toBe(REFUSAL.CART_OVER)

    chain.orders.pay(order, { payType: 'WX', name: '微信支付', amount: cart.total })
    const stages = new Set<string>()
    // Looks at the stage at each minute from 0 to 10. The Set drops repetitions but keeps the
    // order, so the list shows that no stage is skipped and none comes too early.
    for (let passed = 0; passed <= 10; passed++, clock.now += minute) stages.add(chain.orders.stage(order))
    expect([...stages]).toEqual(['paid', 'cooking', 'ready', 'delivering', 'done'])
  })

  test('again after the order has run out of time asks for a new cart', () => {
    const { clock, change, submit } = customer()
    const cart = change(dish('凯撒沙拉', 2)).data!.cart!
    submit(cart)
    // An order that is still unpaid after 15 minutes has run out, and submitting its cart again
    // must not revive it.
    clock.now += 15 * minute
    expect(submit(cart).code).toBe(REFUSAL.CART_OVER)
  })

  // The fries cost 1600 and the message names 23 yuan, so the minimum lies at 3900 fen.
  test.each([
    ['below the minimum', [dish('黄金薯条')], '还差23元起送'],
    ['not delivered alone', [dish('可乐', 4)], '单点不送'],
    ['without its spice level', [dish('川香辣鸡比萨')], '必选品'],
  ])('is refused %s', (_case, items, reason) => {
    const { change, submit } = customer()
    change(...items)
    expect(submit()).toMatchObject({ code: REFUSAL.SUBMIT_INCOMPLETE, msg: expect.stringContaining(reason) })
  })

  test('hands the cart back when it is not what the customer saw', () => {
    const { chain, member, change, submit } = customer()
    const cart = change(dish('凯撒沙拉', 2), dish('黄金薯条')).data!.cart!
    // A single fen of difference is enough to refuse, in either direction of the price; here the
    // customer saw less.
    expect(submit({ ...cart, total: cart.total - 1 }).code).toBe(REFUSAL.SUBMIT_PRICE_CHANGED)
    // The place as the customer saw it. Each case below changes one field of it, so each field is
    // shown to be compared.
    const place = { storeCode: 'SHA001', address: cart.address, bookingDate: 0, packType: '1' }
    for (const other of [
      { storeCode: 'SHA002' },
      { address: { ...cart.address, supplementalAddress: '101室' } },
      { bookingDate: 1 },
      { packType: '2' },
    ])
      expect(submit(cart, { ...place, ...other }).code).toBe(REFUSAL.SUBMIT_PLACE_CHANGED)
    findStore(chain, 'SHA001')!.soldOut.add(linkIdOf('黄金薯条'))
    // The fries are gone and the cart comes back with the two salads, 6400. The customer has to
    // submit again and thereby agree to what is left.
    expect(submit(cart)).toMatchObject({
      code: REFUSAL.SUBMIT_OUT_OF_STOCK,
      data: { cart: { foodTotal: 6400 } },
    })
    // None of the refusals above may have left an order behind.
    expect(chain.orders.of(member)).toEqual([])
  })
})

test('how hot a dish shall be goes with the last one', () => {
  const { change } = customer()
  // The second item is a spice level, which is a product with its own link id and so a line of its
  // own in the cart.
  change(dish('川香辣鸡比萨', 2), { linkId: '19003', quantity: 1 }, dish('凯撒沙拉'))
  // Fees stand among the lines as well, so the names are taken from the food lines alone.
  const dishesAfter = (...items: ItemChange[]) =>
    change(...items)
      .data!.cart!.items.filter(({ lineKind }) => lineKind === 'food')
      .map(({ nameCN }) => nameCN)
  // The first removal leaves one pizza, which still needs its spice level. The second takes the
  // last pizza, and the level goes with it though nobody removed it.
  expect(dishesAfter(dish('川香辣鸡比萨', -1))).toContain('特辣')
  expect(dishesAfter(dish('川香辣鸡比萨', -1))).toEqual(['凯撒沙拉'])
})

test('what is appended in time has no delivery fee and no minimum', () => {
  const { chain, clock, ask, change, submit } = customer()
  const { id, total } = change(dish('凯撒沙拉', 2)).data!.cart!
  submit()
  // The order is found by the id of the cart that it was made from. It has to be paid before
  // anything can be appended.
  chain.orders.pay(chain.orders.find(id)!, { payType: 'WX', name: '微信支付', amount: total })
  ask('/api/v2/cart/createAppend', { orderId: id })
  const shown = change(dish('黄金薯条')).data!.cart!
  const place = { storeCode: 'SHA001', address: shown.address, bookingDate: 0, packType: '1' }
  // Whom to call was put right meanwhile.
  const first = chain.orders.find(id)!
  // A new object is set, so the address that the customer saw in place keeps the old phone number.
  first.address = { ...first.address, phone: '13900000008' }
  // An addition goes where its first order goes, so the changed phone counts as a changed place,
  // and the cart comes back with the new number.
  expect(submit(undefined, place)).toMatchObject({
    code: REFUSAL.SUBMIT_PLACE_CHANGED,
    data: { cart: { address: { phone: '13900000008' } } },
  })
  const { orderAmount, orderId } = submit().data!
  // Food and packing without the delivery fee. The 1600 would be below the minimum for an order of
  // its own.
  expect(orderAmount).toBe(1600 + 100)
  expect(chain.orders.find(orderId)).toMatchObject({ address: first.address, phone: '13900000008' })

  // A second addition to the same order, which is given up when the cart is created anew with no
  // items.
  const addition = ask('/api/v2/cart/createAppend', { orderId: id }).data!.cart!
  const { store, address } = addition
  ask('/api/v2/cart/reCreate', { store, address, order: { cartItems: [] } })
  // Whoever has not seen that it was given up does not order at another price.
  expect(submit(addition).code).toBe(REFUSAL.CART_OVER)
  // The clock has not moved since the payment, so these three minutes are the whole wait, and they
  // are already too long.
  clock.now += 3 * minute
  expect(ask('/api/v2/cart/createAppend', { orderId: id }).code).toBe(REFUSAL.APPEND_TIME_OVER)
})
