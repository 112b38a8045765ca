/*
 * Draws one coupon record as a tappable card and hands that record back on a tap, together with
 * the text of the action. The record alone decides the look: a package gets its own body with a
 * count of waiting coupons, and a single coupon gets one with a price or a channel name. Nothing
 * is kept in state here, so the card changes when a new record is passed in. The rules for
 * claiming and for the label come from the helpers next door, which keeps the spoken label and the
 * callback in step.
 */
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { actionLabelOf, type BannerItem, isToClaim } from './bannerItem'
import couponGround from './coupon.svg'
import packageGround from './couponPackage.svg'
import shine from './shine.svg'

interface MenuBannerCouponProps {
  couponInfo: BannerItem
  onClickCoupon(coupon: BannerItem, actionLabel: string): void
}

/**
 * Takes unknown because the discount price has no fixed type. Text is cut to six characters, so
 * "1234567" gives "123456", and whatever is not a string, a missing value included, gives an empty
 * text.
 */
const firstSix = (text: unknown) => (typeof text === 'string' ? text.slice(0, 6) : '')

/** The banner's page for a coupon, or a package of them, to claim or to use. */
export function MenuBannerCoupon({ couponInfo, onClickCoupon }: MenuBannerCouponProps) {
  // A coupon to claim gives 去领券. One that is held gives 取消使用 with a usedCount of 2, and 去使用 with 0
  // or none.
  const label = actionLabelOf(couponInfo)
  // The name needs its capital letter, since JSX takes a lower-case tag for a built-in element.
  // Both choices are defined at module level, so a new render does not remount the body.
  const Content = couponInfo.isCouponPackage ? Package : Single
  return (
    <Pressable
      role="button"
      aria-label={`${couponInfo.activityName ?? ''} ${label}`}
      style={styles.card}
      onPress={() => onClickCoupon(couponInfo, label)}
    >
      <Content coupon={couponInfo} />
    </Pressable>
  )
}

/**
 * A missing pendingCount is shown as 0. In the pill's style array the theme colour stands last, so
 * it wins over the red of the shared pill.
 */
function Package({ coupon }: { coupon: BannerItem }) {
  return (
    <>
      <Image source={{ uri: packageGround }} style={StyleSheet.absoluteFill} />
      <NetworkImage src={coupon.icon} mode="heightFix" needDefaultImage={false} style={styles.packageIcon} />
      <View style={styles.packageTexts}>
        <Title coupon={coupon} />
        <Text style={styles.waiting}>
          <Text style={styles.amount}>{coupon.pendingCount ?? 0}</Text>张券待领取
        </Text>
      </View>
      <View
        style={[styles.pill, styles.packagePill, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
      >
        <Text style={styles.action}>去领券</Text>
      </View>
    </>
  )
}

function Single({ coupon }: { coupon: BannerItem }) {
  // True in just the case where the label reads 去使用. The shine is then laid under that text, and a
  // usedCount of 0 counts as unused like a missing one.
  const invitesUse = !isToClaim(coupon) && !coupon.usedCount
  return (
    <>
      <Image source={{ uri: couponGround }} style={styles.couponGround} />
      <QVNetImage src={coupon.icon} mode="aspectFill" style={styles.icon} />
      <View style={styles.texts}>
        <Title coupon={coupon} />
        <View style={styles.lastLine}>
          {isToClaim(coupon) ? (
            <Text style={styles.amount}>{firstSix(coupon.extendValue?.DiscountPrice)}</Text>
          ) : (
            <Text style={styles.channel}>{firstSix(coupon.salesChannelName)}</Text>
          )}
          <View style={styles.pill}>
            {invitesUse && <Image source={{ uri: shine }} style={StyleSheet.absoluteFill} />}
            <Text style={styles.action}>{actionLabelOf(coupon)}</Text>
          </View>
        </View>
      </View>
    </>
  )
}

const Title = ({ coupon }: { coupon: BannerItem }) => (
  <Text numberOfLines={2} style={styles.title}>
    {coupon.activityName}
  </Text>
)

/**
 * The text column is 124 high: two title lines of 36 and a last line of 48 make 120, so a third
 * title line would not fit. The pill clips its content, which keeps the shine inside the round
 * ends.
 */
const styles = StyleSheet.create({
  card: { flex: 1, flexDirection: 'row', alignItems: 'center', backgroundColor: colors.surface },
  couponGround: { position: 'absolute', top: rpx(7), right: rpx(7), bottom: rpx(7), left: rpx(7) },
  icon: { width: rpx(144), height: rpx(144), marginLeft: rpx(16), borderRadius: rpx(16) },
  texts: { flex: 1, justifyContent: 'space-between', height: rpx(124), marginHorizontal: rpx(28) },
  title: { fontSize: rpx(26), lineHeight: rpx(36), fontWeight: '500', color: '#111111' },
  lastLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  amount: { fontSize: rpx(36), lineHeight: rpx(48), fontWeight: '700', color: colors.kitRed },
  channel: { fontSize: rpx(26), color: '#111111' },
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(128),
    height: rpx(48),
    borderRadius: rpx(24),
    overflow: 'hidden',
    backgroundColor: colors.kitRed,
  },
  action: { fontSize: rpx(24), fontWeight: '500', color: colors.surface },
  packageIcon: { height: rpx(106), maxWidth: rpx(190), marginHorizontal: rpx(24) },
  packageTexts: { width: rpx(180) },
  waiting: { fontSize: rpx(24), color: '#111111' },
  packagePill: { position: 'absolute', right: rpx(20) },
})
