/*
 * Drives the page stack through `rawNavigate` and checks what `NavigationView` draws and which
 * page events are told. Page code is a promise under the test's control, so a page can stay on its
 * way for as long as a test lasts. The stack is shared by the tests, and their order therefore
 * matters.
 */
import { act, cleanup, fireEvent, render } from '@testing-library/react'
import { Component } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { eventsByName } from '@/platform/events'
import { navigationContainer, type PageInstance, rawNavigate } from './container'
import { NavigationView } from './NavigationView'
import { registerPages } from './pages'

afterEach(cleanup)

const opened = (path: string, load: () => Promise<any>) => ({ path, config: { disableScroll: true }, load })

test('pages gain and lose the focus one after the other, also one whose code is still on its way', async () => {
  // Reports that reduced motion is wanted, so `wantsMotion` is false and each layer tells at once
  // that it has moved, with no animation to wait for.
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  registerPages([
    opened('/slow', () => new Promise(() => undefined)),
    opened('/quick', async () => ({ default: () => '快' })),
  ])
  const steps: string[] = []
  for (const [event, mark] of Object.entries({
    _rnOnPageConstructor: 'new',
    _rnOnFocusChange: 'focus',
    _rnOnBlurChange: 'blur',
  })) {
    // `route` comes without the slash of the registered path: '/slow' is told as 'slow'.
    eventsByName.on(event, ({ route }: PageInstance) => steps.push(`${mark} ${route}`))
  }
  await act(() => rawNavigate('/slow', 'navigateTo'))
  const { container } = render(<NavigationView />)
  await act(() => rawNavigate('/quick', 'navigateTo'))
  await vi.waitFor(() => expect(container.textContent).toContain('快'))
  await act(() => rawNavigate('', 'navigateBack'))
  expect(navigationContainer.getRootState().routes).toHaveLength(1)
  // The page below loses the focus before the new one is even constructed, and gets it back only
  // after the upper one has lost it.
  expect(steps).toEqual([
    'new slow',
    'focus slow',
    'blur slow',
    'new quick',
    'focus quick',
    'blur quick',
    'focus slow',
  ])
})

test('a page whose code takes long shows that it comes, and can be left', async () => {
  const config = { navigationStyle: 'custom' as const }
  registerPages([{ path: '/late', config, load: () => new Promise(() => undefined) }])
  await act(() => rawNavigate('/late', 'navigateTo'))
  const { findByRole, getByRole } = render(<NavigationView />)
  await findByRole('progressbar')
  // The first test leaves '/slow' on the stack, so the length is compared with the one before the
  // click and not with a fixed number.
  const before = navigationContainer.getRootState().routes.length
  fireEvent.click(getByRole('button', { name: '返回' }))
  await vi.waitFor(() => expect(navigationContainer.getRootState().routes).toHaveLength(before - 1))
})

const refresh = vi.fn()

class PulledPage extends Component {
  /**
   * Set on the instance, so the mock is called only if the view reaches the mounted component
   * itself.
   */
  onPullDownRefresh = refresh
  override render = () => '新单'
}

test('a page that asks for it can be pulled down, and hears of that', async () => {
  const config = { disableScroll: true, enablePullDownRefresh: true }
  registerPages([{ path: '/pulled', config, load: async () => ({ default: PulledPage }) }])
  await act(() => rawNavigate('/pulled', 'navigateTo'))
  const content = await render(<NavigationView />).findByText('新单')
  // One finger goes down at 0, moves to 200 and lifts there; the entries keep this order.
  for (const [type, clientY] of Object.entries({ touchstart: 0, touchmove: 200, touchend: 200 })) {
    const touches = [{ identifier: 1, clientX: 0, clientY, target: content }]
    // After the finger has lifted, it is found in `changedTouches` only, as in a browser.
    const event = Object.assign(new Event(type, { bubbles: true, cancelable: true }), {
      touches: type === 'touchend' ? [] : touches,
      changedTouches: touches,
    })
    // Each touch has its own `act`, so what one changes is rendered before the next arrives.
    act(() => void content.dispatchEvent(event))
  }
  expect(refresh).toHaveBeenCalledOnce()
})
