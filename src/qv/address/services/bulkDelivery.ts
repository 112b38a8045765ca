import type { DeliveryAddress, NewAddress } from '@/qv/address/core/wire'

export interface PreferredRestaurant {
  storeCode: string
  storeName?: string
}

type BulkAddress = NewAddress & Partial<Pick<DeliveryAddress, 'id'>> & Partial<PreferredRestaurant>

/** The address form's `pageType` for addresses that are not the address book's: a restaurant belongs to each. */
export const BULK_DELIVERY = 'bulkDelivery'

/** What keeps those addresses lies above the form and hands itself in here. It tells the customer of a failure. */
export const bulkDelivery: { save(address: BulkAddress): Promise<boolean> } = {
  save: async () => false,
}
