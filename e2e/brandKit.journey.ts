/*
 * Drives sections of the gallery page with a finger or a mouse and checks where things come to
 * rest, mostly by comparing bounding boxes before and after a gesture. Distances are chosen close
 * to the limits at which a sheet or page gives way, so the numbers in the gestures matter. Tests
 * that animate wait for the page to settle before they measure, since a box read halfway would be
 * a chance value.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { drag, settled, swipe } from './finger'
import { phones } from './phone'

const phone = phones()

/**
 * Switches on a new phone with motion, at its default size. Tests that need another width or
 * height call switchOn themselves.
 */
async function open(section: string) {
  const { page } = await phone.switchOn({ motion: true }, `gallery/?section=${section}`)
  return page
}

/** The way of the next picture that flies over the page. */
const nextFlight = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<{ x: number; y: number }[]>((resolve) => {
        // Samples the first image's corner once per animation frame, as long as an animation runs.
        // The promise resolves on the first quiet frame after at least one sample; if no picture
        // flies it stays pending, and the test runs into its timeout.
        const path: { x: number; y: number }[] = []
        function follow() {
          // Without an image the width is 0, which keeps the made-up point (0, 0) out of the path.
          const { x, y, width } = document.querySelector('img')?.getBoundingClientRect() ?? {
            x: 0,
            y: 0,
            width: 0,
          }
          const isMoving = document.getAnimations().length > 0
          if (width > 0 && isMoving) path.push({ x, y })
          if (path.length > 0 && !isMoving) resolve(path)
          else requestAnimationFrame(follow)
        }
        follow()
      }),
  )

test('a quantity is raised, lowered and typed within its limits, and what is added flies to the cart', async () => {
  const page = await open('countBox')
  const wings = page.getByRole('group', { name: '大号按钮' })
  // Not awaited here: the watch has to be running before the tap, or the start of the flight could
  // be missed.
  const flight = nextFlight(page)
  await wings.getByRole('button', { name: '增加' }).tap()
  const path = await flight
  const start = await wings.boundingBox()
  // y grows downwards, so the smallest y is the top of the arc; it must rise more than 20 above
  // the button group. The last point must lie at the lower left.
  expect(Math.min(...path.map(({ y }) => y))).toBeLessThan(start!.y - 20)
  expect(path.at(-1)!.x).toBeLessThan(60)
  expect(path.at(-1)!.y).toBeGreaterThan(700)

  const pizza = page.getByRole('group', { name: '超级至尊比萨' })
  await pizza.getByRole('button', { name: '增加' }).tap()
  await pizza.getByText('1', { exact: true }).waitFor()
  await pizza.getByRole('button', { name: '减少' }).tap()
  await settled(page)
  // Back at zero, just one of the two buttons used above is left.
  expect(await pizza.getByRole('button').count()).toBe(1)

  const pasta = page.getByRole('group', { name: '意式肉酱面' })
  await pasta.getByRole('button', { name: /数量2/ }).tap()
  // 77 is beyond the limit and ends up as 5, so the next raise is refused and reported.
  await page.getByRole('textbox').fill('77')
  await page.getByRole('button', { name: '确定' }).tap()
  await pasta.getByText('5', { exact: true }).waitFor()
  await pasta.getByRole('button', { name: '增加' }).tap()
  await page.getByText('最近被拒：意式肉酱面').waitFor()
})

test('a product opens over the page, jumps to its details and is pulled shut', async () => {
  const page = await open('popLayout')
  await page.getByRole('button', { name: '方图' }).tap()
  await page.getByText('最近：已打开').waitFor()
  const name = page.getByText('超级至尊比萨')
  const resting = (await name.first().boundingBox())!.y

  // A pull of 49 moves the page by the same 49 while the finger is down, and springs back on
  // release. The pull of 51 at the end of this test shuts the page, so the limit lies between the
  // two.
  const letGo = await drag(page, 400, 449, { resting: true })
  expect((await name.first().boundingBox())!.y).toBeCloseTo(resting + 49, 0)
  await letGo()
  await settled(page)
  expect((await name.first().boundingBox())!.y).toBe(resting)

  await page.getByRole('tab', { name: '商品详情' }).tap()
  await page.getByRole('button', { name: '返回' }).waitFor()
  await expect
    .poll(() => page.getByRole('tab', { name: '商品详情' }).last().getAttribute('aria-selected'))
    .toBe('true')
  await page.waitForTimeout(600)
  // What is scrolled down goes back up first, and the bar over it stays.
  const bar = page.getByRole('button', { name: '返回' })
  const place = await bar.boundingBox()
  // These pulls of 80 and 100 are both longer than the 51 that shuts the page. It stays open
  // because its content is scrolled down and takes up the movement first.
  await swipe(page, 300, 380, { resting: true })
  await swipe(page, 40, 140, { resting: true })
  await settled(page)
  expect(await bar.boundingBox()).toEqual(place)

  await page.getByRole('tab', { name: '选择规格' }).last().tap()
  await page.waitForTimeout(600)
  // One swipe may not reach the top. The bar shows while the content is scrolled down, so its
  // disappearance tells that the next pull acts on the page itself.
  while (await bar.isVisible()) await swipe(page, 300, 700)
  await page.waitForTimeout(500)
  await swipe(page, 300, 351, { resting: true })
  await page.getByText('最近：已关闭').waitFor()
})

