import { nav } from '@/common/base-core/nav'
import { preparePage } from '@/common/base-core/preparePage'
import { sc } from '@/common/base-core/store/store'
import { callbackRegistry } from './callbackRegistry'
import { CALLBACK_NAMES, type CashierParams } from './params'
import { storedParams, storeParams } from './slice'

const cashierPage = 'cashierIndex'

export const prepareCashier = () => preparePage(cashierPage)

/** Hands an order to the cashier, whose page is to be opened next. Exactly one of the callbacks is called. */
export function setParams(params: CashierParams) {
  callbackRegistry.increase()
  const stored = { ...params }
  for (const name of CALLBACK_NAMES) {
    callbackRegistry.setEventListener(name, params[name])
    if (typeof params[name] === 'function') delete stored[name]
  }
  sc.store.dispatch(storeParams(stored))
}

/** For the page that opens now. */
export function givenParams(): CashierParams | undefined {
  const { orderInfo, ...rest } = storedParams()
  if (!rest.opener) console.warn('%c 0.5 请传入opener,具体参考文档定义')
  if (
    callbackRegistry.isAwaited() &&
    orderInfo?.orderId &&
    orderInfo.businessApp &&
    orderInfo.orderAmount >= 0
  )
    return { ...rest, ...callbackRegistry.listeners(), orderInfo }
}

export function openWithNavigate(params: CashierParams, page = cashierPage) {
  setParams(params)
  return nav.navigateTo(page)
}

export function openWithRedirect(params: CashierParams, page = cashierPage) {
  setParams(params)
  return nav.redirectTo(page)
}
