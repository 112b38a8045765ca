import type { Page } from 'playwright-core'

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
