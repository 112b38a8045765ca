/*
 * Takes a guest through the ordering menu: browsing, filling the cart, coming back to it, failures
 * at the start, closed stores, reminders and leaving. Tests act on the page and compare it with
 * the server, either through the cart in an answer, read by nextCart, or by changing the server's
 * model while the menu is open. Such changes must come at the right moment, since a dish sold out
 * before opening looks different from one that sells out afterwards. Listening for an answer
 * likewise has to begin before the action that causes it.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import type { WireCart } from '@/qv/ordering/wire/cart'
import { standardMenu } from '../backend/model/products'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { slide } from './finger'
import { type Phone, phones } from './phone'
import { cartHolds } from './steps/cart'
import { button, showsCount } from './steps/controls'
import { addDish, findDish, followMenuLink, menuList, openMenu } from './steps/ordering'

const { switchOn } = phones()

const MEMBER = '13800000001'
const tab = (app: FrameLocator, list: '分类' | '筛选', name: string) =>
  app.getByRole('tablist', { name: list }).getByRole('tab', { name })
/**
 * More than one tab in the column can be selected at a time; the first one is taken as the class.
 */
const chosenClass = (app: FrameLocator) =>
  app.getByRole('tablist', { name: '分类' }).getByRole('tab', { selected: true }).first().innerText()
const firstCard = (app: FrameLocator) => menuList(app).getByRole('group').first()
/**
 * This is the server's live object. Changing its state or soldOut alters what the server answers
 * next, while a menu already loaded still shows the old state.
 */
const homeStore = ({ server }: Phone) => server.backend.model.stores.find(({ code }) => code === 'SHA001')!

/** The cart's food as the server answers the next request to the path. */
async function nextCart({ page }: Phone, path: string) {
  // Call it without await before the action and await the result afterwards. Lines of other kinds
  // are dropped, and each food line becomes a pair such as [linkId, 2].
  const { cart } = (await (await page.waitForResponse(`**/api/v2${path}*`)).json()).data as { cart: WireCart }
  const food = cart.items.filter(({ lineKind }) => lineKind === 'food')
  return { packType: cart.packType, food: food.map(({ linkId, quantity }) => [linkId, quantity]) }
}

test('a guest browses, filters and fills the cart, and finds it again after a restart', async () => {
  const phone = await switchOn()
  let app = await openMenu(phone)

  await tab(app, '分类', '甜品').tap()
  await menuList(app).getByRole('group', { name: '提拉米苏', exact: true }).waitFor()
  await expect.poll(() => chosenClass(app)).toBe('甜品')

  await tab(app, '筛选', '新品').tap()
  // A class with no dish under the filter leaves the column. The tab's going and coming back shows
  // that each filter has taken effect.
  await tab(app, '分类', '汤').waitFor({ state: 'detached' })
  await tab(app, '筛选', '全部').tap()
  await tab(app, '分类', '汤').waitFor()
  // The list starts over at the first class after filtering, although desserts had been chosen
  // before.
  await expect.poll(() => chosenClass(app)).toBe('当季新品')

  const fries = await addDish(phone, app, '黄金薯条', 3)
  await showsCount(fries, 3)
  const changed = nextCart(phone, '/cart/confirm')
  await button(fries, '减少').tap()
  expect((await changed).food).toEqual([[linkIdOf('黄金薯条'), 2]])
  await showsCount(fries, 2)

  await phone.page.reload()
  // The reload throws the old frame away, so both the app and the card have to be looked up anew.
  app = await openMenu(phone)
  await showsCount(await findDish(app, '黄金薯条'), 2)
})

test('on a small phone the last class can be reached above a full cart bar', async () => {
  const phone = await switchOn({ width: 320, height: 640 })
  const app = await openMenu(phone)
  await addDish(phone, app, '黄金薯条')
  const column = app.getByRole('tablist', { name: '分类' })
  const last = column.getByRole('tab').last()
  // The column is scrolled to its very end. Playwright taps only an element that receives the tap
  // itself, so a cart bar lying over the last tab would make the test fail.
  await column.evaluate((tabs) => tabs.scrollTo(0, tabs.scrollHeight))
  await last.tap()
  await menuList(app).getByRole('heading', { name: '辣度选择' }).waitFor()
  expect(await chosenClass(app)).toBe('辣度选择')
})

