import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

type Side = 'top' | 'bottom' | 'left' | 'right'

interface QVHairlineProps {
  position: 'all' | Side | Side[]
  color?: string
  radius?: number | { tl?: number; tr?: number; bl?: number; br?: number }
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const widths: Record<'all' | Side, ViewStyle> = StyleSheet.create({
  all: { borderWidth: StyleSheet.hairlineWidth },
  top: { borderTopWidth: StyleSheet.hairlineWidth },
  bottom: { borderBottomWidth: StyleSheet.hairlineWidth },
  left: { borderLeftWidth: StyleSheet.hairlineWidth },
  right: { borderRightWidth: StyleSheet.hairlineWidth },
})

function corners(radius: QVHairlineProps['radius']): ViewStyle {
  if (typeof radius !== 'object') return { borderRadius: radius }
  const { tl, tr, bl, br } = radius
  return {
    borderTopLeftRadius: tl,
    borderTopRightRadius: tr,
    borderBottomLeftRadius: bl,
    borderBottomRightRadius: br,
  }
}

/** A box with the thinnest of lines on some of its sides. */
export function QVHairline({ position, color = '#ccc', radius = 0, style, children }: QVHairlineProps) {
  const sides = [position].flat().map((side) => widths[side])
  return <View style={[{ borderColor: color }, sides, corners(radius), style]}>{children}</View>
}
