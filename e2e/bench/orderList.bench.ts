/*
 * Seeds 200 orders for one member, loads the whole list by scrolling to its foot again and again,
 * and then measures the share of late frames. Loading comes first so that it does not fall into
 * the measured scrolling.
 */
import { seedOrderAt } from '../../backend/model/seedOrders'
import type { BenchRow, BenchTools } from './rows'
import { lateFrames } from './scrolling'

const number = '13800000004'
const count = 200

export async function measure({ browser, url, backend: { model } }: BenchTools): Promise<BenchRow[]> {
  for (let index = 0; index < count; index++) {
    if (index < 3) seedOrderAt(model, number, 'delivery', 'delivering')
    else seedOrderAt(model, number, 'delivery', 'done', { age: index * 3_600_000 })
  }
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'no-preference',
  })
  await page.goto(url)
  await page.evaluate((phone) => window.phone.signIn(phone), number)
  await page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name: '订单' }).click()
  const list = page.frameLocator('iframe[src*="/bundles/QV_Mube_1/"]').getByLabel('订单列表')
  const cards = list.locator('[id^="order-"]')
  // Each pass waits for the last card of its batch before scrolling on: 20 waits for index 19, and
  // the last pass, 180, for index 179. The final batch is awaited after the loop.
  for (let loaded = 20; loaded < count; loaded += 20) {
    await cards.nth(loaded - 1).waitFor({ state: 'attached' })
    await list.evaluate((scroller) => scroller.scrollBy(0, scroller.scrollHeight))
  }
  await cards.nth(count - 1).waitFor({ state: 'attached' })
  // Back to the top, because lateFrames starts wherever the list stands and goes down first.
  await list.evaluate((scroller) => scroller.scrollBy(0, -scroller.scrollHeight))
  const late = await lateFrames(list)
  await page.close()
  return [{ name: 'scrolling 200 orders, three with maps: late frames', value: late, unit: '%', limit: 1 }]
}