test('a dish with a minimum comes and goes in that number', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  const tarts = await addDish(phone, app, '葡式蛋挞')
  // One tap adds two because two is the least that can be ordered. One tap on the minus then has
  // to empty the cart, as a single tart is not allowed.
  await showsCount(tarts, 2)
  const emptied = nextCart(phone, '/cart/confirm')
  await button(tarts, '减少').tap()
  expect((await emptied).food).toEqual([])
})

test('after ten quick taps, and after a dish has run out or costs more, the card shows what the server holds', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  const fries = await findDish(app, '黄金薯条')
  // With every answer delayed, the taps outrun the server. The card must still end at 10 and not
  // at a count from an earlier answer.
  phone.server.backend.trouble.ask('/cart/confirm', { delay: 150 })
  for (let taps = 0; taps < 10; taps++) await button(fries, '增加').tap()
  await cartHolds(app, 10)
  await showsCount(fries, 10)

  // The dish sells out after the menu was loaded, so its card can still be tapped and the refusal
  // comes from the server.
  homeStore(phone).soldOut.add(linkIdOf('凯撒沙拉'))
  const salad = await addDish(phone, app, '凯撒沙拉')
  await app.getByText(/已售罄/).waitFor()
  await button(salad, '减少').waitFor({ state: 'hidden' })

  const soup = standardMenu.products.find(({ name }) => name === '罗宋汤')!
  // The price rises by 3 yuan, in hundredths, behind the loaded menu. The product is shared by all
  // tests in this file, so it is put back even when this one fails.
  soup.price += 300
  onTestFinished(() => {
    soup.price -= 300
  })
  const card = await addDish(phone, app, soup.name)
  await expect.poll(() => card.innerText()).toContain(`${soup.price / 100}`)
})

test('the carry-out cart of the last visit comes back once the way of packing is chosen, which is asked once', async () => {
  const phone = await switchOn()
  const atCounter = (app: FrameLocator) => button(app, '店内就餐')
  async function openTakeout() {
    const app = await followMenuLink(phone, { takeout: true })
    // The link may first ask for the store to be confirmed. Waiting for either question avoids
    // looking for the store's button before anything has been drawn.
    await atCounter(app).or(button(app, '确认餐厅')).waitFor()
    if (await button(app, '确认餐厅').isVisible()) await button(app, '确认餐厅').tap()
    await atCounter(app).waitFor()
    return app
  }
  let app = await openTakeout()
  // The question about packing is closed without an answer, and dishes can be added all the same.
  await button(app, '关闭').tap()
  await showsCount(await addDish(phone, app, '黄金薯条', 2), 2)

  await phone.page.reload()
  // Listening starts after the reload and before the menu opens. The old cart is remade only once
  // the way of packing is tapped.
  const remade = nextCart(phone, '/cart/reCreate')
  await atCounter(await openTakeout()).tap()
  expect(await remade).toEqual({ packType: '2', food: [[linkIdOf('黄金薯条'), 2]] })

  await phone.page.reload()
  const remadeAgain = nextCart(phone, '/cart/reCreate')
  app = await followMenuLink(phone, { takeout: true })
  // Nobody answers the question this time, yet the cart comes back with the same packing and
  // dishes. Awaiting remade again simply gives its earlier value.
  expect(await remadeAgain).toEqual(await remade)

  await app.getByRole('radio', { name: '外送' }).tap()
  await button(app, /^切换地址/).waitFor()
  // Delivery keeps a cart of its own, so the fries from the carry-out cart must not be counted on
  // this card.
  expect(await button(await findDish(app, '黄金薯条'), '减少').isVisible()).toBe(false)
})

test('a link to a dish puts it into the cart', async () => {
  const phone = await switchOn()
  // The dish is added while the menu is opening, so the wait has to be set up before openMenu.
  const added = nextCart(phone, '/cart/confirm')
  await openMenu(phone, { params: { linkId: linkIdOf('黄金薯条') } })
  expect((await added).food).toEqual([[linkIdOf('黄金薯条'), 1]])
})

test('a link to a dish that has run out says so', async () => {
  const phone = await switchOn()
  homeStore(phone).soldOut.add(linkIdOf('黄金薯条'))
  const app = await followMenuLink(phone, { params: { linkId: linkIdOf('黄金薯条') } })
  await app.getByText('该餐品已售完').waitFor()
})

