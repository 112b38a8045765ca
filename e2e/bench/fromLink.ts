import type { BenchTools } from './rows'

interface Awaited {
  link: string
  bundle: string
  selector: string
  /** Of the element, for a selector that finds others too. */
  text?: string
}

/** How long a customer who follows a link waits until something is there. */
export async function timeFromLink({ browser, url }: BenchTools, { link, ...sought }: Awaited) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  await page.goto(url)
  await page.waitForFunction(() => window.phone)
  const start = performance.now()
  await page.evaluate((target) => window.phone.openLink(target), link)
  // A locator looks but twice a second once it has waited for a while.
  await page.waitForFunction(({ bundle, selector, text }) => {
    const frame = document.querySelector<HTMLIFrameElement>(`iframe[src*="${bundle}"]`)
    const found = frame?.contentDocument?.querySelectorAll(selector) ?? []
    return [...found].some(({ textContent }) => text === undefined || textContent === text)
  }, sought)
  const waited = performance.now() - start
  await page.close()
  return waited
}
