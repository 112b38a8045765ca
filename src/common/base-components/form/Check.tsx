import type { StyleProp, ViewStyle } from 'react-native'
import { classStyles } from '@/common/base-core/styleClasses'
import { Svg } from '@/platform/components/Svg'

export interface CheckProps {
  /** In screen points. */
  size?: number
  /** Thickness of the two bars, in hundredths of the figure. */
  lineWidth?: number
  color?: string
  style?: StyleProp<ViewStyle>
  className?: string
}

/** The tick. It is drawn as an L, which the turn sets upright. */
export function Check({ size = 50, lineWidth = 22, color = '#fff', style, className = '' }: CheckProps) {
  // Turned, the square reaches from one side of the size to the other.
  const side = size / Math.SQRT2
  const left = 10 + lineWidth / 2
  const bottom = 70 - lineWidth / 2
  return (
    <Svg
      viewBox="0 0 100 100"
      fill="none"
      stroke={color}
      strokeWidth={lineWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={[
        classStyles(`nb-rbtn-c ${className}`),
        style,
        { width: side, height: side, overflow: 'visible' },
      ]}
    >
      <path
        d={`M${left} ${8 + lineWidth / 2}V${bottom}H${110 - lineWidth / 4}`}
        transform="rotate(-45 50 50)"
      />
    </Svg>
  )
}
