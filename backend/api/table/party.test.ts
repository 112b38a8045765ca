import { CODE } from '@table/wire/codes'
import { expect, test } from 'vitest'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { concerns, isGuestOf } from '../../model/orders'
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
  await add(ben, '黑椒牛柳比萨')
  await ann.sitDown('A06')
  expect(await pay(ben)).toBe(8800)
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

test('strangers find a new order where everybody has left the restaurant; who comes back finds the old one', async () => {
  const { sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A05', ANN)
  await add(ann, '凯撒沙拉')
  const { orderId } = ann
  expect((await ann.sitDown('A05', 'SHA002')).order.items).toEqual([])
  expect((await ann.sitDown('A05')).order).toMatchObject({ orderId, items: [{ nameCn: '凯撒沙拉' }] })
  await ann.sitDown('A05', 'SHA002')
  const eve = await sitDown('eve', 'A05')
  expect(eve.orderId).not.toBe(orderId)
})

test('who had only looked at the menu is asked before the next ones’ order becomes theirs', async () => {
  const { clock, model, sitDown, member, add, pay } = restaurant()
  const ann = await sitDown('ann', 'A05', ANN)
  const { orderId } = ann
  clock.now += 8 * minute
  const eve = await sitDown('eve', 'A05')
  await add(eve, '凯撒沙拉')
  const asks = [await ann.ask('getShoppingCart'), await ann.ask('cleanShoppingCar')]
  expect(asks.map(({ code }) => code)).toEqual([CODE.TABLE_CLEARED, CODE.TABLE_CLEARED])
  clock.now += 12 * minute
  const place = { storeCode: 'SHA001', tableId: 'A05', orderId: undefined }
  expect((await ann.ask('createOrderInfo', place)).code).toBe(CODE.DISHES_LEFT)
  await pay(eve)
  const isAnns = () => concerns(model.orders.find(eve.orderId)!, member(ANN))
  expect((await ann.ask('getOrderStatus')).code).toBe(CODE.TABLE_CLEARED)
  expect(isAnns()).toBe(false)

  const joined = await ann.ask('createOrderInfo', { ...place, stillAt: orderId })
  expect(joined).toMatchObject({ code: CODE.ORDER_PAID, data: { order: { orderId } } })
  expect(isAnns()).toBe(true)
})

test('an ordinary evening asks nobody anything', async () => {
  const { clock, sitDown, add, pay } = restaurant()
  const ann = await sitDown('ann', 'A05')
  clock.now += 4 * minute
  const ben = await sitDown('ben', 'A05')
  await add(ben, '凯撒沙拉')
  clock.now += 50 * minute
  expect((await ann.get('getShoppingCart')).items).toHaveLength(1)
  await pay(ann)
  expect(await ben.learnEnd()).toMatchObject({ how: 'paid' })

  const waiting = await sitDown('cai', 'A06')
  clock.now += 8 * minute
  const late = await sitDown('dan', 'A06')
  expect((await waiting.ask('getShoppingCart')).code).toBe(0)
  await add(late, '凯撒沙拉')
  expect((await add(waiting, '提拉米苏')).items).toHaveLength(2)
  expect((await waiting.ask('getShoppingCart')).code).toBe(0)
})

test.each([
  ['strangers', 'A03', false, 0, 25],
  ['strangers, after somebody has given up paying', 'A03', false, 0, 12],
  ['strangers, who have eaten and paid at the counter', 'A15', false, 0, 40],
  ['deskmates', 'A03', true, 1, 25],
  ['deskmates, who sit long over their meal', 'A15', true, 1, 40],
])('dishes that were left on a table: %s', async (_case, tableId, joinsMates, count, minutes) => {
  const { clock, backend, sitDown, add } = restaurant()
  const ann = await sitDown('ann', tableId, ANN)
  await add(ann, '可乐')
  if (minutes !== 25) await ann.get('saveOrder')
  clock.now += minutes * minute
  expect((await ann.get('getShoppingCart')).items).toHaveLength(1)
  const ben = new DinerPhone(backend, 'benthirdId')
  const place = { storeCode: 'SHA001', tableId, orderId: undefined }
  expect(await ben.ask('createOrderInfo', place)).toMatchObject({
    code: CODE.DISHES_LEFT,
    message: `本桌有${minutes}分钟前选的餐品，是您或同桌这次选的吗？`,
  })
  expect((await ben.sitDown(tableId, 'SHA001', { joinsMates })).order.items).toHaveLength(count)
  const cai = await sitDown('cai', tableId)
  expect(cai.orderId).toBe(ben.orderId)
})

test('who comes back for another meal is asked about the first, which may have been paid at the counter', async () => {
  const { clock, sitDown, add } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A15', ANN), await sitDown('ben', 'A15')]
  await add(ann, '凯撒沙拉')
  await ann.get('useVjin', { ruleVo: { code: 'VG500' } })
  await ann.get('saveOrder')
  clock.now += 5 * 60 * minute
  const place = { storeCode: 'SHA001', tableId: 'A15', orderId: undefined }
  expect((await ann.ask('createOrderInfo', place)).message).toBe(
    '本桌有5小时前选的餐品，是您或同桌这次选的吗？',
  )
  await ann.sitDown('A15')
  await add(ann, '可乐')
  const { items, removedUsedPromotion } = await ann.get('getShoppingCart')
  expect([items.length, removedUsedPromotion]).toEqual([1, undefined])
  for (const phone of [ann, ben])
    expect(await phone.ask('createOrderInfo', place)).toMatchObject({
      code: 0,
      data: { order: { orderId: ann.orderId } },
    })
})

test('a party that sits long over its meal is asked once and stays together, until the next day', async () => {
  const { clock, sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A15')
  await add(ann, '凯撒沙拉')
  await ann.get('saveOrder')
  const scan = (phone: DinerPhone) =>
    phone.ask('createOrderInfo', { storeCode: 'SHA001', tableId: 'A15', orderId: undefined })
  const ben = new DinerPhone(ann.backend, 'benthirdId')
  clock.now += 200 * minute
  expect([(await scan(ann)).code, (await scan(ben)).code]).toEqual([CODE.DISHES_LEFT, CODE.DISHES_LEFT])
  await ann.sitDown('A15', 'SHA001', { joinsMates: true })
  for (const phone of [ben, ann])
    expect(await scan(phone)).toMatchObject({ code: 0, data: { order: { orderId: ann.orderId } } })
  clock.now += 20 * 60 * minute
  expect(await scan(ann)).toMatchObject({ code: 0, data: { order: { items: [] } } })
})

test('who goes on to another table is no sign of those who are left, and comes back unasked', async () => {
  const { clock, backend, sitDown, add } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A15', ANN), await sitDown('ben', 'A15')]
  await add(ben, '凯撒沙拉')
  await ann.get('useVjin', { ruleVo: { code: 'VG500' } })
  await ben.get('saveOrder')
  clock.now += 40 * minute
  await ann.sitDown('A05')
  const scan = (phone: DinerPhone) =>
    phone.ask('createOrderInfo', { storeCode: 'SHA001', tableId: 'A15', orderId: undefined })
  expect((await scan(new DinerPhone(backend, 'evethirdId'))).code).toBe(CODE.DISHES_LEFT)
  expect(await scan(ann)).toMatchObject({ code: 0, data: { order: { orderId: ben.orderId } } })
})

test.each([
  ['looked at', 'A15'],
  ['asked for', 'A15'],
  // There it was ordered at the counter, too.
  ['looked at', 'A03'],
])('a bill that was %s and then paid at the counter is not the next party’s: %s', async (how, tableId) => {
  const { clock, backend, sitDown, add } = restaurant()
  const ann = await sitDown('ann', tableId)
  await add(ann, '凯撒沙拉')
  if (tableId === 'A15') await ann.get('saveOrder')
  clock.now += 45 * minute
  const ben = new DinerPhone(backend, 'benthirdId')
  await ben.sitDown(tableId, 'SHA001', { joinsMates: true })
  if (how === 'asked for') await ben.get('mergeOrder')
  clock.now += (how === 'asked for' ? 2 : 5) * minute
  const place = { storeCode: 'SHA001', tableId, orderId: undefined }
  expect((await new DinerPhone(backend, 'evethirdId').ask('createOrderInfo', place)).code).toBe(
    CODE.DISHES_LEFT,
  )
})

test('what was chosen with the app and ordered at the counter is on no other table’s bill after the meal', async () => {
  const { clock, sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A03')
  await add(ann, '凯撒沙拉')
  clock.now += 70 * minute
  expect((await ann.sitDown('A05')).order.items).toEqual([])
})

test('who takes a deskmate’s dishes for a stranger’s can look again', async () => {
  const { clock, backend, sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A03')
  await add(ann, '可乐')
  clock.now += 25 * minute
  const ben = new DinerPhone(backend, 'benthirdId')
  await ben.sitDown('A03')
  expect(ben.orderId).not.toBe(ann.orderId)
  expect((await ann.sitDown('A03')).order.items).toHaveLength(1)
  expect((await ben.sitDown('A03', 'SHA001', { joinsMates: true })).order.items).toHaveLength(1)
})

test('of two orders at a table everybody finds the own one, and nobody an older one once the newer is paid', async () => {
  const { clock, sitDown, add, pay } = restaurant()
  const [ann, cai] = [await sitDown('ann', 'A03'), await sitDown('cai', 'A03')]
  await add(ann, '可乐')
  clock.now += 12 * minute
  const ben = await sitDown('ben', 'A03')
  await add(ben, '提拉米苏')
  const found = async (phone: DinerPhone) =>
    (await phone.sitDown('A03')).order.items.map(({ nameCn }) => nameCn)
  expect([await found(ann), await found(cai), await found(ben)]).toEqual([['可乐'], ['可乐'], ['提拉米苏']])
  await pay(ben)
  const next = { storeCode: 'SHA001', tableId: 'A03', orderId: undefined }
  expect((await new DinerPhone(ann.backend, 'dan').ask('createOrderInfo', next)).data?.order.items).toEqual(
    [],
  )
})

test.each(['A05', 'A15'])('who scans %s again after a deskmate has paid is told so, once', async (seat) => {
  const { model, sitDown, add, pay } = restaurant()
  const [ann, ben] = [await sitDown('ann', seat), await sitDown('ben', seat, BEN)]
  await add(ann, '凯撒沙拉')
  await ann.get('updateOrderProps', { personNum: 2 })
  await pay(ben)
  const scan = (diner: DinerPhone) =>
    diner.ask('createOrderInfo', { storeCode: 'SHA001', tableId: seat, orderId: undefined })
  const { orderId } = ann
  expect(await scan(ann)).toMatchObject({ code: CODE.ORDER_PAID, data: { order: { orderId } } })
  // The app opens the order's page.
  model.tables.noteSeen(orderId, ann)
  model.tables.noteSeen(orderId, { ...ben, member: model.members.find(BEN) })
  const [anns, bens] = [await scan(ann), await scan(ben)]
  expect(anns).toMatchObject({ code: 0, data: { order: { items: [], personNum: 2 } } })
  expect(bens.data?.order.orderId).toBe(anns.data?.order.orderId)
})

test('who changes tables has the own dishes there at their prices, and leaves the others theirs', async () => {
  const { sitDown, member, add } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'W01', ANN), await sitDown('ben', 'W01')]
  await add(ann, '凯撒沙拉', 2)
  const offer = (name: string, promotionCode: string, discountRelFlag?: 1 | 2) => ({
    ...{ linkId: linkIdOf(name), quantity: 1, isMenuItem: true },
    ...{ promotionCode, discountRelFlag },
  })
  const pair = [offer('鲜柠檬红茶', 'BG1001', 2), offer('可乐', 'BG1001', 1)]
  await ann.get('updateShoppingCart', { items: [...pair, offer('盐酥鸡米花', 'TU1001')] })
  const couponCode = member(ANN).coupons.find(({ activityId }) => activityId === 'C1007')!.code
  await ann.get('usePromotion', {
    ...{ useCount: 1, useType: 1, validPromotionType: 0, couponCode },
    conditionItems: [{ linkId: linkIdOf('田园蔬菜比萨'), quantity: 1, isMenuItem: true }],
    items: [{ linkId: linkIdOf('香辣鸡翅'), quantity: 1, isMenuItem: true }],
  })
  await add(ben, '提拉米苏')
  const names = ({ items }: { items: { nameCn: string; realPrice: number }[] }) =>
    items.map(({ nameCn, realPrice }) => `${nameCn} ${realPrice / 100}`)
  const own = ['凯撒沙拉 32', '鲜柠檬红茶 16', '可乐 0', '盐酥鸡米花 16', '田园蔬菜比萨 68', '香辣鸡翅 9']
  for (const seat of ['A03', 'A04', 'A15', 'A03']) expect(names((await ann.sitDown(seat)).order)).toEqual(own)
  expect(names(await ben.get('getShoppingCart'))).toEqual(['提拉米苏 32'])
  expect((await sitDown('eve', 'A04')).orderId).not.toBe(ann.orderId)
  expect((await (await sitDown('eve', 'A15')).get('getShoppingCart')).items).toEqual([])
})

test.each([
  ['A03', 'A04'],
  ['A03', 'A15'],
  ['W01', 'A04'],
])('who comes from %s with dishes to the wrong table, %s, spoils nobody’s order', async (from, seat) => {
  const { model, sitDown, add } = restaurant()
  const [ann, eve] = [await sitDown('ann', from), await sitDown('eve', seat)]
  await add(ann, '凯撒沙拉')
  await add(eve, '提拉米苏')
  await eve.get('saveOrder')
  const order = model.orders.find(eve.orderId)
  const place = { storeCode: 'SHA001', tableId: seat, orderId: undefined }
  expect((await ann.ask('createOrderInfo', place)).code).toBe(CODE.DISHES_LEFT)
  expect((await ann.get('getShoppingCart')).items).toHaveLength(1)
  expect((await ann.sitDown(seat)).order.payMoney).toBe(3200)
  expect((await ann.sitDown(from)).order.payMoney).toBe(3200)
  expect([model.orders.find(eve.orderId), order?.bill.total]).toEqual([order, 3200])
  expect((await ann.sitDown(seat, 'SHA001', { joinsMates: true })).order.payMoney).toBe(6400)
})

test.each(['W01', 'A03'])(
  'deskmates who leave %s one after the other, or come back, are asked nothing',
  async (from) => {
    const { sitDown, add } = restaurant()
    const [ann, ben] = [await sitDown('ann', from), await sitDown('ben', from)]
    await add(ann, '凯撒沙拉')
    await add(ben, '提拉米苏')
    await ann.sitDown('A04')
    // By mistake, or the answer was lost. In the waiting area everybody chooses alone.
    expect((await ann.sitDown(from)).order.items).toHaveLength(from === 'W01' ? 1 : 2)
    await ann.sitDown('A04')
    expect((await ben.sitDown('A04')).order.items).toHaveLength(2)
  },
)

test('nobody pays for strangers who wait, too, and what is paid there is made once its customer has a table', async () => {
  const { clock, model, sitDown, add, pay } = restaurant()
  const [ann, eve] = [await sitDown('ann', 'W01'), await sitDown('eve', 'W01')]
  await add(ann, '凯撒沙拉')
  await add(eve, '可乐')
  expect(await pay(eve)).toBe(1100)
  const order = model.orders.find(eve.orderId)!
  clock.now += 40 * minute
  expect([order.table, model.orders.stage(order)]).toEqual([undefined, 'paid'])
  const scan = (tableId = 'A03') =>
    eve.ask('createOrderInfo', { storeCode: 'SHA001', tableId, orderId: undefined })
  // First a wrong one, and then an answer is lost.
  for (const seat of ['A05', 'A03', 'A03'])
    expect(await scan(seat)).toMatchObject({ code: CODE.ORDER_PAID, data: { order: { orderId: order.id } } })
  clock.now += minute
  expect([order.table, model.orders.stage(order)]).toEqual(['A03', 'cooking'])
  await eve.learnEnd()
  expect((await scan()).data?.order.items).toEqual([])
  expect((await ann.sitDown('A04')).order.payMoney).toBe(3200)
})

test('who comes to a table with a coupon takes nobody’s off the order', async () => {
  const { sitDown, member, add } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'W01', ANN), await sitDown('ben', 'A03', BEN)]
  const apply = (diner: DinerPhone, phone: string, id: string) => {
    const couponCode = member(phone).coupons.find(({ activityId }) => activityId === id)!.code
    const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const
    return diner.get('usePromotion', { ...use, couponCode, conditionItems: [], items: [] })
  }
  for (const diner of [ann, ben]) await add(diner, '凯撒沙拉', 4)
  await apply(ann, ANN, 'R1002')
  await apply(ben, BEN, 'C1001')
  const { order } = await ann.sitDown('A03', 'SHA001', { joinsMates: true })
  expect(order.usedPromotions?.map(({ promotionName }) => promotionName)).toContain('满100减20元券')
  expect((await ann.get('getShoppingCart')).removedUsedPromotion).toMatchObject([
    { data: { promotionName: '神券' }, reason: '换桌后请重新使用' },
  ])
})

