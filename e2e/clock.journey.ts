/*
 * Checks that the phone's page, a bundle's frame and the backend model read the same hour, before
 * and after the clock is moved.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()
const hour = 60 * 60_000

test('the phone, its bundles and the backend share one time, which a journey can move', async () => {
  const { page, server, clock, bundle } = await phone.switchOn({ time: '2026-06-10T21:00:00' })
  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/QV_Mube_1/@/gone/index'))
  const screen = bundle('QV_Mube_1').getByText('目标页面丢失')
  const hours = async () => [
    await page.evaluate(() => new Date().getHours()),
    await screen.evaluate(() => new Date().getHours()),
    new Date(server.backend.model.now()).getHours(),
  ]
  expect(await hours()).toEqual([21, 21, 21])
  await clock.advance(2 * hour)
  expect(await hours()).toEqual([23, 23, 23])
  // A reload gives the page a fresh `Date`, so the moved time has to be put in again: 21 plus 2 is
  // still 23.
  await page.reload()
  expect(await page.evaluate(() => new Date().getHours())).toBe(23)
})
