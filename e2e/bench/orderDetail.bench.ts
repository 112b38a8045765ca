import { seedOrderAt } from '../../backend/model/seedOrders'
import { orderLink } from '../steps/orderDetail'
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 5
const member = '13800000001'

/** From the link until status and lines are there: nothing around the order may be waited for. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  const { model, trouble } = backend

  async function timeToOrder(): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(url)
    await page.evaluate((number) => window.phone.signIn(number), member)
    const order = seedOrderAt(model, member, 'delivery', 'cooking', { dishes: ['海陆至尊比萨'] })
    const time = await page.evaluate(async (link) => {
      const shown = () => document.querySelector('iframe')?.contentDocument?.body?.textContent ?? ''
      const start = performance.now()
      window.phone.openLink(link)
      while (!/餐品制作中.*海陆至尊比萨/s.test(shown())) {
        if (performance.now() - start > 30_000) throw new Error(`The order was not shown: ${shown()}`)
        await new Promise(requestAnimationFrame)
      }
      return performance.now() - start
    }, orderLink(order))
    await page.close()
    return time
  }

  const times = { quick: [] as number[], heldBack: [] as number[] }
  for (let run = 0; run < runs; run++) {
    times.quick.push(await timeToOrder())
    const release = trouble.ask('/hosts/*', { delay: 100 })
    times.heldBack.push(await timeToOrder())
    release()
  }
  const usual = median(times.quick)
  return [
    { name: "an order's status and lines are shown", value: usual, unit: 'ms' },
    {
      name: 'the same with every reply 100 ms late',
      value: median(times.heldBack),
      unit: 'ms',
      limit: usual + 250,
    },
  ]
}
