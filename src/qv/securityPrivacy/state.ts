import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { memberApi } from '@/qv/myHome/memberApi'
import type { KeptAddress } from '@/qv/myHome/wire'

interface SecurityPrivacyState {
  deliveryAddress: KeptAddress[]
  /** Where the mall sends its goods. */
  mallAddress: KeptAddress[]
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    qv_security_privacy: SecurityPrivacyState
  }
}

const initialState: SecurityPrivacyState = { deliveryAddress: [], mallAddress: [] }

const slice = createSlice({
  name: 'qv_security_privacy',
  initialState,
  reducers: {
    setDeliveryaddress(draft, { payload }: Action<KeptAddress[]>) {
      draft.deliveryAddress = payload
    },
    setMalladdress(draft, { payload }: Action<KeptAddress[]>) {
      draft.mallAddress = payload
    },
  },
})

store.injectReducer(slice)

export const useAddresses = () => useAppSelector((state) => state.qv_security_privacy)

function keep({ deliveryAddress, mallAddress }: SecurityPrivacyState) {
  store.dispatch(slice.actions.setDeliveryaddress(deliveryAddress))
  store.dispatch(slice.actions.setMalladdress(mallAddress))
}

/** Reads the member's addresses; until they are there, and when that fails, there are none. */
export async function loadAddresses(token: string): Promise<true> {
  keep(initialState)
  const { addresses = [], mallAddresses = [] } = await memberApi.getReceive(token)
  keep({ deliveryAddress: addresses, mallAddress: mallAddresses })
  return true
}