test('a finger on the text of a sheet scrolls it or takes the sheet along, never both', async () => {
  const page = await open('kitLayers')
  await page.getByRole('button', { name: '规则', exact: true }).tap()
  await settled(page)
  const title = page.getByRole('heading', { name: '活动规则' })
  const firstRule = page.getByText(/^1\. /)
  const resting = (await title.boundingBox())!.y
  // Tells the two movements apart: scrolling the text changes this distance, while moving the
  // sheet shifts title and rule together and leaves it as it is.
  const between = async () => (await firstRule.boundingBox())!.y - (await title.boundingBox())!.y
  const distance = await between()

  // A finger going up by 100 scrolls the text and leaves the title in place.
  await swipe(page, 600, 500, { resting: true })
  expect((await title.boundingBox())!.y).toBe(resting)
  expect(await between()).toBeLessThan(distance - 50)
  // The finger goes 300 down, far more than the 100 that was scrolled. The text returns to its
  // start, and the sheet still ends at its resting place instead of closing.
  await swipe(page, 400, 700, { resting: true })
  await settled(page)
  expect((await title.boundingBox())!.y).toBe(resting)
  expect(await between()).toBe(distance)
  // With the text at its top, and without the resting option, a swipe of 200 closes the sheet.
  await swipe(page, 500, 700)
  await page.getByText('最近：规则已关闭').waitFor()
})

test('on a low screen what a sheet holds gives way, so that its end stays in sight', async () => {
  const height = 560
  const { page } = await phone.switchOn({ width: 360, height }, 'gallery/?section=kitLayers')
  await page.getByRole('button', { name: '帮助' }).tap()
  // The dialog's direct child is measured, not the dialog itself, whose own box need not match the
  // panel. Its lower edge may reach 560 at most.
  const panel = (await page.getByRole('dialog').locator('> *').boundingBox())!
  expect(panel.y + panel.height).toBeLessThanOrEqual(height)
})

test('a double tap on the button of a tip does its work once', async () => {
  const page = await open('kitLayers')
  await page.getByRole('button', { name: '一句话' }).tap()
  await settled(page)
  await page.getByRole('button', { name: '清空' }).dblclick()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await page.getByText(/^最近：/).textContent()).toBe('最近：「清空」')
})

test.each([320, 430])('on a screen %i points wide an amount is shown whole or not at all', async (width) => {
  const { page } = await phone.switchOn({ width }, 'gallery/?section=kitPrices')
  /** The price and the original price of a menu card, as far as they are in sight. */
  const readable = (name: string) =>
    page.getByRole('group', { name }).evaluate((card) => {
      // The card's first child is the line that clips. An amount counts as readable if it doesn't
      // pass the right edge and doesn't start below the bottom, where wrapping would put it out of
      // sight.
      const line = card.firstElementChild!
      const { right, bottom } = line.getBoundingClientRect()
      const isWhole = (amount: Element) => {
        const place = amount.getBoundingClientRect()
        return place.right <= right && place.top < bottom
      }
      return [...line.children].filter(isWhole).map((amount) => amount.textContent)
    })
  expect(await readable('短价格')).toEqual(['¥39.9', '¥49.9'])
  // The long price leaves no room for the original price, which has to vanish as a whole and not
  // be cut off.
  expect(await readable('长价格')).toEqual(['¥1288.5起'])
})

test('a page of a carousel that is dragged away is not tapped', async () => {
  const page = await open('kitMotion')
  const first = page.getByRole('button', { name: '一', exact: true })
  const box = (await first.boundingBox())!
  // Hides the imported drag within this test: this one moves a mouse sideways, from x = 200.
  const drag = async (distance: number) => {
    await page.mouse.move(200, box.y + 40)
    await page.mouse.down()
    // Five steps give the carousel a run of move events to follow rather than one jump.
    await page.mouse.move(200 + distance, box.y + 40, { steps: 5 })
    await page.mouse.up()
  }
  await drag(-150)
  await expect.poll(async () => (await first.boundingBox())!.x).toBeLessThan(0)
  // The label still has nothing after its colon, so the release did not count as a tap. The click
  // on the second page then shows that a real one does.
  expect(await page.getByText('点开：', { exact: true }).count()).toBe(1)
  await page.getByRole('button', { name: '二', exact: true }).click()
  await page.getByText('点开：二').waitFor()
})
