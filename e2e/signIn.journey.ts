import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { heldCoupons, walletOf } from '../backend/model/offers/coupons'
import { type Phone, phones } from './phone'
import { checkout, placeOrder } from './steps/checkout'
import { applyCoupon, closeCentre, openCentre as openDiscounts } from './steps/coupons'
import { addDish, openMenu } from './steps/ordering'

const { switchOn } = phones()
const regular = '13800000001'

async function openCentre(member = regular, switchedOn?: Phone) {
  const phone = switchedOn ?? (await switchOn())
  const { page } = phone
  await page.waitForFunction(() => window.phone)
  await page.evaluate((number) => window.phone.signIn(number), member)
  await page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name: '会员' }).tap()
  const app = phone.bundle('QV_Mube_1')
  await app.getByRole('link', { name: '签到中心' }).tap()
  return { phone, page, app, chain: phone.server.backend.model }
}

test('the seventh day brings a draw, and its prize is in the wallet even when the answer was lost', async () => {
  const { phone, app, chain } = await openCentre()
  const member = chain.members.find(regular)!
  const before = walletOf(chain, member).length
  await app.getByRole('button', { name: '立即签到' }).tap()
  const draw = app.getByRole('button', { name: '立即抽奖' })
  await draw.waitFor()

  const mend = phone.server.backend.trouble.ask('/ld/lotteryDraw/v2/drawByToken', { dropped: true })
  await draw.tap()
  await app.getByText('没有收到抽奖结果，请再点一次查看').waitFor()
  mend()
  await draw.tap()
  await app.getByRole('button', { name: '查看奖品' }).tap()
  await app.getByRole('button', { name: '去使用' }).waitFor()
  const coupons = walletOf(chain, member)
  expect(coupons).toHaveLength(before + 1)
  await app.getByText(coupons.at(-1)!.name).first().waitFor()
  await app.getByRole('button', { name: '去使用' }).tap()
  await app.getByText(coupons.at(-1)!.name).first().waitFor()
})

test('whoever is at a store signs in there, and the reward is in the wallet', async () => {
  const { app, chain } = await openCentre('13800000005')
  const member = chain.members.find('13800000005')!
  await app.getByRole('link', { name: /到店签到/ }).tap()
  await app.getByText('您已在Torvanel人民广场店').waitFor()
  await app.getByRole('button', { name: '到店有礼' }).tap()
  await app.getByRole('button', { name: '去使用' }).waitFor()
  expect(heldCoupons(chain, member).map(({ name }) => name)).toContain('到店签到满60减12元券')
})

test('the coupon of a day is shown though the answer was lost, and takes its amount off an order', async () => {
  const phone = await switchOn()
  const { model: chain, trouble } = phone.server.backend
  const member = chain.members.find(regular)!
  member.signIns = [{ at: chain.now() - day, number: 2 }]
  const { app } = await openCentre(regular, phone)
  trouble.ask('/sign/today', { lost: true, times: 1 })
  await app.getByRole('button', { name: '立即签到' }).tap()
  await app.getByRole('button', { name: '去使用' }).waitFor()
  await app.getByText('满49减6元券').first().waitFor()
  expect(member.signIns).toHaveLength(2)

  const menu = await openMenu(phone)
  await addDish(phone, menu, '凯撒沙拉', 2)
  await openDiscounts(menu)
  await applyCoupon(menu, '满49减6元券')
  await closeCentre(menu)
  await checkout(menu)
  const { bill } = await placeOrder(phone, menu)
  expect(bill.reductions.map(({ name, amount }) => [name, amount])).toContainEqual(['满49减6元券', 600])
})
