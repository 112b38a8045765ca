/*
 * Draws a DishPrice on one line: the sign in small type, the amount and, if there is one, the
 * struck standard price.
 */
import { StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { DishPrice } from '@/qv/product-detail/meal/dishPrice'

export function DishPriceText({ price, isDifference, struck }: DishPrice) {
  // Just a missing price draws nothing; an amount of "0" is still a string and is shown.
  if (price === undefined) return null
  return (
    <Text numberOfLines={1} style={styles.price}>
      <Text style={styles.sign}>{isDifference ? '+¥' : '¥'}</Text>
      {price}
      {struck && <Text style={styles.struck}>¥{struck}</Text>}
    </Text>
  )
}

const styles = StyleSheet.create({
  price: { fontSize: rpx(28), lineHeight: rpx(34), fontWeight: '500', color: '#111111' },
  sign: { fontSize: rpx(20) },
  struck: {
    marginLeft: rpx(8),
    fontSize: rpx(20),
    fontWeight: '400',
    color: '#888888',
    textDecorationLine: 'line-through',
  },
})
