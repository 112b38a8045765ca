/*
 * Follows diners from a table's code to the menu, in a real phone page with a backend beside it.
 * The journeys differ in what stands in the way: a refused position, a closed restaurant, a code
 * without a table, a guest who signs in just before paying. Taps go through the page, while the
 * last journey also reads the table straight from the backend's model, so what the screen does can
 * be held against what was stored.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { storeCard } from './steps/controls'
import { orderStatusIs } from './steps/orderDetail'
import { cardOf, chooseTab, openOrdersTab } from './steps/orderList'
import { payByWeChat } from './steps/paying'
import { pickCode } from './steps/scan'
import { signInOnSheet } from './steps/signIn'
import { codeOfTable, plusOf, sitDown } from './steps/table'

const restaurant = phones()

test('whoever refuses the position gets to the table once the phone’s settings allow it', async () => {
  const phone = await restaurant.switchOn()
  const { page } = phone
  await page.evaluate(() => window.phone.setLocation(''))
  // The phone is switched on without a code, so that the location can be set before the table's
  // page opens and asks for it.
  await page.goto(phone.server.url + codeOfTable('A03'))
  const app = phone.bundle('QV_Mube_Tableorder')
  await app.getByText('打开LBS').tap()
  await page.getByRole('switch').first().tap()
  await page.getByText('完成').tap()
  await app.getByText('请选择用餐人数').waitFor()
})

test('a closed restaurant leads to those nearby', async () => {
  // The link stays that of A03 except for the store: every SHA001 in it becomes SHA006.
  const phone = await restaurant.switchOn({}, codeOfTable('A03').replaceAll('SHA001', 'SHA006'))
  await phone.bundle('QV_Mube_Tableorder').getByRole('button', { name: '附近餐厅' }).tap()
  await storeCard(phone.bundle('QV_Mube_1'), '人民广场餐厅').waitFor()
})

test('after a code that no table has, the right one is scanned, and the menu leads back to the home screen', async () => {
  const phone = await restaurant.switchOn({}, codeOfTable('Z99'))
  const { page } = phone
  const app = phone.bundle('QV_Mube_Tableorder')
  await app.getByText('没有找到这张餐桌，请重新扫码').waitFor()
  await app.getByRole('button', { name: '扫码点餐' }).tap()
  await pickCode(phone, 'A03桌（先付款）')
  await sitDown(phone)
  await app.getByRole('button', { name: '去结算' }).waitFor()
  await atRest(app)
  await page.evaluate(() => window.phone.back())
  // The list must be exactly home, so one step back has to leave no page of the table behind.
  await expect
    .poll(() => page.evaluate(() => window.phone.routes().map((route) => route.page)))
    .toEqual(['home'])
})

test('a guest who signs in on the way to pay keeps the dishes, and finds the meal among the orders', async () => {
  const phone = await restaurant.switchOn()
  const { page, server } = phone
  const { stores, tables } = server.backend.model
  await page.goto(server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  // A function, so that each poll looks the table up anew in the model.
  const table = () => tables.at(stores[0], 'A03')!
  await app.getByText('沙拉', { exact: true }).first().tap()
  await plusOf(app, '凯撒沙拉').tap()
  await expect.poll(() => table().bill.total).toBe(3200)
  await atRest(app)
  await app.getByRole('button', { name: '去结算' }).tap()
  await app.getByRole('button', { name: /登录会员/ }).tap()
  await signInOnSheet(phone, '13800000003')
  await app.getByRole('group', { name: 'V金抵扣' }).waitFor()
  await atRest(app)
  // Noted before paying; the card among the orders is later found by this same id, so the meal has
  // to keep it from cart to paid order.
  const { id } = table()
  await app.getByRole('button', { name: '去支付' }).last().tap()
  await payByWeChat(phone, app)
  await orderStatusIs(app, '已下单')

  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  const orders = await openOrdersTab(phone)
  await chooseTab(orders, '堂食')
  await cardOf(orders, id).waitFor()
})
