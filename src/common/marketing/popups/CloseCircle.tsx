import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'

interface CloseCircleProps {
  /** The circle, the strokes of the cross and how thick both are, in units of the 750-wide design. */
  ring?: number
  bar?: number
  line?: number
  color?: string
  style?: StyleProp<ViewStyle>
  onClose: () => void
}

/** The cross below a popup, light on the dark layer; a sheet's own is darker. */
export function CloseCircle({
  ring = 42,
  bar = 26,
  line = 2,
  color = '#ddd',
  style,
  onClose,
}: CloseCircleProps) {
  const circle = {
    width: rpx(ring),
    height: rpx(ring),
    borderWidth: rpx(line),
    borderColor: color,
    borderRadius: rpx(ring / 2),
  }
  const stroke = { width: rpx(line), height: rpx(bar), backgroundColor: color }
  return (
    <ThrottleButton accessibilityLabel="关闭" style={[styles.button, style]} onClick={onClose}>
      <View style={[styles.circle, circle]}>
        <View style={[styles.line, stroke, { transform: 'rotate(45deg)' }]} />
        <View style={[styles.line, stroke, { transform: 'rotate(-45deg)' }]} />
      </View>
    </ThrottleButton>
  )
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center' },
  circle: { alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute' },
})
