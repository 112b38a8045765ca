import { thirdIdOf } from '@table/utils/thirdId'
import { expect, test } from 'vitest'
import { DinerPhone } from '../backend/testing/diner'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { type Phone, phones } from './phone'
import { openOrder, orderStatusIs, pressOrderButton } from './steps/orderDetail'
import { chargesOf, payByWeChat } from './steps/paying'

const shop = phones()
/** Who sees points and gifts, and a deskmate. */
const [ANN, BEN] = ['13800000004', '13800000002']

const salads = { items: [{ linkId: linkIdOf('凯撒沙拉'), quantity: 4, isMenuItem: true }] }

/** A table at which somebody else orders, and the owner of this phone sits too. */
async function deskmates({ page, server }: Phone, seat: string, phoneNumber?: string) {
  await page.evaluate(() => localStorage.setItem('phone-device', JSON.stringify({ id: 'own' })))
  const own = new DinerPhone(server.backend, thirdIdOf('own'))
  const mate = new DinerPhone(server.backend, 'matethirdId')
  if (phoneNumber) own.signIn(phoneNumber)
  await mate.sitDown(seat)
  await own.sitDown(seat)
  await mate.get('updateShoppingCart', salads)
  await mate.get('saveOrder')
  return server.backend.model.orders.find(mate.orderId)!
}

test('a member opens the order that a deskmate has placed and paid, with its points and gifts', async () => {
  const phone = await shop.switchOn()
  await phone.page.evaluate((number) => window.phone.signIn(number), ANN)
  const order = await deskmates(phone, 'A03', ANN)
  const { payments, members } = phone.server.backend.model
  const attempt = payments.begin(payments.purchaseOf(order, members.find(BEN)), 'WXPAY', order.bill.total)
  payments.end(attempt.paymentNum, true)

  const app = await openOrder(phone, order)
  await orderStatusIs(app, '已下单')
  await app.getByText('凯撒沙拉').first().waitFor()
  await app.getByText('集点兑比萨').first().waitFor()
  await app.getByText('满69减10元券').first().waitFor()
})

test('a guest opens the table’s unpaid order and pays it', async () => {
  const phone = await shop.switchOn()
  const order = await deskmates(phone, 'A15')
  const app = await openOrder(phone, order)
  await pressOrderButton(app, '立即支付')
  await payByWeChat(phone, app)
  await expect.poll(() => chargesOf(phone, order.id)).toEqual([['WXPAY', order.bill.total]])
  await app.getByText('凯撒沙拉').first().waitFor()
})
