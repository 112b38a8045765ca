import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { PortalItem } from '@/qv/storePortal/wire'
import { defaultIconGray } from '@/qv/zapStorePortal/home/images'

interface FeedsProps {
  feeds: PortalItem[]
  /** The pictures are known. */
  init: boolean
  onPress(feed: PortalItem): unknown
}

/** Pictures one below the other, down to the end of the page. */
export function Feeds({ feeds, init, onPress }: FeedsProps) {
  if (!init)
    return (
      <View style={styles.feeds}>
        {[1, 2, 3].map((frame) => (
          <View key={frame} style={styles.skeleton}>
            <NetworkImage src={defaultIconGray} needDefaultImage={false} style={styles.icon} />
          </View>
        ))}
      </View>
    )
  return (
    <View style={styles.feeds}>
      {feeds.map((feed, index) => (
        <ThrottleButton
          key={index}
          accessibilityRole="link"
          accessibilityLabel={feed.title || '活动'}
          style={styles.frame}
          onClick={() => onPress(feed)}
        >
          <NetworkImage src={feed.path} mode="widthFix" needDefaultImage={false} style={styles.picture} />
        </ThrottleButton>
      ))}
      <View style={styles.footer}>
        <View style={styles.line} />
        <Text style={styles.text}>已经到底啦</Text>
        <View style={styles.line} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  feeds: { alignItems: 'center', paddingTop: ypx(16) },
  frame: { marginBottom: ypx(16), borderRadius: ypx(12), overflow: 'hidden' },
  picture: { width: ypx(343) },
  skeleton: {
    width: ypx(343),
    height: ypx(158),
    marginBottom: ypx(16),
    borderRadius: ypx(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  icon: { width: ypx(167.5), height: ypx(67) },
  // The last picture keeps its own distance.
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(8),
    marginTop: ypx(-4),
    marginBottom: ypx(67),
  },
  line: { width: ypx(35), height: 0.5, backgroundColor: 'rgba(140, 137, 138, 0.5)' },
  text: { fontSize: ypx(11), lineHeight: ypx(16), color: 'rgba(35, 30, 31, 0.5)' },
})
