/*
 * Checks how overlays fail: one that cannot be drawn must reach its owner, the root's `onBroken`
 * and the running app, while the page beside it stays. The failure is provoked by an object passed
 * as text, which React refuses to draw.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setRunningApp } from '@/platform/navigation/currentInstance'
import { askModal } from './feedback/Modal'
import { mountOverlay, OverlayRoot } from './overlay'

const [told, reported] = [vi.fn(), vi.fn()]

beforeEach(() => {
  // React prints what a boundary catches.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  setRunningApp({ componentDidCatchError: reported }, {})
  render([<Text key="page">页面</Text>, <OverlayRoot key="overlays" onBroken={told} />])
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

/** As a server may send it where a text was agreed on. */
const record = { text: '须知' } as unknown as string

test('a dialog that cannot be drawn is answered, told of and reported, and the page stays', async () => {
  const answers = await act(() =>
    Promise.allSettled([askModal({ title: record }), askModal({ title: record, showCancel: false })]),
  )
  // With a cancel button the broken dialog still resolves; without one its promise rejects, so
  // callers of that kind need to handle it.
  expect(answers.map(({ status }) => status)).toEqual(['fulfilled', 'rejected'])
  // Each overlay has a boundary of its own, so two broken dialogs are told of twice.
  expect(told).toHaveBeenCalledTimes(2)
  expect(reported).toHaveBeenCalledTimes(2)
  screen.getByText('页面')
})

test('what the owner draws next is shown, and a second failure is not told again', async () => {
  // The mock is shared with the test above, whose calls would spoil the count below.
  told.mockClear()
  const draw = (text: string) => <Text>{text}</Text>
  const overlay = await act(async () => mountOverlay(draw(record)))
  // A new element differs from the one that failed, which makes the boundary try again.
  act(() => overlay.update(draw('加载中')))
  screen.getByText('加载中')
  // The overlay keeps its id and thus its boundary, which remembers that it has told.
  act(() => overlay.update(draw(record)))
  expect(screen.queryByText('加载中')).toBeNull()
  act(() => overlay.destroy())
  expect(told).toHaveBeenCalledOnce()
})
