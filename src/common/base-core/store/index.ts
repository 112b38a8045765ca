export { connect } from './connect'
export { createAction, createReducer, createSlice } from './slice'
export {
  type AppStore,
  bind,
  configureStore,
  type Dispatch,
  type RootState,
  sc,
  store,
  type Thunk,
} from './store'
export { usePathSelector } from './usePathSelector'
