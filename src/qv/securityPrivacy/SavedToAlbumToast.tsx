/*
 * Lays a dark box with a tick and a short text over the middle of its parent. It has no timer and
 * no state, so it stays for as long as it is rendered.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Check } from '@/common/base-components/form/Check'
import { ypx } from '@/common/base-core/metrics'
import { colors, layers } from '@/common/base-core/theme'

/** Tells that a picture lies in the album. The page that shows it takes it away again. */
export const SavedToAlbumToast = () => (
  <View role="status" style={[StyleSheet.absoluteFill, styles.screen]}>
    <View style={styles.box}>
      <View style={styles.icon}>
        <Check size={ypx(60)} lineWidth={10} />
      </View>
      <Text style={styles.text}>已保存到相册</Text>
    </View>
  </View>
)

/**
 * The fill is measured from the parent, so the place where the toast is mounted decides what it
 * covers and where its middle lies.
 */
const styles = StyleSheet.create({
  screen: { zIndex: layers.toast, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: ypx(150),
    height: ypx(150),
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(10),
    borderRadius: ypx(16),
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  icon: { width: ypx(60), height: ypx(60), alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: ypx(16), color: colors.surface },
})
