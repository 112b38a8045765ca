import type { Page } from 'playwright-core'
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 5

/** The time that the display gives to a frame: what an empty page waits for one. */
const frameTime = async (page: Page) =>
  median(
    await page.evaluate(async () => {
      const waits: number[] = []
      let last = await new Promise<number>(requestAnimationFrame)
      while (waits.length < 30) {
        const now = await new Promise<number>(requestAnimationFrame)
        waits.push(now - last)
        last = now
      }
      return waits
    }),
  )

/** Frames that came too late while the page does something, of which the calmest run shows the page's own part. */
async function droppedFrames(frame: number, run: () => Promise<number[]>): Promise<number> {
  const counts: number[] = []
  for (let count = 0; count < runs; count++) {
    const waits = await run()
    counts.push(waits.reduce((dropped, wait) => dropped + Math.max(0, Math.round(wait / frame) - 1), 0))
  }
  return Math.min(...counts)
}

/** The waits for each frame in the half second after a tap. */
async function tapAndWatch(page: Page, url: string, button: string) {
  await page.goto(`${url}gallery/?section=longPage`)
  const target = page.getByRole('button', { name: button })
  await target.waitFor()
  return target.evaluate(async (element) => {
    const waits: number[] = []
    let last = await new Promise<number>(requestAnimationFrame)
    ;(element as HTMLElement).click()
    for (const end = last + 500; last < end; ) {
      const now = await new Promise<number>(requestAnimationFrame)
      waits.push(now - last)
      last = now
    }
    return waits
  })
}

/** The waits for each frame while the whole list of cities runs past. */
async function scrollCities(page: Page, url: string) {
  await page.goto(`${url}gallery/?section=cityPicker`)
  await page.getByRole('button', { name: '北京' }).first().waitFor()
  return page.evaluate(async () => {
    const list = [...document.querySelectorAll('div')].find((each) => each.scrollHeight > 10_000)!
    const waits: number[] = []
    let last = await new Promise<number>(requestAnimationFrame)
    while (list.scrollTop + list.clientHeight < list.scrollHeight - 1) {
      list.scrollTop += 60
      const now = await new Promise<number>(requestAnimationFrame)
      waits.push(now - last)
      last = now
    }
    return waits
  })
}

export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'no-preference',
  })
  const frame = await frameTime(page)
  const tap = (button: string) => droppedFrames(frame, () => tapAndWatch(page, url, button))
  const limit = await tap('不打开')
  const rows = [
    {
      name: 'sheet over a page of 200 rows: dropped frames',
      value: await tap('面板'),
      unit: 'frames',
      limit,
    },
    {
      name: 'dialog over a page of 200 rows: dropped frames',
      value: await tap('对话框'),
      unit: 'frames',
      limit,
    },
    {
      name: 'scrolling 400 cities: dropped frames',
      value: await droppedFrames(frame, () => scrollCities(page, url)),
      unit: 'frames',
      limit: 0,
    },
  ]
  await page.close()
  return rows
}
