/*
 * Renders Loading and Toast beside an OverlayRoot and drives them through layoutService, as
 * callers do. Time is faked, so delays and the toast's end come only when a test moves the clock.
 * What is on screen is found by its role.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { OverlayRoot } from '@/platform/overlay'
import { Loading } from './Loading'
import { Toast } from './Toast'

beforeEach(() => {
  vi.useFakeTimers()
})
// The order matters: pending timers run while the views are still mounted and the clock is still
// fake; only then do the views go and the real clock return.
afterEach(() => {
  act(() => void vi.runAllTimers())
  cleanup()
  vi.useRealTimers()
})

/**
 * The async variant also lets promises settle between timers, and act applies the state changes
 * that follow.
 */
const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time))
const picture = () => screen.queryByRole('progressbar')?.querySelector('img')?.src

test('the indicator passes from page to page and goes when the last one does', async () => {
  env.configs.commonBaseComponentsLayout = {
    loading: [
      { key: 'first', gifUrl: 'https://res.test/first.gif' },
      { key: 'second', gifUrl: 'https://res.test/second.gif' },
    ],
  }
  const draw = (pages: string[]) => (
    <>
      {pages.map((page) => (
        <Loading key={page} />
      ))}
      <OverlayRoot />
    </>
  )
  const { rerender } = render(draw(['menu']))
  layoutService.showLoading({ delay: 0, key: 'second' })
  layoutService.showLoading({ delay: 0, key: 'first' })
  await pass(0)
  expect(picture()).toContain('second.gif')
  rerender(draw(['menu', 'cart']))
  await pass(0)
  expect(picture()).toContain('first.gif')
  // Loading has not been hidden yet, so the indicator can only vanish because its last page did.
  // The hideLoading at the end clears the request from the shared service.
  rerender(draw([]))
  await pass(0)
  expect(screen.queryByRole('progressbar')).toBeNull()
  layoutService.hideLoading()
})

test('a toast shows its lines as the caller draws them, and ends', async () => {
  render(
    <>
      <Toast />
      <OverlayRoot />
    </>,
  )
  const renderDescribe = vi.fn(() => null)
  // The void hides the call's result from act, which would turn asynchronous if it were handed a
  // promise.
  act(
    () =>
      void layoutService.toast({
        message: '领取成功',
        renderMessage: (text) => <Text accessibilityRole="header">{text}</Text>,
        renderDescribe,
      }),
  )
  expect(screen.getByRole('alert').querySelector('h1')?.textContent).toBe('领取成功')
  expect(renderDescribe).toHaveBeenCalledWith(false)
  await pass(1500)
  expect(screen.queryByRole('alert')).toBeNull()
})
