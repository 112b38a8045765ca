import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { translucent } from '@/common/base-core/translucent'
import { sleep } from '@/common/base-core/utilities/async'
import { setUpNetwork } from '@/common/network/networkConfig'
import { tracker } from '@/common/tracking/tracker'
import { showToast } from '@/platform/feedback'
import { framework } from '@/platform/framework'
import { ORDER_LIST_KEY } from '@/qv/newOrderList/myOrders'
import type { EntryParams } from '@/qv/ordering/core/flowValues'
import { keepRouteLabel } from './routeLabel'

function toast(title: string, duration = 2000): Promise<void> {
  showToast({ title, icon: 'none', duration })
  return sleep(duration)
}

/** Company customers have a first page of their own. Who they are is known where the ordering state is. */
const openForCompany = (params: EntryParams) =>
  import('./flow').then(
    ({ pageJumpIndex }) => pageJumpIndex(params),
    // The first page needs this code, too, and tells that it did not come.
    () => false,
  )

export function setUp() {
  keepRouteLabel((event, params) => tracker.trackEvent(event, params))
  setUpNetwork(loadLogin)
  env.addConfig({
    bundleId: [['qv', 'qv_mube_newinfra']],
    qvNewOrderListHomeKey: [['qv', ORDER_LIST_KEY]],
    navigationHook: [['qv.delivery', openForCompany]],
  })
  framework.iLog = console.log
  framework.Toast = toast
  translucent.on()
  appLifecycleHub.onAppConstructor((record) => console.log('onAppConstructor', record))
  appLifecycleHub.onAppWillMount((record) => console.log('onAppWillMount', record))
  appLifecycleHub.onAppDidMount(() => console.log('onAppDidMount'))
  console.log('rn')
}
