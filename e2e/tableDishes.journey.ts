/*
 * Tests how single dishes are made up and put into a table's cart: options on a sheet,
 * half-and-half pizzas, set meals, gifts, sold-out variants and a coupon that pairs two dishes.
 * Every test sits down at A03, makes its choices in the browser and compares the cart in the
 * server's model with short strings of name, quantity and unit price. Stock or a member that a
 * test needs is arranged on the phone first, and that phone is then handed to the common start.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { variantsOf } from '../backend/model/makeup'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { chooseDish, mealFooter } from './steps/meals'
import { codeOfTable, plusOf, pressDish, sitDown } from './steps/table'

const restaurant = phones()
const PIZZA = '海陆至尊比萨'

/**
 * A test that has to prepare stock or a member passes its phone in, and the table is opened only
 * now. Otherwise a new phone starts right at the table's address.
 */
async function atTheTable(switchedOn?: Phone) {
  const phone = switchedOn ?? (await restaurant.switchOn({}, codeOfTable('A03')))
  if (switchedOn) await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  const { tables, stores } = phone.server.backend.model
  const lines = () =>
    tables
      .at(stores[0], 'A03')!
      .cart.lines.map(({ made, quantity }) => `${made.product.name}×${quantity} ¥${made.unitPrice / 100}`)
  return { phone, app, lines }
}

const choose = (sheet: Locator, name: string) => sheet.getByRole('checkbox', { name }).tap()

test('a missing sauce is pointed at; two are added at the price on the button, and made anew from the cart', async () => {
  const { app, lines } = await atTheTable()
  const sheet = await pressDish(app, '堂食限定', '现炸鸡柳拼盘')
  await sheet.getByRole('button', { name: /加入购物车/ }).tap()
  // The sheet stays open after this refusal, so the choice goes on where it was.
  await app.getByText('请选择蘸酱').waitFor()
  await choose(sheet, '甜辣酱')
  await sheet.getByRole('group', { name: '数量' }).getByRole('button', { name: '增加' }).tap()
  await sheet.getByRole('button', { name: '¥76 加入购物车' }).tap()
  await sheet.waitFor({ state: 'detached' })
  expect(lines()).toEqual(['现炸鸡柳拼盘×2 ¥38'])

  await app.getByRole('button', { name: '购物车，2件餐品' }).tap()
  const line = app.getByRole('listitem', { name: '现炸鸡柳拼盘' })
  await line.getByText(/甜辣酱/).waitFor()
  await line.getByRole('button', { name: '修改现炸鸡柳拼盘' }).tap()
  // Waits until the sheet shows how the line was made before changing it. The locator from the
  // first visit serves again, since it is looked up anew at each use.
  await sheet.getByRole('checkbox', { name: '甜辣酱', checked: true }).waitFor()
  await choose(sheet, '蜂蜜芥末酱')
  await sheet.getByRole('button', { name: '¥76 选好了' }).tap()
  await line.getByText(/蜂蜜芥末酱/).waitFor()
  // The price is the same for both sauces, so this proves only that the line was changed in place
  // and not added a second time. The sauce itself is checked by the text above.
  await expect.poll(lines).toEqual(['现炸鸡柳拼盘×2 ¥38'])
})

test('a sold-out way of making a dish leads to the nearest that is there', async () => {
  const { app, lines } = await atTheTable()
  const sheet = await pressDish(app, '堂食限定', '现烤舒芙蕾松饼')
  await choose(sheet, '分享份')
  // Only the portion and the taste are tapped. The sheet then moves on to 鲜果 by itself, and the
  // price of 61 belongs to that combination.
  await choose(sheet, '抹茶')
  // With maple syrup this one has run out.
  await sheet.getByRole('checkbox', { name: '鲜果', checked: true }).waitFor()
  await sheet.getByRole('button', { name: '¥61 加入购物车' }).tap()
  await sheet.waitFor({ state: 'detached' })
  expect(lines()).toEqual(['现烤舒芙蕾松饼×1 ¥61'])
})

test('a half-and-half pizza and a set meal: the diner is back at the menu once, and the cart holds both', async () => {
  const { app, lines } = await atTheTable()
  await pressDish(app, '双拼比萨', '随心双拼比萨')
  for (const taste of ['海陆至尊比萨', '夏威夷风光比萨'])
    await app.getByRole('checkbox', { name: taste }).tap()
  const footer = app.getByRole('toolbar', { name: '双拼结算' })
  await footer.getByRole('button', { name: '加入购物车' }).tap()
  // The set meal starts from the menu, so the pizza's page has to be gone first.
  await footer.waitFor({ state: 'detached' })

  await pressDish(app, '超值套餐', '一人食意面餐')
  for (const dish of ['海鲜番茄意面', '玉米浓汤', '可乐']) await chooseDish(app, dish)
  await mealFooter(app).getByRole('button').last().tap()
  await mealFooter(app).waitFor({ state: 'detached' })
  // The dish's plus is on the menu, so finding it shows that the diner is back there.
  await plusOf(app, '一人食意面餐').waitFor()
  // Prices are left open here; the test is about both dishes arriving, in this order.
  expect(lines()).toEqual([
    expect.stringContaining('随心双拼比萨×1'),
    expect.stringContaining('一人食意面餐×1'),
  ])
})

