/*
 * Takes a table from a filled cart to a paid order, and through what can go wrong between:
 * deskmates who change the bill, lost or slow answers, ended logins, a closing restaurant. Usually
 * a mate fills the cart by calling the backend directly, while the diner under test taps through
 * the app. The seat decides the flow: bills at A03 to A06 and A08 are paid at once, whereas A15
 * and A16 order first and pay afterwards. Faults are set in the backend just before the step they
 * should hit. The outcome is read twice, on the screen and in the backend's tables and charges.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { DinerPhone } from '../backend/testing/diner'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { swipeBack } from './finger'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { orderStatusIs } from './steps/orderDetail'
import { cashierIsReady, chargesOf, payButton, payByWeChat } from './steps/paying'
import { closeLogin } from './steps/signIn'
import { codeOfTable } from './steps/table'

const shop = phones()
const cake = '栗子蒙布朗'
const MEMBER = '13800000001'
const WITHOUT_CARD = '13800000002'

/**
 * One entry of quantity 1 for each name, so a name given twice makes two entries.
 */
const dishes = (...names: string[]) => ({
  items: names.map((name) => ({ linkId: linkIdOf(name), quantity: 1, isMenuItem: true })),
})

/** A phone on the menu of a table at which a mate has chosen something. */
async function arrive(
  seat: string,
  { member, chosen = ['凯撒沙拉'] }: { member?: string; chosen?: string[] } = {},
) {
  const phone = await shop.switchOn()
  const { backend } = phone.server
  // The mate has no page. It talks to the backend as a second diner at the same seat, and its
  // orderId later leads to the table.
  const mate = new DinerPhone(backend, `mate${seat}`)
  await mate.sitDown(seat)
  // Done before the app opens, so the menu already finds the dishes there. An empty list leaves
  // the cart untouched.
  if (chosen.length > 0) await mate.get('updateShoppingCart', dishes(...chosen))
  const app = await openMenu(phone, seat, member)
  return { phone, backend, mate, app }
}

async function openMenu(phone: Phone, seat: string, member?: string) {
  // The sign-in comes before the page is opened, so the app starts with the member already known.
  if (member) await phone.page.evaluate((number) => window.phone.signIn(number), member)
  await phone.page.goto(phone.server.url + codeOfTable(seat))
  const app = phone.bundle('QV_Mube_Tableorder')
  await app.getByRole('button', { name: '去结算' }).waitFor()
  return app
}

/**
 * A string matches any button whose name contains it, and of several matches the last in the
 * document is tapped. Where a longer name could be caught, use an exact locator instead.
 */
const press = (app: FrameLocator, name: string | RegExp) => app.getByRole('button', { name }).last().tap()
const total = (app: FrameLocator) => app.getByRole('status', { name: '应付金额' })
/**
 * Looked up at each call, so a poll sees the table as it is now. The order on it may still be
 * undefined.
 */
const tableOf = ({ server }: Phone, { orderId }: DinerPhone) => server.backend.model.tables.find(orderId)!

test('two diners are at the cashier with the bill of a table: it is paid once, and both end as paid', async () => {
  const { phone: ann, mate, app: annsApp } = await arrive('A15')
  const ben = await shop.switchOn()
  const bensApp = await openMenu(ben, 'A15')
  await press(annsApp, '去结算')
  await press(annsApp, '去下单')
  await annsApp.getByText('结算订单').waitFor()
  await press(bensApp, '去结算')
  await press(bensApp, '去结账')
  // Both are brought to the cashier before either pays; otherwise the second would not have an
  // open cashier to be overtaken at.
  for (const app of [annsApp, bensApp]) {
    await app.getByText('全部完成').waitFor()
    await press(app, '去支付')
    await cashierIsReady(app)
  }
  await payByWeChat(ann, annsApp)
  await orderStatusIs(annsApp, '已下单')
  // His cashier looks by itself whether somebody has paid.
  await orderStatusIs(bensApp, '已下单')
  const { order } = tableOf(ann, mate)
  // The whole list is compared, so a second charge by the other diner would fail here.
  expect(chargesOf(ann, mate.orderId)).toEqual([['WXPAY', order!.bill.total]])
})

