import { expect, test } from 'vitest'
import type { Order } from '../backend/model/orders'
import { seedOrderAt } from '../backend/model/seedOrders'
import { drag, swipe } from './finger'
import { phones } from './phone'
import { openOrder, orderStatusIs, pressOrderButton } from './steps/orderDetail'
import { answerPaySheet, cashierIsReady, chargesOf, payButton, payByWeChat } from './steps/paying'

const shop = phones()
const member = '13800000001'
const minute = 60_000

type Stage = Parameters<typeof seedOrderAt>[3]
type Sketch = Parameters<typeof seedOrderAt>[4]

async function placed(kind: Order['kind'], stage: Stage, sketch?: Sketch) {
  const phone = await shop.switchOn()
  await phone.page.evaluate((number) => window.phone.signIn(number), member)
  const { model, trouble } = phone.server.backend
  return { phone, model, trouble, order: seedOrderAt(model, member, kind, stage, sketch) }
}

test('a delivery is paid from its page and followed, with the rider on the map, until it has come', async () => {
  const { phone, order } = await placed('delivery', 'unpaid')
  const app = await openOrder(phone, order)
  await app
    .getByRole('timer')
    .getByText(/^1[34]:\d\d$/)
    .waitFor()
  await pressOrderButton(app, '立即支付')
  await payByWeChat(phone, app)
  await orderStatusIs(app, '餐厅已接单')
  expect(chargesOf(phone, order.id)).toEqual([['WXPAY', order.bill.total]])
  expect(await app.getByRole('group', { name: '人民广场餐厅' }).innerText()).toMatch(
    new RegExp(`海陆至尊比萨.*实付\\s*¥\\s*${order.bill.total / 100}`, 's'),
  )

  await phone.clock.advance(5.2 * minute)
  await orderStatusIs(app, '骑手配送中')
  const bubble = app.getByRole('group', { name: '配送地图' }).getByText(/^骑手距您\d+m$/)
  const metres = async () => Number(/\d+/.exec(await bubble.innerText()))
  const atFirst = await metres()
  await phone.clock.advance(2 * minute)
  await expect.poll(metres).toBeLessThan(atFirst * 0.7)

  // The large map goes with the rider, and gives the buttons back.
  await app.getByRole('button', { name: '查看大图' }).tap()
  await app.getByRole('toolbar').waitFor({ state: 'hidden' })
  await phone.clock.advance(3 * minute)
  await orderStatusIs(app, '订单已送达')
  await app.getByRole('button', { name: '再来一单' }).waitFor()
  expect(await app.getByText(/骑手距您/).count()).toBe(0)

  await app.getByRole('link', { name: '加入餐厅福利群' }).getByText('人民广场餐厅').tap()
  await phone.page.getByRole('dialog', { name: '打开微信小程序' }).getByText('pages/group/join').waitFor()
})

test('the food comes while a finger is on the map, and the page goes on scrolling', async () => {
  const { phone, order } = await placed('delivery', 'delivering')
  const app = await openOrder(phone, order)
  await orderStatusIs(app, '骑手配送中')
  const map = app.getByRole('group', { name: '配送地图' })
  const { y } = (await map.boundingBox())!
  const lift = await drag(phone.page, y + 110, y + 130)
  await phone.clock.advance(5 * minute)
  await map.waitFor({ state: 'detached' })
  await lift()

  const dishes = async () => (await app.getByRole('group', { name: '人民广场餐厅' }).boundingBox())!.y
  const before = await dishes()
  await swipe(phone.page, 700, 400, { resting: true })
  await expect.poll(dishes).toBeLessThan(before - 200)
})

test('opened to pay, the page leads to the cashier once; the order can then be cancelled', async () => {
  const { phone, model, order } = await placed('takeout', 'unpaid')
  const app = await openOrder(phone, order, { isGoPay: '1' })
  await cashierIsReady(app)
  await payButton(app).tap()
  await answerPaySheet(phone, '支付宝', '放弃支付')
  await orderStatusIs(app, '待支付')

  await pressOrderButton(app, '取消订单')
  await app.getByRole('button', { name: '再想想' }).tap()
  expect(model.orders.stage(order)).toBe('unpaid')
  await pressOrderButton(app, '取消订单')
  await app.getByRole('button', { name: '确定取消' }).tap()
  await orderStatusIs(app, '订单已取消')
  expect(model.orders.stage(order)).toBe('cancelled')
})

