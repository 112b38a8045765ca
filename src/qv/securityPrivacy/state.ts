import { connect } from '@/common/base-core/store/connect'
import { createAction, createReducer } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { memberApi } from '@/qv/myHome/memberApi'
import type { KeptAddress } from '@/qv/myHome/wire'

interface SecurityPrivacyState {
  deliveryAddress: KeptAddress[]
  /** Where the mall sends its goods. */
  mallAddress: KeptAddress[]

  // Only callers outside read what follows.
  __nonpersistent: true
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    qv_security_privacy: SecurityPrivacyState
  }
}

/** Callers outside put the actions' types together from it. */
const MODULE_NAME = 'QV_SECURITY_PRIVACY'

const creator = (type: string) =>
  createAction(`${MODULE_NAME}-${type}`, (addressList: KeptAddress[]) => ({ payload: { addressList } }))

export const actions = {
  setDeliveryaddress: creator('SET_DELIVERYADDRESS'),
  setMalladdress: creator('SET_MALLADDRESS'),
}

const initialState: SecurityPrivacyState = { deliveryAddress: [], mallAddress: [], __nonpersistent: true }

store.injectReducer({
  qv_security_privacy: createReducer(initialState, (builder) =>
    builder
      .addCase(actions.setDeliveryaddress, (state, { payload }) => ({
        ...state,
        deliveryAddress: payload.addressList,
      }))
      .addCase(actions.setMalladdress, (state, { payload }) => ({
        ...state,
        mallAddress: payload.addressList,
      })),
  ),
})

// For callers outside, who bind the actions to pages of their own.
export { connect, store }
export const doNothing = () => {}

export const useAddresses = () => useAppSelector((state) => state.qv_security_privacy)

function keep(deliveryAddress: KeptAddress[] = [], mallAddress: KeptAddress[] = []) {
  store.dispatch(actions.setDeliveryaddress(deliveryAddress))
  store.dispatch(actions.setMalladdress(mallAddress))
}

/** Reads the member's addresses; until they are there, and when that fails, there are none. */
export async function loadAddresses(token: string): Promise<true> {
  keep()
  const { addresses, mallAddresses } = await memberApi.getReceive(token)
  keep(addresses, mallAddresses)
  return true
}
