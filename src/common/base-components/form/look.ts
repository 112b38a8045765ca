import type { StyleProp, ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { CheckProps } from './Check'

export interface ButtonLook {
  value?: boolean
  /** Side of the box, in design units. */
  size?: number
  /** The size is in screen points already. */
  useRealUnit?: boolean
  /** Off: a square box. */
  radius?: boolean
  /** Gives way to the colours of the state. */
  style?: StyleProp<ViewStyle>
  checkedStyle?: StyleProp<ViewStyle>
  unCheckedStyle?: StyleProp<ViewStyle>
  /** Colour of the tick. */
  symbolColor?: string
  /** Thickness of the tick's bars. */
  lineWidth?: number
}

export const getCheckStyle = () => ({
  btn: { borderColor: colors.brand, backgroundColor: colors.brand },
  symbolColor: '#fff',
})

export const getUnCheckStyle = () => ({ btn: { borderColor: '#ccc' } })

/** The box's measures, and the size of the tick in it. */
export function useStyle({ size = 40, useRealUnit = false, radius = true }: ButtonLook) {
  const side = useRealUnit ? size : rpx(size)
  return [{ width: side, height: side, borderRadius: radius ? side / 2 : 0 }, side / 1.65] as const
}

/** The box's styles and the tick's properties in the state that `value` says. */
export function useColor(
  look: ButtonLook,
  box: ViewStyle,
  tickSize: number,
): [box: StyleProp<ViewStyle>, tick: CheckProps] {
  const { value, style, checkedStyle, unCheckedStyle, lineWidth, symbolColor } = look
  const state = value ? [getCheckStyle().btn, checkedStyle] : [getUnCheckStyle().btn, unCheckedStyle]
  const tick = { size: tickSize, lineWidth, color: symbolColor ?? getCheckStyle().symbolColor }
  return [[style, state, box], tick]
}
