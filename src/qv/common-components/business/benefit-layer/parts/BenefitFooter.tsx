/*
 * Chooses the button at the foot of the layer by tab. The claim tab gets a button whose text and
 * action follow from the state of its coupons, the acquired tab leads to the card bag if it holds
 * a coupon that was not recalled, and otherwise the button closes the layer.
 */
import { useEffect, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import type { EventOptions } from '@/common/tracking/tracker'
import { type BenefitCoupon, isCouponRecalled } from '@/qv/common-components/business/benefit/benefitCoupon'
import type { BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import {
  buildCouponTrackParams,
  trackBenefitClick,
} from '@/qv/common-components/business/benefit-layer/benefitTracking'
import { getClaimFooterButtonState } from '@/qv/common-components/business/benefit-layer/couponCardState'
import { cardBagAction } from '@/qv/common-components/business/benefit-layer/couponUseAction'
import { CouponFooter } from '@/qv/common-components/business/CouponFooter'

interface BenefitFooterProps {
  tab: BenefitTabKey
  /** Of the tab. */
  coupons: BenefitCoupon[]
  claiming: boolean
  trackOptions?: EventOptions
  onClaim(coupons: BenefitCoupon[]): unknown
  onClose(): void
}

export function BenefitFooter(props: BenefitFooterProps) {
  const { tab, coupons, onClose } = props
  if (tab === 'claim') return <ClaimFooter {...props} />
  // The first coupon not recalled decides where the button leads. If the list is empty or all were
  // recalled, held is falsy and the closing button is used.
  const held = tab === 'acquired' && coupons.find((coupon) => !isCouponRecalled(coupon))
  if (held) return <CouponFooter txt="去查看" onConfirm={() => nav.navigateWithAction(cardBagAction(held))} />
  return <CouponFooter txt="知道了" onConfirm={onClose} />
}

/**
 * Gives the dots that follow the label during a claim. From 3 the count goes to 1, 2 and 3 again,
 * one step every 400 ms, and it is set back to 3 when the waiting ends.
 */
function useLoadingDots(isWaiting: boolean): string {
  const [count, setCount] = useState(3)
  useEffect(() => {
    if (!isWaiting) return setCount(3)
    const timer = setInterval(() => setCount((last) => (last % 3) + 1), 400)
    return () => clearInterval(timer)
  }, [isWaiting])
  return isWaiting ? '.'.repeat(count) : ''
}

function ClaimFooter({ coupons, claiming, trackOptions, onClaim, onClose }: BenefitFooterProps) {
  const { txt, disabled, actionType, claimableCoupons } = getClaimFooterButtonState(coupons, claiming)
  const dots = useLoadingDots(claiming)
  // Looked up by actionType. During a claim there is no handler, so a press cannot send a second
  // request from here.
  const actions = {
    claim() {
      // The label is reported without its dots, so the tracked name does not vary with the
      // animation.
      const params = { buttonname: txt, ...buildCouponTrackParams(claimableCoupons, 'claim') }
      trackBenefitClick('BOTTOM_BUTTON', trackOptions, params)
      return onClaim(claimableCoupons)
    },
    close: onClose,
    disabledToast: () => oru.showToast('暂时不能领券，稍后再试试看哟！'),
    claiming: undefined,
  }
  // During a claim the button is not given its disabled look, even where it is disabled.
  return (
    <CouponFooter
      txt={txt + dots}
      disabled={disabled}
      visualDisabled={disabled && !claiming}
      onDisabledClick={!claiming}
      onConfirm={actions[actionType]}
    />
  )
}
