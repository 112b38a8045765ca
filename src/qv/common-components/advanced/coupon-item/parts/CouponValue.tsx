import { useRef } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import {
  type CouponItemProps,
  costsGold,
  RED_PACKET,
} from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import { calculateExpiryCountdown } from '@/qv/common-components/advanced/coupon-item/expiry'
import vGold from '@/qv/common-components/advanced/coupon-item/img/vGold.svg'
import { useExpiry } from '@/qv/common-components/advanced/coupon-item/useExpiry'
import { PriceScrollAnimation } from '@/qv/common-components/common/animation/PriceScrollAnimation'

/** What the coupon is worth, or what it costs. */
export function CouponValue(card: CouponItemProps) {
  const { benefitPointA, benefitPointB } = card
  const gold = costsGold(card) && card.gold
  if (card.type === RED_PACKET || !(gold || benefitPointA || benefitPointB)) return <PriceValue {...card} />
  if (gold)
    return (
      <View style={styles.gold}>
        <Text style={styles.headline}>{gold}</Text>
        <Image source={{ uri: vGold }} accessibilityLabel="V金" style={styles.coin} />
      </View>
    )
  return (
    <View style={styles.line}>
      <Text style={styles.headline}>{String(benefitPointA ?? '').slice(0, 6)}</Text>
      <Text numberOfLines={1} style={styles.condition}>
        {benefitPointB?.slice(0, 12)}
      </Text>
    </View>
  )
}

function PriceValue(card: CouponItemProps) {
  const { salePrice, saleDiscount, redPacketThresholdText, redPacketDiscountDescription } = card
  return (
    <>
      <View style={styles.line}>
        {!!salePrice && (
          <PriceScrollAnimation
            price={salePrice}
            repeatLength={1}
            duration={1000}
            animatePriceList={card.animatePriceList}
            onAnimateEnd={card.onAnimateEnd}
          />
        )}
        {!!saleDiscount && <Text style={styles.headline}>{saleDiscount}折</Text>}
        <Text numberOfLines={1} style={styles.condition}>
          {redPacketThresholdText}
        </Text>
      </View>
      {!!redPacketDiscountDescription && <Text style={styles.chip}>{redPacketDiscountDescription}</Text>}
    </>
  )
}

/** The only part of a card that is drawn again every second. */
export function TimeLine(card: CouponItemProps) {
  const line = useRef<Text>(null)
  const countdown = useExpiry(calculateExpiryCountdown, card, line)
  return (
    <Text ref={line} numberOfLines={1} style={[styles.time, !!countdown && styles.urgent]}>
      {countdown ?? card.timePeriod}
    </Text>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'baseline', gap: rpx(8) },
  gold: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  coin: { width: rpx(32), height: rpx(32) },
  headline: { fontSize: rpx(40), lineHeight: rpx(56), fontWeight: '600', color: colors.kitRed },
  condition: { flexShrink: 1, fontSize: rpx(22), color: colors.kitRed },
  chip: {
    alignSelf: 'flex-start',
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    backgroundColor: '#FFF1EB',
    fontSize: rpx(20),
    color: colors.kitRed,
  },
  time: {
    height: rpx(32),
    fontSize: rpx(22),
    lineHeight: rpx(32),
    color: '#888888',
    fontVariant: ['tabular-nums'],
  },
  urgent: { color: colors.kitRed },
})
