// What every page of this bundle stands on but its shell does not need. It is fetched beside the first page, and
// nobody asks a server before it is there.
import '@table/state/bankCoupon'
import '@table/state/orders/slice'
import '@/tableordering/ExtraWarehouse/slots/feedback'
import { captchaConfig } from '@table/config/captcha'
import { cashierConfig } from '@table/config/cashier'
import { CustomGetUser } from '@table/config/customGetUser'
import { isOnPage } from '@table/config/pages'
import { drawFeedback } from '@table/feedback/drawFeedback'
import { joinAgain } from '@table/orderStep/joinTable'
import { followTableEnd } from '@table/orderStep/leaveFinishedTable'
import { sameTable } from '@table/sameTable/MqttPlatformRn'
import { followDiner } from '@table/state/global/diner'
import { loadRegularOrder } from '@table/state/menu/loadMenu'
import { menuState } from '@table/state/menu/slice'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { fetchSoon } from '@/platform/atRest'
import { eventCenter } from '@/platform/events'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { handInOrderDetailSlots } from './orderDetailSlots'

env.addConfig({ ...captchaConfig, ...cashierConfig, ...CustomGetUser })
ThemeColorManager.setBusinessType(2)
drawFeedback()
followDiner(async () => {
  await joinAgain()
  if (menuState().loading !== 'done') return
  // The menu came without what is this diner's own.
  const { loadDinersOrnaments } = await import('@table/state/misc/queries')
  await Promise.all([loadRegularOrder(), loadDinersOrnaments()])
})
followTableEnd()
const revive = () => isOnPage('menu') && sameTable.revive()
eventCenter.on('_onRouteChange', revive)
appLifecycleHub.onAppDidShow(revive)
handInOrderDetailSlots()
fetchSoon(() => import('@/tableordering/published'))
