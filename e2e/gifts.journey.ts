/*
 * Drives the order page on a test phone and follows the coupons that come with an order: claimed
 * in a layer, won in a lottery, taken back by a refund, and spent on a later delivery. `placed`
 * switches on a phone, signs the member in and seeds the order straight into the backend model, so
 * no test has to order first. The tests then alternate between taps in the app's frame and reads
 * or changes of that model, which lets them compare what the page says with what the wallet holds.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { refundPieces } from '../backend/model/afterSales'
import { walletOf } from '../backend/model/offers/coupons'
import { give, TO_CLAIM } from '../backend/model/offers/orderGifts'
import type { Order } from '../backend/model/orders'
import { seedOrderAt } from '../backend/model/seedOrders'
import { phones } from './phone'
import { cartLine } from './steps/cart'
import { openOrder } from './steps/orderDetail'
import { DELIVERY_BUNDLE } from './steps/ordering'

const shop = phones()
const member = '13800000001'

interface Placing {
  dishes?: string[]
  motion?: boolean
}

/**
 * The sign-in goes through the page, while the order is written into the backend behind it; the
 * caller opens the order page afterwards.
 */
async function placed(kind: Order['kind'], stage: 'cooking' | 'done', { dishes, motion }: Placing = {}) {
  const phone = await shop.switchOn({ motion })
  await phone.page.evaluate((number) => window.phone.signIn(number), member)
  const { model } = phone.server.backend
  // Without named dishes this passes undefined, which leaves the choice to seedOrderAt.
  const order = seedOrderAt(model, member, kind, stage, dishes && { dishes })
  // What came before the phone was switched on has brought its gifts already.
  if (stage === 'done') order.receivedAt = model.now()
  // Reads the wallet anew at each call, so a test can poll it. Coupons that did not come from this
  // order are left out.
  const giftsInWallet = () =>
    walletOf(model, order.member)
      .filter(({ giftOf }) => giftOf === order.id)
      .map(({ activityId }) => activityId)
  return { phone, model, order, giftsInWallet }
}

/**
 * These locators are looked up again at each use, so they can be made before the thing they name
 * is on the page.
 */
const card = (app: FrameLocator) => app.getByRole('group', { name: '本单专属好礼' })
/**
 * Told apart by its text, because the coupon rules open as a dialog too.
 */
const layer = (app: FrameLocator) => app.getByRole('dialog').filter({ hasText: '本单专属福利' })
const coupon = (app: FrameLocator, name: string) => layer(app).getByRole('group', { name })
const closeLayer = (app: FrameLocator) => layer(app).getByRole('button', { name: '关闭' }).tap()

/** The wide button rests for a second after each tap. */
async function tapFooter(app: FrameLocator, name: string, isDone: () => Promise<boolean> | boolean) {
  const button = layer(app).getByRole('button', { name })
  // Asks isDone before tapping, so an action that has succeeded is not tapped again. A tap that
  // fails within its 500 ms is not an error: both outcomes lead to isDone, and the poll tries
  // again for up to 20 seconds.
  await expect
    .poll(async () => (await isDone()) || button.tap({ timeout: 500 }).then(isDone, isDone), {
      timeout: 20_000,
      interval: 300,
    })
    .toBe(true)
}

/** The flight and the bubble last a moment, so the page itself takes note of them. */
async function watchReward(app: FrameLocator) {
  // evaluateHandle leaves the Set in the page, where the observer goes on filling it after this
  // call has returned.
  const seen = await app.locator('body').evaluateHandle((body) => {
    const things = new Set<string>()
    // The Set holds each name once, in the order of first sight, however many mutations follow.
    new MutationObserver(() => {
      if (body.querySelector('[data-testid="gift-fly"]')) things.add('flight')
      if (body.textContent?.includes('有新券哦～')) things.add('bubble')
    }).observe(body, { childList: true, subtree: true })
    return things
  })
  // A Set does not survive the trip out of the page as a list, so it is copied into an array at
  // each call.
  return () => seen.evaluate((things) => [...things])
}

