/*
 * Gives one member 100 coupons, then times the way from the tap on the wallet button to the first
 * coupon in the bundle's frame. The same opening serves twice: it is handed to withLateReplies for
 * the timing, and called once more so that lateFrames gets an open list to scroll. The rows of
 * both measurements are returned together.
 */
import { issue } from '../../backend/model/offers/issue'
import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'
import { lateFrames } from './scrolling'

const number = '13800000005'
const count = 100

/** The coupon wallet: how long until the first coupon, and how a hundred of them scroll. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  const { model } = backend
  const member = model.members.find(number)!
  // Issued once, before a page opens, so both measurements read the same wallet. Values run from
  // 1000 to 1990.
  for (let index = 0; index < count; index++)
    issue(member, 'F1002', model.now(), { name: `第${index + 1}张`, value: 1000 + index * 10 })

  async function openWallet() {
    const page = await browser.newPage({
      viewport: { width: 390, height: 844 },
      reducedMotion: 'no-preference',
    })
    await page.goto(url)
    await page.evaluate((phone) => window.phone.signIn(phone), number)
    // The clock starts after loading and signing in, so neither counts towards the result.
    const start = performance.now()
    await page.getByRole('button', { name: '优惠券', exact: true }).click()
    const list = page.frameLocator('iframe[src*="/bundles/QV_Mube_1/"]').getByLabel('优惠券列表')
    await list.getByRole('group', { name: '第1张', exact: true }).waitFor()
    return { page, list, time: performance.now() - start }
  }
  async function timeToCoupon() {
    const { page, time } = await openWallet()
    await page.close()
    return time
  }
  const opening = await withLateReplies(backend, 'wallet: from the tap to the first coupon', timeToCoupon)
  const { page, list } = await openWallet()
  const late = await lateFrames(list)
  await page.close()
  return [...opening, { name: 'scrolling 100 coupons: late frames', value: late, unit: '%', limit: 1 }]
}
