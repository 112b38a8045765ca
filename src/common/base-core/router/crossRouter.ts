import { navigatorService } from '@/common/base-core/hostServices'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { isIOS } from '@/common/base-core/metrics'
import { queryText } from '@/common/base-core/queryText'
import { sleep } from '@/common/base-core/utilities/async'
import { framework } from '@/platform/framework'
import { deviceEvents } from '@/platform/host/bridge'
import type { DeviceEvents, RouteEntry, RouteTarget } from '@/platform/host/contract'
import {
  navigationContainer as container,
  newRoute,
  type RawMove,
  type RootState,
  rawNavigate,
} from '@/platform/navigation/container'
import type { BackOptions, RouterProxy } from '@/platform/navigation/moves'
import { screenName } from '@/platform/navigation/pages'
import { errorPage, routeStack } from './routeStack'
import { backWithTabPages, forwardWithTabPages } from './tabBarRule'

type Params = Record<string, any>
type MoveKind = 'PUSH' | 'REPLACE' | 'NAVIGATE'

/** After a hand-over the host still moves pages; what follows must find them moved. */
const settleDelay = 100

let outOfBundle = false
let onTabPage = false

/** Holds the route stack for one whole move; the release may be called early, and counts once. */
async function locked<Result>(move: (release: () => Promise<void>) => Promise<Result>): Promise<Result> {
  let released: Promise<void> | undefined
  const release = () => (released ??= routeStack.unlockRoute())
  await routeStack.lockRoute()
  try {
    return await move(release)
  } finally {
    await release()
  }
}

function splitUrl(url: string): { path: string; params: Params } {
  const [path, ...query] = url.split('?')
  return {
    path: path.startsWith('/') ? path : `/${path}`,
    params: Object.fromEntries(new URLSearchParams(query.join('?'))),
  }
}

const errorPath = () => routeStack.getPathName(errorPage) ?? errorPage
const isOwn = ({ appId }: RouteEntry) => appId === routeStack.APP_ID

/** Reads the flags anew, and lets a page be swiped away unless it is a tab page. */
export async function afterNavigate() {
  const routes = await routeStack.getRoutes()
  const last = routes.findLastIndex(isOwn)
  if (last < 1) return
  outOfBundle = !isOwn(routes[last - 1])
  onTabPage = routes[last].params.tabbar === 'true'
  console.log('afterNavigate', outOfBundle, onTabPage)
  await navigatorService.setGesturesEnabled?.(!onTabPage)
}

/** A push or a replacement leaves the pages below in the route stack, so they must stay drawn. */
function losesPages(kind: MoveKind, params: Params, { routes: after }: RootState): boolean {
  if (kind === 'NAVIGATE' || params.isVirtualRouter === 'true') return false
  const { routes } = container.getRootState()
  const below = kind === 'REPLACE' ? routes.slice(0, -1) : routes
  return below.some(({ key }) => !after.some((route) => route.key === key))
}

async function forward(kind: MoveKind, path: string, given: Params) {
  const params: Params = { ...given, _actionType: kind }
  const name = screenName(path)
  const withTabPages =
    kind === 'PUSH' && params.tabbar !== 'true'
      ? null
      : forwardWithTabPages(container.getRootState(), name, params)
  if (withTabPages && !losesPages(kind, params, withTabPages)) container.resetRoot(withTabPages)
  else if (kind === 'NAVIGATE') return container.navigate(name, params)
  else await raw(kind === 'PUSH' ? 'navigateTo' : 'redirectTo', path, params)
  await afterNavigate()
}

/** Shows the page on top of all others; a tab page that the bundle still holds is used again. */
function bringUp(path: string, given: Params) {
  const params = { ...given, _actionType: 'NAVIGATE' }
  const name = screenName(path)
  const { routes } = container.getRootState()
  const held = routes.findLast((route) => route.name === name)
  if (held && held !== routes.at(-1)) {
    container.resetRoot({
      index: routes.length - 1,
      routes: [...routes.filter((each) => each !== held), held],
    })
  }
  container.navigate(name, params)
}

function raw(method: RawMove, path: string, params: Params) {
  return rawNavigate(`${path}?${queryText(params)}`, method)
}

