/**
 * Leads a claim from the tap to its end. While it runs the customer goes on seeing the list as it was; the new
 * one is first laid out unseen, so that the packets know where to fly.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { useOneAtATime } from '@/platform/oneAtATime'
import { DEFAULT_MAX_TARGETS } from '@/qv/common-components/common/coupon-claim-motion/timing'
import type { ClaimMotionHandle } from '@/qv/common-components/common/coupon-claim-motion/useClaimMotion'
import {
  CLAIM_GROUP_TYPE,
  type ClaimActivity,
  type ClaimGroup,
  claimTextsOf,
} from '@/qv/ordering-shared/claimActivities'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

export interface ClaimState<Coupon, Model> {
  claimingActivityKeys: string[]
  visibleGroup?: ClaimGroup<Coupon, Model>
  measureGroup?: ClaimGroup<Coupon, Model>
  targetIds: string[]
}

export interface Claim<Coupon, Model> {
  group: ClaimGroup<Coupon, Model>
  activities: ClaimActivity<Coupon, Model>[]
}

/** The ways of ordering each have a service of their own that gives the coupons out. */
export interface ClaimService<Coupon, Model> {
  /** A group as the latest answer has it. */
  groupNow(type: string): ClaimGroup<Coupon, Model> | null
  /** `refreshPromise` ends when the lists show what was won. */
  claim(claim: Claim<Coupon, Model>): Promise<{
    successCount: number
    /** Off without an answer. */
    confirmed: boolean
    allFailed: boolean
    refreshPromise?: Promise<unknown>
  }>
  /** For more coupons than can be shown on their way; the lists show them in the end. */
  claimQuietly(claim: Claim<Coupon, Model>): Promise<{ success: boolean; successCount: number }>
}

const idle = { claimingActivityKeys: [], targetIds: [] }

export const getClaimActivityMotionTargetId = (
  activity: { bundleCode?: string },
  item: { displayCode?: string },
) => `${activity.bundleCode}:${item.displayCode}`

const pendingOf = <Coupon, Model>({ activities }: Claim<Coupon, Model>) =>
  activities.flatMap(({ pendingItems }) => pendingItems)

/** What the refreshed list shows of the coupons that were asked for, by activity. */
function winningsOf<Coupon, Model>(
  { group, activities }: Claim<Coupon, Model>,
  service: ClaimService<Coupon, Model>,
) {
  const finalGroup = service.groupNow(group.displayGroupType ?? '') ?? group
  const held = finalGroup.activities.flatMap((each) =>
    each.claimedItems.map((item) => getClaimActivityMotionTargetId(each, item)),
  )
  const won = activities
    .map((activity) => {
      const asked = activity.pendingItems.map((item) => getClaimActivityMotionTargetId(activity, item))
      const targetIds = asked.filter((id) => held.includes(id))
      return {
        id: activity.activityKey,
        sourceId: activity.activityKey,
        targetIds,
        expectedCount: targetIds.length,
      }
    })
    .filter(({ expectedCount }) => expectedCount > 0)
  return { finalGroup, won, targetIds: won.flatMap(({ targetIds }) => targetIds) }
}

function tellShortfall<Coupon, Model>(claim: Claim<Coupon, Model>, successCount: number) {
  const failed = pendingOf(claim).length - successCount
  if (successCount === 0) toastInMiddle(claimTextsOf(claim.group.displayGroupType).failure)
  else if (failed > 0) toastInMiddle(`已领取${successCount}张，另有${failed}张领取失败`)
}

export function useClaims<Coupon, Model>(service: ClaimService<Coupon, Model>) {
  const claimMotionRef = useRef<ClaimMotionHandle>(null)
  const [state, setState] = useState<ClaimState<Coupon, Model>>(idle)
  const change = (fields: Partial<ClaimState<Coupon, Model>>) => setState((now) => ({ ...now, ...fields }))

  function cancelClaimMotion(reason: string) {
    claimMotionRef.current?.cancel(reason)
    change({ visibleGroup: undefined, measureGroup: undefined, targetIds: [] })
  }
  useEffect(() => () => void claimMotionRef.current?.cancel('unmount'), [])

  async function claimCouponsWithMotion(claim: Claim<Coupon, Model>, motion: ClaimMotionHandle) {
    const groups = claim.activities.map(({ activityKey: id, pendingCount }) => ({
      id,
      sourceId: id,
      expectedCount: pendingCount,
    }))
    const isBatch = groups.length > 1
    const { accepted, token } = motion.beginClaim(isBatch ? { groups } : groups[0])
    if (!accepted) return
    const result = await service.claim(claim)
    // Without an answer the refreshed list is the judge.
    if (!result.confirmed || !result.allFailed) await result.refreshPromise
    const { finalGroup, won, targetIds } = winningsOf(claim, service)
    const successCount = Math.max(result.successCount, targetIds.length)
    if (motion.getActive()?.token !== token) return tellShortfall(claim, successCount)

    let isCelebrated = false
    if (won.length === 0)
      await motion.rejectClaimAfterPrelude(token, {
        reason: successCount ? 'refresh-failed' : 'exchange-failed',
      })
    else {
      motion.reconcileClaim(token, isBatch ? { groups: won } : won[0])
      const end = await motion.resolveClaim(token, {
        targetIds,
        groups: won,
        prepareTargets: () => change({ measureGroup: finalGroup, targetIds }),
        commitTargets: () => change({ visibleGroup: finalGroup }),
      })
      isCelebrated = end.status === 'completed' || end.status === 'stale'
    }
    if (successCount < pendingOf(claim).length) tellShortfall(claim, successCount)
    else if (!isCelebrated) toastInMiddle(claimTextsOf(claim.group.displayGroupType).success)
  }

  async function claimAllCouponsWithoutMotion(claim: Claim<Coupon, Model>, motion: ClaimMotionHandle | null) {
    motion?.preserveCurrentScrollPosition()
    const { success, successCount } = await service.claimQuietly(claim)
    setState(idle)
    if (success) await motion?.showSuccessToast({ count: successCount, duration: 2000 })
    else tellShortfall(claim, successCount)
  }

  async function exchangeForGold(claim: Claim<Coupon, Model>) {
    const result = await service.claim(claim)
    await result.refreshPromise
    const texts = claimTextsOf(CLAIM_GROUP_TYPE.GOLD)
    const isWon = !result.allFailed || winningsOf(claim, service).won.length > 0
    const other = result.confirmed ? texts.failure : '网络异常，暂时无法确认是否兑换成功，请稍后查看'
    toastInMiddle(isWon ? texts.success : other)
  }

  const claimNow = useOneAtATime(async (claim: Claim<Coupon, Model>) => {
    const motion = claimMotionRef.current
    const { group, activities } = claim
    setState({
      ...idle,
      visibleGroup: group,
      claimingActivityKeys: activities.map(({ activityKey }) => activityKey),
    })
    try {
      if (group.displayGroupType === CLAIM_GROUP_TYPE.GOLD) await exchangeForGold(claim)
      else if (motion && pendingOf(claim).length <= DEFAULT_MAX_TARGETS)
        await claimCouponsWithMotion(claim, motion)
      else await claimAllCouponsWithoutMotion(claim, motion)
      return true
    } finally {
      setState(idle)
    }
  })
  const claimActivities = useCallback(async (claim: Claim<Coupon, Model>) => {
    if (!(await claimNow(claim))) toastInMiddle('正在领取，请稍候再试')
  }, [])

  return { state, claimMotionRef, claimActivities, cancelClaimMotion }
}

export type Claims<Coupon, Model> = ReturnType<typeof useClaims<Coupon, Model>>
