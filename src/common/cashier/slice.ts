import { createAction, createReducer } from '@/common/base-core/store/slice'
import { sc } from '@/common/base-core/store/store'
import type { CashierParams } from './params'

type StoredParams = Partial<CashierParams>

interface CashierUi {
  loading: { animate: boolean; title: string }
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    cashier: StoredParams
    cashier_ui: CashierUi
  }
}

export const storeParams = createAction<StoredParams>('CASHIER-SETPARAMS')
export const setLoading = createAction<CashierUi['loading']>('CASHIER-LOADING')

sc.injectReducer({
  cashier: createReducer<StoredParams>({}, (on) =>
    on.addCase(storeParams, (_, { payload }) => ({ ...payload })),
  ),
  cashier_ui: createReducer<CashierUi>({ loading: { animate: false, title: '' } }, (on) =>
    on.addCase(setLoading, (_, { payload }) => ({ loading: payload })),
  ),
})

export const storedParams = (): StoredParams => sc.store.getState().cashier
