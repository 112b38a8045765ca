import { env } from '@/common/base-core/env'
import { appService } from '@/common/base-core/hostServices'
import { trueTime } from '@/common/base-core/utilities/clock'
import { isQVDI } from '@/common/cashier/businessLines'
import type { CashierParams, GoodsLine } from '@/common/cashier/params'

interface Line extends GoodsLine {
  linkId?: string
  labelType?: unknown
  mealItems?: unknown[]
  superComboItems?: unknown[]
  condimentItems?: unknown[]
}

/** What a caller's own record of the order may say better than `orderInfo`. */
interface GivenOrder {
  orderId?: string
  storeCode?: string
  totalFee?: number
  items?: Line[]
  orderTime?: number
  businessLine?: string
}

/** The order, as the campaigns' rules read it. */
export function getMealRechargeParams({ orderInfo, order: given }: CashierParams) {
  const order = (given ?? {}) as GivenOrder
  const isAtTable = isQVDI(orderInfo.businessApp)
  const lines: Line[] = order.items ?? orderInfo.goodsDetail ?? []
  const orderItems = lines.map(({ labelType: _, ...line }) => {
    const { mealItems, superComboItems, condimentItems, linkId = '', goodsId = linkId } = line
    return {
      ...line,
      ...(mealItems && { mealItems: [...mealItems, ...(superComboItems ?? []), ...(condimentItems ?? [])] }),
      ...(isAtTable && { linkId: goodsId }),
    }
  })
  return {
    orderId: order.orderId || orderInfo.orderId,
    storeCode: order.storeCode || orderInfo.storeCode,
    orderAmount: order.totalFee || orderInfo.orderAmount,
    orderItems,
    brand: env.configs.businessName.toUpperCase(),
    orderOpenTime: order.orderTime || trueTime(),
    businessLine: isAtTable ? 'qvdi_app' : (order.businessLine ?? ''),
  }
}

export async function getRiskParams() {
  const device = await appService?.getDeviceInfo()
  const fingerprint = device?.finger_printer?.value ?? ''
  return {
    deviceId: fingerprint,
    openId: '',
    browserId: `bid_${fingerprint}`,
    app_id: device?.deviceId,
    appVersion: device?.appVersion,
    td_id: device?.talkingDataId,
  }
}
