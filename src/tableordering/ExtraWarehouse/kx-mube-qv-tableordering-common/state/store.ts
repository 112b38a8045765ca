import { store } from '@/common/base-core/store/store'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { tableSlice } from './tableSlice'

interface ScannedStore {
  /** Of the restaurant whose table was scanned; it is named in every request. */
  storeCode: string

  // Only callers outside read what follows.
  gbStore: Partial<StoreRecord>
  isAfterPay: boolean
  refresh: boolean
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    store: ScannedStore
  }
}

export const { setStoreCode, setIsAfterPay, setRefresh, setGbStore } = tableSlice({
  name: 'STORE',
  published: 'Store',
  initialState: { storeCode: '', isAfterPay: false, refresh: false, gbStore: {} } as ScannedStore,
  types: {
    SET_STORE_CODE: 'storeCode',
    SET_IS_AFTER_PAY: 'isAfterPay',
    SET_REFRESH: 'refresh',
    SET_GB_STORE: 'gbStore',
  },
})

export const scannedStoreCode = () => store.getState().store.storeCode
