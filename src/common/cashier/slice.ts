/*
 * Keeps the cashier's parameters and its loading and toast state in the shared store. Importing it
 * injects both reducers, after which the actions change the slices and storedParams reads the
 * first.
 */
import { createAction, createReducer } from '@/common/base-core/store/slice'
import { sc } from '@/common/base-core/store/store'
import type { CashierParams } from './params'

type StoredParams = Partial<CashierParams>

interface CashierUi {
  loading: {
    animate: boolean
    title: string

    // Only callers outside read what follows.
    normal: boolean
    thirdPay: boolean
  }
  toast: object
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    cashier: StoredParams
    cashier_ui: CashierUi
  }
}

/**
 * Replaces the whole record: a field missing from the new payload is gone.
 */
export const storeParams = createAction<StoredParams>('CASHIER-SETPARAMS')
/**
 * Merges instead: a payload with only a title leaves `animate` and the other flags as they were.
 */
export const setLoading = createAction<Partial<CashierUi['loading']>>('CASHIER-LOADING')
const setToast = createAction<object>('CASHIER-TOAST')

const idle: CashierUi = {
  loading: { animate: false, title: '', normal: false, thirdPay: false },
  toast: {},
}

sc.injectReducer({
  cashier: createReducer<StoredParams>({}, (on) =>
    on.addCase(storeParams, (_, { payload }) => ({ ...payload })),
  ),
  cashier_ui: createReducer(idle, (on) =>
    on
      .addCase(setLoading, (state, { payload }) => ({ ...state, loading: { ...state.loading, ...payload } }))
      .addCase(setToast, (state, { payload }) => ({ ...state, toast: payload })),
  ),
})

/**
 * An empty object until storeParams is first dispatched.
 */
export const storedParams = (): StoredParams => sc.store.getState().cashier
