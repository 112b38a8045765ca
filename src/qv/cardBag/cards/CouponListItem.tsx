import { memo, useCallback } from 'react'
import { tracker } from '@/common/tracking/tracker'
import { eventCenter } from '@/platform/events'
import { FILTER_TAGS } from '@/qv/cardBag/constants'
import { pullUpFullScreen } from '@/qv/cardBag/pullUpFullScreen'
import { tabSelectedItem, wallet } from '@/qv/cardBag/state'
import { walletApi } from '@/qv/cardBag/WalletApi'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { AnimatedCouponItem } from './AnimatedCouponItem'
import { type CardType, CouponCard } from './CouponCard'

declare module '@/platform/events' {
  interface AppEvents {
    /** The rules of a coupon are to be shown. */
    CARDBAG_SHOWRULE: [rule: RuleText]
  }
}

export interface RuleText {
  desc: string
  realCouponCode: string
  activityId: string
}

interface CouponListItemProps {
  data: WalletCoupon
  type?: CardType
  onUse?(coupon: WalletCoupon): void
}

/** The names under which a tap on a card is reported. */
function placeOfCard() {
  const { filterList, filterTag } = wallet()
  const filtertabname = filterList.find(({ tagKey }) => tagKey === filterTag)?.tagName
  return {
    brandname: tabSelectedItem()?.label,
    ...(filterTag !== FILTER_TAGS.ALL && filtertabname && { filtertabname }),
  }
}

async function showRules({ activityId, realCouponCode }: WalletCoupon) {
  try {
    const { activityDesc } = await walletApi.queryActivityDesc(activityId)
    if (activityDesc)
      eventCenter.trigger('CARDBAG_SHOWRULE', { desc: activityDesc, realCouponCode, activityId })
  } catch (error) {
    // The request has told it.
    console.warn('showRules', error)
  }
}

/** A coupon of a list, with what happens at its rules and its code. */
export const CouponListItem = memo(function CouponListItem({
  data,
  type = 'coupon',
  onUse,
}: CouponListItemProps) {
  const onRuleClick = useCallback(() => {
    const { activityId, realCouponCode } = data
    tracker.onClickEvent(
      'couponpackage_couponusagerules',
      { c_i_id: activityId, activityID: activityId, ...placeOfCard() },
      { id: realCouponCode },
    )
    if (type === 'coupon') void showRules(data)
  }, [data, type])
  return (
    <AnimatedCouponItem isAnimate={data.isAnimate || data.animate}>
      <CouponCard
        couponInfo={data}
        type={type}
        onRuleClick={onRuleClick}
        onQRClick={pullUpFullScreen}
        onUse={onUse}
      />
    </AnimatedCouponItem>
  )
})
