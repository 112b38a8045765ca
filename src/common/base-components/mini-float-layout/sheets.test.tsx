/*
 * Checks when sheets and panels open, close and call back, with slides held so that a test can act
 * in the middle of one. sheetOn renders a sheet beside OverlayRoot and records its callbacks in
 * `calls`; a test then opens or closes it and lets the slide finish with endSlides. That order
 * matters, because a sheet ignores open and close until its slide has ended.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { getArea } from '@/common/base-core/metrics'
import { deviceEvents } from '@/platform/host/bridge'
import type { PageInstance } from '@/platform/navigation/container'
import { PageContext } from '@/platform/navigation/PageContext'
import { OverlayRoot } from '@/platform/overlay'
import { holdMotion } from '@/platform/testing/heldMotion'
import FloatLayout, { type FloatLayoutProps, MiniFloatLayout, type MiniFloatLayoutHandle } from './index'

let endSlides: () => Promise<void>
beforeEach(() => {
  endSlides = holdMotion()
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

/**
 * The given props come after the recording callbacks, so a callback passed by a test replaces the
 * recording one.
 */
function sheetOn(props: FloatLayoutProps = {}) {
  const calls: unknown[] = []
  // Set by onRef in componentDidMount, which has run by the time render returns.
  let sheet!: FloatLayout
  const page = render(
    <>
      <FloatLayout
        title="规则"
        onRef={(own) => {
          sheet = own
        }}
        onOpen={() => calls.push('open')}
        onOpenAnimateEnd={() => calls.push('opened')}
        onClose={(_event, source) => calls.push(['close', source])}
        onCloseAnimateEnd={() => calls.push('closed')}
        {...props}
      >
        <Text>内容</Text>
      </FloatLayout>
      <OverlayRoot />
    </>,
  )
  // Both are arrow functions bound to the instance, so they work when taken off it.
  const { open, close } = sheet
  const openFully = async (options?: Parameters<typeof open>[0]) => {
    act(() => open(options))
    await endSlides()
  }
  return { page, calls, open, close, openFully }
}

const dialog = () => screen.queryByRole('dialog')
const pressBack = () => act(() => deviceEvents.emit('hardwareBackPress'))

test('a sheet tells each step once and ignores whoever interrupts a slide', async () => {
  const { calls, open, close } = sheetOn()
  // No sheet is open yet, so this leaves no trace in `calls`.
  act(() => close())
  act(() => open())
  act(() => {
    open()
    close()
  })
  await endSlides()
  act(() => close('event', 'own'))
  act(() => {
    close()
    open()
  })
  expect(dialog()).not.toBeNull()
  await endSlides()
  expect(calls).toEqual(['open', 'opened', ['close', 'own'], 'closed'])
  expect(dialog()).toBeNull()
})

// open does not check whether the sheet is open already, and marks it as sliding again. If the
// second slide never reported its end, close would return early.
test('an open sheet that is opened again can still be closed', async () => {
  const { close, openFully } = sheetOn()
  await openFully()
  await openFully()
  act(() => close())
  await endSlides()
  expect(dialog()).toBeNull()
})

// The last column is the source that onClose gets: undefined for a close without one, null for no
// close at all.
test.each([
  ['the close button', {}, () => fireEvent.click(screen.getByRole('button', { name: '关闭' })), 'btn'],
  ['the way back', {}, pressBack, undefined],
  ['the way back when that is off', { enableBackClose: false }, pressBack, null],
  ['a tap beside it', {}, () => fireEvent.click(besideSheet()), 'mask'],
  [
    'a tap beside it when that is off',
    { disableMaskClose: true },
    () => fireEvent.click(besideSheet()),
    null,
  ],
])('an open sheet is closed by %s', async (_who, props, action, source) => {
  const { calls, openFully } = sheetOn(props)
  await openFully()
  await act(async () => void action())
  // Leaves out "open" and "opened". The slide out is not ended here, so "closed" does not follow.
  expect(calls.slice(2)).toEqual(source === null ? [] : [['close', source]])
})

/**
 * Relies on the pressable space standing right before the dialog in the markup.
 */
const besideSheet = () => dialog()?.previousElementSibling as Element

test('an opening may ask for more height, the next one gets the usual again', async () => {
  const { close, openFully } = sheetOn({ maxRate: 0.5 })
  const usable = getArea().height - getArea().top
  await openFully({ maxRate: 0.9 })
  expect(dialog()?.style.maxHeight).toBe(`${0.9 * usable}px`)
  act(() => close())
  await endSlides()
  // Opening without options replaces the earlier 0.9 by undefined, so the prop's 0.5 counts again.
  await openFully()
  expect(dialog()?.style.maxHeight).toBe(`${0.5 * usable}px`)
})

test.each([
  ['destroy', 0],
  ['keep', 1],
])('with the close mode "%s" a closed sheet keeps its content or not', async (closeMode, kept) => {
  const { close, openFully } = sheetOn({ closeMode })
  await openFully()
  act(() => close())
  await endSlides()
  // Text queries also find what `display: none` hides, so a kept child counts as 1.
  expect(screen.queryAllByText('内容')).toHaveLength(kept)
})

test('nothing of a sheet stays when its page is left, nor its hold on the way back', async () => {
  const { page, calls, openFully } = sheetOn()
  await openFully()
  // Unmounts the open sheet without closing it, so neither "close" nor "closed" is recorded.
  page.rerender(<OverlayRoot />)
  expect(dialog()).toBeNull()
  await pressBack()
  expect(calls).toEqual(['open', 'opened'])
})

test('a dialog over a sheet keeps the way back from it, also after a visit to another page', async () => {
  const sheet = createRef<FloatLayout>()
  const onClose = vi.fn()
  const draw = (visible: boolean, asks: boolean) => (
    <>
      <PageContext.Provider value={{ page: {} as PageInstance, visible }}>
        <FloatLayout ref={sheet} onClose={onClose} />
        {asks && <ModalWrapper />}
      </PageContext.Provider>
      <OverlayRoot />
    </>
  )
  const { rerender } = render(draw(true, false))
  act(() => sheet.current?.open())
  await endSlides()
  // Puts the dialog over the open sheet, then hides the page and shows it again.
  for (const visible of [true, false, true]) rerender(draw(visible, true))
  await pressBack()
  expect(onClose).not.toHaveBeenCalled()
})

test('a panel stays open when the tap that opens it also closes it', async () => {
  const panel = createRef<MiniFloatLayoutHandle>()
  const calls: string[] = []
  render(
    <MiniFloatLayout
      ref={panel}
      onOpen={() => calls.push('open')}
      onOpenAnimateEnd={() => calls.push('opened')}
      onClose={() => calls.push('close')}
      onCloseAnimateEnd={() => calls.push('closed')}
    >
      <Text>座位</Text>
    </MiniFloatLayout>,
  )
  // Gives the queued microtasks and the timer of an opening time to run.
  const nextTurn = () => act(() => new Promise((resolve) => setTimeout(resolve, 10)))
  // Both calls wait in microtasks. The close runs before the timer that marks the panel as open,
  // finds it closed and does nothing.
  panel.current?.open()
  panel.current?.close()
  await nextTurn()
  await endSlides()
  expect(screen.queryByText('座位')).not.toBeNull()
  // The panel is open by now, so this open is ignored and the close goes through.
  panel.current?.open()
  panel.current?.close()
  await nextTurn()
  await endSlides()
  expect(screen.queryByText('座位')).toBeNull()
  expect(calls).toEqual(['open', 'opened', 'close', 'closed'])
})