test('an order that is not paid in time says so by itself', async () => {
  const { phone, order } = await placed('delivery', 'unpaid')
  const app = await openOrder(phone, order)
  await orderStatusIs(app, '待支付')
  await phone.clock.advance(15 * minute)
  await orderStatusIs(app, '超时已取消')
})

test('while the customer thinks about cancelling, the kitchen begins', async () => {
  const { phone, order } = await placed('delivery', 'paid')
  const app = await openOrder(phone, order)
  await pressOrderButton(app, '取消订单')
  await app.getByRole('button', { name: '仍要取消' }).waitFor()
  await phone.clock.advance(minute)
  await app.getByRole('alertdialog', { name: '餐品已在制作，无法取消' }).waitFor()
  expect(await app.getByRole('button', { name: '仍要取消' }).count()).toBe(0)
})

test.each(['delivery', 'takeout'] as const)('a %s order is ordered again', async (kind) => {
  const { phone, order } = await placed(kind, 'done', { store: kind === 'takeout' ? 'SHA003' : undefined })
  const app = await openOrder(phone, order)
  await orderStatusIs(app, kind === 'delivery' ? '订单已送达' : '已取餐')
  const answered = phone.page.waitForResponse(/buyAgain/i)
  await pressOrderButton(app, '再来一单')
  const { cart } = (await (await answered).json()).data
  expect(cart.store.storeCode).toBe(order.store.code)
  await app.getByRole('button', { name: '去结算' }).first().waitFor()
  for (const { made } of order.bill.lines) expect(JSON.stringify(cart.items)).toContain(made.product.name)
})

test('ordered again in the night, an order is booked for the morning with its dishes', async () => {
  const phone = await shop.switchOn({ time: '2026-06-10T03:00:00' })
  await phone.page.evaluate((number) => window.phone.signIn(number), member)
  await phone.page.evaluate(() => window.phone.setLocation('徐家汇'))
  const order = seedOrderAt(phone.server.backend.model, member, 'takeout', 'done', { store: 'SHA002' })
  const app = await openOrder(phone, order)
  await orderStatusIs(app, '已取餐')
  await pressOrderButton(app, '再来一单')
  await app.getByRole('button', { name: '预约点餐' }).tap()
  const answered = phone.page.waitForResponse(/buyAgain/i)
  await app.getByRole('button', { name: '确定' }).tap()
  const { cart } = (await (await answered).json()).data
  expect(cart).toMatchObject({ store: { storecode: 'SHA002' }, time: { bookingDate: expect.any(Number) } })
  for (const { made } of order.bill.lines) expect(JSON.stringify(cart.items)).toContain(made.product.name)
})

test('more can be added to a delivery until the time is over', async () => {
  const { phone, order } = await placed('delivery', 'paid')
  const app = await openOrder(phone, order)
  const add = app.getByRole('button', { name: '追加商品' })
  await add.waitFor()
  await phone.clock.advance(3 * minute)
  await add.waitFor({ state: 'detached' })

  const fresh = seedOrderAt(phone.server.backend.model, member, 'delivery', 'paid')
  await openOrder(phone, fresh)
  await add.waitFor()
  const asked = phone.page.waitForRequest(
    (request) => /append/i.test(request.url()) && Boolean(request.postData()?.includes(fresh.id)),
  )
  await add.tap()
  await asked
  await app.getByLabel('菜单', { exact: true }).waitFor()
})

