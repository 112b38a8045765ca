/*
 * Walks a narrow phone at table A03 through the ordering page, its coupon centre and the coupon
 * page, saving a picture of each. It compares nothing; the pictures are there to be looked at.
 */
import { test } from 'vitest'
import { phones } from './phone'
import { codeOfTable, sitDown } from './steps/table'

const restaurant = phones()
test('look', async () => {
  const phone = await restaurant.switchOn({ width: 320, height: 640, pixelRatio: 2 })
  await phone.page.evaluate((member) => window.phone.signIn(member), '13800000001')
  await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  await app.getByRole('button', { name: /张券待领取/ }).waitFor()
  // A button can be there before pictures and motion have settled, so a fixed pause precedes the
  // screenshot.
  await phone.page.waitForTimeout(1500)
  await phone.page.screenshot({ path: '/tmp/w/tableMenu/top.png' })
  await app.getByRole('button', { name: /^\d+张券$/ }).tap()
  await phone.page.waitForTimeout(1500)
  await phone.page.screenshot({ path: '/tmp/w/tableMenu/centre320.png' })
  await app.getByRole('button', { name: '关闭' }).first().tap()
  await phone.page.evaluate(() =>
    window.phone.openLink({
      url: 'qvapplinkurl://t1/QV_Mube_Tableorder/@/tableordering/ExtraWarehouse/TableorderingMain/coupon',
    }),
  )
  await phone.page.waitForTimeout(2500)
  await phone.page.screenshot({ path: '/tmp/w/tableMenu/couponPage.png' })
})
