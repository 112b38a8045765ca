/*
 * Runs the parameters, the thing shown and the kit's events through the real tracking code, up to
 * the mocked host services where the calls are read. Each test first puts a state into the store
 * with `hold`, because the base parameters are read from it at the moment of the call.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { type AppStore, sc } from '@/common/base-core/store'
import { eventCenter } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import commonComponentsTracker from './commonComponentsTracker'
import { adShownWithObject, calculate_base_params } from './tracker'

const logger = vi.mocked(hostModules.TrackingService!)
const analytics = vi.mocked(hostModules.TalkingDataService!)

env.init(null, { brand: 'qv', envName: 'uat', labelName: 'delivery', gitInfo: { branch: 'main' } })
const hold = (state: Record<string, any>) => sc.init({ getState: () => state } as AppStore)

// Clears the recorded calls, without which the count of three at the end would include those of
// earlier tests.
beforeEach(() => void vi.clearAllMocks())

const menu = {
  cart_data: { cartInfo: { id: 'cart' } },
  store_data: { currentStore: { storeCode: 'SHA1' } },
  initial_data: { userInfo: { userCode: 'u1' }, kxlogger_portalsource: 'home' },
}
const menuBase = {
  branchno: 'main',
  orderid: 'cart',
  storecode: 'SHA1',
  usercode: 'u1',
  portalsource: 'home',
}

// In the third case the order's own id wins over the cart's, "o1" over "cart", while the store of
// the menu wins over that of the order, "SHA1" over "SHA2".
test.each([
  ['an empty bundle', {}, { branchno: 'main' }],
  ['the delivery menu', menu, menuBase],
  [
    'an order on its page, before the cart',
    { ...menu, order_detail: { data: { orderId: 'o1', order: { storeCode: 'SHA2' } } } },
    { ...menuBase, orderid: 'o1' },
  ],
  [
    'a table',
    {
      orders: { order: { orderNo: 'T8' } },
      table_store_data: { currentStore: { storeCode: 'SHA9' } },
      table_initial_data: { userInfo: { userCode: 'u2' } },
    },
    { branchno: 'main', orderid: 'T8', storecode: 'SHA9', usercode: 'u2' },
  ],
])('the parameters that every record carries come from the running flow: %s', (_flow, state, base) => {
  hold(state)
  expect(calculate_base_params({ scene: 'kxsdk' })).toEqual(base)
})

test('they go where the kind of record keeps its own, and win over those', () => {
  hold(menu)
  const given = { storecode: 'old', item: 1 }
  const completed = { item: 1, ...menuBase }
  expect(calculate_base_params({ scene: 'kxsdk', original_params: given })).toEqual(completed)
  const event = { eventId: 'menu', params: given, options: { id: 'a' } }
  expect(calculate_base_params({ scene: 'view', original_params: event })).toEqual({
    ...event,
    params: completed,
  })
  // With neither an `eventId` nor a `positionId` there is no place for the base, so the record
  // comes back unchanged and "old" stays.
  expect(calculate_base_params({ scene: 'view', original_params: given })).toEqual(given)
  adShownWithObject({ id: 'ad', positionId: 'top', ext: given })
  expect(logger.log).toHaveBeenCalledWith(
    202,
    expect.objectContaining({ id: 'ad', positionId: 'top', ext: completed }),
  )
})

test('an event of the kit goes by the flow that it belongs to', () => {
  hold(menu)
  const click = { eventType: 'onClickEvent', params: { item: 1 }, options: { id: 'a' } } as const
  const name = () => analytics.onEventWithParams.mock.lastCall?.[0]
  commonComponentsTracker.onEvent('foodnorms_seemore', click)
  expect(name()).toBe('app_qvpd_foodnorms_seemore_click')
  expect(logger.log).toHaveBeenLastCalledWith(
    200,
    expect.objectContaining({ id: 'a', bl: 'delivery', ext: { item: 1, ...menuBase } }),
  )
  // The label lives in the module, so it stays "qvpco" for the rest of this file; `beforeEach`
  // does not set it back.
  eventCenter.trigger('commonComponentsBrand', 'qvpco')
  // An empty `bl` is kept, as the default stands in only for undefined.
  commonComponentsTracker.onEvent('foodnorms_seemore', { ...click, options: { bl: '' } })
  expect(name()).toBe('app_qvpco_foodnorms_seemore_click')
  expect(logger.log).toHaveBeenLastCalledWith(200, expect.objectContaining({ bl: '' }))
  commonComponentsTracker.onEvent('foodnorms_seemore', { ...click, isTD: false })
  expect(name()).toBe('app_qvapp_foodnorms_seemore_click')
  // Without an `eventType` nothing is sent, so the count stays at the three clicks before.
  commonComponentsTracker.onEvent('foodnorms_seemore', { params: {} })
  expect(logger.log).toHaveBeenCalledTimes(3)
})
