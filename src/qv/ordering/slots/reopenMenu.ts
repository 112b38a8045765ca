import { env } from '@/common/base-core/env'
import { COMPANY_HOME } from '@/qv/ordering/core/company'
import { ENTRY_SCENE_TYPE, PORTAL_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getTimeDiffFromNow } from '@/qv/ordering/core/times'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { SALE_MODE } from '@/qv/ordering/wire/codes'

interface PlacedOrder {
  /** A sale mode. */
  orderType?: number
  orderId?: string
  addressId?: string
  /** The company's own, which only its home knows. */
  orderAddressId?: string
  storeCode?: string
  orderDate?: number | string
  /** For whom it was ordered, null for the customer; without it the visit tells. */
  enterpriseType?: 'enterprise' | 'community' | null
}

/** What "buy again" takes from the order. */
export const BUY_AGAIN = { ADDRESS: 1, DISHES: 2, ADDRESS_AND_FRESH_DISHES: 3 } as const
const FRESH_MINUTES = 15

const isForCompany = ({ enterpriseType }: PlacedOrder) =>
  enterpriseType === undefined ? DataControl.isEnterprise() : enterpriseType !== null

export async function reopen(order: PlacedOrder, params: object, last?: object) {
  const isEnterprise = isForCompany(order)
  const portalType =
    DataControl.getValue('portalType') || (order.orderType === SALE_MODE.TAKEOUT ? PORTAL_TYPE.TAKEOUT : '')
  await DataControl.resetRouteAndGoPage(isEnterprise ? COMPANY_HOME : 'default', {
    ...params,
    portalType,
    ...(isEnterprise && { sceneType: ENTRY_SCENE_TYPE.ENTERPRISE, enterpriseType: order.enterpriseType }),
    ...(portalType === PORTAL_TYPE.BREAKFAST_CART && DataControl.getValue('breakfastCartParams')),
    ...last,
  })
}

/** Opens the menu to add to an order. */
export const appendOrder = (order: PlacedOrder) =>
  reopen(order, { entrance: 'append', orderId: order.orderId })

function takenFrom({ addressId = '', orderId = '', orderDate }: PlacedOrder, mode?: number) {
  if (mode === BUY_AGAIN.ADDRESS) return { addressId, orderId: '' }
  if (mode === BUY_AGAIN.DISHES) return { addressId: '', orderId }
  if (mode !== BUY_AGAIN.ADDRESS_AND_FRESH_DISHES) return { addressId: '', orderId: '' }
  const isStale = orderDate !== undefined && getTimeDiffFromNow(orderDate, 'minute') >= FRESH_MINUTES
  return { addressId, orderId: isStale ? '' : orderId }
}

/** Opens the menu with an earlier order's address or dishes; with `retain`, only at that order's place. */
export function buyAgain(order: PlacedOrder = {}, mode?: number, retain?: { isDelivery?: boolean }) {
  const bucketid = env.buildEnv === 'pet' && initialData().bucketId
  const bucket = bucketid ? { bucketid } : undefined
  if (retain) {
    const place = retain.isDelivery ? { retentionAddressId: order.addressId } : { storeCode: order.storeCode }
    return reopen(order, {}, { ...place, ...bucket, isFromRetain: 1 })
  }
  const { orderId, addressId } = takenFrom(order, mode)
  const to = isForCompany(order) ? { orderAddressId: order.orderAddressId } : { addressId }
  return reopen(order, { entrance: 'buyAgain', orderId, ...to }, bucket)
}
