/*
 * Covers its parent with a mask and a spinner while isLoading is set in the store module's state,
 * and draws nothing otherwise; it takes no props, so whoever sets that flag controls it.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors, layers } from '@/common/base-core/theme'

export function Loading() {
  const isLoading = useAppSelector((state) => state.storemodule.isLoading)
  if (!isLoading) return null
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay]}>
      <ActivityIndicator aria-label="加载中" color={colors.surface} size={ypx(75)} />
    </View>
  )
}

const styles = StyleSheet.create({
  overlay: {
    zIndex: layers.loading,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
  },
})
