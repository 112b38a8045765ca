import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'

const diagonal = { x1: 0, y1: 0, x2: 1, y2: 1 }
const ground = [
  { offset: 0, color: '#ff7a55' },
  { offset: 1, color: colors.kitRed },
]

/** Says what the red packets are about. */
export function GodCouponImage({ maxMoney }: { maxMoney: number | string }) {
  return (
    <LinearGradient stops={ground} axis={diagonal} style={styles.card}>
      <View style={[styles.circle, styles.left]} />
      <View style={[styles.circle, styles.right]} />
      <Text style={styles.title}>神券膨胀</Text>
      <Text style={styles.most}>
        最高可膨胀至 <Text style={styles.money}>¥{maxMoney}</Text>
      </Text>
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  card: {
    width: ypx(355),
    height: ypx(142),
    marginBottom: ypx(10),
    borderRadius: ypx(12),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  circle: {
    position: 'absolute',
    width: ypx(150),
    height: ypx(150),
    borderRadius: ypx(75),
    backgroundColor: 'rgba(255, 255, 255, 0.12)',
  },
  left: { top: ypx(40), left: ypx(-50) },
  right: { top: ypx(-70), right: ypx(-30) },
  title: { fontSize: ypx(32), lineHeight: ypx(42), fontWeight: '800', color: '#fff2d0' },
  most: { marginTop: ypx(4), fontSize: ypx(15), lineHeight: ypx(34), color: colors.surface },
  money: { fontSize: ypx(26), fontWeight: '700', color: '#ffe08a' },
})
