/*
 * Plays whole visits to a table against a backend made afresh for each test, and checks what
 * coupons, gifts, V-gold and cards do to the order. `table` seats two diners together and hands
 * back their phones, with helpers that find a coupon's code and settle the bill. The tests mostly
 * act through the phones' calls, as diners would, and look into the model for what the replies
 * don't show, such as spent coupons and balances. Amounts can be checked by hand from the salad,
 * which costs 3200.
 */
import { completeProducts } from '@table/menu/completeProducts'
import { TABLE_PATHS, type TableCall } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import { expect, test } from 'vitest'
import { holdsCard } from '../../model/members'
import { walletOf } from '../../model/offers/coupons'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'

/**
 * A date and time without an offset is read as local time, so it is noon in whatever time zone the
 * tests run.
 */
const noon = new Date('2026-06-10T12:00:00').getTime()
const [ANN, BEN] = ['13800000001', '13800000002']

async function table(seat = 'A03') {
  const backend = createBackend({ now: () => noon })
  const { members } = backend.model
  // Ann starts without a card, so the card test can show that she holds one because she bought it.
  members.find(ANN)!.cardUntil = undefined
  // Both sit down at the same seat and so share one order. `Promise.all` keeps the order of the
  // phones, whichever diner is seated first.
  const [ann, ben] = await Promise.all(
    [ANN, BEN].map(async (phone) => {
      const diner = new DinerPhone(backend, `${phone}thirdId`)
      diner.signIn(phone)
      await diner.sitDown(seat)
      return diner
    }),
  )
  const couponOf = (phone: string, activityId: string) =>
    members.find(phone)!.coupons.find((coupon) => coupon.activityId === activityId)!.code
  // Pays what is due through the model, in Ben's name, with no call from a phone. The order has to
  // be placed first: `!` only quiets the compiler and checks nothing at run time.
  function pay() {
    const { orders, payments } = backend.model
    const order = orders.find(ann.orderId)!
    const attempt = payments.begin(payments.purchaseOf(order, members.find(BEN)), 'WXPAY', orders.due(order))
    return payments.end(attempt.paymentNum, true)
  }
  return { backend, members, ann, ben, couponOf, pay }
}

/**
 * A dish picked from the menu. To take dishes off, the tests send the cart's own line back with
 * `isMenuItem: false` and a negative quantity.
 */
const dish = (name: string, quantity = 1) => ({ linkId: linkIdOf(name), quantity, isMenuItem: true })
const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const

test('a request that says nothing gets a clear answer from every call', async () => {
  const { ann } = await table()
  const forMiniPrograms = ['getThirdUserInfo', 'querySmallProgramMemberInfoNew']
  const keys = (Object.keys(TABLE_PATHS) as TableCall[]).filter((key) => !forMiniPrograms.includes(key))
  // Each call is paired with the type of its code, so a failure names the calls that answered
  // without a number.
  const codes = await Promise.all(keys.map(async (key) => [key, typeof (await ann.ask(key)).code]))
  expect(codes.filter(([, type]) => type !== 'number')).toEqual([])
})

test('a coupon that the member has spent at another table is missed before the order is placed', async () => {
  const { backend, ann, ben, couponOf } = await table()
  // A second phone signed in as the same member, which lets one coupon lie in two carts at once.
  const away = new DinerPhone(backend, 'annsOtherPhone')
  away.signIn(ANN)
  await away.sitDown('A04')
  const couponCode = couponOf(ANN, 'C1003')
  for (const phone of [ann, away]) {
    await phone.get('updateShoppingCart', { items: [dish('凯撒沙拉')] })
    await phone.get('usePromotion', { ...use, couponCode, conditionItems: [], items: [dish('黄金薯条')] })
  }
  // Read before the other table orders, so the snapshot Ann sends belongs to an order that still
  // has the coupon.
  const seen = await ann.get('getShoppingCart')
  await away.get('saveOrder')
  const { code } = await ann.ask('saveOrder', { orderSnapId: seen.orderSnapId })
  expect(code).toBe(CODE.ORDER_CHANGED)
  // The refusal has already taken the fries off, leaving the salad as the one item. Each diner
  // still gets the notice, since being told is kept per diner.
  for (const diner of [ann, ben]) {
    const { items, removedUsedPromotion } = await diner.get('getShoppingCart')
    expect(items).toHaveLength(1)
    expect(removedUsedPromotion).toMatchObject([{ data: { promotionName: '免费小食兑换券' } }])
  }
})

