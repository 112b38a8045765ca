import type { ComponentType } from 'react'

/** How a page looks to the runtime around it. */
export interface PageConfig {
  navigationBarTitleText?: string
  /** "custom": the page draws its own header. */
  navigationStyle?: 'custom' | 'default'
  navigationBarBackgroundColor?: string
  navigationBarTextStyle?: 'black' | 'white'
  backgroundColor?: string
  backgroundTextStyle?: 'light' | 'dark'
  /** The page scrolls by itself. */
  disableScroll?: boolean
  enablePullDownRefresh?: boolean
  /** Settings that only builds for other platforms read, and what features keep with a page. */
  [key: string]: unknown
}

export interface PageDefinition {
  /** The route path, beginning with "/". */
  path: string
  config: PageConfig
  load: () => Promise<{ default: ComponentType<any> }>
}

const pagesByScreen = new Map<string, PageDefinition>()
let windowConfig: PageConfig = {}

/** "/common/cashier/index" is the screen "commonCashierIndex". */
export function screenName(path: string): string {
  return path
    .split('?')[0]
    .split(/[^A-Za-z0-9_]+/)
    .filter(Boolean)
    .map((word, position) => (position === 0 ? word : word[0].toUpperCase() + word.slice(1)))
    .join('')
}

export function registerPages(pages: PageDefinition[], window: PageConfig = {}) {
  windowConfig = window
  for (const page of pages) pagesByScreen.set(screenName(page.path), page)
}

export function findPage(name: string): PageDefinition | undefined {
  return pagesByScreen.get(name)
}

export function pageConfig(page: PageDefinition): PageConfig {
  return { ...windowConfig, ...page.config }
}
