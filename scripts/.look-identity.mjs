import { runnerImport } from 'vite'

const { module } = await runnerImport('/work/main/e2e/browser.ts')
const browser = await module.launchBrowser()
const page = await browser.newPage({
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 1.5,
  hasTouch: true,
  isMobile: true,
})
page.on('pageerror', (e) => console.log('page error:', e.message))
page.setDefaultTimeout(12000)
for (const p of ['rn', 'weapp', 'alipay']) {
  await page.goto('http://localhost:5304/gallery/?section=studentVerify&platform=' + p)
  await page.getByRole('button', { name: '学生身份' }).tap()
  await page.waitForTimeout(2000)
  console.log(p, await page.getByRole('status').first().innerText())
  await page.screenshot({ path: `/tmp/w/identity/leg-${p}.png` })
  if (p === 'rn') {
    await page
      .getByRole('button', { name: '关闭' })
      .first()
      .tap()
      .catch((e) => console.log(e.message))
    await page.waitForTimeout(900)
    console.log(await page.getByRole('status').first().innerText())
  }
}
await browser.close()
