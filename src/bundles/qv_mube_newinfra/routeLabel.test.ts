import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import { onReportDataChange } from '@/common/base-core/routeReport'
import { getCurrentPages, navigationContainer, newRoute, type Route } from '@/platform/navigation/container'
import { keepRouteLabel, labelOf } from './routeLabel'

beforeEach(() => {
  env.configs.labelName = 'preorder'
})

test.each([
  [{ label: 'delivery', portalType: 'breakfast_cart' }, 'delivery'],
  [{ portalType: 'breakfast_cart' }, 'takeout'],
  [{ portalType: 'groupbuy_d', storecode: 'S1' }, 'delivery'],
  [{ sceneType: 'socalGroup' }, 'takeout'],
  [{ storecode: 'S1' }, 'takeout'],
  [{ sceneType: 'enterprise' }, 'preorder'],
])('the business line of a page opened with %o is %s', (params, label) => {
  expect(labelOf(params)).toBe(label)
})

test('the line goes along to the next page, and the earlier one is back when the customer is', () => {
  env.configs.labelName = 'delivery'
  const report = vi.fn()
  keepRouteLabel(report)
  onReportDataChange('label', ({ data }) => (env.configs.labelName = data))
  const show = (...routes: Route[]) => {
    navigationContainer.resetRoot({ index: routes.length - 1, routes })
    eventTrigger('_onRouteChange', getCurrentPages())
    return env.configs.labelName
  }
  const [menu, store, cart] = [newRoute('menu'), newRoute('store', { storeCode: 'S1' }), newRoute('cart')]
  expect([show(menu), show(menu, store), show(menu, store, cart), show(menu)]).toEqual([
    'delivery',
    'takeout',
    'takeout',
    'delivery',
  ])
  expect(report).toHaveBeenCalledWith('qvRouterParams', { storeCode: 'S1', label: 'takeout' })
})
