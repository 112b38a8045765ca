/*
 * Shows a campaign's coupons in a card, the first few at once and the rest after a tap. CouponList
 * counts and cuts the list and works out for each coupon whether the member holds it; CouponRow
 * turns that into the fitting button. Presses go up to the owner: using a coupon by its activity,
 * explaining it as the whole coupon. Whether the card is unfolded is the one state kept here.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { drawnPicture } from '@/platform/components/CachedImage'
import type { OfferedCoupon } from '@/qv/scanCouponPro/wire'
import { SendCoupon } from './SendCoupon'

/**
 * Draws a bent line through three points. In SVG y grows downwards, so a middle point at y 11
 * between ends at 6 points down, and one at 6 between ends at 11 points up.
 */
const arrow = (points: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 17 17" fill="none" stroke="#999" stroke-width="1.500" stroke-linecap="round" stroke-linejoin="round"><polyline points="${points}"/></svg>`,
  )
const down = arrow('4,6 8.5,11 13,6')
const up = arrow('4,11 8.5,6 13,11')

/** More are there on a tap. */
const shownAtFirst = 3

interface CouponListProps {
  /**
   * The activityId serves as the key of a row and as the link to held, so it must be unique within
   * the list.
   */
  coupons: OfferedCoupon[]
  /** The activities of those that the member holds. */
  held: string[]
  /**
   * Gets the activity and not a coupon code; the owner looks up the received coupon that belongs
   * to it.
   */
  onUse: (activityId: string) => void
  onExplain: (coupon: OfferedCoupon) => void
}

/** What the campaign gives, and what the member holds of it. */
export function CouponList({ coupons, held, onUse, onExplain }: CouponListProps) {
  const [isOpen, setOpen] = useState(false)
  // Cuts the rows but not the count in the heading, which leaves out coupons with ofSibling. With
  // 5 coupons, one of them ofSibling, the heading says 4, 3 rows show, and a tap brings all 5.
  // With 3 or fewer the footer is absent, as there is nothing to unfold.
  const shown = isOpen ? coupons : coupons.slice(0, shownAtFirst)
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          本次可领{coupons.filter(({ ofSibling }) => !ofSibling).length}张券
        </Text>
      </View>
      {shown.map((coupon) => (
        <CouponRow
          key={coupon.activityId}
          coupon={coupon}
          isHeld={held.includes(coupon.activityId)}
          onUse={() => onUse(coupon.activityId)}
          onExplain={() => onExplain(coupon)}
        />
      ))}
      {coupons.length > shownAtFirst && (
        <ThrottleButton
          accessibilityLabel={isOpen ? '收起' : '展开更多'}
          style={styles.footer}
          onClick={() => setOpen(!isOpen)}
        >
          <Text style={styles.expand}>{isOpen ? '收起' : '展开更多'}</Text>
          <NetworkImage src={isOpen ? up : down} needDefaultImage={false} style={styles.arrow} />
        </ThrottleButton>
      )}
    </View>
  )
}

interface CouponRowProps {
  coupon: OfferedCoupon
  isHeld: boolean
  onUse: () => void
  onExplain: () => void
}

/**
 * A row has two separate touch areas: the left part explains the rules, the button at the right
 * acts on the coupon. The button depends on two flags. With ofSibling it is '去领取' inside
 * SendCoupon, even if the coupon is held; a held coupon without ofSibling gets '去使用'; otherwise
 * there is no button, since receiving happens through the page's own button.
 */
function CouponRow({ coupon, isHeld, onUse, onExplain }: CouponRowProps) {
  const { name, price, time, picture, rules, ofSibling } = coupon
  // The label puts the coupon's name before the text, so that a screen reader can tell the equal
  // buttons of several rows apart. SendCoupon's button comes without an onClick, as it is handed
  // over as that component's child.
  const button = (text: string, onClick?: () => void) => (
    <ThrottleButton accessibilityLabel={`${name}，${text}`} style={styles.button} onClick={onClick}>
      <Text style={styles.buttonText}>{text}</Text>
    </ThrottleButton>
  )
  // Without rules the left part is disabled and loses its button role, so it is neither pressable
  // nor announced as a button, and the '使用规则' hint is left out.
  return (
    <View role="group" aria-label={name} style={styles.row}>
      <Pressable
        disabled={!rules}
        role={rules ? 'button' : undefined}
        style={styles.touch}
        onPress={onExplain}
      >
        <NetworkImage src={picture} mode="aspectFit" style={styles.picture} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={1} style={styles.price}>
            {price}
          </Text>
          <Text numberOfLines={1} style={styles.time}>
            {time}
            {!!rules && '  使用规则 ›'}
          </Text>
        </View>
      </Pressable>
      {ofSibling && <SendCoupon label={`${name}，去领取`}>{button('去领取')}</SendCoupon>}
      {isHeld && !ofSibling && button('去使用', onUse)}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: ypx(343),
    marginVertical: ypx(15),
    paddingHorizontal: ypx(17),
    alignSelf: 'center',
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: ypx(9),
    backgroundColor: colors.surface,
  },
  header: { height: ypx(40), justifyContent: 'center' },
  title: { color: colors.text, fontSize: ypx(14), fontWeight: '500' },
  row: {
    height: ypx(66),
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  touch: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  picture: { width: ypx(47), height: ypx(47), borderRadius: ypx(6) },
  words: { flex: 1, marginHorizontal: ypx(10) },
  name: { color: colors.text, fontSize: ypx(12), lineHeight: ypx(17) },
  price: { color: colors.brand, fontSize: ypx(14), lineHeight: ypx(20), fontWeight: '500' },
  time: { color: colors.textFaint, fontSize: ypx(10), lineHeight: ypx(14) },
  button: {
    width: ypx(66),
    height: ypx(23),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(11.5),
    backgroundColor: colors.kitRed,
  },
  buttonText: { color: colors.surface, fontSize: ypx(12) },
  footer: {
    height: ypx(32),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  expand: { color: colors.textFaint, fontSize: ypx(12) },
  arrow: { width: ypx(12), height: ypx(17) },
})
