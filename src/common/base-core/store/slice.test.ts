/*
 * Calls slices and plain reducers directly, without a store. The `pops` slice has a case that
 * changes its draft, one that also returns a state and one that throws halfway. The tests compare
 * both the resulting state and the one passed in, which must stay untouched.
 */
import { expect, test, vi } from 'vitest'
import { createAction, createReducer, createSlice } from './slice'

interface Pops {
  names: string[]
}

const pops = createSlice({
  name: 'base_pop',
  initialState: { names: [] } as Pops,
  reducers: {
    show(draft, { payload }: { type: string; payload: string }) {
      draft.names = [...draft.names, payload]
    },
    hideAll: (draft) => {
      draft.names = []
      // The handler hands on its draft and drops this value, hence the empty list expected below.
      return { names: ['a returned state is ignored'] }
    },
    fail(draft) {
      draft.names = ['half done']
      throw new Error('no')
    },
  },
})

test('a case changes a copy of the state', () => {
  const before: Pops = { names: ['a'] }
  expect(pops.actions.show('b')).toEqual({ type: 'base_pop/show', payload: 'b' })
  expect(pops.reducer(before, pops.actions.show('b'))).toEqual({ names: ['a', 'b'] })
  expect(pops.reducer(before, pops.actions.hideAll())).toEqual({ names: [] })
  expect(before).toEqual({ names: ['a'] })
})

test('a case that fails leaves the state as it was', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  const before: Pops = { names: ['a'] }
  // Identity matters here, not just equal content: 'half done' was written to the copy, and the
  // old object itself comes back.
  expect(pops.reducer(before, pops.actions.fail())).toBe(before)
  expect(warn).toHaveBeenCalledOnce()
})

test('a reducer handles the actions it has cases for', () => {
  const add = createAction('add', (count: number) => ({ payload: { count } }))
  const reducer = createReducer(1, (builder) =>
    builder.addCase(add, (state, { payload }) => state + payload.count).addCase('reset', () => 0),
  )
  expect(reducer()).toBe(1)
  expect(reducer(2, add(3))).toBe(5)
  expect(reducer(2, { type: 'reset' })).toBe(0)
  expect(reducer(2, { type: 'other' })).toBe(2)
})
