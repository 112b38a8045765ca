import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { HostUser } from '@/platform/host/contract'
import type { StoreRecord } from '@/qv/stores/core/wire'
import type { Blessing, RecipientTitle } from './wire'

type Recipient = 'to_self' | 'to_other'

interface DominateScreenState {
  /** Whom the greeting is for, and what they are called in it. */
  recipient: Recipient
  recipientTitle: RecipientTitle
  bless: Partial<Blessing>
  /** Where the greeting is shown. */
  storeInfo?: StoreRecord
  storeList: StoreRecord[]

  // Only callers outside read what follows.
  userInfo: HostUser
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    dominateScreen: DominateScreenState
  }
}

export const toSelf: RecipientTitle = { nickName: '自己' }

const initialState: DominateScreenState = {
  userInfo: {},
  recipient: 'to_self',
  recipientTitle: toSelf,
  bless: {},
  storeInfo: undefined,
  storeList: [],
}

/** What the customer has chosen for the restaurant's screen. */
export const dominateScreen = createSlice({
  name: 'dominateScreen',
  initialState,
  reducers: {
    setUserInfo(draft, { payload }: Action<HostUser>) {
      draft.userInfo = payload
    },
    setRecipient(draft, { payload }: Action<Recipient>) {
      draft.recipient = payload
    },
    setRecipientTitle(draft, { payload }: Action<RecipientTitle>) {
      draft.recipientTitle = payload
    },
    setBless(draft, { payload }: Action<Partial<Blessing>>) {
      draft.bless = payload
    },
    setStoreInfo(draft, { payload }: Action<StoreRecord | undefined>) {
      draft.storeInfo = payload
    },
    setStoreList(draft, { payload }: Action<StoreRecord[]>) {
      draft.storeList = payload
    },
    reset(draft) {
      Object.assign(draft, initialState)
    },
  },
})

store.injectReducer(dominateScreen)
