/*
 * Shows a short-lived pill on the settlement page that counts the coupons this order could still
 * use. Other code calls `queueCouponAnimationHandle`, the event raises a flag in the mounted
 * component, and a timer lowers it again. The count comes from the store independently of that
 * flag, so both must agree before anything is drawn. An event triggered while the component is not
 * mounted leaves nothing behind to show later.
 */
import { useEffect, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { eventCenter, useEvent } from '@/platform/events'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { ownCouponsOf } from '@/qv/ordering/discount/tabs'
import coupons from '@/qv/ordering/ordering/pictures/coupons.svg'
import { usableOf } from './usable'

declare module '@/platform/events' {
  interface AppEvents {
    [ITS_TURN]: []
  }
}

/**
 * The declaration above uses this constant as a computed key, so it must stay a `const` with a
 * literal type.
 */
const ITS_TURN = 'settlement_coupon_hint'
const shownFor = 3000

/** The hint waits until no dialog asks for the customer's attention any more. */
export const queueCouponAnimationHandle = () => eventCenter.trigger(ITS_TURN)

/** Tells for a moment of coupons that the customer is about to leave unused. The page makes room for it, so that it covers no price. */
export function PromotionHint() {
  const [isShown, setShown] = useState(false)
  // One coupon already used on the cart makes the count 0, however many others are usable. While
  // there is no cart yet, the usable coupons are counted as they stand.
  const unused = useAppSelector(({ cart_data: { couponInfo, cartInfo } }) =>
    cartInfo?.usedCouponDetails.length ? 0 : usableOf(ownCouponsOf(couponInfo, SCREEN.SETTLEMENT)).length,
  )
  useEvent(ITS_TURN, () => setShown(true))
  // A second event during the 3000 ms changes no state, so it does not extend the display. The
  // cleanup stops the timer if the page goes away first.
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => setShown(false), shownFor)
    return () => clearTimeout(timer)
  }, [isShown])
  if (!isShown || unused === 0) return null
  return (
    <View style={styles.anchor}>
      <Pressable
        role="button"
        style={styles.pill}
        onPress={() => DataControl.getLayer('promotionCenterLayer')?.openAction({})}
      >
        <Image source={{ uri: coupons }} style={styles.picture} />
        <Text style={styles.text}>
          您有<Text style={styles.count}>{`${unused}张`}</Text>券本单可用
        </Text>
        <QVIcon type="arrow-right" size={24} color={colors.surface} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  anchor: { alignItems: 'center', paddingVertical: rpx(16) },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: rpx(344),
    height: rpx(80),
    paddingLeft: rpx(32),
    paddingRight: rpx(100),
    overflow: 'hidden',
    borderRadius: rpx(40),
    backgroundImage: 'linear-gradient(90deg, #F2543D, #D22333)',
  },
  picture: { position: 'absolute', right: 0, width: rpx(156), height: rpx(80) },
  text: { fontSize: rpx(26), color: colors.surface },
  count: { fontWeight: '700', color: '#fad7a0' },
})
