import { ScrollView, StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { ex_config } from '@/qv/storePortal/config'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PortalPicture } from './PortalPicture'

/** A row of pictures that scrolls sideways. */
export const MarketingBlockNewC = ({ items }: { items: PortalItem[] }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.block}
    contentContainerStyle={styles.row}
  >
    {items.map((item, index) => (
      <PortalPicture
        key={index}
        item={item}
        report={ex_config.marketingBlockC}
        pictureStyle={styles.picture}
      />
    ))}
  </ScrollView>
)

const styles = StyleSheet.create({
  block: { width: ypx(351), borderRadius: ypx(12) },
  row: { gap: ypx(12) },
  picture: { width: ypx(143), height: ypx(90), borderRadius: ypx(12) },
})
