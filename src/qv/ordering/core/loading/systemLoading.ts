import { hideLoading as hideIndicator, showLoading as showIndicator } from '@/platform/feedback'

type Timer = ReturnType<typeof setTimeout>

/** Once seen, the indicator stays this long, so that it never flashes. */
const minShowTime = 500

/** 0 while hidden. */
let visibleSince = 0
let hideTimer: Timer | undefined
const showTimers = new Set<Timer>()

/** The platform's own indicator, for builds that draw no loading view. A call that is overtaken never settles. */
export const systemLoading = {
  showLoading: (delay = 0, title = '加载中') =>
    new Promise<void>((resolve) => {
      clearTimeout(hideTimer)
      if (visibleSince) return resolve()
      const show = () => {
        visibleSince = Date.now()
        showIndicator({ title, mask: true })
        resolve()
      }
      showTimers.add(setTimeout(show, delay))
    }),

  hideLoading: (delay = 100) =>
    new Promise<void>((resolve) => {
      const hide = () => {
        for (const timer of showTimers) clearTimeout(timer)
        showTimers.clear()
        visibleSince = 0
        hideIndicator()
        resolve()
      }
      clearTimeout(hideTimer)
      hideTimer = setTimeout(() => {
        const rest = minShowTime - (Date.now() - visibleSince)
        if (rest > 0) hideTimer = setTimeout(hide, rest)
        else hide()
      }, delay)
    }),
}

export function createSystemShowBusy(type?: number | null | false): () => () => unknown {
  return () => {
    if (!type) return () => undefined
    systemLoading.showLoading()
    return systemLoading.hideLoading
  }
}
