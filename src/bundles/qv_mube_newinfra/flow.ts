// What every page of this bundle stands on but its shell does not need. It is fetched beside the first page, and
// nobody asks a server before it is there.
import '@/qv/ordering/state/reduxPages'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { BaseApi } from '@/common/network/BaseApi'
import { networkInterceptor } from '@/common/network/interceptor/networkInterceptor'
import { fetchSoon } from '@/platform/atRest'
import { routerInit } from '@/qv/ordering/core/appEntry'
import { handInOrderDetailSlots } from './orderDetailSlots'

export { pageJumpIndex } from '@/qv/ordering/core/appEntry'

BaseApi.use(networkInterceptor)
// The app is mounted before this comes, and the hub tells it once more.
appLifecycleHub.onAppWillMount(routerInit)
handInOrderDetailSlots()
fetchSoon(() => import('@/qv/ordering/published'))
