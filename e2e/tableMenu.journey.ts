/*
 * Checks that the ways through a table's menu agree with one another: the column, the chips, the
 * tags, a banner and a code that names a class. Each journey sits down at A03 and moves by one of
 * these ways. It then looks either at which tab is selected or at which class header has really
 * come to the top of the list, since a selected tab alone would not prove that the list had
 * scrolled.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { menuList } from './steps/ordering'
import { codeOfTable, plusOf, sitDown } from './steps/table'

const restaurant = phones()

async function atTheTable() {
  const phone = await restaurant.switchOn({}, codeOfTable('A03'))
  return { phone, app: await sitDown(phone) }
}

const tab = (app: FrameLocator, name: string) => app.getByRole('tab', { name, exact: true })

/** The class whose header stands right under the tags. */
const classOnTop = (app: FrameLocator) =>
  menuList(app).evaluate(async (list) => {
    // The list may still be gliding after a tap; measuring at once would name a class it merely
    // passes.
    await new Promise((scrolled) => setTimeout(scrolled, 400))
    const top = list.getBoundingClientRect().top + 51
    const titles = [...list.querySelectorAll('h2')]
    // Headers are in document order, so the last one above the limit is the class being read. With
    // the list's top at 100, top is 151 and the limit 181: of headers at -200, 160 and 700 the
    // second is taken. If none is above the limit, the result is undefined.
    return titles.findLast((title) => title.getBoundingClientRect().top < top + 30)?.textContent
  })

test('column, chips and tags lead through the menu, and the column follows', async () => {
  const { phone, app } = await atTheTable()
  await tab(app, '饮料').tap()
  expect(await classOnTop(app)).toBe('饮料')

  // Two kinds are shown; the third is folded away.
  await tab(app, '其他饮品').tap()
  await app.getByRole('group', { name: '可乐' }).waitFor()
  // Both locators must match the same element, so this waits until that very tab is selected.
  await tab(app, '其他饮品').and(app.locator('[aria-selected=true]')).waitFor()

  // The wheel turns whatever lies under the mouse, so the mouse has to be over the list first.
  await menuList(app).hover()
  await phone.page.mouse.wheel(0, -4000)
  await tab(app, '饮料').and(app.locator('[aria-selected=false]')).waitFor()

  await tab(app, '特惠').tap()
  await tab(app, '堂食限定').waitFor({ state: 'detached' })
  await tab(app, '全部').first().tap()
  await tab(app, '堂食限定').waitFor()
})

test('pizzas filtered by a crust open with it', async () => {
  const { app } = await atTheTable()
  await tab(app, '招牌比萨').tap()
  await tab(app, '芝心').tap()
  await tab(app, '芝心').and(app.locator('[aria-selected=true]')).waitFor()
  await plusOf(app, '海陆至尊比萨').tap()
  const sheet = app.getByRole('dialog', { name: '海陆至尊比萨' })
  // The crust was chosen as a filter and not in this sheet, so finding it checked shows that the
  // filter was carried over.
  await sheet.getByRole('checkbox', { name: '芝心', checked: true }).waitFor()
})

test('a banner leads to its class, also behind a filter', async () => {
  const { app } = await atTheTable()
  await tab(app, '热销').tap()
  await menuList(app).evaluate((list) => {
    list.scrollTop = 0
  })
  await app
    .getByRole('button', { name: /超值套餐/ })
    .first()
    .tap()
  expect(await classOnTop(app)).toBe('超值套餐')
})

test('a code that names a class opens the menu there, and what comes later above it does not move it', async () => {
  // Encoded, the text begins with %26classId%3D105, so its signs do not split the page's own
  // address into further parameters.
  const portal = encodeURIComponent('&classId=105&portalSource=poster')
  const app = await sitDown(await restaurant.switchOn({}, codeOfTable('A03') + portal))
  await tab(app, '意面').and(app.locator('[aria-selected=true]')).waitFor()
  expect(await classOnTop(app)).toBe('意面')
})
