/*
 * Tests the cart that belongs to a table and is shared by everyone sitting there. Taps go through
 * the browser, while the result is mostly read from the server's model of the seat, polled where
 * the request may still be under way. A diner opens the table's address, sits down, and then adds
 * dishes from the menu or the cart. Further tests cover a second diner, slow answers, a gift on
 * the way to the bill and a repeated past order.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { DinerPhone } from '../backend/testing/diner'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { type Phone, phones } from './phone'
import { codeOfTable, plusOf, pressDish, sitDown } from './steps/table'

const restaurant = phones()
const SALAD = '凯撒沙拉'
const MEMBER = '13800000002'

/**
 * Each call switches on another phone, so two calls with the same seat put two diners at one
 * table.
 */
async function scan(seat: string) {
  const phone = await restaurant.switchOn()
  await phone.page.goto(phone.server.url + codeOfTable(seat))
  return phone
}

/** What the restaurant has of the table, and the total in yuan. */
function orderAt({ server }: Phone, seat: string) {
  const { tables, stores } = server.backend.model
  const { bill } = tables.at(stores[0], seat)!
  const dishes = bill.lines.map(({ made, quantity }) => `${made.product.name}×${quantity}`)
  return [...dishes, bill.total / 100]
}

const openCart = async (app: FrameLocator) => {
  // The button's name ends in the number of dishes, as in 购物车，1件餐品, so only its beginning is
  // matched.
  await app.getByRole('button', { name: /^购物车，/ }).tap()
  const cart = app.getByRole('dialog', { name: '购物车', exact: true })
  await cart.waitFor()
  return cart
}

const dishIn = (cart: Awaited<ReturnType<typeof openCart>>, name: string) =>
  cart.getByRole('listitem', { name, exact: true })

// The same steps run at two tables that differ in the last button: one goes on to paying, the
// other to placing the order.
test.each([
  ['A03', '去支付'],
  ['A15', '去下单'],
])('at %s a guest fills the cart, clears it, fills it again and goes on to %s', async (seat, next) => {
  const phone = await scan(seat)
  const app = await sitDown(phone)
  await pressDish(app, '沙拉', SALAD)
  const cart = await openCart(app)
  const salad = dishIn(cart, SALAD)
  for (const _ of [1, 2, 3]) await salad.getByRole('button', { name: '增加' }).tap()
  await salad.getByRole('button', { name: '减少' }).tap()
  // One from the menu, three more and one less make 3, at 32 yuan each 96. The taps reach the
  // server later than the page, hence the poll.
  await expect.poll(() => orderAt(phone, seat)).toEqual([`${SALAD}×3`, 96])

  await cart.getByRole('button', { name: '清空购物车' }).tap()
  await app.getByRole('button', { name: '确认', exact: true }).tap()
  // An emptied cart closes by itself. Waiting for that lets the model be read once right after.
  await cart.waitFor({ state: 'detached' })
  expect(orderAt(phone, seat)).toEqual([0])

  await plusOf(app, SALAD).tap()
  await app.getByRole('button', { name: '购物车，1件餐品' }).waitFor()
  await app.getByRole('button', { name: '去结算' }).tap()
  await app.getByRole('button', { name: next }).waitFor()
})

test('a mate goes straight to the menu, sees what the other adds, and cannot clear it meanwhile', async () => {
  const first = await scan('A03')
  const ann = await sitDown(first)
  const second = await scan('A03')
  // No sitDown here: the first diner has already opened the table, so the second lands on the menu
  // at once.
  const ben = second.bundle('QV_Mube_Tableorder')
  await ben.getByText('沙拉', { exact: true }).first().waitFor()

  await pressDish(ann, '沙拉', SALAD)
  await ben.getByRole('button', { name: /刷新/ }).first().tap()
  await ben.getByRole('button', { name: '购物车，1件餐品' }).waitFor()
  const cart = await openCart(ben)
  await dishIn(cart, SALAD).waitFor()
  await cart.getByText('2人同桌点餐中').waitFor()
  await cart.getByRole('button', { name: '清空购物车' }).tap()
  await ben.getByRole('button', { name: '确认', exact: true }).tap()
  // The refusal comes only after the confirmation, and the dish must still be in the order
  // afterwards.
  await ben.getByText('同桌正在点餐中，无法清空购物车').waitFor()
  expect(orderAt(first, 'A03')).toEqual([`${SALAD}×1`, 32])
})

