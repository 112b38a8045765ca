import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { swipe } from './finger'
import { type Phone, phones } from './phone'
import { cartHolds } from './steps/cart'
import { checkout, goPayButton } from './steps/checkout'
import { button, storeCard } from './steps/controls'
import { addDish, DELIVERY_BUNDLE, findDish, followMenuLink, menuList, openMenu } from './steps/ordering'

const { switchOn } = phones()

const pick = (app: FrameLocator, name: string) => storeCard(app, name).getByText(name, { exact: true }).tap()
const firstCard = (app: FrameLocator) =>
  app
    .getByRole('link', { name: /餐厅$|店$/ })
    .first()
    .getAttribute('aria-label')
const ordersAt = (app: FrameLocator, name: string) => button(app, new RegExp(`^切换餐厅.*${name}`)).waitFor()

const storeOf = ({ server }: Phone, code: string) =>
  server.backend.model.stores.find((store) => store.code === code)!

function sellOutAt(phone: Phone, code: string, dish: string) {
  const store = storeOf(phone, code)
  store.soldOut.add(phone.server.backend.model.menu(store).products.find(({ name }) => name === dish)!.linkId)
}

async function openStoreList(phone: Phone, member?: string) {
  const app = await openMenu(phone, { takeout: true, member })
  await button(app, /^切换餐厅/).tap()
  await storeCard(app, '人民广场餐厅').waitFor()
  return app
}

test('at an address with two kinds of store one is chosen, and a switch tells which lines are lost', async () => {
  const phone = await switchOn()
  sellOutAt(phone, 'SHA003', '凯撒沙拉')
  const app = await followMenuLink(phone, { member: '13800000001', place: '陆家嘴' })
  await button(app, /^ZAP店/).tap()
  await menuList(app).getByRole('group').first().waitFor()
  await addDish(phone, app, '凯撒沙拉')
  await addDish(phone, app, '黄金薯条')

  await button(app, '切换配送餐厅').tap()
  await storeCard(app, 'ZAP陆家嘴滨江店').getByText('当前餐厅').waitFor()
  await button(app, 'Torvanel店').tap()
  await storeCard(app, 'ZAP陆家嘴滨江店').waitFor({ state: 'detached' })
  await pick(app, '陆家嘴餐厅')

  const lost = app.getByRole('heading', { name: /无法购买/ }).locator('..')
  expect(await lost.innerText()).toContain('凯撒沙拉')
  expect(await lost.innerText()).not.toContain('黄金薯条')
  await button(app, '确认').tap()
  await cartHolds(app, 1)
  await app.getByText(/^陆家嘴餐厅/).waitFor()
})

test('an address chosen at the checkout whose store has none of the food says so before the menu returns', async () => {
  const phone = await switchOn()
  sellOutAt(phone, 'SHA008', '黄金薯条')
  const app = await openMenu(phone, { member: '13800000001' })
  await addDish(phone, app, '黄金薯条', 3)
  await checkout(app)
  async function chooseCompany() {
    await button(app, /地址|138/)
      .first()
      .tap()
    await app.getByRole('dialog').getByText('公司').first().tap()
    await button(app, /^ZAP店/).tap()
    await app.getByRole('heading', { name: '以下餐品在所选地址无法购买' }).waitFor()
  }
  await chooseCompany()
  await button(app, '换回原地址').tap()
  await app.getByText('黄金薯条').filter({ visible: true }).first().waitFor()

  await chooseCompany()
  await button(app, '确认').tap()
  await goPayButton(app).waitFor({ state: 'detached' })
  await app.getByText(/^ZAP陆家嘴滨江店/).waitFor()
})

test('a guest makes a favourite through the login, though the answer is lost, and orders there', async () => {
  const phone = await switchOn()
  const { page } = phone
  const app = await openStoreList(phone)
  phone.server.backend.trouble.ask('/customer/addStore', { lost: true, times: 1 })
  await storeCard(app, '南京西路餐厅').getByRole('button', { name: '收藏' }).tap()
  await button(app, '立即登录').tap()
  const sheet = page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill('13800000001')
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()

  await storeCard(app, '南京西路餐厅').getByRole('button', { name: '取消收藏' }).waitFor()
  await app.getByRole('tab', { name: '常去&收藏' }).tap()
  await storeCard(app, '淮海中路餐厅').waitFor({ state: 'detached' })
  await pick(app, '南京西路餐厅')
  await button(app, '去点餐').tap()
  await ordersAt(app, '南京西路餐厅')
})

