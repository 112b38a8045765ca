import { hostModules } from '@/platform/host/bridge'
import type { HostModules, RouteEntry } from '@/platform/host/contract'
import { launch } from '@/platform/host/launch'

/** Where a move to a page leads that this bundle does not have. */
export const errorPage = '@/common/base-core/_systemErrorPage'

type SharedStack = HostModules['RouteStackService']

/** For a phone that keeps no stack: this bundle then is all that lies on the home screen. */
function ownStack(): SharedStack {
  const entries: RouteEntry[] = [
    { appId: 'phone', page: 'home', params: {} },
    { appId: launch.bundleId, page: launch.initPath, params: {} },
  ]
  return {
    getRoutes: async () => [...entries],
    push: async (entry) => void entries.push(entry),
    pop: async () => entries.pop(),
    popTo: async (position) => void entries.splice(position + 1),
    popAndPush: async (entry) => void entries.splice(-1, 1, entry),
    clearAndPush: async (entry) => void entries.splice(1, entries.length, entry),
    lock: async () => undefined,
    unlock: async () => undefined,
    setPageNames: async () => undefined,
  }
}

let stack: SharedStack | undefined
const shared = () => (stack ??= hostModules.RouteStackService ?? ownStack())

type PageMap = Record<string, string>
let pageMap: PageMap = {}
let oldNames: PageMap = {}

const withSlash = (path: string) => (path.startsWith('/') ? path : `/${path}`)

/** The route path of one of this bundle's pages, by its name or an old one. */
function pathName(page: string): string | undefined {
  return pageMap[page] ?? pageMap[oldNames[page]]
}

function entryOf(page: string, params: Record<string, any> = {}): RouteEntry {
  const { elementType, ...rest } = params
  return { appId: routeStack.APP_ID, page, params: rest, elementType }
}

/** The one stack of pages of all running bundles, as this bundle sees and changes it. */
export const routeStack = {
  APP_ID: launch.bundleId,
  /** The page that stands for a bundle of which only tab pages are left. */
  VIRTUAL_ROUTER_PAGE: '_virtualRouter',
  ELEMENT_TYPE: { normal: 'normal', fixed: 'fixed' },

  init(pages: PageMap, names: PageMap) {
    pageMap = pages
    oldNames = names
  },
  /** The phone learns them too: it enters the pages that links open, whatever these call them. */
  setPageNameMap(names: PageMap) {
    oldNames = names
    return shared().setPageNames(names)
  },

  getRouteAliasName(path: string): string {
    const wanted = withSlash(path.split('?')[0])
    const names = Object.keys(pageMap).filter((name) => pageMap[name] === wanted)
    return names.find((name) => name.startsWith('@/')) ?? names[0] ?? wanted
  },
  validatePage: (page: string) => pathName(page) !== undefined,
  getPathName: pathName,

  getRoutes: () => shared().getRoutes(),
  async analyse(appId: string, page: string) {
    const routes = await shared().getRoutes()
    const position = routes.findLastIndex((route) => route.appId === appId && route.page === page)
    return {
      hasPage: position >= 0,
      noBundleAfterPage: position >= 0 && routes.slice(position).every((route) => route.appId === appId),
      noBundleAfter: routes.at(-1)?.appId === appId,
    }
  },
  push: (page: string, params?: Record<string, any>) => shared().push(entryOf(page, params)),
  pop: () => shared().pop(),
  async popTo(target: string | number) {
    const position =
      typeof target === 'number'
        ? target
        : (await shared().getRoutes()).findLastIndex(
            ({ appId, page }) => appId === routeStack.APP_ID && page === target,
          )
    if (position >= 0) await shared().popTo(position)
  },
  popAndPush: (page: string, params?: Record<string, any>) => shared().popAndPush(entryOf(page, params)),
  clearAndNavigateTo: (page: string, params?: Record<string, any>) =>
    shared().clearAndPush(entryOf(page, params)),
  lockRoute: () => shared().lock(),
  unlockRoute: () => shared().unlock(),
}
