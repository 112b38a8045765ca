import { memo } from 'react'
import { type GestureResponderEvent, TouchableOpacity, type TouchableOpacityProps } from 'react-native'
import { classStyles } from '@/common/base-core/styleClasses'
import { type ThrottleName, useThrottle } from './useThrottle'

export interface ThrottleButtonProps extends TouchableOpacityProps {
  onClick?: (event: GestureResponderEvent) => unknown
  /** Off: every press runs the action. */
  enableThrottle?: boolean
  throttleName?: ThrottleName
  /** Presses within this many milliseconds after one that ran are dropped. */
  wait?: number
  /** Takes away the dimming only: a press can still tell why the button is off. */
  disabled?: boolean
  'ex-class'?: string
}

/** What everything tappable stands on: it dims while it is pressed, and a double tap runs once. */
export const ThrottleButton = memo(function ThrottleButton({
  onClick,
  enableThrottle = true,
  throttleName,
  wait,
  activeOpacity = 0.8,
  disabled = false,
  'ex-class': className,
  style,
  ...touchable
}: ThrottleButtonProps) {
  const throttled = useThrottle(onClick, wait, throttleName)
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={disabled ? 1 : activeOpacity}
      style={[classStyles(className), style]}
      onPress={enableThrottle ? throttled : onClick}
      {...touchable}
    />
  )
})
