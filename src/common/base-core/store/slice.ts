/**
 * Makes action creators and reducers, and slices that pair the two. `createSlice` gives each case
 * a creator whose type is `name/key` and registers the case under that type through the builder of
 * `createReducer`. The reducer then looks up an incoming action by its type: without a handler the
 * same state object is returned, and a slice's case runs on a copy that is discarded if it throws.
 */
export interface Action<Payload = unknown> {
  type: string
  payload: Payload
  /** Only callers outside the app send failures. */
  error?: boolean
}

interface ActionCreator<Given extends unknown[], Payload> {
  (...given: Given): Action<Payload>
  type: string
}

export function createAction<Payload = void>(type: string): ActionCreator<[payload: Payload], Payload>
export function createAction<Given, Payload>(
  type: string,
  prepare: (given: Given) => { payload: Payload },
): ActionCreator<[given: Given], Payload>
export function createAction(type: string, prepare?: (given: unknown) => { payload: unknown }) {
  // Only `payload` is taken from what `prepare` returns; other members are dropped.
  const create = (given: unknown) => ({ type, payload: prepare ? prepare(given).payload : given })
  // With the type on the function itself, `addCase` can take the creator in place of a string.
  return Object.assign(create, { type })
}

type Handler<State, Payload = unknown> = (state: State, action: Action<Payload>) => State
type SliceReducer<State> = (state?: State, action?: Partial<Action>) => State

interface ReducerBuilder<State> {
  /** The handler's payload has the type that the action was created with. */
  addCase<Payload>(
    action: string | ActionCreator<never, Payload>,
    handler: Handler<State, NoInfer<Payload>>,
  ): ReducerBuilder<State>
}

export function createReducer<State>(
  initialState: State,
  build: (builder: ReducerBuilder<State>) => void,
): SliceReducer<State> {
  const handlers = new Map<string | undefined, Handler<State>>()
  const builder: ReducerBuilder<State> = {
    addCase(action, handler) {
      // One handler is kept per type, so a later case for the same type replaces the earlier one.
      handlers.set(typeof action === 'string' ? action : action.type, handler as Handler<State>)
      return builder
    },
  }
  build(builder)
  return (state = initialState, action = {}) => {
    const handle = handlers.get(action.type)
    return handle ? handle(state, action as Action) : state
  }
}

/** Changes the working copy that it gets. Records inside it are replaced, never changed in place. */
type CaseReducer<State> = (draft: State, action: Action<any>) => void

type ActionsOf<Cases> = {
  /**
   * A case that declares no action infers `unknown`, and its creator may then be called without an
   * argument, as in `hideAll()`.
   */
  [Case in keyof Cases]: Cases[Case] extends (draft: any, action: Action<infer Payload>) => void
    ? ActionCreator<unknown extends Payload ? [payload?: unknown] : [payload: Payload], Payload>
    : never
}

export function createSlice<State extends object, Cases extends Record<string, CaseReducer<State>>>({
  name,
  initialState,
  reducers,
}: {
  name: string
  initialState: State
  reducers: Cases
}) {
  const cases = Object.entries(reducers)
  const actions = Object.fromEntries(cases.map(([key]) => [key, createAction(`${name}/${key}`)]))
  const reducer = createReducer(initialState, (builder) => {
    for (const [key, change] of cases) builder.addCase(actions[key], onWorkingCopy(change))
  })
  return { name, reducer, actions: actions as ActionsOf<Cases>, caseReducers: reducers }
}

function onWorkingCopy<State extends object>(change: CaseReducer<State>): Handler<State> {
  return (state, action) => {
    // The copy is one level deep: a nested record changed in place would also change the previous
    // state, and returning `state` after a failure could not undo that.
    const draft = (Array.isArray(state) ? [...state] : { ...state }) as State
    try {
      change(draft, action)
      // This is a new object even when the case changed nothing, so comparisons by identity see a
      // change.
      return draft
    } catch (error) {
      console.warn(`"${action.type}" failed; the state stays as it was.`, error)
      return state
    }
  }
}
