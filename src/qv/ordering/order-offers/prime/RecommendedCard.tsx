/*
 * Offers one recommended paid card in the cart, with its saving and price, and buys it on a tap.
 * The recommendation supplies only the id; the name, saving and price come from the cards on sale,
 * which are queried again as the cart's total changes.
 */
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { SCREEN } from '@/qv/ordering/core/constants'
import { queryOnSalePrime } from '@/qv/ordering/state/cart/offerActions'
import { togglePrimeCard } from './cardPurchase'

/** In the cart: the paid card that would pay for itself with this order. */
export function RecommendedCard() {
  const { recommendCard, onSalePrimes, primeItems } = useAppSelector((state) => state.cart_data.primeInfo)
  const total = useAppSelector((state) => state.cart_data.cartAmount)
  // The effect depends on the id rather than on the `recommendCard` object, so a new object with
  // the same id does not start another query.
  const cardId = recommendCard?.cardId
  // What the card saves changes with the cart.
  useEffect(() => {
    // Without a recommendation or with a total of 0 nothing is queried.
    if (cardId && total) void store.dispatch(queryOnSalePrime(false, { hidePrimeToast: true }))
  }, [cardId, total])

  const card = onSalePrimes.find(({ primeCardId }) => primeCardId === cardId)
  // A card that is already a cart line is not offered. `togglePrimeCard` would take such a card
  // off again, so hiding the row here keeps the tap a purchase.
  if (!card || primeItems.some(({ primeCardId }) => primeCardId === cardId)) return null
  return (
    <View style={styles.offer}>
      <Text style={styles.text}>{`开通${card.primeMemberTypeName}，本单立减${card.discountPrice}元`}</Text>
      <Pressable role="button" onPress={() => togglePrimeCard(card, SCREEN.MENU)}>
        <Text style={styles.buy}>{`¥${card.price} 随单购`}</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  offer: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: rpx(32),
    marginVertical: rpx(12),
    padding: rpx(20),
    borderRadius: rpx(16),
    backgroundColor: '#FBE3BC',
  },
  text: { flex: 1, fontSize: rpx(26), fontWeight: '500', color: '#783000' },
  buy: {
    paddingHorizontal: rpx(20),
    borderRadius: rpx(26),
    fontSize: rpx(24),
    lineHeight: rpx(52),
    color: '#F5E5C6',
    backgroundColor: '#462800',
  },
})
