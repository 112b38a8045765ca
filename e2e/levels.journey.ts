/*
 * Follows what a member claims and exchanges on the level page, up to its use on an order.
 * `arrive` switches on a phone, signs in when it is given a number, opens the 会员 tab and returns
 * the phone, the app's frame and the backend model. The tests act in the frame but read the V金
 * balance and the bill from the model, so costs are checked where they are booked. The last test
 * loses answers on the way, to see that an exchange is neither charged twice nor offered again too
 * soon.
 */
import { expect, test } from 'vitest'
import { vGoldBalance } from '../backend/model/offers/vGoldBalance'
import { seedOrder } from '../backend/model/seedOrders'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { applyCoupon, closeCentre, openCentre } from './steps/coupons'
import { addDish, openMenu } from './steps/ordering'

const { switchOn } = phones()
const regular = '13800000001'

/**
 * The tab bar belongs to the phone's page and not to a bundle, so it is not looked up in the app's
 * frame.
 */
const openTab = ({ page }: Phone, name: string) =>
  page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name }).tap()

async function arrive(member?: string) {
  const phone = await switchOn()
  // The page puts window.phone there itself, and signing in before that would throw.
  await phone.page.waitForFunction(() => window.phone)
  if (member) await phone.page.evaluate((number) => window.phone.signIn(number), member)
  await openTab(phone, '会员')
  return { phone, app: phone.bundle('QV_Mube_1'), chain: phone.server.backend.model }
}

test('what a member claims and exchanges on the level page takes its amount off the next order', async () => {
  const { phone, app, chain } = await arrive(regular)
  const member = chain.members.find(regular)!
  const before = vGoldBalance(chain, member)
  await app.getByRole('heading', { name: '黑金会员' }).waitFor()
  await app.getByRole('link', { name: '查看等级权益' }).tap()

  await app.getByRole('button', { name: '满149减35，立即领取' }).tap()
  await app.getByRole('button', { name: '满149减35，去查看' }).waitFor()

  await app.getByRole('button', { name: '黑金会员月度礼，立即领取' }).tap()
  const bundle = app.getByRole('dialog', { name: '黑金会员月度礼包' })
  await bundle.getByRole('button', { name: '免外送费，去查看' }).waitFor()
  await bundle.getByRole('button', { name: '关闭' }).tap()

  await app.getByRole('button', { name: '盐酥鸡米花，立即兑换' }).tap()
  // A double click sends two confirmations in quick succession; the balance below may still fall
  // by one price, 600.
  await app.getByRole('dialog', { name: 'V金兑换' }).getByText('确认兑换').dblclick()
  await app.getByRole('button', { name: '盐酥鸡米花，去查看' }).waitFor()
  expect(vGoldBalance(chain, member)).toBe(before - 600)

  // The member belongs to another level, so this claim has to be refused with a message.
  await app.getByRole('tab', { name: '白金会员' }).tap()
  await app.getByRole('button', { name: '满99减15，立即领取' }).tap()
  await app.getByText('无法领取非当前等级的权益奖励哦').waitFor()

  const menu = await openMenu(phone)
  // The coupon asks for 149, which five portions reach.
  await addDish(phone, menu, '凯撒沙拉', 5)
  await openCentre(menu)
  await applyCoupon(menu, '升级礼满149减35元券')
  await closeCentre(menu)
  await checkout(menu)
  const { bill } = await placeOrder(phone, menu)
  // Amounts are in hundredths, so 35 off is 3500. Other reductions on the bill do not disturb the
  // check.
  expect(bill.reductions.map(({ name, amount }) => [name, amount])).toContainEqual([
    '升级礼满149减35元券',
    3500,
  ])
})

test('a guest signs in on the home, and is congratulated once when an order has raised the level', async () => {
  const { phone, app, chain } = await arrive()
  await app.getByText('欢迎来到会员中心').waitFor()
  await phone.page.evaluate(() => window.phone.signIn('13800000004'))
  // The sign-in happened while 会员 was in front; leaving and returning shows the page anew for the
  // member.
  await openTab(phone, '首页')
  await openTab(phone, '会员')
  await app.getByText('再得160V金累计值，升级为白银会员').waitFor()
  await openTab(phone, '首页')

  const member = chain.members.find('13800000004')!
  // The order is added while another tab is shown, so the new level can first be noticed on the
  // next visit to 会员.
  seedOrder(chain, member, { kind: 'takeout', dishes: ['西冷牛排', '西冷牛排'], age: 60_000 })
  await openTab(phone, '会员')
  const news = app.getByRole('dialog', { name: '恭喜升级为白银会员' })
  await news.getByRole('button', { name: '关闭' }).tap()
  await news.waitFor({ state: 'detached' })
  await openTab(phone, '首页')
  await openTab(phone, '会员')
  await app.getByRole('heading', { name: '白银会员' }).waitFor()
  // count() does not wait, so without this pause the check could pass before a second dialog had
  // time to appear.
  await atRest(app)
  expect(await news.count()).toBe(0)
})

test('an exchange whose answer is lost costs once', async () => {
  const { phone, app, chain } = await arrive(regular)
  const { trouble } = phone.server.backend
  const member = chain.members.find(regular)!
  const before = vGoldBalance(chain, member)
  await app.getByRole('link', { name: '尊享卡' }).tap()
  // The exchange is carried out but its answer is lost, once. The page has to find out for itself
  // and show 去查看, with 100 taken off a single time.
  trouble.ask('/vip/receiveReward', { lost: true, times: 1 })
  await app.getByRole('button', { name: '满39减5，立即兑换' }).tap()
  await app.getByText('确认兑换').tap()
  await app.getByRole('button', { name: '满39减5，去查看' }).waitFor()
  expect(vGoldBalance(chain, member)).toBe(before - 100)

  // Nor is another one offered while nobody can tell what became of the last.
  const second = app.getByRole('button', { name: '盐酥鸡米花，立即兑换' })
  trouble.ask('/vip/receiveReward', { lost: true, times: 1 })
  // Now the query that would reveal the outcome fails too, until mend is called.
  const mend = trouble.ask('/vip/queryBenefitForDetailPage', { dropped: true })
  await second.tap()
  await app.getByText('确认兑换').tap()
  await app.getByRole('dialog', { name: 'V金兑换' }).waitFor({ state: 'detached' })
  // With the outcome unknown, this tap has to bring a message instead of a new confirmation.
  await second.tap()
  await app.getByText('还没有查到上次的结果，请稍后再试').waitFor()
  mend()
  // The query works again, so this tap finds the exchange already done. The total is 100 + 600 =
  // 700, not 1300.
  await second.tap()
  await app.getByRole('button', { name: '盐酥鸡米花，去查看' }).waitFor()
  expect(vGoldBalance(chain, member)).toBe(before - 700)
})
