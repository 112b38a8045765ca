import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { translucent } from '@/common/base-core/translucent'
import { BaseApi } from '@/common/network/BaseApi'
import { networkInterceptor } from '@/common/network/interceptor/networkInterceptor'
import { setUpNetwork } from '@/common/network/networkConfig'
import { ORDER_LIST_KEY } from '@/qv/newOrderList/myOrders'
import { stateOrderListTraits } from '@/qv/newOrderList/traits'
import preorderClick from '@/tableordering/ExtraWarehouse/slots/preorderClick'
import '@/common/tracking/tracker'
import { showToast } from '@/platform/feedback'
import { framework } from '@/platform/framework'
import '@table/exception/ErrorHandler'
import { initializePlatform } from '@table/platform'

export function setUp() {
  setUpNetwork(loadLogin)
  env.addConfig({ bundleId: [['qv', 'QV_Mube_Tableorder']], qvNewOrderListHomeKey: [['qv', ORDER_LIST_KEY]] })
  initializePlatform()
  BaseApi.use(networkInterceptor)
  stateOrderListTraits({ openTableOrder: preorderClick })
  framework.iLog = console.log
  framework.Toast = showToast
  translucent.on()
  appLifecycleHub.onAppDidMount(() => console.log('onAppDidMount'))
  console.log('rn')
}
