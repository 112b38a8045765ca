/*
 * Drives the campaign page that opens from a scanned code. The longest test carries one coupon
 * from a guest's first tap through signing in and verifying by mail to an order whose bill it
 * reduces, so it crosses from the campaign to the delivery menu. The others check where the page
 * leads when the location is refused, the activity is over or the customer goes back. Each test
 * has a phone of its own and waits for visible results before it goes on.
 */
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { button, field } from './steps/controls'
import { addDish, DELIVERY_BUNDLE, menuList } from './steps/ordering'
import { scanCampaign } from './steps/scan'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const customer = '13800000001'

const couponsOf = ({ server }: Phone, activityId: string) =>
  server.backend.model.members.find(customer)!.coupons.filter((coupon) => coupon.activityId === activityId)

test('a guest taps a coupon for students, signs in, verifies by mail, gets it once and pays less with it', async () => {
  const phone = await switchOn()
  const app = await scanCampaign(phone, '校园海报')
  // Looked up afresh at each use, so the same locator finds 立即领取 before the claim and 去使用 after
  // it.
  const coupon = app.getByRole('group', { name: '学生满49减15元' })
  await button(coupon, '立即领取').tap()
  await signInOnSheet(phone, customer)

  await app.getByRole('group', { name: '新生认证' }).waitFor()
  await atRest(app)
  await button(app, '新生认证：校园邮箱认证').tap()
  await field(app, '校园邮箱').fill('chen@campus.edu.cn')
  await button(app, '发送验证码').tap()
  const sent = await phone.page.getByText(/验证码 \d+/).innerText()
  const code = /验证码 (\d+)/.exec(sent)![1]
  await app.getByRole('checkbox', { name: '同意学生认证协议' }).tap()
  // Picks a code that is sure to be wrong: 123456, unless that is the one sent, in which case
  // 654321.
  await field(app, '验证码').fill(code === '123456' ? '654321' : '123456')
  await button(app, '立即提交认证').tap()
  await app.getByRole('alert').filter({ hasText: '验证码有误' }).waitFor()
  await field(app, '验证码').fill(code)
  await button(app, '立即提交认证').tap()
  await button(app, '我知道了').tap()

  // The changed button shows that the claim has gone through, so the model can be read once
  // afterwards without polling.
  await button(coupon, '去使用').waitFor()
  await app.getByRole('status').filter({ hasText: '校园身份已认证' }).waitFor()
  expect(couponsOf(phone, 'H1004')).toHaveLength(1)
  await atRest(app)
  await button(coupon, '去使用').tap()

  const menu = phone.bundle(DELIVERY_BUNDLE)
  await menuList(menu).getByRole('group').first().waitFor()
  await atRest(menu)
  await addDish(phone, menu, '凯撒沙拉', 2)
  await checkout(menu)
  const order = await placeOrder(phone, menu)
  // Amounts are in hundredths of a yuan, so 15 yuan off is 1500. Other reductions may stand beside
  // this one in the bill.
  expect(order.bill.reductions.map(({ name, amount }) => [name, amount])).toContainEqual([
    '学生满49减15元券',
    1500,
  ])
})

test('who refuses to be located chooses a city and finds what is on there', async () => {
  const phone = await switchOn()
  const { page } = phone
  await page.waitForFunction(() => window.phone)
  await page.evaluate(() => window.phone.setLocation(''))
  const app = await scanCampaign(phone, '杭州和南京的粉丝日')
  await button(app, '开启定位').tap()
  const settings = page.getByRole('dialog', { name: '系统设置' })
  // Closing the settings without changing anything is the refusal, and the choice of a city
  // follows from it.
  await settings.getByRole('button', { name: '完成' }).tap()

  const cities = app.getByRole('dialog', { name: '选择城市' })
  await button(cities, '北京市').tap()
  await app.getByText('当前城市暂无活动').waitFor()
  // The button's name carries the chosen city, so finding it also proves that the first choice was
  // kept. The same dialog then opens a second time.
  await button(app, '切换城市，北京市').tap()
  await button(cities, '杭州市').tap()
  await app.getByRole('group', { name: '杭州粉丝满99减28元' }).waitFor()
})

test('an activity that is over leads on to one that runs', async () => {
  const phone = await switchOn()
  const app = await scanCampaign(phone, '已经结束的粉丝日')
  await button(app, '活动已结束').tap()
  await app.getByRole('group', { name: '上海粉丝满99减26元' }).waitFor()
})

test('a code for the city’s activity is gone when the customer comes back from there', async () => {
  const phone = await switchOn()
  const app = await scanCampaign(phone, '所在城市的活动')
  await app.getByRole('group', { name: '上海粉丝满99减26元' }).waitFor()
  await atRest(app)
  await button(app, '返回').tap()
  // The scan button lies on the outer page, so its return shows that one step back leaves the
  // campaign altogether and does not stop at the scanned code's page.
  await phone.page.getByRole('button', { name: '扫一扫' }).waitFor()
})
