import { store } from '@/common/base-core/store/store'
import { getUserAddress, nearStore } from '@/qv/address/core/actions'
import type { NearestStore, StoreQuery } from '@/qv/address/core/wire'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { safe_validStore } from '@/qv/stores/core/safeValidStore'

/** These answer with nothing when a request fails; the request layer has said why. */

export async function getCurrentAddress(addressId: string) {
  const addresses = await store.dispatch(getUserAddress({ showBusy: false })).catch(() => undefined)
  return addresses?.find(({ id }) => id === addressId)
}

/** Nothing, too, where no store delivers. */
export async function getNearStore(query: StoreQuery): Promise<NearestStore | undefined> {
  const found = await store.dispatch(nearStore(query, { showBusy: false })).catch(() => undefined)
  return found?.storeCode ? found : undefined
}

/** The store as it stands now, with its distance when the customer has been located. */
export async function validStore(storeCode: string) {
  const position = DataControl.getValue('_lbsInitLatLon')
  const from = position && { mylat: position.latitude, mylng: position.longitude }
  return (await safe_validStore(storeCode, from)) ?? undefined
}
