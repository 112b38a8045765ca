import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { translucent } from '@/common/base-core/translucent'
import { BaseApi } from '@/common/network/BaseApi'
import { passwordKey } from '@/common/network/deployment'
import { networkInterceptor } from '@/common/network/interceptor/networkInterceptor'
import { setUpNetwork } from '@/common/network/networkConfig'
import { StorePageNames } from '@/common/storesModules/constants'
import { getLaunchOptions } from '@/platform/navigation/currentInstance'
import { ORDER_LIST_KEY } from '@/qv/newOrderList/myOrders'
import '@/common/tracking/tracker'

export function setUp() {
  setUpNetwork(loadLogin)
  BaseApi.use(networkInterceptor)
  translucent.on()
  env.addConfig({
    login: [['', { pageName: 'zdkLoginEntry' }]],
    bundleId: [['qv', 'QV_Mube_1']],
    qvNewOrderListHomeKey: [['qv', ORDER_LIST_KEY]],
    deleteStartPage: [['', true]],
    pwDesKey: [['qv', passwordKey]],
    // No member needs a way of their own to the first page.
    navigationHook: [['qv.RN', () => false]],
  })
  // Who the customer is depends on a switch of the login, which is read while the first page's code comes. Without
  // the login's code there is no page either, and that is told.
  loadLogin().then(
    (login) => login.getIsNewLoginEnabled(),
    () => undefined,
  )
  // The list's stores are on their way while its code loads.
  if (getLaunchOptions().path === StorePageNames.list)
    import('@/common/stores-core/storesHelper').then(
      ({ preloadNearStores }) => preloadNearStores(),
      // The page needs this code, too, and tells that it did not come.
      () => undefined,
    )
}
