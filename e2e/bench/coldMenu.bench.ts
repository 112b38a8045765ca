import type { Page } from 'playwright-core'
import { skipGuides } from '../guides'
import { middleMean, open } from './opening'
import { openMenu, places } from './openMenu'
import type { BenchRow, BenchTools } from './rows'

const runs = 12

/** The first time that a slow phone shows the menu, beside an empty page that it has not shown either. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  /** On a phone that has kept nothing, with a processor four times slower than this machine's. */
  async function onNewPhone(time: (page: Page) => Promise<number>): Promise<number> {
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      reducedMotion: 'no-preference',
    })
    const page = await context.newPage()
    await skipGuides(page)
    const tools = await context.newCDPSession(page)
    await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const taken = await time(page)
    await context.close()
    return taken
  }

  const release = backend.trouble.ask('/hosts/*', { delay: 100 })
  const [empty, menu]: number[][] = [[], []]
  // In turns, so that whatever else the machine does falls on both.
  for (let run = 0; run < runs; run++) {
    empty.push(
      await onNewPhone(async (page) => {
        await page.goto(url)
        return (await open(page, `${url}empty/`, '', 17 + run)).paint
      }),
    )
    menu.push(await onNewPhone(async (page) => (await openMenu(page, url, places.usual)).paint))
  }
  release()
  return [
    { name: 'cold, on a slow phone: empty page', value: middleMean(empty), unit: 'ms' },
    { name: 'the same: first product of the menu', value: middleMean(menu), unit: 'ms' },
    {
      name: 'the same as a multiple of the empty page',
      value: middleMean(menu) / middleMean(empty),
      unit: 'times',
      limit: 6.5,
    },
  ]
}
