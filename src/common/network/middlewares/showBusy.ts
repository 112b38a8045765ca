import type { Handler, Middleware } from '@/common/network/types'
import { hideLoading, showLoading } from '@/platform/feedback'

/** The requests whose customer waits behind the phone's own mask. */
const waiting = new Set<object>()

/** Tells the customer that the request runs, and nothing else can be touched meanwhile. */
export const showBusy: Middleware = {
  name: 'showBusy',
  fn({ showBusy: busy }) {
    if (!busy) return
    const own = {}
    let hide: () => unknown = () => {
      // Another request still runs.
      if (waiting.delete(own) && waiting.size === 0) hideLoading()
    }
    const hideAndGoOn: Handler<unknown> = async (_context, next) => {
      hide()
      await next()
    }
    return {
      async beforeExec({ opt }, next) {
        if (typeof busy === 'function') hide = busy(opt)
        else {
          waiting.add(own)
          showLoading({ title: '加载中', mask: true })
        }
        if (typeof hide !== 'function') throw new TypeError('showBusy为函数时，需返回一个hideBusy的函数')
        await next()
      },
      afterExec: hideAndGoOn,
      onError: hideAndGoOn,
    }
  },
}
