import type { Handler, Middleware } from '@/common/network/types'
import { hideLoading, showLoading } from '@/platform/feedback'

/** Tells the customer that the request runs, and nothing else can be touched meanwhile. */
export const showBusy: Middleware = {
  name: 'showBusy',
  fn({ showBusy: busy }) {
    if (!busy) return
    let hide: () => unknown = () => hideLoading()
    const hideAndGoOn: Handler<unknown> = async (_context, next) => {
      hide()
      await next()
    }
    return {
      async beforeExec({ opt }, next) {
        if (typeof busy === 'function') hide = busy(opt)
        else showLoading({ title: '加载中', mask: true })
        if (typeof hide !== 'function') throw new TypeError('showBusy为函数时，需返回一个hideBusy的函数')
        await next()
      },
      afterExec: hideAndGoOn,
      onError: hideAndGoOn,
    }
  },
}
