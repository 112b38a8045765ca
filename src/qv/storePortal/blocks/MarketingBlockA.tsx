import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { ex_config } from '@/qv/storePortal/config'
import { withPictures } from '@/qv/storePortal/content'
import type { MarketingGroup } from '@/qv/storePortal/wire'
import { PictureSwiper } from './PictureSwiper'
import { PortalPicture } from './PortalPicture'

const report = ex_config.marketingBlockA

/** Two pictures on the left, and on the right one place for several. */
export function MarketingBlockA({ group }: { group: MarketingGroup }) {
  const [upper] = withPictures(group.marketingBlockNewALeftUp)
  const [lower] = withPictures(group.marketingBlockNewALeftDown)
  const banners = withPictures(group.marketingBlockNewABanner)
  return (
    <View style={styles.group}>
      <View style={styles.left}>
        {upper && <PortalPicture item={upper} report={report} pictureStyle={styles.picture} />}
        {lower && (
          <PortalPicture item={lower} report={report} pictureStyle={styles.picture} style={styles.lower} />
        )}
      </View>
      {banners.length > 0 && <PictureSwiper items={banners} report={report} width={169.5} height={169.5} />}
    </View>
  )
}

const styles = StyleSheet.create({
  group: {
    width: ypx(351),
    height: ypx(169.5),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  left: { width: ypx(169.5), height: ypx(169.5) },
  picture: { width: ypx(169.5), height: ypx(79), borderRadius: ypx(12) },
  lower: { marginTop: 'auto' },
})
