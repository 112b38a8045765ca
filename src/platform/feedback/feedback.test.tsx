/*
 * Drives questions, action sheets and notices through the mounted overlay, finding them by role
 * and text as a customer would, and checks both the answer of the promise and what is left on the
 * screen. The queue of questions outlives a single test, so a question must be answered before its
 * test ends: an open one would hold up those after it.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { deviceEvents } from '@/platform/host/bridge'
import { navigationContainer, newRoute } from '@/platform/navigation/container'
import { OverlayRoot } from '@/platform/overlay'
import { askActionSheet } from './ActionSheet'
import { hideLoading, showLoading, showModal, showToast } from './index'

beforeEach(() => void render(<OverlayRoot />))
afterEach(cleanup)

/**
 * Waits for the button, since a queued question is drawn only after the answer before it. A
 * closing panel is hidden from roles, so its buttons are not found.
 */
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
const back = () => act(() => deviceEvents.emit('hardwareBackPress'))
/**
 * Undefined while no notice shows; two at once would make the query throw.
 */
const notice = () => screen.queryByRole('alert')?.textContent

test('questions come one after the other, and each gets its answer', async () => {
  const success = vi.fn()
  const first = showModal({ title: '第一个', success })
  const second = showModal({ title: '第二个', confirmText: '好' })
  await screen.findByText('第一个')
  expect(screen.queryByText('第二个')).toBeNull()
  await press('取消')
  expect(await first).toEqual({ confirm: false, cancel: true })
  expect(success).toHaveBeenCalledWith({ confirm: false, cancel: true })
  await press('好')
  expect(await second).toEqual({ confirm: true, cancel: false })
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('the back key gives up a question, but not a message that must be read', async () => {
  const question = showModal({ title: '问题' })
  await screen.findByText('问题')
  back()
  expect(await question).toEqual({ confirm: false, cancel: true })
  const message = showModal({ content: '须知', showCancel: false })
  await screen.findByText('须知')
  // Nothing may happen here: had the key closed the message, its button could not be pressed
  // afterwards.
  back()
  await press('确定')
  expect(await message).toEqual({ confirm: true, cancel: false })
})

test('a question goes with the page that asked it, also one that still waits for its turn', async () => {
  const [menu, cart] = [newRoute('menu'), newRoute('cart')]
  navigationContainer.resetRoot({ index: 1, routes: [menu, cart] })
  const questions = [showModal({ title: '第一个' }), showModal({ title: '第二个' })]
  await screen.findByText('第一个')
  // Both questions took the cart as their page when they were asked, so its going gives up the
  // first on the screen and the second before it is drawn.
  act(() => navigationContainer.resetRoot({ index: 0, routes: [menu] }))
  const givenUp = { confirm: false, cancel: true }
  expect(await Promise.all(questions)).toEqual([givenUp, givenUp])
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('a choice is told by its position, and giving up is none', async () => {
  const chosen = askActionSheet({ itemList: ['高德地图', '百度地图'] })
  await press('百度地图')
  expect(await chosen).toBe(1)
  const given = askActionSheet({ itemList: ['高德地图'] })
  await press('取消')
  expect(await given).toBe(-1)
})

test('there is one notice: a toast takes the place of the loading sign and outlives its end', async () => {
  await act(() => showLoading({ title: '提交中' }))
  expect(notice()).toBe('提交中')
  await act(() => showToast({ title: '已提交', duration: 500 }))
  // Ends only a notice of the loading kind, so the toast stays for its own 500 ms.
  await act(() => hideLoading())
  expect(notice()).toBe('已提交')
  await vi.waitFor(() => expect(notice()).toBeUndefined())
})

test('a loading sign that is hidden at once is never seen', async () => {
  await act(() => Promise.all([showLoading(), hideLoading()]))
  expect(notice()).toBeUndefined()
})
