import { getCurrentPages } from '@/platform/navigation/container'
import { statusBar } from '@/platform/statusBar'
import { getSystemInfoSync as askFramework, type SystemInfo } from '@/platform/system'
import { retainPoint } from './number'

type DeviceInfo = Partial<SystemInfo> & Record<string, any>

/** For a runtime that knows nothing of its device. */
const unknownDevice: DeviceInfo = {
  status: 0,
  errMsg: 'getSystemInfo:ok',
  brand: 'devtools',
  model: 'iPhone 6',
  pixelRatio: 2,
  screenWidth: 375,
  windowWidth: 375,
  screenHeight: 667,
  windowHeight: 667,
  statusBarHeight: 20,
  language: 'zh_CN',
  version: '1',
  system: 'iOS',
  platform: 'devtools',
  fontSizeSetting: '',
  SDKVersion: '1.10.12',
  hostVersionName: '9.0.6',
  hostCode: '73964',
}

const cacheKey = '$__system-info'
const withoutPage: Record<string, any> = {}

/** The device's facts, asked once per page. */
export function getSystemInfo({ useCache = true } = {}): DeviceInfo {
  const holder: Record<string, any> = getCurrentPages().at(-1) ?? withoutPage
  const cached = holder[cacheKey]
  if (useCache && cached?.windowWidth && cached.windowHeight) return cached
  let info: DeviceInfo = askFramework()
  if (Number(info.windowWidth) < 10) info = askFramework()
  if (Number(info.windowWidth) < 10) {
    const { windowWidth: _useless, ...rest } = info
    info = rest
  }
  holder[cacheKey] = info
  return Object.keys(info).length > 0 ? info : unknownDevice
}

/** A size of the 750-wide design in screen units. */
export function rpx(size: number): number {
  const { windowWidth, screenWidth } = getSystemInfo()
  return (size * (windowWidth ?? screenWidth ?? 375)) / 750
}

export function ypx(size: number): number {
  return 2 * rpx(size)
}

export const systemInfo = getSystemInfo()

const iPhoneXSizes = [812, 844, 896, 926, 852, 932, 874, 956]

export const isIOS = /ios/i.test(
  String(systemInfo.platform === 'devtools' ? systemInfo.system : systemInfo.platform),
)
const { screenWidth = 0, screenHeight = 0, safeArea } = systemInfo
/** It has a home indicator. A model whose size is not listed tells so by the room that it keeps free. */
export const isIPhoneX =
  isIOS &&
  ([screenHeight, screenWidth].some((size) => iPhoneXSizes.includes(size)) ||
    (safeArea?.bottom ?? screenHeight) < screenHeight)

export const isWebInOruApp = false
export const isWebInWeapp = false
export const isWebInAlipay = false
export const isWebInTT = false
export const isWebInWeiBo = false
export const isWebInHarmony = false
export const isWebInBrowser = false

declare global {
  /** The height that the start page measured. */
  var WINDOWHEIGHT: number | undefined
}

interface Area {
  height: number
  top: number
  bottom: number
  isCustomerHeader?: boolean
  titleBarHeight: number
  platform: 'ios' | 'android'
  buttonRect: Record<string, never>
}

/** The part of the window that a page may use. */
export function getArea(_ignored?: unknown, translucent = false): Area {
  const {
    windowHeight = 0,
    screenHeight = 0,
    statusBarHeight = 0,
    titleBarHeight = 44,
    safeArea,
  } = getSystemInfo()
  const common = { titleBarHeight, buttonRect: {} }
  if (isIOS) {
    const bottom = safeArea ? screenHeight - safeArea.height - statusBarHeight : 0
    return { ...common, height: windowHeight, top: statusBarHeight, bottom, platform: 'ios' }
  }
  const under = translucent || statusBar.current().translucent
  return {
    ...common,
    height: Math.max(globalThis.WINDOWHEIGHT ?? 0, under ? windowHeight + statusBarHeight : windowHeight),
    top: under ? statusBarHeight : 0,
    bottom: 0,
    isCustomerHeader: under,
    platform: 'android',
  }
}

export const screen = {
  width: systemInfo.windowWidth ?? 0,
  height: systemInfo.windowHeight ?? 0,
  isIPhoneX,
  headerHeight: isIOS ? (systemInfo.titleBarHeight ?? 44) + (systemInfo.statusBarHeight ?? 0) : 56,
  iphoneXBottomHolderHeight: isIPhoneX ? 34 : 0,
  statusBarHeight: isIOS ? (systemInfo.statusBarHeight ?? 0) : 0,
  tabBarHeight: 49,
  getArea,
}

type FixedSize =
  `s${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16 | 17 | 18 | 19 | 20 | 21 | 22 | 23 | 24}`

const fixedSizes = Object.fromEntries(
  Array.from({ length: 24 }, (_, index) => [`s${index + 1}`, ypx(index + 1)]),
) as Record<FixedSize, number>

export const size = { rpx, ypx, ...fixedSizes }

/** A design size in screen units, with one decimal. */
export function getSizeByDesign(designSize: number): number {
  return retainPoint(rpx(designSize), 1)
}

export function getUserAgent(): string {
  return (globalThis.navigator?.userAgent ?? '').toLowerCase()
}

export function getMiniAppId(): undefined {
  return undefined
}

export function canIUse(_feature?: string): true {
  return true
}

export function getSystemInfoSync(): SystemInfo {
  console.log('getSystemInfoSync', 'rn')
  return askFramework()
}
