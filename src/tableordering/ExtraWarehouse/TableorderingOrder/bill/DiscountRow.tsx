import { offerName } from '@table/state/orders/ownOffer'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { ink, look } from '@/qv/common-components/business/bill/look'
import type { DiscountLine } from './foodLists'

/** One reduction of the whole order, or a card that is bought with it. */
export function DiscountRow({ line }: { line: DiscountLine }) {
  const { isPrime, primeCardName, realPrice = 0, discountAmount = 0, useCouponInfo } = line
  return (
    <View style={[look.row, styles.row]}>
      <View style={[look.row, styles.left]}>
        {isPrime ? <Text style={styles.badge}>尊享会员</Text> : <Text style={styles.prefix}>减</Text>}
        <Text numberOfLines={1} style={styles.name}>
          {isPrime ? primeCardName : offerName(line)}
        </Text>
      </View>
      <View style={styles.right}>
        <Text style={[styles.amount, !isPrime && styles.less]}>
          <Text style={styles.sign}>{isPrime ? '¥' : '-¥'}</Text>
          {yuan(isPrime ? realPrice : discountAmount)}
        </Text>
        {useCouponInfo?.extend?.appCoupon && <Text style={styles.app}>APP专享</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: ypx(36), justifyContent: 'space-between' },
  left: { flex: 1, gap: ypx(6), marginRight: ypx(12) },
  prefix: { fontSize: ypx(13), fontWeight: '700', color: colors.kitRed },
  badge: {
    width: ypx(69),
    height: ypx(24),
    borderRadius: ypx(12),
    overflow: 'hidden',
    textAlign: 'center',
    lineHeight: ypx(24),
    fontSize: ypx(11),
    color: '#F5E5C6',
    backgroundColor: '#332B23',
  },
  name: { flexShrink: 1, fontSize: ypx(14), color: ink.strong },
  right: { alignItems: 'flex-end' },
  amount: { fontSize: ypx(16), fontWeight: '500', color: ink.strong },
  less: { color: colors.kitRed },
  sign: { fontSize: ypx(12) },
  app: { width: ypx(64), textAlign: 'right', fontSize: ypx(11), lineHeight: ypx(16), color: colors.kitRed },
})
