/*
 * Draws one coupon as a ticket: picture, title, benefit and validity on top, then the reasons
 * against its use, the rules line and a stamp. The coupon, its expiry and the tab go into
 * getCouponCardState, whose answer decides on the button, the dimming and the stamp. The card
 * holds no claim state of its own and hands the coupon back through two callbacks, one for using
 * it and one for reading its rules.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { calculateExpiryCountdown, getIsExpired } from '@/qv/common-components/advanced/coupon-item/expiry'
import defaultPicture from '@/qv/common-components/advanced/coupon-item/img/coupon.svg'
import { useExpiry } from '@/qv/common-components/advanced/coupon-item/useExpiry'
import type { BenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import { type BenefitTabKey, BUSINESS_CHANNEL_TAGS } from '@/qv/common-components/business/benefit/constants'
import { getCouponCardState } from '@/qv/common-components/business/benefit-layer/couponCardState'
import { Stamp } from '@/qv/common-components/business/Stamp'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { BenefitCouponRules, UnusableReason } from './BenefitCouponRules'

interface BenefitCouponCardProps {
  coupon: BenefitCoupon
  /**
   * The same coupon looks different from tab to tab: a claimed one is stamped in the claim tab,
   * while an expired one in the acquired tab keeps its button, disabled.
   */
  scene: BenefitTabKey
  /**
   * Source of the picture laid over the top left corner. It shows just for app coupons, and an
   * empty or absent value leaves the corner free.
   */
  appCouponTag?: string
  /** Lets the flash behind it show through. */
  highlight?: boolean
  onAction(coupon: BenefitCoupon): void
  /**
   * Still reachable on a disabled coupon, because the veil covers the top part and the rules line
   * lies below it.
   */
  onRuleClick(coupon: BenefitCoupon): void
}

/**
 * Keyed by the stampType that getCouponCardState returns. The card spreads the entry without a
 * fallback, so a further stamp type needs its text and colour here.
 */
const stamps = {
  claimed: { text: '已领取', color: colors.kitRed },
  recalled: { text: '已撤回', color: '#616161' },
}