test('each diner brings coupons of their own, which are spent when the order is placed and paid', async () => {
  const { backend, members, ann, ben, couponOf, pay } = await table()
  await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉', 4), dish('海陆至尊比萨')] })
  // The sum before any coupon, from which the two reductions of 800 and 600 are counted below.
  const plain = (await ann.get('getShoppingCart')).payMoney
  const take = (couponCode: string) => ({ ...use, couponCode, conditionItems: [], items: [] })
  // The bank's coupon of one diner goes with the red packet of the other.
  await ann.get('usePromotion', take(couponOf(ANN, 'R1002')))
  const { order } = await ben.get('usePromotion', take(couponOf(BEN, 'B1001')))
  expect(order.payMoney).toBe(plain - 800 - 600)
  // Ben may not take off a coupon that Ann brought, though both see it on the shared order.
  expect((await ben.ask('cancelPromotion', { couponCode: couponOf(ANN, 'R1002') })).code).toBe(
    CODE.COUPON_REFUSED,
  )
  await ann.get('saveOrder')
  expect(pay()).toBe(true)
  const left = (phone: string, id: string) =>
    walletOf(backend.model, members.find(phone)!).some(({ activityId }) => activityId === id)
  // Ben's C1002 was never used and must still be in his wallet, which shows that paying spends
  // just the coupons on the order.
  expect([left(ANN, 'R1002'), left(BEN, 'B1001'), left(BEN, 'C1002')]).toEqual([false, false, true])
})

test('a coupon takes its dish from the cart and leaves it there when it goes', async () => {
  const { ann, couponOf } = await table()
  const fries = dish('黄金薯条')
  const { payMoney, items } = await ann.get('updateShoppingCart', { items: [fries, dish('凯撒沙拉')] })
  const couponCode = couponOf(ANN, 'C1003')
  const asked = { ...use, couponCode, conditionItems: [], items: [{ linkId: fries.linkId, quantity: 1 }] }
  const { order } = await ann.get('usePromotion', asked)
  // Still two lines, because the coupon takes over the fries already in the cart and adds none.
  // The sum falls by exactly the price of the first line, the fries.
  expect([order.items.length, order.payMoney]).toEqual([2, payMoney - items[0].price])
  expect((await ann.get('cancelPromotion', { couponCode })).order.payMoney).toBe(payMoney)
})

test('what falls off when the order shrinks is told to each diner once', async () => {
  const { ann, ben, couponOf } = await table()
  const { items } = await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉', 3)] })
  await ann.get('usePromotion', { ...use, couponCode: couponOf(ANN, 'R1002'), conditionItems: [], items: [] })
  // Three salads come to 9600; taking two off leaves 3200, at which Ann's red packet no longer
  // stays on.
  await ben.get('updateShoppingCart', { items: [{ ...items[0], quantity: -2, isMenuItem: false }] })
  // A function, because each reading of the cart uses up what Ann has not yet been told. The
  // second reading therefore finds nothing.
  const lost = async () => (await ann.get('getShoppingCart')).removedUsedPromotion
  expect(await lost()).toMatchObject([
    { data: { promotionName: '2份凯撒沙拉' }, reason: '被同桌取消' },
    { data: { promotionMarkers: ['GREAT_COUPON'] } },
  ])
  expect(await lost()).toBeUndefined()
})

test('V-gold is its owner’s, and is taken once, when the table has paid', async () => {
  const { backend, members, ann, ben, pay } = await table('A15')
  const balance = () => vGoldBalance(backend.model, members.find(ANN)!)
  const before = balance()
  await ben.get('updateShoppingCart', { items: [dish('凯撒沙拉', 3)] })
  const { ruleVos } = await ann.get('queryRules')
  const { order } = await ann.get('useVjin', { ruleVo: ruleVos[1] })
  // `payMoney` is stated before V-gold: three salads are 9600, and the 1000 stands apart in
  // `ruleVo`. The bill's own total, checked further down, is 9600 - 1000 = 8600.
  expect([order.payMoney, order.ruleVo?.deductionAmount]).toEqual([9600, 1000])
  // The V-gold is Ann's, so Ben can neither replace it, remove it nor swap it.
  for (const change of ['useVjin', 'unUseVjin', 'getLuckyByVGold'] as const)
    expect((await ben.ask(change, { ruleVo: ruleVos[0] })).message).toContain('需由本人取消')
  await ben.get('saveOrder')
  expect((await ben.get('getShoppingCart')).ruleVo?.deductionAmount).toBe(1000)
  expect(await ben.get('mergeOrder')).toHaveProperty('order.payMoney', 9600)
  expect(backend.model.orders.find(ann.orderId)?.bill.total).toBe(8600)
  expect(pay()).toBe(true)
  // One deduction of 1000, although the order was read and placed several times in between.
  expect(balance()).toBe(before - 1000)
})

