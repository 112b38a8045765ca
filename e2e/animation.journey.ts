/*
 * Plays, pauses and resumes an animation in the gallery, with motion switched on, and reads its
 * progress from where one drawn shape stands on the page.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()

test('an animation goes on where it was paused, and a picture that it lacks leaves its place empty', async () => {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=animation')
  const ball = page.locator('svg path').nth(1)
  // A shape without a box gives NaN, which fails the comparisons instead of passing as position 0.
  const place = async () => (await ball.boundingBox())?.x ?? Number.NaN
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).tap()
  await page.getByText('loaded', { exact: true }).waitFor()
  const start = await place()

  await tap('播放')
  await page.waitForTimeout(800)
  await tap('暂停')
  const paused = await place()
  expect(paused).toBeGreaterThan(start + 10)
  await page.waitForTimeout(200)
  // After 200 ms without movement the pause is proven; resuming must then not jump back towards
  // the start.
  expect(await place()).toBe(paused)

  await tap('播放')
  expect(await place()).toBeGreaterThanOrEqual(paused)
  await page.getByText('loaded complete', { exact: true }).waitFor()
  expect(await page.locator('svg image').last().isVisible()).toBe(false)
})
