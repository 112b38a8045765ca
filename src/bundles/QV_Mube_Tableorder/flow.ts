// What every page of this bundle stands on but its shell does not need. It is fetched beside the first page, and
// nobody asks a server before it is there.
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/bankCoupon'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { env } from '@/common/base-core/env'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { captchaConfig } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/captcha'
import { cashierConfig } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/cashier'
import { CustomGetUser } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/customGetUser'
import { drawFeedback } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/feedback/drawFeedback'
import { joinAgain } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/orderStep/joinTable'
import { followDiner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/diner'
import { handInOrderDetailSlots } from './orderDetailSlots'

env.addConfig({ ...captchaConfig, ...cashierConfig, ...CustomGetUser })
ThemeColorManager.setBusinessType(2)
drawFeedback()
followDiner(joinAgain)
handInOrderDetailSlots()