/** A page that the bundle lacks leads to the error page; the move that was asked for then ends. */
async function hasPage(page: string, params: Params, path: string, kind: MoveKind): Promise<boolean> {
  if (routeStack.validatePage(page)) return true
  const asked = { ...params, _targetPage: path }
  const isEntered = params._actionFromNative === 'true'
  if (isEntered) await routeStack.popAndPush(errorPage, asked)
  else await routeStack.push(errorPage, asked)
  // A page whose entry was replaced must not stay drawn below.
  await forward(isEntered && kind === 'REPLACE' ? kind : 'PUSH', errorPath(), asked)
  return false
}

async function handOver(target: RouteTarget, params: Params | undefined, release: () => Promise<void>) {
  const link = await navigatorService.deParseUri?.(target)
  await release()
  if (link) await navigatorService.navigateUri(link, params)
  await sleep(settleDelay)
}

function forwardMove(kind: MoveKind, move: (page: string, path: string, params: Params) => Promise<void>) {
  return ({ url }: { url: string }) =>
    locked(async () => {
      const { path, params } = splitUrl(url)
      const page = routeStack.getRouteAliasName(path)
      if (await hasPage(page, params, path, kind)) await move(page, path, params)
    })
}

const push = forwardMove('PUSH', async (page, path, params) => {
  if (params._needPop === 'true') await routeStack.popAndPush(page, params)
  else if (params._actionFromNative !== 'true') await routeStack.push(page, params)
  await forward('PUSH', path, params)
})

const replace = forwardMove('REPLACE', async (page, path, params) => {
  await routeStack.popAndPush(page, params)
  await forward('REPLACE', path, params)
})

const relaunch = forwardMove('REPLACE', async (page, path, params) => {
  const { noBundleAfter } = await routeStack.analyse(routeStack.APP_ID, page)
  if (!noBundleAfter) return console.error('跨bundle relaunch 不支持')
  await routeStack.clearAndNavigateTo(page, params)
  await raw('reLaunch', path, params)
  await afterNavigate()
})

/**
 * Puts a new page in the place of the one that `replaceRouteName` names and of all that this bundle has on it, so
 * that nobody goes back into what is over, such as a paid order. Answers false when the move asks for no such thing,
 * or when another bundle is on top.
 */
async function replaceFlow(page: string, path: string, given: Params): Promise<boolean> {
  const { replaceRoute, replaceRouteName, ...rest } = given
  if (replaceRoute !== 'true') return false
  const routes = await routeStack.getRoutes()
  const start = routes.findIndex((route) => isOwn(route) && route.page === replaceRouteName)
  if (start < 0 || !routes.slice(-1).every(isOwn)) return false

  const params: Params = { ...rest, _actionType: 'REPLACE' }
  const flow = routes.slice(start).filter(isOwn)
  for (const _page of flow) await routeStack.pop()
  await routeStack.push(page, params)
  const kept = container.getRootState().routes.slice(0, -flow.length)
  container.resetRoot({ index: kept.length, routes: [...kept, newRoute(screenName(path), params)] })
  await afterNavigate()
  return true
}

/** Goes to a page and reuses it when the stack has it. */
async function navigate({ url }: { url: string }) {
  await locked(async (release) => {
    const { path, params } = splitUrl(url)
    const page = routeStack.getRouteAliasName(path)
    if (!(await hasPage(page, params, path, 'NAVIGATE'))) return
    if (params._actionFromNative === 'true') return forward('NAVIGATE', path, params)
    if (await replaceFlow(page, path, params)) return

    const found = await routeStack.analyse(routeStack.APP_ID, page)
    if (found.hasPage && !found.noBundleAfterPage) {
      return handOver({ appId: routeStack.APP_ID, page, type: 't1', params }, params, release)
    }
    if (found.hasPage) {
      await routeStack.popTo(page)
      return forward('NAVIGATE', path, params)
    }
    const routes = await routeStack.getRoutes()
    if (routes.at(-1)?.page === page) return
    await routeStack.push(page, params)
    bringUp(path, params)
  })
}

/** The framework's own step back; tab pages that it would drop stay at the bottom. */
function dropPages(delta: number) {
  const withTabPages = backWithTabPages(container.getRootState(), delta)
  if (withTabPages) container.resetRoot(withTabPages)
  else container.goBack(delta)
}

