/*
 * Draws the lower part of a coupon ticket: a perforated line with a pressable summary of the
 * rules, and a separate box for the reasons why the coupon cannot be used. The summary is put
 * together from the coupon's fields as short items, which are then joined into one line that is
 * cut off when too long.
 */
import { Fragment } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import limitIcon from '@/qv/common-components/advanced/coupon-item/img/limit.svg'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import { QVDashedLine } from '@/qv/common-components/common/gradients/QVDashedLine'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/**
 * Just the middle part is drawn in red. The first part also serves as the React key, so it must
 * differ among the items of one coupon.
 */
type RuleItem = [before: string, inRed?: string, after?: string]

function ruleItems(coupon: BenefitCoupon): RuleItem[] {
  const { isMutex, isUnlimitedCoupon, buttonType, RemainderOfTodayNumber: left, useLimitDesc } = coupon
  const times = useLimitDesc.map((text): RuleItem => [text])
  // Returns before the daily count is looked at, so a mutex coupon shows its limit per order and
  // not what is left today.
  if (isMutex) return [['', '特价券', '每笔订单限使用1张'], ...times]
  // Zero is a valid count and reads 今日剩余0次, while a negative number drops the item.
  const isCounted = buttonType === 'COUNTER_BOX' && !isUnlimitedCoupon && left >= 0
  return isCounted ? [['今日剩余', String(left), '次'], ...times] : times
}

/** The ticket's stub: the rules in one line, which leads to all of them. */
export function BenefitCouponRules({ coupon, onPress }: { coupon: BenefitCoupon; onPress(): void }) {
  // The first item follows a colon and later ones a semicolon: with 3 uses left and one limit text
  // the line reads 规则说明：今日剩余3次； and then that text. With no items just the label remains.
  return (
    <>
      <View style={styles.perforation}>
        <View style={styles.notch} />
        <QVDashedLine lineWidth={rpx(652)} lineHeight={rpx(2)} lineColor="#E7E7E7" />
        <View style={styles.notch} />
      </View>
      <Pressable role="button" style={styles.row} onPress={onPress}>
        <Text numberOfLines={1} style={[styles.text, styles.wide]}>
          规则说明
          {ruleItems(coupon).map(([before, inRed, after], index) => (
            <Fragment key={before}>
              {index === 0 ? '：' : '；'}
              {before}
              <Text style={styles.red}>{inRed}</Text>
              {after}
            </Fragment>
          ))}
        </Text>
        <View style={styles.more}>
          <QVIcon type="arrow-right" size={24} color="#888888" />
        </View>
      </Pressable>
    </>
  )
}

/**
 * Joins the reasons into a single line that is cut at the end. An empty list would leave the label
 * alone, so the card checks the length before it renders this.
 */
export function UnusableReason({ reasons }: { reasons: string[] }) {
  return (
    <View style={styles.unusable}>
      <Image source={{ uri: limitIcon }} style={styles.limit} />
      <Text style={[styles.text, styles.red]}>不可用原因</Text>
      <Text numberOfLines={1} style={[styles.text, styles.wide]}>
        {reasons.join('，')}
      </Text>
    </View>
  )
}

/**
 * The notches are circles of 28, and the margin of -14 puts their centres on the ticket's edges,
 * so half of each sticks out.
 */
const styles = StyleSheet.create({
  perforation: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: -rpx(14),
  },
  notch: { width: rpx(28), height: rpx(28), borderRadius: rpx(14), backgroundColor: '#F5F5F5' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    paddingHorizontal: rpx(24),
    paddingTop: rpx(4),
    paddingBottom: rpx(18),
  },
  text: { fontSize: rpx(22), lineHeight: rpx(32), color: '#888888' },
  wide: { flex: 1 },
  red: { color: colors.kitRed },
  more: { padding: rpx(3), borderRadius: rpx(15), backgroundColor: '#F0F0F0' },
  unusable: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    marginHorizontal: rpx(24),
    padding: rpx(8),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#E4E4E4',
    borderRadius: rpx(8),
    backgroundColor: '#F8F8F8',
  },
  limit: { width: rpx(24), height: rpx(24), transform: 'rotate(180deg)' },
})
