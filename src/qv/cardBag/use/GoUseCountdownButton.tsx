/*
 * Counts down in its own label and calls `onClick` when it reaches zero, unless the customer
 * presses first. Each second is a timer of its own, started by the effect whenever `left` changes.
 */
import { useEffect, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useLatest } from '@/platform/useLatest'

interface GoUseCountdownButtonProps {
  onClick(): void
  /** In seconds; for 0 it waits to be pressed. */
  time?: number
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** Leads to where the coupon is used, by itself when its time has run out. */
export function GoUseCountdownButton({ onClick, time = 3, style, textStyle }: GoUseCountdownButtonProps) {
  const [left, setLeft] = useState(time)
  // The effect depends on `left` alone, so a new `onClick` does not restart the running second;
  // the ref still gives the timer the newest one.
  const press = useLatest(onClick)
  useEffect(() => {
    if (left <= 0) return
    const tick = setTimeout(() => {
      // From 3 the label goes to 2, then 1, and the third tick sets 0 and calls `onClick`.
      setLeft(Math.max(0, left - 1))
      if (left <= 1) press.current()
    }, 1000)
    return () => clearTimeout(tick)
  }, [left])
  function go() {
    // With 0 the effect's cleanup drops the pending timer, so a press is not followed by a second
    // call.
    setLeft(0)
    onClick()
  }
  return (
    <Pressable role="button" onPress={go} style={[styles.button, style]}>
      <Text style={[styles.text, textStyle]}>{left > 0 ? `去使用 (${left}s)` : '去使用'}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    height: ypx(40),
    borderRadius: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  text: { fontSize: ypx(16), fontWeight: '500', color: colors.surface },
})
