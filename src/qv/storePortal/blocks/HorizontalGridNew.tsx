import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ex_config } from '@/qv/storePortal/config'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PortalPicture } from './PortalPicture'

/** Icons with their names, five to a row. */
export const HorizontalGridNew = ({ items }: { items: PortalItem[] }) => (
  <View style={styles.grid}>
    {items.map((item, index) => (
      <PortalPicture
        key={index}
        item={item}
        report={ex_config.horizontalGrid}
        pictureStyle={styles.icon}
        style={styles.entry}
      >
        <Text numberOfLines={1} style={styles.label}>
          {item.title}
        </Text>
      </PortalPicture>
    ))}
  </View>
)

const styles = StyleSheet.create({
  grid: {
    width: ypx(351),
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: ypx(10),
    rowGap: ypx(5),
    // The column's width, less five icons and the gaps between them.
    paddingHorizontal: ypx(5.5),
    paddingVertical: ypx(10),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  entry: { width: ypx(60), alignItems: 'center' },
  icon: { width: ypx(60), height: ypx(60) },
  label: { width: ypx(60), textAlign: 'center', fontSize: ypx(12), lineHeight: ypx(18), color: '#111111' },
})
