/*
 * Checks what the hardware way back does to an open fading layer under different props. Each case
 * opens the layer through its handle, sends the back event and then closes it through the handle.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { deviceEvents } from '@/platform/host/bridge'
import { OverlayRoot } from '@/platform/overlay'
import { FadeInOutLayer, type FadeInOutLayerHandle } from './FadeInOutLayer'

// Every media query matches; the tests look for the closed layer straight after act, without
// waiting for a fade.
beforeEach(() => void vi.stubGlobal('matchMedia', () => ({ matches: true })))
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

// The last column tells whether the layer is still open after the way back.
test.each([
  ['closes it', {}, false],
  ['leaves it open', { backToClose: false }, true],
  ['is the owner’s', { modalOnRequestClose: vi.fn() }, true],
])('the customer’s way back from an open layer %s', (_outcome, props, staysOpen) => {
  const layer = createRef<FadeInOutLayerHandle>()
  render(
    <>
      <FadeInOutLayer ref={layer} {...props}>
        <Text>部分餐品已售罄</Text>
      </FadeInOutLayer>
      <OverlayRoot />
    </>,
  )
  const isOpen = () => screen.queryByText('部分餐品已售罄') !== null
  expect(isOpen()).toBe(false)
  act(() => layer.current?.openAction())
  expect(isOpen()).toBe(true)
  act(() => void deviceEvents.emit('hardwareBackPress'))
  expect(isOpen()).toBe(staysOpen)
  if ('modalOnRequestClose' in props) expect(props.modalOnRequestClose).toHaveBeenCalledTimes(1)
  // In the first row the layer has already closed, and this second close must change nothing.
  act(() => layer.current?.closeAction())
  expect(isOpen()).toBe(false)
})
