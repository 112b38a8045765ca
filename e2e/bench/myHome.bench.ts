/*
 * Times how long the entries of 我的 take to show after a tap on its tab, in five rounds that pair
 * an undisturbed opening with one whose replies under /hosts/ are asked to come 500 ms late. Each
 * opening gets a new page, and the medians of the two kinds are compared.
 */
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 5
const member = '13800000001'

/** How long a member waits for the entries of 我的: they need no reply. */
export async function measure({ browser, url, backend: { trouble } }: BenchTools): Promise<BenchRow[]> {
  async function time(): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(url)
    await page.evaluate((phone) => window.phone.signIn(phone), member)
    const tab = page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name: '我的' })
    const app = page.frameLocator('iframe[src*="/bundles/QV_Mube_1/"]')
    // The clock starts after loading and sign-in, so only the tap and what follows it count.
    const start = performance.now()
    await tab.click()
    await app.getByRole('link', { name: '设置' }).last().waitFor()
    const waited = performance.now() - start
    await page.close()
    return waited
  }
  const times = { quick: [] as number[], heldBack: [] as number[] }
  for (let run = 0; run < runs; run++) {
    times.quick.push(await time())
    const release = trouble.ask('/hosts/*', { delay: 500 })
    times.heldBack.push(await time())
    release()
  }
  // The limit hangs on this: a usual 200 ms allows 300 ms, which waiting for even one delayed
  // reply would exceed.
  const usual = median(times.quick)
  return [
    { name: '我的: its entries', value: usual, unit: 'ms' },
    {
      name: 'the same with every reply 500 ms late',
      value: median(times.heldBack),
      unit: 'ms',
      limit: usual * 1.5,
    },
  ]
}
