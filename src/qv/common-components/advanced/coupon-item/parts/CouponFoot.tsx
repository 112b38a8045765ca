import { Fragment, type ReactNode } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import {
  COUNTER_BOX,
  type CouponItemProps,
  costsGold,
  RED_PACKET,
} from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import limit from '@/qv/common-components/advanced/coupon-item/img/limit.svg'
import { QVDashedLine } from '@/qv/common-components/common/gradients/QVDashedLine'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { DirectUse } from './CouponActions'

export function Reasons({ reasons }: { reasons: string[] }) {
  return (
    <View style={styles.reasons}>
      <Image source={{ uri: limit }} style={styles.limit} />
      <Text style={[styles.small, styles.red]}>不可用原因</Text>
      <Text numberOfLines={1} style={[styles.small, styles.cut]}>
        {reasons.join('，')}
      </Text>
    </View>
  )
}

function ruleItemsOf(card: CouponItemProps): ReactNode[] {
  const { isMutex, isUnlimitedCoupon, buttonType, RemainderOfTodayNumber: left = -1, useLimitDesc } = card
  const isCounted = !isUnlimitedCoupon && !isMutex && buttonType === COUNTER_BOX && left >= 0
  return [
    costsGold(card) && '兑换后不可退',
    isMutex && (
      <Text>
        <Text style={styles.red}>特价券</Text>每笔订单限使用1张
      </Text>
    ),
    isCounted && (
      <Text>
        今日剩余<Text style={styles.red}>{left}</Text>次
      </Text>
    ),
    useLimitDesc?.join('；'),
  ].filter(Boolean)
}

/** The notches show what lies behind the card. */
function notchColoursOf({ animation_play_state, claimedStampSource, claimedInBundleGroup }: CouponItemProps) {
  if (animation_play_state === 'running') return ['transparent', 'transparent']
  return claimedStampSource && claimedInBundleGroup ? ['#FFF1EB', '#FFF7EF'] : ['#F6F5F2', '#F6F5F2']
}

/** The tear-off strip with the rules. */
export function CouponFoot(card: CouponItemProps) {
  const [left, right] = notchColoursOf(card)
  const items = ruleItemsOf(card)
  const hasDirectUse = card.type === RED_PACKET && card.isShowButton && card.isExpandable
  return (
    <>
      <View style={styles.separator}>
        <View style={[styles.notch, { backgroundColor: left }]} />
        <QVDashedLine lineWidth={rpx(652)} lineHeight={rpx(2)} lineColor="#E7E7E7" lineStyle={styles.cut} />
        <View style={[styles.notch, { backgroundColor: right }]} />
      </View>
      <View style={styles.foot}>
        <Pressable role="button" aria-label="规则说明" style={styles.rules} onPress={card.onShowDetail}>
          <Text numberOfLines={1} style={[styles.small, styles.cut, hasDirectUse && styles.narrow]}>
            规则说明
            {items.map((item, index) => (
              <Fragment key={index}>
                {index === 0 ? '：' : '；'}
                {item}
              </Fragment>
            ))}
          </Text>
          <QVIcon type="arrow-right" size={24} color="#888888" />
        </Pressable>
        {hasDirectUse && <DirectUse {...card} />}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  red: { color: colors.kitRed },
  small: { fontSize: rpx(22), lineHeight: rpx(32), color: '#888888' },
  cut: { flexShrink: 1 },
  narrow: { maxWidth: rpx(380) },
  reasons: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    marginTop: rpx(16),
    marginHorizontal: rpx(24),
    paddingVertical: rpx(8),
    paddingHorizontal: rpx(12),
    borderRadius: rpx(8),
    backgroundColor: '#F8F8F8',
  },
  limit: { width: rpx(24), height: rpx(24), transform: 'rotate(180deg)' },
  separator: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: rpx(8),
    marginTop: rpx(8),
    overflow: 'hidden',
  },
  notch: { width: rpx(28), height: rpx(28), marginHorizontal: rpx(-14), borderRadius: rpx(14) },
  foot: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: rpx(24), paddingBottom: rpx(12) },
  rules: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: rpx(4), height: rpx(44) },
})
