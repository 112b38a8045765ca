/*
 * Shows a dish with a plain count, without controls to change it, followed by its extras, each
 * tied to the dish as parentItem.
 */
import type { CartItem } from '@table/state/orders/lines/cartItem'
import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CartDishItem } from './CartDishItem'
import { MealExtra } from './UnorderedLine'

/** A line that the kitchen has. */
export function OrderedLine({ item }: { item: CartItem }) {
  // Trade-ups come first in the joined list, so the place tells the two apart: with two trade-ups
  // and one gift, places 0 and 1 get 'hui' and place 2 gets 'zeng'. Changing the order means
  // changing that test.
  const { _superMealdealTradeUps = [], _superMealdealGifts = [] } = item
  return (
    <>
      <CartDishItem item={item}>
        <Text style={styles.count}>×{item.quantity}</Text>
      </CartDishItem>
      {[..._superMealdealTradeUps, ..._superMealdealGifts].map((extra, place) => (
        <MealExtra
          key={`${place}_${extra.linkId}`}
          item={extra}
          parentItem={item}
          imageIcon={place < _superMealdealTradeUps.length ? 'hui' : 'zeng'}
        />
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  count: { fontSize: ypx(13), color: colors.textSoft },
})
