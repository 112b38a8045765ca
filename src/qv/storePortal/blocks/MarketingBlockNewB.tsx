import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ex_config } from '@/qv/storePortal/config'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PortalPicture } from './PortalPicture'

const report = ex_config.marketingBlockB

/** A titled row of pictures: two have room to be wide, and a single one fills the block. */
export function MarketingBlockNewB({ items }: { items: PortalItem[] }) {
  const [first] = items
  if (items.length === 1) return <PortalPicture item={first} report={report} pictureStyle={styles.single} />
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {first.blockTitle}
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {items.map((item, index) => (
          <PortalPicture
            key={index}
            item={item}
            report={report}
            pictureStyle={items.length === 2 ? styles.wide : styles.narrow}
          />
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  single: { width: ypx(351), height: ypx(140), borderRadius: ypx(12) },
  card: { width: ypx(351), borderRadius: ypx(12), paddingBottom: ypx(12), backgroundColor: colors.surface },
  title: {
    height: ypx(39),
    paddingHorizontal: ypx(12),
    fontSize: ypx(16),
    lineHeight: ypx(39),
    fontWeight: '500',
    color: '#111111',
  },
  row: { gap: ypx(12), paddingHorizontal: ypx(12) },
  wide: { width: ypx(280), height: ypx(90), borderRadius: ypx(8) },
  narrow: { width: ypx(143), height: ypx(90), borderRadius: ypx(8) },
})
