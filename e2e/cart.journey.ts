/*
 * Fills the cart from the menu and takes it to the checkout, with slow, lost or missing answers on
 * the way. The steps come from shared helpers that tap in the app's frame, and cartHolds waits for
 * the number of items, which is how most steps are confirmed. Changes to the server, such as a
 * sold-out dish or a delay, are made directly in the backend that belongs to the phone.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'
import { cartBar, cartHolds, cartLayer, cartLine, openCart, sellOut } from './steps/cart'
import { goPayButton } from './steps/checkout'
import { button } from './steps/controls'
import { addDish, findDish, menuList, openMenu } from './steps/ordering'

const { switchOn } = phones()
const member = '13800000001'

test('the cart counts every quick tap, explains its fees and discounts, and is emptied', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  await addDish(phone, app, '葡式蛋挞')
  await addDish(phone, app, '黄金薯条')
  await openCart(app)

  // ask returns a function that ends the trouble; it is called once the count has come out right.
  const calm = phone.server.backend.trouble.ask('/cart/confirm', { delay: 100 })
  // dispatchEvent doesn't wait for the button to be ready as tap does, so the ten clicks can
  // overlap with answers that take 100 ms.
  for (let taps = 0; taps < 10; taps++) await button(cartLine(app, '黄金薯条'), '增加').dispatchEvent('click')
  await cartHolds(app, 13)
  calm()
  // Tarts come in twos at least.
  await button(cartLine(app, '葡式蛋挞'), '减少').tap()
  // Two tarts, one portion of fries and ten more make 13. One tap on less takes both tarts away,
  // which leaves 11.
  await cartHolds(app, 11)
  expect(await cartBar(app).innerText()).toContain('¥169')

  await button(app, '包装费').tap()
  await app.getByText(/每份餐品收取1元包装费/).waitFor()
  await button(app, '关闭').tap()
  await button(app, '共优惠¥21').tap()
  await app.getByRole('dialog', { name: '优惠明细' }).getByText('满120减12').waitFor()
  // The phone's back key has to close the topmost dialog and leave the menu open.
  await phone.page.evaluate(() => window.phone.back())
  await app.getByRole('dialog', { name: '优惠明细' }).waitFor({ state: 'detached' })

  await openCart(app)
  await button(app, '清空购物车').tap()
  await button(app, '确认清空').tap()
  await cartHolds(app, 0)
  await cartLayer(app).waitFor({ state: 'detached' })
})

test('dishes that are tapped while others are on their way all count, and a lost answer is no failure', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  const { trouble } = phone.server.backend
  // Raised in the menu, not in the cart, and again without waiting for the button to be ready.
  const plus = async (dish: string) => button(await findDish(app, dish), '增加').dispatchEvent('click')
  const calm = trouble.ask('/cart/confirm', { delay: 1500 })
  // With answers taking 1.5 s, the later taps are made while the first is still under way. The
  // fries come twice, so a count per dish that is overwritten would show as less than 3.
  for (const dish of ['黄金薯条', '凯撒沙拉', '黄金薯条']) await plus(dish)
  calm()
  await cartHolds(app, 3)

  // Applies to one answer. The salad must be counted all the same, with no network error on the
  // screen.
  trouble.ask('/cart/confirm', { lost: true, times: 1 })
  await plus('凯撒沙拉')
  await cartHolds(app, 4)
  expect(await app.getByText(/网络异常/).count()).toBe(0)
})

test('a guest is told what the cart lacks, signs in at the checkout and keeps the cart', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  await button(await findDish(app, '可乐'), '去选择').tap()
  await button(app, /加入购物车/).tap()
  // Each addition meets the next obstacle: a drink alone is not delivered, with fries the order is
  // still below the minimum, and the salad lifts it over.
  await button(app, '单点不送').tap()
  await app.getByText('单点不送商品需与普通商品一起加购下单').waitFor()
  await addDish(phone, app, '黄金薯条')
  await button(app, /^差¥.+起送$/).waitFor()
  await addDish(phone, app, '凯撒沙拉')

  await button(app, '去结算').tap()
  const sheet = phone.page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill(member)
  await button(sheet, '获取验证码').tap()
  // Tapping the message with the code is enough; the test does not type the code itself.
  await phone.page.getByText(/验证码 \d+/).tap()
  await button(sheet, '登录').tap()
  await goPayButton(app).waitFor()
  // Just visible matches count, so that a copy of the name in a hidden part of the frame cannot
  // pass for the cart's content at the checkout.
  await app.getByText('凯撒沙拉').filter({ visible: true }).first().waitFor()
})

test('a line is edited, and a hot pizza leads to the choice of its spice before the checkout', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone, { member })
  await button(await findDish(app, '川香辣鸡比萨'), '去选择').tap()
  await button(app, /加入购物车/).tap()
  await openCart(app)
  await button(cartLine(app, '川香辣鸡比萨'), '增加').tap()
  await cartHolds(app, 2)
  // The edit applies to the line with both pizzas: the size changes and the count stays 2.
  await button(app, '修改').tap()
  await app.getByText(/^12寸/).first().tap()
  await button(app, /选好了/).tap()
  await cartLine(app, '川香辣鸡比萨').getByText(/12寸/).waitFor()
  await cartHolds(app, 2)

  await button(app, '选必选品').tap()
  // The last class is too short to come to the top, and is the marked one all the same.
  await menuList(app).getByText('请选择必选品哦～').waitFor()
  await app.getByRole('tab', { name: '辣度选择', selected: true }).waitFor()
  await menuList(app).getByRole('checkbox', { name: '中辣' }).tap()
  // The spice is an item of its own: two pizzas and one spice. A second spice is refused below.
  await cartHolds(app, 3)
  await openCart(app)
  await button(cartLine(app, '中辣'), '增加').tap()
  await app.getByText('已选择辣度').waitFor()
  await button(app, '去结算').tap()
  await goPayButton(app).waitFor()
})

test('a dish that has sold out meanwhile stops the checkout and leaves the cart', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone, { member })
  await addDish(phone, app, '凯撒沙拉', 2)
  await addDish(phone, app, '黄金薯条')
  await cartHolds(app, 3)
  // Done after the cart is filled, so that the checkout is what finds out. Of three items the
  // fries go, and the two salads stay.
  sellOut(phone, '黄金薯条')

  await button(app, '去结算').tap()
  await button(app, '确认').tap()
  await cartHolds(app, 2)
  expect(await goPayButton(app).count()).toBe(0)
})

// From the source, a browser never asks again for a module that once did not come.
const built = test.skipIf(process.env.FROM_SOURCE)

built('a cart whose code did not come says so, and opens at a later try', async () => {
  const phone = await switchOn()
  const { page } = phone
  // Set before the menu opens, so an early load of the cart's code fails as well. After unroute
  // the same button is tapped again without a reload of the page.
  await page.route(/CartSheets/, (route) => route.abort())
  const app = await openMenu(phone)
  await addDish(phone, app, '黄金薯条')
  const cart = cartBar(app).getByRole('button', { name: /^购物车/ })
  await cart.tap()
  await app.getByText('加载失败，请稍后重试').waitFor()
  await page.unroute(/CartSheets/)
  await cart.tap()
  await cartLine(app, '黄金薯条').waitFor()
})
