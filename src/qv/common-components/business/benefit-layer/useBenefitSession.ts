/*
 * Runs the two actions that change a customer's benefits, claiming coupons and leaving for a
 * lottery, and keeps a session that records both. An action first stores a snapshot of the
 * coupons, then calls the service or navigates, and the parent is asked for fresh data with the
 * session attached. The result of a lottery is fetched when the customer comes back, through
 * returnFromLottery. What was claimed gathers in a ref until takeClaimed empties it.
 */
import { useRef, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { sureOf } from '@/common/network/sureOf'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import {
  type BenefitSession,
  buildClaimSnapshotSession,
  buildLotterySnapshotSession,
  CLAIM_FAILED_TEXT,
  getClaimResultToastTitle,
  mergeClaimResult,
  normalizeClaimResultPayload,
} from '@/qv/common-components/business/benefit/claimSession'
import type { BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import type { ClaimEntry } from '@/qv/common-components/business/benefit/superBanner'
import { appendQueryParam, buildRedeemNavigateAction } from '@/qv/common-components/business/linkAction'
import { buildCouponTrackParams, trackBenefitClick } from './benefitTracking'
import type { BenefitLayerProps, BenefitRefreshRequest } from './layerProps'

type Refresh = Pick<BenefitRefreshRequest, 'reason' | 'sourceTab' | 'data'>

/** Claiming and drawing, and the memory of both, which outlasts the layer's closing. */
export function useBenefitSession(props: BenefitLayerProps, activeTab: BenefitTabKey) {
  const { orderId, channelId, apiConfig } = props
  const [session, setSession] = useState<BenefitSession>({})
  const [isClaiming, setClaiming] = useState(false)
  // The handlers go on after an await, when the values of their own render may be old, so they
  // read through this.
  const latest = useLatest({ session, activeTab, ask: props.onRequestBenefitRefresh })
  /** Since the layer was opened, each coupon once. */
  const claimed = useRef(new Map<string, ClaimEntry>())
  /** The display code of the lottery that the customer has left for. */
  const awayFor = useRef<string>(undefined)
  /** Back from there, until the result has come: the card still invites to a draw that is over. */
  const awaitsResult = useRef(false)

  // Writes to the ref at once and not just to the state, so a change or refresh that follows
  // before the next render builds on the new session.
  function remember(change: (session: BenefitSession) => BenefitSession) {
    latest.current.session = change(latest.current.session)
    setSession(latest.current.session)
  }

  // The session and tab are taken at the moment of asking. Without a callback the answer is
  // undefined, which returnFromLottery does not treat as a refusal.
  async function refresh(request: Refresh) {
    const { session: sessionState, activeTab, ask } = latest.current
    return ask?.({ orderId, activeTab, timestamp: Date.now(), sessionState, ...request })
  }

  const handleClaim = useOneAtATime(async (coupons: BenefitCoupon[]) => {
    // Coupons without a display code are left out of the request. If none remain, the customer is
    // told so and nothing is sent.
    const displayCodes = coupons.map(({ displayCode }) => displayCode).filter(Boolean)
    if (!orderId) return void oru.showToast('订单ID为空，无法领券')
    if (displayCodes.length === 0) return void oru.showToast('暂无可领取优惠券')
    remember((known) => buildClaimSnapshotSession(known, coupons))
    setClaiming(true)
    try {
      const claim = () => apiConfig.claimCoupons({ orderId, displayCodes, channelId })
      // Asked again for what was claimed, the service names the same coupons.
      const result = normalizeClaimResultPayload(await sureOf(claim, claim))
      remember((known) => mergeClaimResult(known, result))
      for (const entry of result.successList) {
        // The first code that is not empty identifies the coupon, so claiming it again replaces
        // its entry. An entry without any of the three is not kept.
        const key = entry.couponCode || entry.displayCode || entry.benefitKey
        if (key) claimed.current.set(key, entry)
      }
      const title = getClaimResultToastTitle(result)
      if (title) oru.showToast(title)
      // Also asked for when nothing was claimed, with another reason: one success among three
      // coupons gives claimSuccess, none gives claimFinished. The wait keeps isClaiming on until
      // the parent has answered.
      await refresh({
        reason: result.successList.length > 0 ? 'claimSuccess' : 'claimFinished',
        sourceTab: 'claim',
        data: {
          successCoupons: result.successList,
          failedCoupons: result.failedList,
          retryableCoupons: result.retryableList,
          disabledCoupons: result.disabledList,
        },
      })
    } catch (error) {
      console.warn('[BenefitLayer] 领券失败', error)
      oru.showToast(CLAIM_FAILED_TEXT)
    }
    // Reached after a failure too, because the catch above does not throw again.
    setClaiming(false)
  })

  const handleLotteryClick = useOneAtATime(async (chosen: BenefitCoupon, all: BenefitCoupon[]) => {
    if (awaitsResult.current) return
    trackBenefitClick('COUPON', props.trackOptions, buildCouponTrackParams([chosen], 'lottery'))
    const link = chosen.superBannerlotteryCampaignPageLinkObj?.appLinkUrl ?? ''
    // A missing link becomes an empty one, for which no action is built, and the customer gets the
    // toast instead.
    const action = buildRedeemNavigateAction(appendQueryParam(link, 'superBannerOrderId', orderId))
    if (!action) return void oru.showToast('活动暂不可用')
    remember((known) => buildLotterySnapshotSession(known, all))
    // Set before the navigation starts, so a return is recognised even if it comes before the
    // promise settles.
    awayFor.current = chosen.displayCode
    try {
      await nav.navigateWithAction(action)
    } catch (error) {
      console.warn('[BenefitLayer] 抽奖跳转失败', error)
      // The customer did not leave, so a later return to the layer must not fetch a result.
      awayFor.current = undefined
      oru.showToast('活动暂不可用')
    }
  })

  /** For a customer who was at a lottery: fetches what came of it, and then tells which one it was. */
  function returnFromLottery(onRefreshed: (displayCode: string) => void): boolean {
    const displayCode = awayFor.current
    if (displayCode === undefined) return false
    // Cleared at once, so a second call for the same trip gives false.
    awayFor.current = undefined
    awaitsResult.current = true
    // Not awaited: the caller learns immediately that a lottery was visited, and onRefreshed
    // follows later unless the parent answers false or the refresh fails.
    refresh({ reason: 'lotteryReturn', sourceTab: 'lottery' })
      .then((answer) => answer !== false && onRefreshed(displayCode))
      .catch((error) => console.warn('[BenefitLayer] 抽奖结果刷新失败', error))
      .finally(() => {
        // Runs after a failed refresh as well, or the lottery cards would ignore presses from then
        // on.
        awaitsResult.current = false
      })
    return true
  }

  // Hands over the claimed coupons and forgets them, so a second call gives an empty list until
  // something new is claimed.
  function takeClaimed(): ClaimEntry[] {
    const coupons = [...claimed.current.values()]
    claimed.current.clear()
    return coupons
  }

  return { session, isClaiming, handleClaim, handleLotteryClick, returnFromLottery, takeClaimed }
}