test('in another city the list follows the map, whose code the menu did without', async () => {
  const phone = await switchOn()
  const ofMap: string[] = []
  phone.page.on('request', (request) => /leaflet/i.test(request.url()) && ofMap.push(request.url()))
  const app = await openStoreList(phone)
  await button(app, /^切换城市/).tap()
  await button(app, '杭州').first().waitFor()
  expect(ofMap).toEqual([])

  await button(app, '杭州').first().tap()
  await app.getByRole('region', { name: '地图' }).getByRole('button', { name: '湖滨餐厅' }).waitFor()
  expect(ofMap).not.toEqual([])
  await expect.poll(() => firstCard(app)).toBe('武林广场餐厅')
  await swipe(phone.page, 300, 110, { resting: true })
  await expect.poll(() => firstCard(app)).toBe('湖滨餐厅')

  await app.getByRole('region', { name: '地图' }).getByRole('button', { name: '湖滨餐厅' }).tap()
  await button(app, '去点餐').dblclick()
  await ordersAt(app, '湖滨餐厅')
})

test('a closed store is found by search and booked; a slot that has filled up meanwhile is refused', async () => {
  const phone = await switchOn()
  const app = await openStoreList(phone)
  await button(app, '搜索餐厅名称或地址').tap()
  await app.getByRole('textbox', { name: '搜索餐厅' }).fill('静安寺')
  await button(app, /^静安寺餐厅.*未营业可预约/).tap()
  // Second thoughts must not count as a second way back.
  await button(app, '关闭').tap()
  await app.getByRole('dialog').waitFor({ state: 'detached' })
  await button(app, /^静安寺餐厅.*未营业可预约/).tap()

  await app.getByRole('tab', { name: /^明天/ }).tap()
  await app.getByRole('radio', { name: '12:00 已约满' }).waitFor()
  await app.getByRole('radio', { name: '11:00' }).tap()
  storeOf(phone, 'SHA005').fullTimes[1].push('11:00')
  await button(app, '确定').tap()
  await app.getByText('抱歉，您所选时间在该餐厅不可预约，请重新选择可取餐时间').waitFor()
  await app.getByRole('radio', { name: '11:15' }).tap()
  await button(app, '确定').tap()
  await ordersAt(app, '静安寺餐厅')
  await app.getByText(/明天 11:15/).waitFor()
})

test('a dish that is sold out leads to the stores that have it', async () => {
  const phone = await switchOn()
  // 人民广场餐厅 lacks it anyway.
  sellOutAt(phone, 'SHA009', '海鲜周打汤')
  const app = await openMenu(phone, { takeout: true })
  await app.getByRole('tab', { name: '汤' }).or(button(app, '汤')).tap()
  await app.getByText('查看补货中产品').tap()
  await (await findDish(app, '海鲜周打汤')).getByText('查看有货餐厅').tap()
  await expect.poll(() => firstCard(app)).toBe('南京西路餐厅')
  await pick(app, '南京西路餐厅')
  await button(app, '去点餐').tap()
  await ordersAt(app, '南京西路餐厅')
})

test('the map that a link opens tells of a failed search, and leads into the chosen store', async () => {
  const { page, server, bundle } = await switchOn()
  const mend = server.backend.trouble.ask('/store/searchByLbs', { dropped: true })
  await page.getByRole('button', { name: '地图选店' }).tap()
  const app = bundle(DELIVERY_BUNDLE)
  await app.getByText('餐厅没有加载出来').waitFor()
  mend()
  await button(app, '重新加载').tap()
  await pick(app, '南京西路餐厅')
  await button(app, '去点餐').tap()
  await menuList(app).getByRole('group').first().waitFor()
  expect(await app.getByLabel(/^切换餐厅/).getAttribute('aria-label')).toContain('南京西路餐厅')
})
