import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { seedOrderAt } from '../backend/model/seedOrders'
import { type Phone, phones } from './phone'
import { openOrder } from './steps/orderDetail'
import { addDish, followMenuLink, menuList, openMenu } from './steps/ordering'

const { switchOn } = phones()

const BANNER_STORE = 'SHA002'
const WINDOW_STORE = 'SHA014'

const button = (app: FrameLocator, name: string) => app.getByRole('button', { name, exact: true })
const guide = (app: FrameLocator) => app.getByRole('dialog', { name: '新手引导' })

async function enter(phone: Phone, storeCode: string, member?: string) {
  const app = await followMenuLink(phone, { member, takeout: true, params: { storeCode } })
  await button(app, '立即体验').tap()
  const packed = app.getByRole('button', { name: '打包带走' })
  const confirm = button(app, '确认餐厅')
  await packed.or(confirm).waitFor()
  if (await confirm.isVisible()) await confirm.tap()
  await packed.tap()
  await packed.waitFor({ state: 'detached' })
  return app
}

test('a banner of the cube adds its product', async () => {
  const phone = await switchOn()
  const app = await enter(phone, BANNER_STORE)
  await button(app, '当季尝鲜').first().tap()
  await menuList(app)
    .getByRole('group', { name: /栗子蒙布朗/ })
    .first()
    .getByText('1', { exact: true })
    .waitFor()
})

test.each([
  ['a guest', '', '人气必点'],
  ['a regular', '13800000001', '尊享卡专享价'],
])('%s adds a product from the window, and sees the guide once', async (_who, member, name) => {
  const phone = await switchOn()
  let app = await enter(phone, WINDOW_STORE, member)
  const cards = () => app.getByRole('region', { name }).getByRole('listitem')
  const card = cards()
    .filter({ has: button(app, '增加') })
    .first()
  await card.getByRole('button', { name: '增加' }).tap()
  await card.getByText('1', { exact: true }).waitFor()

  await phone.page.reload()
  app = await followMenuLink(phone, { takeout: true, params: { storeCode: WINDOW_STORE } })
  await cards().first().waitFor()
  expect(await guide(app).count()).toBe(0)
})

test('a broken cube record leaves the menu working', async () => {
  const phone = await switchOn()
  const data = {
    bannerList: [null, { futureImgUrl: {} }],
    operationConfig: [],
    onSalePrime: 7,
    recommendType: 3,
  }
  await phone.page.route('**/activity/magicCube*', (route) => route.fulfill({ json: { code: 0, data } }))
  const answered = phone.page.waitForResponse('**/activity/magicCube*')
  const app = await openMenu(phone)
  await answered
  await (await addDish(phone, app, '黄金薯条')).getByText('1', { exact: true }).waitFor()
})

test('the points banner explains its campaign', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  await button(app, '集点兑比萨').first().dispatchEvent('click')
  await button(app, '活动规则 >').tap()
  await app.getByText(/集满5个积点/).waitFor()
})

test('an order tells the points that it has earned, and leads to the campaign', async () => {
  const phone = await switchOn()
  const experiment = { rewardPointsAB: { rewardPointsABFunc: { version: '2' } } }
  await phone.page.route('**/abtest/qv/bundle/router*', (route) =>
    route.fulfill({ json: { data: { abTest: experiment } } }),
  )
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate(() => window.phone.signIn('13800000001'))
  const app = await openOrder(
    phone,
    seedOrderAt(phone.server.backend.model, '13800000001', 'delivery', 'done'),
  )
  await app.getByText(/本单已获得\d个积点/).waitFor()
  const opened = phone.page.waitForResponse('**/campaign/points*')
  await button(app, '去兑礼').tap()
  expect(await (await opened).text()).toContain('集满5个积点')
})
