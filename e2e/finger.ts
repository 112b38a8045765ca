import type { Locator, Page } from 'playwright-core'

/** Waits until nothing on the page moves. */
export const settled = (page: Page) => page.waitForFunction(() => document.getAnimations().length === 0)

interface Way {
  /** The finger rests at the end of its way, instead of lifting while it moves. */
  resting?: boolean
}

/** Leads a finger up or down the middle of the screen; the answer lifts it. */
export async function drag(page: Page, from: number, to: number, { resting = false }: Way = {}) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 195, y }] })
  await touch('touchStart', from)
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', from + ((to - from) * step) / 10)
    await page.waitForTimeout(10)
  }
  if (resting) {
    await page.waitForTimeout(150)
    await touch('touchMove', to)
  }
  return () => touch('touchEnd')
}

export async function swipe(page: Page, from: number, to: number, way?: Way) {
  const lift = await drag(page, from, to, way)
  await lift()
}

/** Leads a finger sideways and lets it rest at the end. */
export async function slide(page: Page, y: number, from: number, to: number) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y }] })
  await touch('touchStart', from)
  for (let step = 1; step <= 5; step++) await touch('touchMove', from + ((to - from) * step) / 5)
  await page.waitForTimeout(150)
  await touch('touchMove', to + 1)
  await touch('touchEnd')
}

/** From the left edge: the way back on phones without a key for it. */
export async function swipeBack(page: Page) {
  await page.mouse.move(3, 400)
  await page.mouse.down()
  await page.mouse.move(200, 400, { steps: 4 })
  await page.mouse.up()
}

/** Two taps that follow each other sooner are a double one, whose second half the app may drop. */
const betweenTaps = 360

const lastTaps = new WeakMap<Page, number>()
let isPatched = false

/** A journey is quicker than any finger: its next tap waits until it can be none of the last one. */
export function tapOneByOne(page: Page) {
  if (isPatched) return
  isPatched = true
  const locators: Pick<Locator, 'tap' | 'page'> = Object.getPrototypeOf(page.locator('body'))
  const { tap } = locators
  locators.tap = async function (options) {
    const since = performance.now() - (lastTaps.get(this.page()) ?? 0)
    if (since < betweenTaps) await new Promise((resolve) => setTimeout(resolve, betweenTaps - since))
    await tap.call(this, options)
    lastTaps.set(this.page(), performance.now())
  }
}
