/*
 * Measures the animation of claimed coupon packages from the outside, frame by frame, in the
 * gallery page. `film` records in the browser where the packets and one list row are, and the
 * tests compare those positions with the centres of buttons and coupons. Positions alone do not
 * prove that something is visible, so a screenshot is also searched for red. The last test runs
 * without motion and checks that the list ends up usable.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()

interface Point {
  x: number
  y: number
}

const centres = (found: Locator): Promise<Point[]> =>
  found.evaluateAll((all) =>
    all.map((each) => {
      const { x, y, width, height } = each.getBoundingClientRect()
      return { x: x + width / 2, y: y + height / 2 }
    }),
  )

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y)

/** Where the packets are, and a row of the list, in every frame until the claim has ended. */
const film = (page: Page) =>
  page.evaluate(async () => {
    const row = [...document.querySelectorAll('div')].find((each) => each.textContent === '¥8')!
    const frames: { row: number; packets: Point[] }[] = []
    while (!document.body.textContent.includes('completed')) {
      await new Promise(requestAnimationFrame)
      const boxes = [...document.images].map((image) => image.parentElement!.getBoundingClientRect())
      frames.push({
        row: row.getBoundingClientRect().top,
        packets: boxes
          .filter(({ width }) => width > 2)
          .map(({ x, y, width, height }) => ({ x: x + width / 2, y: y + height / 2 })),
      })
    }
    return frames
  })

test('red packets fly from the button to the coupons that were won, and nothing jumps', async () => {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=claimMotion')
  const button = page.getByRole('button', { name: '领取生日礼券包' })
  await button.waitFor()
  const [start] = await centres(button)
  // Started before the click and awaited after it. Awaiting it here would block the click, and the
  // recording stops only once a claim has ended.
  const filmed = film(page)
  await button.click()
  const frames = await filmed
  const flying = frames.filter(({ packets }) => packets.length > 0)
  expect(distance(flying[0].packets[0], start)).toBeLessThan(60)

  const coupons = await centres(page.getByText('¥20', { exact: true }))
  // The last frame that still shows packets. They are compared with the coupons by index, so both
  // have to come in the same order in the document.
  const landed = flying.at(-1)!.packets
  expect(landed).toHaveLength(6)
  landed.forEach((packet, index) => {
    expect(distance(packet, coupons[index])).toBeLessThan(5)
  })

  // The list runs one way and then stands, also where the real scroll takes over.
  const steps = frames.slice(1).map(({ row }, index) => row - frames[index].row)
  // A step is a frame's row position less that of the frame before: tops of 300, 290 and 290 give
  // -10 and 0. No step may go down by a pixel or more, and at least one has to go up by more than
  // that.
  expect(Math.max(...steps)).toBeLessThan(1)
  expect(Math.min(...steps)).toBeLessThan(-1)
  expect(coupons[0].y).toBeGreaterThan(0)
  expect(coupons[0].y).toBeLessThan(200)
})

/** How much of a part of the screen is painted red. */
async function redShare(page: Page, clip: Point & { width: number; height: number }) {
  const shot = await page.screenshot({ clip })
  return page.evaluate(async (base64) => {
    const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${base64}`)).blob())
    const { width, height } = picture
    const canvas = new OffscreenCanvas(width, height).getContext('2d')!
    canvas.drawImage(picture, 0, 0)
    const { data } = canvas.getImageData(0, 0, width, height)
    // Pixels are four bytes each, red first and green next. A pixel with red 220 and green 40
    // counts, as 180 is above 100; white gives 0 and does not.
    const red = data.filter((value, at) => at % 4 === 0 && value - data[at + 1] > 100)
    return red.length / (width * height)
  }, shot.toString('base64'))
}

test('the packet that jumps out of the button is really painted', async () => {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=claimMotion')
  const display = await page.context().newCDPSession(page)
  await page.getByRole('button', { name: '领取周末聚餐券包' }).click()
  // Runs in the page, so it uses nothing from the test. It returns undefined, and the wait goes
  // on, until an image is wider than 20 pixels.
  const findSeed = () =>
    [...document.images].map((image) => image.getBoundingClientRect()).find(({ width }) => width > 20)
  await page.waitForFunction(findSeed)
  // Stops the animations, so that the packet is still at the measured place when the screenshot is
  // taken.
  await display.send('Animation.setPlaybackRate', { playbackRate: 0 })
  expect(await redShare(page, (await page.evaluate(findSeed))!)).toBeGreaterThan(0.3)
})

test('packages that are claimed together send their packets from a button each', async () => {
  const { page } = await phone.switchOn({ motion: true }, 'gallery/?section=claimMotion')
  await page.getByText('周末聚餐券包').waitFor()
  const buttons = await centres(page.getByRole('button', { name: /^领取/ }))
  const filmed = film(page)
  await page.getByRole('button', { name: '全部领取' }).click()
  const flying = (await filmed).filter(({ packets }) => packets.length > 0)
  const first = flying[0].packets
  expect(first).toHaveLength(3)
  // Looks for the packet nearest to each button, so the order of the packets does not matter.
  for (const button of buttons) {
    expect(Math.min(...first.map((packet) => distance(packet, button)))).toBeLessThan(60)
  }
  expect(await page.getByText('¥20', { exact: true }).count()).toBe(10)
})

test('with reduced motion the coupons are simply there, and the list can be used', async () => {
  const { page } = await phone.switchOn({}, 'gallery/?section=claimMotion')
  await page.getByRole('button', { name: '领取周末聚餐券包' }).click()
  await page.getByText('degraded').waitFor()
  expect(await page.getByText('周末聚餐券', { exact: true }).count()).toBe(3)
  await page.getByRole('button', { name: '领取午市券包' }).click()
  await page.getByText('午市券', { exact: true }).waitFor({ state: 'attached' })
})
