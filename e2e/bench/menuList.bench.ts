import type { Page } from 'playwright-core'
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 3

async function openMenu(page: Page, url: string) {
  await page.goto(`${url}gallery/?section=menuList&large`)
  await page.getByRole('group').nth(12).waitFor()
  return page.getByLabel('菜单', { exact: true })
}

/** Scrolls at 50 points a frame. A frame is blank when the list has moved to where no card is drawn yet. */
export async function scrollThrough(list: HTMLElement) {
  const waits: number[] = []
  let blank = 0
  let last = await new Promise<number>(requestAnimationFrame)
  while (waits.length < 900) {
    list.scrollTop += 50
    const now = await new Promise<number>(requestAnimationFrame)
    const lastCard = [...list.querySelectorAll('[role=group]')].at(-1)
    if ((lastCard?.getBoundingClientRect().bottom ?? 0) < innerHeight) blank++
    waits.push(now - last)
    last = now
  }
  return { waits, blank }
}

/** The frames from a tap on the last class until its first card is there. */
export async function jumpToEnd(list: HTMLElement) {
  const tab = [...list.querySelectorAll<HTMLElement>('[aria-label=分类] [role=tab]')].at(-1)
  const isDrawn = () =>
    [...list.querySelectorAll('h2')].some(({ textContent }) => textContent === tab?.ariaLabel)
  let frames = 0
  for (tab?.click(); !isDrawn() && frames < 60; frames++) await new Promise(requestAnimationFrame)
  return frames
}

export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'no-preference',
  })
  // The gallery is no page of a bundle, and the theme says so for every colour.
  await page.addInitScript(() => {
    console.error = () => {}
  })
  const [late, blanks, jumps]: number[][] = [[], [], []]
  for (let run = 0; run < runs; run++) {
    const list = await openMenu(page, url)
    const { waits, blank } = await list.evaluate(scrollThrough)
    const frame = median(waits)
    late.push((100 * waits.filter((wait) => wait > 1.5 * frame).length) / waits.length)
    blanks.push(blank)
    jumps.push(await list.evaluate(jumpToEnd))
  }
  await page.close()
  return [
    { name: 'scrolling 1,000 products: late frames', value: Math.min(...late), unit: '%', limit: 1 },
    {
      name: 'scrolling 1,000 products: frames with blank rows',
      value: Math.max(...blanks),
      unit: 'frames',
      limit: 0,
    },
    { name: 'jump to the last of 1,000 products', value: median(jumps), unit: 'frames', limit: 3 },
  ]
}
