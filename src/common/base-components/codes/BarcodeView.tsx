import { memo } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'
import { Svg } from '@/platform/components/Svg'
import { type BarcodeData, useData } from './useData'

/** Sizes are in design units. */
interface BarcodeViewProps extends BarcodeData {
  bgColor?: string
  w?: number
  h?: number
  /** `width` and `height` win over `w` and `h`. */
  width?: number
  height?: number
  /** Shows what people read below the bars. */
  showHRI?: boolean
  marginHRI?: number
  fontSize?: number
  className?: string
  style?: StyleProp<ViewStyle>
}

export const BarcodeView = memo(function BarcodeView({
  color = '#000',
  bgColor = 'transparent',
  w = 600,
  h = 120,
  width = w,
  height = h,
  showHRI = false,
  marginHRI = 10,
  fontSize = 20,
  className,
  style,
  ...data
}: BarcodeViewProps) {
  const { lineList, width: modules, txt } = useData({ ...data, color })
  let end = 0
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel="条形码"
      style={[styles.code, classStyles(className), style, { width: rpx(width), height: rpx(height) }]}
    >
      <Svg
        width="100%"
        viewBox={`0 0 ${modules} 1`}
        preserveAspectRatio="none"
        style={[styles.bars, { backgroundColor: bgColor }]}
      >
        {lineList.map(({ id, width, color }) => {
          end += width
          return color && <rect key={id} x={end - width} width={width} height={1} fill={color} />
        })}
      </Svg>
      {showHRI && (
        <Text numberOfLines={1} style={{ marginTop: rpx(marginHRI), fontSize: rpx(fontSize), color }}>
          {txt}
        </Text>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  code: { alignItems: 'center' },
  bars: { flex: 1, minHeight: 0 },
})
