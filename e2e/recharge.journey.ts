/*
 * Pays orders at the cashier with balance, points, outside services, donations and prepaid cards,
 * and checks the charges in the backend as well as the screen. A journey begins with atTheCashier,
 * which places an unpaid order and opens the cashier for it; the pay sheets are then answered one
 * by one, in the order in which they come up. The calling page keeps a log, where the final
 * callback is read. Amounts in the model are in fen, those on screen in yuan.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import type { OrderSketch } from '../backend/model/seedOrders'
import { type Phone, phones } from './phone'
import { button } from './steps/controls'
import {
  answerPaySheet,
  cashierIsReady,
  chargesOf,
  openCashier,
  payButton,
  tapPayType,
  unpaidOrder,
} from './steps/paying'

const shop = phones()

/**
 * The prepare step runs after the order exists but before the cashier opens, so trouble asked for
 * there meets the very first requests. The total is noted at this point and therefore leaves out
 * any donation chosen later.
 */
async function atTheCashier(
  member?: string,
  sketch?: Partial<OrderSketch>,
  prepare?: (phone: Phone) => void,
) {
  const phone = await shop.switchOn()
  const order = await unpaidOrder(phone, member, sketch)
  prepare?.(phone)
  const app = await openCashier(phone, order)
  await cashierIsReady(app)
  return { phone, order, app, total: order.bill.total, ...phone.server.backend }
}

/**
 * The caller writes what it is told into a log, which makes the result visible after the cashier
 * has closed.
 */
const callerHears = (app: FrameLocator, callback: string) =>
  app.getByRole('log').getByText(callback).waitFor()
const payForCard = (app: FrameLocator) =>
  app.getByRole('dialog').getByRole('button', { name: '确认支付 ¥100' }).tap()

async function chooseCard(app: FrameLocator) {
  await app.getByRole('button', { name: '充100元' }).tap()
  await app.getByRole('checkbox', { name: '已阅读并确认接受' }).tap()
}

/** What was charged for prepaid cards, over all their orders. */
const cardCharges = (phone: Phone) =>
  phone.server.backend.model.recharges.orders.flatMap(({ id }) => chargesOf(phone, id))

test('balance and WeChat pay an order with a donation', async () => {
  const { phone, order, app, total, model } = await atTheCashier()
  // Turns fen into the text on screen: 200 becomes ¥2. The match is exact, so ¥2 is not found
  // within ¥20.
  const amountIs = (fen: number) =>
    app
      .getByRole('status')
      .getByText(`¥${fen / 100}`, { exact: true })
      .waitFor()
  const tile = (yuan: number) => app.getByRole('checkbox', { name: `捐${yuan}元` })

  // Refusing the terms leaves the total as it was. Agreeing adds 200, a second tap takes it off
  // again, and the next tile adds 100 without a new question, as the terms have been accepted.
  await tile(2).tap()
  await app.getByText('捐赠完全出于自愿').waitFor()
  await button(app, '不同意').tap()
  await app.getByRole('dialog').waitFor({ state: 'detached' })
  await amountIs(total)
  await tile(2).tap()
  await button(app, '同意').tap()
  await amountIs(total + 200)
  await tile(2).tap()
  await amountIs(total)
  await tile(1).tap()
  await amountIs(total + 100)

  await tapPayType(app, '心意美食卡余额')
  await app.getByText('含捐款的订单不支持使用预付卡或账户余额支付').waitFor()
  // With both chosen, the balance pays first and WeChat pays what is left, so the two sheets are
  // answered in that order.
  await tapPayType(app, '微信支付')
  await tapPayType(app, '账户余额')
  await payButton(app).tap()
  await answerPaySheet(phone, '余额')
  await answerPaySheet(phone, '微信支付')
  await callerHears(app, 'onSuccess 1')
  // The balance holds 3000 and is used up; WeChat takes the rest, including the donation of 100.
  expect(chargesOf(phone, order.id)).toEqual([
    ['EQVHSPAY', 3000],
    ['WXPAY', total + 100 - 3000],
  ])
  expect(order.donation).toBe(100)
  expect(model.orders.due(order)).toBe(0)
})

