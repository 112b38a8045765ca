import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'

/** Stands for addresses or places that are on their way. */
export function SkeletonRows({ count = 10 }: { count?: number }) {
  return (
    <View role="progressbar" aria-label="加载中" style={styles.rows}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={styles.row}>
          <View style={[styles.bar, styles.title]} />
          <View style={styles.bar} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  rows: { flexShrink: 1, overflow: 'hidden' },
  row: { gap: rpx(18), paddingVertical: rpx(28), paddingHorizontal: rpx(32) },
  // Seen on white and on grey pages.
  bar: { width: '75%', height: rpx(22), borderRadius: rpx(6), backgroundColor: 'rgba(0, 0, 0, 0.06)' },
  title: { width: '45%', height: rpx(30) },
})
