import type { Page } from 'playwright-core'
import { DELIVERY_BUNDLE } from '../steps/ordering'
import type { Opening } from './opening'

/** Next to the store with the usual 150 products, and to the one with 1,000. */
export const places = {
  usual: { lat: '31.2325', lon: '121.4755' },
  large: { lat: '31.2058', lon: '121.5918' },
}
export const menuLink = (place: Record<string, string>) =>
  `qvapplinkurl://t1/${DELIVERY_BUNDLE}/@/qv/ordering/menu/menu?${new URLSearchParams({ label: 'delivery', ...place })}`

export const firstProduct = '[aria-label=菜单] [role=group]'

export const openMenu = (page: Page, url: string, place: Record<string, string>) =>
  openMenuBy(page, url, menuLink(place))

export const openMenuBy = (page: Page, url: string, link: string) =>
  openPage(page, url, { link, content: firstProduct })

export interface AwaitedPage {
  link: string
  /** Selects what the customer waits for. */
  content: string
  /** Who is signed in, by the phone's number. */
  member?: string
}

/** From the link, on a phone on which no bundle runs, to the frame that has the content. */
export async function openPage(page: Page, url: string, awaited: AwaitedPage): Promise<Opening> {
  await page.goto(url)
  await page.waitForFunction(() => window.phone)
  return page.evaluate(async ({ link, content, member }) => {
    if (member) await window.phone.signIn(member)
    const container = () => document.querySelector('iframe')?.contentWindow
    const start = performance.now()
    void window.phone.openLink({ url: link })
    while (!container()?.document.querySelector(content)) await new Promise(requestAnimationFrame)
    await new Promise((painted) => setTimeout(painted))
    const files = container()?.performance.getEntriesByType('resource') ?? []
    return {
      paint: performance.now() - start,
      scripts: files.map(({ name }) => name).filter((name) => name.endsWith('.js')),
    }
  }, awaited)
}
