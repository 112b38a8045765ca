import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'

interface CouponButtonProps {
  coupon: WalletCoupon
  onUse?(coupon: WalletCoupon): void
}

/** What can be done with a coupon now. */
export function CouponButton({ coupon, onUse }: CouponButtonProps) {
  const isToCome = coupon.validStartTime > Date.now()
  const isOff = isToCome || coupon.isAvailable === false
  if (isOff) return <Text style={[styles.pill, styles.off]}>{isToCome ? '未到时间' : '暂不可用'}</Text>
  return (
    <Pressable
      role="button"
      aria-label={`使用${coupon.activity}`}
      hitSlop={8}
      style={styles.pill}
      onPress={() => onUse?.(coupon)}
    >
      <Text style={styles.text}>去使用</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  pill: {
    minWidth: ypx(64),
    height: ypx(24),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#d22333',
  },
  text: { fontSize: ypx(12), fontWeight: '500', color: '#fff' },
  off: {
    textAlign: 'center',
    fontSize: ypx(12),
    lineHeight: ypx(24),
    color: '#999',
    backgroundColor: '#f0f0f0',
  },
})
