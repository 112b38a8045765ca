import type { Locator } from 'playwright-core'
import { median } from './rows'

const runs = 3

/** Down and up again at 50 points a frame, for some ten seconds; a short page is gone through again and again. */
async function scrollThrough(list: HTMLElement) {
  const waits: number[] = []
  let step = 50
  let last = await new Promise<number>(requestAnimationFrame)
  while (waits.length < 600) {
    const before = list.scrollTop
    list.scrollTop += step
    if (list.scrollTop === before || waits.length === 300) step = -step
    const now = await new Promise<number>(requestAnimationFrame)
    waits.push(now - last)
    last = now
  }
  return waits
}

/** The percentage of frames that come late while the list scrolls, in the calmest of some runs. */
export async function lateFrames(list: Locator): Promise<number> {
  const late: number[] = []
  for (let run = 0; run < runs; run++) {
    const waits = await list.evaluate(scrollThrough)
    const frame = median(waits)
    late.push((100 * waits.filter((wait) => wait > 1.5 * frame).length) / waits.length)
  }
  return Math.min(...late)
}
