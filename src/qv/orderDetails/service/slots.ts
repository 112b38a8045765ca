import { baseAuth } from '@/common/auth/baseAuth'
import { nav } from '@/common/base-core/nav'
import { queryText } from '@/common/base-core/queryText'
import type { LatLng } from '@/platform/geo'
import type { HostUser } from '@/platform/host/contract'
import type { parseOrderPointProgressResponse } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { parseSuperBannerResponse } from '@/qv/common-components/business/benefit/orderExclusiveGiftModel'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

export type PartnerChannel = Record<'channelId' | 'channelName' | 'userId' | 'sessionId', string>

/** What the order pages need from a way of ordering. A bundle's set-up hands in what it has. */
interface OrderDetailSlots {
  /** Whose order it is. A guest at a table is known by a `thirdId`, which the phone's own user lacks. */
  getUser(): Promise<HostUser | null>
  /** The back button of an order's page. */
  goBack(): unknown
  /** To the table whose order those who sit there have not paid yet. */
  returnToTable?(): unknown
  /** A way of ordering can have a service of its own for the points and gifts that an order brings. */
  queryOrderPointProgress?(order: OrderRecord): Promise<Parameters<typeof parseOrderPointProgressResponse>[0]>
  queryOrderExclusiveGift?(order: OrderRecord): Promise<Parameters<typeof parseSuperBannerResponse>[0]>
  /** The partner's channel, while an operator orders for a customer. */
  getSecretaryParams(): PartnerChannel | false
  /** Where the customer was when the ordering began. */
  getCustomerPosition(): LatLng | undefined
  /** Opens the menu to add to a delivery. */
  appendOrder(order: OrderRecord): Promise<unknown>
  /** Opens the menu at the order's address or store. */
  buyAgain(order: OrderRecord, options: { withDishes: boolean }): Promise<unknown>
}

/** What opens the menu at an order's own place: with its dishes, or else for its time. */
export const placeOfOrder = (
  { orderId, addressId, storeCode, bookingDate }: OrderRecord,
  { withDishes }: { withDishes: boolean },
) => ({
  label: addressId ? 'delivery' : 'takeout',
  retentionAddressId: addressId,
  storeCode,
  ...(withDishes ? { entrance: 'buyAgain', orderId } : { time: bookingDate }),
})

/** A bundle that has no such menu of its own leads to the delivery bundle's. */
const openMenu = (params: Parameters<typeof queryText>[0]) =>
  nav.navigateWithAction({ url: `qvapplinkurl://t1/qv_mube_newinfra/indexEntry?${queryText(params)}` })

export const orderDetailSlots: OrderDetailSlots = {
  getUser: () => baseAuth.getUser(),
  goBack: () => nav.navigateBack(),
  getSecretaryParams: () => false,
  getCustomerPosition: () => undefined,
  appendOrder: ({ orderId }) => openMenu({ label: 'delivery', entrance: 'append', orderId }),
  buyAgain: (order, options) => openMenu(placeOfOrder(order, options)),
}
