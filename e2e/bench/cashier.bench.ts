/*
 * Measures how long the cashier takes to become payable, with usual replies and with replies held
 * back by 100 ms. Each measurement opens its own page, signs in, seeds a new unpaid order and
 * hands its parameters to a test page that opens the cashier.
 */
import { cashierParamsOf } from '../../backend/api/cashierRecords'
import { seedOrder } from '../../backend/model/seedOrders'
import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'

const member = '13800000001'

/** From the tap that opens the cashier until it can be paid: its questions must not wait for each other. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  const { model } = backend

  async function timeToPayable(): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(url)
    await page.evaluate((number) => window.phone.signIn(number), member)
    const order = seedOrder(model, model.members.find(member)!, {
      kind: 'takeout',
      dishes: ['海陆至尊比萨'],
      age: 0,
      unpaid: true,
    })
    await page.evaluate((link) => window.phone.openLink(link), {
      url: 'qvapplinkurl://t1/QV_Mube_1/@/common/cashier/testPage',
      body: { params: JSON.stringify(cashierParamsOf(order)) },
    })
    const opener = page.frameLocator('iframe').getByRole('button', { name: '测试下单' })
    // The clock runs inside the frame, so the test's own calls to the browser are not counted.
    const time = await opener.evaluate(async (button: HTMLElement) => {
      const start = performance.now()
      button.click()
      while (!document.querySelector('[role=radio][aria-checked=true]'))
        await new Promise(requestAnimationFrame)
      return performance.now() - start
    })
    await page.close()
    return time
  }

  // The limit is the usual median plus 250 ms: two replies waited for in turn add about 200 ms,
  // three about 300.
  return withLateReplies(backend, 'cashier can be paid', timeToPayable)
}