test('a start that failed is tried again, and so is one without a position', async () => {
  const phone = await switchOn()
  // An empty place stands for a phone without a position. The page then offers two ways on,
  // granting the position or logging in.
  const app = await followMenuLink(phone, { place: '' })
  await app.getByText('请确认手机定位及授权是否开启').waitFor()
  await button(app, '马上登录').waitFor()

  await phone.page.evaluate(() => window.phone.setLocation('人民广场'))
  // The position is now there, but the next request fails. The second try thus meets a different
  // message and button, and only the third succeeds.
  const mend = phone.server.backend.trouble.ask('/combine/delivery', { status: 502 })
  await button(app, '点击刷新').tap()
  await app.getByText('系统迷路了，请再试一下～').waitFor()
  mend()
  await button(app, '重试一下').tap()
  await firstCard(app).waitFor()
})

test('a menu that failed is loaded again', async () => {
  const phone = await switchOn()
  const mend = phone.server.backend.trouble.ask('/menu/list', { status: 502 })
  const app = await followMenuLink(phone, { takeout: true, params: { storeCode: 'SHA001' } })
  await app.getByText('菜单获取失败，点击重新加载').waitFor()
  mend()
  await button(app, '重新加载').tap()
  await firstCard(app).waitFor()
})

test('out of range, the way on leads through the login', async () => {
  const phone = await switchOn()
  const app = await followMenuLink(phone, { params: { lat: '31.1443', lon: '121.8083' } })
  await app.getByText('当前定位超出配送范围').waitFor()
  await button(app, '选择地址').tap()
  await phone.page.getByRole('dialog', { name: '登录' }).waitFor()
})

test('a closed store offers a booking', async () => {
  // At ten to midnight the store takes no orders for now, so the menu offers a booking instead.
  const phone = await switchOn({ time: '2026-06-10T23:50:00' })
  const app = await followMenuLink(phone, { takeout: true, params: { storeCode: 'SHA002' } })
  await app.getByText('餐厅暂停接单，现在可以预约点餐').waitFor()
  await button(app, '预约点餐').waitFor()
})

test('a store that closes meanwhile says so, offers a time and leaves the cart as it was until one is chosen', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  const fries = await addDish(phone, app, '黄金薯条')
  // The store closes with one portion already in the cart. The second is refused, and going back
  // from the choice of times must leave the count at 1.
  homeStore(phone).state = 'bookingOnly'
  await button(fries, '增加').tap()
  await app.getByText('餐厅休息中，请预约其他时间').waitFor()
  await app.getByText('选择送达时间').waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await showsCount(fries, 1)

  // Another store delivers at once, which the customer has not asked for.
  await button(fries, '增加').tap()
  await button(app, '确定').tap()
  await app.getByText(/^已换到.+为您配送$/).waitFor()
})

test('a reminder for a dish that has run out is set after the login', async () => {
  const phone = await switchOn()
  // The whole first class is sold out before the menu opens, so whichever dish comes first has a
  // reminder button.
  for (const { classId, linkId } of standardMenu.products)
    if (classId === standardMenu.classes[0].id) homeStore(phone).soldOut.add(linkId)
  const app = await openMenu(phone)
  await button(firstCard(app), '到货提醒').tap()
  const sheet = phone.page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill(MEMBER)
  await button(sheet, '获取验证码').tap()
  await phone.page.getByText(/验证码 \d+/).tap()
  // The login sets off new requests. Waiting for the coupon list keeps the next press from landing
  // while the menu is still changing over to the member.
  const offers = phone.page.waitForResponse('**/api/v2/coupon/list*')
  await button(sheet, '登录').tap()
  await offers

  // The first press only asks for notifications.
  await button(menuList(app), '到货提醒').first().tap()
  await button(phone.page.getByRole('dialog'), '允许').tap()
  await button(menuList(app), '到货提醒').first().tap()
  await button(menuList(app), '已设置提醒').waitFor()
})

test('leaving is asked about, by the arrow, by a swipe and by the back key', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  await button(app, '返回').tap()
  await button(app, '手滑了').tap()
  const question = app.getByText('您确定要退出外送点餐吗？')
  await question.waitFor({ state: 'detached' })

  const swipeBack = () => slide(phone.page, 400, 8, 200)
  await swipeBack()
  await question.waitFor()
  // Only its buttons answer it.
  await swipeBack()
  await button(app, '手滑了').tap()
  await question.waitFor({ state: 'detached' })

  await phone.page.evaluate(() => window.phone.back())
  await button(app, '退出').tap()
  // The last route is the page on top. Polling gives the phone time to close the menu and show its
  // home again.
  await expect.poll(() => phone.page.evaluate(() => window.phone.routes().at(-1)?.page)).toBe('home')
})