test('coupons are claimed with one failure and a retry, and fly to the badge', async () => {
  const { phone, model, order, giftsInWallet } = await placed('delivery', 'cooking', { motion: true })
  // One of the three coupons is made to fail, so a single tap has to show a partial result: two
  // claimed, and the third neither claimed nor usable.
  model.couponsBusy.add('G1002')
  const app = await openOrder(phone, order)
  await card(app).getByRole('button', { name: '1张券待发放' }).waitFor()
  await card(app).getByRole('button', { name: '去领券' }).tap()
  await layer(app).getByRole('button', { name: '一键领券' }).tap()
  await app.getByText('领取失败，请稍后再试').waitFor()
  await coupon(app, '满69减10元券').getByText('已领取').waitFor()
  expect(await coupon(app, '黄金鸡块9元券').innerText()).not.toMatch(/已领取|立即使用/)
  expect(giftsInWallet()).toEqual(['G1001', 'G1003'])

  model.couponsBusy.clear()
  // A single tap could fall into the button's rest, so it is repeated until the wallet holds the
  // two earlier coupons and the retried one.
  await tapFooter(app, '一键领券', () => giftsInWallet().length === 3)
  await layer(app).getByRole('button', { name: '已全部领取' }).waitFor()
  await layer(app)
    .getByRole('tab', { name: /已获得\s*3张/ })
    .waitFor()
  await coupon(app, '黄金鸡块9元券')
    .getByRole('button', { name: /规则说明/ })
    .tap()
  // The rules lie over the layer and have a 关闭 button of their own, so they must be gone before
  // the layer is closed.
  const rules = app.getByRole('dialog').filter({ hasText: '使用条件' })
  await rules.getByText('可使用1次').waitFor()
  await rules.getByRole('button', { name: '关闭' }).tap()
  await rules.waitFor({ state: 'detached' })

  // The badge waits for the flight.
  expect(await card(app).getByRole('button', { name: '已获得0张券' }).count()).toBe(1)
  // The watch has to start before the layer closes, since closing sets off the flight and a later
  // observer could miss it.
  const reward = await watchReward(app)
  await closeLayer(app)
  await expect.poll(reward).toEqual(['flight', 'bubble'])
  await card(app).getByRole('button', { name: '已获得3张券' }).waitFor()
  expect(await card(app).innerText()).toContain('已领券')
  expect(await app.getByTestId('gift-fly').count()).toBe(0)
})

test('the lottery is drawn on its own page, the prize joins the others, and a refund takes it back', async () => {
  const { phone, model, order, giftsInWallet } = await placed('takeout', 'done')
  const app = await openOrder(phone, order)
  await card(app).getByRole('button', { name: '已获得1张券' }).waitFor()
  await card(app).getByRole('button', { name: '去抽奖' }).tap()
  await layer(app).getByRole('button', { name: '去抽奖' }).tap()
  // The lottery runs in an iframe of its own, so it is found from the phone's page and not from
  // the app's frame.
  const web = phone.page.frameLocator('.web-page iframe')
  await web.getByRole('button', { name: '立即抽奖' }).tap()
  await web.getByText('恭喜中奖').waitFor()
  // Going back brings the order page to the front again, and the layer there has to show the prize
  // without being reopened.
  await phone.page.evaluate(() => window.phone.back())

  await coupon(app, '满149减30元券').waitFor()
  await layer(app).getByRole('button', { name: '知道了' }).tap()
  await card(app).getByRole('button', { name: '已获得2张券' }).waitFor()
  await card(app).getByRole('button', { name: '已抽奖' }).waitFor()
  expect(giftsInWallet()).toEqual(['G1005', 'G1004'])

  await card(app).getByRole('button', { name: '已获得2张券' }).tap()
  await layer(app).getByRole('button', { name: '去查看' }).tap()
  // Another bundle is now in front. The refund happens behind the order page, which has to learn
  // of it on return.
  await phone.bundle('QV_Mube_1').getByRole('button', { name: '返回' }).first().waitFor()
  const [pizza] = order.bill.lines
  // Refunds one piece of the first line of the bill, which is enough for the lottery coupon to be
  // withdrawn.
  refundPieces(model, order, { pieces: { [pizza.id]: 1 }, reason: '餐品撒漏', at: model.now() })
  await phone.page.evaluate(() => window.phone.back())
  await coupon(app, '满149减30元券').getByText('已撤回', { exact: true }).waitFor()
})

test.each(['table', 'takeout'] as const)(
  'the gift of a %s order is used for a delivery',
  async (kind) => {
    const { phone, model, order } = await placed(kind, 'done', { dishes: ['凯撒沙拉'] })
    // Puts the coupons into the wallet directly, so this test starts where claiming has ended.
    for (const activityId of TO_CLAIM) give(model, order, activityId)
    const app = await openOrder(phone, order)
    await card(app).waitFor()
    await card(app)
      .getByRole('group', { name: '黄金鸡块9元券' })
      .getByRole('button', { name: '去查看' })
      .tap()
    await coupon(app, '黄金鸡块9元券').getByRole('button', { name: '立即使用' }).tap()
    await app.getByRole('button', { name: '外送到家' }).tap()

    // Using the coupon leads into the delivery bundle, which has a frame of its own; `app` still
    // points at the order page's bundle.
    const menu = phone.bundle(DELIVERY_BUNDLE)
    await menu.getByRole('button', { name: /选好了/ }).tap()
    // The cart opens by itself on the coupon's dish; a tap on the bar would close it again.
    expect(await cartLine(menu, '黄金鸡块').innerText()).toMatch(/¥\s*9\b/)
  },
  90_000,
)
