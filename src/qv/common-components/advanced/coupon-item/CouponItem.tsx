/*
 * Lays out one coupon or red packet from its props: picture, title, tags, value and action, then
 * the reasons, the foot and the badges. The expiry is applied first, and the resulting card is
 * what the parts receive, so they agree on whether it is disabled. Taps are caught by transparent
 * areas laid over the content, and the handlers come from the caller.
 */
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import {
  buttonTextOf,
  COUNTER_BOX,
  type CouponItemProps,
  hasRadio,
  isOffer,
  RED_PACKET,
} from './couponItemProps'
import { getIsExpired } from './expiry'
import placeholderUri from './img/coupon.svg'
import { CouponAction, RedPacketAction } from './parts/CouponActions'
import { CouponBadges } from './parts/CouponBadges'
import { CouponFoot, Reasons } from './parts/CouponFoot'
import { CouponValue, TimeLine } from './parts/CouponValue'
import { useExpiry } from './useExpiry'

const placeholder = { uri: placeholderUri }

/** One offer in a list of coupons. It draws what it is handed and tells of taps. */
export function CouponItem(given: CouponItemProps) {
  // Makes the card render again when its time runs out while it is on screen.
  const isExpired = useExpiry(getIsExpired, given)
  // A copy, so that the caller's props stay as they are. An expired coupon is disabled even if the
  // caller did not say so.
  const card = isExpired ? { ...given, disable: true } : given
  const { activityName = '', couponTagsList = [], unUseReason = [], claimedStampSource, disable } = card
  const isRedPacket = card.type === RED_PACKET
  // The order in the top part decides who gets a tap: the tap area lies over picture and text, and
  // the veil of a disabled card lies over both. The veil still calls onSelect, so the caller has
  // to handle taps on disabled cards. It ends with the top part, which leaves reasons and foot
  // unveiled. At most two tags are drawn, and as they are their own keys they must differ.
  return (
    <View role="group" aria-label={activityName} style={[styles.card, card.couponStyle]}>
      {!!claimedStampSource && (
        <Image source={{ uri: claimedStampSource }} accessibilityLabel="已领取" style={styles.stamp} />
      )}
      <View style={styles.top}>
        <Picture {...card} />
        <View style={[styles.column, !isRedPacket && styles.tallColumn]}>
          <View style={!!claimedStampSource && styles.besideStamp}>
            <Text numberOfLines={2} style={styles.title}>
              {activityName}
            </Text>
            <View style={styles.tags}>
              {couponTagsList.slice(0, 2).map((tag) => (
                <Text key={tag} numberOfLines={1} style={styles.tag}>
                  {tag}
                </Text>
              ))}
            </View>
          </View>
          <View style={styles.lower}>
            <View style={styles.value}>
              <CouponValue {...card} />
              <TimeLine {...card} />
            </View>
            {!isRedPacket && <CouponAction {...card} />}
          </View>
        </View>
        {isRedPacket && <RedPacketAction {...card} />}
        <TapArea {...card} />
        {disable && <Pressable aria-hidden tabIndex={-1} style={styles.veil} onPress={card.onSelect} />}
      </View>
      {unUseReason.length > 0 && (disable || card.isSelectAble) && <Reasons reasons={unUseReason} />}
      <CouponFoot {...card} />
      <CouponBadges {...card} />
    </View>
  )
}

function Picture(card: CouponItemProps) {
  const { MotionTargetAnchor, motionTargetId = '', icon, type } = card
  // An offer's picture has no tap of its own. For other cards onClickImage is reached just where
  // the tap area does not cover the picture, since that area is drawn later.
  const picture = (
    <Pressable aria-hidden tabIndex={-1} onPress={isOffer(card) ? undefined : card.onClickImage}>
      <NetworkImage
        src={icon}
        defaultSource={placeholder}
        mode="aspectFill"
        style={[styles.picture, type === RED_PACKET && styles.packetPicture]}
      />
    </Pressable>
  )
  // The wrapper is optional and comes from the caller; without it the picture stands alone.
  return MotionTargetAnchor ? <MotionTargetAnchor id={motionTargetId}>{picture}</MotionTargetAnchor> : picture
}

/** What costs something answers only at its button; a coupon that is just chosen, anywhere. */
function TapArea(card: CouponItemProps) {
  // An offer without a status name cannot be claimed here.
  const isClaim = isOffer(card) && card.exchange_statu_name
  // A red packet can be chosen if it has a radio, any other card unless its button is a counter.
  const isChoice = card.type === RED_PACKET ? hasRadio(card) : card.buttonType !== COUNTER_BOX
  // With no area on top, taps reach the controls underneath.
  if (!isClaim && !isChoice) return null
  // The area covers just the button's corner, 196 by 80, for a claim or when answersAtButton is
  // set; otherwise it spans the row.
  return (
    <Pressable
      role="button"
      aria-label={buttonTextOf(card)}
      style={isClaim || card.answersAtButton ? styles.buttonArea : styles.rowArea}
      onPress={card.onSelect}
    />
  )
}

/**
 * Three values belong together: the column's minimum height equals the picture's 184, so the value
 * line ends level with the picture; the row area starts at -40 to take in the card's top padding
 * of 40; and the stamp lets touches through, so it does not block what lies below it.
 */
const styles = StyleSheet.create({
  card: { paddingTop: rpx(40), borderRadius: rpx(16) },
  stamp: {
    position: 'absolute',
    top: rpx(40),
    right: 0,
    width: rpx(100),
    height: rpx(100),
    pointerEvents: 'none',
  },
  besideStamp: { marginRight: rpx(72) },
  top: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: rpx(24) },
  picture: { width: rpx(184), height: rpx(184), borderRadius: rpx(12), overflow: 'hidden' },
  packetPicture: { width: rpx(160), height: rpx(160) },
  column: { flex: 1, justifyContent: 'space-between', marginLeft: rpx(20) },
  tallColumn: { minHeight: rpx(184) },
  title: { fontSize: rpx(28), lineHeight: rpx(38), fontWeight: '500', color: '#111111' },
  tags: { flexDirection: 'row', gap: rpx(8), marginTop: rpx(6) },
  tag: {
    flexShrink: 1,
    paddingHorizontal: rpx(8),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(210, 35, 51, 0.4)',
    borderRadius: rpx(6),
    fontSize: rpx(20),
    lineHeight: rpx(28),
    color: colors.kitRed,
  },
  lower: { flexDirection: 'row', alignItems: 'flex-end' },
  value: { flex: 1, marginRight: rpx(8) },
  buttonArea: { position: 'absolute', right: 0, bottom: 0, width: rpx(196), height: rpx(80) },
  rowArea: { position: 'absolute', top: rpx(-40), right: 0, bottom: 0, left: 0 },
  veil: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: colors.surface,
    opacity: 0.7,
  },
})
