/*
 * Starts a small bundle in full and follows it from the first event to the visible page, then
 * shows the container again. The phone's common stack is removed first, so routeStack falls back
 * to its own. The events are noted by listeners set in setUp, which startBundle calls before it
 * makes the decorator.
 */
import { Text } from 'react-native'
import { expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { nav } from '@/common/base-core/nav'
import { eventsByName } from '@/platform/events'
import { framework } from '@/platform/framework'
import { deviceEvents, hostModules } from '@/platform/host/bridge'
import type { BundlePage } from './appConfig'
import { startPage, systemErrorPage } from './commonPages'
import { startBundle } from './startBundle'

const home: BundlePage = {
  name: '@/qv/home',
  config: { navigationStyle: 'custom' },
  load: async () => ({ default: () => <Text>首页</Text> }),
}

/**
 * _onRouteChange stands before launch and show because the app's constructor makes both wait for
 * it.
 */
const order = [
  '_init',
  'envready',
  '_appConstructor',
  '_appWillMount',
  '_onRouteChange',
  '_appLaunch',
  '_appDidShow',
  '_appDidMount',
]

test('a bundle announces its start step by step, asks for its first page and shows it', async () => {
  // A phone that keeps no common stack: the bundle is all there is.
  delete hostModules.RouteStackService
  document.body.innerHTML = '<div id="root"></div>'
  const steps: string[] = []
  // Anything but true lets the start page go on to the real one.
  const hook = vi.fn(() => false)
  startBundle({
    pages: [startPage, systemErrorPage, home],
    defaultPage: home.name,
    setUp() {
      env.addConfig({ navigationHook: [['qv.RN', hook]] })
      for (const name of order) eventsByName.on(name, () => steps.push(name))
    },
  })
  await vi.waitFor(() => expect(document.body.textContent).toBe('首页'))
  // Only the beginning is compared, as further events may follow.
  expect(steps.slice(0, order.length)).toEqual(order)
  expect(hook).toHaveBeenCalledOnce()
  expect(nav.curPageName).toBe(home.name)

  const shown = vi.fn()
  appLifecycleHub.onAppDidShow(shown)
  deviceEvents.emit('containerShown')
  expect(shown.mock.calls[0][0].context.router.path).toContain('/qv/home')
  // initApp replaces getApp at each show, so it answers with the context of the latest one.
  expect(framework.getApp().router.path).toContain('/qv/home')
  // What the context lacks is read from the app itself.
  expect(framework.getApp().props.initParams).toBeDefined()
})
