import { afterAll, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'
import type { HostModuleName } from '@/platform/host/contract'

/** Every module of a phone, with operations that answer nothing until a test says what they answer. */
const operations: Record<HostModuleName, string> = {
  AppManager: 'getMapLocation',
  AppService: 'getDeviceInfo getCachedLocation getUserAgent',
  UserService: 'getUser getCity logout',
  UserAuthService: 'login immediateLogin',
  UnitedUserService:
    'getUsersByBrands immediateLoginByBrand loginByBrand logout setUserByBrand removeUserBySubBrand checkTokenByBrands wxLoginByCode',
  StorageService: 'readProperty persistProperty removeProperty',
  StorageManager: 'readProperty persistProperty removeProperty',
  NavigatorService:
    'pushUri navigateUri jumpUri openH5 deParseUri close routeRoot routeRootWithOptions setGesturesEnabled',
  RouteStackService: 'getRoutes push pop popTo popAndPush clearAndPush lock unlock setPageNames',
  TabBarService: 'show hide',
  ScreenService: 'getBrightness setBrightness',
  StatusBarService: 'apply',
  GTService: 'requestGT',
  PhoneInfoService: 'beginReport endReport getId',
  TalkingDataService: 'onEventWithParams onPageBegin onPageEnd setAccount',
  TrackingService: 'log setGlobalKV',
  UIService: 'openLocationSetting scanQRCode dial canOpenURL openURL',
  WXService: 'isInstalled share shareImage shareMini launchMini',
  IdentityService: 'check loginCode',
  MediaService: 'base64PhotoToAlbum photoToAlbum',
  CalendarService: 'addReminder',
  PayService: 'aliPay wxPay vpay vpayBySDK orucardPay balancePay electronicPay',
  UPPayService: 'pay',
  JDPayService: 'pay',
  HWPayService: 'pay',
  VibrationService: 'vibrate',
  RNOrucPermissions: 'checkPermissions requestPermission openPermissionSetting',
  RNOrucX23: 'log',
  RNAdhoc: 'getFlag getNumberFlag getFlagFast track',
  RNOrucQvAppIcon: 'getAppIconType setAppIconType',
}

for (const [name, names] of Object.entries(operations)) {
  const module = Object.fromEntries(
    names.split(' ').map((operation) => [operation, vi.fn(async () => undefined)]),
  )
  Object.assign(hostModules, { [name]: module })
}
Object.assign(hostModules.GTService ?? {}, { TYPE_SLIDE: 1, TYPE_TEXT: 2 })
Object.assign(hostModules.UnitedUserService ?? {}, { isEnabled: vi.fn(() => false) })
Object.assign(hostModules.TrackingService ?? {}, { isEnabled: vi.fn(() => true) })

// What a test asked for without waiting, such as a toast's view, must not arrive when its file is over.
afterAll(() => vi.dynamicImportSettled())

// What a test waits for may take its time on a busy machine.
const patience = 10_000
const { waitFor } = vi
vi.waitFor = (callback, options = patience) => waitFor(callback, options)
if (typeof document !== 'undefined') {
  const { configure } = await import('@testing-library/react')
  configure({ asyncUtilTimeout: patience })
}
