import { render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { SwipeAction } from './SwipeAction'

test('a row obeys its owner, and tells of each change once', () => {
  const told = vi.fn()
  const row = (given: { isOpened?: boolean; disabled?: boolean }) => (
    <SwipeAction {...given} onOpened={() => told('opened')} onClosed={() => told('closed')}>
      {null}
    </SwipeAction>
  )
  const { rerender } = render(row({}))
  expect(told.mock.calls).toEqual([])
  rerender(row({ isOpened: true }))
  rerender(row({ isOpened: true, disabled: true }))
  rerender(row({ isOpened: false, disabled: true }))
  expect(told.mock.calls.flat()).toEqual(['opened', 'closed'])
})
