/*
 * Keeps the bill's four records in one store slice, which components read through useBill.
 * Importing the module injects the reducer as a side effect, so the slice is there before the hook
 * can be used. Each action replaces its record whole and merges nothing.
 */
import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { AnnualBill, BillConfig } from './wire'

interface DecennialBillState {
  jsonData: BillConfig
  /**
   * The service may send null here, but the slice starts from an empty record and its type does
   * not admit null.
   */
  billData: Partial<NonNullable<AnnualBill['billData']>>
  userData: Partial<AnnualBill['userData']>
  levelData: Partial<AnnualBill['levelData']>
}

/**
 * The key must match the slice's name below, since useBill reads the state under it.
 */
declare module '@/common/base-core/store/store' {
  interface Slices {
    decennialBill: DecennialBillState
  }
}

const initialState: DecennialBillState = { jsonData: {}, billData: {}, userData: {}, levelData: {} }

const slice = createSlice({
  name: 'decennialBill',
  initialState,
  reducers: {
    setJsonData(draft, { payload }: Action<DecennialBillState['jsonData']>) {
      draft.jsonData = payload
    },
    setBillData(draft, { payload }: Action<DecennialBillState['billData']>) {
      draft.billData = payload
    },
    setUserData(draft, { payload }: Action<DecennialBillState['userData']>) {
      draft.userData = payload
    },
    setLevelData(draft, { payload }: Action<DecennialBillState['levelData']>) {
      draft.levelData = payload
    },
  },
})

store.injectReducer(slice)

export const billActions = slice.actions
export const useBill = () => useAppSelector((state) => state.decennialBill)
