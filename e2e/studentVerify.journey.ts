/*
 * Follows a customer from a scanned coupon code through proving to be a student or teacher to the
 * coupon itself. Each test switches on its own phone and works in two layers: the campaign page in
 * its iframe, and the dialogs of the phone on the outer page, with the mini-programs in iframes of
 * their own. A member must be signed in before the ways to verify appear, and the coupon comes
 * only after verification succeeds. What the customer reads is checked on the page, and two tests
 * also count the coupons in the server's model.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { button } from './steps/controls'
import { scanCode } from './steps/scan'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const newcomer = '13800000005'

/**
 * Counts on the server's side, so a coupon granted twice would show up as two even if the page
 * named it once. The member has to exist by then, which is why the tests call this only after
 * signing in.
 */
const couponsOf = ({ server }: Phone) =>
  server.backend.model.members.find(newcomer)!.coupons.filter(({ activityId }) => activityId === 'S1007')

/** The coupon for students, whose page lies under the mini-programs while they run. */
async function scanCoupon(phone: Phone): Promise<FrameLocator> {
  await scanCode(phone, '学生专享券')
  return phone.page.frameLocator('iframe[title="活动"]')
}

/**
 * Works only for a member who is signed in: for a guest the first tap brings up the sign-in sheet
 * instead, as in the first test.
 */
async function openWays(app: FrameLocator) {
  await button(app, '立即领取').tap()
  await button(app, '去认证').tap()
  await app.getByRole('group', { name: '新生认证' }).waitFor()
  await atRest(app)
}

/**
 * The number goes in as an argument because the function runs inside the page, where the constants
 * of this module do not exist.
 */
const signIn = ({ page }: Phone) => page.evaluate((number) => window.phone.signIn(number), newcomer)
/**
 * These dialogs belong to the phone, so they are looked up on the outer page and not in a frame.
 */
const answer = ({ page }: Phone, sheet: string, choice: string) =>
  page.getByRole('dialog', { name: sheet }).getByRole('button', { name: choice, exact: true }).tap()

/** In the mini-program: from the member's line to the ways that it has. */
async function chooseIn(mini: FrameLocator, way: string) {
  await button(mini, '去认证').tap()
  await button(mini, way).waitFor()
  await atRest(mini)
  await button(mini, way).tap()
}

test('a guest signs in, verifies with a campus address after a wrong code, and gets the coupon once', async () => {
  const phone = await switchOn()
  const { page } = phone
  const app = await scanCoupon(phone)
  await button(app, '立即领取').tap()
  await signInOnSheet(phone, newcomer)
  // The claim that the guest began goes on after signing in, without a second tap on 立即领取.
  await button(app, '去认证').tap()
  await app.getByRole('group', { name: '新生认证' }).waitFor()
  await atRest(app)
  await button(app, '新生认证：校园邮箱认证').tap()

  const field = (name: string) => app.getByRole('textbox', { name, exact: true })
  await field('校园邮箱').fill('xiaoman@campus.edu.cn')
  await button(app, '发送验证码').tap()
  // Only a locator so far: the text is read when the right code is typed in, and last() then picks
  // the newest message.
  const mail = page.getByText(/验证码 \d+/).last()
  await button(app, /重新获取 \d\ds/).waitFor()
  await app.getByRole('checkbox', { name: '同意学生认证协议' }).tap()
  await field('验证码').fill('000000')
  await button(app, '立即提交认证').tap()
  await app.getByText('*验证码有误，还剩2次机会').waitFor()
  await field('验证码').fill(/验证码 (\d+)/.exec(await mail.innerText())![1])
  await button(app, '立即提交认证').tap()
  await app.getByText('临时学生身份有效期3个月').waitFor()
  await button(app, '我知道了').tap()

  await app.getByRole('dialog', { name: '领取成功' }).getByText('学生满39减9元券').waitFor()
  expect(couponsOf(phone)).toHaveLength(1)
})

test('back from the chat app unverified, the ways are there again; verified, the coupon is there', async () => {
  const phone = await switchOn()
  const { page } = phone
  await page.waitForFunction(() => window.phone)
  await signIn(phone)
  const app = await scanCoupon(phone)
  await openWays(app)
  const mini = page.frameLocator('iframe[title="Torvanel微信小程序"]')

  // The refusal has to come first, since it leaves the customer unverified and back at the ways,
  // where the second round starts. The second round breaks off before waiting for them, because
  // the coupon appears instead.
  for (const choice of ['同意，身份不符', '同意，身份符合']) {
    await button(app, '学生认证：微信认证').tap()
    await answer(phone, '打开微信小程序', '打开')
    await chooseIn(mini, '学生认证')
    await answer(phone, '授权查询学籍', choice)
    await mini.getByText(choice === '同意，身份符合' ? '认证成功' : '认证失败').waitFor()
    // Holds in both rounds: even a successful verification grants nothing until the customer has
    // gone back to the campaign page.
    expect(couponsOf(phone)).toHaveLength(0)
    await button(mini, '返回上一页').tap()
    if (choice === '同意，身份符合') break
    await app.getByRole('group', { name: '学生认证' }).waitFor()
    await atRest(app)
  }
  await app.getByRole('dialog', { name: '领取成功' }).getByText('学生满39减9元券').waitFor()
  expect(couponsOf(phone)).toHaveLength(1)
})

test('a teacher verifies in the payment app; an old iPhone is asked to upgrade first', async () => {
  const phone = await switchOn()
  const { page } = phone
  await page.waitForFunction(() => window.phone)
  // With 6.57.9 the payment way ends at the upgrade dialog; with 6.58.0, set further down, the
  // same tap opens the mini-program.
  await page.evaluate(() => window.phone.change({ appVersion: '6.57.9' }))
  await signIn(phone)
  let app = await scanCoupon(phone)
  await openWays(app)
  await button(app, '教师认证：支付宝认证').tap()
  const prompt = app.getByRole('dialog', { name: '您当前APP版本过低' })
  await button(prompt, '去下载').tap()
  await answer(phone, '打开其他应用', '完成')
  await prompt.waitFor({ state: 'detached' })

  await page.evaluate(async () => {
    window.phone.change({ appVersion: '6.58.0' })
    await window.phone.setOs('ios')
  })
  app = page.frameLocator('iframe[title="活动"]')
  // The walk starts again from the coupon here, so both taps before the ways are repeated.
  await openWays(app)
  await button(app, '教师认证：支付宝认证').tap()
  await answer(phone, '打开支付宝小程序', '打开')
  const mini = page.frameLocator('iframe[title="Torvanel支付宝小程序"]')
  await chooseIn(mini, '教师认证')
  await answer(phone, '出示教师凭证', '同意，身份符合')
  await mini.getByText('认证成功').waitFor()
  await button(mini, '返回上一页').tap()
  await app.getByRole('dialog', { name: '领取成功' }).getByText('学生满39减9元券').waitFor()
})
