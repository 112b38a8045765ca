import { newOnEvent } from '@table/tracking/newOnEvent'
import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { clickOn } from './centreTracking'
import { openMenuReceiveCouponCenter } from './openReceiveCouponCenter'

/** Tells on the menu of coupons that wait to be claimed, and leads to them. */
export function CouponBubble({ onLeave }: { onLeave?(): void }) {
  const count = useAppSelector(({ coupon }) => coupon.receiveCoupon.pendingCount ?? 0)
  const isOpen = useAppSelector(({ vjin }) => vjin.messageCtVisible)
  const open = useOneAtATime(async () => {
    onLeave?.()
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
  // Over the upper edge of the cart bar, at the coupons.
  place: { position: 'absolute', top: ypx(-12), left: ypx(6) },
  pill: {
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.surface,
    height: ypx(18),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(9),
    borderBottomLeftRadius: ypx(2),
  },
  text: { fontSize: ypx(10), color: colors.surface },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCouponBubble', { default: CouponBubble })