/** A coupon of an order's benefits, cut like a ticket. */
export function BenefitCouponCard({ coupon, scene, appCouponTag, highlight, ...on }: BenefitCouponCardProps) {
  // The expiry is laid over a copy of the coupon, so the state rules weigh it together with the
  // status and the coupon given to the callbacks stays as it came.
  const expired = useExpiry(getIsExpired, coupon)
  const { showAction, isDisabled, stampType } = getCouponCardState({ ...coupon, expired }, scene)
  // A channel tag that is not listed as a business one takes the member look, unknown tags
  // included.
  const tagLook = BUSINESS_CHANNEL_TAGS.includes(coupon.channelTag) ? styles.businessTag : styles.memberTag
  // The corner tags are drawn after the veil and so lie above it. They need their own fading to
  // look as disabled as the rest.
  const faded = isDisabled && styles.faded
  // Later siblings paint over earlier ones, so the order matters: the veil comes after the picture
  // and texts, the tags after the veil, and the stamp last. The box around the button keeps its
  // width even without a button, so the terms beside it do not widen.
  return (
    <View
      role="group"
      aria-label={coupon.title}
      style={[styles.card, highlight && styles.clear, stampType === 'recalled' && styles.recalled]}
    >
      <View style={styles.top}>
        <QVNetImage
          src={coupon.imageUrl || defaultPicture}
          mode="aspectFill"
          newBgImage
          style={styles.picture}
        />
        <View style={styles.information}>
          <Heading coupon={coupon} />
          <View style={styles.lastRow}>
            <View style={styles.terms}>
              <Benefit coupon={coupon} />
              <Validity coupon={coupon} />
            </View>
            <View style={styles.action}>
              {showAction && (
                <QVButton
                  title="立即使用"
                  disabled={isDisabled}
                  style={[styles.action, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
                  disabledStyle={[styles.action, styles.grey]}
                  textStyle={styles.actionText}
                  onClick={() => on.onAction(coupon)}
                />
              )}
            </View>
          </View>
        </View>
        {isDisabled && <View style={[StyleSheet.absoluteFill, styles.veil]} />}
        {coupon.isAppCoupon && Boolean(appCouponTag) && (
          <QVNetImage src={appCouponTag} needDefaultImage={false} style={[styles.appTag, faded]} />
        )}
        {coupon.channelTag !== '' && (
          <Text style={[styles.channelTag, tagLook, faded]}>{coupon.channelTag}</Text>
        )}
      </View>
      {isDisabled && coupon.unUseReason.length > 0 && <UnusableReason reasons={coupon.unUseReason} />}
      <BenefitCouponRules coupon={coupon} onPress={() => on.onRuleClick(coupon)} />
      {stampType && <Stamp {...stamps[stampType]} size={94} style={styles.stamp} />}
    </View>
  )
}

type OfCoupon = { coupon: BenefitCoupon }

/**
 * With isShenQuan the title gets one line and slice(0, 0) leaves no tags; otherwise there are two
 * lines and up to two tags. The tag text is also the React key, so the tags shown must differ.
 */
function Heading({ coupon: { title, isShenQuan, couponTagsList } }: OfCoupon) {
  return (
    <View>
      <Text numberOfLines={isShenQuan ? 1 : 2} style={styles.title}>
        {title}
      </Text>
      <View style={styles.tags}>
        {couponTagsList.slice(0, isShenQuan ? 0 : 2).map((tag) => (
          <Text key={tag} numberOfLines={1} style={styles.tag}>
            {tag}
          </Text>
        ))}
      </View>
    </View>
  )
}

function Benefit({ coupon }: OfCoupon) {
  // An empty sale price stays empty instead of becoming a lone ¥, while '9.9' becomes '¥9.9'. The
  // other coupons have their texts cut to 6 and 12 characters, so an amount of '12345678' shows as
  // '123456'.
  const [amount, condition] = coupon.isShenQuan
    ? [coupon.salePriceText && `¥${coupon.salePriceText}`, coupon.thresholdText]
    : [coupon.benefitPointA?.slice(0, 6), coupon.benefitPointB?.slice(0, 12)]
  // Boolean keeps an empty string from being rendered straight into the View, where React Native
  // allows no bare text.
  return (
    <View style={styles.benefit}>
      {Boolean(amount) && <Text style={styles.amount}>{amount}</Text>}
      {Boolean(condition) && <Text style={styles.small}>{condition}</Text>}
    </View>
  )
}

function Validity({ coupon }: OfCoupon) {
  // A non-empty countdown takes the place of the period and turns the line red. Without one the
  // period is shown in grey.
  const countdown = useExpiry(calculateExpiryCountdown, coupon)
  return (
    <Text style={[styles.small, { color: countdown ? colors.kitRed : '#888888' }]}>
      {countdown || coupon.timePeriod}
    </Text>
  )
}

/**
 * The veil repeats the card's radius of 16, so its corners do not stick out of the ticket. The
 * title's right margin leaves room beside the channel tag in the corner.
 */
const styles = StyleSheet.create({
  card: { borderRadius: rpx(16), backgroundColor: colors.surface },
  clear: { backgroundColor: 'transparent' },
  recalled: { opacity: 0.48 },
  top: { flexDirection: 'row', gap: rpx(20), padding: rpx(24), paddingBottom: rpx(12) },
  picture: {
    width: rpx(184),
    height: rpx(184),
    borderRadius: rpx(12),
    backgroundColor: '#F4F1EE',
    overflow: 'hidden',
  },
  information: { flex: 1, justifyContent: 'space-between' },
  title: {
    marginRight: rpx(90),
    fontSize: rpx(30),
    lineHeight: rpx(42),
    fontWeight: '500',
    color: '#111111',
  },
  tags: { flexDirection: 'row', gap: rpx(8), marginTop: rpx(6) },
  tag: {
    maxWidth: rpx(220),
    paddingHorizontal: rpx(8),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.kitRed,
    borderRadius: rpx(4),
    fontSize: rpx(20),
    lineHeight: rpx(28),
    color: colors.kitRed,
  },
  lastRow: { flexDirection: 'row', alignItems: 'flex-end' },
  terms: { flex: 1 },
  benefit: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: rpx(10) },
  amount: { fontSize: rpx(40), lineHeight: rpx(52), fontWeight: '700', color: colors.kitRed },
  small: { fontSize: rpx(22), lineHeight: rpx(32), color: '#333333' },
  action: { width: rpx(132), height: rpx(48) },
  actionText: { fontSize: rpx(24) },
  grey: { backgroundColor: '#BDBDBD' },
  veil: { borderRadius: rpx(16), backgroundColor: 'rgba(255, 255, 255, 0.7)' },
  faded: { opacity: 0.3 },
  appTag: { position: 'absolute', top: 0, left: -rpx(4), width: rpx(128), height: rpx(32) },
  channelTag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: rpx(14),
    borderTopRightRadius: rpx(16),
    borderBottomLeftRadius: rpx(16),
    fontSize: rpx(20),
    lineHeight: rpx(34),
  },
  businessTag: { color: colors.kitRed, backgroundColor: 'rgba(210, 35, 51, 0.3)' },
  memberTag: { color: '#462800', backgroundColor: '#F1D495' },
  stamp: { top: rpx(36), right: rpx(12) },
})
