import { findPage, type PageConfig, pageConfig, screenName } from './pages'

declare module '@/platform/events' {
  interface AppEvents {
    _rnOnPageConstructor: [page: PageInstance]
    _rnOnFocusChange: [page: PageInstance]
    _rnOnBlurChange: [page: PageInstance]
    /** After every move, with the bundle's pages, bottom first. */
    _onRouteChange: [stack: PageInstance[]]
  }
}

/** What is called on a page that is drawn by a class. */
export interface PageMethods {
  componentDidShow?(): void
  componentDidHide?(): void
  onPullDownRefresh?(): void
}

/** One page of the stack, from the move that opens it to the one that removes it. */
export interface PageInstance<Options = Record<string, unknown>> {
  key: string
  /** The route path without its leading "/". */
  route: string
  /** The route path with its query. */
  path: string
  options: Options
  config: PageConfig
  component?: PageMethods | null
  /** The page that was reported as opened or shown while this one was on top. */
  pageRef?: PageInstance
  stopPullDownRefresh?(): void
  /** What a phone with a share menu sends of the page. */
  onShareAppMessage?(event?: object): unknown
}

export interface Route {
  key: string
  name: string
  params: Record<string, unknown>
}

export interface RootState {
  index: number
  routes: Route[]
  /** The top page slides in. */
  entering?: boolean
  /** The page that slides away; it is no longer part of the stack. */
  leaving?: Route
}

let state: RootState = { index: -1, routes: [] }
let lastKey = 0
const watchers = new Set<() => void>()
const instances = new Map<string, PageInstance>()

function toQuery(params: Record<string, unknown>): string {
  const texts = Object.entries(params).filter(([, value]) => value != null && typeof value !== 'object')
  return new URLSearchParams(texts.map(([key, value]) => [key, String(value)])).toString()
}

export function newRoute(name: string, params: Record<string, unknown> = {}): Route {
  return { key: `${name}-${++lastKey}`, name, params }
}

/** The page behind a route; made when first asked for, kept while the stack has the route. */
export function pageInstance(route: Route): PageInstance {
  const known = instances.get(route.key)
  // Every size that is converted asks for the top page.
  if (known?.options === route.params) return known
  const page = findPage(route.name)
  const path = page?.path ?? `/${route.name}`
  const query = toQuery(route.params)
  const instance = Object.assign(
    known ?? { key: route.key, route: path.slice(1), config: page ? pageConfig(page) : {} },
    { path: query ? `${path}?${query}` : path, options: route.params },
  )
  instances.set(route.key, instance)
  return instance
}

function apply(next: RootState) {
  state = next
  const kept = new Set(next.routes.map(({ key }) => key))
  if (next.leaving) kept.add(next.leaving.key)
  for (const key of instances.keys()) if (!kept.has(key)) instances.delete(key)
  for (const watcher of watchers) watcher()
}

function showLast(routes: Route[], moving?: Pick<RootState, 'entering' | 'leaving'>) {
  apply({ index: routes.length - 1, routes, ...moving })
}

function parseQuery(url: string): Record<string, string> {
  return Object.fromEntries(new URLSearchParams(url.split('?').slice(1).join('?')))
}

/** The stack of this bundle's pages as the screen draws it. */
export const navigationContainer = {
  subscribe(watcher: () => void) {
    watchers.add(watcher)
    return () => void watchers.delete(watcher)
  },
  getRootState: () => state,

  /** Replaces the whole stack; pages whose keys stay keep running. */
  resetRoot({ index, routes }: RootState) {
    apply({ index, routes })
  },

  /** Shows the screen: the one in the stack when there is one, with what lies above it gone. */
  navigate(name: string, params: Record<string, unknown> = {}) {
    const position = state.routes.findLastIndex((route) => route.name === name)
    if (position < 0) return showLast([...state.routes, newRoute(name, params)], { entering: true })
    const found = state.routes[position]
    const merged = { ...found, params: { ...found.params, ...params } }
    const leaving = position < state.routes.length - 1 ? state.routes.at(-1) : undefined
    showLast([...state.routes.slice(0, position), merged], { leaving })
  },

  /** Leaves so many pages, but never the last one. */
  goBack(delta: number) {
    const { routes } = state
    if (routes.length <= 1) return
    showLast(routes.slice(0, Math.max(1, routes.length - Math.max(1, delta))), { leaving: routes.at(-1) })
  },

  /** Draws the pages anew after something of a page's config changed. */
  refresh() {
    apply({ ...state })
  },

  /** The page that slid away is out of sight. */
  forget(key: string) {
    if (state.leaving?.key === key) navigationContainer.resetRoot(state)
  },
}

export type RawMove = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'navigateBack'

/** The plain moves inside this bundle, past any router. */
export async function rawNavigate(url: string, method: RawMove, { delta = 1 } = {}): Promise<void> {
  if (method === 'navigateBack') return navigationContainer.goBack(delta)
  const { routes } = state
  const name = screenName(url)
  if (!findPage(name)) throw new Error(`${method}:fail page "${url.split('?')[0]}" is not found`)
  const params = parseQuery(url)
  const route = newRoute(name, params)
  if (method === 'navigateTo') showLast([...routes, route], { entering: params.animation !== 'none' })
  else showLast(method === 'reLaunch' ? [route] : [...routes.slice(0, -1), route])
}

/** The pages of the stack, bottom first. */
export function getCurrentPages(): PageInstance[] {
  return state.routes.slice(0, state.index + 1).map(pageInstance)
}

/** For what lies above the pages and speaks of the top one: calls when another is on top. Answers how to stop that. */
export function whenPageChanges(call: () => void) {
  const page = getCurrentPages().at(-1)
  return navigationContainer.subscribe(() => getCurrentPages().at(-1) !== page && call())
}
