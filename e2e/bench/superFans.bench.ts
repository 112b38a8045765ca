import { type BenchRow, type BenchTools, median } from './rows'

const link = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/superFanChannel/index?cid=98b56285904730985723'
const runs = 5

/** An activity for all cities shows its coupons while the phone still asks where it is. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  async function time(): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(url)
    await page.waitForFunction(() => window.phone)
    const start = performance.now()
    await page.evaluate((activity) => window.phone.openLink(activity), link)
    // A locator looks but twice a second once it has waited for a while.
    await page.waitForFunction(() => {
      const frame = document.querySelector<HTMLIFrameElement>('iframe[src*="QV_MUBE_MKT_COUPON_GROUP"]')
      const buttons = frame?.contentDocument?.querySelectorAll('[role=button]') ?? []
      return [...buttons].some(({ textContent }) => textContent === '立即领取')
    })
    const waited = performance.now() - start
    await page.close()
    return waited
  }
  const times = { usual: [] as number[], late: [] as number[] }
  for (let run = 0; run < runs; run++) {
    times.usual.push(await time())
    const release = backend.trouble.ask('/geocode/regeo', { delay: 3000 })
    times.late.push(await time())
    release()
  }
  const usual = median(times.usual)
  return [
    { name: 'super fans: from the link to the first coupon', value: usual, unit: 'ms' },
    {
      name: 'the same with the geocoder 3 s late',
      value: median(times.late),
      unit: 'ms',
      limit: 1.2 * usual,
    },
  ]
}
