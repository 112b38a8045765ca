/*
 * Checks that `useConstant` changes its value silently unless the setter's test asks for a redraw.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useConstant } from './useConstant'

test('a held value changes at once, and is drawn only when its setter is told so', () => {
  const { result } = renderHook(() => {
    const [holder, set] = useConstant(1)
    return { holder, set, drawn: holder.current }
  })
  act(() => result.current.set(2))
  expect(result.current).toMatchObject({ holder: { current: 2 }, drawn: 1 })
  // `before` is the held 2, not the drawn 1, so 3 - 2 === 1 holds.
  act(() => result.current.set(3, (before, next) => next - before === 1))
  expect(result.current.drawn).toBe(3)
})
