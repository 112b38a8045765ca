import type { OrderRecord } from '@/qv/orderDetails/wire/order'

type Named = Pick<OrderRecord, 'channelName'>

export const isEnterpriseOrder = ({ channelName }: Named): boolean =>
  channelName?.includes('ENTERPRISE') ?? false

/** For whom it was ordered; null for a private order. */
export const enterpriseTypeOf = (order: Named): 'enterprise' | 'community' | null =>
  !isEnterpriseOrder(order) ? null : order.channelName?.includes('COMMUNITY') ? 'community' : 'enterprise'
