import {
  applyMiddleware,
  bindActionCreators,
  legacy_createStore as createStore,
  type Middleware,
  type Reducer,
  type Store,
} from 'redux'

/**
 * The state of each slice, under its name. A slice enters its own:
 *
 *     declare module '@/common/base-core/store/store' {
 *       interface Slices { cart_data: CartState }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Slices {}

export type RootState = Slices

/** State whose slices nobody has declared. */
export type UntypedState = Record<string, any>

/** An asynchronous action: it is run, and what it returns is what `dispatch` returns. */
export type Thunk<Result = unknown> = (dispatch: Dispatch, getState: () => RootState) => Result

export interface Dispatch {
  <Result>(thunk: Thunk<Result>): Result
  <Sent extends { type: string }>(action: Sent): Sent
}

type Reducers = Record<string, Reducer<any, any>>
/** A slice joins under its own name. */
type Joining = Reducers | { name: string; reducer: Reducer<any, any> }

export interface AppStore<State = RootState> extends Omit<Store<State>, 'dispatch'> {
  dispatch: Dispatch
  /** Adds slices to the running store: their state exists from then on. */
  injectReducer(joining: Joining): void
}

const thunks: Middleware =
  ({ dispatch, getState }) =>
  (next) =>
  (action) =>
    typeof action === 'function' ? action(dispatch, getState) : next(action)

export function configureStore(middlewares: Middleware[] = []) {
  return <State = RootState>(first: Reducers = {}): AppStore<State> => {
    const reducers = { ...first }
    const root: Reducer<UntypedState> = (state = {}, action) => {
      let next = state
      for (const [name, reducer] of Object.entries(reducers)) {
        const slice = reducer(state[name], action)
        if (slice !== state[name]) next = { ...next, [name]: slice }
      }
      return next
    }
    const created = createStore(root, applyMiddleware(thunks, ...middlewares))
    return {
      ...(created as Store<any>),
      dispatch: created.dispatch as Dispatch,
      injectReducer(joining) {
        Object.assign(
          reducers,
          typeof joining.name === 'string' ? { [joining.name]: joining.reducer } : joining,
        )
        created.replaceReducer(root)
      },
    }
  }
}

/** The bundle's one store. */
export let store = configureStore()()

/** For the base and the kits, which know no feature: each slice is there once its feature has been loaded. */
export const joinedSlices = (): Partial<Slices> => store.getState()

/** Holds the store for code that cannot know which one it will be. */
export const sc = {
  get store() {
    return store
  },
  init(next: AppStore) {
    store = next
  },
  injectReducer: (joining: Joining) => store.injectReducer(joining),
}

type Bound<Creators> = {
  [Name in keyof Creators]: Creators[Name] extends (...args: infer Args) => infer Made
    ? (...args: Args) => Made extends Thunk<infer Result> ? Result : Made
    : never
}

/** The same action creators, each dispatching what it makes. */
export function bind<Creators extends object>(creators: Creators, dispatch: Dispatch): Bound<Creators> {
  return bindActionCreators(creators as any, dispatch as any) as Bound<Creators>
}
