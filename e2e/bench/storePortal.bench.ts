import { withLateReplies } from './lateReplies'
import type { BenchRow, BenchTools } from './rows'

const code = encodeURIComponent('https://m.torvanel.example/store?sceneKey=store&storeCode=SHA002')
const link = `qvapplinkurl://t1/QV_Mube_1/@/qv/storePortal/index?q=${code}`

/** How long a customer who has scanned a store's code waits for the first block of its portal. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  async function time(): Promise<number> {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(url)
    await page.waitForFunction(() => window.phone)
    const start = performance.now()
    await page.evaluate((portal) => window.phone.openLink(portal), link)
    // A locator looks but twice a second once it has waited for a while.
    await page.waitForFunction(() => {
      const frame = document.querySelector<HTMLIFrameElement>('iframe[src*="QV_Mube_1"]')
      return frame?.contentDocument?.querySelector('[role=link][aria-label^="附近餐厅"]')
    })
    const waited = performance.now() - start
    await page.close()
    return waited
  }
  return withLateReplies(backend, "store portal: from the scanned code to the scene's first block", time)
}
