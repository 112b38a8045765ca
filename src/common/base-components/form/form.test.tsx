/*
 * Covers the tick box at three levels: the styles that the look hooks work out, the throttling of
 * taps, and the animation steps of a tick. The controls are rendered and tapped through their
 * checkbox role, so the tests also hold them to that role, label and state.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { StyleSheet } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { AnimateButton, Button } from './index'
import { useColor, useStyle } from './look'

// The animation test replaces a method on the shared Element prototype, which has to be put back
// for the others.
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

test.each([
  ['the state wins over the style', { value: true, style: { borderColor: 'blue' } }, '#d62f35'],
  [
    'the style of the state wins over the state',
    { value: true, checkedStyle: { borderColor: 'green' } },
    'green',
  ],
  ['the other state has a style of its own', { checkedStyle: { borderColor: 'green' } }, '#ccc'],
])('the border of a tick box: %s', (_case, look, borderColor) => {
  const [box, tickSize] = useStyle({ ...look, size: 20, useRealUnit: true })
  const [style] = useColor(look, box, tickSize)
  expect(StyleSheet.flatten(style)).toMatchObject({ borderColor, width: 20, borderRadius: 10 })
})

test.each([
  ['Button', Button],
  ['AnimateButton', AnimateButton],
])('%s drops the second tap of a double tap and takes the next one', (_name, Control) => {
  vi.useFakeTimers()
  const onClick = vi.fn()
  render(<Control value accessibilityLabel="同意协议" onClick={onClick} />)
  const box = screen.getByRole('checkbox', { name: '同意协议', checked: true })
  fireEvent.click(box)
  vi.advanceTimersByTime(200)
  fireEvent.click(box)
  expect(onClick).toHaveBeenCalledTimes(1)
  // This tap comes 400 ms after the one that acted, the dropped one 200 ms after it, so the
  // default wait must lie between the two.
  vi.advanceTimersByTime(200)
  fireEvent.click(box)
  expect(onClick).toHaveBeenCalledTimes(2)
})

test('a tick pops up each time it is set, past its size and back', () => {
  const scales: string[] = []
  // The stub notes the last frame of each animation and calls the end handler as soon as it is
  // set, so a whole chain of steps runs through without waiting.
  vi.spyOn(Element.prototype, 'animate').mockImplementation((frames) => {
    scales.push(String((frames as Keyframe[]).at(-1)?.transform))
    const slide = { cancel: () => undefined }
    return Object.defineProperty(slide, 'onfinish', { set: (end) => end?.() }) as Animation
  })
  const { rerender } = render(<AnimateButton value />)
  rerender(<AnimateButton value={false} />)
  rerender(<AnimateButton value />)
  // The jump to the start has a duration of 0 and leaves no entry, so each pop counts two.
  // Unticking adds none.
  const pop = ['scale(1.1) rotate(25deg)', 'scale(1) rotate(0deg)']
  expect(scales).toEqual([...pop, ...pop])
})
