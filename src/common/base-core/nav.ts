/*
 * Turns page names into route paths, moves between pages and remembers which ones were shown.
 * `init` has to run first, because names are looked up in the maps that it stores. Moves by name
 * build their address in `url`; `navigateTo` and `redirectTo` also pass the registered
 * middlewares. Links go through `follow`, which opens a page of this bundle, triggers an event or
 * hands the link to the host's navigator. There are two views of the past: `_fullHistory` grows
 * with route changes, while the stack is read from the framework on every call of
 * `getCurrentPages`.
 */
import { eventCenter, eventsByName } from '@/platform/events'
import { framework } from '@/platform/framework'
import type { Link } from '@/platform/host/contract'
import { getCurrentPages as frameworkPages, type PageInstance } from '@/platform/navigation/container'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { type BackOptions, navigateBack, navigateTo, redirectTo, reLaunch } from '@/platform/navigation/moves'
import { parseUri } from './deepLink'
import { env } from './env'
import { navigatorService } from './hostServices'
import { throughMiddlewares } from './operationMiddleware'
import { queryText } from './queryText'
import { navigateBackToPage } from './router/crossRouter'
import { errorPage, routeStack } from './router/routeStack'

type Params = Record<string, any>
type PageMap = Record<string, string>

interface VisitedPage {
  name: string
  path: string
}

interface StackPage extends VisitedPage {
  page: PageInstance
}

/**
 * Drops the query and leaves one leading slash, so that the framework's routes can be compared
 * with the values of `pageMap`: "pages/menu?id=1" and "//pages/menu" both become "/pages/menu".
 */
const routeOf = (path: string) => `/${path.split('?')[0].replace(/^\/+/, '')}`

class Navigation {
  private static instance?: Navigation

  static getInstance(): Navigation {
    return (Navigation.instance ??= new Navigation())
  }

  pageMap: PageMap = {}
  /**
   * Old name to present name. The answer still has to be looked up in `pageMap` to get a path.
   */
  pageOldNameMap: PageMap = {}
  /** The pages shown so far, oldest first. It never gets shorter. */
  readonly _fullHistory: VisitedPage[] = []
  _historyList: StackPage[] = []

  /** A page's name, or an old one, as its route path. A name that nobody knows stays as it is. */
  getPath = (name: string): string => this.pageMap[name] ?? this.pageMap[this.pageOldNameMap[name]] ?? name

  init(_context: unknown, pageMap: PageMap, pageOldNameMap: PageMap = {}) {
    this.pageMap = pageMap
    this.pageOldNameMap = pageOldNameMap
    // A page that is on top already has no route change to come, so it is recorded by hand. The
    // maps must be set by now, since `remember` finds the name in them.
    this.remember(frameworkPages().at(-1))
    // Straight from the event centre: the hub keeps no handler that comes after the first page.
    eventCenter.on('_onRouteChange', (stack: PageInstance[]) => this.remember(stack.at(-1)))
  }

  private remember(top: PageInstance | undefined) {
    if (!top) return
    const path = routeOf(top.route)
    const name = Object.keys(this.pageMap).find((each) => this.pageMap[each] === path)
    // Pages outside the map leave no trace, and the same path twice in a row counts once: A, A, B,
    // A is kept as A, B, A. A change of the query alone adds nothing.
    if (name && this._fullHistory.at(-1)?.path !== path) this._fullHistory.push({ name, path })
  }

  private url(name: string, params?: Params): string {
    return `${this.getPath(name)}?${queryText(params)}`
  }

  /**
   * The steps get the name and the params, not the finished address, so they can still send the
   * customer to another page.
   */
  readonly navigateTo = throughMiddlewares('nav', 'navigateTo', (name: string, params?: Params) =>
    navigateTo({ url: this.url(name, params) }),
  )

  readonly redirectTo = throughMiddlewares('nav', 'redirectTo', (name: string, params?: Params) =>
    redirectTo({ url: this.url(name, params) }),
  )

  reLaunch(name: string, params?: Params) {
    return reLaunch({ url: this.url(name, params) })
  }

  navigateBack(options?: BackOptions, extra?: { from?: string }) {
    return navigateBack(options, extra)
  }

  /**
   * Goes past the middlewares, and does nothing where the framework has no such function.
   */
  async __navigateTo(name: string, params?: Params, extra?: unknown) {
    await framework.__navigateTo?.({ url: this.url(name, params) }, extra)
  }

  navigateWithAction(action: Link, extra?: unknown) {
    return this.follow(action, extra, (page, params) =>
      params._actionType === 'NAVIGATE' ? this.__navigateTo(page, params) : this.navigateTo(page, params),
    )
  }

  redirectWithAction(action: Link, extra?: unknown) {
    console.log('navigatorService', Object.keys(navigatorService))
    return this.follow(action, extra, (page, params) => this.redirectTo(page, params))
  }

