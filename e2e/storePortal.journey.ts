import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { button } from './steps/controls'
import { applyCoupon, closeCentre, openCentre } from './steps/coupons'
import { addDish, DELIVERY_BUNDLE, enterMenu } from './steps/ordering'
import { pickCode, scanCode } from './steps/scan'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const silver = '13800000003'

async function scan(phone: Phone, code: string) {
  await scanCode(phone, code)
  return phone.bundle('QV_Mube_1')
}

async function start(member?: string) {
  const phone = await switchOn()
  await phone.page.waitForFunction(() => window.phone)
  if (member) await phone.page.evaluate((number) => window.phone.signIn(number), member)
  const back = () => phone.page.evaluate(() => window.phone.back())
  const onTop = () => phone.page.evaluate(() => window.phone.routes().at(-1)!)
  return { phone, back, onTop }
}

test("after a look at another store's portal, the first one still orders at its own store", async () => {
  const { phone, back, onTop } = await start(silver)
  const app = await scan(phone, '徐家汇餐厅')
  const order = app.getByRole('link', { name: '到店自取', exact: true })
  await order.waitFor()
  await atRest(app)
  await app.getByRole('link', { name: '扫一扫' }).tap()
  await pickCode(phone, '陆家嘴餐厅')
  await expect.poll(async () => (await onTop()).params.scene).toBe('LJZDR888')
  await order.waitFor()
  await atRest(app)

  await back()
  await expect.poll(async () => (await onTop()).params.scene).toBeUndefined()
  await app.getByRole('link', { name: '附近餐厅：徐家汇餐厅' }).waitFor()
  await order.waitFor()
  await atRest(app)
  await order.tap()
  const menu = phone.bundle(DELIVERY_BUNDLE)
  await enterMenu(menu, true)
  await addDish(phone, menu, '凯撒沙拉')
  await checkout(menu)
  expect((await placeOrder(phone, menu)).store.code).toBe('SHA002')
})

test('a guest signs in for what is for members, claims a package in part, and orders with what came', async () => {
  const { phone, back, onTop } = await start()
  const app = await scan(phone, '徐家汇餐厅')
  const wallet = app.getByRole('link', { name: '我的卡包' })
  await wallet.waitFor()
  await atRest(app)
  await wallet.tap()
  await signInOnSheet(phone, silver)
  await phone.page.getByRole('dialog', { name: '登录' }).waitFor({ state: 'detached' })
  expect((await onTop()).page).toBe('@/qv/storePortal/index')
  await atRest(app)
  await wallet.tap()
  await expect.poll(async () => (await onTop()).page).toBe('@/qv/cardBag/home')
  await atRest(app)
  await back()

  const gift = button(app, '白银会员到店礼，立即领取')
  await gift.waitFor()
  await atRest(app)
  await gift.tap()
  await app.getByText('部分券领取失败，可点击单张补领').waitFor()
  const content = app.getByRole('dialog', { name: '白银会员到店礼' })
  await button(content, '满49减12，去查看').waitFor()
  await button(content, '关闭').tap()
  await content.waitFor({ state: 'detached' })

  await atRest(app)
  await app.getByRole('link', { name: '到店自取', exact: true }).tap()
  const menu = phone.bundle(DELIVERY_BUNDLE)
  await enterMenu(menu, true)
  await addDish(phone, menu, '凯撒沙拉', 3)
  await openCentre(menu)
  await applyCoupon(menu, '到店礼满49减12元券')
  await closeCentre(menu)
  await checkout(menu)
  const { bill } = await placeOrder(phone, menu)
  expect(bill.reductions.map(({ name, amount }) => [name, amount])).toContainEqual([
    '到店礼满49减12元券',
    1200,
  ])
})

test('without a position the customer chooses a city, finds the way to its store and reads all reviews', async () => {
  const { phone, back } = await start()
  await phone.page.evaluate(() => window.phone.setLocation(''))
  const app = await scan(phone, '已经不在的餐厅')
  await button(app, '开启定位').waitFor()
  await atRest(app)
  await app.getByRole('link', { name: '附近餐厅：没有获取到你的位置' }).tap()

  const choose = button(app, '选择城市')
  await choose.waitFor()
  await atRest(app)
  await choose.tap()
  await app.getByRole('textbox', { name: '输入城市名或拼音' }).fill('三亚')
  await button(app, '三亚').tap()
  await app.getByText('三亚还没有餐厅').waitFor()
  await atRest(app)
  await choose.tap()
  await app.getByRole('textbox', { name: '输入城市名或拼音' }).fill('杭州')
  await button(app, '杭州').tap()
  await app.getByRole('heading', { name: '武林广场餐厅' }).waitFor()
  await atRest(app)

  await button(app, '放大二维码').tap()
  await app.getByRole('img', { name: '福利群二维码' }).waitFor()
  await atRest(app)
  await back()
  await button(app, '怎么走').tap()
  await button(app, '高德地图').tap()
  await app.getByRole('dialog', { name: '是否打开地图应用' }).getByText('确认').tap()
  const otherApp = phone.page.getByRole('dialog', { name: '打开其他应用' })
  await otherApp.getByText('dlat=30.27119').waitFor()
  await otherApp.getByRole('button', { name: '完成' }).tap()
  await app.getByRole('dialog', { name: '是否打开地图应用' }).waitFor({ state: 'detached' })

  await atRest(app)
  await app.getByRole('link', { name: /9条评价/ }).tap()
  const reviews = app.getByRole('listitem')
  for (const [shown, more] of [
    [6, '查看更多'],
    [9, '已为您折叠帮助不大的评价'],
    [15, '查看更多'],
  ] as const) {
    await expect.poll(() => reviews.count()).toBe(shown)
    await button(app, more).tap()
  }
  await expect.poll(() => reviews.count()).toBe(16)
  await button(app, '查看更多').waitFor({ state: 'detached' })
})

test('the ZAP portal leads a guest to the login and a member to the coupons, and home again', async () => {
  const { phone, back, onTop } = await start()
  const app = await scan(phone, 'ZAP陆家嘴滨江店')
  const ad = app.getByRole('dialog', { name: '活动推荐' })
  await button(ad, '关闭').tap()
  await ad.waitFor({ state: 'detached' })
  await atRest(app)
  await button(app, '卡包').tap()
  await signInOnSheet(phone, silver)
  await app.getByText('会员 138****0003').waitFor()
  await atRest(app)
  await button(app, '卡包').tap()
  await expect.poll(async () => (await onTop()).page).toBe('@/qv/cardBag/home')
  await atRest(app)
  await back()
  await button(app, '回到首页').tap()
  await phone.page.getByRole('button', { name: '扫一扫' }).waitFor()
})
