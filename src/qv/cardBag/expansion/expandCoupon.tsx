import { asMember } from '@/common/auth/asMember'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { isLost, sureOf } from '@/common/network/sureOf'
import type { ApiError } from '@/common/network/types'
import { oneAtATime } from '@/platform/oneAtATime'
import { mountOverlay } from '@/platform/overlay'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { refreshCardBagList } from '@/qv/cardBag/walletService'
import { showExpanded } from './applyExpandedCoupon'
import { ExpandQuestion } from './ExpandQuestion'
import { ExpandResult } from './ExpandResult'
import { expandCouponApi } from './expandCouponApi'
import { checkShowType } from './expansion'

type Use = (coupon: WalletCoupon) => void

/**
 * Lets the coupon grow and shows it so in the list. False when it is not known whether it has; nothing when it has not.
 * The customer has been told either.
 */
async function claimExpansion(
  coupon: WalletCoupon,
  thresholdAmount: number,
): Promise<WalletCoupon | false | undefined> {
  const { couponCode, activityId, activity, LimitationDesc } = coupon
  const claim = () =>
    asMember((token) => expandCouponApi.claimExpandCoupon({ token, couponCode, activityId, thresholdAmount }))
  try {
    // A packet grows once: asked again, the service says what it has become.
    const grown = (await sureOf(claim, claim))?.data
    if (grown) {
      const expanded: WalletCoupon = {
        ...coupon,
        activityId: grown.activityId,
        activity: grown.activity,
        LimitationDesc: grown.LimitationDesc,
        oldActivityId: activityId,
        oldActivity: activity,
        oldLimitationDesc: LimitationDesc,
        expandedSaleAmount: grown.deductionAmount,
        expandedThreshold: grown.thresholdAmount,
      }
      showExpanded(expanded)
      // The others of its card have stayed as they were.
      return { ...expanded, amount: 1 }
    }
  } catch (error) {
    console.warn('claimExpandCoupon', error)
    showErrorMsg(error as ApiError)
    if (isLost(error)) return false
  }
  // The list says how it is now.
  await refreshCardBagList()
}

function showResult(coupon: WalletCoupon, onUse?: Use) {
  const overlay = mountOverlay(
    <ExpandResult
      coupon={coupon}
      onClosed={() => overlay.destroy()}
      onUse={() => {
        overlay.destroy()
        onUse?.(coupon)
      }}
    />,
  )
}

/** The press on a coupon that can grow: where only its amount changes it grows at once, else the customer chooses. */
export const expandCoupon = oneAtATime(async (coupon: WalletCoupon, onUse?: Use) => {
  const { type, steps } = await checkShowType(coupon, coupon.priceRule)
  // It has grown or gone meanwhile.
  if (type === '') return refreshCardBagList()
  if (type === 'onSit') {
    const expanded = await claimExpansion(coupon, steps[0].thresholdAmount)
    if (expanded) showResult(expanded, onUse)
  }
  if (type !== 'pop') return
  const overlay = mountOverlay(
    <ExpandQuestion
      coupon={coupon}
      steps={steps}
      onClose={() => overlay.destroy()}
      onUse={() => {
        overlay.destroy()
        onUse?.(coupon)
      }}
      onExpand={async (thresholdAmount) => {
        const expanded = await claimExpansion(coupon, thresholdAmount)
        // Without an answer the customer can ask again for what was chosen.
        if (expanded === false) return
        overlay.destroy()
        if (expanded) showResult(expanded, onUse)
      }}
    />,
  )
})
