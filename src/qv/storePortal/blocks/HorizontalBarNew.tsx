import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { ex_config } from '@/qv/storePortal/config'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PortalPicture } from './PortalPicture'

/** Two or three square pictures side by side. */
export const HorizontalBarNew = ({ items }: { items: PortalItem[] }) => (
  <View style={styles.row}>
    {items.slice(0, 3).map((item, index) => (
      <PortalPicture
        key={index}
        item={item}
        report={ex_config.horizontalBar}
        pictureStyle={items.length > 2 ? styles.third : styles.half}
      />
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: { width: ypx(351), flexDirection: 'row', justifyContent: 'space-between' },
  third: { width: ypx(109), height: ypx(109), borderRadius: ypx(12) },
  half: { width: ypx(169.5), height: ypx(169.5), borderRadius: ypx(12) },
})
