import { hideConfirm, showConfirm, showToast } from '@table/utils/dialogs'
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { OverlayRoot } from '@/platform/overlay'
import { getConfirmCountdownText, normalizeConfirmCountdown } from './countdown'
import { drawFeedback } from './drawFeedback'

afterEach(cleanup)

test('a dialog is drawn while the state asks for it, and its countdown holds the button', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  render(<OverlayRoot />)
  drawFeedback()
  const onClick = vi.fn(hideConfirm)
  const countdown = { seconds: 3, disabledText: '{seconds}秒后再试一下' }
  act(() => showConfirm({ title: '网络不稳定', mes: '', opts: [{ text: '再试一下', countdown, onClick }] }))

  fireEvent.click(await screen.findByText('3秒后再试一下'))
  expect(onClick).not.toHaveBeenCalled()
  await act(() => vi.advanceTimersByTimeAsync(3000))
  fireEvent.click(screen.getByText('再试一下'))
  await vi.waitFor(() => expect(screen.queryByText('网络不稳定')).toBeNull())
  expect(onClick).toHaveBeenCalledOnce()

  act(() => showToast('已加入购物车'))
  await screen.findByText('已加入购物车')
  vi.useRealTimers()
})

test('dialogs wait for each other, and each closes only itself', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  render(<OverlayRoot />)
  const answers: string[] = []
  const question = (title: string) => ({
    title,
    opts: [
      {
        text: `答${title}`,
        onClick() {
          hideConfirm()
          answers.push(title)
        },
      },
    ],
  })
  const [first, second, third] = ['第一', '第二', '第三'].map(question)
  act(() => [first, second, third].forEach(showConfirm))
  act(() => hideConfirm(second))
  fireEvent.click(await screen.findByText('答第一'))
  // The second of two quick taps is not meant for the next dialog.
  expect(screen.queryByText('第三')).toBeNull()
  fireEvent.click(await screen.findByText('答第三'))
  expect(answers).toEqual(['第一', '第三'])
  vi.useRealTimers()
})

test.each([
  [{ text: '好', countdown: 2.2 }, 0.4, '1秒后好'],
  [{ text: '好', countdown: { seconds: 3, disabledText: '{text}({seconds})' } }, 2, '好(2)'],
  [{ text: '好', countdown: 3 }, 0, '好'],
  [{ text: '好', countdown: { seconds: -1 } }, 2, '好'],
])('the label of %j with %d seconds left', (option, left, text) => {
  expect(getConfirmCountdownText(option, left)).toBe(text)
})

test('a countdown of a part of a second lasts a whole one', () => {
  expect(normalizeConfirmCountdown(2.2)?.seconds).toBe(3)
  expect(normalizeConfirmCountdown({ seconds: Number.NaN })).toBeNull()
})
