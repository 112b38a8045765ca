import { createAction, createReducer } from '@/common/base-core/store/slice'
import { store, type Thunk } from '@/common/base-core/store/store'
import { timeOf } from '@/common/base-core/utilities/clock'
import { DataControl } from '@/qv/ordering/core/DataControl'

interface CommonState {
  /** The server's clock as last reported. */
  syncTime: number
  /** The environment that the server wants to see in later requests. */
  env: string
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    common_data: CommonState
  }
}

const initialState: CommonState = { syncTime: Date.now(), env: '' }

export const updateCommonData = createAction<Partial<CommonState>>('COMMON_DATA-UPDATE_COMMON_DATA')
export const doResetCommonData = createAction<void>('COMMON_DATA-RESET_COMMON_DATA')

/** Takes the clock and the environment from a reply that names its environment. */
export const doUpdateCommonData =
  ({ env, syncTime }: Partial<CommonState>): Thunk<void> =>
  (dispatch) => {
    if (!env) return
    DataControl.setValues('httpRequestEnvironment', env)
    const now = timeOf(syncTime ?? 0)
    dispatch(updateCommonData(now ? { env, syncTime: now } : { env }))
  }

export const reducers = {
  common_data: createReducer(initialState, (builder) =>
    builder
      .addCase(updateCommonData, (state, { payload, error }) => (error ? state : { ...state, ...payload }))
      .addCase(doResetCommonData, () => initialState),
  ),
}
store.injectReducer(reducers)

export const commonData = () => store.getState().common_data
