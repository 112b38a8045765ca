/*
 * Draws a centred box with a moving picture and two lines of text over the whole of its parent. It
 * does not hide itself: when the time is up it calls onEnd, and the owner has to stop rendering
 * it.
 */
import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'
import { CachedImage } from '@/platform/components/CachedImage'

const picture = {
  uri: `${hostAddress('res')}uatfile/ad/20260706/24d8d89bac29481196738ddecb755759.gif`,
}

/** Says for two seconds that the customer's way to have a product is remembered. */
export function ComboGifToast({ onEnd }: { onEnd: () => void }) {
  // The timer belongs to the mount, so a later render with another onEnd neither restarts it nor
  // changes which function is called. Unmounting early clears it, and onEnd is then not called.
  useEffect(() => {
    const timer = setTimeout(onEnd, 2000)
    return () => clearTimeout(timer)
  }, [])
  return (
    <View role="status" style={[StyleSheet.absoluteFill, styles.layer]}>
      <View style={styles.box}>
        <CachedImage source={picture} resizeMode="contain" style={styles.picture} />
        <Text style={styles.text}>已保存定制喜好</Text>
        <Text style={styles.text}>下次会自动选择</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 1000, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  box: {
    width: rpx(260),
    height: rpx(260),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(24),
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  picture: { width: rpx(222.857), height: rpx(120) },
  text: { fontSize: rpx(28), lineHeight: rpx(40), color: colors.surface },
})
