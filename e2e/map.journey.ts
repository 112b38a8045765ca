/*
 * Drives the map section of the gallery and reads the events that it prints as text. The first
 * test checks the centre after fitting, after a drag and after showing all markers, then taps one
 * of them. The second blocks the tiles in the browser and lifts the block before retrying.
 */
import { expect, test } from 'vitest'
import { swipe } from './finger'
import { phones } from './phone'

const phone = phones()

test('a map is fitted to its markers, tells which one is tapped, and where it is dragged', async () => {
  const { page } = await phone.switchOn({}, 'gallery/?section=map')
  await page.getByText('update 31.2334 121.4752').waitFor()
  await swipe(page, 100, 200, { resting: true })
  // A vertical drag changes the latitude and leaves the longitude alone. The fourth decimal is
  // left open, as the finger's path need not be exact to the pixel.
  await page.getByText(/^drag 31\.235\d 121\.4752$/).waitFor()

  await page.getByRole('button', { name: '显示全部' }).tap()
  await page.getByText(/^update \S+ 121\.4887$/).waitFor()
  await page.getByRole('button', { name: '陆家嘴餐厅' }).tap()
  await page.getByText('陆家嘴餐厅').waitFor()
  expect(await page.getByText('人民广场餐厅').count()).toBe(0)
})

test('tiles that do not load are told of, and fetched again with a tap', async () => {
  const { page } = await phone.switchOn({}, 'gallery/')
  // Set on a visit without the map, so that the very first tiles fail once the section is opened.
  await page.route('**/tiles/**', (route) => route.abort())
  await page.goto(`${page.url()}?section=map`)
  const notice = page.getByRole('region').first().getByRole('button', { name: '地图加载失败，点击重试' })
  await notice.waitFor()
  // The block has to be lifted before the tap, or the retry would bring the notice back.
  await page.unroute('**/tiles/**')
  await notice.tap()
  await notice.waitFor({ state: 'detached' })
})
