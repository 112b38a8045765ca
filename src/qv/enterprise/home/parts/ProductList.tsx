import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { PortalProduct } from '@/qv/enterprise/api/wire'
import { navigateWithAction, vMallAction } from '@/qv/enterprise/home/mallLinks'

/** What the V-gold mall offers to people at work. */
export function ProductList({ products }: { products: PortalProduct[] }) {
  const open = useOneAtATime(({ activityId }: PortalProduct) => navigateWithAction(vMallAction(activityId)))
  if (products.length === 0) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.area}
      contentContainerStyle={styles.row}
    >
      {products.map((product) => (
        <Pressable
          key={product.activityId}
          role="button"
          aria-label={product.title}
          style={styles.card}
          onPress={() => open(product)}
        >
          <NetworkImage src={product.image} style={styles.picture} />
          <Text numberOfLines={1} style={styles.title}>
            {product.title}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  area: { flexGrow: 0, width: ypx(343), height: ypx(105), marginTop: ypx(16) },
  row: { gap: ypx(14), height: ypx(105) },
  card: {
    overflow: 'hidden',
    width: ypx(105),
    height: ypx(105),
    borderRadius: ypx(6),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.06)',
  },
  picture: { width: ypx(105), height: ypx(83) },
  title: {
    paddingHorizontal: ypx(6),
    fontSize: ypx(12),
    lineHeight: ypx(18),
    fontWeight: '700',
    color: '#333',
    textAlign: 'left',
  },
})
