/*
 * Drives the city picker of the gallery page: jumping by letter, searching, and how many rows are
 * drawn at a time. Each test switches on a phone of its own and finds cities as buttons by their
 * exact names.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()

test('a city is found by its letter and by a search', async () => {
  const { page } = await phone.switchOn({}, 'gallery/?section=cityPicker')
  const city = (name: string) => page.getByRole('button', { name, exact: true })

  await city('Z').tap()
  await city('郑州').tap()
  await page.getByText('已选择 郑州').waitFor()

  // The list has been moved since: the same letter leads back.
  await page.mouse.move(150, 600)
  await page.mouse.wheel(0, -30_000)
  await city('鞍山').tap()
  await city('Z').tap()
  await city('张家口').waitFor()

  const search = page.getByRole('textbox', { name: '搜索城市' })
  await search.fill('HANG')
  await city('杭州').tap()
  await page.getByText('已选择 杭州').waitFor()
  // As a regular expression this would be malformed, so the search has to take what is typed as
  // plain text.
  await search.fill('[(')
  await page.getByText('没有找到相关城市').waitFor()
  expect(await city('杭州').count()).toBe(0)
})

test('the list draws no more than what is near, and nothing is blank after a long way', async () => {
  const { page } = await phone.switchOn({}, 'gallery/?section=cityPicker')
  await page.getByRole('button', { name: 'S', exact: true }).tap()
  await page.getByRole('button', { name: '上海', exact: true }).waitFor()
  // The limit counts every button on the page, the letters included.
  expect(await page.getByRole('button').count()).toBeLessThan(120)
})
