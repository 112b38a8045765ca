/*
 * Plays two members through charging coupons in the browser while the test sets up and reads the
 * server's model directly. The first test gets one coupon by a double tap and one whose reply is
 * lost, then borrows and returns a power bank. The second keeps the outcome of an exchange unknown
 * and checks that it is settled before another is made. Each test carries one running balance down
 * from 1000, so its steps depend on their order.
 */
import { expect, test } from 'vitest'
import { vGoldBalance } from '../backend/model/offers/vGoldBalance'
import { phones } from './phone'

const { switchOn } = phones()

test('a member buys charging coupons once, borrows a power bank and brings it back', async () => {
  const phone = await switchOn()
  const { page } = phone
  const { model: chain, trouble } = phone.server.backend
  const member = chain.members.join('13900000001')
  member.points = 1000
  const app = phone.bundle('QV_Mube_1')
  await page.waitForFunction(() => window.phone)
  await page.evaluate((number) => window.phone.signIn(number), member.phone)
  await page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name: '会员' }).tap()
  await app.getByText('充电宝', { exact: true }).tap()

  await app.getByRole('button', { name: 'V金兑换' }).tap()
  const buying = app.getByRole('dialog', { name: '兑换充电券' })
  // Two quick taps must charge once: 1000 − 80 = 920, where a second exchange would leave 840.
  await buying.getByRole('button', { name: '80V金兑换' }).dblclick()
  await app.getByText('兑换成功，充电券已到账').waitFor()
  await buying.waitFor({ state: 'detached' })
  expect(vGoldBalance(chain, member)).toBe(920)

  // The coupon is there though the answer never came.
  trouble.ask('/battery/exchange', { lost: true, times: 1 })
  await app.getByRole('button', { name: 'V金兑换' }).tap()
  await buying.getByRole('button', { name: '80V金兑换' }).tap()
  await app.getByText('兑换成功，充电券已到账').waitFor()
  await buying.waitFor({ state: 'detached' })
  expect(vGoldBalance(chain, member)).toBe(840)
  await app.getByText('我的充电券 2张').waitFor()

  const scan = async (code: string) => {
    await app.getByRole('button', { name: '扫码借充电宝' }).tap()
    // The codes to scan are buttons of the phone around the app, hence page and not app.
    await page.getByRole('button', { name: code }).tap()
  }
  await scan('充电宝上的广告')
  await app.getByText('请扫描Torvanel门店充电宝设备上的二维码').waitFor()
  await scan('餐厅里的充电宝设备')
  await app.getByRole('button', { name: '同意并借用' }).tap()
  await app.getByRole('heading', { name: '充电宝使用中' }).waitFor()

  await phone.clock.advance(2.5 * 3_600_000)
  const [borrowed] = chain.powerBanks.of(member)
  // The return is made in the server's model, not on the page, which is then told to refresh.
  chain.powerBanks.giveBack(borrowed.id)
  await app.getByRole('button', { name: '订单刷新' }).tap()
  await app.getByRole('heading', { name: '充电宝已归还' }).waitFor()
  // The 2.5 hours cost both coupons and 100 more: 840 − 100 = 740.
  await app.getByText('充电券2张 + 100V金').waitFor()
  expect(vGoldBalance(chain, member)).toBe(740)
})

test('an exchange of which nothing is known is not made again, and the next one is another', async () => {
  const phone = await switchOn()
  const { page } = phone
  const { model: chain, trouble } = phone.server.backend
  const member = chain.members.join('13900000002')
  member.points = 1000
  const app = phone.bundle('QV_Mube_1')
  await page.waitForFunction(() => window.phone)
  await page.evaluate((number) => window.phone.signIn(number), member.phone)
  await page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name: '会员' }).tap()
  await app.getByText('充电宝', { exact: true }).tap()

  const open = app.getByRole('button', { name: 'V金兑换' })
  const buying = app.getByRole('dialog', { name: '兑换充电券' })
  const succeeds = async () => {
    await app.getByText('兑换成功，充电券已到账').waitFor()
    await buying.waitFor({ state: 'detached' })
  }
  await open.tap()
  trouble.ask('/battery/exchange', { lost: true, times: 1 })
  // Without a count this trouble lasts until mend is called, so the lost exchange cannot be looked
  // up either.
  const mend = trouble.ask('/battery/record', { dropped: true })
  await buying.getByRole('button', { name: '80V金兑换' }).tap()
  await app.getByText('还没有查到兑换结果，请稍后再看').waitFor()
  expect(vGoldBalance(chain, member)).toBe(920)
  await buying.getByRole('button', { name: '多一张' }).tap()
  await buying.getByRole('button', { name: '160V金兑换' }).tap()
  await app.getByText('还没有查到上次兑换的结果，请稍后再试').waitFor()
  mend()
  // With the record readable again, this tap only settles the earlier exchange: the balance stays
  // at 920 instead of falling by 160 to 760.
  await buying.getByRole('button', { name: '160V金兑换' }).tap()
  await succeeds()
  expect(vGoldBalance(chain, member)).toBe(920)

  await open.tap()
  await buying.getByRole('button', { name: '80V金兑换' }).tap()
  await succeeds()
  expect(vGoldBalance(chain, member)).toBe(840)
})