test('a bill to which a deskmate has added is shown anew before it is paid, and a double tap pays once', async () => {
  const { phone, mate, app } = await arrive('A03', { member: MEMBER })
  await press(app, '去结算')
  // The model counts in hundredths: 3200 there reads 32 on the page.
  await expect.poll(() => total(app).innerText()).toContain('32')
  // What the page still asks for brings the order along.
  await atRest(app)
  // The bill on the screen is now out of date: it says 32 while the table already holds the cake
  // as well.
  await mate.get('updateShoppingCart', dishes(cake))
  await app.getByText('刷新').last().waitFor()
  await press(app, '去支付')
  await press(app, '继续支付')
  await app.getByText('订单有更新').waitFor()
  await press(app, '知道了')
  await expect.poll(() => total(app).innerText()).toContain('64')
  // The first attempt to pay has shown the new total and must not have placed an order.
  expect(tableOf(phone, mate).order).toBeUndefined()

  // Long after the mate has finished: a dish at a special price, and at once the payment.
  await phone.clock.advance(40_000)
  await atRest(app)
  await app.getByRole('listitem', { name: '脆炸洋葱圈' }).getByRole('button', { name: '增加' }).tap()
  // Tapped directly because press taps once, and here the second tap is the point.
  await app.getByRole('button', { name: '去支付' }).dblclick()
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')
  // Salad and cake make 6400, the onion rings add 1200: one charge of 7600, although the button
  // was tapped twice.
  expect(chargesOf(phone, mate.orderId)).toEqual([['WXPAY', 6400 + 1200]])
})

test('V-gold pays for all of it, and the order’s page opens although the kitchen has not confirmed', async () => {
  const { phone, backend, mate, app } = await arrive('A04', { member: MEMBER })
  backend.model.stores[0].news = 'busy'
  await press(app, '去结算')
  await app.getByRole('group', { name: 'V金抵扣' }).getByRole('button').last().tap()
  // 3200 of V-gold covers the bill of 3200 completely, which is why ¥0 is awaited below.
  await app.getByRole('radio').filter({ hasText: '3200V金抵扣' }).tap()
  await press(app, '确定')
  await expect.poll(() => total(app).innerText()).toContain('¥0')
  await press(app, '去支付')
  await app.getByText('订单详情').last().waitFor()
  expect(await app.getByText('失败').count()).toBe(0)
  // The order counts as paid although the list of charges stays empty: with nothing left to pay,
  // WeChat is not involved.
  expect(tableOf(phone, mate).order?.paidAt).toBeDefined()
  expect(chargesOf(phone, mate.orderId)).toEqual([])
})

test('whoever gives up a login that has ended goes on as a guest, and reads which offer went', async () => {
  const { phone, backend, mate, app } = await arrive('A04', { member: MEMBER })
  await press(app, '去结算')
  await app.getByRole('group', { name: 'V金抵扣' }).getByRole('button').last().tap()
  await app.getByRole('radio').filter({ hasText: '3200V金抵扣' }).tap()
  await press(app, '确定')
  await expect.poll(() => total(app).innerText()).toContain('¥0')
  // The fault hits one saveOrder, so the second attempt, made as a guest, gets through.
  backend.trouble.ask('saveOrder', { expired: true, times: 1 })
  await press(app, '去支付')
  await press(app, '重新登录')
  await closeLogin(phone)
  await app.getByText('V金抵扣：需登录后使用').waitFor()
  // Without the login the V-gold falls away, and the total rises from 0 back to 32 before anything
  // is paid.
  await expect.poll(() => total(app).innerText()).toContain('32')
  await press(app, '去支付')
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')
  expect(chargesOf(phone, mate.orderId)).toEqual([['WXPAY', 3200]])
})

test('whoever gives up a login at the cashier goes back to the bill as a guest, without another question', async () => {
  const { phone, backend, mate, app } = await arrive('A15', { member: MEMBER })
  await press(app, '去结算')
  await press(app, '去下单')
  await app.getByText('全部完成').waitFor()
  await press(app, '去支付')
  await cashierIsReady(app)
  // The sessions end only when the cashier is already open, so the tap on its pay button is what
  // meets the ended login.
  backend.model.sessions.endAll(backend.model.members.find(MEMBER)!)
  await payButton(app).tap()
  await closeLogin(phone)
  await press(app, '返回')
  await press(app, '确认')
  await app.getByText('登录查看可用优惠').waitFor()
  await press(app, '去支付')
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')
  expect(chargesOf(phone, mate.orderId)).toEqual([['WXPAY', 3200]])
})

