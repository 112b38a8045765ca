import { createAction, createReducer } from '@/common/base-core/store/slice'
import { bind, store } from '@/common/base-core/store/store'
import type { Selection } from './picker/selection'

interface StoresState {
  /** What the search page has chosen, for the map page under it to confirm. */
  prevSelectedState?: Selection

  // Only callers outside read what follows.
  __nonpersistent: true
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    oru_stores: StoresState
  }
}

/** Is laid over the last selection; without a payload it clears that. */
export const selectBookingState = createAction<Selection | undefined>('oru_stores/SELECT_STORE')

store.injectReducer({
  oru_stores: createReducer<StoresState>({ __nonpersistent: true }, (builder) =>
    builder.addCase(selectBookingState, (state, { payload }) => ({
      ...state,
      prevSelectedState: payload && { ...state.prevSelectedState, ...payload },
    })),
  ),
})

/** For callers outside, who have the store changed without dispatching themselves. */
export const actions = bind({ selectBookingState }, store.dispatch)
export const QUERY_FAVORITES = 'oru_stores/QUERY_FAVORITES'
export const applyLoader = () => console.log('oru_stores applyLoader')

export const prevSelectedState = () => store.getState().oru_stores.prevSelectedState
