import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { ex_config } from '@/qv/storePortal/config'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PortalPicture } from './PortalPicture'

/** Pictures as wide as the column, one below the other. */
export const FullWidth = ({ items }: { items: PortalItem[] }) => (
  <View style={styles.column}>
    {items.map((item, index) => (
      <PortalPicture
        key={index}
        item={item}
        report={ex_config.fullWidthPicture}
        keepsProportion
        pictureStyle={styles.picture}
      />
    ))}
  </View>
)

const styles = StyleSheet.create({
  column: { gap: ypx(12) },
  picture: { width: ypx(351), borderRadius: ypx(12) },
})
