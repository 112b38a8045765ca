import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useHasPassed } from '@/platform/useHasPassed'
import { NavigationBar } from './NavigationBar'
import type { PageConfig } from './pages'

/** Most pages are there sooner, and then nothing flickers. */
const patience = 700

const bar: PageConfig = { navigationBarBackgroundColor: 'transparent', navigationBarTextStyle: 'black' }

/** Stands where a page is to come whose code takes long. One that draws its own header has no way back yet. */
export function PageWaiting({ withBar }: { withBar: boolean }) {
  const isLate = useHasPassed(patience)
  if (!isLate) return null
  return (
    <View style={styles.page}>
      {withBar && <NavigationBar config={bar} />}
      <ActivityIndicator aria-label="加载中" color="#d22333" size={34} style={styles.middle} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  middle: { flex: 1 },
})
