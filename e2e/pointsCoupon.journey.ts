/*
 * Exchanges V-gold for a coupon in the marketing bundle and compares what the page shows with the
 * backend's own books. Both tests read the member's balance from the model first, sign in through
 * the phone, and wait for that balance to appear before they change anything. The first disturbs
 * the login, the second the price.
 */
import { expect, test } from 'vitest'
import { campaigns } from '../backend/model/offers/claims'
import { vGoldBalance } from '../backend/model/offers/vGoldBalance'
import { phones } from './phone'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const regular = '13800000001'

test('V-gold is exchanged once, also by a double tap with a login that has just ended', async () => {
  const phone = await switchOn()
  const { page, server } = phone
  const chain = server.backend.model
  const member = chain.members.find(regular)!
  const before = vGoldBalance(chain, member)
  // Counted before the exchange because the member may already hold coupons; the check at the end
  // is for exactly one more.
  const held = member.coupons.length
  // The phone object is set up by the page's own script, and signIn would fail on a page that has
  // not got that far.
  await page.waitForFunction(() => window.phone)
  await page.evaluate((number) => window.phone.signIn(number), regular)
  await page.getByRole('button', { name: 'V金兑好礼' }).tap()

  const app = phone.bundle('QV_MUBE_MKT_COUPON_GROUP')
  await app.getByText(String(before), { exact: true }).waitFor()
  // Meets the first exchange request alone. After signing in again the exchange goes through
  // without the customer having to choose the coupon a second time.
  server.backend.trouble.ask('/points/exchange', { expired: true, times: 1 })
  await app.getByRole('button', { name: '满39减5元券，兑换' }).tap()
  // Two quick taps on the confirmation must still cost 100 once, which the model's balance and the
  // coupon count confirm below.
  await app.getByText('确认兑换', { exact: true }).last().dblclick()

  await app.getByText('你的登录已过期，请重新登录').waitFor()
  await app.getByRole('button', { name: '确定' }).tap()
  await signInOnSheet(phone, regular)

  const done = app.getByRole('dialog', { name: '兑换成功' })
  await done.getByText('满39减5元券').waitFor()
  await done.getByRole('button', { name: '关闭' }).tap()
  await app.getByText(String(before - 100), { exact: true }).waitFor()
  await app.getByRole('button', { name: '满39减5元券，去使用' }).waitFor()
  expect(vGoldBalance(chain, member)).toBe(before - 100)
  expect(member.coupons).toHaveLength(held + 1)
})

test('V-gold is given for the price that was agreed to, and for no other', async () => {
  const phone = await switchOn()
  const { page, server } = phone
  const chain = server.backend.model
  const member = chain.members.find(regular)!
  const before = vGoldBalance(chain, member)
  await page.waitForFunction(() => window.phone)
  await page.evaluate((number) => window.phone.signIn(number), regular)
  await page.getByRole('button', { name: 'V金兑好礼' }).tap()
  const app = phone.bundle('QV_MUBE_MKT_COUPON_GROUP')
  await app.getByText(String(before), { exact: true }).waitFor()
  // The campaigns belong to the imported module and not to this test's backend, so a changed price
  // would reach later tests. That is why the finally block sets it back to 100.
  const offer = campaigns.find(({ activityIds }) => activityIds.includes('V1001'))!
  offer.gold = 300
  try {
    await app.getByRole('button', { name: '满39减5元券，兑换' }).tap()
    // The page still quotes the price it loaded earlier. The confirmation agrees to 100 while the
    // backend now wants 300, so the new price is shown and the balance stays untouched.
    await app.getByText('用100V金兑换“满39减5元券”？').waitFor()
    await app.getByText('确认兑换', { exact: true }).last().tap()
    await app.getByText('300 V金').waitFor()
    expect(vGoldBalance(chain, member)).toBe(before)
  } finally {
    offer.gold = 100
  }
})
