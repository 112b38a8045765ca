import { register } from '@/common/base-core/moduleRegistry'
import { connect } from '@/common/base-core/store/connect'
import { type Action, createReducer } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'

/** Another table is served from now on, or none: nothing of the former one stays. */
export const visitOver = { type: 'TABLE-VISIT_OVER' }
/** Somebody signed out, or somebody else in: what was only the former diner's goes. */
export const dinerLeft = { type: 'TABLE-DINER_LEFT' }

/** "SET_STORE_CODE" becomes "setStoreCode". */
type Camel<Name extends string> = Name extends `${infer Head}_${infer Rest}`
  ? `${Lowercase<Head>}${Capitalize<Camel<Rest>>}`
  : Lowercase<Name>

type Change<State> = (state: State, payload: never) => Partial<State>

type Creator<State, Sets> = Sets extends keyof State
  ? (value: State[Sets]) => Action<State[Sets]>
  : Sets extends (state: never, ...payload: infer Payload) => unknown
    ? (...payload: Payload) => Action<Payload[0]>
    : never

type Creators<State, Types> = {
  [Type in keyof Types & string as Camel<Type>]: Creator<State, Types[Type]>
}

const camel = (type: string) =>
  type.toLowerCase().replace(/_(.)/g, (_hyphen, letter: string) => letter.toUpperCase())

interface TableSlice<State, Types> {
  /** In upper case; the state lies under it in lower case. */
  name: string
  /** Its name for callers that look modules up. */
  published: string
  /** By which its inject function is called, where that is another. */
  injected?: string
  initialState: State
  /** By the action's type, the field that it sets, or what it changes. */
  types: Types
  /** Fields that stay when another table is served. */
  kept?: (keyof State)[]
  /** Fields that go with the diner. */
  ofDiner?: (keyof State)[]
}

/** A slice whose actions mostly set one field each. It joins the store at once. */
export function tableSlice<
  State extends object,
  const Types extends Record<string, keyof State | Change<State>>,
>({
  name,
  published,
  injected = published,
  initialState,
  types,
  kept = [],
  ofDiner = [],
}: TableSlice<State, Types>) {
  const typeNames = Object.keys(types)
  const actions = Object.fromEntries(
    typeNames.map((type) => [camel(type), (payload: unknown) => ({ type: `${name}-${type}`, payload })]),
  ) as unknown as Creators<State, Types>

  const pick = (state: State, fields: (keyof State)[]) =>
    Object.fromEntries(fields.map((field) => [field, state[field]])) as Partial<State>
  const reducer = createReducer(initialState, (builder) => {
    for (const type of typeNames) {
      const sets: keyof State | Change<State> = types[type]
      builder.addCase<unknown>(`${name}-${type}`, (state, { payload }) => ({
        ...state,
        ...(typeof sets === 'function' ? sets(state, payload as never) : { [sets]: payload }),
      }))
    }
    builder.addCase(visitOver.type, (state) => ({ ...initialState, ...pick(state, kept) }))
    builder.addCase(dinerLeft.type, (state) => ({ ...state, ...pick(initialState, ofDiner) }))
  })
  const reducers = { [name.toLowerCase()]: reducer }
  const inject = () => store.injectReducer(reducers)
  inject()

  const module = published.charAt(0) + published.slice(1).toLowerCase()
  const base = `tableorderingExtraWarehouseKxmubeqvtableorderingcommonRedux${module}`
  // What else the slice can do joins this copy (`addOperations`).
  register(base, {
    actions: { ...actions },
    initial() {},
    [`inject${injected}Reducer`]: inject,
    connect,
    store,
  })
  register(`${base}Reducer`, { default: reducers })
  register(`${base}Config`, {
    MODULENAME: name,
    TYPES: Object.fromEntries(typeNames.map((type) => [type, type])),
  })
  register(`${base}Actions`, actions)
  return actions
}
