import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'

type Corners = [topLeft: number, topRight: number, bottomRight: number, bottomLeft: number]

interface GradientButtonProps {
  /** Sizes are in design units. */
  width?: number
  height?: number
  radius?: number | Corners
  /** Off: no red ground. */
  enableBg?: boolean
  customStyle?: StyleProp<ViewStyle>
  /** Of the content. */
  otherStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The red body of a large button; whoever draws it makes it tappable. */
export function GradientButton({
  width = 0,
  height = 0,
  radius = 12,
  enableBg = true,
  customStyle,
  otherStyle,
  children,
}: GradientButtonProps) {
  const [topLeft, topRight, bottomRight, bottomLeft] =
    typeof radius === 'number' ? [radius, radius, radius, radius] : radius
  const shape = {
    width: rpx(width),
    height: rpx(height),
    borderTopLeftRadius: rpx(topLeft),
    borderTopRightRadius: rpx(topRight),
    borderBottomRightRadius: rpx(bottomRight),
    borderBottomLeftRadius: rpx(bottomLeft),
  }
  return (
    <View style={[styles.frame, shape, customStyle]}>
      {enableBg && <View style={[StyleSheet.absoluteFill, styles.filled]} />}
      <View style={[styles.content, otherStyle]}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  content: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  filled: { backgroundColor: colors.kitRed },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentGradientButtonIndexrn', {
  default: GradientButton,
})
