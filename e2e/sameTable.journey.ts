/*
 * Lets several diners share table A03 and checks that their cart, order and payment stay one. The
 * mate is a DinerPhone that talks to the backend without a screen, while the phones under test run
 * in the browser. joinMate seats the mate first and then brings a phone to the same table. From
 * there a journey changes the table from one side and waits for the other side's page to follow,
 * then reads the backend's model for what was really ordered or charged.
 */
import { expect, test } from 'vitest'
import { cancelOrder } from '../backend/model/afterSales'
import { DinerPhone } from '../backend/testing/diner'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { orderStatusIs } from './steps/orderDetail'
import { cashierIsReady, chargesOf, payButton, payByWeChat } from './steps/paying'
import { codeOfTable, plusOf } from './steps/table'

const shop = phones()
const dish = '栗子蒙布朗'

/** Scans the code of a table at which somebody sits already. */
async function joinMate() {
  const phone = await shop.switchOn()
  const { backend } = phone.server
  const mate = new DinerPhone(backend, 'matethirdId')
  // The mate sits down before the code is scanned, so the phone joins a table that is already open
  // instead of opening one.
  await mate.sitDown('A03')
  await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = phone.bundle('QV_Mube_Tableorder')
  await app.getByText(dish).first().waitFor()
  // A row that arrives late would move the dishes, and the next tap on a plus would miss.
  await atRest(app)
  return { phone, backend, mate, app }
}

/**
 * Gives one number per cart line, so both a doubled quantity, [2], and a doubled line, [1, 1],
 * would differ from [1].
 */
const piecesOf = ({ server }: Phone, { orderId }: DinerPhone) =>
  server.backend.model.tables.find(orderId)!.cart.lines.map(({ quantity }) => quantity)

test('a dish whose answer is lost is ordered once, after the diner has tried again', async () => {
  const { phone, backend, mate, app } = await joinMate()
  // The backend carries out the change but its answer never arrives: the cart holds the dish below
  // while the phone still reports a bad network.
  backend.trouble.ask('updateShoppingCart', { lost: true, times: 1 })
  await plusOf(app, dish).tap()
  await app.getByText('网络不稳定').waitFor()
  expect(piecesOf(phone, mate)).toEqual([1])
  await phone.clock.advance(4000)
  await app.getByRole('button', { name: '再试一下', exact: true }).tap()
  await app.getByText('网络不稳定').waitFor({ state: 'hidden' })
  // Trying again sends a change that the backend has already made; it must be recognised and not
  // added a second time.
  expect(piecesOf(phone, mate)).toEqual([1])
})

test.each([
  ['paid', '已下单'],
  ['cancelled', '未支付已关闭'],
])('when a mate has %s the order, its page takes the place of the menu', async (end, status) => {
  const { backend, mate, app } = await joinMate()
  await mate.get('updateShoppingCart', { items: [{ linkId: linkIdOf(dish), quantity: 1, isMenuItem: true }] })
  await mate.get('saveOrder')
  const { payments, tables } = backend.model
  const order = tables.find(mate.orderId)!.order!
  if (end === 'cancelled') cancelOrder(backend.model, order, '不想要了')
  else {
    // The payment is begun and ended in the model on behalf of another member, so the phone under
    // test has no part in it and must learn of it from the server.
    const buyer = backend.model.signIn('13800000002').session.member
    const attempt = payments.begin(payments.purchaseOf(order, buyer), 'WXPAY', order.bill.total)
    payments.end(attempt.paymentNum, true)
  }
  // A paid order brings its page by itself; for a cancelled one the diner first taps through to
  // it.
  if (end === 'cancelled') await app.getByRole('button', { name: '查看订单' }).tap()
  await orderStatusIs(app, status)
})

test('without the broker the phones of a table learn by asking, and its order is paid once', async () => {
  const { phone: ann, backend, mate, app: annsApp } = await joinMate()
  const ben = await shop.switchOn({}, codeOfTable('A03'))
  const bensApp = ben.bundle('QV_Mube_Tableorder')
  await bensApp.getByText(dish).first().waitFor()
  await atRest(bensApp)
  // New connections are refused and the open ones cut, so from here on no phone can be told of a
  // change by push.
  backend.trouble.ask('/mqtt', { dropped: true })
  backend.broker.dropAll()

  const cartOf = (app: typeof annsApp, pieces: number) =>
    app.getByRole('button', { name: `购物车，${pieces}件餐品` })
  await plusOf(annsApp, dish).tap()
  await cartOf(annsApp, 1).waitFor()
  await plusOf(bensApp, dish).tap()
  await cartOf(bensApp, 2).waitFor()
  await annsApp.getByRole('button', { name: '去结算' }).tap()
  // 64 is two dishes at 32, so Ann's phone has learned of Ben's dish by asking.
  await annsApp.getByRole('status', { name: '应付金额' }).filter({ hasText: '64' }).waitFor()
  await atRest(annsApp)
  await annsApp.getByRole('button', { name: '去支付' }).tap()
  await payByWeChat(ann, annsApp)
  await orderStatusIs(annsApp, '已下单')

  // Ben orders again after the table has paid. His dish must not slip into the closed order; he is
  // told that it will not be served.
  await plusOf(bensApp, dish).tap()
  await bensApp.getByText(`您选的1份${dish}还没有下单，不会上桌`).waitFor()
  await bensApp.getByRole('button', { name: '查看订单' }).tap()
  await orderStatusIs(bensApp, '已下单')
  // Charges are in fen: 6400 is the 64 yuan shown before, taken in one payment.
  expect(chargesOf(ann, mate.orderId)).toEqual([['WXPAY', 6400]])
})

test('who has chosen nothing pays for the table, and hears of a dish that comes late', async () => {
  const { phone, mate, app } = await joinMate()
  const add = () =>
    mate.get('updateShoppingCart', { items: [{ linkId: linkIdOf(dish), quantity: 1, isMenuItem: true }] })
  const pay = async () => {
    // By now the mate has finished choosing.
    await phone.clock.advance(31_000)
    await app.getByRole('button', { name: '去支付' }).tap()
  }
  await add()
  await app.getByRole('button', { name: /^购物车/ }).tap()
  await app.getByRole('dialog', { name: '购物车', exact: true }).waitFor()
  await app.getByRole('button', { name: '去结算' }).tap()
  await app.getByRole('status', { name: '应付金额' }).filter({ hasText: '32' }).waitFor()
  await pay()
  await cashierIsReady(app)
  // The dish is added while the cashier already stands at 32 yuan. Paying must then be refused,
  // because the sum on the screen no longer matches the order.
  await add()
  await payButton(app).tap()
  await app.getByText('订单金额已变化').waitFor()
  await app.getByText('订单有更新').waitFor()
  await app.getByRole('button', { name: '知道了' }).tap()
  await app.getByRole('status', { name: '应付金额' }).filter({ hasText: '64' }).waitFor()
  // The mate has just chosen again, so the clock has to move on once more before the order can be
  // paid.
  await pay()
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')
  // One charge for the new sum shows that the refused attempt at 32 yuan took nothing.
  expect(chargesOf(phone, mate.orderId)).toEqual([['WXPAY', 6400]])
})
