import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { oru } from '@/common/base-core/oru'
import type { ExpandStep } from '@/qv/cardBag/claimsWire'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { applyExpandedCoupon } from './applyExpandedCoupon'
import { expandCouponApi } from './expandCouponApi'
import { buildExpandCouponList, calculatePopData, checkShowType } from './expansion'

const same = (couponCode: string) => ({
  couponCode,
  realCouponCode: `real ${couponCode}`,
  validStartTime: 1,
  validEndTime: 2,
})

const packet = {
  ...same('A'),
  activityId: 'new',
  activity: '大神券',
  LimitationDesc: '新规则',
  oldActivityId: 'old',
  oldActivity: '神券',
  oldLimitationDesc: '',
  amount: 3,
  sameCoupon: [same('A'), same('B'), same('C')],
  canExpand: true,
  DiscountPrice: 5,
  priceRule: 5000,
  expandedSaleAmount: 1250,
  expandedThreshold: 9900,
} as WalletCoupon

test('one of several identical packets grows; the rest keep their old terms and the next code', () => {
  const other = { ...packet, couponCode: 'X', animate: true }
  const [first, expanded, rest] = applyExpandedCoupon([other, packet], packet, 1)
  expect(first.animate).toBeUndefined()
  expect(expanded).toMatchObject({ couponCode: 'A', amount: 1, DiscountPrice: 12.5, priceRule: 9900 })
  expect([expanded.canExpand, expanded.isExpanded, expanded.sameCoupon]).toEqual([false, true, undefined])
  expect(rest).toMatchObject({
    ...same('B'),
    amount: 2,
    activityId: 'old',
    activity: '神券',
    LimitationDesc: '新规则',
    canExpand: true,
    priceRule: 5000,
    animate: true,
    sameCoupon: [same('B'), same('C')],
  })
  expect(applyExpandedCoupon([{ ...packet, amount: 1 }], { ...packet, amount: 1 }, 0)).toHaveLength(1)
})

const steps: ExpandStep[] = [
  { thresholdAmount: 5000, deductionAmount: 900 },
  { thresholdAmount: 3000, deductionAmount: 600 },
  { thresholdAmount: 3000, deductionAmount: 700 },
]

test('the steps are offered once for each threshold, the lowest first', () => {
  expect(buildExpandCouponList(steps).map(({ useMoney, useRule }) => [useMoney, useRule])).toEqual([
    [6, '满30可用'],
    [9, '满50可用'],
  ])
  expect(buildExpandCouponList(undefined)).toEqual([])
})

test('the question names the largest amount, or says that none is known', () => {
  const profile = JSON.stringify({ deductionAmountRange: [900, 3000] })
  const known = { ...packet, salePrice: 500, expandProfileInfo: profile }
  expect(calculatePopData(known, steps)).toMatchObject({
    maxMoney: 30,
    ownerRule: '满50可用',
    couponRuleName: '1张「¥5神券」',
  })
  expect(calculatePopData({ ...packet, priceRule: undefined }, steps)).toMatchObject({
    maxMoney: '--',
    ownerRule: '',
    couponRuleName: '1张神券',
  })
})

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 't', su: { userCode: '1' } } as never)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('a repeated tap asks once, and another coupon never gets its answer', async () => {
  const answers: Record<string, ExpandStep[]> = { A: steps, B: [steps[0]], C: [] }
  const ask = vi
    .spyOn(expandCouponApi, 'queryExpandCoupon')
    .mockImplementation(async ({ couponCode }) => ({ data: { expandConfig: answers[couponCode] } }))
  const toast = vi.spyOn(oru, 'showToast').mockResolvedValue(undefined as never)
  const check = async (couponCode: string, threshold?: number) =>
    (await checkShowType({ couponCode, activityId: '1' }, threshold)).type

  expect([await check('A', 3000), await check('A', 3000)]).toEqual(['pop', 'pop'])
  expect(ask).toHaveBeenCalledTimes(1)
  expect([await check('B', 5000), await check('B', 3000), await check('B')]).toEqual(['onSit', 'pop', 'pop'])
  expect(await check('C')).toBe('')
  expect(toast).toHaveBeenCalledWith('当前神券无法膨胀')
  vi.advanceTimersByTime(600)
  await check('B')
  expect(ask).toHaveBeenCalledTimes(4)
})
