/*
 * Shows the coupon just exchanged as a fixed-size panel on a popup layer, with a button to use it
 * and a cross below to close it. It keeps no state: the parent decides when it appears by
 * rendering it, and must take it away again when a callback fires.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import type { ExchangeRecord } from '@/qv/pointsCoupon/wire'

/**
 * x stays at 0 while y runs from 0 to 1, so the colours change from top to bottom.
 */
const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }
const ground = [
  { offset: 0, color: '#ffd9a0' },
  { offset: 0.4, color: '#fff7ea' },
  { offset: 1, color: colors.surface },
]

/**
 * The whole record is passed in, though only its title and description are drawn.
 */
interface CouponPopupProps {
  coupon: ExchangeRecord
  /**
   * Pressing the button calls this alone. The popup doesn't close itself on use, so the parent has
   * to do so if it should go.
   */
  onUse: () => void
  /**
   * The layer and the cross share this callback, so both ways of closing end alike.
   */
  onClose: () => void
}

/** Hands over the coupon that was exchanged. */
export function CouponPopup({ coupon, onUse, onClose }: CouponPopupProps) {
  // The cross stands after the gradient panel, not in it, because the panel hides its overflow and
  // its height is already used up by heading, coupon and button.
  return (
    <PopupLayer label="兑换成功" zIndex={5} onClose={onClose}>
      <LinearGradient stops={ground} axis={downwards} style={styles.popup}>
        <View style={styles.heading}>
          <Text style={styles.done}>兑换成功</Text>
          <Text style={styles.where}>已放入你的优惠券</Text>
        </View>
        <ScrollView style={styles.coupons} contentContainerStyle={styles.single}>
          <View style={styles.coupon}>
            <Text numberOfLines={2} style={styles.title}>
              {coupon.title}
            </Text>
            <Text numberOfLines={2} style={styles.description}>
              {coupon.description}
            </Text>
          </View>
        </ScrollView>
        <View style={styles.bottom}>
          <ThrottleButton style={styles.button} onClick={onUse}>
            <Text style={styles.buttonText}>去使用</Text>
          </ThrottleButton>
        </View>
      </LinearGradient>
      <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
        <X size={20} color={colors.surface} accessibilityLabel="" />
      </ThrottleButton>
    </PopupLayer>
  )
}

/**
 * The heights add up: 114 for the heading, 227 for the coupon area and 107 for the bottom make the
 * panel's 448. Raising one without raising `popup` pushes the bottom out, where `overflow` cuts it
 * off. `flexGrow` in `single` keeps a short coupon centred and still lets a taller one scroll.
 */
const styles = StyleSheet.create({
  popup: {
    width: ypx(300),
    height: ypx(448),
    marginTop: ypx(30),
    overflow: 'hidden',
    borderRadius: ypx(18),
  },
  heading: { height: ypx(114), alignItems: 'center', justifyContent: 'center' },
  done: { color: '#8a3a10', fontSize: ypx(26), fontWeight: '700' },
  where: { marginTop: ypx(6), color: '#a3673c', fontSize: ypx(13) },
  coupons: { flex: 1, minHeight: ypx(227) },
  single: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  coupon: {
    width: ypx(260),
    padding: ypx(20),
    alignItems: 'center',
    borderWidth: 1,
    borderColor: '#f3c9a2',
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { color: colors.brand, fontSize: ypx(20), fontWeight: '700', textAlign: 'center' },
  description: { marginTop: ypx(10), color: colors.textSoft, fontSize: ypx(12), textAlign: 'center' },
  bottom: { height: ypx(107), paddingTop: ypx(13), alignItems: 'center' },
  button: {
    width: ypx(276),
    height: ypx(60),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(30),
    backgroundColor: colors.kitRed,
  },
  buttonText: { color: colors.surface, fontSize: ypx(18), fontWeight: '600' },
  close: {
    width: ypx(20),
    height: ypx(20),
    marginTop: ypx(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.3)',
    borderRadius: ypx(10),
  },
})
