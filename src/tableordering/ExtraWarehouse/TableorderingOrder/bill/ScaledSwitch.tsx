import { useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, Switch, View } from 'react-native'
import { env } from '@/common/base-core/env'

interface ScaledSwitchProps {
  value: boolean
  change(value: boolean): void
  /** Of the track when it is on. */
  color: string
  disabled?: boolean
  /** In screen points; the platform's own size if nothing is said. */
  width?: number
  height?: number
  accessibilityLabel?: string
}

interface Size {
  width: number
  height: number
}

/** Brings the platform's switch to a size, with its top left corner where it was. */
export function scaledTo(
  { width: w, height: h }: Size,
  { width: W = w, height: H = h }: Partial<Size>,
  isIOS: boolean,
) {
  const [scaleX, scaleY] = isIOS ? [W / w, H / h] : [W / w, W / w]
  const translateY = isIOS ? (H - h) / 2 : (h * (W / w) - h + (H - h)) / 2
  const translateX = isIOS ? (W - w) / 2 : (w - W) / 2
  return [{ translateX }, { translateY }, { scaleX }, { scaleY }]
}

/** The platform's switch at a chosen size. It is seen once that is worked out. */
export function ScaledSwitch({ value, change, color, disabled, width, height, ...named }: ScaledSwitchProps) {
  const [transform, setTransform] = useState<ReturnType<typeof scaledTo>>()
  const fit = ({ nativeEvent }: LayoutChangeEvent) =>
    setTransform(scaledTo(nativeEvent.layout, { width, height }, env.isIOS))
  return (
    <View style={[{ width, height }, !transform && styles.unseen]}>
      <View style={[styles.own, transform && { transform }]} onLayout={fit}>
        <Switch
          {...named}
          value={value}
          disabled={disabled}
          trackColor={{ false: '#E6E6E6', true: color }}
          thumbColor="#FFFFFF"
          onValueChange={change}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ own: { alignSelf: 'flex-start' }, unseen: { opacity: 0 } })
