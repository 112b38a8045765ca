import type { ScanEntry } from './wire'

/** What differs between the bundles' order lists. The defaults are the member bundle's. */
interface OrderListTraits {
  /** Stores of some types call out a number of their own; without this it is always the phone's end. */
  systemNumbers: boolean
  /** Long addresses are cut to a few characters. */
  shortAddresses: boolean
  /** More can be ordered with a delivery that makes up for another. */
  appendsToRedelivery: boolean
  /** The service's estimates and its time window go before the promised time. */
  estimatedTimes: boolean
  /** Table orders look their store's format up in a table that lists the store types under each mark. */
  formatsByLabel: boolean
  /** The invoice service is told the scene that asks. */
  invoiceScene: boolean
  /** The header leads to the customer service. */
  customerService: boolean
  /** Opens a table order that has no address of its own. */
  openTableOrder?: (row: ScanEntry) => unknown
}

export const orderListTraits: OrderListTraits = {
  systemNumbers: true,
  shortAddresses: false,
  appendsToRedelivery: false,
  estimatedTimes: true,
  formatsByLabel: false,
  invoiceScene: true,
  customerService: true,
}

export function stateOrderListTraits(stated: Partial<OrderListTraits>) {
  Object.assign(orderListTraits, stated)
}
