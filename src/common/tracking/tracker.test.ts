import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import { eventCenter } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import { createSid } from './createSid'
import { tdTracker } from './tdTracker'
import { tracker } from './tracker'

const logger = vi.mocked(hostModules.TrackingService!)
const analytics = vi.mocked(hostModules.TalkingDataService!)
const sid = expect.stringMatching(/^[\da-f]{12}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)

env.init(null, { brand: 'qv', envName: 'uat', labelName: 'delivery' })
eventCenter.trigger('envready')

beforeEach(() => {
  vi.clearAllMocks()
  eventCenter.trigger('BUSINESS_LINE_CHANGED', 'delivery')
})

test('a click goes to both channels', () => {
  tracker.onClickEvent('menu', { item: 1 })
  expect(analytics.onEventWithParams).toHaveBeenCalledExactlyOnceWith('app_qvapp_menu_click', { item: 1 })
  expect(logger.log).toHaveBeenCalledExactlyOnceWith(200, {
    id: '',
    positionId: 'menu',
    ext: { item: 1 },
    bl: 'delivery',
    sid,
  })
})

test('options replace what the app would say, an empty business line included', () => {
  tracker.onExposeEvent('menu', null, { id: 'i', bl: '', prefix: 'own_', subBrand: 's' })
  expect(analytics.onEventWithParams).toHaveBeenCalledWith('own_menu_expose', {})
  expect(logger.log.mock.lastCall).toEqual([
    202,
    { id: 'i', positionId: 'menu', ext: null, bl: '', sid, subBrand: 's' },
  ])
  tracker.onPageEvent('menu', {}, { prefix: '' })
  expect(analytics.onEventWithParams).toHaveBeenLastCalledWith('app_qvapp_menu_load', {})
  expect(logger.log.mock.lastCall?.[0]).toBe(101)
})

test('an advertisement keeps its record id, not its business line', () => {
  tracker.adClickedWithObject({ id: 'ad', bl: 'x', sid: 'own' })
  tracker.adShown('ad', 'top')
  expect(logger.log.mock.calls).toEqual([
    [200, { id: 'ad', bl: 'delivery', sid: 'own' }],
    [202, { id: 'ad', positionId: 'top', bl: 'delivery', sid }],
  ])
})

test('a logger that wants no records still gets custom events', () => {
  logger.isEnabled.mockReturnValueOnce(false)
  tracker.onClickEvent('menu', null, null)
  expect(analytics.onEventWithParams).toHaveBeenCalledOnce()
  expect(logger.log).not.toHaveBeenCalled()
  tracker.trackEvent('found', { n: 1 })
  expect(logger.log.mock.calls).toEqual([[888, { ext: { eventId: 'found', n: 1 }, bl: 'delivery', sid }]])
})

test('the logger knows the business line, the page on top and the customer', () => {
  eventCenter.trigger('BUSINESS_LINE_CHANGED', 'takeout')
  eventTrigger('_onRouteChange', [{ route: 'a' }, { route: 'qv/menu' }])
  tracker.setUserInfo({ userCode: 'u1', phone: '13800000001' })
  expect(logger.setGlobalKV.mock.calls).toEqual([
    ['bl', 'delivery'],
    ['bl', 'takeout'],
    ['page', '/qv/menu'],
    ['userCode', 'u1'],
    ['phone', '138****0001'],
  ])
  expect(tracker.addEx({}).bl).toBe('takeout')
})

test('a report that fails is nobody’s concern', async () => {
  logger.log.mockRejectedValueOnce(new Error('full'))
  tracker.logRNJsError(new Error('oops'))
  expect(logger.log.mock.lastCall).toEqual([5, { name: 'oops', m: expect.any(String), sid }])
  analytics.onPageBegin.mockRejectedValueOnce(new Error('away'))
  tdTracker.onPageBegin('menu')
  expect(analytics.onPageBegin).toHaveBeenCalledWith('app_qvapp_menu')
  // An unheard rejection would fail the run.
  await new Promise((resolve) => setTimeout(resolve))
})

test('record ids differ', () => {
  expect(new Set(Array.from({ length: 100 }, createSid)).size).toBe(100)
})
