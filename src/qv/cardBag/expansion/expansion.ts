import { asMember } from '@/common/auth/asMember'
import { yuan } from '@/common/base-core/number'
import { oru } from '@/common/base-core/oru'
import { getExtandValue } from '@/common/base-core/utilities/template'
import type { ExpandStep } from '@/qv/cardBag/claimsWire'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { expandCouponApi } from './expandCouponApi'

export type ExpandQuestion = Pick<WalletCoupon, 'couponCode' | 'activityId'>

const VALID = 500
let cached: { key: string; timestamp: number; result: ExpandStep[] } | undefined

/** Repeated taps on one coupon ask once. Nothing when the question has failed, which has been told. */
export async function queryExpandCouponByCache(question: ExpandQuestion): Promise<ExpandStep[] | undefined> {
  const { couponCode, activityId } = question
  const key = `${couponCode} ${activityId}`
  if (cached?.key === key && Date.now() - cached.timestamp < VALID) return cached.result
  cached = undefined
  try {
    const reply = await asMember((token) =>
      expandCouponApi.queryExpandCoupon({ token, couponCode, activityId }),
    )
    const result = reply?.data?.expandConfig
    if (!reply) return
    const steps = Array.isArray(result) ? result : []
    if (steps.length > 0) cached = { key, timestamp: Date.now(), result: steps }
    return steps
  } catch (error) {
    console.warn('queryExpandCoupon', error)
  }
}

/** The first step of each threshold, the lowest first. */
function distinct(steps: ExpandStep[] = []): ExpandStep[] {
  const first = new Map<number, ExpandStep>()
  for (const step of steps) if (!first.has(step.thresholdAmount)) first.set(step.thresholdAmount, step)
  return [...first.values()].sort((one, other) => one.thresholdAmount - other.thresholdAmount)
}

interface ShowType {
  /**
   * "onSit" grows at once, because nothing changes but the amount; "pop" asks which step it shall be. Empty when it
   * cannot grow, and nothing when nobody knows: the customer has been told.
   */
  type?: 'onSit' | 'pop' | ''
  steps: ExpandStep[]
}

export async function checkShowType(question: ExpandQuestion, threshold?: number): Promise<ShowType> {
  const known = await queryExpandCouponByCache(question)
  if (!known) return { steps: [] }
  const steps = distinct(known)
  if (steps.length === 0) {
    oru.showToast('当前神券无法膨胀')
    return { type: '', steps }
  }
  const isSame = threshold !== undefined && steps.length === 1 && steps[0].thresholdAmount === threshold
  return { type: isSame ? 'onSit' : 'pop', steps }
}

export const buildExpandCouponList = (steps?: ExpandStep[]) =>
  distinct(steps).map(({ thresholdAmount, deductionAmount = 0 }) => ({
    useMoney: Number(yuan(deductionAmount)),
    useRule: `满${yuan(thresholdAmount)}可用`,
    thresholdAmount,
  }))

/** The texts of the question. */
export function calculatePopData(coupon: WalletCoupon, steps: ExpandStep[]) {
  const { priceRule, salePrice } = coupon
  const profile = getExtandValue(coupon as object, 'expandProfileInfo', '券', {})
  const range: unknown = profile?.deductionAmountRange
  const largest = Math.max(0, ...(Array.isArray(range) ? range.map(Number) : []))
  const price = salePrice ? yuan(salePrice) : '--'
  return {
    maxMoney: largest ? largest / 100 : '--',
    couponList: buildExpandCouponList(steps),
    ownerRule: priceRule ? `满${yuan(priceRule)}可用` : '',
    salePrice: price,
    couponRuleName: salePrice ? `1张「¥${price}神券」` : '1张神券',
  }
}
