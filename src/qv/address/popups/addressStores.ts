import type { NearestStore } from '@/qv/address/core/wire'
import { type StoreTypeChoice, selectAddressStoreType } from '@/qv/address/services/popupOpeners'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { STORE_TYPE } from '@/qv/stores/core/constants'

/** An address may be served by an ordinary store and by a ZAP store. */

export const SLOT_IS_FULL = '抱歉，您所选的时间在该地址不可预约，请重新选择送达时间'

export const ORDINARY = 1
export const ZAP = 2

export function splitStores({ zapStore, ...ordinary }: NearestStore) {
  return { ordinary: ordinary as NearestStore, zap: zapStore?.storeCode ? zapStore : undefined }
}

export const getStoreType = () => DataControl.getValue('addressStoreType')

/** Nothing when the customer closes the popup. The answer is kept, so that the next step need not ask. */
export async function askStoreType(
  addressStores: NearestStore[],
  { storeTypePopName, sceneType }: { storeTypePopName?: string; sceneType?: string },
) {
  const choice = await new Promise<StoreTypeChoice | undefined>((resolve) => {
    selectAddressStoreType(resolve, { addressStores }, storeTypePopName, sceneType).cancel(() =>
      resolve(undefined),
    )
  })
  if (choice) DataControl.setValues('addressStoreType', choice.storeType)
  return choice
}

/** Says of which of the two stores the full slots are wanted. */
export const ofStoreType = ({ store }: NearestStore) => ({
  stype: STORE_TYPE.ZAP_STORE,
  stypeInclude: String(store?.stype) === STORE_TYPE.ZAP_STORE,
})

export const whyNoStore = ({ reminders }: NearestStore) => reminders?.storeStatus || '此地址不在配送范围之内'
