/*
 * Drives the sheet, the fading layer and the tip through their handles, as an owner would, and
 * checks what is on the screen after each step. The helper renders a layer beside the overlay root
 * and returns its handle; the back event is sent as the device would send it. Steps that change
 * state run inside act, so the screen is up to date when it is read.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createRef, type Ref } from 'react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { deviceEvents } from '@/platform/host/bridge'
import { navigationContainer, newRoute } from '@/platform/navigation/container'
import { OverlayRoot } from '@/platform/overlay'
import { FadeInOutLayer, type FadeInOutLayerHandle } from './FadeInOutLayer'
import { ModalTip, type ModalTipHandle } from './ModalTip'
import { SlideLayer, type SlideLayerHandle } from './SlideLayer'

beforeEach(() => void vi.stubGlobal('matchMedia', () => ({ matches: true })))
// Unmounts first, while the stubbed matchMedia is still there for anything that asks for it on the
// way out.
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

/**
 * The handle exists as soon as render returns, provided draw passes the ref on to the layer.
 */
function open<Handle>(draw: (ref: Ref<Handle>) => React.ReactNode): Handle {
  const ref = createRef<Handle>()
  render(
    <>
      {draw(ref)}
      <OverlayRoot />
    </>,
  )
  return ref.current!
}

const back = () => act(() => void deviceEvents.emit('hardwareBackPress'))

test('a sheet shows what it is opened with, also the next time, and tells how it closed', () => {
  const told: string[] = []
  const sheet = open<SlideLayerHandle>((ref) => (
    <SlideLayer ref={ref} onClose={() => told.push('closed')} onBackClose={() => told.push('by back')}>
      <Text>子内容</Text>
    </SlideLayer>
  ))
  expect(sheet.isLayerVisible()).toBe(false)
  act(() => sheet.openAction())
  expect(screen.getByRole('dialog').textContent).toBe('子内容')
  expect(sheet.isLayerVisible()).toBe(true)
  back()
  expect(screen.queryByRole('dialog')).toBeNull()
  // Sorted, so the test asks for both calls but does not fix their order.
  expect(told.sort()).toEqual(['by back', 'closed'])

  act(() => sheet.openAction(<Text>规则</Text>))
  act(() => sheet.closeAction())
  act(() => sheet.openAction())
  // The children were shown at first; the content given at the second opening has taken their
  // place and stays for the third.
  expect(screen.getByRole('dialog').textContent).toBe('规则')
  // Two entries came from the way back and one from closeAction, which calls onClose but not
  // onBackClose.
  expect(told).toHaveLength(3)
})

test('a sheet that is not for the way back stays', () => {
  // SlideLayer does not use backToClose itself; this also checks that it hands the prop on.
  const sheet = open<SlideLayerHandle>((ref) => <SlideLayer ref={ref} backToClose={false} />)
  act(() => sheet.openAction())
  back()
  expect(sheet.isLayerVisible()).toBe(true)
})

test.each([
  ['closes it', {}, false],
  ['leaves it open', { backToClose: false }, true],
  ['is the owner’s', { modalOnRequestClose: vi.fn() }, true],
])('the customer’s way back from a layer that has faded in %s', (_outcome, props, staysOpen) => {
  const layer = open<FadeInOutLayerHandle>((ref) => (
    <FadeInOutLayer ref={ref} {...props}>
      <Text>部分餐品已售罄</Text>
    </FadeInOutLayer>
  ))
  const isOpen = () => screen.queryByText('部分餐品已售罄') !== null
  expect(isOpen()).toBe(false)
  act(() => layer.openAction())
  expect(isOpen()).toBe(true)
  back()
  expect(isOpen()).toBe(staysOpen)
  // The owner's handler replaces the closing, so the layer must still be open although the handler
  // has run.
  if ('modalOnRequestClose' in props) expect(props.modalOnRequestClose).toHaveBeenCalledTimes(1)
  act(() => layer.closeAction())
  expect(isOpen()).toBe(false)
})

test('every button of a tip does its work and closes it; without new content it opens as it was', () => {
  navigationContainer.resetRoot({ index: 0, routes: [newRoute('menu')] })
  const clear = vi.fn()
  const tip = open<ModalTipHandle>((ref) => <ModalTip ref={ref} />)
  // A close mark would be listed as an empty text, so these lists also show that there is none.
  const buttons = () => screen.queryAllByRole('button').map((button) => button.textContent)
  act(() =>
    tip.openAction({ titleArr: ['清空？'], btnArr: [{ text: '取消' }, { text: '清空', handler: clear }] }),
  )
  expect(buttons()).toEqual(['取消', '清空'])
  fireEvent.click(screen.getByText('取消'))
  expect(buttons()).toEqual([])

  // Nothing here counts as new content, so the earlier title and both buttons come back.
  act(() => tip.openAction({ isShowClose: true }))
  // The way back must leave the tip open, or the button pressed next would not be found.
  back()
  fireEvent.click(screen.getByText('清空'))
  // The first button has no handler, so the single call comes from the second one.
  expect(clear).toHaveBeenCalledTimes(1)
  expect(buttons()).toEqual([])
})
