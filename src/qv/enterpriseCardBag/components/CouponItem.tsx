import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { CouponBlinkLayer } from '@/qv/common-components/business/CouponBlinkLayer'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { EnterpriseCoupon } from '@/qv/enterpriseCardBag/wire'
import { Sep } from './Sep'
import { Tags } from './Tags'

interface CouponItemProps {
  coupon: EnterpriseCoupon
  /** The link that led here was about this one. */
  isMeant: boolean
  onOpen(): void
  onUse(): void
}

const tagsOf = ({ isNew, leftCnt = 1, couponTags = [] }: EnterpriseCoupon) => [
  ...(isNew ? [{ text: '新', look: 'red' as const }] : []),
  ...(leftCnt > 1 ? [{ text: `可用${leftCnt}次`, look: 'orange' as const }] : []),
  ...couponTags.map((text) => ({ text, look: 'outline' as const })),
]

/** A coupon of the wallet's list. */
export function CouponItem({ coupon, isMeant, onOpen, onUse }: CouponItemProps) {
  const [isBlinking, setBlinking] = useState(isMeant)
  const { activity, amountText = '', pictureUrlStr, LimitationDesc, validStartTime, validEndTime } = coupon
  const isUsable = coupon.inDateRange && coupon.inTimeRange
  return (
    <View role="group" aria-label={activity} style={styles.card}>
      <Pressable role="button" aria-label={`查看${activity}`} style={styles.main} onPress={onOpen}>
        <NetworkImage src={pictureUrlStr} mode="aspectFill" style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {activity}
          </Text>
          <Tags tags={tagsOf(coupon)} />
          <Text numberOfLines={1} style={styles.time}>
            {formatTime(validStartTime, 'yyyy.MM.dd')}-{formatTime(validEndTime, 'yyyy.MM.dd')}
          </Text>
        </View>
        <Text style={[styles.amount, amountText.length > 4 && styles.longAmount]}>{amountText}</Text>
      </Pressable>
      <Sep ground={colors.page} />
      <View style={styles.foot}>
        <Pressable role="button" aria-label={`${activity}的使用规则`} style={styles.rule} onPress={onOpen}>
          <Text numberOfLines={1} style={styles.ruleText}>
            {LimitationDesc}
          </Text>
          <QVIcon type="arrow-right" size={22} color={colors.textFaint} />
        </Pressable>
        <Pressable
          role="button"
          aria-label={`去使用${activity}`}
          style={[styles.use, !isUsable && styles.grey]}
          onPress={onUse}
        >
          <Text style={styles.useText}>去使用</Text>
        </Pressable>
      </View>
      <CouponBlinkLayer
        flash={isBlinking}
        cycles={3}
        blinkTime={600}
        couponWidth={702}
        afterblinkFunc={() => setBlinking(false)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: ypx(351),
    marginBottom: ypx(10),
    borderRadius: ypx(8),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  main: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: ypx(12),
    paddingHorizontal: ypx(12),
    paddingBottom: ypx(4),
  },
  picture: { width: ypx(64), height: ypx(64), borderRadius: ypx(6), backgroundColor: '#f8f1ec' },
  texts: { flex: 1, gap: ypx(6), marginHorizontal: ypx(10) },
  name: { fontSize: ypx(15), lineHeight: ypx(21), fontWeight: '500', color: '#111' },
  time: { fontSize: ypx(11), color: colors.textFaint },
  amount: {
    maxWidth: ypx(96),
    fontSize: ypx(22),
    fontWeight: '700',
    color: colors.brand,
    textAlign: 'right',
  },
  longAmount: { fontSize: ypx(16) },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(40),
    paddingHorizontal: ypx(12),
    paddingBottom: ypx(6),
  },
  rule: { flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: ypx(12) },
  ruleText: { flexShrink: 1, fontSize: ypx(12), color: colors.textFaint },
  use: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(68),
    height: ypx(26),
    borderRadius: ypx(13),
    backgroundColor: colors.brand,
  },
  grey: { backgroundColor: colors.disabled },
  useText: { fontSize: ypx(12), fontWeight: '500', color: colors.surface },
})
