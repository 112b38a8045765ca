import { bundleIds } from '../../scripts/bundles.mjs'
import { compressedKilobytes, middleMean, type Opening, open } from './opening'
import type { BenchRow, BenchTools } from './rows'

const runs = 100
/** The lightest page of every bundle: what is measured is the shell. */
const errorPage = '@/common/base-core/_systemErrorPage'
const frameTime = 1000 / 60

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
      const launch = bundleId ? JSON.stringify({ bundleId, initPath: errorPage }) : ''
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
        limit: isEmpty ? undefined : empty.paint * 1.5,
      },
      { name: `${name}: script`, value: size, unit: 'KB', limit: isEmpty ? undefined : empty.size + 47 },
    )
  }
  return rows
}
