/*
 * Pays unpaid orders at the cashier and checks two independent results: the callbacks that the
 * calling page has logged, and the charges that the backend has recorded for the order. Most tests
 * start with atTheCashier, answer the sheets of the pay channels, and end with expectHeard, which
 * also waits for the cashier to be gone. Comparing both sides shows a double charge, or a success
 * told without one. Amounts are in hundredths of a yuan.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { cancelOrder } from '../backend/model/afterSales'
import type { OrderSketch } from '../backend/model/seedOrders'
import { phones } from './phone'
import {
  answerPaySheet,
  cashierIsReady,
  chargesOf,
  openCashier,
  payButton,
  payByWeChat,
  tapPayType,
  unpaidOrder,
} from './steps/paying'
import { closeLogin, signInOnSheet } from './steps/signIn'

const shop = phones()

/**
 * Creates the order first and opens the cashier for it, returning once it is ready to pay.
 * Left-out arguments fall to the defaults of the helpers.
 */
async function atTheCashier(member?: string, sketch?: Partial<OrderSketch>, bundleId?: string) {
  const phone = await shop.switchOn()
  const order = await unpaidOrder(phone, member, sketch)
  const app = await openCashier(phone, order, bundleId)
  await cashierIsReady(app)
  // total is the number at this moment and does not follow later changes to the bill. The
  // backend's own parts, such as model and trouble, are spread in for tests that reach behind the
  // app.
  return { phone, order, app, total: order.bill.total, ...phone.server.backend }
}

/** All that the caller has heard, once it is back on the screen. */
async function expectHeard(app: FrameLocator, ...callbacks: string[]) {
  // Needs at least one callback. It waits for the last one and for the cashier to close, then
  // compares the whole log, so an extra or misplaced callback fails too. The log grows over
  // visits: after a failed and a paid one, both must be named, in that order.
  await app.getByRole('log').getByText(callbacks.at(-1)!).waitFor()
  await payButton(app).waitFor({ state: 'detached' })
  expect((await app.getByRole('log').innerText()).split('\n')).toEqual(callbacks)
}

const openAgain = (app: FrameLocator) => app.getByRole('button', { name: '测试下单' }).tap()

test('a double tap pays once, and the paid order is not offered for payment again', async () => {
  const { phone, order, app, total } = await atTheCashier(undefined, { kind: 'delivery' }, 'qv_mube_newinfra')
  expect(await payButton(app).innerText()).toBe(`确认支付 ¥${total / 100}`)
  let requests = 0
  // Counts over both visits, so the check for 1 also covers the attempt to pay the paid order
  // again.
  phone.page.on('request', (request) => void (request.url().endsWith('/unifiedOrderPay') && requests++))
  // Both clicks run in one go inside the page, so no answer can arrive between them. Two taps from
  // outside would leave time for that.
  await payButton(app).evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  await answerPaySheet(phone, '支付宝')
  await expectHeard(app, 'onSuccess 1')

  await openAgain(app)
  await app.getByText('订单已支付，无需重复支付').waitFor()
  expect(requests).toBe(1)
  expect(chargesOf(phone, order.id)).toEqual([['ALIPAY', total]])
})

