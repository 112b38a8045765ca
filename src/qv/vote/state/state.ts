import { store } from '@/common/base-core/store/store'
import { voteSlice } from './slice'

store.injectReducer(voteSlice)

export default store
