import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { CouponItem } from '@/qv/common-components/advanced/coupon-item/CouponItem'
import type {
  CouponItemProps,
  CouponMotionProps,
} from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import { type CardPlace, trackRules, trackUse } from './centreTracking'
import { couponCard, isDrainage, type ShownCoupon } from './couponCard'
import { Twinkle } from './parts/Twinkle'

/** What the cards hand back to the list's owner. */
export interface CouponTaps {
  /** Using the coupon begins here. */
  onCheckIsBackup(coupon: ShownCoupon): unknown
  onCancelCoupon(coupon: ShownCoupon): unknown
  /** It leads to a class of the menu. */
  onClickParticipate(coupon: ShownCoupon): unknown
  onShowUseRule(coupon: ShownCoupon): unknown
  /** It is still to be claimed. */
  onClaim?(coupon: ShownCoupon): unknown
}

interface CouponItemOfTable extends CouponMotionProps {
  coupon: ShownCoupon
  place: CardPlace
  taps: CouponTaps
  /** What an offer's button says, and its price in V-gold. */
  offer?: Pick<CouponItemProps, 'exchange_statu_name' | 'gold' | 'displayGroupType'>
  /** Draws the eye to the card once. */
  twinkles?: boolean
}

/** One coupon of the discount centre: used, taken off again or claimed by its button. */
export const DiscountCenterCouponItem = memo(function DiscountCenterCouponItem(props: CouponItemOfTable) {
  const { coupon, place, taps, offer, twinkles, ...motion } = props
  const apply = useOneAtATime(async (type: '立即使用' | '加号') => {
    trackUse(place, coupon, type)
    await taps.onCheckIsBackup(coupon)
  })
  function cancel() {
    trackUse(place, coupon)
    return taps.onCancelCoupon(coupon)
  }
  function onSelect() {
    if (coupon.claimMeta?.isPending) return taps.onClaim?.(coupon)
    if (isDrainage(coupon)) return taps.onClickParticipate(coupon)
    return coupon.used ? cancel() : apply('立即使用')
  }
  const again = () => void apply('加号')
  return (
    <View style={styles.card}>
      <CouponItem
        {...couponCard(coupon)}
        {...offer}
        {...motion}
        answersAtButton
        onSelect={() => void onSelect()}
        onPlus={again}
        onMinus={() => void taps.onCancelCoupon(coupon)}
        onClickImage={coupon.type === 2 && coupon.couponCode ? again : undefined}
        onShowDetail={() => {
          trackRules(place, coupon)
          taps.onShowUseRule(coupon)
        }}
      />
      {twinkles && <Twinkle />}
    </View>
  )
})

const styles = StyleSheet.create({
  card: { borderRadius: ypx(8), backgroundColor: colors.surface },
})
