/*
 * Shows a number through a window one row high and rolls it by sliding a column of numbers behind
 * that window. Once the caller moves value to the target and drops targetValue, the column is one
 * row again and its offset returns to zero.
 */
import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { glide } from '@/platform/motion'
import { rollDuration } from '@/qv/common-components/advanced/order-exclusive-gift/useRewardSequence'

interface GiftCountRollProps {
  value: number
  /** While it is given, the number rolls there through all those between. */
  targetValue?: number
  color: string
}

const row = rpx(32)

export function GiftCountRoll({ value, targetValue = value, color }: GiftCountRollProps) {
  const column = useRef<View>(null)
  const steps = Math.abs(targetValue - value)
  // From 3 to 5 the rows are 3, 4, 5; from 5 to 3 they are 5, 4, 3; with no target there is one
  // row.
  const numbers = Array.from(
    { length: steps + 1 },
    (_, step) => value + step * Math.sign(targetValue - value),
  )
  // Room for the longer end: 9 to 10 reserves two digits, 41 units, from the start.
  const digits = String(Math.max(value, targetValue)).length

  // Runs before paint, so the shortened column is not seen at its old offset. useRewardSequence
  // waits the same rollDuration before it settles the count, so the two must agree.
  useLayoutEffect(() => {
    const timing = { duration: rollDuration(steps), easing: 'linear' }
    return glide(column.current, { transform: `translateY(${-steps * row}px)` }, timing)
  }, [steps])

  return (
    <View style={[styles.window, { minWidth: rpx(Math.ceil(28 * digits * 0.72)) }]}>
      <View ref={column}>
        {numbers.map((number) => (
          <Text key={number} style={[styles.number, { color }]}>
            {number}
          </Text>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  window: { height: row, overflow: 'hidden' },
  number: { height: row, lineHeight: row, fontSize: rpx(28), fontWeight: '500', textAlign: 'center' },
})
