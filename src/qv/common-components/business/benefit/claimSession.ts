import { listOf } from '@/common/base-core/utilities/listOf'
import { type BenefitCoupon, getCouponKey, getCouponKeys } from './benefitCoupon'
import { COUPON_STATUS } from './constants'
import { CLAIM_RESULT, type ClaimEntry, type ClaimResponse, type CouponKeys } from './superBanner'

type EntryMap = Record<string, ClaimEntry>

/**
 * What the customer has done in the benefit layer. The service stops listing a coupon that was claimed and a
 * lottery that was drawn; with this they stay where the customer saw them.
 */
export interface BenefitSession {
  /** The coupons as they were when they were asked for. */
  snapshotCouponMap?: Record<string, BenefitCoupon>
  /** The service's answers, each under every key that it bears. */
  successCouponMap?: EntryMap
  failedCouponMap?: EntryMap
  disabledCouponMap?: EntryMap
  retainedClaimTab?: boolean
  lotterySnapshotCouponMap?: Record<string, BenefitCoupon>
  retainedLotteryTab?: boolean
}

export type ClaimResult = Record<
  'successList' | 'retryableList' | 'disabledList' | 'failedList',
  ClaimEntry[]
>

function sortedLists(response: ClaimResponse) {
  const answer = Array.isArray(response) ? response : (response.data ?? response)
  const body = Array.isArray(answer) ? { couponList: answer } : answer
  const entries = listOf(body.couponList ?? body.resultList)
  if (entries.length === 0)
    return {
      successList: listOf(body.successList ?? body.successCoupons),
      retryableList: listOf(body.retryableList ?? body.failedList ?? body.failedCoupons),
      disabledList: listOf(body.disabledList),
    }
  const withResult = (wanted: number) => entries.filter(({ result }) => Number(result) === wanted)
  return {
    successList: withResult(CLAIM_RESULT.SUCCESS),
    retryableList: withResult(CLAIM_RESULT.RETRYABLE),
    disabledList: withResult(CLAIM_RESULT.DISABLED),
  }
}

export function normalizeClaimResultPayload(response?: ClaimResponse | null): ClaimResult {
  const lists = sortedLists(response ?? {})
  return { ...lists, failedList: [...lists.retryableList, ...lists.disabledList] }
}

export const CLAIM_FAILED_TEXT = '领取失败，请稍后再试'

export function getClaimResultToastTitle({ successList, failedList }: ClaimResult): string {
  if (failedList.length > 0) return CLAIM_FAILED_TEXT
  return successList.length > 0 ? '领券成功' : ''
}

/** The first entry that bears a key keeps it. */
const byEveryKey = (entries: ClaimEntry[]): EntryMap =>
  Object.fromEntries(entries.flatMap((entry) => getCouponKeys(entry).map((key) => [key, entry])).reverse())

const without = (map: EntryMap, removed: EntryMap): EntryMap =>
  Object.fromEntries(Object.entries(map).filter(([key]) => !Object.hasOwn(removed, key)))

export function mergeClaimResult(session: BenefitSession, result: ClaimResult): BenefitSession {
  const success = byEveryKey(result.successList)
  const retryable = byEveryKey(result.retryableList)
  const disabled = byEveryKey(result.disabledList)
  return {
    ...session,
    successCouponMap: { ...session.successCouponMap, ...success },
    failedCouponMap: without({ ...session.failedCouponMap, ...retryable }, { ...success, ...disabled }),
    disabledCouponMap: without({ ...session.disabledCouponMap, ...disabled }, { ...success, ...retryable }),
    retainedClaimTab: true,
  }
}

const byKey = (coupons: BenefitCoupon[]) =>
  Object.fromEntries(coupons.filter(getCouponKey).map((coupon) => [getCouponKey(coupon), coupon]))

export const buildClaimSnapshotSession = (
  session: BenefitSession,
  coupons: BenefitCoupon[],
): BenefitSession => ({
  ...session,
  snapshotCouponMap: { ...session.snapshotCouponMap, ...byKey(coupons) },
})

export const buildLotterySnapshotSession = (
  session: BenefitSession,
  coupons: BenefitCoupon[],
): BenefitSession => ({
  ...session,
  lotterySnapshotCouponMap: byKey(coupons),
  retainedLotteryTab: coupons.length > 0,
})

const areOthers = (one: CouponKeys, other: CouponKeys) =>
  Boolean(one.displayCode && other.displayCode) && String(one.displayCode) !== String(other.displayCode)

/**
 * Several coupons may be of one activity. So the keys are tried one by one, a coupon's own codes first, and an
 * answer that names another coupon does not count for this one.
 */
function outcomeOf(coupon: BenefitCoupon, session: BenefitSession) {
  const maps = [
    [COUPON_STATUS.CLAIMED, session.successCouponMap],
    [COUPON_STATUS.DISABLED, session.disabledCouponMap],
    [COUPON_STATUS.CLAIMABLE, session.failedCouponMap],
  ] as const
  for (const key of getCouponKeys(coupon))
    for (const [status, map] of maps) {
      const entry = map?.[key]
      if (entry && !areOthers(entry, coupon))
        return { status, couponCode: entry.couponCode || coupon.couponCode }
    }
}

export const applyClaimSessionToCoupons = (
  coupons: BenefitCoupon[],
  session: BenefitSession,
): BenefitCoupon[] => coupons.map((coupon) => ({ ...coupon, ...outcomeOf(coupon, session) }))
