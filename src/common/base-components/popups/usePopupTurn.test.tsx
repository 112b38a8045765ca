/*
 * Lets two popups compete for the turn that `usePopupTurn` hands out, first beneath a sheet and
 * then without it, on a clock that the test moves by hand.
 */
import { act, render, screen } from '@testing-library/react'
import { Text, View } from 'react-native'
import { expect, test, vi } from 'vitest'
import { usePopupTurn } from './usePopupTurn'

function Popup({ name, wants }: { name: string; wants: boolean }) {
  return usePopupTurn(wants) && <Text>{`弹窗${name}`}</Text>
}

function draw({ a = false, b = false, sheet = false }) {
  return (
    <>
      <Popup name="a" wants={a} />
      <Popup name="b" wants={b} />
      {sheet && <View role="dialog" aria-label="选择餐厅" />}
    </>
  )
}

test('popups come one after the other, and not over a sheet', () => {
  // Here nothing has a size.
  vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
  // Comes before the first render, as the hook starts its interval in an effect.
  vi.useFakeTimers()
  const shown = () => screen.queryAllByText(/弹窗/).map(({ textContent }) => textContent)
  const { rerender, unmount } = render(draw({ a: true, b: true, sheet: true }))
  const later = (state: Parameters<typeof draw>[0]) => {
    rerender(draw(state))
    // One second holds four looks at 250 ms, so a popup that waits finds out that the way is free.
    act(() => vi.advanceTimersByTime(1000))
  }
  expect(shown()).toEqual([])
  later({ a: true, b: true })
  expect(shown()).toEqual(['弹窗a'])
  later({ b: true })
  expect(shown()).toEqual(['弹窗b'])
  // Must give the turn back, since it is kept outside the components and would block the next
  // popup.
  unmount()
  render(draw({ a: true }))
  expect(shown()).toEqual(['弹窗a'])
  vi.useRealTimers()
})
