import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import {
  buttonTextOf,
  COUNTER_BOX,
  type CouponItemProps,
  hasRadio,
} from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

const GREY = '#999999'

/** The stepper, or the pill; the card's tap area lies over the pill. */
export function CouponAction(card: CouponItemProps) {
  const { usedCount = 0, disable } = card
  const primary = ThemeColorManager.getPrimaryColor()
  if (card.buttonType === COUNTER_BOX && !card.exchange_statu_name) {
    const takesNoMore =
      (usedCount > 0 && card.moreCouponConflict === 'Y') || Number(card.availableCount) === usedCount
    return (
      <QVCountBox
        count={usedCount}
        iconSize={48}
        plusDisable={disable || takesNoMore}
        plusStyle={{ backgroundColor: primary }}
        plusDisabledStyle={{ backgroundColor: GREY }}
        plusDisabledIconColor="#FFFFFF"
        minusIconColor={primary}
        onPlus={() => card.onPlus?.()}
        onMinus={card.onMinus}
      />
    )
  }
  const color = disable && usedCount <= 0 ? GREY : primary
  const look = usedCount > 0 ? { color, borderColor: color } : { backgroundColor: color, borderColor: color }
  return (
    <Text aria-hidden style={[styles.pill, look]}>
      {buttonTextOf(card)}
    </Text>
  )
}

export function RedPacketAction(card: CouponItemProps) {
  const backgroundColor = card.disable ? GREY : ThemeColorManager.getPrimaryColor()
  return (
    <>
      {hasRadio(card) && (
        <View style={styles.choice}>
          {card.showRecommendText && <Recommended />}
          <QVRadio isSelected={Boolean(card.usedCount)} disabled={card.disable} />
        </View>
      )}
      {card.isExpandable && (
        <Pressable role="button" style={styles.expand} onPress={card.onExpand}>
          <Text style={styles.most}>最高膨胀至{card.deductionAmountMax}</Text>
          <View style={[styles.expandPill, { backgroundColor }]}>
            <Text style={styles.expandText}>{card.showLoading ? '膨胀中···' : '免费膨胀'}</Text>
            {!card.disable && !card.showLoading && (
              <QVIcon type="arrow-up" size={24} color={colors.surface} />
            )}
          </View>
        </Pressable>
      )}
    </>
  )
}

export function DirectUse({
  showRecommendText,
  usedCount,
  disable,
  isSelectAble,
  onDirectSelect,
}: CouponItemProps) {
  return (
    <Pressable role="button" style={[styles.choice, disable && styles.faded]} onPress={onDirectSelect}>
      {showRecommendText && <Recommended />}
      <Text style={styles.direct}>不膨胀,直接用</Text>
      <QVRadio size={32} isSelected={Boolean(usedCount)} disabled={disable || isSelectAble} />
    </Pressable>
  )
}

const Recommended = () => <Text style={styles.recommended}>推荐</Text>

const styles = StyleSheet.create({
  pill: {
    minWidth: rpx(136),
    marginBottom: rpx(8),
    paddingHorizontal: rpx(16),
    borderWidth: 1,
    borderRadius: rpx(28),
    backgroundColor: colors.surface,
    fontSize: rpx(24),
    lineHeight: rpx(50),
    textAlign: 'center',
    color: colors.surface,
  },
  choice: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  faded: { opacity: 0.3 },
  direct: { fontSize: rpx(22), color: '#333333' },
  recommended: {
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    backgroundColor: '#FFDFDF',
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: colors.kitRed,
  },
  expand: { alignItems: 'center', gap: rpx(8) },
  most: { fontSize: rpx(20), color: colors.kitRed },
  expandPill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(54),
    paddingHorizontal: rpx(20),
    borderRadius: rpx(28),
  },
  expandText: { fontSize: rpx(24), color: colors.surface },
})
