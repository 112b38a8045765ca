/*
 * Measures how many frames come late while each lucky game runs in the gallery. Every run loads
 * the game anew, taps its button and records the wait for each frame until the prize is named.
 */
import type { Page } from 'playwright-core'
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 3
const games = [
  ['slot', '立即抽奖'],
  ['claw', '开始抓取'],
  ['wheel', '立即抽奖'],
]

/** The share of frames that come late while a game runs, from the tap to its end. */
async function lateFrames(page: Page, url: string, game: string, label: string): Promise<number> {
  // Waits for the network to fall quiet, so that loading does not delay the game's frames.
  await page.goto(`${url}gallery/?section=luckyGames&game=${game}`, { waitUntil: 'networkidle' })
  const waits = await page.getByRole('button', { name: label }).evaluate(async (button: HTMLElement) => {
    const waits: number[] = []
    let last = await new Promise<number>(requestAnimationFrame)
    button.click()
    while (!document.body.textContent.includes('抽中：')) {
      const now = await new Promise<number>(requestAnimationFrame)
      waits.push(now - last)
      last = now
    }
    return waits
  })
  // The run's own median stands for the display's frame: at 16.7 ms, waits over 25 ms are late,
  // and 3 of 200 make 1.5%.
  const frame = median(waits)
  return (100 * waits.filter((wait) => wait > 1.5 * frame).length) / waits.length
}

export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'no-preference',
  })
  const rows: BenchRow[] = []
  for (const [game, label] of games) {
    const late: number[] = []
    for (let run = 0; run < runs; run++) late.push(await lateFrames(page, url, game, label))
    // Whatever else the machine does only ever adds to it.
    rows.push({ name: `lucky games, ${game}: late frames`, value: Math.min(...late), unit: '%', limit: 1 })
  }
  await page.close()
  return rows
}
