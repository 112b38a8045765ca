import type { Locator } from 'playwright-core'
import type { BenchRow, BenchTools } from './rows'
import { lateFrames } from './scrolling'

const member = '13800000001'

/** Pages that are longer than the phone, by something that stands on them when they are there. */
const pages = [
  {
    name: '会员',
    link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/home',
    content: '[role=link][aria-label=查看等级权益]',
  },
  {
    name: '我的',
    link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/myHome/home',
    content: '[role=link][aria-label=设置]',
  },
  {
    name: 'a campaign with coupons',
    link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/scanCouponPro/home?cid=feast',
    content: '[role=group]',
  },
]

/** What moves when the customer scrolls over this, as soon as there is more than the phone shows. */
async function scrollerAround(content: Locator): Promise<Locator> {
  await content.evaluate(async (element) => {
    const moves = (each: Element) =>
      each.scrollHeight > each.clientHeight && /auto|scroll/.test(getComputedStyle(each).overflowY)
    function scroller() {
      for (let each: Element | null = element; each; each = each.parentElement) if (moves(each)) return each
    }
    while (!scroller()) await new Promise(requestAnimationFrame)
    scroller()?.setAttribute('data-scroller', '')
  })
  return content.page().frameLocator('iframe').locator('[data-scroller]')
}

/** How the pages scroll that are no lists. */
export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const rows: BenchRow[] = []
  for (const { name, link, content } of pages) {
    const page = await browser.newPage({
      // A small phone, on which all of them are longer than the screen.
      viewport: { width: 390, height: 667 },
      reducedMotion: 'no-preference',
    })
    await page.goto(url)
    await page.evaluate((phone) => window.phone.signIn(phone), member)
    await page.evaluate((target) => void window.phone.openLink({ url: target }), link)
    const first = page.frameLocator('iframe').locator(content).first()
    await first.waitFor()
    const late = await lateFrames(await scrollerAround(first))
    await page.close()
    rows.push({ name: `scrolling ${name}: late frames`, value: late, unit: '%', limit: 1 })
  }
  return rows
}
