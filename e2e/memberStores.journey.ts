/*
 * Finds a store in four ways and checks that its delivery menu opens: from the list, by a search
 * in another city, on the map, and by skipping the list. openList taps the entry on the phone's
 * own page and returns the store bundle. Every test ends in ordersAt, which looks into the other
 * bundle, the one for delivery, and compares the store named there.
 */
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { button, storeCard } from './steps/controls'
import { DELIVERY_BUNDLE, menuList } from './steps/ordering'

const { switchOn } = phones()

async function openList({ page, bundle }: Phone) {
  await page.getByRole('button', { name: '附近餐厅' }).tap()
  return bundle('QV_Mube_1')
}

async function ordersAt({ bundle }: Phone, store: string) {
  const app = bundle(DELIVERY_BUNDLE)
  // The label below is read just once, without retrying, so the first dish must be on show before
  // it is looked at.
  await menuList(app).getByRole('group').first().waitFor()
  expect(await app.getByLabel(/^切换餐厅/).getAttribute('aria-label')).toContain(store)
}

test('from the list, through the question which of the close stores is meant, into its menu', async () => {
  const phone = await switchOn()
  const app = await openList(phone)
  await storeCard(app, '陆家嘴餐厅').tap()
  await app.getByRole('dialog').waitFor()
  // The second radio is chosen on purpose, so that the menu must follow the answer given in the
  // dialog. Its label is read before confirming, while the dialog is still there.
  const other = app.getByRole('radio').nth(1)
  const name = (await other.getAttribute('aria-label'))!
  await other.tap()
  await button(app, '确认').tap()
  await button(app, '确定').tap()
  await ordersAt(phone, name)
})

test('a failed list is loaded again; in another city a store is searched for, and the word is kept', async () => {
  const phone = await switchOn()
  // The trouble lasts until the returned function is called. mend() therefore comes after the
  // failure has been seen and before the list is loaded again.
  const mend = phone.server.backend.trouble.ask('/store/searchByLbs', { dropped: true })
  const app = await openList(phone)
  await app.getByText('餐厅没有加载出来').waitFor()
  mend()
  await button(app, '重新加载').tap()
  await button(app, '切换城市，上海').tap()
  await button(app, '杭州').first().tap()
  await storeCard(app, '武林广场餐厅').waitFor()
  await button(app, '搜索餐厅名称或地址').tap()
  await app.getByText('暂无历史搜索记录哦！').waitFor()
  await app.getByRole('textbox').fill('湖滨')
  await app.getByRole('textbox').press('Enter')
  // Emptying the field brings the searched word back as a button. Tapping it must find the same
  // store without typing.
  await button(app, '清除').tap()
  await button(app, '湖滨').tap()
  await storeCard(app, '湖滨餐厅').tap()
  await button(app, '确定').tap()
  await ordersAt(phone, '湖滨餐厅')
})

test('on the map a guest collects a store through the login, and orders at a dessert counter', async () => {
  const phone = await switchOn()
  const { page } = phone
  const app = await openList(phone)
  await button(app, '地图').tap()
  await button(app, '收藏人民广场餐厅').tap()
  // The login sheet belongs to the phone's page and not to the bundle's frame, hence page instead
  // of app.
  const sheet = page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill('13800000001')
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  // Nothing types the code: tapping the message that shows it is the only step between asking for
  // it and logging in.
  await page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
  // The star is not pressed a second time. The collecting begun as a guest must be finished by the
  // login itself.
  await button(app, '取消收藏人民广场餐厅').waitFor()

  await app.getByRole('tab', { name: '甜品站' }).tap()
  await app.getByRole('link', { name: /甜品/ }).first().tap()
  await button(app, '确定').tap()
  await ordersAt(phone, '徐家汇甜品站')
})

test('in the experiment the list is skipped for the menu of the nearest store', async () => {
  const phone = await switchOn()
  // This button switches the experiment on and opens the menu in one go, so openList is not called
  // here.
  await phone.page.getByRole('button', { name: '跳过选店页' }).tap()
  await ordersAt(phone, '人民广场餐厅')
})
