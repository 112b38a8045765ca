import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useThrottle } from '@/common/base-components/buttons'
import { rpx } from '@/common/base-core/metrics'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'
import { Check } from './Check'
import { type ButtonLook, useColor, useStyle } from './look'

export interface ButtonProps extends ButtonLook {
  /** Without it the box leaves its taps to what it lies on. */
  onClick?: (event: unknown) => void
  enableThrottle?: boolean
  /** Taps within this many milliseconds after one that acted are dropped. */
  wait?: number
  className?: string
  /** What the box stands for, in a customer's words. */
  accessibilityLabel?: string
}

/** A box with a tick: radio button, check box and switch. Its owner flips `value`. */
export const Button = memo(function Button(props: ButtonProps) {
  const { value = false, onClick, enableThrottle = true, wait, className = '', accessibilityLabel } = props
  const [box, tickSize] = useStyle(props)
  const [boxStyle, tick] = useColor(props, box, tickSize)
  const throttled = useThrottle(onClick, wait)

  const style = [classStyles(`nz-rbtn ${className}`), boxStyle]
  const figure = <Check {...tick} style={!value && styles.hidden} />
  if (!onClick) return <View style={style}>{figure}</View>
  return (
    <Pressable
      role="checkbox"
      aria-checked={value}
      accessibilityLabel={accessibilityLabel}
      style={style}
      onPress={enableThrottle ? throttled : onClick}
    >
      {figure}
    </Pressable>
  )
})

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderStyle: 'solid',
    overflow: 'hidden',
  },
  hidden: { opacity: 0 },
})

registerClasses({ 'nz-rbtn': styles.box })
