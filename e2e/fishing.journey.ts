/*
 * Tests what a customer receives after an order: a scratch card with a prize, a gift on the back
 * of a card, and coupons to claim. Each test seeds an order through ordered, opens its page and
 * works the dialog that appears there. Where a test asks for trouble, chosen requests fail or lag,
 * and given then reads from the model how many coupons the order really brought. The first test
 * goes on to spend its prize on a second order.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Order } from '../backend/model/orders'
import { seedOrderAt } from '../backend/model/seedOrders'
import { phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { openOrder, pressOrderButton } from './steps/orderDetail'
import { addDish, openMenu } from './steps/ordering'
import { payByWeChat } from './steps/paying'

const { switchOn } = phones()
const number = '13800000001'

/**
 * Signs the customer in and puts the order straight into the model, so a test starts at the wanted
 * stage without ordering in the app.
 */
async function ordered(kind: Order['kind'], stage: 'unpaid' | 'paid', dish: string) {
  const phone = await switchOn()
  await phone.page.evaluate((given) => window.phone.signIn(given), number)
  const { model, trouble } = phone.server.backend
  const order = seedOrderAt(model, number, kind, stage, { dishes: [dish] })
  // Filters anew on each call, so it shows the state at that moment, and counts only the coupons
  // that name this order as their origin.
  const given = () => order.member.coupons.filter(({ giftOf }) => giftOf === order.id)
  return { phone, trouble, order, given }
}

/** Leads a finger across the card and back, until most of it is free. */
async function rub(page: Page, card: Locator) {
  // The box is measured once and relative to the main page, also for a card inside a frame, which
  // is what the touch events need. A card that still moved would be missed, so callers wait for
  // rest first.
  const { x, y, width, height } = (await card.boundingBox())!
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', share: number, line: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: x + width * share, y: y + (height * (line + 1)) / 5 }],
    })
  await touch('touchStart', 0.1, 0)
  // Even lines run to the right and odd ones back, so the finger draws one zigzag without lifting:
  // 0.1, 0.5, 0.9, then 0.9, 0.5, 0.1 a line lower.
  for (let line = 0; line < 4; line++)
    for (const share of line % 2 ? [0.9, 0.5, 0.1] : [0.1, 0.5, 0.9]) await touch('touchMove', share, line)
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('a paid order has one prize, also when the first tries meet a busy service and a lost answer, and the next order costs less', async () => {
  const { phone, trouble, order, given } = await ordered('delivery', 'unpaid', '烤鸭葱香比萨')
  const app = await openOrder(phone, order)
  await pressOrderButton(app, '立即支付')
  await payByWeChat(phone, app)

  const sheet = app.getByRole('dialog', { name: '刮刮卡' })
  const card = sheet.getByRole('img', { name: '刮开涂层，查看奖品' })
  await card.waitFor()
  await atRest(app)
  const draws = '/ld/lotteryDraw/v2/drawByToken'
  // Each trouble is used up by one request: the first draw gets this error, the first retry loses
  // its answer, and the second retry goes through.
  trouble.ask(draws, { error: { code: '429001', message: '参与人数过多' }, times: 1 })
  trouble.ask(draws, { lost: true, times: 1 })
  await rub(phone.page, card)
  await sheet.getByText('参与人数过多').waitFor()
  await sheet.getByRole('button', { name: '重试' }).tap()
  await sheet.getByText('网络异常，请点击重试').waitFor()
  await sheet.getByRole('button', { name: '重试' }).tap()
  await sheet.getByRole('img', { name: /^满\d+减\d+元券$/ }).waitFor()
  // Three draws were sent by now, yet the order may hold one prize only.
  expect(given()).toHaveLength(1)
  await sheet.getByRole('button', { name: '关闭' }).tap()
  await sheet.waitFor({ state: 'detached' })

  const [prize] = given()
  const menu = await openMenu(phone, { params: { couponCode: prize.code } })
  await addDish(phone, menu, '凯撒沙拉', 4)
  await checkout(menu)
  const next = await placeOrder(phone, menu)
  const taken = next.bill.reductions.find(({ coupon }) => coupon?.code === prize.code)
  expect(taken?.amount).toBe(prize.value)
})

test('a card that is free before the draw has answered opens with the answer, and goes with one tap', async () => {
  const { phone, trouble, order, given } = await ordered('takeout', 'paid', '双层肉酱比萨')
  const app = await openOrder(phone, order, { paystatus: '1' })
  const sheet = app.getByRole('dialog', { name: '刮刮卡' })
  const card = sheet.getByRole('img', { name: '刮开涂层，查看奖品' })
  await card.waitFor()
  await atRest(app)
  trouble.ask('/ld/lotteryDraw/v2/drawByToken', { delay: 500, times: 1 })
  await rub(phone.page, card)
  await card.waitFor({ state: 'hidden' })
  expect(given()).toHaveLength(1)
  await sheet.getByRole('button', { name: '关闭' }).tap()
  await sheet.waitFor({ state: 'detached' })
})

test('the gift of an order at the table lies on the back of its card', async () => {
  const { phone, order } = await ordered('table', 'paid', '蒜香芝士薄饼')
  const app = await openOrder(phone, order, { paystatus: '1' })
  const dialog = app.getByRole('dialog', { name: '惊喜好礼' })
  await dialog.getByRole('button', { name: '拆开惊喜好礼' }).tap()
  await dialog.getByText('焦糖布丁').waitFor()
  // Going back must close the dialog and leave the order page open, where the gift can still be
  // read.
  await phone.page.evaluate(() => window.phone.back())
  await dialog.waitFor({ state: 'detached' })
  await app.getByText('焦糖布丁').waitFor()
})

test('coupons whose claim was never answered are there once', async () => {
  const { phone, trouble, order, given } = await ordered('takeout', 'paid', '金枪鱼玉米比萨')
  const app = await openOrder(phone, order, { paystatus: '1' })
  const sheet = app.getByRole('dialog', { name: '下单有礼' })
  const claim = sheet.getByRole('button', { name: '立即领取' })
  await claim.waitFor()
  await atRest(app)
  trouble.ask('/fishing/send', { lost: true, times: 1 })
  // A double click and a lost answer could each make the claim go out twice; the three coupons
  // expected below are those of a single claim.
  await claim.dblclick()
  await app.getByText('领取成功，已放入卡包').waitFor()
  await sheet.waitFor({ state: 'detached' })
  expect(given()).toHaveLength(3)
})
