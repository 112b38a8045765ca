import { backHandler } from '@/platform/backHandler'
import { deviceEvents, hostModules } from '@/platform/host/bridge'
import type { Link } from '@/platform/host/contract'
import { isIOS } from './metrics'

/**
 * The host app's services under the names that pages know. A service the phone lacks is undefined, and
 * callers that can do without it test for it.
 */
export const DeviceEventEmitter = deviceEvents
export const App = hostModules.AppManager
export const appService = hostModules.AppService
export const userService = hostModules.UserService
export const userAuthService = hostModules.UserAuthService
export const unitedUserService = hostModules.UnitedUserService
export const storageService = hostModules.StorageService ?? hostModules.StorageManager
export const screenService = hostModules.ScreenService
export const gtService = hostModules.GTService
export const phoneInfoService = hostModules.PhoneInfoService
export const talkingDataService = hostModules.TalkingDataService
export const trackingService = hostModules.TrackingService
export const hostLogger = hostModules.RNOrucX23
export const uiService = hostModules.UIService
export const wxService = hostModules.WXService
export const mediaService = hostModules.MediaService
export const payService = hostModules.PayService
export const calendarService = hostModules.CalendarService

function asRecord(params: unknown): Record<string, unknown> | undefined {
  if (params === undefined) return undefined
  return typeof params === 'object' && params !== null
    ? (params as Record<string, unknown>)
    : { _value: params }
}

const navigator = hostModules.NavigatorService

export const navigatorService = {
  ...navigator,
  async navigateUri(link: Link, params?: unknown) {
    await navigator?.navigateUri(link, asRecord(params))
  },
  async pushUri(link: Link, params?: unknown) {
    await navigator?.pushUri(link, asRecord(params))
  },
  /** A page that listens for the back key must not be swiped away. */
  async setGesturesEnabled(enabled: boolean) {
    if (isIOS) await navigator?.setGesturesEnabled?.(enabled && !backHandler.isWatched())
  },
}

const tabBar = hostModules.TabBarService
let lastShown = 0
let pendingHide: ReturnType<typeof setTimeout> | undefined

/**
 * A tab page hides the bar when it is left and the next one shows it when it comes: the hiding waits, so
 * that the bar stays where it is between the two.
 */
export const tabBarService = {
  ...tabBar,
  support: tabBar ?? false,
  show(index: number) {
    lastShown = index
    console.log('tabBarService show', index)
    if (!tabBar) return
    clearTimeout(pendingHide)
    tabBar.show(index).catch((error) => console.warn('tabBarService show', error))
  },
  hide(index?: number) {
    if (index !== lastShown || !tabBar) return
    clearTimeout(pendingHide)
    pendingHide = setTimeout(() => {
      console.log('tabBarService hide', index, lastShown)
      tabBar.hide(index).catch((error) => console.warn('tabBarService hide', error))
    }, 100)
  },
}
