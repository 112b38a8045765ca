/*
 * Draws what stands in for the menu while it loads and after loading has failed; neither view
 * holds state, and the retry is the caller's.
 */
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'

/**
 * Six rows of 100 with gaps of 20 and a padding of 12 at both ends come to 724 `ypx`. What exceeds
 * the screen is cut off by `overflow: 'hidden'` on the skeleton.
 */
const rows = [0, 1, 2, 3, 4, 5]

/** The menu's outline while it is on its way. */
export function MenuSkeleton() {
  // The grey shapes hold no text, so the role and the label are what a screen reader has to
  // announce.
  return (
    <View role="progressbar" aria-label="菜单加载中" style={styles.skeleton}>
      <View style={styles.column} />
      <View style={styles.list}>
        {rows.map((row) => (
          <View key={row} style={styles.row}>
            <View style={styles.picture} />
            <View style={styles.texts}>
              <View style={[styles.bone, { width: ypx(130) }]} />
              <View style={[styles.bone, { width: ypx(70) }]} />
            </View>
          </View>
        ))}
      </View>
    </View>
  )
}

export function MenuLoadFailed({ onRetry }: { onRetry(): unknown }) {
  return (
    <View style={styles.failed}>
      <LoadFailed text="菜单没有加载出来" onRetry={onRetry} />
    </View>
  )
}

const styles = StyleSheet.create({
  skeleton: { flex: 1, flexDirection: 'row', overflow: 'hidden' },
  column: { width: ypx(80), backgroundColor: colors.page },
  list: { flex: 1, gap: ypx(20), padding: ypx(12) },
  row: { flexDirection: 'row', gap: ypx(12) },
  picture: { width: ypx(100), height: ypx(100), borderRadius: ypx(8), backgroundColor: colors.page },
  texts: { gap: ypx(12), paddingTop: ypx(8) },
  bone: { height: ypx(14), borderRadius: ypx(7), backgroundColor: colors.page },
  failed: { marginTop: ypx(80) },
})
