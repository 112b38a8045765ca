import { storesApi } from './storesApi'
import type { StoreRecord, Whereabouts } from './wire'

/** The store as it stands now; null for an unknown code, and for a failure, which the request layer shows. */
export async function safe_validStore(
  storeCode: string,
  extra?: Partial<Whereabouts>,
): Promise<StoreRecord | null> {
  const reply = await storesApi.validStore({ storeCode, ...extra }).catch(() => null)
  return reply?.data?.store ?? null
}
