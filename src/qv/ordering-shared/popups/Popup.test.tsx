/*
 * Renders two popups on one page, address first and time second, and drives them through their
 * layers from opening to outcome. The choice ends with both records merged, with a cancel from a
 * tap beside the sheet, with a cancel when the page unmounts, or with a reported failure when no
 * popup has the name. The first three cases start from a helper that confirms the first step and
 * waits for the second.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { OverlayRoot } from '@/platform/overlay'
import { holdMotion } from '@/platform/testing/heldMotion'
import { PopLayer } from './PopLayer'
import { Popup, type PopupControls } from './Popup'
import { getPopLayer, getPopState, lastActivePopRef, registPopLayoutCreator } from './popLayers'

registPopLayoutCreator({ address: (name) => new PopLayer(name), address_time: (name) => new PopLayer(name) })

function Addresses({ onConfirm }: PopupControls) {
  // The second argument is `callNext`: the layer closes this popup and passes the record on as the
  // opening parameters of the next one, which is how `address` reaches `Times` as a prop.
  return <Text onPress={() => onConfirm({ address: '家' }, true)}>选地址</Text>
}

function Times({ address, onConfirm }: PopupControls & { address: string }) {
  return <Text onPress={() => onConfirm({ bookingTime: 5 })}>{`送到${address}`}</Text>
}

async function choose() {
  const endMotion = holdMotion()
  const page = render(
    <>
      <Popup name="addresses" kind="address" load={async () => ({ default: Addresses })} />
      <Popup name="times" kind="address_time" load={async () => ({ default: Times })} />
      <OverlayRoot />
    </>,
  )
  const [confirmed, cancelled] = [vi.fn(), vi.fn()]
  // Must come after the render, which binds both names; before it `getPopLayer` would return a new
  // layer without a popup, and opening that fails.
  getPopLayer('addresses').with(getPopLayer('times')).confirm(confirmed).cancel(cancelled).open({})
  fireEvent.click(await screen.findByText('选地址'))
  return { page, endMotion, confirmed, cancelled, lastStep: await screen.findByText('送到家') }
}

afterEach(cleanup)

test('a choice in two steps ends with the records of both', async () => {
  const { confirmed, cancelled, lastStep, endMotion } = await choose()
  // The first popup is already closed though its choice is still undecided, because `callback`
  // closes it before the next layer follows.
  expect([getPopState('addresses'), getPopState('times')]).toEqual([false, true])
  expect(lastActivePopRef()._prevUniqueId).toBe('addresses')
  fireEvent.click(lastStep)
  await endMotion()
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(confirmed.mock.calls).toEqual([[{ address: '家', bookingTime: 5 }]])
  expect(cancelled).not.toHaveBeenCalled()
})

test('a tap beside the second step cancels the whole choice', async () => {
  const { confirmed, cancelled, lastStep, endMotion } = await choose()
  // No layer asked for this close, so `shownTurn` still equals `turn` and the popup dismisses its
  // layer. That runs the handler set by `follow`, which dismisses the first layer and so reaches
  // `cancelled`.
  fireEvent.click(lastStep.closest('[role=dialog]')?.previousElementSibling as Element)
  await endMotion()
  expect(cancelled).toHaveBeenCalledOnce()
  expect(confirmed).not.toHaveBeenCalled()
})

test('nobody is left waiting when the page goes', async () => {
  const { page, cancelled } = await choose()
  page.unmount()
  // Whichever popup is unbound first, the handler runs one time, since `dismiss` forgets it before
  // calling it.
  expect(cancelled).toHaveBeenCalledOnce()
  expect(getPopState('times')).toBeUndefined()
})

test('a name that no page has is reported, and cancels', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => undefined)
  const cancelled = vi.fn()
  // The handler may be attached after `open`, because the layer awaits its preparation before it
  // finds that it has no popup.
  await act(async () => void getPopLayer('unknown').open({}).cancel(cancelled))
  expect(cancelled).toHaveBeenCalledOnce()
  expect(logged.mock.calls[0][0]).toContain('"unknown"')
})
