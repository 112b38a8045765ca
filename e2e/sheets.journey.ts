import { expect, test } from 'vitest'
import { drag, settled, swipe } from './finger'
import { phones } from './phone'

const phone = phones()

async function openSheet(name: string) {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=sheets')
  await page.getByRole('button', { name, exact: true }).click()
  const sheet = page.getByRole('dialog')
  await settled(page)
  return { page, sheet, top: async () => (await sheet.boundingBox())?.y ?? Number.NaN }
}

test('a sheet follows the finger, comes back from a short pull and goes with a long one', async () => {
  const { page, sheet, top } = await openSheet('规则与按钮')
  const resting = await top()

  const head = resting + 12
  const letGo = await drag(page, head, head + 60, { resting: true })
  expect(await top()).toBeGreaterThan(resting + 30)
  await letGo()
  await settled(page)
  expect(await top()).toBeCloseTo(resting, 0)

  await swipe(page, head, head + 200)
  await sheet.waitFor({ state: 'detached' })
  await page.getByText('规则与按钮 关闭 mask').waitFor()
})

test('a sheet that is closed under the finger goes, and can be opened again', async () => {
  const { page, sheet, top } = await openSheet('规则与按钮')
  const head = (await top()) + 12
  const letGo = await drag(page, head, head + 60, { resting: true })
  await page.keyboard.press('Escape')
  await letGo()
  await sheet.waitFor({ state: 'detached' })
  await page.getByRole('button', { name: '规则与按钮' }).click()
  await sheet.waitFor()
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
