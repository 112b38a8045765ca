/*
 * Gathers small helpers for pages into one object, together with the functions for privacy and the
 * app's life. Dialogs and toasts take their arguments by position and pass them on as the records
 * that the platform wants. Location and brightness are asked of host services that may be absent,
 * and each function has its own answer for that. When the object is put together, a later group
 * replaces functions of the same name from an earlier one.
 */
import { hideLoading, hideToast, showLoading, showModal, showToast } from '@/platform/feedback'
import { env } from './env'
import { App, appService, screenService } from './hostServices'
import { appLifecycleHub } from './lifecycleHub'
import { privacy } from './privacy'
import { queryText } from './queryText'
import { valueAt } from './utilities/valueAt'

type Callback = (result?: any) => void
const nothing: Callback = () => undefined

interface Location {
  latitude?: number
  longitude?: number
}

/**
 * Text that is no JSON throws here, which makes `getLocation` reject.
 */
function fromJson<Value>(value: unknown): Value {
  return typeof value === 'string' ? JSON.parse(value) : (value as Value)
}

async function ask(
  dialog: { title: string; content: string; confirmText: string; cancelText?: string; showCancel: boolean },
  success: Callback,
  fail: Callback,
): Promise<boolean> {
  const answer = await showModal({ ...dialog, success, fail })
  // Anything but a plain true counts as a no.
  return answer.confirm === true
}

const functions = {
  showLoading: (title = '') => showLoading({ title, mask: true }),
  hideLoading: () => hideLoading(),

  showToast(
    title = '',
    icon: 'success' | 'error' | 'loading' | 'none' = 'none',
    duration = 2000,
    mask: boolean | Callback = false,
    success: Callback = nothing,
    fail: Callback = nothing,
  ) {
    // A function in the place of the mask takes over both callbacks, and being truthy it also
    // turns the mask on.
    const forBoth = typeof mask === 'function' ? mask : undefined
    return showToast({
      title,
      icon,
      duration,
      mask: Boolean(mask),
      success: forBoth ?? success,
      fail: forBoth ?? fail,
    })
  },
  hideToast: () => hideToast(),

  confirm: (
    title = '',
    content = '',
    cancelText = '取消',
    confirmText = '确定',
    success: Callback = nothing,
    fail: Callback = nothing,
  ) => ask({ title, content, cancelText, confirmText, showCancel: true }, success, fail),

  alert: (
    title = '',
    content = '',
    confirmText = '确定',
    success: Callback = nothing,
    fail: Callback = nothing,
  ) => ask({ title, content, confirmText, showCancel: false }, success, fail),

  // On WEAPP and TT 12 becomes "12px"; elsewhere the value stays as it is.
  getUnit: (value: string | number) => (['WEAPP', 'TT'].includes(env.envType) ? `${value}px` : value),

  // Every falsy value gives way to the fallback, so a 0 or an empty text that is really there is
  // not returned.
  getPropertyValue: (obj: any, path = '', fallback: any = null): any => valueAt(obj, path) || fallback,

  getPropertyIntValue(obj: any, path = '', fallback: any = null): any {
    const value = valueAt(obj, path)
    if (value === undefined || value === null) return fallback
    // With the fallback 7, "12.5" gives 12 and 0 gives 7. A missing value has left above with the
    // fallback unparsed.
    return Number.parseInt(String(value || fallback), 10)
  },

  getWindowWidth: () => env.device?.windowWidth,
  getWindowHeight: () => env.device?.windowHeight,

  /** "object", "array", "date" and so on. */
  getType: (value: unknown) => Object.prototype.toString.call(value).slice(8, -1).toLowerCase(),

  /** Puts further functions on the facade; one of the same name is replaced. */
  addMethod(methods: Record<string, unknown>) {
    // Changes the shared object itself, so whoever has imported it gets the new functions too.
    Object.assign(oru, methods)
  },

  jollyparam: queryText,

  async getBrightness(): Promise<number> {
    if (!screenService) throw new Error('This phone does not tell how bright its screen is.')
    return screenService.getBrightness()
  },
  async setBrightness(value: number) {
    // Not awaited: the caller goes on before the phone has answered, and a refusal only leaves a
    // warning.
    screenService?.setBrightness(value).catch((error) => console.warn('setBrightness', error))
  },

  async saveImageAlbum(url?: string) {
    if (!url?.startsWith('http')) console.log('url error,url should be start with http or https')
  },

  async getLocation(): Promise<Location> {
    // Without the cached location the map's answer is returned with its own field names; only the
    // cached one needs `lat` and `lng` renamed.
    if (!appService?.getCachedLocation) {
      return fromJson<Location | null>(await App?.getMapLocation('')) ?? {}
    }
    const cached = fromJson<{ lat?: number; lng?: number } | null>(await appService.getCachedLocation())
    return cached ? { latitude: cached.lat, longitude: cached.lng } : {}
  },
}

/** What pages ask of the app itself: feedback, sizes, the device, privacy and the app's life. */
export const oru = { ...functions, ...privacy, ...appLifecycleHub }
