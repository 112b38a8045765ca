import { hostModules } from './host/bridge'
import { launch } from './host/launch'

export interface SystemInfo {
  brand: string
  model: string
  system: string
  platform: string
  /** The host app's. */
  version: string
  language: string
  pixelRatio: number
  screenWidth: number
  screenHeight: number
  windowWidth: number
  windowHeight: number
  statusBarHeight: number
  titleBarHeight?: number
  safeArea: { top: number; bottom: number; left: number; right: number; width: number; height: number }
}

/** Facts of the device and of the window that the bundle draws in. */
export function getSystemInfoSync(): SystemInfo {
  const width = typeof window === 'undefined' ? 375 : window.innerWidth
  const height = typeof window === 'undefined' ? 667 : window.innerHeight
  const { device } = launch
  const { os, statusBarHeight, bottomInset } = device
  return {
    brand: device.brand,
    model: device.model,
    system: device.system,
    platform: os,
    version: device.appVersion,
    language: device.language,
    pixelRatio: device.pixelRatio,
    screenWidth: width,
    screenHeight: height,
    windowWidth: width,
    // Android does not count the status bar to the window.
    windowHeight: os === 'android' ? height - statusBarHeight : height,
    statusBarHeight,
    titleBarHeight: device.titleBarHeight,
    safeArea: {
      top: statusBarHeight,
      bottom: height - bottomInset,
      left: 0,
      right: width,
      width,
      height: height - statusBarHeight - bottomInset,
    },
  }
}

export const isOnline = () => navigator.onLine !== false

export async function getNetworkType(): Promise<{ networkType: string }> {
  return { networkType: isOnline() ? 'wifi' : 'none' }
}

/** Runs when the network is there again. The answer is a function that takes it back. */
export function whenOnline(run: () => void): () => void {
  window.addEventListener('online', run, { once: true })
  return () => window.removeEventListener('online', run)
}

export async function setClipboardData({ data }: { data: string }): Promise<void> {
  await navigator.clipboard.writeText(data)
}

/** Addresses that other apps of the phone answer, such as the dialler and the map apps. */
export const linking = {
  canOpenURL: async (url: string) => (await hostModules.UIService?.canOpenURL?.(url)) ?? false,
  openURL: async (url: string) => {
    if (!hostModules.UIService?.openURL) throw new Error('This phone opens no other app.')
    await hostModules.UIService.openURL(url)
  },
}
