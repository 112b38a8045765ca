import { navigatorService } from '@/common/base-core/hostServices'
import { abhocHelper } from './abhocHelper'

const pressGap = 500

export const preHelper = {
  /** The first gap begins at once, so that the tap which opened a view cannot also press something in it. */
  debouncePress<Args extends unknown[]>(press: (...args: Args) => unknown) {
    let last = Date.now()
    return (...args: Args) => {
      if (Date.now() - last <= pressGap) return
      last = Date.now()
      press(...args)
    }
  },

  jumpUri(text: string) {
    const link = text.startsWith('http') ? { url: 'zdkapplinkurl://t2/', body: { h5: text } } : { url: text }
    console.log('jumpUri action', link)
    return navigatorService.jumpUri?.(link)
  },

  uploadABData: abhocHelper.uploadABData,

  /** Another platform keeps the state of a visit. */
  getSessionStore() {},

  /** A time-out to race against. */
  delay: (ms: number) =>
    new Promise<never>((_, reject) => setTimeout(() => reject(new Error('Timeout')), ms)),
}