  private async follow(
    action: Link,
    extra: unknown,
    open: (page: string, params: Params) => Promise<unknown>,
  ): Promise<void> {
    const link = await parseUri(action)
    if (!link) return
    // The query wins over the body: `id` 1 in the body and 2 in the query give 2.
    const params: Params = { ...link.body, ...link.query }
    // Both the type and the app must point here. A link without a type therefore goes to the host.
    const ofThisBundle =
      ['self', 't1'].includes(link.type ?? '') &&
      [env.configs.bundleId, 'self'].some((id) => id === link.appId)
    // The host gets the link as it came, without the merged params. Within the bundle the page
    // name "event", in upper or lower case, opens nothing but triggers the event that `eventName`
    // tells.
    if (!ofThisBundle) {
      if (params._actionType === 'NAVIGATE') await navigatorService.navigateUri(action, extra)
      else await navigatorService.pushUri(action, extra)
    } else if (link.page?.toLowerCase() === 'event') eventsByName.trigger(params.eventName, params)
    else if (link.page) await open(link.page, params)
  }

  navigateBackToPage(name: string, onMissing?: (name: string) => void, extra?: { from?: string }) {
    return navigateBackToPage(name, onMissing, extra)
  }

  /** Opens the bundle's first page. */
  start({ pageName, _startProps, ...params }: Params = {}) {
    // Empty texts are passed over as well, so "default" is what remains when none of the three
    // names a page.
    const page = pageName || _startProps?.initPath || _startProps?.index || 'default'
    return this.redirectTo_default(page, { ...params, animation: 'none', _actionFromNative: 'true' })
  }

  redirectTo_default(page: string, params: Params = {}) {
    if (this.checkPath(page)) {
      return this.redirectTo(page, {
        ...params,
        _actionFromNative: true,
        _needPop: String(page === 'default'),
      })
    }
    // An unknown page leads to the error page, or to the default one where the map has no error
    // page. The wanted name travels along as `_targetPage`. This is a path already, so it goes
    // straight to the framework's `redirectTo`.
    const target = this.pageMap[errorPage] ?? this.pageMap.default
    return redirectTo({ url: `${target}?${queryText({ ...params, _needPop: 'true', _targetPage: page })}` })
  }

  checkPath(name: string): boolean {
    // Names with "@/" in front, "default" and "start" are looked up in the map directly; other
    // names count only by way of `pageOldNameMap`.
    const isOldName = name && !name.startsWith('@/') && name !== 'default' && name !== 'start'
    return this.pageMap[isOldName ? this.pageOldNameMap[name] : name] !== undefined
  }

  /** Closes this bundle's container, where the phone can. */
  close(animated = true, options: Params = {}) {
    return navigatorService.close?.(animated, options)
  }

  /** Leaves the page; with the bundle's first one, the bundle. */
  leave() {
    return this.getPreviousPage() ? this.navigateBack() : this.close()
  }

  routeRoot() {
    return navigatorService.routeRoot?.()
  }

  routeRootWithOptions(options: Params) {
    return navigatorService.routeRootWithOptions?.(options)
  }

  appOnShow() {}

  get curPageName(): string | undefined {
    const path = getCurrentInstance().router?.path
    return path === undefined ? undefined : routeStack.getRouteAliasName(path)
  }

  /**
   * Assignments are accepted and dropped. With a getter alone, assigning would throw in a module.
   */
  set curPageName(_name: string | undefined) {}

  /** The pages of the stack that have a name, bottom first. */
  getCurrentPages(): StackPage[] {
    const names = Object.keys(this.pageMap)
    this._historyList = frameworkPages().flatMap((page) => {
      const path = routeOf(page.route)
      // Where two names share a path, the first in the map's order wins. Pages without a name fall
      // out, so this list can be shorter than the framework's.
      const name = names.find((each) => this.getPathFromPageName(each) === path)
      return name ? [{ name, path, page }] : []
    })
    return this._historyList
  }

  getCurrentPage(): Partial<StackPage> {
    return this.getCurrentPages().at(-1) ?? {}
  }

  /**
   * Null when no named page is on the stack, undefined when there is just one. `leave` closes the
   * bundle in both cases.
   */
  getPreviousPage(): StackPage | undefined | null {
    const pages = this.getCurrentPages()
    return pages.length === 0 ? null : pages.at(-2)
  }

  getPage(name: string): StackPage | null {
    return this.getCurrentPages().find((page) => page.name === name) ?? null
  }

  getReferrer(): VisitedPage | undefined {
    // Taken from the history, not from the stack: after A, B, A the referrer is B.
    return this._fullHistory.at(-2)
  }

  getPathFromPageName(name: string): string {
    return this.getPath(name)
  }
}

export const nav = Navigation.getInstance()
