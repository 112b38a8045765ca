/*
 * Checks which campaigns are offered and when they stop, how an order becomes a campaign query,
 * and how error replies are read. The API calls are replaced by spies, while the record of
 * recharged orders goes through the storage functions.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { cashierState } from '@/common/cashier/testing/cashierState'
import { getMealRechargeParams } from './campaignQuery'
import { readRechargeError, rechargeApi } from './RechargeApi'
import { rechargeService } from './rechargeService'

beforeEach(() => void env.init(null, { brand: 'qv', envName: 'uat' }))

// The cut to four comes before the sorting: of 1, 2, 3, 4, 9, 8 the last two are dropped despite
// their priority, and the rest turn into 4, 3, 2, 1.
test('the first four campaigns are offered by priority, until the order has led to a recharge', async () => {
  const product = { activityId: 'A', name: '卡', price: 100 }
  const campaignList = [1, 2, 3, 4, 9, 8].map((priority) => ({
    activityId: 'A',
    activityTitle: '',
    priority,
    product,
  }))
  vi.spyOn(rechargeApi, 'getToken').mockResolvedValue('token')
  const join = vi
    .spyOn(rechargeApi, 'getMealRecharge')
    .mockResolvedValue({ errCode: 0, data: { campaignList } })
  const { orderInfo } = cashierState()

  const offers = await rechargeService.getMealRecharge({ orderInfo })
  expect(offers.map(({ priority }) => priority)).toEqual([4, 3, 2, 1])
  rechargeService.saveRechargeOrderId(orderInfo.orderId)
  expect(await rechargeService.getMealRecharge({ orderInfo })).toEqual([])
  // The second request ends at the saved order id, before the campaign service is asked.
  expect(join).toHaveBeenCalledOnce()
})

test("a table order's own record goes before the cashier's, with the parts of a meal in one list", () => {
  const { orderInfo } = cashierState({}, { businessApp: 'QVDI' })
  const line = { goodsId: '7', labelType: 1, mealItems: ['a'], superComboItems: ['b'], condimentItems: ['c'] }
  const query = getMealRechargeParams({ orderInfo, order: { totalFee: 900, items: [line] } })
  expect(query).toMatchObject({ orderId: '1', orderAmount: 900, businessLine: 'qvdi_app' })
  // toEqual ignores undefined properties, so labelType may be undefined or absent.
  expect(query.orderItems).toEqual([
    { ...line, labelType: undefined, linkId: '7', mealItems: ['a', 'b', 'c'] },
  ])
  // Joining the parts must leave the caller's own list unchanged.
  expect(line.mealItems).toEqual(['a'])
})

// Zero means no error as a number or a string; an empty reply is an error, and error_description
// goes before msg.
test.each([
  [{ errCode: '0' }, null],
  [{ errCode: 0, errorCode: '0' }, null],
  [{ errCode: 0 }, null],
  [{}, { code: '' }],
  [
    { error: 7, error_description: '不行', msg: '别的' },
    { code: 7, desc: '不行' },
  ],
])('the reply %j has the error %j', (body, error) => {
  expect(readRechargeError(body)).toEqual(error)
})
