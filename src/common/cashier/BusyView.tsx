import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors, layers } from '@/common/base-core/theme'
import './slice'

/** Says what the cashier waits for. It takes no touches: the payment has a lock of its own. */
export function BusyView() {
  const { animate, title } = useAppSelector((state) => state.cashier_ui.loading)
  if (!animate) return null
  return (
    <View style={[StyleSheet.absoluteFill, styles.screen]}>
      <View role="alert" aria-label={title} style={styles.box}>
        <ActivityIndicator color={colors.surface} size={34} />
        <Text style={styles.title}>{title}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { alignItems: 'center', justifyContent: 'center', zIndex: layers.loading, pointerEvents: 'none' },
  box: {
    minWidth: ypx(120),
    padding: ypx(20),
    gap: ypx(12),
    alignItems: 'center',
    borderRadius: ypx(12),
    backgroundColor: 'rgba(30, 30, 30, 0.86)',
  },
  title: { color: colors.surface, fontSize: ypx(14) },
})
