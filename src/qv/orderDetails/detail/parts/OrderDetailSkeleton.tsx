/*
 * Draws grey bars in the shape of an order's page while the order is loading: a status card with
 * three steps, a store card, and a card of dishes and amounts. All bars come from one small
 * component that scales its measures, and the cards borrow the shared shadow. It takes no data and
 * keeps no state.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { cardShadow } from '@/qv/orderDetails/components/TitleWrapper'

/** In design units. */
function Bar({
  size: [width, height],
  above = 0,
  style,
}: {
  /**
   * Width first, then height.
   */
  size: number[]
  above?: number
  style?: ViewStyle
}) {
  // The passed style comes last, so it can override the size and margin as well as add to them.
  return (
    <View style={[styles.bar, { width: rpx(width), height: rpx(height), marginTop: rpx(above) }, style]} />
  )
}

/**
 * Serves as the list of places for steps, dishes and amounts alike. The rows never change their
 * order, so the place is good enough as a key; among the amounts it also picks the width, 76 for
 * the first and 46 for the others.
 */
const three = [0, 1, 2]

export function OrderDetailSkeleton() {
  return (
    <View role="progressbar" aria-label="订单加载中" style={styles.column}>
      <View style={[styles.card, cardShadow]}>
        <Bar size={[416, 52]} />
        <Bar size={[504, 24]} above={16} />
        <Bar size={[654, 2]} above={36} />
        <View style={styles.steps}>
          {three.map((place) => (
            <View key={place} style={styles.step}>
              <Bar size={[48, 48]} />
              <Bar size={[104, 36]} above={12} />
            </View>
          ))}
        </View>
      </View>
      <View style={[styles.card, cardShadow, styles.store]}>
        <Bar size={[320, 30]} />
        <Bar size={[460, 30]} above={16} />
      </View>
      <View style={[styles.card, cardShadow]}>
        <Bar size={[120, 30]} />
        <Bar size={[654, 2]} above={36} />
        {three.map((place) => (
          <View key={place} style={styles.product}>
            <Bar size={[100, 100]} above={14} style={styles.picture} />
            <View style={styles.name}>
              <Bar size={[252, 28]} above={14} />
              <Bar size={[34, 24]} above={46} />
            </View>
            <View style={styles.price}>
              <Bar size={[62, 32]} above={12} />
              <Bar size={[44, 24]} above={14} />
            </View>
          </View>
        ))}
        {three.map((place) => (
          <View key={place} style={styles.amount}>
            <Bar size={[272, 28]} />
            <Bar size={[place === 0 ? 76 : 46, 32]} />
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * The dividing bars rely on these sizes: 702 less a padding of 24 on both sides leaves 654, their
 * full width. A dish row is 128 high, so its picture of 100 with 14 above has 14 below too.
 * Changing a padding or a height here means changing the bars above.
 */
const styles = StyleSheet.create({
  column: { width: rpx(702), alignSelf: 'center', gap: rpx(30), paddingTop: rpx(8), paddingBottom: rpx(50) },
  card: {
    paddingVertical: rpx(36),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  store: { paddingHorizontal: rpx(36) },
  bar: { backgroundColor: '#f2f2f2' },
  steps: { flexDirection: 'row', justifyContent: 'space-around', marginTop: rpx(29) },
  step: { alignItems: 'center' },
  product: { height: rpx(128), flexDirection: 'row' },
  picture: { borderRadius: rpx(16) },
  name: { flex: 1, marginLeft: rpx(16) },
  price: { alignItems: 'flex-end' },
  amount: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: rpx(30),
    marginBottom: rpx(20),
  },
})
