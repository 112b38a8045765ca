import { Image, StyleSheet, View } from 'react-native'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useHasPassed } from '@/platform/useHasPassed'
import loadingPicture from './loading.svg'

const Bone = ({ width, height = 28 }: { width: number; height?: number }) => (
  <View style={[styles.bone, { width: rpx(width), height: rpx(height) }]} />
)

/** A menu that comes sooner is drawn at once, and not after an outline that is gone in a moment. */
const patience = 300

/** The menu's outline while it is on its way. */
export function EntryLoadingView() {
  const isLate = useHasPassed(patience)
  if (!isLate) return null
  return (
    <View role="progressbar" aria-label="菜单加载中" style={styles.view}>
      <View style={styles.header}>
        <Bone width={360} height={32} />
        <Bone width={240} height={20} />
      </View>
      <View style={styles.tags}>
        {[0, 1, 2, 3, 4].map((tag) => (
          <Bone key={tag} width={90} />
        ))}
      </View>
      <View style={styles.menu}>
        <View style={styles.column} />
        <View>
          {[0, 1, 2, 3, 4, 5].map((card) => (
            <View key={card} style={styles.card}>
              <Bone width={220} height={220} />
              <View style={styles.texts}>
                <Bone width={260} />
                <Bone width={140} />
              </View>
            </View>
          ))}
        </View>
      </View>
      <View style={[StyleSheet.absoluteFill, styles.centre]}>
        <Image source={{ uri: loadingPicture }} style={styles.picture} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  bone: { borderRadius: rpx(12), backgroundColor: colors.page },
  header: { height: rpx(88), justifyContent: 'center', gap: rpx(12), paddingHorizontal: rpx(24) },
  tags: { height: rpx(102), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  menu: { flex: 1, flexDirection: 'row', gap: rpx(24) },
  column: { width: rpx(132), backgroundColor: colors.page },
  card: { height: rpx(260), flexDirection: 'row', gap: rpx(32), paddingTop: rpx(20) },
  texts: { gap: rpx(24), paddingTop: rpx(12) },
  centre: { alignItems: 'center', justifyContent: 'center', paddingBottom: ypx(100) },
  picture: { width: ypx(100), height: ypx(100) },
})