test('a booked carry-out: calendar, arrival, and no after-sales before the pick-up', async () => {
  const bookingDate = new Date('2026-06-10T14:00:00+08:00').getTime()
  const { phone, model, order } = await placed('takeout', 'paid', { bookingDate })
  const app = await openOrder(phone, order)
  await orderStatusIs(app, '预约成功')
  await phone.page.evaluate(() => window.phone.answerNext('permission', 'granted'))
  await app.getByRole('button', { name: '添加提醒' }).tap()
  await expect
    .poll(() => phone.page.evaluate(() => window.phone.reminders()))
    .toMatchObject([{ start: bookingDate, note: '人民广场餐厅' }])
  // Two hours before, nobody has come for it.
  expect(await app.getByRole('button', { name: '我已到店' }).count()).toBe(0)
  await phone.clock.advance(61 * 60_000)
  await app.getByRole('button', { name: '我已到店' }).tap()
  await app.getByRole('button', { name: '我已到店' }).waitFor({ state: 'detached' })

  await phone.clock.advance(model.orders.timeline(order)!.ready - model.now() + 1000)
  await orderStatusIs(app, '请取餐')
  await pressOrderButton(app, '申请售后')
  await app.getByRole('button', { name: '我已取餐' }).tap()
  await app.getByRole('button', { name: '问题反馈' }).waitFor()
  expect(model.orders.stage(order)).toBe('done')
})

test("another member's order, a dropped connection and an expired login each have a way on", async () => {
  const { phone, model, trouble, order } = await placed('table', 'cooking')
  const app = await openOrder(phone, seedOrderAt(model, '13800000002', 'table', 'cooking'))
  await app.getByRole('alert').getByText('订单加载失败').waitFor()
  expect(await app.getByText('海陆至尊比萨').count()).toBe(0)

  const mend = trouble.ask('*/getOrderDetail', { dropped: true })
  await openOrder(phone, order)
  await app.getByRole('alert').getByText('网络不太顺畅，请稍后重试').waitFor()
  mend()
  await app.getByRole('button', { name: '点击刷新' }).tap()
  await orderStatusIs(app, '已下单')

  // The page below gets its own order back, not that of the page that was left.
  await phone.page.evaluate(() => window.phone.back())
  await app.getByRole('alert').getByText('订单加载失败').waitFor()

  await phone.page.evaluate(() => window.phone.signOut())
  await openOrder(phone, order)
  await app.getByRole('button', { name: '立即登录' }).waitFor()
})

test('a friend who will pick the order up sees how far it is', async () => {
  const { phone, model, order } = await placed('takeout', 'paid')
  const asked = phone.page.waitForResponse(/getOrderDetail$/)
  await openOrder(phone, order)
  const { friendTakeCode } = (await (await asked).json()).data
  await phone.page.evaluate(() => window.phone.signOut())
  const { cooking, ready } = model.orders.timeline(order)!
  await phone.clock.advance((cooking + ready) / 2 - model.now())
  const app = await openOrder(phone, order, { isFromFriendTake: '1', friendTakeCode })
  await app.locator('[aria-current=step]', { hasText: '进炉' }).waitFor()
})

test('a friend sees the pick-up number and no buttons; a pull shows that the food is gone', async () => {
  const { phone, model, order } = await placed('takeout', 'ready')
  const asked = phone.page.waitForResponse(/getOrderDetail$/)
  await openOrder(phone, order)
  const { friendTakeCode } = (await (await asked).json()).data
  await phone.page.evaluate(() => window.phone.signOut())
  const app = await openOrder(phone, order, { isFromFriendTake: '1', friendTakeCode })
  await app.getByRole('heading', { name: '好友代取' }).waitFor()
  await orderStatusIs(app, '请取餐')
  expect(await app.getByRole('toolbar').count()).toBe(0)

  // The page also asks by itself, so no answer comes until the pull is seen to wait for one.
  const pulled = app.getByText('正在刷新').waitFor()
  await phone.page.route(/getOrderDetailByFriend$/, async (route) => {
    await pulled
    order.receivedAt = model.now()
    await route.continue()
  })
  await Promise.all([swipe(phone.page, 200, 500), pulled])
  await app.getByText('餐品已被取走').waitFor()
})
