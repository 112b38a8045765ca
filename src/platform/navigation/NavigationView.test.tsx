import { act, cleanup, render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { eventCenter } from '@/platform/events'
import { navigationContainer, type PageInstance, rawNavigate } from './container'
import { NavigationView } from './NavigationView'
import { registerPages } from './pages'

afterEach(cleanup)

const opened = (path: string, load: () => Promise<any>) => ({ path, config: { disableScroll: true }, load })

test('pages gain and lose the focus one after the other, also one whose code is still on its way', async () => {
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
    eventCenter.on(event, ({ route }: PageInstance) => steps.push(`${mark} ${route}`))
  }
  await act(() => rawNavigate('/slow', 'navigateTo'))
  const { container } = render(<NavigationView />)
  await act(() => rawNavigate('/quick', 'navigateTo'))
  await vi.waitFor(() => expect(container.textContent).toContain('快'))
  await act(() => rawNavigate('', 'navigateBack'))
  expect(navigationContainer.getRootState().routes).toHaveLength(1)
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
