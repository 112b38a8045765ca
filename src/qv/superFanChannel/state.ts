import type { User } from '@/common/auth/users'
import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { VerifyInfo } from './wire'

interface MktChannelState {
  /** Null for a guest; absent until the phone has told. */
  userInfo?: User | null
  /** By activity: more than one can be open. */
  verifyInfo: Record<string, VerifyInfo | undefined>
  /** The same of the city's national code; empty while the city is not known. */
  currentCityId: Record<string, string | undefined>
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    mktChannel: MktChannelState
  }
}

const initialState: MktChannelState = { verifyInfo: {}, currentCityId: {} }

/** Who looks at the super-fan channel, and from where. */
const mktChannelSlice = createSlice({
  name: 'mktChannel',
  initialState,
  reducers: {
    setCurrentCityId(draft, { payload: { cid, cityId } }: Action<{ cid: string; cityId: string }>) {
      draft.currentCityId = { ...draft.currentCityId, [cid]: cityId }
    },
    /** Somebody else's records go with them. */
    setUserInfo(draft, { payload }: Action<User | null>) {
      if (payload?.token !== draft.userInfo?.token) draft.verifyInfo = {}
      draft.userInfo = payload
    },
    setVerifyInfo(draft, { payload }: Action<{ cid: string; verifyInfo: VerifyInfo }>) {
      draft.verifyInfo = { ...draft.verifyInfo, [payload.cid]: payload.verifyInfo }
    },
  },
})

store.injectReducer({ mktChannel: mktChannelSlice.reducer })

export const { setCurrentCityId, setUserInfo, setVerifyInfo } = mktChannelSlice.actions