test('a card is bought by the diner who agrees to it; others are left out of the order', async () => {
  const { backend, members, ann, ben, pay } = await table()
  const menu = await ann.get('getMenu', { storeCode: 'SHA001' })
  completeProducts(menu)
  // The first product with an entry under tag 6; its `discountPrice` is what the lines below
  // expect once a card is in play.
  const linkId = Object.keys(menu.menus).find((id) => menu.tagServer[id]?.tags[6]) ?? ''
  const price = menu.menus[linkId].price ?? 0
  const [cheaper] = menu.tagServer[linkId]?.tags[6] ?? []
  const two = { items: [{ linkId, quantity: 1, isMenuItem: true }] }
  await ann.get('updateShoppingCart', two)
  await ben.get('updateShoppingCart', two)
  await ann.get('purchasePrimeCard', { value: 1 })
  // Ben picks the card but sends `consentAgreement: 0`. The cart still counts both cards, at 1800
  // each.
  const { order } = await ben.get('validateBuyPrimeCard', { value: '1', consentAgreement: 0 })
  expect(order.items.map(({ realPrice }) => realPrice)).toEqual([
    cheaper.discountPrice,
    cheaper.discountPrice,
  ])
  expect(order.payMoney).toBe(2 * (cheaper.discountPrice ?? 0) + 2 * 1800)
  const placed = await ann.get('saveOrder')
  // On placing, Ben's card drops out and his dish returns to its full price: one dish at the lower
  // price, one at `price`, and a single card at 1800.
  expect(placed.order.payMoney).toBe((cheaper.discountPrice ?? 0) + price + 1800)
  expect(pay()).toBe(true)
  const holders = [ANN, BEN].map((phone) => holdsCard(members.find(phone), backend.model.now()))
  expect(holders).toEqual([true, false])
})

test('a large order brings one gift, and an earlier one is copied without it', async () => {
  const { ann, ben, pay } = await table()
  const gift = (name: string) => ({
    items: [{ linkId: linkIdOf(name), quantity: 1 }],
    promotionCode: 'FG1001',
    ...use,
  })
  await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉', 5)] })
  const { items, payMoney } = await ann.get('changePromotion', gift('焦糖布丁'))
  // Five salads are 16,000, less 1200; the gift is the last line and costs 0.
  expect([items.at(-1)?.realPrice, payMoney]).toEqual([0, 16_000 - 1200])
  await ben.get('changePromotion', gift('芒果布丁'))
  // There is one gift for the table, so Ben's choice pushes out Ann's, and she is told what
  // replaced it.
  expect((await ann.get('getShoppingCart')).removedUsedPromotion).toMatchObject([
    { data: { promotionName: '焦糖布丁' }, reason: '已被同桌的芒果布丁替换' },
  ])
  const { order } = await ann.get('saveOrder')
  pay()
  await ann.sitDown('A03')
  const copied = await ann.ask('orderOneMore', { srcOrderId: order.orderId })
  // The salads are copied as one line, and the code says that the gift was left behind.
  expect([copied.code, copied.data?.items.length]).toEqual([CODE.COPIED_WITHOUT_OFFERS, 1])
})

test('two for one: the free drink goes when the bought one does', async () => {
  const { ann } = await table()
  const [tea, cola] = [dish('鲜柠檬红茶'), dish('可乐')]
  const { items, payMoney, usedPromotions } = await ann.get('updateShoppingCart', {
    items: [
      { ...tea, promotionCode: 'BG1001', discountRelFlag: 2 },
      { ...cola, promotionCode: 'BG1001', discountRelFlag: 1 },
    ],
  })
  // The tea, flagged 2, is paid for at 1600; the cola, flagged 1, is given for 0.
  expect(items.map(({ realPrice, discountRelFlag }) => [realPrice, discountRelFlag])).toEqual([
    [1600, 2],
    [0, 1],
  ])
  // The promotion carries the same `discountGuid` as the line it belongs to, which is how a phone
  // can match them.
  expect([payMoney, usedPromotions?.[0].discountGuid]).toEqual([1600, items[1].discountGuid])
  // Only the tea is taken off, yet the cart ends up empty: the free cola cannot stay alone.
  const left = await ann.get('updateShoppingCart', {
    items: [{ ...items[0], quantity: -1, isMenuItem: false }],
  })
  expect(left.items).toEqual([])
})

test('an order that V-gold pays whole is paid as soon as it is placed', async () => {
  const { backend, ann } = await table()
  await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉')] })
  await ann.get('useVjin', { ruleVo: { code: 'VG3200' } })
  const { order } = await ann.get('saveOrder')
  // 3200 less 3200 leaves nothing to pay, so the order counts as paid without any call to `pay`,
  // at the fixed noon.
  expect([order.payMoney, order.ruleVo?.deductionAmount]).toEqual([3200, 3200])
  expect(await ann.get('getOrderStatus')).toMatchObject({ iosStatus: 2 })
  expect(backend.model.orders.find(ann.orderId)?.paidAt).toBe(noon)
})
