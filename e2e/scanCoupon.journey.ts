/*
 * Follows a coupon from a scanned campaign code to the customer's account and, in two journeys, on
 * to the bill of a delivery order. The phone claims the coupon on its screen, and the backend's
 * model then tells how many the member holds. The other journeys hold the claim back, for want of
 * a position or because it is too early, and lift the obstacle while the page stays open.
 */
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { button } from './steps/controls'
import { addDish, DELIVERY_BUNDLE, menuList, openMenu } from './steps/ordering'
import { scanCampaign } from './steps/scan'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const regular = '13800000001'

/**
 * Reads the member anew at each call, so a call made after the claim sees what the claim added.
 */
const couponsOf = ({ server }: Phone, activityId: string) =>
  server.backend.model.members.find(regular)!.coupons.filter((coupon) => coupon.activityId === activityId)

test('a guest scans a code, signs in, taps twice, gets one coupon and pays less for the next delivery', async () => {
  const phone = await switchOn()
  const app = await scanCampaign(phone, '桌卡上的领券码')
  // The coupons are given, but nobody hears of it.
  const lost = { lost: true, times: 1 }
  // The object is kept in a variable because isAhead is asked about the same one later. Its false
  // there proves that an answer was really lost and the claim had to be repeated.
  phone.server.backend.trouble.ask('/scan/coupon/receive', lost)
  await button(app, '立即领取').dblclick()
  await signInOnSheet(phone, regular)

  const done = app.getByRole('dialog', { name: '领取成功' })
  await done.getByText('扫码满59减15元券').waitFor()
  expect(phone.server.backend.trouble.isAhead(lost)).toBe(false)
  // Two taps, a login in between and a repeated request must still come to one coupon.
  expect(couponsOf(phone, 'S1001')).toHaveLength(1)
  await button(done, '去使用').tap()

  const menu = phone.bundle(DELIVERY_BUNDLE)
  await menuList(menu).getByRole('group').first().waitFor()
  await atRest(menu)
  await addDish(phone, menu, '凯撒沙拉', 2)
  await checkout(menu)
  const order = await placeOrder(phone, menu)
  // Amounts are in fen, so the 15 yuan of the coupon appear as 1500. The two salads have to reach
  // the 59 yuan that the coupon asks for.
  expect(order.bill.reductions.map(({ name, amount }) => [name, amount])).toContainEqual([
    '扫码满59减15元券',
    1500,
  ])
})

test('a coupon that is claimed while a menu is open comes to the dishes in its cart', async () => {
  const phone = await switchOn()
  const menu = await openMenu(phone, { member: regular })
  await addDish(phone, menu, '凯撒沙拉', 2)
  const link = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/scanCouponPro/home?cid=feast'
  // The campaign opens over the menu, which stays open beneath it with its two salads.
  await phone.page.evaluate((url) => window.phone.openLink(url), link)
  const app = phone.bundle('QV_MUBE_MKT_COUPON_GROUP')
  await button(app, '立即领取').tap()
  await button(app.getByRole('dialog', { name: '领取成功' }), '去使用').tap()
  // The way to the checkout is offered again once the menu is back in front with its cart.
  await menu.getByRole('button', { name: '去结算' }).waitFor()
  await atRest(menu)
  await checkout(menu)
  const { bill } = await placeOrder(phone, menu)
  // Nothing was added after the claim, so these two salads are the ones chosen before it.
  expect(bill.lines.map(({ made, quantity }) => [made.product.name, quantity])).toEqual([['凯撒沙拉', 2]])
  expect(bill.reductions.map(({ name }) => name)).toContain('扫码满59减15元券')
})

test('a campaign of places has nothing without a position, until the customer allows it in the settings', async () => {
  const phone = await switchOn()
  const { page } = phone
  // The phone's script puts window.phone in place while the page loads; calling it sooner would
  // fail.
  await page.waitForFunction(() => window.phone)
  await page.evaluate(async (number) => {
    await window.phone.signIn(number)
    // The position goes before the campaign opens, so the page finds none when it first looks.
    window.phone.setLocation('')
  }, regular)
  const app = await scanCampaign(phone, '附近餐厅送好券')
  await button(app, '当前位置不可领取').waitFor()
  await button(app, '定位设置').tap()
  const settings = page.getByRole('dialog', { name: '系统设置' })
  await settings.getByRole('switch', { name: '位置' }).check()
  await settings.getByRole('button', { name: '完成' }).tap()

  // The restaurant appears without the code being scanned again: the page has to look for the
  // position anew after the settings close.
  await app.getByRole('status', { name: '人民广场餐厅' }).waitFor()
  await button(app, '立即领取').tap()
  await app.getByRole('dialog', { name: '领取成功' }).getByText('附近餐厅满79减20元券').waitFor()
  expect(couponsOf(phone, 'S1004')).toHaveLength(1)
})

test('who has come too early gets the coupon when its hours begin', async () => {
  const phone = await switchOn({ time: '2026-06-10T13:58:00' })
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((number) => window.phone.signIn(number), regular)
  const app = await scanCampaign(phone, '下午茶券')
  await button(app, '当前时间不可领券，请稍后再试').waitFor()
  // From 13:58 the clock moves to 14:01, past the hour at which the claim opens, and the open page
  // must change its button by itself.
  await phone.clock.advance(3 * 60_000)
  await button(app, '立即领取').tap()
  await app.getByRole('dialog', { name: '领取成功' }).waitFor()
  expect(couponsOf(phone, 'S1009')).toHaveLength(1)
})
