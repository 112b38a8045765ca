/*
 * Seats a deskmate who puts a salad into the table's shared order, then times another diner's
 * phone, first up to the menu and then from the menu to the settlement page. Both go through one
 * timing function, whose argument decides where the clock starts and stops, and withLateReplies
 * turns each into rows.
 */
import { DinerPhone } from '../../backend/testing/diner'
import { linkIdOf } from '../../backend/testing/linkIdOf'
import { skipGuides } from '../guides'
import { codeOfTable } from '../steps/table'
import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'

/** How long a diner waits for the table's menu with what a deskmate has chosen, and then for the bill. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  const items = [{ linkId: linkIdOf('凯撒沙拉'), quantity: 1, isMenuItem: true }]
  const mate = new DinerPhone(backend, 'benchmate')
  await mate.sitDown('A06')
  await mate.get('updateShoppingCart', { items })

  async function time(isOver: 'menu' | 'bill'): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true })
    await skipGuides(page)
    let start = performance.now()
    await page.goto(url + codeOfTable('A06'))
    const app = page.frameLocator('iframe[src*="/bundles/QV_Mube_Tableorder/"]')
    const onward = app.getByRole('button', { name: '去结算' })
    await onward.waitFor()
    if (isOver === 'bill') {
      await page.waitForTimeout(1000)
      // The bill's clock starts anew here, after a second in which work left over from the menu
      // can finish.
      start = performance.now()
      await onward.tap()
      await app.getByRole('status', { name: '应付金额' }).filter({ hasText: '32' }).waitFor()
      await app.getByText('凯撒沙拉').last().waitFor()
    }
    const waited = performance.now() - start
    await page.close()
    return waited
  }

  // The first call is awaited before the second begins, so the two measurements do not overlap.
  return [
    ...(await withLateReplies(backend, 'table: menu and shared order', () => time('menu'))),
    ...(await withLateReplies(backend, 'table: lines and total of the settlement page', () => time('bill'))),
  ]
}
