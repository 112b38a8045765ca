/*
 * Follows coupon gifts from the offer to the coupons a member holds, for new members, one who
 * gives the gift up, one who has returned and a guest joining at a table. The page is worked
 * through its dialogs, while the outcome is read from the server's own member model by claimed.
 * Three tests start signed in on the member's home page through openHomeAs; the table test signs
 * in halfway. Each test uses its own number, and the clock from phones() lets one of them pass a
 * day at once.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { adPicture } from '../backend/features/adPopup'
import { newcomers, returningMember } from '../backend/features/gifts'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { button } from './steps/controls'
import { addDish, openMenu } from './steps/ordering'
import { signInOnSheet } from './steps/signIn'
import { codeOfTable, sitDown } from './steps/table'

const { switchOn, clock } = phones()
const memberHome = 'qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/home'

const giftOn = (app: FrameLocator, name = '新人礼') => app.getByRole('dialog', { name, exact: true })
const coupon = (app: FrameLocator, name: string) => app.getByRole('checkbox', { name })

async function openHomeAs(number: string) {
  const phone = await switchOn()
  // The page's window.phone must exist before it can be called. Signing in comes before the link,
  // so the home page opens for a member who is already known.
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((given) => window.phone.signIn(given), number)
  await phone.page.evaluate((link) => window.phone.openLink(link), memberHome)
  const app = phone.bundle('QV_Mube_1')
  return { phone, app, member: phone.server.backend.model.members.find(number)! }
}

/**
 * Keeps just the coupons with a claim time, so any others the member has do not count. An unknown
 * number throws.
 */
const claimed = ({ server }: Phone, number: string) =>
  server.backend.model.members.find(number)!.coupons.filter(({ claimedAt }) => claimedAt)

test('a new member chooses one coupon too many, then two, whose claim is never answered, and uses one', async () => {
  const { phone, app } = await openHomeAs(newcomers[0])
  await coupon(app, '见面礼满39减9元券').tap()
  await coupon(app, '见面礼薯条券').tap()
  await coupon(app, '免配送费券').tap()
  await atRest(app)
  // Three coupons are ticked, one more than allowed. The refusal leaves the gift open, and
  // unticking the last one makes the choice valid.
  await button(giftOn(app), '立即领取').tap()
  await app.getByText('很抱歉，超出了领取数量哦~').waitFor()
  await coupon(app, '免配送费券').tap()
  // Just one claim goes unanswered. The gift must close all the same, and the double press must
  // not bring more than the two coupons checked below.
  phone.server.backend.trouble.ask('/lr/drawNewGuestCoupon', { lost: true, times: 1 })
  await button(giftOn(app), '立即领取').dblclick()
  await giftOn(app).waitFor({ state: 'detached' })

  const [gift, ...others] = claimed(phone, newcomers[0])
  expect([gift, ...others].map(({ activityId }) => activityId)).toEqual(['L1002', 'L1003'])
  const menu = await openMenu(phone, {
    takeout: true,
    params: { storeCode: 'SHA001', couponCode: gift.code },
  })
  await addDish(phone, menu, '凯撒沙拉', 2)
  await checkout(menu)
  const order = await placeOrder(phone, menu)
  // Amounts are in hundredths of a yuan, so 900 is the 9 yuan the coupon takes off. The reduction
  // is found by the code that the menu link carried.
  expect(order.bill.reductions.find((each) => each.coupon?.code === gift.code)?.amount).toBe(900)
})

test('who gives the gift up has some coupons a day later', async () => {
  const { phone, app } = await openHomeAs(newcomers[1])
  await giftOn(app).waitFor()
  // The back key does not dismiss the gift at once. It brings up a question, and only confirming
  // there gives the gift up.
  await phone.page.evaluate(() => window.phone.back())
  await app.getByText('24小时内，随机为您选择2张优惠券').waitFor()
  await button(app, '确认放弃').tap()
  await giftOn(app).waitFor({ state: 'detached' })
  // Nothing is claimed at this point, which shows that the two coupons found later came with the
  // passing of the day.
  expect(claimed(phone, newcomers[1])).toHaveLength(0)

  await clock.advance(day)
  // The way to the coupons may be a link or a button, and there may be several. first() keeps the
  // locator to one element, as a tap requires.
  await app
    .getByRole('link', { name: /优惠券/ })
    .or(app.getByRole('button', { name: /优惠券/ }))
    .first()
    .tap()
  await app.getByRole('heading', { name: '优惠券' }).waitFor()
  await expect.poll(() => claimed(phone, newcomers[1]).length).toBe(2)
  // The two coupons are picked at random, so the name to look for on the page has to come from the
  // server's model.
  const [{ name }] = claimed(phone, newcomers[1])
  await app.getByRole('group', { name }).first().waitFor()
})

test('a member who has come back is offered a gift of their own', async () => {
  const { phone, app } = await openHomeAs(returningMember)
  await coupon(app, '满69减10元券').tap()
  await button(giftOn(app, '回归礼'), '立即领取').tap()
  await app.getByText('领取成功，已放入卡包').waitFor()
  expect(claimed(phone, returningMember)).toHaveLength(1)
})

test('a guest who joins at the table chooses on a page, and goes on with the meal', async () => {
  const phone = await switchOn()
  const invitation = {
    id: 'join',
    componentType: 'popAdForNotLoggedIn',
    path: adPicture('10406', '会员价', ''),
  }
  // The invitation is published before the table's page is loaded, so that the menu has it to show
  // when the guest sits down.
  phone.server.backend.model.popupAds.publish('qvtablemenu', {
    popAdForNotLoggedIn: { counDef: [invitation] },
  })
  await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  await button(app, '注册/登录会员享优惠').tap()
  await signInOnSheet(phone, newcomers[2])
  await coupon(app, '见面礼满39减9元券').tap()
  await coupon(app, '免配送费券').tap()
  await atRest(app)
  // Here the choice is a page of its own, so the button is looked for in the whole app and not
  // inside a gift dialog.
  await button(app, '立即领取').tap()
  // The page closing marks the end of the claim. Counting the coupons before that could still find
  // none.
  await button(app, '立即领取').waitFor({ state: 'detached' })
  expect(claimed(phone, newcomers[2])).toHaveLength(2)
  await app.getByText('领取成功，已放入卡包').waitFor({ state: 'detached' })
})
