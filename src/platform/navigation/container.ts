import { findPage, type PageConfig, pageConfig, screenName } from './pages'

/** One page of the stack, from the move that opens it to the one that removes it. */
export interface PageInstance {
  key: string
  /** The route path without its leading "/". */
  route: string
  /** The route path with its query. */
  path: string
  options: Record<string, any>
  config: PageConfig
  /** What is seen of the page calls its methods, such as the pull-down refresh. */
  component?: any
  [field: string]: any
}

export interface Route {
  key: string
  name: string
  params: Record<string, any>
}

export interface RootState {
  index: number
  routes: Route[]
  /** The page that slides away; it is no longer part of the stack. */
  leaving?: Route
}

export type Motion = 'none' | 'enter' | 'leave'

let state: RootState = { index: -1, routes: [] }
let motion: Motion = 'none'
let lastKey = 0
const watchers = new Set<() => void>()
const instances = new Map<string, PageInstance>()

function toQuery(params: Record<string, any>): string {
  const texts = Object.entries(params).filter(([, value]) => value != null && typeof value !== 'object')
  return new URLSearchParams(texts.map(([key, value]) => [key, String(value)])).toString()
}

export function newRoute(name: string, params: Record<string, any> = {}): Route {
  return { key: `${name}-${++lastKey}`, name, params }
}

/** The page behind a route; made when first asked for, kept while the stack has the route. */
export function pageInstance(route: Route): PageInstance {
  let instance = instances.get(route.key)
  // Every size that is converted asks for the top page.
  if (instance?.options === route.params) return instance
  const page = findPage(route.name)
  const path = page?.path ?? `/${route.name}`
  const query = toQuery(route.params)
  if (!instance) {
    instance = {
      key: route.key,
      route: path.slice(1),
      path,
      options: route.params,
      config: page ? pageConfig(page) : {},
    }
    instances.set(route.key, instance)
  }
  instance.options = route.params
  instance.path = query ? `${path}?${query}` : path
  return instance
}

function apply(next: RootState, nextMotion: Motion) {
  state = next
  motion = nextMotion
  const kept = new Set(next.routes.map(({ key }) => key))
  if (next.leaving) kept.add(next.leaving.key)
  for (const key of instances.keys()) if (!kept.has(key)) instances.delete(key)
  for (const watcher of watchers) watcher()
}

function toRoutes(routes: Route[], nextMotion: Motion = 'none', leaving?: Route) {
  apply({ index: routes.length - 1, routes, leaving }, nextMotion)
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
  lastMotion: () => motion,

  /** Replaces the whole stack; pages whose keys stay keep running. */
  resetRoot(next: RootState) {
    apply({ index: next.index, routes: next.routes }, 'none')
  },

  /** Shows the screen: the one in the stack when there is one, with what lies above it gone. */
  navigate(name: string, params: Record<string, any> = {}) {
    const position = state.routes.findLastIndex((route) => route.name === name)
    if (position < 0) return toRoutes([...state.routes, newRoute(name, params)], 'enter')
    const found = state.routes[position]
    const merged = { ...found, params: { ...found.params, ...params } }
    const gone = position < state.routes.length - 1 ? state.routes.at(-1) : undefined
    toRoutes([...state.routes.slice(0, position), merged], gone ? 'leave' : 'none', gone)
  },

  /** Draws the pages anew after something of a page's config changed. */
  refresh() {
    apply({ ...state }, motion)
  },

  /** The page that slid away is out of sight. */
  forget(key: string) {
    if (state.leaving?.key === key) apply({ index: state.index, routes: state.routes }, 'none')
  },
}

export type RawMove = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'navigateBack'

/** The plain moves inside this bundle, past any router. */
export async function rawNavigate(url: string, method: RawMove, { delta = 1 } = {}): Promise<void> {
  const { routes } = state
  if (method === 'navigateBack') {
    if (routes.length <= 1) return
    const rest = routes.slice(0, Math.max(1, routes.length - delta))
    return toRoutes(rest, 'leave', routes.at(-1))
  }
  const name = screenName(url)
  if (!findPage(name)) throw new Error(`${method}:fail page "${url.split('?')[0]}" is not found`)
  const params = parseQuery(url)
  const route = newRoute(name, params)
  if (method === 'navigateTo') toRoutes([...routes, route], params.animation === 'none' ? 'none' : 'enter')
  else toRoutes(method === 'reLaunch' ? [route] : [...routes.slice(0, -1), route])
}

/** The pages of the stack, bottom first. */
export function getCurrentPages(): PageInstance[] {
  return state.routes.slice(0, state.index + 1).map(pageInstance)
}
