/*
 * Runs stores around a small `cart` reducer, both directly and through React components. Each test
 * gets a fresh `own` store, so that nothing dispatched to it leaks into the next one, and rendered
 * trees are removed afterwards. Only the container test touches the shared `store`, which keeps
 * the slice it gains there.
 */
import { act, cleanup, render } from '@testing-library/react'
import { Component, createRef } from 'react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { connect } from './connect'
import {
  type AppStore,
  bind,
  configureStore,
  type Dispatch,
  joinedSlices,
  sc,
  store,
  type Thunk,
  type UntypedState,
} from './store'
import { usePathSelector } from './usePathSelector'

const cart = (state = { lines: [1], total: 1 }, action: { type: string; payload?: any }) =>
  action.type === 'CART-SET' ? { ...state, ...action.payload } : state
const set = (payload: object) => ({ type: 'CART-SET', payload })

/**
 * Reports the outcome of its three reads on every render, so the calls of `drawn` count the
 * renders. No `order` slice ever joins `own`: the path finds nothing and the function throws, yet
 * both must come out as undefined.
 */
function Reader({ drawn }: { drawn: (...values: unknown[]) => void }) {
  const lines = usePathSelector<number[]>('cart.lines')
  const missing = usePathSelector('order.detail.id')
  const failing = usePathSelector((state: UntypedState) => state.order.detail)
  drawn(lines, missing, failing)
  return null
}

class Total extends Component<{ total: number }> {
  override render() {
    return this.props.total
  }
}

let own: AppStore
beforeEach(() => {
  own = configureStore()({ cart })
})
afterEach(cleanup)

test('slices join the running store, by key or under their own name', () => {
  // Dispatched before the joins, to show that replacing the reducer keeps the state already there.
  own.dispatch(set({ total: 5 }))
  own.injectReducer({ user: (state = 'nobody') => state })
  own.injectReducer({ name: 'menu', reducer: (state = []) => state })
  expect(own.getState()).toEqual({ cart: { lines: [1], total: 5 }, user: 'nobody', menu: [] })
})

test('an asynchronous action answers what it returns', async () => {
  const add =
    (count: number): Thunk<Promise<number>> =>
    async (dispatch: Dispatch, getState: () => UntypedState) => {
      dispatch(set({ total: getState().cart.total + count }))
      return getState().cart.total
    }
  const actions = bind({ add, set }, own.dispatch)
  // The thunk's promise comes back through `dispatch`: the initial total 1 plus 2 gives 3.
  expect(await actions.add(2)).toBe(3)
  expect(actions.set({ total: 0 })).toEqual(set({ total: 0 }))
})

test('the container and the shared store are one', () => {
  sc.injectReducer({ cart })
  expect(joinedSlices()).toMatchObject({ cart: { total: 1 } })
  expect(sc.store).toBe(store)
})

test('a screen is drawn again only when what it reads has changed', () => {
  const drawn = vi.fn()
  render(<Reader drawn={drawn} />, { wrapper: ({ children }) => <Provider store={own}>{children}</Provider> })
  // The list is a new array with equal content, so the shallow comparison holds, and nothing here
  // reads the total: no second render.
  act(() => void own.dispatch(set({ total: 9, lines: [1] })))
  expect(drawn.mock.calls).toEqual([[[1], undefined, undefined]])
  act(() => void own.dispatch(set({ lines: [1, 2] })))
  expect(drawn).toHaveBeenLastCalledWith([1, 2], undefined, undefined)
})

test('a connected component passes its ref on, unless told otherwise', () => {
  const read = (state: { cart: { total: number } }) => ({ total: state.cart.total })
  const Connected = connect(read)(Total)
  const ref = createRef<Total>()
  const { container } = render(
    <Provider store={own}>
      <Connected ref={ref} />
    </Provider>,
  )
  expect(container.textContent).toBe('1')
  // The ref has to reach the `Total` instance inside, not stop at the wrapper made by `connect`.
  expect(ref.current).toBeInstanceOf(Total)
})
