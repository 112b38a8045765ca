/*
 * Draws a dashed line between two half discs at the edges of a coupon. The notches are painted,
 * not cut out, so `ground` has to be the colour behind the coupon or they show as spots.
 */
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'

/** The line along which a coupon is torn, between two notches. */
export function Sep({ ground }: { ground: string }) {
  return (
    <View style={styles.row}>
      <View style={[styles.notch, styles.left, { backgroundColor: ground }]} />
      <View style={styles.line} />
      <View style={[styles.notch, styles.right, { backgroundColor: ground }]} />
    </View>
  )
}

/**
 * Rounding only the inner corners by the full width of 6.5 turns each 6.5 by 13 box into a half
 * disc.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    alignSelf: 'center',
    width: ypx(351),
    height: ypx(13),
  },
  notch: { width: ypx(6.5), height: ypx(13) },
  left: { borderTopRightRadius: ypx(6.5), borderBottomRightRadius: ypx(6.5) },
  right: { borderTopLeftRadius: ypx(6.5), borderBottomLeftRadius: ypx(6.5) },
  line: {
    flex: 1,
    height: 0,
    marginHorizontal: ypx(6),
    borderTopWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#e5e5e5',
  },
})
