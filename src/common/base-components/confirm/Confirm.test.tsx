import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Pressable, Text } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { layoutService } from '@/common/base-core/layoutService'
import { deviceEvents } from '@/platform/host/bridge'
import { PageContext } from '@/platform/navigation/PageContext'
import { OverlayRoot } from '@/platform/overlay'
import { Confirm } from './Confirm'
import { PopupContent, type PopupHandle } from './PopupContent'

afterEach(cleanup)

const screenWith = (element: React.ReactNode) =>
  render(
    <>
      <Pressable accessibilityRole="button" accessibilityLabel="页面按钮" />
      {element}
      <OverlayRoot />
    </>,
  )
const button = (name: string) => screen.getByRole('button', { name })
const dialog = () => screen.queryByRole('dialog')

test('a dialog draws its lines, takes the focus and gives it back', async () => {
  screenWith(<Confirm />)
  const before = button('页面按钮')
  before.focus()
  const onBtnClick = vi.fn()
  act(() => void layoutService.alert({ title: '提示', content: '一<br/>二\n三', onBtnClick }))
  expect(dialog()?.textContent).toContain('一\n二\n三')
  expect(dialog()?.getAttribute('aria-label')).toBe('提示')
  expect(dialog()?.contains(document.activeElement)).toBe(true)
  fireEvent.click(button('知道了'))
  expect(onBtnClick).toHaveBeenCalledTimes(1)
  expect(dialog()).toBeNull()
  await vi.waitFor(() => expect(document.activeElement).toBe(before))
})

test('the way back gives up a question like its cross or 取消, but a message must be read', () => {
  screenWith(<Confirm />)
  const [cancel, closeByCross] = [vi.fn(), vi.fn()]
  const back = () => act(() => deviceEvents.emit('hardwareBackPress'))
  act(() => {
    layoutService.alert({ content: '须知', btnText: '好' })
    layoutService.confirm({ content: '第一个', onLessBtnClick: cancel })
    layoutService.confirm({ content: '第二个', onLessBtnClick: cancel, onClose: closeByCross })
  })
  back()
  expect([closeByCross.mock.calls.length, cancel.mock.calls.length]).toEqual([1, 0])
  back()
  expect(cancel).toHaveBeenCalledOnce()
  back()
  expect(dialog()?.textContent).toContain('须知')
  fireEvent.click(button('好'))
  expect(dialog()).toBeNull()
})

test('a question stands on the page in sight; what concerns all pages stays when the next one comes', () => {
  const page = { key: 'p', route: 'p', path: '/p', options: {}, config: {} }
  const on = (key: string, visible: boolean) => (
    <PageContext.Provider key={key} value={{ page, visible }}>
      <Confirm />
    </PageContext.Provider>
  )
  const draw = (...pages: ReactNode[]) => (
    <>
      {pages}
      <OverlayRoot />
    </>
  )
  const { rerender } = render(draw(on('search', true)))
  // Its code has come last.
  rerender(draw(on('map', false), on('search', true)))
  act(() => {
    layoutService.alert({ title: '登录已过期', immediately: true })
    layoutService.confirm('收藏餐厅')
  })
  const seen = () => screen.queryAllByRole('dialog').map((each) => each.getAttribute('aria-label'))
  expect(seen()).toEqual(['登录已过期', '收藏餐厅'])
  rerender(draw(on('map', false), on('search', false), on('store', true)))
  expect(seen()).toEqual(['登录已过期'])
})

test('a page that goes takes its dialogs along', () => {
  const { rerender } = render(
    <>
      <Confirm />
      <OverlayRoot />
    </>,
  )
  let hide = () => {}
  const onGone = vi.fn()
  act(() => {
    hide = layoutService.alert({ title: '提示', onGone })
  })
  expect(dialog()).not.toBeNull()
  rerender(<OverlayRoot />)
  expect(dialog()).toBeNull()
  expect(onGone).toHaveBeenCalledOnce()
  expect(hide).not.toThrow()
})

test('a prompt shows what its handler makes of the text, and hands it over', async () => {
  screenWith(<Confirm />)
  const onBtnClick = vi.fn()
  act(
    () =>
      void layoutService.prompt({
        content: 'ab',
        maxLength: 4,
        onInput: (text) => text.toUpperCase(),
        onBtnClick,
      }),
  )
  const field = await screen.findByDisplayValue('ab')
  expect(document.activeElement).toBe(field)
  fireEvent.change(field, { target: { value: 'abc' } })
  expect(screen.getByDisplayValue('ABC')).toBe(field)
  fireEvent.click(button('确定'))
  expect(onBtnClick.mock.lastCall?.[0]).toBe('ABC')
})

test('a popup opens through its handle with what was given last', () => {
  let popup: PopupHandle | undefined
  const keep = (handle: PopupHandle) => {
    popup = handle
  }
  const onBGClick = vi.fn()
  const { unmount } = screenWith(
    <PopupContent title="口味" useRootSiblings={false} onBGClick={onBGClick} onRef={keep}>
      <Text>内容</Text>
    </PopupContent>,
  )
  expect(dialog()).toBeNull()
  act(() => popup?.onOpen({ title: '规格' }))
  expect(dialog()?.getAttribute('aria-label')).toBe('规格')
  const [above, box] = dialog()?.children ?? []
  fireEvent.click(box)
  expect(onBGClick).not.toHaveBeenCalled()
  fireEvent.click(above)
  expect(onBGClick).toHaveBeenCalledTimes(1)
  act(() => popup?.onClose())
  expect(dialog()).toBeNull()
  act(() => popup?.onOpen())
  expect(dialog()?.getAttribute('aria-label')).toBe('规格')
  unmount()
  // The handle of a popup that has gone opens neither that one nor the next.
  screenWith(<PopupContent title="份数" useRootSiblings={false} />)
  act(() => popup?.onOpen())
  expect(dialog()).toBeNull()
})