test('who buys a cola is given a tea: both go into the cart together', async () => {
  const { app, lines } = await atTheTable()
  await app.getByRole('button', { name: '搜索' }).first().tap()
  await app.getByRole('textbox', { name: '搜索餐品' }).fill('可乐')
  // The word stands in more than one place on the page, and the last one starts the search.
  await app.getByText('搜索', { exact: true }).last().tap()
  const found = app.getByLabel('搜索结果').getByRole('group', { name: '可乐', exact: true })
  await found.getByRole('button', { name: '去选择' }).tap()
  const cola = app.getByRole('dialog', { name: '可乐' })
  await cola.getByRole('button', { name: /加入购物车/ }).tap()
  await app.getByRole('button', { name: '买一送一' }).tap()
  // Tapped without a gift on purpose: nothing is added yet, and the page asks for one.
  await app.getByText('加入购物车', { exact: true }).tap()
  await app.getByText('请选择1件赠品').waitFor()
  await app.getByRole('group', { name: '鲜柠檬红茶' }).getByRole('button').tap()
  const tea = app.getByRole('dialog', { name: '鲜柠檬红茶' })
  await tea.getByRole('button', { name: /选好了/ }).tap()
  await tea.waitFor({ state: 'detached' })
  await atRest(app)
  await app.getByText('加入购物车', { exact: true }).tap()
  await app.getByText('选择赠品').waitFor({ state: 'detached' })
  // The gift is a line of its own at ¥0, added together with the cola by the second tap.
  expect(lines()).toEqual(['可乐×1 ¥11', '鲜柠檬红茶×1 ¥0'])
})

test('a crust that has run out offers a reminder; what runs out under the open sheet is told, and not in the cart', async () => {
  const phone = await restaurant.switchOn()
  const { model } = phone.server.backend
  const { soldOut } = model.tables.storeAt('SHA001')!
  const variants = variantsOf(model.product(linkIdOf(PIZZA))!)
  // A variant's first option is compared with the crust, so every variant on that crust sells out
  // while the others stay available.
  for (const { linkId, options } of variants) if (options[0].name === '薄脆') soldOut.add(linkId)

  const { app, lines } = await atTheTable(phone)
  const sheet = await pressDish(app, '招牌比萨', PIZZA)
  await choose(sheet, '薄脆')
  await sheet.getByRole('button', { name: '到货提醒' }).waitFor()
  await choose(sheet, '芝心')
  // The sheet is open and has offered this crust as available, so the sale stops behind its back.
  // Only adding it brings the news, and the cart must stay empty.
  for (const { linkId } of variants) soldOut.add(linkId)
  await sheet.getByRole('button', { name: /加入购物车/ }).tap()
  await app.getByText(/售罄/).waitFor()
  expect(lines()).toEqual([])
})

test('a coupon takes the pizza from the cart and asks for the dish that it makes cheaper', async () => {
  const phone = await restaurant.switchOn()
  await phone.page.waitForFunction(() => window.phone)
  // Signing in comes before atTheTable, which leads this same phone to the table.
  await phone.page.evaluate((member) => window.phone.signIn(member), '13800000001')
  const { app, lines } = await atTheTable(phone)
  const sheet = await pressDish(app, '招牌比萨', '照烧鸡肉比萨')
  await sheet.getByRole('button', { name: /加入购物车/ }).tap()
  await sheet.waitFor({ state: 'detached' })

  await app.getByRole('button', { name: /张券$/ }).first().tap()
  await app.getByText('我的优惠券').tap()
  const dish = (name: string) => app.getByRole('group', { name, exact: true })
  await dish('买比萨加9元换购小食').getByRole('button', { name: '立即使用' }).tap()
  // The menu behind the choice may show the same dishes.
  await app.getByText('再任选1件享优惠').waitFor()
  // The pizza from the cart already counts as chosen, so only the cheaper dish is left to pick.
  // last() takes the dish in the choice and not the one on the menu behind it.
  await dish('照烧鸡肉比萨').last().getByText('1', { exact: true }).waitFor()
  await dish('芝士条').last().getByRole('button').tap()
  await app.getByRole('button', { name: /确认使用/ }).tap()
  await dish('芝士条').waitFor({ state: 'detached' })
  await app.getByText('共优惠¥17').waitFor()
  // The lines keep their full prices. The snack costs 26 and is had for 9, and the 17 saved appear
  // only in the message above.
  expect(lines()).toEqual(['照烧鸡肉比萨×1 ¥79', '芝士条×1 ¥26'])
})
