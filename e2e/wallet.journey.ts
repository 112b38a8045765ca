/*
 * Follows coupons from the wallet into an order and back. The wallet and the menu are separate
 * bundles on the same phone: using a coupon in one opens the other, and the journeys wait for each
 * in turn. The backend's model shows what was taken off and charged, and is also used to cancel an
 * order. Other journeys cover coupons for several ways to order, a login for each brand, and a
 * list that fails or is left and found again.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { cartBar } from './steps/cart'
import { checkout, placeOrder } from './steps/checkout'
import { addDish, DELIVERY_BUNDLE, menuList } from './steps/ordering'
import { chargesOf, payByWeChat } from './steps/paying'

const { switchOn } = phones()
/** Has a coupon of every kind. */
const collector = '13800000006'
const walletLink = 'qvapplinkurl://t1/QV_Mube_1/qvCardbagHome'

async function openWallet(phone: Phone, member?: string) {
  // The calls below go through window.phone, which exists only after the page's script has run.
  await phone.page.waitForFunction(() => window.phone)
  // Without a member the wallet is opened as a guest.
  if (member) await phone.page.evaluate((number) => window.phone.signIn(number), member)
  await phone.page.getByRole('button', { name: '优惠券', exact: true }).tap()
  const app = phone.bundle('QV_Mube_1')
  await app.getByRole('heading', { name: '优惠券' }).waitFor()
  return app
}

test('a coupon used from the wallet comes off the order, is then over, and is back when the order is cancelled', async () => {
  const phone = await switchOn()
  const chain = phone.server.backend.model
  const app = await openWallet(phone, collector)
  await app.getByRole('radio', { name: '外送' }).tap()
  // The take-away coupon has to disappear, which shows that the choice of delivery has taken
  // effect on the list.
  await app.getByRole('group', { name: '外带满50减8元券' }).waitFor({ state: 'detached' })
  const use = app.getByRole('button', { name: '使用满100减20元券' })
  // Tapped twice on purpose: the menu must still open and the coupon come off once.
  await use.dblclick()

  const menu = phone.bundle(DELIVERY_BUNDLE)
  await menuList(menu).getByRole('group').first().waitFor()
  await atRest(menu)
  // Five salads bring the cart above the 100 that the coupon asks for.
  await addDish(phone, menu, '凯撒沙拉', 5)
  await checkout(menu)
  const order = await placeOrder(phone, menu)
  // The coupon's 20 yuan are 2000 in the model. Other reductions may stand beside it in the list.
  expect(order.bill.reductions.map(({ name, amount }) => [name, amount])).toContainEqual([
    '满100减20元券',
    2000,
  ])
  await payByWeChat(phone, menu)
  // The total already has the coupon taken off, and it must be charged in a single payment.
  await expect.poll(() => chargesOf(phone, order.id)).toEqual([['WXPAY', order.bill.total]])

  await phone.page.evaluate((link) => window.phone.openLink(link), walletLink)
  // Another coupon must be drawn first; in a list still loading, the used one would be missing for
  // the wrong reason.
  await app.getByRole('button', { name: '使用APP专享满45减10元券' }).waitFor()
  expect(await use.count()).toBe(0)
  await app.getByRole('button', { name: '兑换/绑定' }).waitFor()

  // Cancelled in the backend, behind the back of the open wallet, which therefore has to be closed
  // and opened again.
  chain.orders.cancel(order, '不想要了')
  await phone.page.evaluate(() => window.phone.back())
  // The wallet must have left the top before it is opened again, or the link could meet the old
  // page with its old list.
  await expect
    .poll(() => phone.page.evaluate(() => window.phone.routes().at(-1)?.appId))
    .not.toBe('QV_Mube_1')
  await phone.page.evaluate((link) => window.phone.openLink(link), walletLink)
  await use.waitFor()
})