test('whose offers fell off with a deskmate’s dishes is told at the next table, and not of the deskmate’s', async () => {
  const { sitDown, member, add } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A03', ANN), await sitDown('ben', 'A03', BEN)]
  await add(ann, '凯撒沙拉')
  await add(ben, '凯撒沙拉', 3)
  const apply = (diner: DinerPhone, phone: string, id: string) => {
    const couponCode = member(phone).coupons.find(({ activityId }) => activityId === id)!.code
    const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const
    return diner.get('usePromotion', { ...use, couponCode, conditionItems: [], items: [] })
  }
  await apply(ann, ANN, 'R1002')
  await apply(ben, BEN, 'B1001')
  await ann.get('useVjin', { ruleVo: { code: 'VG1000' } })
  await ben.sitDown('A04')
  await ann.sitDown('A04')
  const { removedUsedPromotion } = await ann.get('getShoppingCart')
  const names = removedUsedPromotion?.map(({ data }) => data.promotionName)
  expect(names).toEqual(['神券', 'V金抵扣'])
})

test('who changes tables keeps a dish on which a deskmate has put a coupon', async () => {
  const { sitDown, member, add } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A03', ANN), await sitDown('ben', 'A03')]
  await add(ben, '黄金薯条', 2)
  const couponCode = member(ANN).coupons.find(({ activityId }) => activityId === 'C1003')!.code
  const { order } = await ann.get('usePromotion', {
    ...{ useCount: 1, useType: 1, validPromotionType: 0, couponCode, conditionItems: [] },
    items: [{ linkId: linkIdOf('黄金薯条'), quantity: 1 }],
  })
  expect(order.payMoney).toBe(1600)
  expect((await ben.sitDown('A04')).order.payMoney).toBe(3200)
})

