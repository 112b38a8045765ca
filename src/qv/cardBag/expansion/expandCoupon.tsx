import { asMember } from '@/common/auth/asMember'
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

/** Lets the coupon grow and shows it so in the list; answers whether that is known to have happened. */
async function claimExpansion(
  coupon: WalletCoupon,
  thresholdAmount: number,
): Promise<WalletCoupon | undefined> {
  const { couponCode, activityId, activity, LimitationDesc } = coupon
  try {
    const reply = await asMember((token) =>
      expandCouponApi.claimExpandCoupon({ token, couponCode, activityId, thresholdAmount }),
    )
    const grown = reply?.data
    if (grown) {
      const expanded: WalletCoupon = {
        ...coupon,
        ...{ activityId: grown.activityId, activity: grown.activity, LimitationDesc: grown.LimitationDesc },
        ...{ oldActivityId: activityId, oldActivity: activity, oldLimitationDesc: LimitationDesc },
        ...{ expandedSaleAmount: grown.deductionAmount, expandedThreshold: grown.thresholdAmount },
      }
      showExpanded(expanded)
      return expanded
    }
  } catch (error) {
    console.warn('claimExpandCoupon', error)
  }
  // It may have grown all the same: the list says how it is now.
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
  // It has grown or gone meanwhile, or nobody knows.
  if (!type) return refreshCardBagList()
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
        overlay.destroy()
        if (expanded) showResult(expanded, onUse)
      }}
    />,
  )
})
