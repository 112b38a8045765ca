import { bind, store } from '@/common/base-core/store'
import * as creators from './actions'

export { ADDRESS, getAddressState } from './slice'

/** The address actions, each dispatching itself. */
export const actions = bind({ ...creators }, store.dispatch)
