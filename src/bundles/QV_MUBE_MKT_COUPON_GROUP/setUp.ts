import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { translucent } from '@/common/base-core/translucent'
import { openScannedCode } from '@/common/marketing/pages'
import { BaseApi } from '@/common/network/BaseApi'
import { networkInterceptor } from '@/common/network/interceptor/networkInterceptor'
import { setUpNetwork } from '@/common/network/networkConfig'
import '@/common/tracking/analyticsConfig'

export function setUp() {
  setUpNetwork(loadLogin)
  BaseApi.use(networkInterceptor)
  translucent.on()
  env.addConfig({
    bundleId: [['qv', 'QV_MUBE_MKT_COUPON_GROUP']],
    navigationHook: [['qv.RN', openScannedCode]],
  })
  appLifecycleHub.onAppConstructor(translucent.on)
  appLifecycleHub.onAppDidMount(() => console.log('onAppDidMount'))
  appLifecycleHub.onAppDidShow(translucent.on)
  appLifecycleHub.onAppDidHide(translucent.off)
  appLifecycleHub.onAppWillUnmount(translucent.off)
  console.log('rn')
}
