import { useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BarcodeView } from '@/common/base-components/codes/BarcodeView'
import { useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'

interface FullscreenBarcodeProps {
  /** What the bars say. */
  couponCode: string
  /** What people read beside them; the code itself if nothing is said. */
  text?: string
  onClose: () => void
}

/** A coupon's code along the long side of the screen, for the reader at a till. A tap closes it. */
export function FullscreenBarcode({ couponCode, text = couponCode, onClose }: FullscreenBarcodeProps) {
  const layer = useRef<View>(null)
  useFocusInside(layer)
  useBackAction(true, onClose)
  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      aria-label="券码大图"
      tabIndex={-1}
      style={[StyleSheet.absoluteFill, styles.layer, withoutFocusRing]}
    >
      <Pressable role="button" aria-label="关闭大图" style={StyleSheet.absoluteFill} onPress={onClose} />
      <View style={styles.block}>
        <BarcodeView value={couponCode} width={1000} height={300} />
        <Text style={styles.text}>{text}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 9999, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.surface },
  block: { alignItems: 'center', paddingTop: ypx(10), transform: 'rotate(90deg)', pointerEvents: 'none' },
  text: { marginTop: ypx(10), fontSize: ypx(18), fontWeight: '500', letterSpacing: 2, color: '#111' },
})
