/*
 * Draws a lottery as one wide picture that can be pressed to take part, with a veil, a stamp and
 * the result text laid over it after a loss. Two separate flags of the coupon steer it:
 * lotteryButtonVisible decides whether a press counts, lotteryDisabled whether the veil is shown.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import { Stamp } from '@/qv/common-components/business/Stamp'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'

interface LotteryActivityCardProps {
  coupon: BenefitCoupon
  highlight: boolean
  onPress(): void
}

/** A lottery that waits to be drawn, or was lost. */
export function LotteryActivityCard({ coupon, highlight, onPress }: LotteryActivityCardProps) {
  // Without a result text the label falls back to the invitation to draw. The lottery's own
  // picture goes before the coupon's general one.
  return (
    <Pressable
      role="button"
      aria-label={coupon.lotteryResultText || '去抽奖'}
      disabled={!coupon.lotteryButtonVisible}
      style={[styles.card, highlight && styles.highlighted]}
      onPress={onPress}
    >
      <QVNetImage
        src={coupon.lotteryImageUrl || coupon.imageUrl}
        mode="aspectFill"
        newBgImage
        style={styles.picture}
      />
      {coupon.lotteryDisabled && (
        <View style={[StyleSheet.absoluteFill, styles.veil]}>
          <Stamp text="未中奖" color="#888888" size={94} style={styles.stamp} />
          <Text style={styles.result}>{coupon.lotteryResultText}</Text>
        </View>
      )}
    </Pressable>
  )
}

/**
 * The picture and the veil have no radius of their own, so the card's hidden overflow is what
 * rounds their corners. The result's radius is half its line height of 64, which makes it a pill.
 */
const styles = StyleSheet.create({
  card: { borderRadius: rpx(16), backgroundColor: colors.surface, overflow: 'hidden' },
  highlighted: { opacity: 0.86 },
  picture: { width: '100%', height: rpx(308) },
  veil: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(255, 255, 255, 0.62)' },
  stamp: { top: rpx(36), right: rpx(12) },
  result: {
    paddingHorizontal: rpx(28),
    borderRadius: rpx(32),
    backgroundColor: 'rgba(0, 0, 0, 0.56)',
    fontSize: rpx(26),
    lineHeight: rpx(64),
    color: colors.surface,
  },
})
