import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { SelfStore } from '@/qv/ordering/services/selfStoreList'
import { StoreTag } from '@/qv/stores/card/StoreTag'
import { calcUtils } from '@/qv/stores/utils/calcUtils'
import { tagUtils } from '@/qv/stores/utils/tagUtils'
import type { Product } from './selfStoreChoice'

interface SelfStoreCardProps {
  store: SelfStore
  isCurrent: boolean
  onPress(product?: Product): void
}

/** A store that delivers to the address, with some of what it sells. */
export function SelfStoreCard({ store, isCurrent, onPress }: SelfStoreCardProps) {
  const { storename, deliveryTime, distance, products } = store
  return (
    <ExView
      accessibilityLabel={storename}
      style={[styles.card, isCurrent && styles.current]}
      onClick={() => onPress()}
    >
      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.name}>
          {storename}
        </Text>
        {isCurrent && <StoreTag tag={{ title: '当前餐厅', noBorder: true }} />}
        {tagUtils
          .tags(store)
          .slice(0, 1)
          .map((tag) => (
            <StoreTag key={tag.title} tag={tag} />
          ))}
      </View>
      <Text style={styles.terms}>
        {[deliveryTime && `约${deliveryTime}分钟送达`, calcUtils.distanceInHans(distance)]
          .filter(Boolean)
          .join(' · ')}
      </Text>
      {products.length > 0 && (
        <View style={styles.products}>
          {products.slice(0, 4).map((product) => (
            <Pressable
              key={product.linkId}
              role="button"
              style={styles.product}
              onPress={() => onPress(product)}
            >
              <QVNetImage src={product.imageUrl} mode="aspectFit" style={styles.picture} />
              <Text numberOfLines={1} style={styles.dish}>
                {product.showNameCn}
              </Text>
              <QVPrice price={product.price / 100} size={28} step={6} />
            </Pressable>
          ))}
        </View>
      )}
    </ExView>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: ypx(4),
    padding: ypx(12),
    borderRadius: ypx(10),
    borderWidth: 1,
    borderColor: colors.surface,
    backgroundColor: colors.surface,
  },
  current: { borderColor: colors.brand },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(6) },
  name: { flexShrink: 1, fontSize: ypx(15), fontWeight: '600', color: colors.text },
  terms: { fontSize: ypx(12), color: colors.textSoft },
  products: { flexDirection: 'row', gap: ypx(8), marginTop: ypx(6) },
  product: { gap: ypx(2), width: ypx(75) },
  picture: { width: ypx(75), height: ypx(75), borderRadius: ypx(6), backgroundColor: '#f8f8f8' },
  dish: { fontSize: ypx(11), color: colors.text },
})
