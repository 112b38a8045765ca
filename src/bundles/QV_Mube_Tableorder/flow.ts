// What every page of this bundle stands on but its shell does not need. It is fetched beside the first page, and
// nobody asks a server before it is there.
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/bankCoupon'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import '@/tableordering/ExtraWarehouse/slots/feedback'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { fetchAtRest } from '@/platform/atRest'
import { eventCenter } from '@/platform/events'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { captchaConfig } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/captcha'
import { cashierConfig } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/cashier'
import { CustomGetUser } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/customGetUser'
import { isOnPage } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { drawFeedback } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/feedback/drawFeedback'
import { joinAgain } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/orderStep/joinTable'
import { followTableEnd } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/orderStep/leaveFinishedTable'
import { sameTable } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/sameTable/MqttPlatformRn'
import { followDiner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/diner'
import { loadRegularOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/loadMenu'
import { menuState } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'
import { handInOrderDetailSlots } from './orderDetailSlots'

env.addConfig({ ...captchaConfig, ...cashierConfig, ...CustomGetUser })
ThemeColorManager.setBusinessType(2)
drawFeedback()
followDiner(async () => {
  await joinAgain()
  if (menuState().loading !== 'done') return
  // The menu came without what is this diner's own.
  const { loadDinersOrnaments } = await import(
    '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/misc/queries'
  )
  await Promise.all([loadRegularOrder(), loadDinersOrnaments()])
})
followTableEnd()
const revive = () => isOnPage('menu') && sameTable.revive()
eventCenter.on('_onRouteChange', revive)
appLifecycleHub.onAppDidShow(revive)
handInOrderDetailSlots()
fetchAtRest(() => import('@/tableordering/published'))
