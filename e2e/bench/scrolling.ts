import type { Locator } from 'playwright-core'
import { median } from './rows'

const runs = 3

/** Down and up again at 50 points a frame, for some ten seconds. */
async function scrollThrough(list: HTMLElement) {
  const waits: number[] = []
  let last = await new Promise<number>(requestAnimationFrame)
  while (waits.length < 600) {
    list.scrollTop += waits.length < 300 ? 50 : -50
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
