/*
 * Turns the page that the host asks for into the screen a bundle opens with. Registration tidies
 * the name maps in place and hands them to the route stack; the callback then completes the start
 * parameters, sets the container type and picks the screen. When an old or unknown name was asked
 * for, the stack's top entry is exchanged in the background.
 */
import { env } from '@/common/base-core/env'
import { registerCrossRouter } from '@/common/base-core/router/crossRouter'
import { errorPage, routeStack } from '@/common/base-core/router/routeStack'
import { onBeforeCreateApp, type StartProps } from '@/platform/app'
import { screenName } from '@/platform/navigation/pages'
import type { AppConfig } from './appConfig'

type PageMaps = Pick<AppConfig, 'pageMap' | 'pageOldNameMap'>

/** Old names may point at short page keys; each is made to point at the full name of the same page. */
function normaliseOldNames({ pageMap, pageOldNameMap }: PageMaps) {
  // A copy, because several old names may share a short key that the first of them deletes below.
  const routes = { ...pageMap }
  for (const [oldName, target] of Object.entries(pageOldNameMap)) {
    const route = routes[target]
    if (target.startsWith('@/') || !route) continue
    // If several full names share the route, the last one in the map wins.
    const fullName = Object.keys(pageMap).findLast((name) => name.startsWith('@/') && pageMap[name] === route)
    if (!fullName) continue
    pageOldNameMap[oldName] = fullName
    delete pageMap[target]
  }
}

/** The stack's top entry still names the page that was asked for. */
async function replaceTopEntry(page: string) {
  await routeStack.lockRoute()
  try {
    const top = await routeStack.pop()
    // Keeps the parameters of the popped entry. elementType travels among them and is taken out
    // again by entryOf.
    await routeStack.push(page, { ...top?.params, elementType: top?.elementType })
  } finally {
    // Also runs when pop or push fails, so that the stack does not stay locked.
    await routeStack.unlockRoute()
  }
}

function firstPage(
  asked: string,
  { pageMap, pageOldNameMap }: PageMaps,
  initParams: Record<string, any>,
): string {
  // Nothing was asked for, so the stack is left as it is.
  if (!asked) return ''
  if (pageMap[asked]) return screenName(pageMap[asked])
  const renamed = pageOldNameMap[asked]
  if (renamed) console.log(`The page ${asked} is now called ${renamed}.`)
  else initParams._targetPage = asked
  const page = renamed ?? errorPage
  // Not awaited, since the screen name is needed at once; a failure is only logged.
  replaceTopEntry(page).catch((error) => console.error('The route stack still names the old page.', error))
  return screenName(pageMap[page] ?? page)
}

/** Finds the first page from what the host asks for, before the app is drawn. */
export function initParams(maps: PageMaps) {
  const { pageMap, pageOldNameMap } = maps
  pageMap[routeStack.VIRTUAL_ROUTER_PAGE] = `/${routeStack.VIRTUAL_ROUTER_PAGE}`
  normaliseOldNames(maps)

  onBeforeCreateApp((props): StartProps => {
    console.log('beforeCreateApp', props)
    const { initParams: given = {}, initPath, id, ...rest } = props
    // The fallback serves _startProps alone; firstPage gets the plain initPath.
    const startPath = initPath || given._startProps?.initPath
    // A new object, so that _targetPage, which firstPage may add, does not end up in the host's
    // own.
    const params = { ...given, _startProps: { id, initPath: pageOldNameMap[startPath] ?? startPath } }
    const containerType = given.initENV?.pageContainerType
    if (containerType !== 'inPager') registerCrossRouter()
    env.addConfig({ pageContainerType: [['*', containerType || 'standalone']] })
    routeStack.setPageNameMap(pageOldNameMap)
    return { ...rest, initPath: firstPage(initPath, maps, params), initParams: params }
  })
  routeStack.init(pageMap, pageOldNameMap)
}
