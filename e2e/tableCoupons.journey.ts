/*
 * Covers coupons at a table: claiming, using, taking off, exchanging and replacing them, and what
 * happens when a dish is sold out or a deskmate has used one first. Most tests start from a
 * signed-in member at A03, open the coupon centre on one of its tabs and press a button on a
 * coupon's card. The card's button or a message tells when a step is done, and the table's bill in
 * the server's model then gives the amounts, in hundredths of a yuan.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { DinerPhone } from '../backend/testing/diner'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { phones } from './phone'
import { sellOut } from './steps/cart'
import { applyCoupon, centre, closeCentre, couponCard } from './steps/coupons'
import { signInOnSheet } from './steps/signIn'
import { codeOfTable, plusOf, sitDown } from './steps/table'

const restaurant = phones()
const number = '13800000001'

/** At a table where one pays later. */
async function sitDownAsMember(phoneNumber = number) {
  const phone = await restaurant.switchOn({ motion: true })
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((member) => window.phone.signIn(member), phoneNumber)
  const { tables, stores } = phone.server.backend.model
  await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  const table = () => tables.at(stores[0], 'A03')!
  return { phone, app, table }
}

async function openCentre(app: FrameLocator, tab: string) {
  // The name of this button counts the coupons still to be claimed, so it can be found only while
  // there are some.
  await app.getByRole('button', { name: /张券待领取/ }).tap()
  await centre(app).getByRole('tab', { name: tab }).tap()
}

/**
 * Several cards carry buttons of the same name, so the search stays within the card of one coupon.
 */
const press = (app: FrameLocator, coupon: string, name: string) =>
  couponCard(app, coupon).getByRole('button', { name, exact: true }).tap()

test('a member claims coupons at the table, uses one on the order and takes it off again', async () => {
  const { app, table } = await sitDownAsMember()
  await app.getByText('沙拉', { exact: true }).first().tap()
  for (const _ of [1, 2]) await plusOf(app, '凯撒沙拉').tap()
  // Two salads at 3200 each. The coupon asks for 59 yuan, so the server must have both before it
  // is applied.
  await expect.poll(() => table().bill.foodTotal).toBe(6400)

  await openCentre(app, '领券')
  await app.getByRole('button', { name: '一键领取' }).tap()
  await app.getByText(/成功领取\d张券/).waitFor()
  await applyCoupon(app, '满59减8元券')
  expect(table().bill.total).toBe(5600)
  await press(app, '满59减8元券', '取消使用')
  await app.getByRole('button', { name: '确认取消' }).tap()
  // Taking a coupon off needs a confirmation. The card's return to 立即使用 shows that the order has
  // let go of it, and the full 6400 is due again.
  await couponCard(app, '满59减8元券').getByRole('button', { name: '立即使用' }).waitFor()
  expect(table().bill.total).toBe(6400)
  await closeCentre(app)
})

test('a coupon for V-gold brings what replaces its sold-out dish; another one lets the diner choose', async () => {
  const { phone, app, table } = await sitDownAsMember()
  // Has to happen before the coupon is used, since using it is the moment when the replacement is
  // offered.
  sellOut(phone, '盐酥鸡米花')
  await openCentre(app, 'V金券')
  await press(app, '盐酥鸡米花兑换券', '去兑换')
  await app.getByText('兑换成功').waitFor()
  await press(app, '盐酥鸡米花兑换券', '立即使用')
  await app.getByText('盐酥鸡米花更换为香煎饺子').waitFor()
  // What can be claimed is answered before the coupons that the order has now.
  phone.server.backend.trouble.ask('/queryAvailableCounpons', { delay: 1000, times: 1 })
  await app.getByRole('button', { name: '确认使用' }).tap()
  // The button turns only when the coupon is on the order, so the cart can be read right after
  // without polling.
  await couponCard(app, '盐酥鸡米花兑换券').getByRole('button', { name: '取消使用' }).waitFor()
  const lines = () => table().cart.lines.map(({ made }) => made.product.name)
  expect(lines()).toEqual(['香煎饺子'])

  await centre(app).getByRole('tab', { name: '我的优惠券' }).tap()
  await press(app, '买比萨加9元换购小食', '立即使用')
  // A dish's group may hold several buttons, and the last one adds it.
  const addTo = (dish: string) => app.getByRole('group', { name: dish }).getByRole('button').last().tap()
  await addTo('夏威夷风光比萨')
  // The pizza opens a sheet that has to be confirmed, whereas the cheese sticks further down are
  // added with a single tap.
  await app
    .getByRole('dialog', { name: '夏威夷风光比萨' })
    .getByRole('button', { name: /选好了/ })
    .tap()
  await addTo('芝士条')
  await app.getByRole('button', { name: '确认使用' }).tap()
  await couponCard(app, '买比萨加9元换购小食').getByRole('button', { name: '取消使用' }).waitFor()
  expect(lines()).toEqual(['香煎饺子', '夏威夷风光比萨', '芝士条'])
  // 75 yuan for the pizza and 9 for the snack. The dumplings from the exchange add nothing.
  expect(table().bill.total).toBe(7500 + 900)
})

