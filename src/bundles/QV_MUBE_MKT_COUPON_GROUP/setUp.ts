import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { translucent } from '@/common/base-core/translucent'

export function setUp() {
  translucent.on()
  env.addConfig({ bundleId: [['qv', 'QV_MUBE_MKT_COUPON_GROUP']] })
  appLifecycleHub.onAppConstructor(translucent.on)
  appLifecycleHub.onAppDidMount(() => console.log('onAppDidMount'))
  appLifecycleHub.onAppDidShow(translucent.on)
  appLifecycleHub.onAppDidHide(translucent.off)
  appLifecycleHub.onAppWillUnmount(translucent.off)
  console.log('rn')
}
