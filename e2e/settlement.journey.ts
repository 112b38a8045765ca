import type { FrameLocator } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { contentRecords } from '../backend/api/ordering/content'
import { REFUSAL } from '../src/qv/ordering/wire/codes'
import { type PhoneOptions, phones } from './phone'
import { checkout, goPayButton, placeOrder } from './steps/checkout'
import { addDish, menuList, openMenu } from './steps/ordering'
import { cashierIsReady, chargesOf, payButton, payByWeChat } from './steps/paying'

const { switchOn } = phones()
const submit = '/api/v2/order/submit'

/** The settlement page with a salad and fries: 48 yuan of food. */
async function settle(entry: Parameters<typeof openMenu>[1] = {}, options?: PhoneOptions) {
  const phone = await switchOn(options)
  const app = await openMenu(phone, { member: '13800000001', ...entry })
  await addDish(phone, app, '凯撒沙拉')
  await addDish(phone, app, '黄金薯条')
  await checkout(app)
  const { model, trouble } = phone.server.backend
  const seeded = new Set(model.orders.all())
  const newOrders = () => model.orders.all().filter((order) => !seeded.has(order))
  return { phone, app, model, trouble, newOrders }
}

const fenIn = (text: string | null) => Math.round(Number(text?.match(/[\d.]+/)?.[0]) * 100)
const amountDue = async (app: FrameLocator) =>
  fenIn(await app.getByRole('status', { name: '应付金额' }).textContent())
const button = (app: FrameLocator, name: string | RegExp) => app.getByRole('button', { name })
const radio = (app: FrameLocator, name: string | RegExp) => app.getByRole('radio', { name })

test('a delivery with remark and tableware is ordered and charged once for a double tap', async () => {
  const { phone, app, trouble, newOrders } = await settle()
  const before = await amountDue(app)

  await button(app, /^餐具/).tap()
  await radio(app, '需要餐具').tap()
  await radio(app, /^需要保温袋/).tap()
  await button(app, '确定').tap()
  await expect.poll(() => amountDue(app)).toBe(before + 200)

  await button(app, /^备注/).tap()
  await app.getByRole('textbox', { name: '备注内容' }).fill('门铃坏了 & 100%')
  await app.getByRole('checkbox', { name: '不要辣' }).tap()
  await button(app, '完成').tap()
  await button(app, /门铃坏了 & 100%，不要辣/).waitFor()

  let submits = 0
  phone.page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().includes(submit)) submits++
  })
  trouble.ask('/init/serverTime', { delay: 200, times: 1 })
  await goPayButton(app).evaluate((pay: HTMLElement) => [pay.click(), pay.click()])
  await cashierIsReady(app)
  expect(fenIn(await payButton(app).textContent())).toBe(before + 200)
  await payByWeChat(phone, app)

  const [order, ...others] = newOrders()
  await expect.poll(() => order.paidAt).toBeDefined()
  expect([submits, others]).toEqual([1, []])
  expect(order).toMatchObject({ kind: 'delivery', remark: '门铃坏了 & 100%，不要辣', tableware: true })
  expect(chargesOf(phone, order.id).map(([, fen]) => fen)).toEqual([before + 200])

  // Behind the order's page lies the menu, with a new cart that holds nothing of the old one.
  await payButton(app).waitFor({ state: 'detached' })
  await phone.page.evaluate(() => window.phone.back())
  await menuList(app).waitFor()
  await addDish(phone, app, '凯撒沙拉', 2)
  await checkout(app)
  const next = await placeOrder(phone, app)
  expect(next.bill.lines.map(({ made, quantity }) => [made.product.name, quantity])).toEqual([
    ['凯撒沙拉', 2],
  ])
  expect(next).toMatchObject({ remark: '', tableware: false })
})

test('carry-out at the counter costs no packing, and the store gets a number that can be called', async () => {
  const { phone, app, newOrders } = await settle({ takeout: true })
  expect(await amountDue(app)).toBe(5000)
  await radio(app, '店内就餐').tap()
  await expect.poll(() => amountDue(app)).toBe(4800)
  expect(await button(app, /^餐具/).count()).toBe(0)

  const number = app.getByRole('textbox', { name: '预留电话' })
  await number.fill('1391234')
  await goPayButton(app).tap()
  await app.getByText('请输入正确的手机号').waitFor()
  expect(newOrders()).toEqual([])

  await number.fill('13912345678')
  const order = await placeOrder(phone, app)
  expect(order).toMatchObject({ kind: 'takeout', packType: '2', phone: '13912345678', bill: { total: 4800 } })
})

test.each([
  ['a delivery', false],
  ['carry-out', true],
])('%s is booked for a time that is picked on the page', async (_kind, takeout) => {
  // Wherever the phone is, it books the restaurant's hour that it shows.
  const { phone, app } = await settle({ takeout }, { zone: takeout ? 'America/New_York' : undefined })
  await button(app, /^立即/).tap()
  await radio(app, /^(18:30|18:20~18:40)$/).tap()
  await button(app, '确定').tap()
  await button(app, takeout ? /^预约取餐.*今天 18:30/ : /^预约送达.*18:20~18:40/).waitFor()
  const order = await placeOrder(phone, app)
  expect(new Date(order.bookingDate)).toEqual(new Date('2026-06-10T18:30:00'))
})