test('who brings dishes to a bill that is being paid learns that they are not on it', async () => {
  const { model, sitDown, add } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A03'), await sitDown('ben', 'A03')]
  await add(ann, '凯撒沙拉')
  await add(ben, '可乐')
  const eve = await sitDown('eve', 'A04')
  await add(eve, '提拉米苏')
  await eve.get('saveOrder')
  const order = model.orders.find(eve.orderId)!
  const part = model.payments.begin(model.payments.purchaseOf(order, order.party!.guest), 'WXPAY', 1000)
  model.payments.end(part.paymentNum, true)
  await ann.sitDown('A04', 'SHA001', { joinsMates: true })
  expect(await ann.get('getShoppingCart')).toMatchObject({
    items: [{ nameCn: '提拉米苏' }],
    removedUsedPromotion: [{ data: { promotionName: '凯撒沙拉' }, reason: '本桌正在付款，未能加入' }],
  })
})

test('the phone’s next customer finds the dishes at another table, and hears nothing of the last one', async () => {
  const { sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A03', ANN)
  await add(ann, '凯撒沙拉')
  await ann.get('updateOrderProps', { personNum: 6 })
  await ann.get('useVjin', { ruleVo: { code: 'VG500' } })
  ann.signIn(BEN)
  await ann.sitDown('A04')
  const { items, personNum, removedUsedPromotion } = await ann.get('getShoppingCart')
  expect([items.length, personNum, removedUsedPromotion]).toEqual([1, undefined, undefined])
})

test('who has moved on finds the own served dishes again, and nobody else pays for them', async () => {
  const { model, sitDown, add } = restaurant()
  const ann = await sitDown('ann', 'A15')
  // Has moved on, too, without a word of it.
  await sitDown('ben', 'A15')
  await add(ann, '凯撒沙拉')
  await ann.get('saveOrder')
  const { orderId } = ann
  await ann.sitDown('A03')
  expect((await ann.get('getShoppingCart')).removedUsedPromotion).toMatchObject([
    { data: { promotionName: 'A15桌已下单的餐品' }, reason: '仍在该桌结账' },
  ])
  await add(await sitDown('eve', 'A15'), '提拉米苏')
  expect((await ann.sitDown('A15')).order).toMatchObject({ orderId, payMoney: 3200 })
  // The table's page was closed before the login.
  ann.signIn(ANN)
  expect(model.orders.of(model.members.find(ANN)!).map(({ id }) => id)).toContain(orderId)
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

test('who gives up an ended login after a deskmate has paid learns of it as a guest', async () => {
  const { model, sitDown, add, pay } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A13', ANN), await sitDown('ben', 'A13')]
  await add(ben, '凯撒沙拉')
  await pay(ben)
  ann.token = ''
  const again = { storeCode: 'SHA001', tableId: 'A13', orderId: ann.orderId }
  expect((await ann.ask('createOrderInfo', again)).code).toBe(CODE.ORDER_PAID)
  expect(await ann.learnEnd()).toMatchObject({ how: 'paid' })
  expect(isGuestOf(model.orders.find(ann.orderId)!, ann.thirdId)).toBe(true)
})

test('who cancels an order before it is paid takes back the own offers, and no dish of the others', async () => {
  const { model, sitDown, member, add, pay } = restaurant()
  const [ann, ben] = [await sitDown('ann', 'A03', ANN), await sitDown('ben', 'A03')]
  await add(ann, '凯撒沙拉')
  await ann.get('useVjin', { ruleVo: { code: 'VG500' } })
  const cancel = async () => {
    await ann.get('saveOrder')
    const caller = { thirdId: ann.thirdId, member: member(ANN) }
    return model.tables.leaveToMates(model.orders.find(ann.orderId)!, caller)
  }
  expect(await cancel()).toBe(false)
  await add(ben, '凯撒沙拉')
  expect(await cancel()).toBe(true)
  expect(vGoldBalance(model, member(ANN))).toBe(8640)
  expect(await pay(ben)).toBe(6400)
})
