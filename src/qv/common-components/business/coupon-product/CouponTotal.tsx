import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface CouponTotalProps {
  /** In yuan; with a saving also what it would cost without the coupon. */
  total: number
  origin: number
  saving: number
  canConfirm: boolean
  title?: string
  /** Off: the grey button takes taps all the same. */
  isDead?: boolean
  onConfirm(): void
}

/** The button under a coupon's dishes, with what they cost. */
export function CouponTotal({
  total,
  origin,
  saving,
  canConfirm,
  title = '加入购物车',
  isDead = !canConfirm,
  onConfirm,
}: CouponTotalProps) {
  const [whole, decimals] = String(total).split('.')
  const backgroundColor = canConfirm ? ThemeColorManager.getPrimaryColor() : '#888888'
  return (
    <>
      <Pressable
        role="button"
        disabled={isDead}
        style={[styles.button, { backgroundColor }]}
        onPress={onConfirm}
      >
        <View>
          <Text style={styles.small}>
            ¥<Text style={styles.whole}>{whole}</Text>
            {decimals && `.${decimals}`}
            {saving > 0 && <Text style={styles.origin}>¥{origin}</Text>}
          </Text>
          {saving > 0 && <Text style={styles.saving}>已优惠¥{saving}</Text>}
        </View>
        <Text style={styles.add}>{title}</Text>
      </Pressable>
      <SafeArea />
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(49),
    marginVertical: ypx(8),
    marginHorizontal: ypx(16),
    paddingHorizontal: ypx(24),
    borderRadius: ypx(25),
  },
  small: { fontSize: ypx(13), lineHeight: ypx(24), color: colors.surface },
  whole: { fontSize: ypx(21), fontWeight: '600' },
  origin: { marginLeft: ypx(6), fontSize: ypx(12), opacity: 0.7, textDecorationLine: 'line-through' },
  saving: { fontSize: ypx(10), lineHeight: ypx(13), color: colors.surface },
  add: { fontSize: ypx(16), fontWeight: '500', color: colors.surface },
})