test('the back key before the submit leaves the cart and what was written, and makes no order', async () => {
  const { phone, app, trouble, newOrders } = await settle()
  await button(app, /^备注/).tap()
  await app.getByRole('textbox', { name: '备注内容' }).fill('门铃坏了')
  await phone.page.evaluate(() => window.phone.back())
  await button(app, /^备注 *门铃坏了/).waitFor()

  trouble.ask('/init/serverTime', { delay: 1500 })
  const asked = phone.page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().includes('serverTime'),
  )
  await goPayButton(app).tap()
  const request = await asked
  await phone.page.evaluate(() => window.phone.back())
  await request.response()
  await checkout(app)
  await button(app, /^备注 *门铃坏了/).waitFor()
  expect(newOrders()).toEqual([])
})

test('a move that was made unseen is shown before the order goes there', async () => {
  const { phone, app, trouble, newOrders } = await settle()
  await button(app, /^外送 *黄浦区/).tap()
  trouble.ask('/cart/create', { lost: true, times: 2 })
  await app.getByRole('dialog').getByText('公司').first().tap()
  await button(app, /^Torvanel店/).tap()
  await app.getByText(/^网络异常/).waitFor()

  await goPayButton(app).tap()
  await app.getByText(/^收货地址已换到浦东新区.*请确认后再支付$/).waitFor()
  expect(newOrders()).toEqual([])
  await button(app, '知道了').tap()
  await button(app, /^外送 *浦东新区/).waitFor()
  expect((await placeOrder(phone, app)).store.name).toBe('陆家嘴餐厅')
})

test('a store that sells nothing more to be fetched at once stops an order for now', async () => {
  const entry = { takeout: true, params: { storeCode: 'SHA004' } }
  const { phone, app, newOrders } = await settle(entry, { time: '2026-06-10T21:20:00' })
  await app
    .getByRole('timer')
    .getByText(/即将打烊，请在1\d分\d\d秒/)
    .waitFor()
  await phone.clock.advance(21 * 60_000)
  await goPayButton(app).tap()
  const closed = app.getByRole('dialog').getByText('餐厅已停止接单')
  await closed.waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await closed.waitFor({ state: 'detached' })
  expect(newOrders()).toEqual([])
})

test('a promised time that has passed is renewed before the order is placed', async () => {
  const { phone, app, newOrders } = await settle()
  await phone.clock.advance(60 * 60_000)
  await goPayButton(app).tap()
  await app.getByText('预计时间已更新，请确认后再支付').waitFor()
  await button(app, /立即送出.*预计13:/).waitFor()
  expect(newOrders()).toEqual([])
  await placeOrder(phone, app)
})

test('whatever goes wrong with the submit, the customer is told and ends with one order', async () => {
  const { phone, app, model, trouble, newOrders } = await settle({ takeout: true })

  trouble.ask(submit, {
    error: { code: String(REFUSAL.SUBMIT_COUPON_REFUSED), message: '优惠券已被使用' },
    times: 1,
  })
  await goPayButton(app).tap()
  // This answer brings no cart, so nobody knows the new total yet.
  await app.getByText('优惠券已被使用', { exact: true }).waitFor()
  await button(app, '知道了').tap()

  const fries = model.menu(model.stores[0]).products.find(({ name }) => name === '黄金薯条')!
  for (const store of model.stores) store.soldOut.add(fries.linkId)
  await goPayButton(app).tap()
  await app.getByRole('dialog').getByText('黄金薯条').waitFor()
  await app.getByRole('dialog').getByRole('button', { name: '确认' }).tap()
  expect([await amountDue(app), newOrders()]).toEqual([3300, []])

  // The session is over, and then the answer to the order is lost.
  model.visits.endAll()
  const reconnect = trouble.ask(submit, { dropped: true })
  await goPayButton(app).tap()
  await app.getByText(/网络异常/).waitFor()
  reconnect()
  phone.page.on('response', (response) => {
    if (response.url().includes('/cart/reCreate') && !newOrders().length)
      trouble.ask(submit, { lost: true, times: 1 })
  })
  await placeOrder(phone, app)
  expect(newOrders().map(({ bill }) => bill.total)).toEqual([3300])
})

test('a city that demands delivery without contact has it in the remark', async () => {
  const [content] = contentRecords.qvSettleData.qvDeliverySettleData!
  content.noTouchDeliveryConfig = {
    noTouchSwitch: 'Y',
    forceCity: true,
    forceRemark: '无接触配送',
    forceTitle: '配送提示',
    forceTip: '骑手将把餐品放在门口',
  }
  onTestFinished(() => void delete content.noTouchDeliveryConfig)
  const { phone, app } = await settle()
  await button(app, '知道了').tap()
  expect((await placeOrder(phone, app)).remark).toBe('无接触配送')
})

test('a price that rose since the cart is told, and only the new amount is ordered', async () => {
  const { phone, app, model, newOrders } = await settle({ takeout: true })
  const salad = model.menu(model.stores[0]).products.find(({ name }) => name === '凯撒沙拉')!
  salad.price += 300
  onTestFinished(() => {
    salad.price -= 300
  })
  await goPayButton(app).tap()
  await app.getByRole('dialog').waitFor()
  await app
    .getByRole('dialog')
    .getByRole('button', { name: /^(确认|知道了)$/ })
    .tap()
  await expect.poll(() => amountDue(app)).toBe(5300)
  expect(newOrders()).toEqual([])
  expect((await placeOrder(phone, app)).bill.total).toBe(5300)
})

test('a payment that is given up leads to the unpaid order, which can be paid from there', async () => {
  const { phone, app } = await settle({ takeout: true })
  const order = await placeOrder(phone, app)
  await payByWeChat(phone, app, '放弃支付')
  await payButton(app).waitFor({ state: 'detached' })
  expect(chargesOf(phone, order.id)).toEqual([])

  await button(app, /^(去|立即|继续)支付/).tap()
  await payByWeChat(phone, app)
  await expect.poll(() => chargesOf(phone, order.id)).toEqual([['WXPAY', 5000]])
})
