import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { THEME_BG_COLOR } from '@/qv/orderDetails/model/constants'
import type { FoodLine } from '@/qv/orderDetails/model/view'
import { separateLightPrice as yuan } from '@/qv/ordering-shared/priceCalculation'

/** The membership cards that were bought with a table order. */
export function PrimeCardsStrip({ cards, phone }: { cards: FoodLine[]; phone?: string }) {
  if (cards.length === 0) return null
  return (
    <View style={styles.strip}>
      <Text style={styles.header}>随单购卡</Text>
      {cards.map(({ id, imageUrl, nameCN, price, realPrice }) => (
        <View key={id} style={styles.row}>
          <QVNetImage newBgImage src={imageUrl} mode="aspectFill" style={styles.picture} />
          <Text numberOfLines={1} style={styles.name}>
            {nameCN}
          </Text>
          <Text style={styles.phone}>{phone}</Text>
          <Text style={styles.price}>
            <Text style={styles.sign}>¥</Text>
            {yuan(realPrice)}
          </Text>
          {price > realPrice && <Text style={styles.former}>¥{yuan(price)}</Text>}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { marginBottom: rpx(28), borderRadius: rpx(16), backgroundColor: '#F9F9F9', overflow: 'hidden' },
  header: {
    paddingLeft: rpx(24),
    backgroundImage: 'linear-gradient(90deg, #2c2622, #57473a)',
    color: THEME_BG_COLOR,
    fontSize: rpx(24),
    lineHeight: rpx(58),
    fontWeight: '500',
  },
  row: {
    height: rpx(86),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(12),
    paddingHorizontal: rpx(24),
  },
  picture: { width: rpx(40), height: rpx(40), borderRadius: rpx(20) },
  name: { width: rpx(170), color: '#2c3540', fontSize: rpx(24) },
  phone: { flex: 1, color: '#626870', fontSize: rpx(24) },
  price: { color: colors.textSoft, fontSize: rpx(28) },
  sign: { fontSize: rpx(20) },
  former: { color: '#888888', fontSize: rpx(24), textDecorationLine: 'line-through' },
})
