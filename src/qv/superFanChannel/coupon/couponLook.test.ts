import { expect, test } from 'vitest'
import type { ClaimStatus, CouponConfig } from '@/qv/superFanChannel/wire'
import { type CouponLook, checkTimeInPeriod, couponLook, statusOf } from './couponLook'

const now = 1000
const taken: ClaimStatus = { received: true, continueReceive: false }

test.each<[string, CouponConfig, ClaimStatus | undefined, Partial<CouponLook>]>([
  ['that can be claimed', {}, undefined, { stage: 'open', buttonText: '立即领取', picture: 'before' }],
  ['before its time', { startTime: 1001 }, undefined, { stage: 'closed', buttonText: '暂未开始' }],
  ['after its time', { endTime: 999 }, taken, { stage: 'closed', buttonText: '已结束' }],
  [
    'that was claimed',
    { startTime: 1000 },
    taken,
    { stage: 'claimed', buttonText: '去使用', picture: 'after' },
  ],
  [
    'that was used',
    {},
    { ...taken, spent: 'used' },
    { stage: 'closed', buttonText: '已使用', picture: 'after' },
  ],
  ['that was claimed too long ago', {}, { ...taken, spent: 'expired' }, { buttonText: '已过期' }],
  ['of which there is one more', {}, { received: true, continueReceive: true }, { stage: 'open' }],
])('a coupon %s', (_case, config, status, look) => {
  const block = {
    componentId: 'a',
    componentType: 'NormalCoupon',
    sortNo: 0,
    configObj: { notReceiveBgImg: 'before', receivedBgImg: 'after', ...config },
  }
  expect(couponLook(block, { status, now })).toMatchObject({ isShown: true, ...look })
  expect(couponLook(block, { scanCoupon: { offerType: 'WxPayCoupon' }, status, now }).isShown).toBe(false)
})

test('the halves of a block have a status each, unless the block has one', () => {
  const halves = { leftStatus: taken, rightStatus: {} }
  expect(statusOf(halves, 'LEFT')).toBe(taken)
  expect(statusOf(halves, 'RIGHT')).toBe(halves.rightStatus)
  expect(statusOf({ ...halves, commonStatus: taken }, 'RIGHT')).toBe(taken)
})

test.each([
  ['14:00', '17:00', 14, true],
  ['14:00', '17:00', 17, false],
  ['22:00', '02:00', 23, true],
  ['22:00', '02:00', 1, true],
  ['22:00', '02:00', 12, false],
])('from %s to %s it is %s o’clock: %s', (start, end, hour, isOpen) =>
  expect(checkTimeInPeriod(start, end, new Date(2026, 5, 10, hour).getTime())).toBe(isOpen),
)
