import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PortalPicture } from './PortalPicture'

/** Invites to the store's chat group. */
export const EntWechatAd = ({ item }: { item: PortalItem }) => (
  <PortalPicture
    item={item}
    report={{ id: 'adid', positionId: 'entWechatAd' }}
    keepsProportion
    pictureStyle={styles.picture}
  >
    <Text numberOfLines={1} style={styles.title}>
      {item.title}
    </Text>
    <Text numberOfLines={1} style={styles.subTitle}>
      {item.subTitle}
    </Text>
  </PortalPicture>
)

const styles = StyleSheet.create({
  picture: { width: ypx(351), borderRadius: ypx(12) },
  title: {
    position: 'absolute',
    top: ypx(10),
    left: ypx(80),
    maxWidth: ypx(189),
    fontSize: ypx(15),
    fontWeight: '600',
    color: '#111111',
  },
  subTitle: {
    position: 'absolute',
    top: ypx(34),
    left: ypx(80),
    maxWidth: ypx(171.5),
    fontSize: ypx(12),
    color: '#828282',
  },
})
