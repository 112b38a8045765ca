import { expect, test } from 'vitest'
import { getInitialStateList } from '@/qv/orderDetails/model/progress/steps'
import { getModifyRefundButtons, getterRefundIconName } from '@/qv/orderDetails/model/refunds/afterSales'
import { minute } from '@/qv/orderDetails/model/times'
import { stateOrderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { RefundInfo } from '@/qv/orderDetails/wire/afterSales'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { canAppendOrder } from './appending'
import { getDeliveryTimeInfo } from './deliveryTime'
import { getOrderStatus } from './orderStatus'
import { getTakeoutTimeInfo } from './takeoutTime'

const now = +new Date('2026-06-10T10:00:00')
const after = (minutes: number) => now + minutes * minute
const order = (more: Partial<OrderRecord>) =>
  ({ status: 200, storeCode: 'A', orderDate: now, items: [], ...more }) as OrderRecord

test('a status that this version does not know is said to be unknown and offers nothing', () => {
  const around = { currentType: '0' as const, nowTime: now, cmsData: {}, lines: [], isAITest: false }
  expect(getOrderStatus(order({ status: '212' }), around)).toMatchObject({
    key: undefined,
    icons: [],
    stateList: [],
  })
})

test.each([true, false])(
  'what was paid at a table is cancelled while its customer waits for one: %s',
  (isPreOrdering) => {
    const around = { currentType: '2' as const, nowTime: now, cmsData: {}, lines: [], isAITest: false }
    const { icons } = getOrderStatus(order({ status: 2, isPreOrdering }), around)
    expect(icons?.includes('closePreOrder')).toBe(isPreOrdering)
  },
)

test('a step that was skipped has the time of the next', () => {
  const history = [
    { status: '90', updateDate: now },
    { status: 201, updateDate: after(2) },
  ]
  const times = getInitialStateList('0', 8105, history).stateList.map(({ time }) => time)
  expect(times).toEqual(['10:00', '10:02', '10:02', undefined, undefined])
})

test.each([
  [{ orderDate: after(-9) }, '0', true],
  [{ orderDate: after(-10) }, '0', false],
  [{ bookingDate: after(30), promiseTime: after(30) }, '0', true],
  [{ bookingDate: after(29), promiseTime: after(29) }, '0', false],
  [{ relationOrderId: '1' }, '0', false],
  [{ storeCode: 'B' }, '1', false],
  [{}, '1', true],
  [{}, '2', false],
])('appending to %j with the switch at %s: %s', (given, storeSwitch, can) => {
  expect(canAppendOrder(order(given), now, { storeSwitch, storeCodes: 'AB,A' })).toBe(can)
})

test.each([
  ['after the promised minute', 'A', -0.01, 8, { isTimeout: true, deliveryTime: after(8) }],
  ['at the promised minute', 'A', 0, 8, { isTimeout: false, deliveryTime: now }],
  ['with an estimate that is over too', 'B', -5, -1, { isTimeout: true, deliveryTime: after(3) }],
  ['at a store that makes nothing good', 'C', -5, 8, { isTimeout: false, deliveryTime: after(8) }],
])('a delivery %s', (_case, timeoutType, promised, estimated, told) => {
  const estimate = { deliveryApproximateTime: after(estimated) }
  expect(
    getDeliveryTimeInfo({ timeoutType, promiseTime: after(promised) }, { key: 8105, now, estimate }),
  ).toMatchObject(told)
})

test.each([
  [true, { lightTakeType: '2', promiseTime: now }, { isTimeout: true, takeoutTime: after(7) }],
  [true, { lightTakeType: '3', promiseTime: after(20) }, { isShowTimeCalc: true, isShowBigOrderText: true }],
  [true, { booking: true, bookingDate: after(20) }, { takeoutTime: after(20) }],
  [false, { booking: true, bookingDate: after(20) }, { takeoutTime: after(7) }],
  [false, { lightTakeType: '2', promiseTime: after(5) }, { showLightTakeIcon: true, takeoutTime: after(5) }],
])('pick-up time, by estimates %s: %j', (estimatedTimes, given, told) => {
  stateOrderDetailTraits({ estimatedTimes })
  const sosQueue = { queueCount: 2, sosTime: 1, timeDiff: '7' }
  expect(getTakeoutTimeInfo(given, { key: 9104, now, sosQueue })).toMatchObject(told)
})

const refund = (refundStatus: number, restaurantConfirmResultCode?: string) =>
  ({ refundStatus, restaurantConfirmResultCode }) as RefundInfo

test.each([
  ['2026-06-12T23:59:59', {}, 'applyforAfterSales', ['edit', 'refund']],
  ['2026-06-13T00:00:01', {}, null, ['edit']],
  ['2026-06-18T00:00:01', { partialRefundInfo: refund(2) }, 'merchantConfirmation', ['refund']],
  ['2026-06-10T12:00:00', { fullRefundInfo: refund(1, '1') }, 'refundsInProgress', ['edit', 'refund']],
  ['2026-06-10T12:00:00', { fullRefundInfo: refund(4, '0') }, 'refundsNotAgreed', ['edit']],
])('after-sales at %s with %j', (time, refunds, icon, services) => {
  const done = { ...refunds, completeTime: now, promiseTime: now }
  const at = { nowTime: +new Date(time), refund_switch: true }
  expect(getterRefundIconName({ ...done, ...at })).toBe(icon)
  expect(getModifyRefundButtons({ order: done, ...at, showRefund: true })).toEqual(services)
})
