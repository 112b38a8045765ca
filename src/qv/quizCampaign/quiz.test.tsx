/*
 * Checks two quiz components by what a customer sees: status words that replace a broken picture,
 * and a field that takes one digit once it is unlocked.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { LuckyNumberInput } from './LuckyNumberInput'
import { QuizStatusView } from './QuizStatusView'

afterEach(cleanup)

test('a picture that does not load gives way to the words', () => {
  // Silences console.warn, so that a warning about the failed picture does not clutter the output.
  vi.spyOn(console, 'warn').mockReturnValue()
  const { container } = render(<QuizStatusView cmsConfig={{ endImage: '/gone.svg' }} campaignStatus={1} />)
  expect(screen.queryByText('活动已结束')).toBeNull()
  fireEvent.error(container.querySelector('img')!)
  screen.getByText('活动已结束')
  // Removes the first view, so that the second starts without its picture error. Status 0 has no
  // picture configured here and shows words at once.
  cleanup()
  render(<QuizStatusView cmsConfig={{ endImage: '/gone.svg' }} campaignStatus={0} />)
  screen.getByText('活动未开始')
})

test('the lucky number is one digit, and nothing before it is published', () => {
  const typed = vi.fn()
  const { rerender } = render(<LuckyNumberInput inputValue="" disabled handleChange={typed} />)
  screen.getByText('23点将公布幸运数字')
  const field = screen.getByRole<HTMLInputElement>('textbox')
  expect(field.readOnly).toBe(true)

  // Rerendering keeps the same input element, so field can still be used below.
  rerender(<LuckyNumberInput inputValue="" handleChange={typed} />)
  screen.getByText('请点此输入0-9数字')
  act(() => field.focus())
  expect(screen.queryByText('请点此输入0-9数字')).toBeNull()
  fireEvent.change(field, { target: { value: 'e' } })
  expect(document.activeElement).toBe(field)
  fireEvent.change(field, { target: { value: '7' } })
  // The letter is passed on as an empty value and leaves the focus in place; the 7 arrives as it
  // is.
  expect(typed.mock.calls).toEqual([[''], ['7']])
  // The keyboard has gone.
  expect(document.activeElement).not.toBe(field)
})
