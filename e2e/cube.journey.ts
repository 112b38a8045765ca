/*
 * Covers what the menu shows around its dishes: the guides for new customers, the cube with its
 * banner and product window, and the points campaign. The tests choose a store whose cube has the
 * content they need, or replace the answer of a request through page.route. Routes and response
 * waits are set up before the step that sends the request, because a request already sent would
 * slip past them.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { seedOrderAt } from '../backend/model/seedOrders'
import { type Phone, phones } from './phone'
import { button } from './steps/controls'
import { openOrder } from './steps/orderDetail'
import { addDish, findDish, followMenuLink, menuList, openMenu } from './steps/ordering'

const { switchOn } = phones()

const BANNER_STORE = 'SHA002'
const WINDOW_STORE = 'SHA014'

const guide = (app: FrameLocator) => app.getByRole('dialog', { name: '新手引导' })

/**
 * Opens the menu for takeout at the given store; without a member the customer is a guest.
 */
const enter = (phone: Phone, storeCode: string, member?: string) =>
  openMenu(phone, { member, takeout: true, params: { storeCode } })

test('each way of ordering shows its guide once', async () => {
  const phone = await switchOn({ isNew: true })
  let app = await followMenuLink(phone)
  await guide(app).getByText('外送到家').waitFor()
  await button(app, '立即体验').tap()
  await guide(app).waitFor({ state: 'detached' })

  await phone.page.reload()
  app = await openMenu(phone)
  // A count does not wait, so it is taken only once openMenu is through. The delivery guide has
  // been seen and must stay away after the reload, while takeout still has its own guide to show.
  expect(await guide(app).count()).toBe(0)
  await app.getByRole('radio', { name: '外带' }).tap()
  await guide(app).getByText('到店即取').waitFor()
  // The question opens under the guide, which alone hears of the back key.
  await button(app, '打包带走').waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await guide(app).waitFor({ state: 'detached' })
  // This tap proves that the back key closed the guide alone: had the question closed as well,
  // there would be no button left.
  await button(app, '打包带走').tap()
})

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
])('%s adds a product from the window', async (_who, member, name) => {
  const phone = await switchOn()
  const app = await enter(phone, WINDOW_STORE, member)
  // Dishes without a plus button cannot be added directly and are passed over. The locator is
  // resolved again at each use, so the same filter finds the card once more after the tap.
  const card = app
    .getByRole('region', { name })
    .getByRole('listitem')
    .filter({ has: button(app, '增加') })
    .first()
  await card.getByRole('button', { name: '增加' }).tap()
  await card.getByText('1', { exact: true }).waitFor()
})

test('the cube comes without moving the dishes that are being read', async () => {
  const phone = await switchOn({ motion: true })
  // The promise's executor runs at once, so release is the real resolver before the route can wait
  // for it. The cube's answer is then held back until the test lets it go.
  let release = () => {}
  const isAwaited = new Promise<void>((resolve) => {
    release = resolve
  })
  await phone.page.route('**/activity/magicCube*', async (route) => {
    await isAwaited
    await route.continue()
  })
  const app = await followMenuLink(phone, { takeout: true, params: { storeCode: BANNER_STORE } })
  await button(app, '打包带走').tap()
  const dish = await findDish(app, '樱桃鸭胸烩饭')
  const placeOf = async () => (await dish.boundingBox())?.y
  // Measured while the cube is still held back; measured later, the dish might have moved already
  // and the comparison would show nothing.
  const before = await placeOf()
  release()
  // Attached is enough, because the banner may lie outside the part of the menu that is in view.
  await button(app, '当季尝鲜').first().waitFor({ state: 'attached' })
  // A dish that has vanished gives NaN, which is not less than 2, so the test fails then too and
  // not only when the dish has moved.
  expect(Math.abs(Number(await placeOf()) - Number(before))).toBeLessThan(2)
})

test('a broken cube record leaves the menu working', async () => {
  const phone = await switchOn()
  // A null banner, an empty image record and a number in place of the products: each must be
  // survived without taking the dishes down.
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
  // The event goes straight to the element, without the checks for visibility and position that a
  // tap makes first.
  await button(app, '集点兑比萨').first().dispatchEvent('click')
  await button(app, '活动规则 >').tap()
  await app.getByText(/集满5个积点/).waitFor()
})

test('an order tells the points that it has earned, and leads to the campaign', async () => {
  const phone = await switchOn()
  // The answer of the experiment service is fixed before the order is opened, so the page gets
  // version 2 whatever the backend would have said.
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
  // The wait begins before the tap, or a quick answer could be missed. The campaign page must
  // carry the same rule of five points as the banner in the menu.
  const opened = phone.page.waitForResponse('**/campaign/points*')
  await button(app, '去兑礼').tap()
  expect(await (await opened).text()).toContain('集满5个积点')
})
