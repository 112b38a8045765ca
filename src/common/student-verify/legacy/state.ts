/*
 * Keeps the state of the legacy verification in a slice that joins the store when this module is
 * imported. The module declaration adds the slice to the store's type, so that selectors know
 * `studentVerify`.
 */
import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'

interface StudentVerifyState {
  /** True opens the older sheet of every page; a campaign's id opens that of its page. */
  verifyComponentShow: boolean | string

  // Only callers outside read what follows.
  studentVerifyShowCid: false | string
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    studentVerify: StudentVerifyState
  }
}

/**
 * A union of one pair for each field, which ties a key to its own type: true is accepted for
 * `verifyComponentShow` but not for `studentVerifyShowCid`.
 */
type SingleValue = {
  [Key in keyof StudentVerifyState]: { key: Key; value: StudentVerifyState[Key] }
}[keyof StudentVerifyState]

const initialState: StudentVerifyState = { verifyComponentShow: false, studentVerifyShowCid: false }

export const studentVerifySlice = createSlice({
  name: 'studentVerify',
  initialState,
  reducers: {
    setSingleValue(draft, { payload: { key, value } }: Action<SingleValue>) {
      Object.assign(draft, { [key]: value })
    },
    setMultipleValues(draft, { payload }: Action<Partial<StudentVerifyState>>) {
      Object.assign(draft, payload)
    },
    setStudentVerifyShowCid(draft, { payload }: Action<StudentVerifyState['studentVerifyShowCid']>) {
      draft.studentVerifyShowCid = payload
    },
    reset(draft) {
      Object.assign(draft, initialState)
    },
  },
})

// `useAppSelector` in `StudentVerifyLegacy` reads `state.studentVerify`, so the reducer must be in
// place before that renders; its import of `setSingleValue` sees to this.
store.injectReducer({ studentVerify: studentVerifySlice.reducer })

export const { setSingleValue, setMultipleValues, setStudentVerifyShowCid, reset } =
  studentVerifySlice.actions
export default studentVerifySlice.reducer
