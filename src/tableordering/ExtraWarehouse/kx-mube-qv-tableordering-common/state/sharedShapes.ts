import { tableSlice } from './tableSlice'

// Cart, customer and store in the shapes that the delivery bundle has them in, for components that both share.

interface Customer {
  userCode?: string
  [field: string]: unknown
}

interface CurrentStore {
  storeCode?: string
  storeName?: string
}

interface CustomerState {
  kxlogger_portalsource: string
  userInfo?: Customer
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    table_cart_data: { cartInfo: { id: string } }
    table_initial_data: CustomerState
    table_store_data: { currentStore: CurrentStore }
  }
}

export const { updateCart } = tableSlice({
  name: 'TABLE_CART_DATA',
  published: 'CartData',
  initialState: { cartInfo: { id: '' } },
  types: { UPDATE_CART: 'cartInfo' },
})

export const { updateInitialData, updateInitialUserinfo } = tableSlice({
  name: 'TABLE_INITIAL_DATA',
  published: 'InitialData',
  initialState: { kxlogger_portalsource: '', userInfo: undefined } as CustomerState,
  types: { UPDATE_INITIAL_DATA: 'kxlogger_portalsource', UPDATE_INITIAL_USERINFO: 'userInfo' },
  kept: ['userInfo'],
  ofDiner: ['userInfo'],
})

export const { updateStoreCode } = tableSlice({
  name: 'TABLE_STORE_DATA',
  published: 'StoreData',
  initialState: { currentStore: { storeCode: '' } as CurrentStore },
  types: { UPDATE_STORE_CODE: 'currentStore' },
})