export async function goBackProxy({ delta }: { delta: number }) {
  dropPages(delta)
  await afterNavigate()
}

async function back(
  options: BackOptions,
  extra: { from?: string } | undefined,
  release: () => Promise<void>,
) {
  const delta = Math.max(1, Math.trunc(Number(options.delta)) || 1)
  const routes = await routeStack.getRoutes()
  if (routes.length <= delta) return
  const isFixed = routes.at(-1)?.elementType === routeStack.ELEMENT_TYPE.fixed
  if (!isIOS && isFixed && extra?.from === 'hardwareBackPress') return

  const target = routes.length - 1 - delta
  // The top page counts too: a bundle may ask to go back while another one's page lies on it.
  if (routes.slice(target).every(isOwn)) {
    await routeStack.popTo(target)
    await goBackProxy({ delta })
  } else await handOver(routes[target], { delta }, release)
}

/** Goes back to the lowest page of that name; answers whether there was one. */
export function navigateBackToPage(
  page: string,
  onMissing?: (page: string) => void,
  extra?: { from?: string },
): Promise<boolean> {
  return locked(async (release) => {
    const routes = await routeStack.getRoutes()
    const position = routes.findIndex((route) => route.page === page)
    if (position < 0) {
      onMissing?.(page)
      return false
    }
    await back({ delta: routes.length - 1 - position }, extra, release)
    return true
  })
}

const router: RouterProxy = {
  navigateTo: push,
  redirectTo: replace,
  reLaunch: relaunch,
  navigateBack: (options = {}, extra) => locked((release) => back(options, extra, release)),
  isTabBarPage: () => onTabPage,
  isOutBundle: () => outOfBundle,
}

/**
 * The phone has entered a page in the stack, or gone back to one: this bundle's pages follow. They do so at
 * once, without the lock, because a move that already waits for the lock finds the stack as the phone left it.
 */
async function followPhone({ index, props, dropped }: DeviceEvents['onNavigate']) {
  const asked = splitUrl(`${routeStack.getPathName(index) ?? index}?${queryText(props)}`)
  const isMissing = !routeStack.validatePage(routeStack.getRouteAliasName(asked.path))
  const path = isMissing ? errorPath() : asked.path
  const params = isMissing ? { ...asked.params, _targetPage: asked.path } : asked.params

  if (dropped) dropPages(dropped)
  if (index === routeStack.VIRTUAL_ROUTER_PAGE) await keepOnlyTabPages(path, params)
  else if (params._actionType === 'NAVIGATE') bringUp(path, params)
  else await raw('navigateTo', path, params)

  if (isMissing) await enterErrorPage(index, params)
  await afterNavigate()
}

/** Without a tab page, the empty page at the path is all that stays. */
async function keepOnlyTabPages(path: string, params: Params) {
  const tabPages = forwardWithTabPages(container.getRootState(), screenName(path), params)
  if (tabPages) container.resetRoot(tabPages)
  else await raw('reLaunch', path, params)
}

/** The stack names the error page for the missing one, unless the bundle has moved on since. */
function enterErrorPage(missing: string, params: Params) {
  return locked(async () => {
    const routes = await routeStack.getRoutes()
    if (routes.findLast(isOwn)?.page === missing) await routeStack.popAndPush(errorPage, params)
  })
}

/** Takes over this bundle's moves, to keep them in step with the pages of all bundles. */
export function registerCrossRouter() {
  console.log('registerCrossRouter')
  globalThis.__nav = router
  framework.__navigateTo = navigate
  // The screen already goes back to the page below; only the stack is behind.
  deviceEvents.addListener('swiperBackHandle', () =>
    locked(async () => {
      await routeStack.pop()
      await afterNavigate()
    }),
  )
  deviceEvents.addListener('onNavigate', (event) =>
    followPhone(event).catch((error) =>
      console.error('The page that the phone asks for cannot be shown.', error),
    ),
  )
  if (isIOS && navigatorService.setGesturesEnabled) {
    appLifecycleHub.onAppWillMount(() => navigatorService.setGesturesEnabled?.(true), true)
  }
}
