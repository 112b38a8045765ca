import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { Pressable } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { hideToast } from './feedback'
import { OverlayRoot } from './overlay'
import { useRetry } from './useRetry'

const notice = () => screen.queryByRole('alert')?.textContent

afterEach(async () => {
  await act(hideToast)
  await vi.waitFor(() => expect(notice()).toBeUndefined())
  cleanup()
})

type Retry = (setState: (state: 'waiting' | 'failed' | 'there') => void) => unknown

const Failure = ({ onRetry }: { onRetry: () => unknown }) => (
  <Pressable role="button" onPress={useRetry(onRetry)} />
)

function Screen({ retry }: { retry: Retry }) {
  const [state, setState] = useState<'waiting' | 'failed' | 'there'>('failed')
  return state === 'failed' && <Failure onRetry={() => retry(setState)} />
}

test.each<[what: string, retry: Retry, isTold: boolean]>([
  [
    'fails again behind a waiting view',
    (show) => {
      show('waiting')
      setTimeout(() => show('failed'), 20)
    },
    true,
  ],
  ['fails again in its place', async () => {}, true],
  ['comes', async (show) => show('there'), false],
])('what did not come and %s is told of accordingly', async (_what, retry, isTold) => {
  render([<OverlayRoot key="overlays" />, <Screen key="screen" retry={retry} />])
  expect(notice()).toBeUndefined()
  fireEvent.click(screen.getByRole('button'))
  await act(() => new Promise((resolve) => setTimeout(resolve, 400)))
  await vi.waitFor(() => expect(notice()).toBe(isTold ? '加载失败，请稍后重试' : undefined))
})
