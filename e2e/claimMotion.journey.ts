import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()

const claim = (page: Page) => page.getByRole('button', { name: '领取周末聚餐券包' }).click()
/** The first of the three coupons that the claim yields. */
const won = (page: Page) => page.getByText('周末聚餐券', { exact: true }).first()

test('red packets fly from the button to the coupons that were won, and nothing jumps', async () => {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=claimMotion')
  await page.getByText('周末聚餐券包').waitFor()
  const film = page.evaluate(async () => {
    const row = [...document.querySelectorAll('div')].find((each) => each.textContent === '¥8')!
    const packets = [...document.querySelectorAll('img')].map((image) => image.parentElement!)
    const frames: { row: number; packets: { x: number; y: number; width: number }[] }[] = []
    while (!document.body.textContent.includes('completed')) {
      await new Promise(requestAnimationFrame)
      const boxes = packets.map((packet) => packet.getBoundingClientRect())
      frames.push({
        row: row.getBoundingClientRect().top,
        packets: boxes
          .filter(({ width }) => width > 2)
          .map(({ x, y, width, height }) => ({ x: x + width / 2, y: y + height / 2, width })),
      })
    }
    return frames
  })
  const button = await page.getByRole('button', { name: '领取周末聚餐券包' }).boundingBox()
  await claim(page)
  await won(page).waitFor()
  const frames = await film
  const flying = frames.filter(({ packets }) => packets.length > 0)

  const [seed] = flying[0].packets
  expect(Math.abs(seed.x - button!.x - button!.width / 2)).toBeLessThan(40)
  expect(Math.abs(seed.y - button!.y)).toBeLessThan(40)
  expect(Math.max(...flying.map(({ packets }) => packets.length))).toBeGreaterThanOrEqual(3)

  const target = await page.getByText('¥20', { exact: true }).first().boundingBox()
  const landing = flying.at(-1)!.packets
  const nearest = Math.min(...landing.map(({ x }) => Math.abs(x - target!.x - target!.width / 2)))
  expect(nearest).toBeLessThan(40)

  // The list runs one way and then stands, also where the real scroll takes over.
  const steps = frames.slice(1).map(({ row }, index) => row - frames[index].row)
  expect(Math.max(...steps)).toBeLessThan(1)
  expect(Math.min(...steps)).toBeLessThan(-1)
  expect(target!.y).toBeGreaterThan(0)
  expect(target!.y).toBeLessThan(200)
})

test('with reduced motion the coupons are simply there, and the list can be used', async () => {
  const { page } = await phone.switchOn({}, 'gallery/?section=claimMotion')
  await claim(page)
  await page.getByText('degraded').waitFor()
  expect(await page.getByText('周末聚餐券', { exact: true }).count()).toBe(3)
  await page.getByRole('button', { name: '领取午市券包' }).click()
  await page.getByText('午市券', { exact: true }).waitFor({ state: 'attached' })
})