test('the membership card is charged once it is agreed to, and stays ticked when the server keeps it', async () => {
  const { phone, backend, mate, app } = await arrive('A05', { member: WITHOUT_CARD })
  await press(app, '去结算')
  const card = app.getByRole('checkbox', { name: '购买尊享卡' })
  const agreement = app.getByRole('checkbox', { name: '同意尊享卡服务协议' })
  await card.tap()
  await press(app, '去支付')
  await app.getByText('请勾选服务协议').waitFor()
  // Ticking the card alone must not raise the bill; the message above shows that the tap on pay
  // has been dealt with by now.
  expect(tableOf(phone, mate).bill.total).toBe(3200)
  await agreement.tap()
  // 3200 for the salad and 1800 for the card make 5000, shown as 50.
  await expect.poll(() => tableOf(phone, mate).bill.total).toBe(3200 + 1800)
  await expect.poll(() => total(app).innerText()).toContain('50')

  backend.trouble.ask('purchasePrimeCard', { error: { code: '400', message: '暂时不能取消' } })
  await card.tap()
  // The refusal has to be on the screen first. Checked earlier, the tick could still be there
  // simply because no answer had come.
  await app.getByText('暂时不能取消').first().waitFor()
  expect(await card.getAttribute('aria-checked')).toBe('true')
  expect(await total(app).innerText()).toContain('50')
})

test.each([
  ['is paid first', 'A05', '去支付', '请勾选服务协议'],
  ['is paid later', 'A16', '去下单', '您已选购尊享卡，请先同意服务协议'],
])(
  'a card ticked in the cart is not dropped in silence where an order %s',
  async (_case, seat, next, told) => {
    const { phone, mate, app } = await arrive(seat, { member: WITHOUT_CARD })
    await app.getByRole('button', { name: /^购物车，/ }).tap()
    await app.getByRole('checkbox', { name: '随单开通尊享卡' }).tap()
    // Here the card is on the bill from the cart onwards, before any agreement, unlike a card
    // ticked on the bill's own page.
    await expect.poll(() => tableOf(phone, mate).bill.total).toBe(3200 + 1800)
    await press(app, '去结算')
    const agreement = app.getByRole('checkbox', { name: '同意尊享卡服务协议' })
    await agreement.waitFor()
    expect(await agreement.getAttribute('aria-checked')).toBe('false')
    await press(app, next)
    await app.getByText(told).waitFor()
    // The refused tap must leave no order, neither where payment comes first nor where it comes
    // later.
    expect(tableOf(phone, mate).order).toBeUndefined()
    await agreement.tap()
    // The same button is pressed again next, so the agreement must have taken hold by then or the
    // message would simply return.
    await expect.poll(() => agreement.getAttribute('aria-checked')).toBe('true')
    await press(app, next)
    // Read from the order and not from the cart: the card has to survive the step that places it.
    await expect.poll(() => tableOf(phone, mate).order?.bill.total).toBe(3200 + 1800)
  },
)

test('a deskmate’s card without agreement is left out, and the new total is seen before the cashier', async () => {
  const { phone, mate, app } = await arrive('A05', { member: MEMBER })
  // The mate puts the card on the shared bill with consentAgreement 0, so the diner sees 50
  // without having chosen it.
  await mate.get('validateBuyPrimeCard', { value: '1', consentAgreement: 0 })
  await press(app, '去结算')
  await expect.poll(() => total(app).innerText()).toContain('50')
  await press(app, '去支付')
  await app.getByText('订单有更新').waitFor()
  await press(app, '知道了')
  // The card's 1800 is gone again: 5000 becomes 3200, and that is also the one charge at the end.
  await expect.poll(() => total(app).innerText()).toContain('32')
  await press(app, '去支付')
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')
  expect(chargesOf(phone, mate.orderId)).toEqual([['WXPAY', 3200]])
})

test('the answer to an order for the kitchen is lost: it was placed once, and the diner goes on to the bill', async () => {
  const { phone, backend, mate, app } = await arrive('A16')
  await press(app, '去结算')
  // The answer is lost but the order is placed, so the app has to find that out rather than place
  // it again.
  backend.trouble.ask('saveOrder', { lost: true, times: 1 })
  await press(app, '去下单')
  await app.getByText('结算订单').waitFor()
  // One line with quantity 1: the mate's single salad was ordered a single time.
  expect(tableOf(phone, mate).bill.lines.map(({ quantity }) => quantity)).toEqual([1])
})

