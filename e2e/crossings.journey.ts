/*
 * Follows one coupon across separate parts of the app: it is won in the slot game, spent on a bill
 * at a table, and the paid order is then looked up in the order list. The backend model is trimmed
 * first so that the draw can have one outcome, and the table's bill is read from the model between
 * the taps.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { applyCoupon, centre, closeCentre } from './steps/coupons'
import { orderStatusIs } from './steps/orderDetail'
import { cardOf, chooseTab, openOrdersTab } from './steps/orderList'
import { chargesOf, payByWeChat } from './steps/paying'
import { codeOfTable, plusOf, sitDown } from './steps/table'

const { switchOn } = phones()
const number = '13800000001'
const prize = '满39减5元券'

test('a coupon won in a game pays for a meal at the table, which is found among the orders', async () => {
  const phone = await switchOn()
  const { page, server, bundle } = phone
  const { members, stores, lotteries, tables } = server.backend.model
  // The wallet is emptied in place, so the coupon used at the table can only be the one that the
  // game gave.
  members.find(number)!.coupons.length = 0
  const lottery = lotteries.find('slot')!
  // With one prize left in the lottery, the draw cannot bring anything else.
  lottery.prizes = lottery.prizes.filter(({ name }) => name === prize)

  await page.waitForFunction(() => window.phone)
  await page.evaluate((who) => window.phone.signIn(who), number)
  await page.getByRole('button', { name: '好运转转转' }).tap()
  const game = bundle('QV_MUBE_MKT_COUPON_GROUP')
  await game.getByText('还剩3次机会').waitFor()
  await atRest(game)
  await game.getByRole('button', { name: '立即抽奖' }).tap()
  await game.getByRole('dialog', { name: `恭喜获得 ${prize}` }).waitFor()

  await page.goto(server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  // Looked up anew with each call, so that polling sees the bill as it is now and not as it was
  // when the table was first found.
  const table = () => tables.at(stores[0], 'A03')!
  await app.getByText('沙拉', { exact: true }).first().tap()
  for (const _ of [1, 2]) await plusOf(app, '凯撒沙拉').tap()
  // Two salads at 32 make 6400. The bill has to hold both before the coupon is used, since one
  // salad alone would stay under its threshold of 39.
  await expect.poll(() => table().bill.total).toBe(6400)
  await atRest(app)
  await app.getByRole('button', { name: /张券/ }).first().tap()
  await centre(app).getByRole('tab', { name: '我的优惠券' }).tap()
  await applyCoupon(app, prize)
  await closeCentre(app)

  await app.getByRole('button', { name: '去结算' }).tap()
  await expect.poll(() => app.getByRole('status', { name: '应付金额' }).innerText()).toContain('59')
  await atRest(app)
  // The order's id is taken from the table before the payment, and it serves afterwards to find
  // the charge and the card in the list. The charge is 6400 - 500 = 5900.
  const { id: orderId } = table()
  await app.getByRole('button', { name: '去支付' }).last().tap()
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')
  expect(chargesOf(phone, orderId)).toEqual([['WXPAY', 5900]])

  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  const orders = await openOrdersTab(phone)
  await chooseTab(orders, '堂食')
  await cardOf(orders, orderId).waitFor()
})
