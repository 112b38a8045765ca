import { useId } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { Svg } from './Svg'

/** Where a gradient begins and ends, in shares of its box: 0 to 1, or "0%" to "100%". */
export interface GradientAxis {
  x1?: number | string
  y1?: number | string
  x2?: number | string
  y2?: number | string
}

interface GradientStop {
  offset: number | string
  color?: string
  opacity?: number | string
}

interface LinearGradientProps extends ViewProps {
  stops: readonly GradientStop[]
  /** From left to right if nothing is said. */
  axis?: GradientAxis
}

/** A box that is filled with a gradient, behind its children. */
export function LinearGradient({ stops, axis, style, children, ...props }: LinearGradientProps) {
  const id = useId()
  return (
    <View {...props} style={[styles.box, style]}>
      <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
        <linearGradient id={id} {...axis}>
          {stops.map(({ offset, color, opacity }, index) => (
            <stop key={index} offset={offset} stopColor={color} stopOpacity={opacity} />
          ))}
        </linearGradient>
        <rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
})
