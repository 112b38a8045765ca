/*
 * Checks how the menu's list scrolls, alone on a gallery page: jumping to a class, marks that
 * follow the wheel, a title that hides, dragging by mouse, and filtering. Positions are measured
 * on screen by headerGap, topOf and offset, and polled wherever the list may still be moving.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { swipe } from './finger'
import { phones } from './phone'

const phone = phones()

async function open(more = '') {
  const { page } = await phone.switchOn({}, `gallery/?section=menuList${more}`)
  await page.getByRole('group').first().waitFor()
  return page
}

const classes = (page: Page) => page.getByRole('tablist', { name: '分类' })
/**
 * Waits until the tab is marked and returns nothing to compare. Pass the column to leave out chips
 * that bear the same name.
 */
const marked = (within: Page | Locator, name: string) =>
  within.getByRole('tab', { name, selected: true }).waitFor()
/**
 * An element that is not drawn gives NaN, which fails every comparison, so a missing box cannot
 * pass for a position.
 */
const topOf = async (view: Locator) => (await view.boundingBox())?.y ?? Number.NaN
const offset = (page: Page) => page.getByLabel('菜单', { exact: true }).evaluate((list) => list.scrollTop)

/** How far below the filter bar a section's header stands. */
async function headerGap(page: Page, name: string) {
  const bar = await page.getByRole('tablist', { name: '筛选' }).boundingBox()
  const row = page.getByRole('heading', { name }).locator('..')
  // The distance counts in both directions. With the bar ending at 90, a row at 91 or at 89 gives
  // 1, within the 1.5 that the tests allow for rounding.
  return Math.abs((await topOf(row)) - ((bar?.y ?? 0) + (bar?.height ?? 0)))
}

test('a class far down a thousand products is reached exactly, with few cards drawn', async () => {
  const page = await open('&large')
  await classes(page).getByRole('tab', { name: '咖啡' }).click()
  await expect.poll(() => headerGap(page, '咖啡')).toBeLessThan(1.5)
  await marked(classes(page), '咖啡')
  // Only the cards near the visible part are drawn. Without that limit, a thousand products would
  // put far more than 40 groups on the page.
  expect(await page.getByRole('group').count()).toBeLessThan(40)
})

test('column and chips follow the wheel, and a chip leads back', async () => {
  const page = await open()
  await classes(page).getByRole('tab', { name: '超值套餐' }).click()
  await marked(page, '单人餐')
  const start = await offset(page)
  await page.mouse.move(250, 500)
  await page.mouse.wheel(0, 700)
  await page.getByRole('tab', { name: '单人餐', selected: false }).waitFor()
  // The wheel has moved on past the first chip, but the header of the class still rests against
  // the filter bar.
  expect(await headerGap(page, '超值套餐')).toBeLessThan(1.5)
  await page.getByRole('tab', { name: '单人餐' }).click()
  await expect.poll(() => offset(page)).toBe(start)
  await page.mouse.move(250, 500)
  // From the start of the class, 200 upwards reaches into the one before it, and the column has to
  // follow.
  await page.mouse.wheel(0, -200)
  await marked(classes(page), '当季新品')
})

test('a finger hides the title on its way down the menu, and brings it back', async () => {
  const page = await open()
  const title = page.getByText('外送 · 静安寺店')
  await swipe(page, 700, 300, { resting: true })
  await expect.poll(() => topOf(title)).toBeLessThan(0)
  // The title stays where it is for a moment after it has moved.
  await expect
    .poll(async () => {
      // The swipe sits inside the poll because one made too early has no effect. It is repeated
      // until the title is back in view.
      await swipe(page, 400, 450, { resting: true })
      return topOf(title)
    })
    .toBeGreaterThan(0)
})

test('a mouse drags the list without tapping what it holds on to', async () => {
  const page = await open()
  const card = page.getByRole('group', { name: '蟹肉奶油意面' })
  await card.getByRole('button', { name: '增加' }).hover()
  const y = (await topOf(card.getByRole('button', { name: '增加' }))) + 10
  await page.mouse.down()
  // The press begins on the plus button and moves up by about 30, in steps, so that the list sees
  // a drag. Letting go must not count as a click, which the missing minus button shows.
  await page.mouse.move(367, y - 30, { steps: 3 })
  await page.mouse.up()
  expect(await offset(page)).toBeGreaterThanOrEqual(29)
  expect(await card.getByRole('button', { name: '减少' }).count()).toBe(0)
  // A plain click afterwards still adds the dish, so the drag has not left the button blocked.
  await card.getByRole('button', { name: '增加' }).click()
  await card.getByRole('button', { name: '减少' }).waitFor()
})

test('a filter brings the list back to its first product', async () => {
  const page = await open()
  // Moving away from the first class beforehand makes the return visible; otherwise the list would
  // already stand where it is expected.
  await classes(page).getByRole('tab', { name: '甜品' }).click()
  await page.getByRole('tab', { name: '优惠' }).click()
  await marked(classes(page), '当季新品')
  await expect.poll(() => headerGap(page, '当季新品')).toBeLessThan(1.5)
})
