import { useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { trueTime } from '@/common/base-core/utilities/clock'
import { hour } from '@/common/base-core/utilities/durations'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { calculateExpiryCountdown } from '@/qv/common-components/advanced/coupon-item/expiry'
import { useExpiry } from '@/qv/common-components/advanced/coupon-item/useExpiry'
import { Stamp } from '@/qv/common-components/business/Stamp'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { CouponButton } from './CouponButton'
import { CouponChannelBadge, CouponLeftTags, CouponTagList, UnavailableReason } from './CouponTags'

/** A coupon that can be had, or one of the history. */
export type CardType = 'coupon' | 'used' | 'expired'

export interface CouponCardProps {
  couponInfo: WalletCoupon
  type: CardType
  onRuleClick(): void
  /** Shows the code full screen. */
  onQRClick(code: string): void
  onUse?(coupon: WalletCoupon): void
}

const stamps = { coupon: '', used: '已使用', expired: '已过期' }

/** Whether somebody may want to see the code: at a till, or at a partner's. */
function hasCode({ couponUsedChannelsList: channels, redeemCodeShow }: WalletCoupon) {
  return (
    redeemCodeShow || (['CPOS', 'PreOrder', 'ThirdPart'] as const).some((each) => channels.includes(each))
  )
}

/** What a coupon brings, until when it holds, and the way to use it. */
export function CouponCard({ couponInfo: coupon, type, onRuleClick, onQRClick, onUse }: CouponCardProps) {
  const { activity, amount, availableCount, couponTags, LimitationDesc, leftTags, unUseReason } = coupon
  const isOver = type !== 'coupon'
  const isDim = isOver || coupon.isAvailable === false
  const hasHead = leftTags.length > 0 || coupon.salesChannelName || coupon.primeCouponTagName
  return (
    <View role="group" aria-label={activity} style={styles.card}>
      <View style={[styles.main, Boolean(hasHead) && styles.belowHead]}>
        <Value coupon={coupon} isDim={isDim} />
        <View style={styles.cut} />
        <View style={styles.middle}>
          <View style={styles.titleRow}>
            <Text numberOfLines={2} style={[styles.title, isDim && styles.dimText]}>
              {activity}
            </Text>
            {!isOver && hasCode(coupon) && (
              <Pressable
                role="button"
                aria-label={`查看${activity}的券码`}
                style={styles.code}
                onPress={() => onQRClick(coupon.couponCode)}
              >
                <CodeSign />
                <Text style={styles.codeText}>券码</Text>
              </Pressable>
            )}
          </View>
          <CouponTagList tags={[...countTags(amount, availableCount), ...(couponTags ?? [])]} />
          <View style={styles.lower}>
            <Validity coupon={coupon} isOver={isOver} />
            {!isOver && <CouponButton coupon={coupon} onUse={onUse} />}
          </View>
        </View>
      </View>
      {!isOver && unUseReason && <UnavailableReason reson={unUseReason} />}
      <Pressable role="button" aria-label={`${activity}的使用规则`} style={styles.note} onPress={onRuleClick}>
        <Text numberOfLines={1} style={styles.noteText}>
          {LimitationDesc?.replaceAll('\n', ' ')}
        </Text>
        {!isOver && <QVIcon type="arrow-right" size={24} color={colors.textFaint} />}
      </Pressable>
      {isOver && <Stamp text={stamps[type]} color="#b5b5b5" size={120} style={styles.stamp} />}
      <CouponLeftTags leftTags={leftTags} />
      <CouponChannelBadge {...coupon} />
    </View>
  )
}

function countTags(amount: number, availableCount = 1): string[] {
  if (amount > 1) return [`共${amount}张`]
  return availableCount > 1 ? [`可用${availableCount}次`] : []
}

function Value({ coupon, isDim }: { coupon: WalletCoupon; isDim: boolean }) {
  const { DiscountPrice, benefitText = '', priceRule } = coupon
  const ink = isDim && styles.dimValue
  const threshold = priceRule ? `满${yuan(priceRule)}可用` : '无门槛'
  return (
    <View style={styles.value}>
      {DiscountPrice === undefined ? (
        <Text numberOfLines={2} style={[styles.benefit, benefitText.length > 3 && styles.longBenefit, ink]}>
          {benefitText}
        </Text>
      ) : (
        <>
          <Text style={[styles.price, ink]}>
            <Text style={styles.yuan}>¥</Text>
            {DiscountPrice}
          </Text>
          <Text style={[styles.threshold, ink]}>{threshold}</Text>
        </>
      )}
    </View>
  )
}

/** The last two days count down, the last one of them in red. */
function Validity({ coupon, isOver }: { coupon: WalletCoupon; isOver: boolean }) {
  const view = useRef<View>(null)
  const { validStartTime, validEndTime } = coupon
  const countdown = useExpiry(calculateExpiryCountdown, isOver ? {} : coupon, view)
  const isToCome = validStartTime > trueTime()
  const text = isToCome
    ? `${formatTime(validStartTime, 'MM.dd hh:mm')}起可用`
    : validEndTime && `有效期至${formatTime(validEndTime, 'yyyy.MM.dd')}`
  const isLate = Boolean(countdown) && validEndTime - trueTime() < 24 * hour
  return (
    <View ref={view} style={styles.validity}>
      <Text numberOfLines={1} style={[styles.time, isLate && styles.late]}>
        {countdown ?? text}
      </Text>
    </View>
  )
}

function CodeSign() {
  return (
    <View style={styles.bars}>
      {[2, 1, 1, 2, 1].map((width, place) => (
        <View key={place} style={{ width: ypx(width), backgroundColor: '#666' }} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { width: ypx(355), borderRadius: ypx(8), overflow: 'hidden', backgroundColor: colors.surface },
  main: { flexDirection: 'row', paddingTop: ypx(12), paddingBottom: ypx(10) },
  belowHead: { paddingTop: ypx(22) },
  value: { width: ypx(92), alignItems: 'center', justifyContent: 'center', paddingHorizontal: ypx(4) },
  price: { fontSize: ypx(30), lineHeight: ypx(36), fontWeight: '700', color: colors.kitRed },
  yuan: { fontSize: ypx(15) },
  threshold: { fontSize: ypx(11), lineHeight: ypx(16), color: colors.kitRed },
  benefit: {
    textAlign: 'center',
    fontSize: ypx(22),
    lineHeight: ypx(28),
    fontWeight: '700',
    color: colors.kitRed,
  },
  longBenefit: { fontSize: ypx(17), lineHeight: ypx(23) },
  dimValue: { color: '#aaa' },
  cut: { width: 0, borderLeftWidth: 1, borderStyle: 'dashed', borderColor: colors.line },
  middle: { flex: 1, minHeight: ypx(70), paddingLeft: ypx(12), paddingRight: ypx(12) },
  /** The code's way lies above the button's area, the title does not. */
  titleRow: { zIndex: 1, flexDirection: 'row', alignItems: 'flex-start', pointerEvents: 'box-none' },
  title: {
    flex: 1,
    pointerEvents: 'none',
    fontSize: ypx(15),
    lineHeight: ypx(20),
    fontWeight: '500',
    color: '#111',
  },
  dimText: { color: '#888' },
  code: { flexDirection: 'row', alignItems: 'center', gap: ypx(3), height: ypx(20), marginLeft: ypx(8) },
  codeText: { fontSize: ypx(11), color: colors.textSoft },
  bars: { flexDirection: 'row', gap: ypx(1), height: ypx(10) },
  lower: { flexDirection: 'row', alignItems: 'flex-end', marginTop: 'auto' },
  validity: { flex: 1, marginTop: ypx(4), marginRight: ypx(8) },
  time: { fontSize: ypx(12), lineHeight: ypx(20), color: '#888888' },
  late: { color: colors.kitRed },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    alignSelf: 'center',
    width: ypx(331),
    height: ypx(30),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: '#f0f0f0',
  },
  noteText: { flexShrink: 1, maxWidth: ypx(304), fontSize: ypx(12), color: colors.textFaint },
  // Above the line below which the conditions stand.
  stamp: { right: ypx(14), bottom: ypx(34) },
})
