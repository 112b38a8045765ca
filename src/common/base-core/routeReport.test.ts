/*
 * Feeds hand-made page stacks to the route change event and checks which `label` each page ends up
 * with and which changes a subscriber hears. The first test is one long journey: rules, page map
 * and last stack stay in the module's state, so each `show` builds on the one before and the order
 * of the lines matters.
 */
import { expect, test, vi } from 'vitest'
import { eventTrigger } from './lifecycleHub'
import {
  autoSaveReportData,
  convertPagePathToPageMap,
  getLastReportTruthData,
  getRouteReportData,
  onReportDataChange,
} from './routeReport'

const pageMap = {
  start: '/start',
  menu: '/menu',
  '@/qv/menu': '/menu',
  '@/qv/cart': '/cart',
  '@/qv/own': '/own',
}
const page = (route: string, options = {}) => ({ route, options, config: {} })

test('a value holds on the pages opened from one, and is back with it', () => {
  const changed = vi.fn()
  const [subscription] = onReportDataChange(['label'], changed)
  // `splice(0)` empties the record as it reads it, so each check sees the changes of one step.
  const changes = () => changed.mock.calls.splice(0).map(([{ preData, data }]) => [preData, data])
  const rules = {
    reportKey: ['label'],
    // `/start` has no name with `@`, so the rule gets the short one; `/menu` arrives as
    // `@/qv/menu`.
    checkPageInRange: ({ name }: { name: string }) => name !== 'start',
    shouldInheritReportData: ({ routeParams }: { routeParams: Record<string, any> }) => !routeParams.alone,
  }
  autoSaveReportData(rules)
  expect(() => autoSaveReportData(rules)).toThrow('autoSaveReportData 不能重复调用')
  eventTrigger('_init', { pageMap })

  const menu = page('menu', { label: 'delivery' })
  const cart = page('cart')
  const own = page('own', { label: 'takeout' })
  const show = (...stack: object[]) => {
    eventTrigger('_onRouteChange', stack)
    return changes()
  }
  expect(show(menu)).toEqual([[undefined, 'delivery']])
  expect(show(menu, cart)).toEqual([])
  expect(show(menu, cart, own)).toEqual([['delivery', 'takeout']])
  expect(getRouteReportData()).toEqual([
    { name: '@/qv/menu', path: '/menu', reportData: { label: 'delivery' } },
    { name: '@/qv/cart', path: '/cart', reportData: { label: 'delivery' } },
    { name: '@/qv/own', path: '/own', reportData: { label: 'takeout' } },
  ])
  // Two pages after three count as a step back, so the value comes from what `cart` kept, not from
  // `own`.
  expect(show(menu, cart)).toEqual([['takeout', 'delivery']])
  expect(show(menu, cart, page('own', { alone: 'true' }))).toEqual([['delivery', undefined]])
  expect(show(menu, cart)).toEqual([[undefined, 'delivery']])
  expect(show(menu, cart, page('start', { label: 'x' }))).toEqual([['delivery', undefined]])
  expect(getLastReportTruthData()).toEqual({ label: 'delivery' })
  expect(show()).toEqual([])

  subscription.remove()
  expect(show(own)).toEqual([])
})

test('a path that no page has keeps its place', () => {
  expect(convertPagePathToPageMap({ pagePath: '//none', pageMap, isRealPath: true })).toEqual({
    name: '',
    path: '/none',
  })
})
