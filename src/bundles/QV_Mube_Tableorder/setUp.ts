import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { translucent } from '@/common/base-core/translucent'
import { framework } from '@/platform/framework'
import { showToast } from '@/platform/feedback/index'
import { initializePlatform } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/platform'

export function setUp() {
  env.addConfig({ bundleId: [['qv', 'QV_Mube_Tableorder']] })
  initializePlatform()
  framework.iLog = console.log
  framework.Toast = showToast
  translucent.on()
  appLifecycleHub.onAppDidMount(() => console.log('onAppDidMount'))
  console.log('rn')
}
