/*
 * Drives the coupon centre the way a member does, and checks both what the app shows and what the
 * backend model holds. Each test starts with arrive, which opens the menu for the same member and
 * hands back the live model, so points can be read after the taps that spend them. Coupons are
 * claimed, exchanged or brought by a link, then used on the cart, and several tests carry on
 * through checkout to the amount that is due. Faults and sold-out dishes are set on the backend
 * before the tap that is to meet them.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { type PhoneOptions, phones } from './phone'
import { atRest } from './rest'
import { cartBar, cartLayer, cartLine, sellOut } from './steps/cart'
import { checkout, placeOrder } from './steps/checkout'
import { applyCoupon, centre, closeCentre, couponCard, openCentre } from './steps/coupons'
import { addDish, openMenu } from './steps/ordering'
import { chargesOf, payByWeChat } from './steps/paying'

const { switchOn } = phones()
const number = '13800000001'
const exchange = '/api/v2/coupon/exchangeClaimActivity'

/**
 * Options have to reach switchOn before the menu opens. The member is the model's own object, not
 * a snapshot: its points drop as soon as an exchange is booked.
 */
async function arrive(params?: Record<string, string>, options?: PhoneOptions) {
  const phone = await switchOn(options)
  const { model, trouble } = phone.server.backend
  const app = await openMenu(phone, { member: number, params })
  return { phone, app, model, trouble, member: model.members.find(number)! }
}

const press = (app: FrameLocator, coupon: string, name: string) =>
  couponCard(app, coupon).getByRole('button', { name, exact: true }).tap()
const tab = (app: FrameLocator, name: string) => centre(app).getByRole('tab', { name }).tap()
const amountDue = (app: FrameLocator) => app.getByRole('status', { name: '应付金额' })

test('a member claims a package, exchanges V-gold, takes a replacement, and pays just that much less', async () => {
  const { phone, app, member } = await arrive({}, { motion: true })
  // The dish is sold out before its coupon is used, and that is what brings up the replacement by
  // dumplings further down.
  sellOut(phone, '盐酥鸡米花')
  await addDish(phone, app, '凯撒沙拉', 2)
  await openCentre(app, '领券')
  await press(app, '本周聚餐券包', '领券')
  await app.getByText('成功领取3张券').waitFor()
  await applyCoupon(app, '满59减8元券')

  await tab(app, 'V金券')
  // Two quick clicks must exchange once. The balance then is 8640 - 600 = 8040; a second exchange
  // would take it lower.
  await couponCard(app, '盐酥鸡米花兑换券').getByRole('button', { name: '去兑换' }).dblclick()
  await app.getByText('兑换成功').waitFor()
  expect(member.points).toBe(8640 - 600)
  await press(app, '盐酥鸡米花兑换券', '立即使用')
  await app.getByText('盐酥鸡米花更换为香煎饺子').waitFor()
  await app.getByRole('button', { name: '确认更换' }).tap()
  await couponCard(app, '盐酥鸡米花兑换券').getByRole('button', { name: '取消使用' }).waitFor()
  await closeCentre(app)

  // 64 for the salads, 22 for the dumplings, 3 for packing and 9 for the delivery; less 22 and 8.
  await cartLine(app, '香煎饺子').waitFor()
  await cartBar(app).getByText('共优惠¥30').waitFor()
  await checkout(app)
  await amountDue(app).getByText('68').waitFor()
  const order = await placeOrder(phone, app)
  await payByWeChat(phone, app)
  // Charges are in hundredths of a yuan, so the 68 due is booked as 6800. It is polled because the
  // booking may come a moment after the payment is tapped.
  await expect.poll(() => chargesOf(phone, order.id)).toEqual([['WXPAY', 6800]])
})

test("the menu behind the order's page no longer offers the coupon that the order has spent", async () => {
  const { phone, app } = await arrive()
  await addDish(phone, app, '凯撒沙拉', 2)
  await openCentre(app)
  await applyCoupon(app, '免外送费券')
  await closeCentre(app)
  await checkout(app)
  await placeOrder(phone, app)
  await payByWeChat(phone, app)
  await app.getByRole('toolbar', { name: '订单操作' }).waitFor()
  await atRest(app)
  await phone.page.evaluate(() => window.phone.back())
  await openCentre(app)
  // The coupon that is still unspent has to appear first. Before the list is drawn the spent one
  // is absent too, and the next wait would pass without proving anything.
  await couponCard(app, '满100减20元券').waitFor()
  await couponCard(app, '免外送费券').waitFor({ state: 'detached' })
})

