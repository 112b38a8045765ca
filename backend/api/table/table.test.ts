import { completeProducts } from '@table/menu/completeProducts'
import { CODE } from '@table/wire/codes'
import { expect, test } from 'vitest'
import { cancelOrder } from '../../model/afterSales'
import { seeded } from '../../model/random'
import { createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'
import { orderLines } from '../orderDetails/orderLines'

const noon = new Date('2026-06-10T12:00:00').getTime()
const [PAYS_FIRST, PAYS_LATER] = ['A03', 'A15']

function restaurant() {
  const clock = { now: noon }
  const backend = createBackend({ now: () => clock.now })
  const { model } = backend
  for (const store of model.stores) store.soldOut.clear()
  const heard: { msgType: string; whoSend: string }[] = []
  model.tables.announce = (_topic, message) => heard.push(message as never)

  async function sitDown(name: string, tableId: string, phone?: string) {
    const diner = new DinerPhone(backend, `${name}thirdId`)
    if (phone) diner.signIn(phone)
    const { orderUserId } = await diner.sitDown(tableId)
    return Object.assign(diner, { id: orderUserId })
  }

  /** What happens at the cashier: answers whether the money was taken. */
  function pay({ orderId }: DinerPhone, phone = '13800000002') {
    const order = model.orders.find(orderId)!
    const purchase = model.payments.purchaseOf(order, model.members.find(phone))
    const attempt = model.payments.begin(purchase, 'EQVHSPAY', model.orders.due(order))
    return () => model.payments.end(attempt.paymentNum, true)
  }
  return { clock, backend, model, heard, sitDown, pay }
}

const dish = (name: string, quantity = 1) => ({ linkId: linkIdOf(name), quantity, isMenuItem: true })

test('the diners of a table share one order, and each change comes once', async () => {
  const { heard, sitDown } = restaurant()
  const [ann, ben] = [await sitDown('ann', PAYS_FIRST), await sitDown('ben', 'a03')]
  expect(ben.orderId).toBe(ann.orderId)
  const change = { items: [dish('凯撒沙拉', 2)], requestId: 'one' }
  const changed = await ann.get('updateShoppingCart', change)
  expect(await ann.get('updateShoppingCart', change)).toEqual(changed)
  expect(heard).toMatchObject([{ msgType: 'NOTIFY_ADDDISH', whoSend: ann.id }])
  const seen = await ben.get('getShoppingCart')
  expect([seen.items, seen.payMoney]).toEqual([changed.items, 6400])
  expect(JSON.stringify(seen)).not.toContain('annthirdId')
  const stranger = await new DinerPhone(ann.backend, 'evethirdId').ask('getShoppingCart', {
    orderId: ann.orderId,
  })
  expect(stranger.code).toBe(CODE.TABLE_CLEARED)
})

test('an order has one level of spiciness, whoever chooses it', async () => {
  const { sitDown } = restaurant()
  const [ann, ben] = [await sitDown('ann', PAYS_LATER), await sitDown('ben', PAYS_LATER)]
  const eve = await sitDown('eve', PAYS_FIRST)
  const [mild, medium, hot] = ['19001', '19002', '19003']
  const choose = async (diner: DinerPhone, linkId: string) => {
    const change = { items: [{ linkId, quantity: 1, isMenuItem: true }] }
    return (await diner.get('updateShoppingCart', change)).items.map((line) => line.linkId)
  }
  expect(await choose(ann, mild)).toEqual([mild])
  expect(await choose(ann, medium)).toEqual([medium])
  expect(await choose(ben, hot)).toEqual([hot])
  expect(await choose(ann, hot)).toEqual([hot])
  expect(await choose(eve, mild)).toEqual([mild])
  const { order } = await eve.sitDown(PAYS_LATER, undefined, { joinsMates: true })
  expect(order.items.map((line) => line.linkId)).toEqual([hot])
  await ann.get('updateShoppingCart', { items: [dish('川香辣鸡比萨')] })
  await ann.get('saveOrder')
  await expect(choose(ben, mild)).rejects.toThrow('已选择辣度')
})

test('paid first: a dish of a deskmate makes the payment void, and the new bill is to be seen first', async () => {
  const { heard, model, sitDown, pay } = restaurant()
  const [ann, ben] = [await sitDown('ann', PAYS_FIRST), await sitDown('ben', PAYS_FIRST, '13800000002')]
  const seen = await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉')] })
  await ann.get('saveOrder', { orderSnapId: seen.orderSnapId })
  const finish = pay(ann)
  await ben.get('updateShoppingCart', { items: [dish('提拉米苏')] })
  expect(finish()).toBe(false)
  expect(await ann.ask('saveOrder', { orderSnapId: seen.orderSnapId })).toMatchObject({
    code: CODE.ORDER_CHANGED,
  })

  const { orderSnapId, payMoney } = await ann.get('getShoppingCart')
  await ann.get('saveOrder', { orderSnapId })
  const balance = () => model.payments.wallet(model.members.find('13800000002')!).balance
  const before = balance()
  expect(pay(ann)()).toBe(true)
  expect(balance()).toBe(before - payMoney)
  expect(heard.at(-1)).toMatchObject({ msgType: 'NOTIFY_OPENORDERDETAIL', whoSend: ben.id })
  expect(await ann.get('getOrderStatus')).toMatchObject({ iosStatus: 2, posStatus: 3 })
  expect(await ann.ask('updateShoppingCart', { items: [dish('凯撒沙拉')] })).toMatchObject({
    code: CODE.ORDER_PAID,
  })
  expect((await sitDown('ann', PAYS_FIRST)).orderId).not.toBe(ben.orderId)
  // The money goes back to whoever paid.
  cancelOrder(model, model.orders.find(ben.orderId)!, '不想要了')
  expect(balance()).toBe(before)
})

test('whose dish has run out when a mate orders is told once, and so is the mate', async () => {
  const { model, sitDown } = restaurant()
  const [ann, ben] = [await sitDown('ann', PAYS_LATER), await sitDown('ben', PAYS_LATER)]
  await ann.get('updateShoppingCart', { items: [dish('提拉米苏')] })
  await ben.get('updateShoppingCart', { items: [dish('凯撒沙拉')] })
  model.stores[0].soldOut.add(linkIdOf('提拉米苏'))
  expect(await ben.ask('saveOrder')).toMatchObject({ message: '提拉米苏已售罄，已为您移除' })
  await ben.get('saveOrder')
  const lost = async (diner: DinerPhone) => (await diner.get('getShoppingCart')).removedUsedPromotion
  expect(await lost(ann)).toMatchObject([{ data: { promotionName: '提拉米苏' }, reason: '已售罄' }])
  expect([await lost(ann), await lost(ben)]).toEqual([undefined, undefined])
})

test.each([
  [
    'a set meal, a dish of which has run out',
    '一人食意面餐',
    '12:00',
    /^一人食意面餐（含.+）已售罄，已为您移除/,
  ],
  ['breakfast, when it is lunchtime', '火腿芝士吐司', '09:55', /^火腿芝士吐司此时段不售卖，已为您移除/],
])('the kitchen does not get what it cannot make any more: %s', async (_case, name, since, told) => {
  const { clock, model, sitDown } = restaurant()
  clock.now = new Date(`2026-06-10T${since}:00`).getTime()
  const ann = await sitDown('ann', PAYS_FIRST)
  await ann.get('updateShoppingCart', { items: [dish(name), dish('提拉米苏')] })
  const part = model.tables.find(ann.orderId)!.bill.lines[0].made.parts.at(0)
  if (part) model.stores[0].soldOut.add(part.linkId)
  clock.now = noon
  expect(await ann.ask('saveOrder')).toMatchObject({ message: expect.stringMatching(told) })
  await ann.get('saveOrder')
  expect(model.orders.find(ann.orderId)!.bill.total).toBe(3200)
})

test('how hot a dish shall be goes with it, and is no order by itself', async () => {
  const { model, sitDown } = restaurant()
  const ann = await sitDown('ann', PAYS_FIRST)
  const mild = { linkId: '19001', quantity: 1, isMenuItem: true }
  await ann.get('updateShoppingCart', { items: [dish('川香辣鸡比萨'), mild] })
  model.stores[0].soldOut.add(linkIdOf('川香辣鸡比萨'))
  expect(await ann.ask('saveOrder')).toMatchObject({ message: '川香辣鸡比萨已售罄，已为您移除' })
  expect((await ann.get('getShoppingCart')).items).toEqual([])
  await ann.get('updateShoppingCart', { items: [mild] })
  expect(await ann.ask('saveOrder')).toMatchObject({ message: '请先选购餐品' })
})

test('after closing time the kitchen takes nothing new, and what was served can still be paid', async () => {
  const { clock, model, sitDown, pay } = restaurant()
  const ann = await sitDown('ann', PAYS_LATER)
  await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉')] })
  await ann.get('saveOrder')
  const { orderSnapId } = await ann.get('updateShoppingCart', { items: [dish('提拉米苏')] })
  Object.assign(model.stores[0], { opens: '10:00', closes: '22:00' })
  clock.now = new Date('2026-06-10T22:02:00').getTime()
  expect(await ann.ask('saveOrder', { orderSnapId })).toMatchObject({ code: CODE.STORE_CLOSED })
  await ann.get('mergeOrder')
  expect(pay(ann)()).toBe(true)
  expect(model.orders.find(ann.orderId)!.bill.total).toBe(3200)
})

test('a guest finds what was paid for at a table by the same phone, and nobody else’s meals', async () => {
  const { sitDown, pay } = restaurant()
  const ann = await sitDown('ann', PAYS_FIRST)
  const souffle = '11601-portion2-taste1-topping3'
  const items = [dish('凯撒沙拉', 2), { linkId: souffle, quantity: 1, isMenuItem: true }]
  const { orderSnapId } = await ann.get('updateShoppingCart', { items })
  await ann.get('saveOrder', { orderSnapId })
  pay(ann)()
  const eaten = ann.orderId
  const [again, eve] = [await sitDown('ann', PAYS_FIRST), await sitDown('eve', PAYS_LATER)]
  const historyOf = async (diner: DinerPhone) =>
    (await diner.get('queryOrderHistory')).orderList?.map(({ id }) => id)
  expect(await historyOf(again)).toEqual([eaten])
  expect(await historyOf(eve)).toEqual([])
  const copied = await again.get('orderOneMore', { srcOrderId: eaten })
  expect(copied.items.map(({ linkId, quantity }) => [linkId, quantity])).toEqual([
    [linkIdOf('凯撒沙拉'), 2],
    [souffle, 1],
  ])
  expect((await eve.ask('orderOneMore', { srcOrderId: eaten })).code).toBe(CODE.BAD_REQUEST)
})

test('paid later: two rounds, one bill, without what nobody has placed', async () => {
  const { clock, sitDown, pay, model } = restaurant()
  const [ann, ben] = [await sitDown('ann', PAYS_LATER), await sitDown('ben', PAYS_LATER, '13800000001')]
  await ann.get('updateShoppingCart', { items: [dish('凯撒沙拉')] })
  await ann.get('saveOrder')
  clock.now += 20 * 60_000
  await ben.get('updateShoppingCart', { items: [dish('提拉米苏')] })
  const { order } = await ben.get('saveOrder')
  expect(order.items.map(({ isPlacedItem }) => isPlacedItem)).toEqual([1, 1])
  // Ben's phone has not heard of the order when he takes something off.
  expect((await ben.ask('updateShoppingCart', { items: [dish('凯撒沙拉', -1)] })).message).toContain('已下单')
  await ann.get('updateShoppingCart', { items: [dish('黄金薯条')] })
  const bill = await ann.get('mergeOrder')
  expect(bill.order.payMoney).toBe(order.payMoney)
  expect(await ben.get('mergeOrder')).toMatchObject({ transactionNum: bill.transactionNum })
  expect(await ben.get('rollbackOrderStatus')).toHaveProperty('order')
  expect((await ann.ask('rollbackOrderStatus')).code).toBe(CODE.REOPENED_BY_MATE)
  await ann.get('mergeOrder')
  expect(pay(ann)()).toBe(true)
  const [paid] = model.orders.of(model.members.find('13800000001')!)
  expect([paid.id, paid.bill.total]).toEqual([ann.orderId, order.payMoney])
  const dishes = orderLines(model, paid).filter(({ lineKind }) => lineKind === 'food')
  expect(dishes.map(({ nameCN, aiStepNo }) => [nameCN, aiStepNo])).toEqual([
    ['凯撒沙拉', '5'],
    ['提拉米苏', '0'],
  ])
})

test('a guest who signs in keeps the dishes and has them at the price of the card', async () => {
  const { sitDown, backend } = restaurant()
  const ann = await sitDown('ann', PAYS_FIRST)
  const menu = await ann.get('getMenu', { storeCode: 'SHA001' })
  completeProducts(menu)
  const [linkId, { tags }] = Object.entries(menu.tagServer).find(
    ([id, entry]) => menu.menus[id] && entry?.tags[6],
  ) as never as [string, { tags: Record<string, { discountPrice: number }[]> }]
  await ann.get('updateShoppingCart', { items: [{ linkId, quantity: 2, isMenuItem: true }] })
  ann.signIn('13800000001')
  expect((await ann.sitDown(PAYS_FIRST)).orderUserId).toBe(ann.id)
  const { items } = await ann.get('getShoppingCart')
  expect(items.map(({ realPrice, quantity }) => [realPrice, quantity])).toEqual([
    [tags[6][0].discountPrice, 1],
    [menu.menus[linkId].price, 1],
  ])
  expect(backend.model.tables.find(ann.orderId)?.party.diners).toHaveLength(1)
})

test('after any run of changes, repeated and in any order, all see the same lines and total', async () => {
  const { sitDown } = restaurant()
  const random = seeded('a busy table')
  const diners = await Promise.all(['ann', 'ben', 'cai'].map((name) => sitDown(name, PAYS_LATER)))
  const names = ['凯撒沙拉', '提拉米苏', '黄金薯条', '海陆至尊比萨', '葡式蛋挞', '金枕榴莲比萨']
  for (let turn = 0; turn < 80; turn++) {
    const diner = diners[Math.floor(random() * diners.length)]
    const { items } = await diner.get('getShoppingCart')
    const line = items[Math.floor(random() * items.length)]
    const takesOff = line && random() < 0.4
    const change = takesOff
      ? { ...line, quantity: -1, isMenuItem: false }
      : dish(names[Math.floor(random() * names.length)], 1 + Math.floor(random() * 3))
    const requestId = `change${turn}`
    const replies = [1, 2].map(() => diner.ask('updateShoppingCart', { items: [change], requestId }))
    await Promise.all(replies)
    if (random() < 0.1) await diner.ask('saveOrder')
  }
  const seen = await Promise.all(diners.map((diner) => diner.get('getShoppingCart')))
  const bills = seen.map(({ items, payMoney, orderSnapId }) => ({ items, payMoney, orderSnapId }))
  expect(bills[1]).toEqual(bills[0])
  expect(bills[2]).toEqual(bills[0])
  const { usedPromotions = [], items, payMoney } = seen[0]
  const dishes = items.reduce((sum, { realPrice, quantity }) => sum + realPrice * quantity, 0)
  const off = usedPromotions.reduce((sum, { discountAmount = 0 }) => sum + discountAmount, 0)
  expect(payMoney).toBe(dishes - off)
  expect(payMoney).toBeGreaterThan(0)
})

test('every dish costs in the order what the menu says, in all its sizes', async () => {
  const { sitDown, clock } = restaurant()
  clock.now += 7 * 3_600_000
  const ann = await sitDown('ann', PAYS_LATER, '13800000005')
  const menu = await ann.get('getMenu', { storeCode: 'SHA001' })
  completeProducts(menu)
  const { menus, productGroup, classes } = menu
  const listed = classes.flatMap(({ keys = [], children }) => children?.[0].keys ?? keys)
  const single = listed
    .flatMap(({ linkId }) => productGroup[linkId]?.keys ?? [menus[linkId]])
    .map(({ linkId }) => menus[linkId])
    .filter(({ tdKeyExtAttributeValues }) => tdKeyExtAttributeValues?.menuFlag === 'P')
  expect(single.length).toBeGreaterThan(200)
  const wrong: unknown[] = []
  for (const { linkId, groupId = '', price: plain = 0 } of single) {
    const { tdProductDosingGroupInfos = [], tdKeyExtAttributeValues } = productGroup[groupId] ?? menus[linkId]
    const quantity = tdKeyExtAttributeValues?.minQty ?? 1
    const required = tdProductDosingGroupInfos.flatMap(
      ({ dosingAmountMin, productDosingDetails }) => productDosingDetails?.slice(0, dosingAmountMin) ?? [],
    )
    const price = required.reduce((sum, condiment) => sum + (condiment.price ?? 0), plain)
    const condimentItems = required.map((condiment) => ({
      linkId: condiment.linkId,
      nameCn: '',
      quantity: 1,
    }))
    const change = { items: [{ linkId, quantity, isMenuItem: true, condimentItems }] }
    const { data, message } = await ann.ask('updateShoppingCart', change)
    const [line] = data?.items ?? []
    if (line?.linkId !== linkId || line.realPrice !== price)
      wrong.push([linkId, price, line?.realPrice, message])
    await ann.ask('cleanShoppingCar')
  }
  expect(wrong).toEqual([])
})
