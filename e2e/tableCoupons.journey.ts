import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { applyCoupon, centre, closeCentre, couponCard } from './steps/coupons'
import { codeOfTable, pressDish, sitDown } from './steps/table'

const restaurant = phones()
const number = '13800000001'

/** At a table where one pays later. */
async function sitDownAsMember() {
  const phone = await restaurant.switchOn()
  await phone.page.evaluate((member) => window.phone.signIn(member), number)
  const { tables, stores } = phone.server.backend.model
  for (const store of stores) store.soldOut.clear()
  await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  const table = () => tables.at(stores[0], 'A03')!
  return { phone, app, table }
}

async function openCentre(app: FrameLocator, tab: string) {
  await app.getByRole('button', { name: /张券待领取/ }).tap()
  await centre(app).getByRole('tab', { name: tab }).tap()
}

const press = (app: FrameLocator, coupon: string, name: string) =>
  couponCard(app, coupon).getByRole('button', { name, exact: true }).tap()

test('a member claims coupons at the table, uses one on the order and takes it off again', async () => {
  const { phone, app, table } = await sitDownAsMember()
  const shot = async (name: string) => {
    await phone.page.waitForTimeout(900)
    await phone.page.screenshot({ path: `/tmp/w/tableMenu/${name}.png` })
  }
  const salad = await pressDish(app, '沙拉', '凯撒沙拉').catch(() => undefined)
  void salad
  await app.getByRole('button', { name: '添加凯撒沙拉' }).tap()
  await expect.poll(() => table().bill.foodTotal).toBe(6400)

  await openCentre(app, '领券')
  await app.getByRole('button', { name: '一键领取' }).tap()
  await shot('claimed0')
  await app.getByText(/成功领取\d张券/).waitFor()
  await shot('claimed')
  await applyCoupon(app, '满59减8元券')
  await shot('used')
  expect(table().bill.total).toBe(5600)
  await press(app, '满59减8元券', '取消使用')
  await app.getByRole('button', { name: '确认取消' }).tap()
  await couponCard(app, '满59减8元券').getByRole('button', { name: '立即使用' }).waitFor()
  expect(table().bill.total).toBe(6400)
  await closeCentre(app)
  await shot('closed')
})