test('a donation stays with an order whose rest is paid on a second visit', async () => {
  const { phone, order, app, total } = await atTheCashier('13800000002')
  await app.getByRole('checkbox', { name: '捐5元' }).tap()
  await button(app, '同意').tap()
  await tapPayType(app, '账户余额')
  await payButton(app).tap()
  // The balance covers the order itself but not the donation. Giving up on the second sheet leaves
  // 500 unpaid, and the caller hears of a failure although part of the money has gone.
  await answerPaySheet(phone, '余额')
  await answerPaySheet(phone, '支付宝', '放弃支付')
  await callerHears(app, 'onFailed 0')

  await openCashier(phone, order)
  // The first visit has already fixed the donation, so it can no longer be taken off. The locator
  // from that visit still works because it is looked up anew on each use.
  await app.getByRole('checkbox', { name: '捐5元', checked: true, disabled: true }).waitFor()
  await button(app, '确认支付 ¥5').tap()
  await answerPaySheet(phone, '支付宝')
  await callerHears(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([
    ['EQVHSPAY', total],
    ['ALIPAY', 500],
  ])
})

test('points pay what they can, the fixed ones first, and Alipay the rest', async () => {
  const { phone, order, app, total, model } = await atTheCashier(undefined, { benefits: true })
  // The fixed 30 and the flexible 40 make 70 points, charged below as 7000 fen, so that one point
  // pays ¥1.
  await app.getByText('本次扣减吃货固定积分30').waitFor()
  await app.getByText('本次扣减灵活积分40').waitFor()
  await payButton(app).tap()
  await answerPaySheet(phone, '支付宝')
  await callerHears(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([
    ['GATPAY', 7000],
    ['ALIPAY', total - 7000],
  ])
  expect(model.payments.wallet(order.member).points).toBe(0)
})

test('points that cover the order go first, and a visit that cannot read them has none', async () => {
  const { phone, order, app, total, trouble } = await atTheCashier('13800000002', { benefits: true })
  // Choosing another way to pay is not accepted while the points cover everything, and no pay
  // sheet has to be answered afterwards.
  await tapPayType(app, '支付宝')
  await app.getByText('优先使用积分').waitFor()
  await payButton(app).tap()
  await callerHears(app, 'onSuccess 1')
  expect(chargesOf(phone, order.id)).toEqual([['GATPAY', total]])

  trouble.ask('/queryAssets', { status: 502 })
  // The first order is paid by now, so the second visit needs a new one.
  await openCashier(phone, await unpaidOrder(phone, '13800000002', { benefits: true }))
  await cashierIsReady(app)
  await tapPayType(app, '可用吃货固定积分')
  await app.getByText('暂无积分').waitFor()
})

test('a recharge whose credit comes late pays the order, and the caller still hears of it', async () => {
  const { phone, order, app, total, model } = await atTheCashier()
  // Holds the credit back for two minutes of the shared clock, long enough for the page to give up
  // waiting first.
  model.recharges.creditDelay = 120_000
  await app.getByRole('button', { name: '充100元' }).tap()
  // Pressed before the terms are accepted, on purpose: the press must lead to a reminder and not
  // to a payment.
  await payForCard(app)
  await app.getByText('请勾选同意协议').waitFor()
  await app.getByRole('checkbox', { name: '已阅读并确认接受' }).tap()
  // Drags the card faces 100 pixels to the left, which brings the second one forward. The box is
  // measured in the page's coordinates, as the mouse needs, even though the faces lie in a frame.
  const faces = (await app.getByRole('radiogroup', { name: '卡面' }).boundingBox())!
  await phone.page.mouse.move(faces.x + 250, faces.y + 60)
  await phone.page.mouse.down()
  await phone.page.mouse.move(faces.x + 150, faces.y + 60)
  await phone.page.mouse.up()
  await app.getByRole('radio', { name: '卡面2', checked: true }).waitFor()
  await app.getByRole('dialog').getByRole('radio', { name: '微信支付' }).tap()
  await payForCard(app)
  await answerPaySheet(phone, '微信支付')

  await app.getByText('支付成功，余额到账中…').waitFor()
  await app.getByText('到账超时').waitFor()
  // Only now does the credit fall due, so the refresh finds it.
  await phone.clock.advance(120_000)
  await button(app, '刷新重试').tap()
  await app.getByText('105元余额已到账').waitFor()
  await button(app, `余额支付 ¥${total / 100}`).tap()
  expect(await app.getByText('去充值').count()).toBe(0)
  await answerPaySheet(phone, '余额')
  await callerHears(app, 'onSuccess 1')

  expect(model.recharges.orders).toMatchObject([{ face: 'feast' }])
  expect(cardCharges(phone)).toEqual([['WXPAY', 10_000]])
  expect(chargesOf(phone, order.id)).toEqual([['EQVHSPAY', total]])
  // ¥100 buys a credit of ¥105: the wallet started with 3000, gained 10,500 and then paid the
  // order.
  expect(model.payments.wallet(order.member).balance).toBe(3000 + 10_500 - total)
})

test('a recharge that the app hears nothing of is neither called failed nor bought twice', async () => {
  const { phone, app, trouble } = await atTheCashier('13800000003')
  await chooseCard(app)
  await payForCard(app)
  await answerPaySheet(phone, '支付宝', '放弃支付')
  await app.getByText('支付中断').waitFor()

  await payForCard(app)
  await phone.page.getByRole('dialog', { name: '支付宝' }).waitFor()
  // Asked for once the sheet is open, so the requests that led there are spared. The call returns
  // a function that ends this trouble, used further down.
  const reachable = trouble.ask('/detailWithCash', { status: 502 })
  await answerPaySheet(phone, '支付宝', '已扣款，但没有回应')
  await app.getByText('暂时无法确认充值结果').waitFor()
  await button(app, '知道了').tap()
  reachable()
  // The same button as before, but the money has already been taken. It must find the earlier
  // recharge, and the single charge at the end shows that nothing was bought again.
  await payForCard(app)
  await app.getByText('105元余额已到账').waitFor()
  expect(cardCharges(phone)).toEqual([['ALIPAY', 10_000]])
})

test("an unread balance does not pass for the credit, and the order's deadline waits for the recharge", async () => {
  // The balance cannot be read when the cashier opens, so the page has no earlier amount to
  // compare with.
  const { phone, app, model, trouble } = await atTheCashier(undefined, undefined, ({ server }) =>
    server.backend.trouble.ask('/egc/balance', { status: 502 }),
  )
  model.recharges.creditDelay = 3_600_000
  await chooseCard(app)
  await payForCard(app)
  await phone.page.getByRole('dialog', { name: '支付宝' }).waitFor()
  // From here on the balance can be read, but it is the old one. With the credit an hour away, the
  // page must go on waiting and not take that amount for the recharge.
  trouble.clear()
  await answerPaySheet(phone, '支付宝')
  await app.getByText('支付成功，余额到账中…').waitFor()
  // Sixteen minutes are well short of the hour set for the credit, so the recharge is still open
  // when the wait runs out.
  await phone.clock.advance(16 * 60_000)
  await app.getByText('到账超时').waitFor()
  await button(app, '关闭').tap()
  await button(app, '不想等了').tap()
  await callerHears(app, 'onFailed 0')
  // The card has been paid for although the order was given up, and the caller is told of a
  // failure for the order alone.
  expect(cardCharges(phone)).toEqual([['ALIPAY', 10_000]])
})

test('a card that has sold out leaves the offers, and nothing is charged', async () => {
  const { phone, app, model } = await atTheCashier()
  await chooseCard(app)
  // Sells out the ¥100 card after it was chosen, so the page offers it until the purchase is
  // refused.
  model.recharges.cards[0].stock = 0
  await payForCard(app)
  await app.getByText('非常抱歉，商品库存不足，请尝试购买其他商品').waitFor()
  await app.getByRole('dialog').waitFor({ state: 'detached' })
  // The pattern takes in whole labels such as 充200元 and passes over longer texts that merely
  // mention a recharge.
  expect(await app.getByText(/^充\d+元$/).allInnerTexts()).toEqual(['充200元', '充500元'])
  expect(cardCharges(phone)).toEqual([])
})
