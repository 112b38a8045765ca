import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { BankActivity } from './wire'

interface BankActionState {
  /** The banks among which the customer can choose. */
  checkBank: string[]
  /** All of them are shown, not only those that fit into a line. */
  showBank: boolean
  bankList: BankActivity[]
  /** The page has been scrolled away from its top. */
  isThetop: boolean
  /** The city's content is there. */
  isShow: boolean
  /** The chosen bank; null for all. */
  activeBankIndex: number | null
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    bankAction: BankActionState
  }
}

const initialState: BankActionState = {
  checkBank: [],
  showBank: false,
  bankList: [],
  isThetop: false,
  isShow: false,
  activeBankIndex: null,
}

/** What the pages of the banks' activities share. */
export const bankAction = createSlice({
  name: 'bankAction',
  initialState,
  reducers: {
    setCheckBank(draft, { payload }: Action<string[]>) {
      draft.checkBank = payload
    },
    setShowBank(draft, { payload }: Action<boolean>) {
      draft.showBank = payload
    },
    setIsThetop(draft, { payload }: Action<boolean>) {
      draft.isThetop = payload
    },
    setIsShow(draft, { payload }: Action<boolean>) {
      draft.isShow = payload
    },
    setActiveBankIndex(draft, { payload }: Action<number | null>) {
      draft.activeBankIndex = payload
    },
    setBankObject(draft, { payload }: Action<Partial<BankActionState>>) {
      Object.assign(draft, payload)
    },
    setInitialState(draft) {
      Object.assign(draft, initialState)
    },
  },
})

store.injectReducer(bankAction)
