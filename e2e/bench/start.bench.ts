import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'
import { bundleIds } from '../../scripts/bundles.mjs'
import type { BenchRow, BenchTools } from './rows'

const runs = 100
const frameTime = 1000 / 60

interface Opening {
  paint: number
  scripts: string[]
}

/** Opens the address in a container of its own and waits until something can be seen in it. */
async function open(page: Page, address: string, launch: string, wait: number): Promise<Opening> {
  return page.evaluate(
    async ({ src, name, wait }) => {
      document.body.replaceChildren()
      await new Promise(requestAnimationFrame)
      await new Promise((resolve) => setTimeout(resolve, wait))
      const frame = document.createElement('iframe')
      frame.name = name
      frame.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;border:0'
      frame.src = src
      document.body.append(frame)
      const inside = () => (frame.contentWindow as Window & typeof globalThis).performance
      for (;;) {
        await new Promise(requestAnimationFrame)
        const paint = inside().getEntriesByName('first-contentful-paint')[0]
        if (!paint) continue
        const scripts = inside()
          .getEntriesByType('resource')
          .filter((entry) => entry.startTime < paint.startTime && /\.js$/.test(entry.name))
          .map((entry) => entry.name)
        return { paint: paint.startTime, scripts }
      }
    },
    { src: address, name: launch, wait },
  )
}

/** The browser tells a paint's time in steps of 4 ms; the mean of the middle half is finer than the median. */
function middleMean(values: number[]): number {
  const quarter = Math.floor(values.length / 4)
  const middle = values.toSorted((one, other) => one - other).slice(quarter, values.length - quarter)
  return middle.reduce((sum, value) => sum + value, 0) / middle.length
}

async function compressedKilobytes(scripts: string[]): Promise<number> {
  const sizes = scripts.map(async (script) => gzipSync(await (await fetch(script)).bytes()).length)
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1024
}

/** How long a customer waits for a bundle, and what it loads for that, beside an empty page. */
export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  await page.goto(`${url}empty/`)
  const addresses = ['empty/', ...bundleIds.map((id) => `bundles/${id}/`)]
  const openings = new Map<string, Opening[]>(addresses.map((address) => [address, []]))
  // In turns, so that whatever else the machine does falls on all of them.
  for (let run = 0; run <= runs; run++) {
    for (const address of addresses) {
      const bundleId = address.split('/')[1]
      const launch = bundleId ? JSON.stringify({ bundleId }) : ''
      // A tap falls anywhere between two frames; always at the same point, a millisecond would decide a frame.
      const opening = await open(page, url + address, launch, frameTime * (1 + run / runs))
      if (run > 0) openings.get(address)?.push(opening)
    }
  }
  await page.close()

  const rows: BenchRow[] = []
  let empty = { paint: 0, size: 0 }
  for (const [address, measured] of openings) {
    const paint = middleMean(measured.map((opening) => opening.paint))
    const size = await compressedKilobytes(measured[0].scripts)
    const isEmpty = address === 'empty/'
    if (isEmpty) empty = { paint, size }
    const name = isEmpty ? 'empty page' : address.split('/')[1]
    rows.push(
      {
        name: `${name}: first paint`,
        value: paint,
        unit: 'ms',
        limit: isEmpty ? undefined : empty.paint * 1.3,
      },
      { name: `${name}: script`, value: size, unit: 'KB', limit: isEmpty ? undefined : empty.size + 60 },
    )
  }
  return rows
}
