/*
 * Runs the coupon logic against the real store with a stubbed service, and checks the claimed
 * flag, how often a coupon is sent and that `onDone` is heard. The tests share that store, so it
 * is reset before each one; a claim left over would end the next run early.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { dispatchCouponLogic } from './couponLogic'
import { actions, getModuleState } from './state'

beforeEach(() => void store.dispatch(actions.reset()))

// The code is parsed as a number, so the text '0' here and the number 0 further down both mean
// success. A missing code parses to NaN and claims nothing.
test.each([
  ['a coupon that was sent', { sent: { body: {}, errorCode: '0' }, claimed: true, sendings: 1 }],
  ['one that the member has', { received: true, claimed: false, sendings: 0 }],
  ['a refusal', { sent: { body: {}, errorCode: 1 }, claimed: false, sendings: 1 }],
  ['an answer without a code', { sent: { body: {} }, claimed: false, sendings: 1 }],
  ['a check that says nothing', { received: undefined, claimed: false, sendings: 0 }],
  ['a lost answer', { claimed: false, sendings: 1 }],
])('the page with the coupon is there only for a new one: %s', async (_case, given) => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined)
  // `given` is spread last, so an explicit `received: undefined` replaces the default false and
  // stops before sending, while the lost answer keeps false and gets as far as the failing call.
  const { received, sent, claimed, sendings } = { received: false, sent: undefined, ...given }
  const sendCoupon = vi.fn(async () => {
    if (!sent) throw new Error('no network')
    return sent
  })
  const onDone = vi.fn()
  const service = { checkCouponAvailable: async () => ({ body: { received } }), sendCoupon }
  await dispatchCouponLogic(service, onDone)
  expect(getModuleState().coupon.claimed).toBe(claimed)
  expect(sendCoupon).toHaveBeenCalledTimes(sendings)
  expect(onDone).toHaveBeenCalledTimes(1)
})

test('a coupon is sent once, for the activity of the configuration', async () => {
  const service = {
    checkCouponAvailable: vi.fn(async () => ({ body: { received: false } })),
    sendCoupon: vi.fn(async () => ({ body: {}, errorCode: 0 })),
  }
  store.dispatch(actions.setCmsData({ activityId: 'other' }))
  // An empty id is expected to leave 'other' in place, as the check's arguments show below.
  store.dispatch(actions.setCmsData({ activityId: '' }))
  await dispatchCouponLogic(service)
  // The first run set `claimed`, so this one returns before it calls the service.
  await dispatchCouponLogic(service)
  expect(service.checkCouponAvailable.mock.calls).toEqual([[{ activityId: 'other' }]])
  expect(service.sendCoupon).toHaveBeenCalledTimes(1)
  store.dispatch(actions.reset())
  expect(getModuleState()).toMatchObject({
    coupon: { claimed: false, activityId: '88087d62891520561369' },
    userLevel: { level: 1 },
  })
})