test.each([
  ['A03', '去支付'],
  ['A16', '去下单'],
])(
  'the restaurant closes with dishes in the cart of %s: the diner is told, and nothing is ordered',
  async (seat, next) => {
    const { phone, backend, mate, app } = await arrive(seat)
    await press(app, '去结算')
    await atRest(app)
    // The hours change only once the page is at rest, so it was drawn while the store still took
    // orders and the refusal comes with the tap.
    Object.assign(backend.model.stores[0], { opens: '09:00', closes: '11:00' })
    await press(app, next)
    await app.getByText('餐厅已打烊，暂时不能下单').waitFor()
    expect(tableOf(phone, mate).order).toBeUndefined()
  },
)

test('whoever goes back while the order is being placed stays on the menu, and pays later', async () => {
  const { phone, backend, mate, app } = await arrive('A06')
  await press(app, '去结算')
  await atRest(app)
  // Four seconds of delay keep the request on its way long enough for the swipe back to happen
  // before its answer.
  backend.trouble.ask('saveOrder', { delay: 4000, times: 1 })
  await press(app, '去支付')
  await swipeBack(phone.page)
  // The order was placed in spite of the swipe. This waits until the table has been opened again,
  // so that the clock below does not run against an unpaid order.
  await expect.poll(() => tableOf(phone, mate).reopenedBy).toBeDefined()
  await atRest(app)
  // No time to pay runs out meanwhile.
  await phone.clock.advance(20 * 60_000)
  await press(app, '去结算')
  await press(app, '去支付')
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')
})

test('whoever goes back while the kitchen gets the order stays on the menu too', async () => {
  const { phone, backend, app } = await arrive('A16')
  await press(app, '去结算')
  await atRest(app)
  backend.trouble.ask('saveOrder', { delay: 4000, times: 1 })
  await press(app, '去下单')
  await swipeBack(phone.page)
  // Where the kitchen has the order already, it stands: the diner is told so and remains on the
  // menu.
  await app.getByText('餐品已下单').waitFor()
  await app.getByRole('button', { name: '去结算' }).waitFor()
})

/** Ends on the page of the unpaid order. */
async function giveUpAtCashier(app: FrameLocator) {
  // Needs a seat where the order is paid at once, since the bill has to offer 去支付, and a cart that
  // is not empty.
  await press(app, '去结算')
  await press(app, '去支付')
  await cashierIsReady(app)
  await press(app, '返回')
  // Exact, unlike press, so a longer name that contains these signs is not taken.
  await app.getByRole('button', { name: '确认', exact: true }).tap()
  await app.getByRole('button', { name: '立即支付' }).waitFor()
}

test('whoever gives up at the cashier finds the unpaid order, in the place of the whole visit', async () => {
  const { phone, app } = await arrive('A06')
  await giveUpAtCashier(app)
  const pages = await phone.page.evaluate(() => window.phone.routes().map(({ page }) => page))
  // Menu, bill and cashier have left the list, so one step back from the order leads home.
  expect(pages).toEqual(['home', '@/qv/orderDetails/detail'])
})

test('the phone’s next customer finds the same table, and a bill without the former one’s V-gold', async () => {
  const { phone, mate, app } = await arrive('A07', { member: MEMBER })
  await press(app, '去结算')
  await app.getByRole('group', { name: 'V金抵扣' }).getByRole('button').last().tap()
  await app.getByRole('radio').filter({ hasText: '3200V金抵扣' }).tap()
  await press(app, '确定')
  // The bill must have reached 0 before the customer changes; otherwise the 3200 below would prove
  // nothing.
  await expect.poll(() => tableOf(phone, mate).bill.total).toBe(0)
  // The other member signs in while the table's page stays open, so the page itself has to notice
  // the change.
  await phone.page.evaluate((number) => window.phone.signIn(number), WITHOUT_CARD)
  await expect.poll(() => tableOf(phone, mate).bill.total).toBe(3200)
  await app.getByRole('button', { name: '去结算' }).waitFor()
})

test('an order that a deskmate has made a cart again says so on its page', async () => {
  const { phone, mate, app } = await arrive('A08')
  await giveUpAtCashier(app)
  // A new dish turns the unpaid order back into a cart, while the diner's page still offers to pay
  // for it.
  await mate.get('updateShoppingCart', dishes(cake))
  await app.getByRole('button', { name: '立即支付' }).tap()
  await cashierIsReady(app)
  await payButton(app).tap()
  await app.getByText('本桌还在点餐').waitFor()
  // The cashier opened, but the attempt to pay was turned down before any charge was made.
  expect(chargesOf(phone, mate.orderId)).toEqual([])
})
