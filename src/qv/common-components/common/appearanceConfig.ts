import { readSlices } from '@/qv/common-components/common/readSlices'

/** A skin, by its id; optionally one that may be shown in the scene at the support point. */
interface SkinRequest {
  id?: string
  support_point_id?: string
  scene?: string
}

interface Lookup {
  ids: SkinRequest[]
  /** For the order-detail pages. */
  is_details_view?: boolean
  /** For an order at a table. */
  dinner?: boolean
}

/** Picture addresses by skin id, the store types they are for, and the scenes by support point. */
type SkinEntry = Record<string, any>

/** Where the skins are and which store they are for. */
export function findSkins({ is_details_view, dinner }: Lookup): { skins?: SkinEntry[]; storeType: unknown } {
  const { order_detail, initial_data, store_data } = readSlices()
  const { data, cmsData } = order_detail ?? {}
  const storeType = is_details_view
    ? dinner
      ? data?.order?.store?.storeTypeCode
      : data?.stype
    : store_data?.currentStore?.storeType
  if (dinner) return { skins: cmsData?.dinnerSkinPro?.dinnerSkin, storeType }
  const { appearanceConfigDC } = (is_details_view ? cmsData : initial_data) ?? {}
  return { skins: appearanceConfigDC?.appearance_config_dc, storeType }
}

/** The entries whose list of store types, under the key, has this one. */
export function skinsForStore<Skin extends SkinEntry>(
  skins: unknown,
  key: string,
  storeType: unknown,
): Skin[] {
  const type = String(storeType ?? '')
  // The configuration writes a store type with letters around its number.
  const isForStore = (listed: unknown) =>
    listed === 'all' || listed === 'QVALL' || (type !== '' && String(listed).replace(/\D/g, '') === type)
  return (Array.isArray(skins) ? skins : []).filter((skin) => {
    const storeTypes = skin?.[key]
    return Array.isArray(storeTypes) && storeTypes.some(isForStore)
  })
}

/** The picture address of each skin that is asked for, or null where the store's type has none. */
export function calculate_appearance_config(lookup: Lookup): (string | null)[] {
  const { skins, storeType } = findSkins(lookup)
  const supported = skinsForStore(skins, lookup.dinner ? 'store_type' : 'skin_support_store_types', storeType)

  return lookup.ids.map(({ id = '', support_point_id: point, scene }) => {
    const isShown = (skin: SkinEntry) =>
      skin[id] &&
      typeof skin[id] === 'string' &&
      (!point || (Array.isArray(skin[point]) && skin[point].includes(scene)))
    return supported.find(isShown)?.[id] ?? null
  })
}