/** Scrolls the list until the coupon is drawn. */
async function findCoupon(app: FrameLocator, name: string) {
  const card = app.getByRole('group', { name, exact: true })
  const uses = app.getByRole('button', { name: /^使用/ })
  await uses.first().waitFor()
  // A coupon further down is not in the document yet, so the last button in sight is scrolled to
  // until more are drawn. After 20 turns the search ends, and the scroll below then fails if the
  // card is still missing.
  for (let turn = 0; turn < 20 && (await card.count()) === 0; turn++) {
    await uses.last().scrollIntoViewIfNeeded()
    await atRest(app)
  }
  await card.scrollIntoViewIfNeeded()
  return card
}

test('a coupon for several ways to order asks for one, and its dishes are chosen there', async () => {
  const phone = await switchOn()
  const app = await openWallet(phone, collector)
  const card = await findCoupon(app, '买比萨加9元换购小食')
  await card.getByRole('button', { name: /^使用/ }).tap()
  await app.getByRole('dialog', { name: '买比萨加9元换购小食' }).getByRole('button', { name: '外带' }).tap()

  const menu = phone.bundle(DELIVERY_BUNDLE)
  // The role button has no name here, so the dish's group must hold exactly one.
  const add = (name: string) =>
    menu.getByRole('dialog').getByRole('group', { name, exact: true }).getByRole('button').tap()
  await menu.getByRole('button', { name: '打包带走' }).tap()
  await add('照烧鸡肉比萨')
  await menu.getByRole('button', { name: /选好了/ }).tap()
  await add('芝士条')
  // 88 to pay after 17 off: the same dishes come to 105 without the coupon.
  await menu.getByRole('button', { name: /¥88.*已优惠¥17/ }).tap()
  await cartBar(menu).getByText('共优惠¥17').waitFor()
})

async function signInOnSheet({ page }: Phone) {
  const sheet = page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill(collector)
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  // The code is not typed here: tapping the message that shows it is the one step between asking
  // for it and logging in.
  await page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
}

test('a guest signs in from the wallet; the sibling brand asks for a login of its own', async () => {
  const phone = await switchOn()
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate(() => window.phone.change({ unitedUser: true }))
  const app = await openWallet(phone)
  await app.getByRole('button', { name: '立即登录' }).tap()
  await signInOnSheet(phone)
  await app.getByRole('group', { name: '满100减20元券' }).waitFor()

  await app.getByRole('tab', { name: 'Zedoka' }).tap()
  await app.getByText('登录后查看你的Zedoka优惠券').waitFor()
  // The first brand's coupons must not show under the second, even though the same member has just
  // signed in.
  expect(await app.getByRole('group', { name: '满100减20元券' }).count()).toBe(0)
  // The same number signs in a second time, now for the other brand.
  await app.getByRole('button', { name: '立即登录' }).tap()
  await signInOnSheet(phone)
  await app.getByRole('group', { name: '早餐粥品半价券' }).waitFor()
})

test('a code is shown full screen, and the list is found where it was left; a failed list has a way on', async () => {
  const phone = await switchOn()
  const { trouble } = phone.server.backend
  // The list fails once, so the reload below gets an answer.
  trouble.ask('/wallet/queryAvailableCouponv2', { status: 500, times: 1 })
  const app = await openWallet(phone, collector)
  await app.getByRole('button', { name: '重新加载' }).tap()
  await app.getByRole('group', { name: '满100减20元券' }).waitFor()
  await atRest(app)

  const card = await findCoupon(app, '到店满60减12元券')
  // Measured after findCoupon has scrolled, as the place to come back to.
  const place = await card.boundingBox()
  await card.getByRole('button', { name: '使用到店满60减12元券' }).tap()
  await app.getByRole('button', { name: '出示券码' }).tap()
  await app.getByRole('button', { name: '放大条形码' }).tap()
  await app.getByRole('dialog', { name: '券码大图' }).getByRole('button', { name: '关闭大图' }).tap()
  await phone.page.evaluate(() => window.phone.back())
  await atRest(app)
  // Position and size must be equal to the pixel, so a list that starts at its top again, or stops
  // a little beside, fails.
  expect(await card.boundingBox()).toEqual(place)
})
