/*
 * Wraps a card of any kind with what the list needs around it: an outer view that can be measured
 * for scrolling, exposure tracking inside that, and the flash directly around the card. It holds
 * no state, and the highlight is switched from outside.
 */
import type { ReactNode, Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { EventOptions } from '@/common/tracking/tracker'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import type { BenefitTabKey } from '@/qv/common-components/business/benefit/constants'
import { buildBenefitCouponExposeInfo } from '@/qv/common-components/business/benefit-layer/benefitTracking'
import { COUPON_HIGHLIGHT_DURATION } from '@/qv/common-components/business/benefit-layer/useCouponHighlight'
import { FlashAnimation } from '@/qv/common-components/common/FlashAnimation'
import { ExView } from '@/qv/common-components/common/tracker/ExView'

interface TrackedCouponProps {
  /**
   * Must reach the outer view, since its measured position is what the list scrolls to.
   */
  ref: Ref<View>
  anchorId: string
  coupon: BenefitCoupon
  tab: BenefitTabKey
  index: number
  isHighlighted: boolean
  trackOptions?: EventOptions
  children: ReactNode
}

/** A card's place in the list: it can be scrolled to, is reported when seen, and flashes. */
export function TrackedCoupon({
  ref,
  anchorId,
  coupon,
  tab,
  index,
  isHighlighted,
  ...props
}: TrackedCouponProps) {
  // Without a highlight the flash is paused, not removed, so the card stays mounted when it starts
  // or stops. Its duration is the constant after which the highlight hook clears the anchor, so
  // both end together.
  return (
    <View ref={ref} id={anchorId}>
      <ExView
        expInfo={buildBenefitCouponExposeInfo(coupon, tab, index, props.trackOptions)}
        threshold={0.5}
        duration={1000}
      >
        <FlashAnimation
          animation_play_state={isHighlighted ? 'running' : 'paused'}
          animated_duration={COUPON_HIGHLIGHT_DURATION}
          animation_view_loading_completed
          styles={styles.ground}
        >
          {props.children}
        </FlashAnimation>
      </ExView>
    </View>
  )
}

const styles = StyleSheet.create({
  ground: { borderRadius: rpx(16) },
})
