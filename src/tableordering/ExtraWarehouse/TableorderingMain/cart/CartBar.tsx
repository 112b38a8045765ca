import { Pressable, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { sumOf } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { dealPrice } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/prices'
import { goToPay } from './goToPay'

/** What the table has chosen so far, and the way on. */
export function CartBar() {
  const order = useAppSelector(({ orders }) => orders.order)
  const count = sumOf(
    order?.items.filter(({ isPlacedItem }) => !isPlacedItem) ?? [],
    ({ quantity }) => quantity,
  )
  if (!order || count === 0) return null
  return (
    <View style={styles.bar}>
      <Text style={styles.count}>已选{count}份</Text>
      <Text style={styles.total}>¥{dealPrice(order.payMoney)}</Text>
      <Pressable accessibilityRole="button" style={styles.pay} onPress={goToPay}>
        <Text style={styles.payText}>去结算</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: ypx(12),
    right: ypx(12),
    bottom: ypx(8) + screen.iphoneXBottomHolderHeight,
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(52),
    paddingLeft: ypx(20),
    borderRadius: ypx(26),
    overflow: 'hidden',
    backgroundColor: '#333',
  },
  count: { fontSize: ypx(13), color: colors.surface },
  total: { flex: 1, marginLeft: ypx(12), fontSize: ypx(19), fontWeight: '600', color: colors.surface },
  pay: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(110),
    height: '100%',
    backgroundColor: colors.brand,
  },
  payText: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
})
