import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { LevelRecord } from '@/qv/mineVip/wire'

/** The member's level as 我的 has it, for callers outside: the page itself reads the member home's slice. */
interface MyHomeState {
  vipUserLevel?: number
  vipLevelInfo: Partial<LevelRecord>
  showScanPop: boolean
  scanPopInfo: { name: string; linkParams: object }
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    qvMyHome: MyHomeState
  }
}

const initialState: MyHomeState = {
  vipLevelInfo: {},
  showScanPop: false,
  scanPopInfo: { name: '', linkParams: {} },
}

type Field = { [Key in keyof MyHomeState]-?: { key: Key; data: MyHomeState[Key] } }[keyof MyHomeState]

const slice = createSlice({
  name: 'qvMyHome',
  initialState,
  reducers: {
    updateData(draft, { payload: { key, data } }: Action<Field>) {
      Object.assign(draft, { [key]: data })
    },
  },
})

store.injectReducer(slice)

export const dispatch_updateData = (field: Field) => void store.dispatch(slice.actions.updateData(field))

/** Nothing, when nobody is signed in any more. */
export function tellLevel(record: Partial<LevelRecord> = {}) {
  dispatch_updateData({ key: 'vipUserLevel', data: record.userLevel })
  dispatch_updateData({ key: 'vipLevelInfo', data: record })
}
