import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { translucent } from '@/common/base-core/translucent'
import { sleep } from '@/common/base-core/utilities/async'
import { BaseApi } from '@/common/network/BaseApi'
import { networkInterceptor } from '@/common/network/interceptor/networkInterceptor'
import { setUpNetwork } from '@/common/network/networkConfig'
import { tracker } from '@/common/tracking/tracker'
import { showToast } from '@/platform/feedback'
import { framework } from '@/platform/framework'
import { ORDER_LIST_KEY } from '@/qv/newOrderList/page'
import { pageJumpIndex, routerInit } from '@/qv/ordering/core/appEntry'
import { keepRouteLabel } from './routeLabel'

function toast(title: string, duration = 2000): Promise<void> {
  showToast({ title, icon: 'none', duration })
  return sleep(duration)
}

export function setUp() {
  keepRouteLabel((event, params) => tracker.trackEvent(event, params))
  setUpNetwork(loadLogin)
  BaseApi.use(networkInterceptor)
  env.addConfig({
    bundleId: [['qv', 'qv_mube_newinfra']],
    qvNewOrderListHomeKey: [['qv', ORDER_LIST_KEY]],
    navigationHook: [['qv.delivery', pageJumpIndex]],
  })
  framework.iLog = console.log
  framework.Toast = toast
  translucent.on()
  appLifecycleHub.onAppConstructor((record) => console.log('onAppConstructor', record))
  appLifecycleHub.onAppWillMount((record) => {
    routerInit(record)
    console.log('onAppWillMount', record)
  })
  appLifecycleHub.onAppDidMount(() => console.log('onAppDidMount'))
  console.log('rn')
}
