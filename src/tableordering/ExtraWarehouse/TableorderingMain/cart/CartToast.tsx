/*
 * Draws a fixed dark box with one sentence for an empty cart; it has no timer or state, so it
 * stays for as long as the parent renders it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** Answers a tap on the cart while nothing is in it. */
export const CartToast = () => (
  <View role="status" style={styles.box}>
    <Text style={styles.text}>当前未选购任何餐品~</Text>
  </View>
)

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: ypx(20),
    right: ypx(95),
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(179),
    height: ypx(35),
    borderRadius: ypx(8),
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  text: { fontSize: ypx(13), color: colors.surface },
})
