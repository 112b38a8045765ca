import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'

const link = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/scanCouponPro/home?cid=feast'

/** How long a customer who opens a campaign waits for the button that gives the coupon. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  async function time(): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(url)
    await page.waitForFunction(() => window.phone)
    const start = performance.now()
    await page.evaluate((campaign) => window.phone.openLink(campaign), link)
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
  return withLateReplies(backend, 'scan coupon: from the link to the button that gives it', time)
}