test('on a slow line every tap counts, and the bill waits for all of them', async () => {
  const phone = await scan('A03')
  const app = await sitDown(phone)
  await pressDish(app, '沙拉', SALAD)
  await app.getByRole('button', { name: '购物车，1件餐品' }).waitFor()
  // Set only once the first dish has arrived, so that just the following changes are slow. They
  // are still under way when the bill is asked for: 1 + 1 + 1 - 1 = 2 salads, and 2 × 32 = 64.
  phone.server.backend.trouble.ask('updateShoppingCart', { delay: 1500 })
  await plusOf(app, SALAD).tap()
  await plusOf(app, SALAD).tap()
  const card = app.getByRole('group', { name: SALAD, exact: true }).first()
  await card.getByRole('button', { name: '减少' }).tap()
  await app.getByRole('button', { name: '去结算' }).tap()
  await app.getByRole('status', { name: '应付金额' }).filter({ hasText: '64' }).waitFor()
})

test('whoever has ordered enough chooses a gift on the way to the bill', async () => {
  const phone = await scan('A03')
  const app = await sitDown(phone)
  await pressDish(app, '沙拉', SALAD)
  const cart = await openCart(app)
  for (const _ of [1, 2, 3, 4]) await dishIn(cart, SALAD).getByRole('button', { name: '增加' }).tap()
  // Five salads are 160 yuan and the bill takes off 12. The gift is offered from 150 although 148
  // remain, so it goes by the amount before the reduction.
  await expect.poll(() => orderAt(phone, 'A03')).toEqual([`${SALAD}×5`, 148])
  await app.getByRole('button', { name: '去结算' }).tap()
  await app.getByText('已满¥150，选一份赠品').waitFor()
  await app.getByRole('radio', { name: '芒果布丁' }).tap()
  await app.getByRole('button', { name: '确认', exact: true }).tap()
  // The gift is a line of its own that adds nothing to the total.
  await expect.poll(() => orderAt(phone, 'A03')).toEqual([`${SALAD}×5`, '芒果布丁×1', 148])
  await app.getByRole('button', { name: '去支付' }).waitFor()
})

test('a meal from the past is ordered once more, and lies in the open cart', async () => {
  const phone = await restaurant.switchOn()
  const { backend } = phone.server
  const { payments, tables, members } = backend.model
  // The earlier meal is made directly against the backend, without a browser. Signing in comes
  // before sitting down so that the order is the member's, and saveOrder before the payment, which
  // needs an order to refer to. It takes place at A05, so the cart at A03 starts out empty.
  const past = new DinerPhone(backend, 'yesterday')
  past.signIn(MEMBER)
  await past.sitDown('A05')
  const items = [{ linkId: linkIdOf(SALAD), quantity: 2, isMenuItem: true }]
  await past.get('updateShoppingCart', { items })
  await past.get('saveOrder')
  const order = tables.find(past.orderId)!.order!
  const attempt = payments.begin(payments.purchaseOf(order, members.find(MEMBER)), 'WXPAY', order.bill.total)
  payments.end(attempt.paymentNum, true)

  await phone.page.evaluate((member) => window.phone.signIn(member), MEMBER)
  await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  await app.getByRole('button', { name: '历史订单' }).tap()
  await app
    .getByRole('button', { name: /再来一单/ })
    .first()
    .tap()
  // openCart is not used, because the repeated order has to open the cart by itself.
  const cart = app.getByRole('dialog', { name: '购物车', exact: true })
  await dishIn(cart, SALAD).waitFor()
  expect(orderAt(phone, 'A03')[0]).toBe(`${SALAD}×2`)
})
