/*
 * Times an order's page from its link until the status and the dish's name stand in the iframe's
 * text. Each timing takes a new page, signs the member in and seeds an order of its own, then
 * looks once a frame from inside the page. The timing function goes to withLateReplies, which
 * gives the rows.
 */
import { seedOrderAt } from '../../backend/model/seedOrders'
import { orderLink } from '../steps/orderDetail'
import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'

const member = '13800000001'

/** From the link until status and lines are there: nothing around the order may be waited for. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  const { model } = backend

  async function timeToOrder(): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(url)
    await page.evaluate((number) => window.phone.signIn(number), member)
    const order = seedOrderAt(model, member, 'delivery', 'cooking', { dishes: ['海陆至尊比萨'] })
    const time = await page.evaluate(async (link) => {
      // Looked up anew at each call, since the iframe may not be there yet; until then the text is
      // empty and the pattern fails.
      const shown = () => document.querySelector('iframe')?.contentDocument?.body?.textContent ?? ''
      const start = performance.now()
      window.phone.openLink(link)
      while (!/餐品制作中.*海陆至尊比萨/s.test(shown())) {
        // Ends a timing that would otherwise go on forever, and tells what was shown instead.
        if (performance.now() - start > 30_000) throw new Error(`The order was not shown: ${shown()}`)
        await new Promise(requestAnimationFrame)
      }
      return performance.now() - start
    }, orderLink(order))
    await page.close()
    return time
  }

  return withLateReplies(backend, "an order's status and lines are shown", timeToOrder)
}
