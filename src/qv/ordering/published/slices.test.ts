import { expect, test, vi } from 'vitest'
import { getInfo } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { doUpdateInitialData } from '@/qv/ordering/state/initial/slice'
import './slices'

const LOGIN_OVER = 100200830
const exec = vi.spyOn(FetchUtil, 'exec')
const slices = ['Cart', 'Common', 'Initial', 'Menu', 'Store']

interface Slice {
  bindActions: Record<string, (...given: unknown[]) => unknown>
}

test.each(slices)('the types of %s change its state, as callers put them together', (slice) => {
  const { MODULE_NAME, TYPES } = getInfo<{ MODULE_NAME: string; TYPES: Record<string, string> }>(
    `qvOrderingRedux${slice}Config`,
  )!
  const { default: reducers } = getInfo<{
    default: Record<string, (state: unknown, action: object) => unknown>
  }>(`qvOrderingRedux${slice}Reducer`)!
  const reduce = reducers[MODULE_NAME.toLowerCase()]
  const before = { ...(reduce(undefined, {}) as object) }
  const payload = { cart: { items: [] }, collectList: [] }
  const idle = Object.keys(TYPES).filter(
    (type) => reduce(before, { type: `${MODULE_NAME}-${type}`, payload }) === before,
  )
  expect(idle).toEqual([])
})

const position = { latitude: 31.2, longitude: 121.4 }
const gathered = { code: 0, data: [] }

test.each([
  [
    'Initial',
    'doInitSession',
    [false, true],
    { code: LOGIN_OVER },
    { isLoginError: true },
    { loading: false },
  ],
  ['Initial', 'doApiLogin', [true, false], { code: LOGIN_OVER }, undefined, { loading: true }],
  ['Initial', 'doCombineDelivery', [position, true], { code: 5 }, { code: 5 }, { loading: true }],
  [
    'Initial',
    'doGetSubBrandConfig',
    [],
    { code: 5 },
    { code: 5 },
    { params: { gbCityCode: '0', token: 't' } },
  ],
  [
    'Initial',
    'doGetCouponSplitFlow',
    [{ thirdOrderId: 'T1' }],
    { code: 0, data: { type: '1', couponList: [], more: 1 } },
    { type: '1', couponList: [] },
    { params: { thirdOrderId: 'T1' } },
  ],
  ['Cart', 'doBuyAgain', [{ orderId: '1' }], { code: 5 }, { success: false }, {}],
  ['Cart', 'doCreateAppendCart', [{ orderId: '1' }], { code: 5 }, {}, {}],
  ['Cart', 'doQueryCollectOrderData', [true, gathered], { code: 5 }, [], undefined],
  ['Menu', 'doGetYouLike', [true], { code: 0, data: { menuData: [] } }, { menuData: [] }, {}],
  ['Menu', 'getProductDetailInfo', [{ product: { linkId: 7 } }], { code: 5 }, { fetchError: true }, {}],
])('%s.%s%j', async (slice, operation, given, reply, result, request) => {
  store.dispatch(doUpdateInitialData({ userInfo: { token: 't', id: '1' }, openId: 'o' }))
  exec.mockReset().mockResolvedValue(reply as never)
  const { bindActions } = getInfo<Slice>(`qvOrderingRedux${slice}`)!
  expect(await bindActions[operation](...given)).toEqual(result)
  if (request) expect(exec).toHaveBeenCalledWith(expect.objectContaining(request))
  else expect(exec).not.toHaveBeenCalled()
})
