/*
 * Presses the buttons of the gallery's taps section and compares the log the page keeps in its
 * status element. One journey clicks at measured distances beside small buttons, the other taps
 * twice where layers open and close. The order of the clicks matters, since the log is compared as
 * one string.
 */
import { expect, test } from 'vitest'
import { settled } from './finger'
import { phones } from './phone'

const phone = phones()

async function openTaps() {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=taps')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('提问').waitFor()
  const taps = () => page.getByRole('status').innerText()
  return { page, button, taps }
}

test('a small button takes the taps beside it, unless another one takes them', async () => {
  const { page, button, taps } = await openTaps()
  // Both distances are in pixels from the button's middle: for a button from 100 to 120, an across
  // of 13 clicks at 123, just outside it.
  const beside = async (name: string, across: number, along: number) => {
    const { x, y, width, height } = (await button(name).boundingBox())!
    // Some browsers lead a finger to the button by themselves, but never a mouse.
    await page.mouse.click(x + width / 2 + across, y + height / 2 + along)
  }
  await beside('关闭', 13, -13)
  await beside('关闭', 20, 0)
  await beside('减少', 0, 14)
  await beside('减少', 9, 0)
  await beside('减少', 13, 0)
  await beside('增加', 0, -14)
  await beside('增加', 0, 20)
  // Seven clicks give six entries, so one of them presses nothing.
  await expect.poll(taps).toBe('关闭 卡片 减少 减少 增加 增加')
})

test('the second tap of a double one presses nothing beneath a layer that goes, and closes none that comes', async () => {
  const { page, button, taps } = await openTaps()
  const twice = async (name: string) => {
    await button(name).dblclick({ delay: 10 })
    await settled(page)
  }
  await button('提问').click()
  await twice('确定')
  await twice('怎么走')
  // The sheet came with the first of two taps and is still there once all is settled, so the
  // second has not closed it.
  await page.getByText('高德地图').waitFor()
  await page.waitForTimeout(400)
  await page.mouse.click(195, 300)
  await page.getByText('高德地图').waitFor({ state: 'detached' })
  await button('询问').click()
  await settled(page)
  await twice('确定')
  // 确定 stands here once although it was tapped twice in two dialogs: no double tap adds a second
  // entry, and the last one adds none.
  expect(await taps()).toBe('提问 确定 怎么走 询问')
})
