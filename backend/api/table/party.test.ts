import { expect, test } from 'vitest'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { concerns } from '../../model/orders'
import { createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'

/** Who sits at a table, and what belongs to whom, when people come, go and come back. */

const noon = new Date('2026-06-10T12:00:00').getTime()
const minute = 60_000
const [ANN, BEN] = ['13800000001', '13800000002']

function restaurant() {
  const clock = { now: noon }
  const backend = createBackend({ now: () => clock.now })
  const { model } = backend
  for (const store of model.stores) store.soldOut.clear()

  async function sitDown(name: string, seat: string, phone?: string) {
    const diner = new DinerPhone(backend, `${name}thirdId`)
    if (phone) diner.signIn(phone)
    await diner.sitDown(seat)
    return diner
  }
  const member = (phone: string) => model.members.find(phone)!
  const add = (diner: DinerPhone, name: string, quantity = 1) =>
    diner.get('updateShoppingCart', { items: [{ linkId: linkIdOf(name), quantity, isMenuItem: true }] })
  /** Places the order and pays it. Answers what was paid. */
  async function pay(diner: DinerPhone) {
    const { orderSnapId } = await diner.get('getShoppingCart')
    await diner.get('saveOrder', { orderSnapId })
    const order = model.orders.find(diner.orderId)!
    const due = model.orders.due(order)
    const attempt = model.payments.begin(model.payments.purchaseOf(order, order.party!.guest), 'WXPAY', due)
    model.payments.end(attempt.paymentNum, true)
    return due
  }
  return { clock, backend, model, sitDown, member, add, pay }
}

test('who changes the table takes the offers along, and has no part in what is ordered there afterwards', async () => {
  const { model, sitDown, member, add, pay } = restaurant()
  const ann = await sitDown('ann', 'A05', ANN)
  const ben = await sitDown('ben', 'A05')
  await add(ann, '凯撒沙拉')
  await ann.get('useVjin', { ruleVo: { code: 'VG3200' } })
  const { orderId } = ann
  await ann.sitDown('A06')
  expect(await pay(ben)).toBe(3200)
  expect(vGoldBalance(model, member(ANN))).toBe(8640)
  expect(concerns(model.orders.find(orderId)!, member(ANN))).toBe(false)
  expect((await ann.ask('getShoppingCart', { orderId })).code).not.toBe(0)
})

test('what a diner has brought leaves a served order when another table is joined, and not before', async () => {
  const { model, sitDown, member, add } = restaurant()
  const ann = await sitDown('ann', 'A15', ANN)
  await add(ann, '凯撒沙拉')
  await ann.get('useVjin', { ruleVo: { code: 'VG500' } })
  await ann.get('saveOrder')
  const order = model.orders.find(ann.orderId)!
  const due = order.bill.total
  const spent = 8640 - vGoldBalance(model, member(ANN))
  const closed = { storeCode: 'SHA006', tableId: 'A03', orderId: undefined }
  expect((await ann.ask('createOrderInfo', closed)).code).not.toBe(0)
  expect([order.bill.total, spent > 0]).toEqual([due, true])

  await ann.sitDown('A05')
  expect([order.bill.total > due, vGoldBalance(model, member(ANN))]).toEqual([true, 8640])
  // Also who has moved by mistake: the answer may have been lost.
  await ann.sitDown('A15')
  expect(ann.orderId).toBe(order.id)
  const { removedUsedPromotion } = await ann.get('getShoppingCart')
  expect(removedUsedPromotion).toMatchObject([{ data: { promotionName: 'V金抵扣' } }])
})

test('strangers find a new order where everybody has left; who comes back finds the old one', async () => {
  const { sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A05', ANN)
  await add(ann, '凯撒沙拉')
  const { orderId } = ann
  await ann.sitDown('A06')
  expect((await ann.sitDown('A05')).order).toMatchObject({ orderId, items: [{ nameCn: '凯撒沙拉' }] })
  await ann.sitDown('A06')
  const eve = await sitDown('eve', 'A05')
  expect(eve.orderId).not.toBe(orderId)
})

test('who has only looked at the menu has no part in what the next ones order', async () => {
  const { clock, model, sitDown, member, add, pay } = restaurant()
  await sitDown('ann', 'A05', ANN)
  clock.now += 8 * minute
  const eve = await sitDown('eve', 'A05')
  await add(eve, '凯撒沙拉')
  await pay(eve)
  const order = model.orders.find(eve.orderId)!
  expect(concerns(order, member(ANN))).toBe(false)
})

test('a member who was a guest for a while is one diner again, and pays the member’s price', async () => {
  const { backend, sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A05', ANN)
  await add(ann, '凤尾虾')
  ann.token = ''
  const asGuest = (await ann.sitDown('A05')).order
  await add(ann, '黑椒牛柳比萨')
  ann.signIn(ANN)
  await ann.sitDown('A05')
  const { items, userInfos } = await ann.get('getShoppingCart')
  expect(asGuest.items.map(({ realPrice }) => realPrice)).toEqual([3500])
  expect(items.map(({ realPrice }) => realPrice)).toEqual([2590, 6900])
  expect(userInfos).toHaveLength(1)
  expect(backend.model.tables.find(ann.orderId)!.party.diners).toHaveLength(1)
})

test('who gives up the login is told which offers went, and nobody else', async () => {
  const { sitDown, add, member } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A04', ANN), await sitDown('ben', 'A04')]
  await add(ann, '凯撒沙拉', 4)
  const couponCode = member(ANN).coupons.find(({ activityId }) => activityId === 'R1002')!.code
  await ann.get('usePromotion', {
    useCount: 1,
    useType: 5,
    validPromotionType: 0,
    conditionItems: [],
    items: [],
    couponCode,
  })
  await ann.get('useVjin', { ruleVo: { code: 'VG500' } })
  ann.token = ''
  await ann.sitDown('A04')
  const { removedUsedPromotion = [], payMoney } = await ann.get('getShoppingCart')
  expect(removedUsedPromotion.map(({ data }) => data?.promotionName)).toEqual([
    expect.stringContaining('神券'),
    'V金抵扣',
  ])
  expect((await ben.get('getShoppingCart')).removedUsedPromotion).toBeUndefined()
  expect(payMoney).toBe(4 * 3200 - 1200)
})

test('a guest who has paid and signs in then keeps the order', async () => {
  const { model, sitDown, add, pay, member } = restaurant()
  const ann = await sitDown('ann', 'A05')
  await add(ann, '凯撒沙拉')
  await pay(ann)
  const order = model.orders.find(ann.orderId)!
  ann.signIn(BEN)
  expect(model.orders.of(member(BEN))).toContain(order)
})
