/*
 * Hands the host's modules to the pages and wraps two of them, navigation and the tab bar, with
 * rules of its own. The modules are looked up once, when this is first imported, so one that is
 * added to the bridge later is not seen here. Link calls turn their parameters into a record
 * before they reach the host. Swiping combines the page's wish with whether anybody listens for
 * the way back, and is told anew when either changes. The tab bar keeps the last shown index and
 * at most one waiting hide.
 */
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
/**
 * StorageManager steps in only where StorageService is null or undefined.
 */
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

// The app calls nothing of these.
export const adHocService = hostModules.AdHocService
export const uriParserService = hostModules.URIParserService
export const webChatService = hostModules.WebChatService
export const socialService = hostModules.SocialService
export const webProxyService = hostModules.WebProxyService
export const vpayService = hostModules.VPayService
export const alarmService = hostModules.AlarmService
export const flagSecure = hostModules.FlagSecure
export const appStoreService = hostModules.AppStoreService
export const rechargeDockService = hostModules.RechargeDockService
export const deviceService = hostModules.DeviceService
export const deliveryService = hostModules.DeliveryService
export const customUIManager = hostModules.CustomUIManager
export const x23Service = hostModules.X23Service
export const Geetest = hostModules.JYSms
export const alipayService = hostModules.AlipayService
export const aiService = hostModules.AIService
export const tensorFlowService = hostModules.TensorFlowService
export const navigatorDataService = hostModules.NavigatorDataService
export const cachedFileService = hostModules.CachedFileService
export const switchTab = hostModules.SwitchTab
export const preLoadDataService = hostModules.PreLoadDataService
export const electronicPayService = hostModules.ElectronicPayService
export const tongClassmateService = hostModules.TongClassmateService

/**
 * Wraps what is no object, so 'x' becomes { _value: 'x' } and null becomes { _value: null }.
 * Objects, arrays among them, pass as they are, and undefined stays undefined so that the host can
 * tell that nothing was given.
 */
function asRecord(params: unknown): Record<string, unknown> | undefined {
  if (params === undefined) return undefined
  return typeof params === 'object' && params !== null
    ? (params as Record<string, unknown>)
    : { _value: params }
}

const navigator = hostModules.NavigatorService

const following = (operation: 'navigateUri' | 'pushUri') => async (link: Link, params?: unknown) => {
  // Without a navigator the promise still resolves, so a caller learns of it only from the
  // warning; a failure of the host itself rejects.
  if (navigator) await navigator[operation](link, asRecord(params))
  else console.warn('This phone follows no links.')
}

export const navigatorService = {
  ...navigator,
  navigateUri: following('navigateUri'),
  pushUri: following('pushUri'),
  /** Lets the phone swipe pages away, but never one that listens for the way back. */
  setGesturesEnabled(enabled: boolean) {
    // The wish is kept even when it cannot be granted now, so that it takes effect once the last
    // listener has gone.
    areSwipesWanted = enabled
    return tellSwipes()
  },
}

let areSwipesWanted = true

async function tellSwipes() {
  // Both conditions are read at the moment of the call: with a wish of true and one listener the
  // host is told false. Phones other than iOS are told nothing.
  if (isIOS) await navigator?.setGesturesEnabled?.(areSwipesWanted && !backHandler.isWatched())
}

// Nobody awaits this call, so its failure is caught here; a caller of setGesturesEnabled gets the
// rejection instead.
backHandler.onWatched(() => tellSwipes().catch((error) => console.warn('setGesturesEnabled', error)))

const tabBar = hostModules.TabBarService
/**
 * Starting at 0 means that hide(0) counts even before the first show.
 */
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
    // Set before anything else, so that a late hide of the previous tab no longer matches.
    lastShown = index
    console.log('tabBarService show', index)
    if (!tabBar) return
    // Cancels the hide of the page just left; otherwise it would take the bar away from under the
    // new one.
    clearTimeout(pendingHide)
    tabBar.show(index).catch((error) => console.warn('tabBarService show', error))
  },
  hide(index?: number) {
    // After show 2 and show 3, a hide of 2 is ignored, as is a hide without an index.
    if (index !== lastShown || !tabBar) return
    // A second hide starts the wait again, so no earlier timer is left that a later show could not
    // cancel.
    clearTimeout(pendingHide)
    pendingHide = setTimeout(() => {
      console.log('tabBarService hide', index, lastShown)
      tabBar.hide(index).catch((error) => console.warn('tabBarService hide', error))
    }, 100)
  },
}
