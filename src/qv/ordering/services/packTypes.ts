import { initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'

/** The setting that lets customers of the current store choose how their food is packed, if there is one. */
export function getIsShowPackTypeList() {
  const settings = initialData().cmsData.packTypeStoreTypes ?? []
  const { storeType } = storeData().currentStore
  return (
    settings.find((setting) => typeof setting === 'object' && setting.storeType === storeType) ??
    settings.find((setting) => setting === storeType) ??
    0
  )
}