test('a refusal leaves room for another try, a cancel ends the visit, and the pay type is remembered', async () => {
  const { phone, order, app, total } = await atTheCashier()
  // A refusal by the channel keeps the cashier open, so the button can be tapped again at once.
  // Giving up in the channel, as next, ends the visit with onFailed.
  await payByWeChat(phone, app, '支付失败')
  await app.getByText('微信: 支付过程遇到错误').waitFor()
  await payButton(app).tap()
  await answerPaySheet(phone, '微信支付', '放弃支付')
  await expectHeard(app, 'onFailed 0')
  expect(chargesOf(phone, order.id)).toEqual([])

  await openAgain(app)
  // Nothing is chosen in this visit: WeChat must be checked already, and the charge shows that it
  // is what gets used.
  await app.getByRole('radio', { name: '微信支付', checked: true }).waitFor()
  await payButton(app).tap()
  await answerPaySheet(phone, '微信支付')
  await expectHeard(app, 'onFailed 0', 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([['WXPAY', total]])
})

test('the back key asks before it gives up, and the order stays', async () => {
  const { phone, order, app, model } = await atTheCashier()
  const question = app.getByText('确认放弃支付吗？')
  await phone.page.evaluate(() => window.phone.back())
  await question.waitFor()
  // The second back key answers the question by closing it, and the cashier stays. The button in
  // the app then asks anew, and confirming that ends the visit with onCancel.
  await phone.page.evaluate(() => window.phone.back())
  await question.waitFor({ state: 'detached' })
  await app.getByRole('button', { name: '返回' }).tap()
  await app.getByRole('button', { name: '确认', exact: true }).tap()
  await expectHeard(app, 'onCancel -1')
  expect(model.orders.stage(order)).toBe('unpaid')
})

test('the deadline ends an idle visit', async () => {
  const { phone, app } = await atTheCashier()
  // The clock is moved past the deadline instead of waiting for it.
  await phone.clock.advance(16 * 60_000)
  await app.getByText('支付超时，请重新下单').waitFor()
  await expectHeard(app, 'onFailed 0')
})

test('an order that is cancelled on another phone is no longer offered for payment', async () => {
  const { app, order, model } = await atTheCashier()
  // Cancelled directly in the model, so the app is not told and has to find out for itself.
  cancelOrder(model, order, '不想要了')
  await app.getByText('订单已取消，无需支付').waitFor()
  await expectHeard(app, 'onFailed 0')
})

test('the deadline lets a running payment end by itself', async () => {
  const { phone, order, app, total } = await atTheCashier()
  // The channel's sheet must be open before the clock moves, as the deadline ends a visit in which
  // no payment is running.
  await payButton(app).tap()
  await phone.page.getByRole('dialog', { name: '支付宝' }).waitFor()
  // The restaurant is more patient than the countdown.
  order.expiresAt += 3_600_000
  // The countdown runs out after 16 minutes, while the order itself has got another hour
  // (3,600,000 ms), so the server still accepts the payment.
  await phone.clock.advance(16 * 60_000)
  // Being attached is enough, because the channel's sheet may cover the countdown.
  await app.getByText('支付剩余时间 00:00').waitFor({ state: 'attached' })
  await answerPaySheet(phone, '支付宝')
  await expectHeard(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([['ALIPAY', total]])
})

test('a payment that the app hears nothing of is found, and is never called failed while nobody knows', async () => {
  const { phone, order, app, total, trouble } = await atTheCashier()
  // Until reachable() is called, asking for the order fails. The app has then neither an answer
  // from the channel nor one from the server, and must say that the result is unknown.
  const reachable = trouble.ask('/getOrderDetail', { status: 502 })
  await payByWeChat(phone, app, '已扣款，但没有回应')
  await app.getByText('暂时无法确认支付结果').waitFor()
  await app.getByRole('button', { name: '知道了' }).tap()
  reachable()
  // With the server back, this tap finds the payment that was made. No sheet is answered here, and
  // the single charge below shows that nothing was paid twice.
  await payButton(app).tap()
  await expectHeard(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([['WXPAY', total]])
})

test('whoever looks back at the app, and pays in the channel after all, need not pay again', async () => {
  const { phone, order, app, total, model } = await atTheCashier()
  const { page } = phone
  await payByWeChat(phone, app, '没有回应')
  await app.getByText('尚未收到支付结果，如未付款请重新支付').waitFor()

  const sample = new URL('/hosts/pay/sample', page.url()).href
  await page.evaluate((h5) => window.phone.openLink({ url: 'qvapplinkurl://t2/', body: { h5 } }), sample)
  // The app has to be covered before the payment is made behind its back; it is the return to it
  // that makes it look again.
  await page.locator('.web-page').waitFor()
  model.orders.pay(order, { payType: 'WX', name: '微信支付', amount: total })
  await page.evaluate(() => window.phone.back())
  await expectHeard(app, 'onSuccess 1')
})

test('a member whose login is over pays after signing in anew, however often the login was closed', async () => {
  const { phone, order, app, total, model } = await atTheCashier()
  model.sessions.endAll(order.member)
  // Closing the login twice must leave the button usable and raise no alert. The third tap leads
  // through the login to the payment.
  for (let tries = 0; tries < 2; tries++) {
    await payButton(app).tap()
    await closeLogin(phone)
  }
  expect(await app.getByRole('alertdialog').count()).toBe(0)
  await payButton(app).tap()
  await signInOnSheet(phone, order.member.phone)
  await answerPaySheet(phone, '支付宝')
  await expectHeard(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([['ALIPAY', total]])
})

test('the balance pays without a password, also when the answer is lost', async () => {
  // For this member no sheet for a password is answered, unlike in the tests below where the
  // balance asks for one.
  const { phone, order, app, total, trouble } = await atTheCashier('13800000002')
  // Has no limit on the number of times, so the app cannot count on a repeated request being
  // answered; it has to learn of the success in another way.
  trouble.ask('/unifiedOrderPay', { lost: true })
  await tapPayType(app, '账户余额')
  await payButton(app).tap()
  await expectHeard(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([['EQVHSPAY', total]])
})

test('balance and gift card pay a table order together', async () => {
  const { phone, order, app, total, model } = await atTheCashier(
    undefined,
    { kind: 'table' },
    'QV_Mube_Tableorder',
  )
  await tapPayType(app, '账户余额')
  // WeChat is chosen in between on purpose: the gift card takes its place, as the line about the
  // combination names just the balance and the card.
  await tapPayType(app, '微信支付')
  await tapPayType(app, '心意美食卡余额')
  await app.getByText('组合支付：1:余额密码支付 > 2:心意卡支付').waitFor()
  await payButton(app).tap()
  await answerPaySheet(phone, '余额')
  await answerPaySheet(phone, '心意美食卡')
  await expectHeard(app, 'onSuccess 1')
  // The balance is used up first with 3000, and the card pays the rest. The card held 10,000, so
  // 10,000 - (total - 3000) is left, which is 13,000 - total. For a total of 5000 the card would
  // pay 2000 and keep 8000.
  expect(chargesOf(phone, order.id)).toEqual([
    ['EQVHSPAY', 3000],
    ['EGIFTPAY', total - 3000],
  ])
  expect(model.payments.wallet(order.member)).toMatchObject({ balance: 0, giftCard: 13_000 - total })
})

test('after the balance is spent and WeChat given up, only the rest is asked for', async () => {
  const { phone, order, app, total } = await atTheCashier()
  await tapPayType(app, '微信支付')
  await tapPayType(app, '账户余额')
  await payButton(app).tap()
  // The balance is charged before WeChat is asked, and giving up there does not undo it.
  await answerPaySheet(phone, '余额')
  await answerPaySheet(phone, '微信支付', '放弃支付')
  await expectHeard(app, 'onFailed 0')

  await openAgain(app)
  // The new visit asks for the total less the 3000 already paid, and the first charge stays next
  // to the second.
  await app.getByRole('button', { name: `确认支付 ¥${(total - 3000) / 100}` }).tap()
  await answerPaySheet(phone, '微信支付')
  await expectHeard(app, 'onFailed 0', 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([
    ['EQVHSPAY', 3000],
    ['WXPAY', total - 3000],
  ])
})

// Each row holds the name in the cashier's list, the title of the channel's sheet and the code
// under which the charge is recorded.
test.each([
  ['银联', '云闪付', 'YSFPAY'],
  ['京东支付', '京东支付', 'JDPAY'],
  ['数字人民币', '数字人民币', 'XPAY'],
])('%s pays through a module of its own', async (name, sheet, channel) => {
  const { phone, order, app, total } = await atTheCashier()
  await app.getByRole('button', { name: '更多支付方式' }).tap()
  await tapPayType(app, name)
  await payButton(app).tap()
  await answerPaySheet(phone, sheet)
  await expectHeard(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([[channel, total]])
})

test.each(['ios', 'android'] as const)(
  "the wallet's return link counts when the server confirms it: %s",
  async (os) => {
    const phone = await shop.switchOn()
    // Set before the cashier opens, so that it starts on the chosen system.
    await phone.page.evaluate((system) => window.phone.setOs(system), os)
    const order = await unpaidOrder(phone, '13800000002', { store: 'HGH001' })
    const app = await openCashier(phone, order)
    await cashierIsReady(app)
    await tapPayType(app, '数字人民币')
    await payButton(app).tap()
    await answerPaySheet(phone, '数字人民币')
    await expectHeard(app, 'onSuccess 1')
    // The same name in the list is charged as DCEPPAY for this store and member, where the table
    // above expects XPAY.
    expect(chargesOf(phone, order.id)).toEqual([['DCEPPAY', order.bill.total]])
  },
)

test('a phone without pay modules and a changed price are told of, and nothing is charged', async () => {
  const phone = await shop.switchOn()
  // Taken away before the cashier opens. The tap on pay then brings a message, and the cashier
  // stays open for the second half of the test.
  await phone.page.evaluate(() => window.phone.without(['PayService']))
  const order = await unpaidOrder(phone)
  const app = await openCashier(phone, order)
  await payButton(app).tap()
  const refusal = app.getByText('当前设备不支持此支付方式')
  await refusal.waitFor()
  // A tap that follows at once counts as the second of a double one.
  await refusal.waitFor({ state: 'detached' })

  // Changes the backend's order while the cashier still shows the old amount. Paying must end the
  // visit instead of charging either sum.
  order.bill.total += 100
  await payButton(app).tap()
  await app.getByText('订单金额已变化').waitFor()
  await expectHeard(app, 'onFailed 0')
  expect(chargesOf(phone, order.id)).toEqual([])
})

test('links open no cashier without an order, and no foreign page under its title', async () => {
  const { page, bundle } = await shop.switchOn()
  const open = (path: string) =>
    page.evaluate((url) => window.phone.openLink(url), `qvapplinkurl://t1/QV_Mube_1/${path}`)
  const app = bundle('QV_Mube_1')
  await open('cashierIndex')
  await app.getByText('没有待支付的订单').waitFor()
  // The inner address is encoded so that it stays one parameter. A foreign host is refused even
  // though its path looks like the real one.
  await open(`@/common/cashier/webPay?url=${encodeURIComponent('https://example.com/hosts/pay/')}`)
  await app.getByText('这不是有效的支付页面').waitFor()
  // Built from the address of the running page, so the host is the app's own. This page is let in
  // and shown in a frame.
  await open(
    `@/common/cashier/webPay?url=${encodeURIComponent(new URL('/hosts/pay/sample', page.url()).href)}`,
  )
  await app.frameLocator('iframe').getByRole('button', { name: '完成支付' }).waitFor()
})
