/*
 * Draws linked pictures in a row that scrolls sideways, or nothing when there are none.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { LinkArea } from '@/qv/mineVip/LinkArea'
import type { FeedEntry } from '@/qv/mineVip/wire'

/** A row of pictures that closes the page. */
export function BottomBanner({ banners = [] }: { banners?: FeedEntry[] }) {
  // An empty list must leave early, or the box would keep its fixed height and margin as a gap.
  if (banners.length === 0) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.box}
      contentContainerStyle={styles.row}
    >
      {banners.map(({ pic, title, link }) => (
        <LinkArea key={pic} link={link} label={title ?? '活动'} style={styles.banner}>
          <NetworkImage src={pic} mode="aspectFill" style={StyleSheet.absoluteFill} />
        </LinkArea>
      ))}
    </ScrollView>
  )
}

/**
 * The box shows two banners and the edge of a third: 355 - 2 × (156 + 8) = 27 units.
 */
const styles = StyleSheet.create({
  box: { flexGrow: 0, alignSelf: 'center', width: ypx(355), height: ypx(151), marginTop: ypx(24) },
  row: { gap: ypx(8) },
  banner: { width: ypx(156), height: ypx(151), overflow: 'hidden', borderRadius: ypx(10) },
})
