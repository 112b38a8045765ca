import { baseAuth } from '@/common/auth/baseAuth'
import { appService } from '@/common/base-core/hostServices'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { thirdIdOf } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/thirdId'

/** The order's page asks as the diner who sat at the table, signed in or not. */
export function handInOrderDetailSlots() {
  orderDetailSlots.getUser = async () => {
    const [user, device] = await Promise.all([baseAuth.getUser(), appService?.getDeviceInfo()])
    return { ...user, thirdId: thirdIdOf(device?.deviceId) }
  }
}
