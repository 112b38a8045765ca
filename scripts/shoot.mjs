// Takes a screenshot of a page of the running phone server, for looking at what one builds:
//   node scripts/shoot.mjs http://localhost:5173/gallery/?section=buttons out.png [--width 390] [--height 844]
//     [--tap "role=button[name=…]"]… [--wait 500] [--full]
import { fileURLToPath } from 'node:url'
import { parseArgs } from 'node:util'
import { runnerImport } from 'vite'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    tap: { type: 'string', multiple: true, default: [] },
    wait: { type: 'string', default: '400' },
    full: { type: 'boolean', default: false },
  },
})
const [url, file = 'shot.png'] = positionals
const { module } = await runnerImport(fileURLToPath(new URL('../e2e/browser.ts', import.meta.url)))
const browser = await module.launchBrowser()
const page = await browser.newPage({
  viewport: { width: Number(values.width), height: Number(values.height) },
  deviceScaleFactor: 2,
  hasTouch: true,
})
page.on('console', (message) => ['error', 'warning'].includes(message.type()) && console.log(message.text()))
page.on('pageerror', (error) => console.log('page error:', error.message))
await page.goto(url, { waitUntil: 'networkidle' })
for (const selector of values.tap) {
  await page.locator(selector).first().click()
  await page.waitForTimeout(Number(values.wait))
}
await page.waitForTimeout(Number(values.wait))
await page.screenshot({ path: file, fullPage: values.full })
await browser.close()
console.log(file)