test('a coupon for one dish leads straight to its sizes', async () => {
  const { app, table } = await sitDownAsMember('13800000003')
  await openCentre(app, '我的优惠券')
  await press(app, '拿铁9元券', '立即使用')
  await app
    .getByRole('dialog', { name: '拿铁' })
    .getByRole('button', { name: /选好了/ })
    .tap()
  await couponCard(app, '拿铁9元券').getByRole('button', { name: '取消使用' }).waitFor()
  // The sheet is confirmed as it opens, and the order then costs just the 9 yuan that the coupon
  // names.
  expect(table().bill.total).toBe(900)
})

test('suggested dishes bring the order to its next goal', async () => {
  const { app, table } = await sitDownAsMember()
  await app.getByText('沙拉', { exact: true }).first().tap()
  await plusOf(app, '凯撒沙拉').tap()
  await expect.poll(() => table().bill.foodTotal).toBe(3200)
  await app.getByRole('button', { name: '去凑单' }).tap()
  const panel = app.getByRole('region', { name: '凑单助手' })
  await panel.getByRole('listitem').first().waitFor()
  await panel.getByRole('listitem').first().getByRole('button', { name: '增加' }).tap()
  await panel.getByRole('button', { name: '选好了' }).tap()
  await app.getByText('已为您自动使用¥5神券').waitFor()
  // The first suggestion costs 18 yuan and brings the order to 50, at which 5 yuan come off
  // without a tap on a coupon: 4500 remain. A different first suggestion would change this sum.
  expect(table().bill.total).toBe(3200 + 1800 - 500)
})

test('a coupon that the wallet has led to the table waits for its guest to sign in, and for enough in the cart', async () => {
  const phone = await restaurant.switchOn()
  const { tables, stores } = phone.server.backend.model
  // Encoding turns & into %26 and = into %3D, so the browser does not split the activity off as a
  // parameter of the outer address.
  const code = codeOfTable('A04') + encodeURIComponent('&ActivityID=C1001')
  await phone.page.goto(phone.server.url + code)
  const app = await sitDown(phone)
  await signInOnSheet(phone, number)
  await app.getByText('选好餐品后，就能用上这张优惠券').waitFor()
  await app.getByText('沙拉', { exact: true }).first().tap()
  for (const _ of [1, 2, 3, 4]) await plusOf(app, '凯撒沙拉').tap()
  const coupons = () => tables.at(stores[0], 'A04')!.bill.coupons.map(({ activityId }) => activityId)
  // Nobody has tapped the coupon: it joins the bill by itself once the cart holds enough.
  await expect.poll(coupons).toEqual(['C1001'])
})

test('what a deskmate has brought goes only when one asks for it', async () => {
  const { phone, app, table } = await sitDownAsMember('13800000003')
  const { backend } = phone.server
  // The deskmate acts directly against the same backend as the browser, with a different member
  // number, so the table holds a dish and a coupon that are not the guest's own.
  const mate = new DinerPhone(backend, 'matethirdId')
  mate.signIn(number)
  await mate.sitDown('A03')
  await mate.get('updateShoppingCart', {
    items: [{ linkId: linkIdOf('凯撒沙拉'), quantity: 5, isMenuItem: true }],
  })
  const { coupons } = backend.model.members.find(number)!
  const couponCode = coupons.find(({ name }) => name === '生日专享50元券')!.code
  // Without as const the three values would widen to number, which a parameter of literal types
  // does not accept.
  const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const
  await mate.get('usePromotion', { ...use, couponCode, conditionItems: [], items: [] })

  await app.getByText('沙拉', { exact: true }).first().tap()
  await app.getByRole('group', { name: '凯撒沙拉', exact: true }).getByRole('button', { name: /^减少/ }).tap()
  // From the menu a guest cannot take away what a deskmate has ordered; the message points to the
  // cart instead.
  await app.getByText('请去购物车减餐品哦~').waitFor()
  await openCentre(app, '领券')
  await app.getByRole('button', { name: '一键领取' }).tap()
  await app.getByText(/成功领取\d张券/).waitFor()
  await press(app, '满59减8元券', '立即使用')
  await app.getByText('替换同桌的生日专享50元券').waitFor()
  await app.getByText('保留同桌的').tap()
  // Five salads are 16000, less the table's own 1200 and the deskmate's 5000, which leaves 9800.
  // Keeping the coupon changes nothing, so a single read is enough.
  expect(table().bill.total).toBe(16_000 - 1200 - 5000)
  await press(app, '满59减8元券', '立即使用')
  await app.getByText('确认替换').tap()
  // Now 8 yuan come off in place of 50, so the total rises to 14000. The exchange still has to
  // reach the server, hence the poll.
  await expect.poll(() => table().bill.total).toBe(16_000 - 1200 - 800)
})
