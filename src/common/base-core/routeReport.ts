import { eventCenter } from '@/platform/events'
import type { Subscription } from '@/platform/host/bridge'
import { getCurrentPages, type PageInstance } from '@/platform/navigation/container'
import { appLifecycleHub } from './lifecycleHub'
import { nav } from './nav'

declare module '@/platform/events' {
  interface AppEvents {
    [name: `_autoSaveReportData_${string}`]: [change: ReportChange]
  }
}

/**
 * Values of the customer's journey, such as its business line: they come as parameters of one page, hold
 * on the pages opened from it, and are back when the customer goes back.
 */
type ReportData = Record<string, any>
type Params = Record<string, any>
type PageMap = Record<string, string>

interface PageName {
  name: string
  path: string
}

interface ReportRules {
  reportKey: string[]
  checkPageInRange(page: PageName, key: string): boolean
  /** The parameters to read; it may add to the given ones. */
  customRouteParams?(params: Params, path: string): Params
  /** Whether a page without a value of its own takes over the one before. */
  shouldInheritReportData?(asked: {
    key: string
    routeParams: Params
    preReportData: ReportData | undefined
    value: unknown
  }): boolean
}

interface ReportChange {
  key: string
  data: any
  preData: any
}

interface State {
  /** Hears the route changes; absent before the start. */
  listener?: (stack: PageInstance[]) => void
  pageMap: PageMap
  /** The pages at the last route change, bottom first. */
  routes: PageInstance[]
  current: ReportData | undefined
  lastTruthy: ReportData
}

const atStart = (): State => ({ pageMap: {}, routes: [], current: {}, lastTruthy: {} })
let state = atStart()

export function _resetAllVariable() {
  if (state.listener) eventCenter.off('_onRouteChange', state.listener)
  state = atStart()
}

const changeEvent = (key: string) => `_autoSaveReportData_${key}` as const
const reportOf = (page: PageInstance | undefined) => page?.config.reportData as ReportData | undefined
const routePath = (page: PageInstance) => `/${page.route}`

/** Starts to keep the values; before the app's first lifecycle event, and once only. */
export function autoSaveReportData(rules: ReportRules) {
  if (state.listener) throw new Error('autoSaveReportData 不能重复调用')
  state.listener = (stack) => update(stack, rules)
  appLifecycleHub.onAppInit(({ pageMap }: { pageMap: PageMap }) => {
    state.pageMap = pageMap
  })
  appLifecycleHub.onRouteChange(state.listener)
}

function update(stack: PageInstance[], rules: ReportRules) {
  const isBack = state.routes.length > stack.length
  state.routes = stack
  const top = stack.at(-1)
  if (!top) return

  const before = state.current
  const data = reportFor(top, isBack ? reportOf(top) : before, rules)
  for (const key of rules.reportKey) {
    const change: ReportChange = { key, data: data?.[key], preData: before?.[key] }
    if (change.data !== change.preData) eventCenter.trigger(changeEvent(key), change)
    if (change.data) state.lastTruthy[key] = change.data
  }
  state.current = data
  top.config.reportData = data
}

/** The page's own values, else those before it; undefined when it has none. */
function reportFor(page: PageInstance, preReportData: ReportData | undefined, rules: ReportRules) {
  const path = routePath(page)
  const routeParams = rules.customRouteParams?.(page.options, path) ?? page.options
  const name = convertPagePathToPageMap({ pagePath: path, pageMap: state.pageMap, isRealPath: true })
  const data: ReportData = {}
  for (const key of rules.reportKey.filter((each) => rules.checkPageInRange(name, each))) {
    const value = preReportData?.[key]
    const inherits = () =>
      value && (rules.shouldInheritReportData?.({ key, routeParams, preReportData, value }) ?? true)
    if (routeParams[key]) data[key] = routeParams[key]
    else if (inherits()) data[key] = value
  }
  return Object.keys(data).length > 0 ? data : undefined
}

type ChangeHandler = (change: ReportChange) => unknown

export function onReportDataChange(key: string, handler: ChangeHandler): Subscription
export function onReportDataChange(keys: string[], handler: ChangeHandler): Subscription[]
export function onReportDataChange(
  keys: string | string[],
  handler: ChangeHandler,
): Subscription | Subscription[] {
  if (Array.isArray(keys)) return keys.map((key) => onReportDataChange(key, handler))
  return eventCenter.addEventListener(changeEvent(keys), handler)
}

export function getReportData(): ReportData | undefined {
  return reportOf(getCurrentPages().at(-1))
}

export function getRouteReportData(): (PageName & { reportData: ReportData | undefined })[] {
  const { routes, pageMap } = state
  return routes.map((page) => ({
    ...convertPagePathToPageMap({ pagePath: routePath(page), pageMap, isRealPath: true }),
    reportData: reportOf(page),
  }))
}

/** By key, the last value that was not empty. */
export function getLastReportTruthData(): ReportData {
  return state.lastTruthy
}

/** The page with this path; a full name goes before a short one. */
export function convertPagePathToPageMap(asked: {
  pagePath: string
  pageMap: PageMap
  isRealPath?: boolean
}): PageName {
  const path = asked.isRealPath ? getOriginalPagePath(asked.pagePath) : asked.pagePath
  const names = Object.keys(asked.pageMap).filter((name) => asked.pageMap[name] === path)
  return { name: names.findLast((name) => name.startsWith('@')) ?? names[0] ?? '', path }
}

/** A page served on the web may have another address than its route; in the app both are the same. */
export function getBasenameAndCustomRoutes() {
  return { basename: null, customRoutes: {} }
}

export function getRealPagePath(routePath: string): string {
  return routePath
}

export function getOriginalPagePath(realPath: string): string {
  return realPath.replaceAll('//', '/')
}

export function getRealPagePathFromPageName(name: string): string {
  return getRealPagePath(nav.getPath(name))
}
