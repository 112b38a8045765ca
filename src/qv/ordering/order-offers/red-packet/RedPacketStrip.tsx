/*
 * Draws a tappable strip that sums up the expandable red packets of the cart. The packets come
 * from the store and are narrowed to those that can grow, and from these the strip shows their
 * number and the highest amount that one can reach. A press asks the layer registered as
 * `redPacketLayer` to open, and does nothing while no such layer is registered.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'

/** The line above the menu that tells of red packets which can still grow. */
export default function RedPacketStrip() {
  const packets = useAppSelector((state) => state.cart_data.couponInfo.redPacketCoupons)
  const growing = packets.filter(({ expandFlag, expandable }) => expandFlag === 1 && expandable === 1)
  // The leading 0 keeps the result finite: `Math.max()` of an empty list is -Infinity. A packet
  // without a maximum counts as 0, so maxima of 500, 800 and none give 800. This is the highest
  // single amount, not a sum.
  const most = Math.max(0, ...growing.map(({ deductionAmountMax = 0 }) => deductionAmountMax))
  return (
    <Pressable
      role="button"
      style={styles.strip}
      onPress={() => DataControl.getLayer('redPacketLayer')?.openAction()}
    >
      <View style={styles.pill}>
        <Text style={styles.icon}>神券</Text>
        <Text style={styles.words}>
          <Text style={styles.count}>{growing.length}</Text>张可膨胀，最高
          <Text style={styles.unit}>¥</Text>
          <Text style={styles.most}>{primePrice(most)}</Text>
        </Text>
      </View>
      <View style={styles.connector} />
      <View style={styles.pill}>
        <Text style={styles.action}>去膨胀</Text>
      </View>
    </Pressable>
  )
}

/**
 * Both pills and the connector share this ground, so they read as one shape.
 */
const pink = '#FFE9E6'

/**
 * The connector is centred on the pills by its margin: (32 - 24) / 2 = 4.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', paddingTop: rpx(20), paddingHorizontal: rpx(24) },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(32),
    borderRadius: rpx(8),
    backgroundColor: pink,
  },
  connector: { width: rpx(4), height: rpx(24), marginTop: rpx(4), backgroundColor: pink },
  icon: {
    width: rpx(72),
    borderRadius: rpx(8),
    lineHeight: rpx(32),
    textAlign: 'center',
    fontSize: rpx(22),
    fontWeight: '700',
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  words: {
    paddingLeft: rpx(4),
    paddingRight: rpx(8),
    lineHeight: rpx(30),
    fontSize: rpx(20),
    color: colors.kitRed,
  },
  count: { fontSize: rpx(24), fontWeight: '500' },
  unit: { fontWeight: '600' },
  most: { fontSize: rpx(24), fontWeight: '600' },
  action: { paddingHorizontal: rpx(10), fontSize: rpx(20), fontWeight: '500', color: colors.kitRed },
})
