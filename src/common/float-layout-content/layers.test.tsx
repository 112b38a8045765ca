/*
 * Checks that both layers stay on the screen after they are told to close, until their motion has
 * ended. Motion is held before each test, and awaiting `leave` lets the closing finish.
 * `OverlayRoot` is rendered alongside, since layers above all pages are drawn there.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { OverlayRoot } from '@/platform/overlay'
import { holdMotion } from '@/platform/testing/heldMotion'
import { FloatLayerMask } from './FloatLayerMask'
import { SlideFloatLayer } from './SlideFloatLayer'

let leave: () => Promise<void>
beforeEach(() => {
  leave = holdMotion()
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

const mask = () => screen.queryByRole('button', { name: '关闭' })

test('a layer closed by a tap beside it stays closed and tells it once, until it is opened anew', async () => {
  const onClose = vi.fn()
  const draw = (isOpened: boolean) => (
    <>
      <SlideFloatLayer isOpened={isOpened} onClose={onClose}>
        <Text>菜单</Text>
      </SlideFloatLayer>
      <OverlayRoot />
    </>
  )
  const { rerender } = render(draw(true))
  fireEvent.click(mask() as HTMLElement)
  // The owner still says `true`, but the layer's effect depends on `isOpened` alone, so this
  // render doesn't bring back a layer that is leaving.
  rerender(draw(true))
  expect(screen.queryByText('菜单')).not.toBeNull()
  await leave()
  expect(screen.queryByText('菜单')).toBeNull()
  // The phase is 'closed' by now, which `leave` in the component passes over, so `onClose` isn't
  // called again.
  rerender(draw(false))
  await leave()
  expect(onClose).toHaveBeenCalledTimes(1)
  rerender(draw(true))
  expect(screen.queryByText('菜单')).not.toBeNull()
  // With its owner gone, an open layer goes at once, without sliding out.
  rerender(<OverlayRoot />)
  expect(screen.queryByText('菜单')).toBeNull()
})

test.each([true, false])('a mask fades out before it goes (above all pages: %s)', async (useRootSiblings) => {
  const draw = (isShow: boolean) => (
    <>
      <FloatLayerMask isShow={isShow} useRootSiblings={useRootSiblings} />
      <OverlayRoot />
    </>
  )
  const { rerender } = render(draw(false))
  expect(mask()).toBeNull()
  rerender(draw(true))
  expect(mask()).not.toBeNull()
  rerender(draw(false))
  expect(mask()).not.toBeNull()
  await leave()
  expect(mask()).toBeNull()
})