test('the dishes of a product coupon are chosen and made, and cost what their layer said', async () => {
  const { phone, app } = await arrive()
  await openCentre(app)
  await press(app, '买比萨加9元换购小食', '立即使用')
  const add = (name: string) =>
    app.getByRole('dialog').getByRole('group', { name, exact: true }).getByRole('button').tap()
  const gone = app.getByRole('dialog').getByRole('group', { name: '夏威夷风光比萨' })
  await gone.waitFor()
  // The dish sells out only after the layer has shown it, so the layer learns of it from the tap.
  // The tap must choose nothing, and another pizza is taken instead.
  sellOut(phone, '夏威夷风光比萨')
  await add('夏威夷风光比萨')
  await gone.getByText('补货中').waitFor()
  await add('照烧鸡肉比萨')
  await app.getByRole('button', { name: /选好了/ }).tap()
  await add('芝士条')
  // 88 to pay with 17 off means 105 at full price. The cart bar must later name the same 17.
  await app.getByRole('button', { name: /¥88.*已优惠¥17/ }).tap()
  await couponCard(app, '买比萨加9元换购小食').getByRole('button', { name: '取消使用' }).waitFor()
  await closeCentre(app)
  await cartBar(app).getByText('共优惠¥17').waitFor()

  // The coupon depends on the pizza. Taking the pizza away cancels the coupon, and the cart layer
  // closes because nothing is left in it.
  await cartLine(app, '照烧鸡肉比萨').getByRole('button', { name: '减少' }).tap()
  await app.getByText(/已取消使用买比萨加9元换购小食/).waitFor()
  await cartLayer(app).waitFor({ state: 'detached' })
})

test('an exchange whose refresh fails is a success, and the refresh is tried again', async () => {
  const { app, trouble, member } = await arrive()
  await openCentre(app, 'V金券')
  // Set once the centre is open, so that the single failure is kept for the refresh after the
  // exchange and not used up by the opening.
  trouble.ask('/api/v2/coupon/queryClaimActivity', { status: 500, times: 1 })
  await press(app, '满39减5元券', '去兑换')
  await app.getByText('兑换成功').waitFor()
  await couponCard(app, '满39减5元券').getByRole('button', { name: '立即使用' }).waitFor()

  trouble.ask(exchange, { lost: true, times: 1 })
  await press(app, '指定比萨减30元券', '去兑换')
  await couponCard(app, '指定比萨减30元券').getByRole('button', { name: '立即使用' }).waitFor()
  expect(await app.getByText('兑换失败').count()).toBe(0)
  // 1600 is the price of both exchanges together. If the one that met the trouble were charged
  // twice, less would be left.
  expect(member.points).toBe(8640 - 1600)
})

test('a claim that half succeeds says so, and the rest is claimed with one tap', async () => {
  const { app, model } = await arrive({}, { motion: true })
  // One coupon of the package's three cannot be had, hence two claimed and one failed. Clearing
  // the set below makes it available again for the single tap, which claims five in all.
  model.couponsGone.add('F1002')
  await openCentre(app, '领券')
  await press(app, '本周聚餐券包', '领券')
  await app.getByText('已领取2张，另有1张领取失败').waitFor()

  model.couponsGone.clear()
  await centre(app).getByRole('button', { name: '一键领取' }).tap()
  await app.getByText('成功领取5张券').waitFor()
  await centre(app).getByRole('button', { name: '确定' }).waitFor()
})

test('a link with a coupon uses it', async () => {
  const { app } = await arrive({ couponCode: 'QV1000010003' })
  // Nothing was tapped here: the link alone has to put the fries into the cart with the coupon
  // applied.
  await cartLine(app, '黄金薯条').getByText('已用券').waitFor()
})

test('a link with an activity claims its coupon, which waits until the cart is large enough', async () => {
  const { phone, app } = await arrive({ ActivityID: 'F1001' })
  await app.getByText(/餐品未满59元/).waitFor()
  await addDish(phone, app, '凯撒沙拉', 2)
  await checkout(app)
  // Two salads come to 64, which passes the 59 that the coupon asks for. With 2 for packing and 9
  // for delivery that is 75, and the coupon's 8 off leaves 67.
  await amountDue(app).getByText('67').waitFor()
})
