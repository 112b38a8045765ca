import { Pressable, StyleSheet, Text } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { newOnEvent } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/tracking/newOnEvent'
import { clickOn } from './centreTracking'
import { openMenuReceiveCouponCenter } from './openReceiveCouponCenter'

/** Tells on the menu of coupons that wait to be claimed, and leads to them. */
export function CouponBubble() {
  const count = useAppSelector(({ coupon }) => coupon.receiveCoupon.pendingCount ?? 0)
  const isOpen = useAppSelector(({ vjin }) => vjin.messageCtVisible)
  const open = useOneAtATime(async () => {
    clickOn('menu_couponbubble', { count })
    await openMenuReceiveCouponCenter()
  })
  if (count === 0 || isOpen) return null
  return (
    <ExView
      style={styles.place}
      onExposure={() => newOnEvent('menu_couponbubble', { count }, 'onExposeEvent')}
    >
      <Pressable
        role="button"
        style={[styles.pill, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
        onPress={open}
      >
        <Text style={styles.text}>{count}张券待领取</Text>
      </Pressable>
    </ExView>
  )
}

const styles = StyleSheet.create({
  // Above the right end of the cart bar.
  place: { position: 'absolute', right: ypx(12), bottom: ypx(68) + screen.iphoneXBottomHolderHeight },
  pill: {
    justifyContent: 'center',
    height: ypx(26),
    paddingHorizontal: ypx(10),
    borderRadius: ypx(13),
    borderBottomRightRadius: ypx(2),
  },
  text: { fontSize: ypx(12), color: '#FFFFFF' },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCouponBubble', { default: CouponBubble })
