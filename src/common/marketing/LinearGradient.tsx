import { StyleSheet, type ViewProps } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { LinearGradient as Gradient, type GradientAxis } from '@/platform/components/LinearGradient'

export interface TwoColours {
  color1?: string
  color2?: string
  /** "180deg" runs from the top down, any other text from left to right. */
  direction?: string
}

interface LinearGradientProps extends TwoColours, ViewProps {
  /** 0 counts as 1. */
  opcity1?: number
  opcity2?: number
}

/** Two colours that run into each other, behind what stands on them. */
export function LinearGradient({
  color1,
  color2,
  opcity1 = 1,
  opcity2 = 1,
  direction = '180deg',
  ...view
}: LinearGradientProps) {
  const stops = [
    { offset: 0, color: color1, opacity: opcity1 || 1 },
    { offset: 1, color: color2, opacity: opcity2 },
  ]
  const axis = direction === '180deg' ? { x1: 0, y1: 0, x2: 0, y2: 1 } : { x1: 0, y1: 0, x2: 1, y2: 0 }
  return <Gradient stops={stops} axis={axis} {...view} />
}

interface BgLinearGradientProps extends GradientAxis, ViewProps {
  startColor?: string
  startOpacity?: number
  endColor?: string
  endOpacity?: number
  /** In place of the two above. Offsets are shares such as "40%". */
  colors?: readonly { color?: string; opacity?: number; offset?: string }[]
  /** In degrees: 0 runs from the top down, 90 from left to right. */
  rotate?: number | string
}

type Stop = { color: string; opacity: number; offset: string }

function stopsOf({ colors = [], ...ends }: BgLinearGradientProps): Stop[] {
  const { startColor, startOpacity = 0, endColor, endOpacity = 1 } = ends
  const given =
    colors.length > 0
      ? colors.filter(({ color }) => color)
      : [
          { color: startColor, opacity: startOpacity },
          { color: endColor, opacity: endOpacity },
        ]
  return given.map(({ color = '#ffffff', opacity, offset }: Partial<Stop>, index) => ({
    color,
    opacity: opacity ?? (index === 0 && given.length > 1 ? 0 : 1),
    offset: offset ?? `${(100 * index) / Math.max(given.length - 1, 1)}%`,
  }))
}

/** Where a gradient that is turned by so many degrees begins and ends. */
function axisOf(rotate: number | string): GradientAxis {
  const angle = (Number(rotate) * Math.PI) / 180
  const share = (part: number) => `${Math.round(50 + 50 * part)}%`
  return {
    x1: share(Math.sin(angle + Math.PI)),
    y1: share(Math.cos(angle + Math.PI)),
    x2: share(Math.sin(angle)),
    y2: share(Math.cos(angle)),
  }
}

/** A ground with a gradient of any direction and any number of colours. */
export function BgLinearGradient(props: BgLinearGradientProps) {
  const { rotate = 0, x1, y1, x2, y2, style, pointerEvents = 'auto', children } = props
  const isDirected = [x1, y1, x2, y2].some((value) => value !== undefined)
  return (
    <Gradient
      stops={stopsOf(props)}
      axis={isDirected ? { x1, y1, x2, y2 } : axisOf(rotate)}
      style={[styles.ground, style, { pointerEvents }]}
    >
      {children}
    </Gradient>
  )
}

const styles = StyleSheet.create({ ground: { width: '100%', height: rpx(200) } })
