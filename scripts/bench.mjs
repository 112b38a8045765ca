// Measures the built app in a real browser and prints a table for each bench; fails when a value is over its limit.
//   npm run bench [-- start claimMotion]   only these measurements
import { execFileSync } from 'node:child_process'
import { readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { createServer } from 'vite'

const file = (path) => fileURLToPath(new URL(`../${path}`, import.meta.url))
const sources = await createServer({ server: { middlewareMode: true, ws: false }, appType: 'custom' })
const load = (path) => sources.ssrLoadModule(`/${path}`)

const asked = process.argv.slice(2)
const names = readdirSync(file('e2e/bench'))
  .filter((name) => name.endsWith('.bench.ts'))
  .map((name) => name.slice(0, -'.bench.ts'.length))
  .filter((name) => asked.length === 0 || asked.includes(name))

execFileSync(process.execPath, [file('scripts/build.mjs'), '--phone'], { stdio: 'inherit' })
const { launchBrowser } = await load('e2e/browser.ts')
const { startPhone } = await load('host/server.ts')
const { builtPages } = await load('host/builtPages.ts')
const browser = await launchBrowser()
// A phone has its letters: fetching and unpacking some here would be measured with the pages.
const letters = (request, response, next) => (request.url.startsWith('/fonts/') ? response.end() : next())
const phone = await startPhone(builtPages, { letters })

const isOver = ({ value, limit }) => limit !== undefined && value > limit
let over = 0
for (const name of names) {
  const { measure } = await load(`e2e/bench/${name}.bench.ts`)
  const rows = await measure({ browser, url: phone.url, backend: phone.backend })
  over += rows.filter(isOver).length
  // At once, so that a measurement that breaks does not take the others' rows with it.
  console.table(
    rows.map((row) => ({
      what: row.name,
      value: Number(row.value.toFixed(2)),
      unit: row.unit,
      'at most': row.limit === undefined ? '' : Number(row.limit.toFixed(2)),
      '': isOver(row) ? 'OVER' : '',
    })),
  )
}
await browser.close()
await phone.close()
await sources.close()
process.exit(over > 0 ? 1 : 0)
