import { sc } from '@/common/base-core/store/store'
import { setLoading } from './slice'

const titles = { normal: '加载中', thirdPay: '跳转第三方支付', checking: '支付中...' }

/** An answer that comes within this time shows no busy view. */
const patience = 300
/** The next request may follow within this time and find the view still there. */
const lingering = 500

let running = 0
let ending: ReturnType<typeof setTimeout> | undefined

/** Shows the cashier's busy view until the work is done. */
export async function whileBusy<Result>(type: keyof typeof titles, work: Promise<Result>): Promise<Result> {
  const show = () => sc.store.dispatch(setLoading({ animate: true, title: titles[type] }))
  const showing = setTimeout(show, type === 'normal' ? patience : 0)
  clearTimeout(ending)
  running++
  try {
    return await work
  } finally {
    clearTimeout(showing)
    if (--running === 0) ending = setTimeout(hideBusy, lingering)
  }
}

export function hideBusy() {
  sc.store.dispatch(setLoading({ animate: false, title: '' }))
}
