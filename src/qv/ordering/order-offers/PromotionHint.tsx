import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { eventCenter } from '@/platform/events'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { usableOf } from './usable'

const ITS_TURN = 'settlement_coupon_hint'
const shownFor = 3000

/** The hint waits until no dialog asks for the customer's attention any more. */
export const queueCouponAnimationHandle = () => eventCenter.trigger(ITS_TURN)

/** Tells for a moment of coupons that the customer is about to leave unused. */
export function PromotionHint() {
  const [isShown, setShown] = useState(false)
  const unused = useAppSelector(({ cart_data: { couponInfo, cartInfo } }) =>
    cartInfo?.usedCouponDetails.length ? 0 : usableOf(couponInfo.coupons).length,
  )
  useEffect(() => eventCenter.addEventListener(ITS_TURN, () => setShown(true)).remove, [])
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
        <Text style={styles.text}>
          您有<Text style={styles.count}>{`${unused}张`}</Text>券本单可用
        </Text>
        <QVIcon type="arrow-right" size={24} color="#FFFFFF" />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  anchor: { alignItems: 'center', zIndex: 1 },
  pill: {
    position: 'absolute',
    bottom: rpx(16),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: rpx(344),
    height: rpx(80),
    paddingHorizontal: rpx(32),
    borderRadius: rpx(40),
    backgroundImage: 'linear-gradient(90deg, #F2543D, #D22333)',
  },
  text: { fontSize: rpx(26), color: '#FFFFFF' },
  count: { fontWeight: '700', color: '#fad7a0' },
})
