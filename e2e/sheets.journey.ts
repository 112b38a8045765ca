import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()

async function openSheet(name: string) {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=sheets')
  await page.getByRole('button', { name, exact: true }).click()
  const sheet = page.getByRole('dialog')
  await settled(page)
  return { page, sheet, top: async () => (await sheet.boundingBox())?.y ?? Number.NaN }
}

/** Waits until nothing on the page moves. */
const settled = (page: Page) => page.waitForFunction(() => document.getAnimations().length === 0)

/** Pulls the sheet down by its head, and holds the finger there before it lets go when asked to. */
async function pull(page: Page, from: number, distance: number, held = false) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 150, y }] })
  await touch('touchStart', from)
  for (let moved = 10; moved <= distance; moved += 10) {
    await touch('touchMove', from + moved)
    await page.waitForTimeout(10)
  }
  if (held) await page.waitForTimeout(150)
  if (held) await touch('touchMove', from + distance)
  return () => touch('touchEnd')
}

test('a sheet follows the finger, comes back from a short pull and goes with a long one', async () => {
  const { page, sheet, top } = await openSheet('规则与按钮')
  const resting = await top()

  const letGo = await pull(page, resting + 12, 60, true)
  expect(await top()).toBeGreaterThan(resting + 30)
  await letGo()
  await settled(page)
  expect(await top()).toBeCloseTo(resting, 0)

  const throwAway = await pull(page, resting + 12, 200)
  await throwAway()
  await sheet.waitFor({ state: 'detached' })
  await page.getByText('规则与按钮 关闭 mask').waitFor()
})

test('a sheet makes room for the keyboard that would cover its text field', async () => {
  const { page, sheet, top } = await openSheet('输入')
  const resting = await top()
  await sheet.getByRole('textbox').focus()
  await settled(page)
  expect(await top()).toBeCloseTo(resting - 300, 0)
  await sheet.getByRole('textbox').blur()
  await settled(page)
  expect(await top()).toBeCloseTo(resting, 0)
})
