import { runnerImport } from 'vite'

const { module } = await runnerImport('/work/main/e2e/browser.ts')
const browser = await module.launchBrowser()
const base = 'http://localhost:5302/'
export const m = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/'
async function open(width, link, member) {
  const page = await browser.newPage({
    viewport: { width, height: 844 },
    deviceScaleFactor: 1.5,
    hasTouch: true,
  })
  page.on('console', (x) => ['error', 'warning'].includes(x.type()) && console.log(x.text().slice(0, 300)))
  page.on('pageerror', (x) => console.log('page error', x.message))
  await page.goto(base)
  await page.waitForFunction(() => window.phone)
  if (member) await page.evaluate((n) => window.phone.signIn(n), member)
  await page.evaluate((l) => window.phone.openLink(l), link)
  const app = page.frameLocator('iframe >> nth=-1')
  await page.waitForTimeout(5000)
  return { page, app: page.frames().at(-1) }
}
const shot = (page, name) => page.screenshot({ path: `/tmp/w/quizVote/${name}.png` })
const steps = await import(process.argv[2])
try {
  await steps.default({ open, shot, m })
} finally {
  await browser.close()
}
