/*
 * Renders one row for each bought membership card, either those already placed or the rest, after
 * getPrimeCardSummary has turned the cards into names and prices.
 */
import { getPrimeCardSummary } from '@table/state/orders/lines/totals'
import type { TableOrder } from '@table/wire/order'
import { kitPictures } from '@tableKit/kit/pictures'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'

interface PrimeAddPriceRowsProps {
  order: TableOrder
  /** Those that were ordered with dishes that the kitchen has, instead of the others. */
  isOrdered?: boolean
}

/** The membership cards that the table buys with its dishes. */
export function PrimeAddPriceRows({ order, isOrdered = false }: PrimeAddPriceRowsProps) {
  // A card without the flag counts as not placed. Called once with isOrdered and once without, the
  // two lists share no card.
  const buyPrimeCards = order.buyPrimeCards?.filter(({ placed = false }) => placed === isOrdered)
  // The summary gets a copy of the order with the filtered cards, so the order itself stays as it
  // is.
  const { boughtUserList } = getPrimeCardSummary({ ...order, buyPrimeCards })
  return boughtUserList.map(({ name, cardName, price }, place) => {
    // Splits the text so that the cents can be set smaller: '9.90' gives '9' and '90'. Without a
    // point cents is undefined and its part is left out. The buyer's name appears only if this
    // list has several rows.
    const [whole, cents] = yuan(price).split('.')
    return (
      <View key={place} role="listitem" style={styles.row}>
        <CachedImage source={kitPictures.card} style={styles.icon} />
        <Text numberOfLines={1} style={styles.text}>
          {cardName}
          {boughtUserList.length > 1 && `（${name}）`}
        </Text>
        <Text style={styles.price}>
          ¥{whole}
          {cents && <Text style={styles.cents}>.{cents}</Text>}
        </Text>
      </View>
    )
  })
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    height: ypx(28),
    paddingHorizontal: ypx(16),
  },
  icon: { width: ypx(16), height: ypx(16) },
  text: { flex: 1, fontSize: ypx(13), color: colors.text },
  price: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  cents: { fontSize: ypx(12) },
})
