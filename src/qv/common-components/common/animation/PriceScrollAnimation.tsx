/*
 * Shows a price, and with two or more entries in animatePriceList rolls a column of prices behind
 * a clipped window. The list is repeated into one long column, which an effect moves up until its
 * last row fills the window. The plain price stays in the layout all the time and gives the window
 * its size.
 */
import { memo, useLayoutEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface PriceScrollAnimationProps {
  price: string | number
  /** Prices to roll through; the last one stays. */
  animatePriceList?: (string | number)[]
  duration?: number
  /** How often it rolls through them. */
  repeatLength?: number
  onAnimateEnd?: () => void
  className?: string
  'ex-class'?: string
  style?: StyleProp<ViewStyle>
  priceStyle?: StyleProp<TextStyle>
}

/** A price that can roll to its new value. */
export const PriceScrollAnimation = memo(function PriceScrollAnimation({
  price,
  animatePriceList = [],
  duration = 1000,
  repeatLength = 1,
  onAnimateEnd,
  className = '',
  'ex-class': exClass = '',
  style,
  priceStyle,
}: PriceScrollAnimationProps) {
  const column = useRef<View>(null)
  const latest = useLatest(onAnimateEnd)
  const isRolling = animatePriceList.length > 1
  // Two prices with a repeatLength of 2 make four rows, in the order first, second, first, second.
  const passes = isRolling ? Array.from({ length: repeatLength }, () => animatePriceList).flat() : []

  useLayoutEffect(() => {
    if (!isRolling) return
    // The percentage refers to the column's own height: with four rows it is -75%, which brings
    // the fourth into view. This needs rows of equal height, hence the single line and the fixed
    // lineHeight.
    const last = (-100 * (passes.length - 1)) / passes.length
    const steps = [
      { look: { transform: 'translateY(0%)' }, duration: 0 },
      { look: { transform: `translateY(${last}%)` }, duration },
    ]
    // The callback belongs to a roll: without one, onAnimateEnd is not called.
    return playSteps(column.current, steps, { onEnd: () => latest.current?.() })
  }, [passes.join()])

  const draw = (value: string | number) => (
    <Text numberOfLines={1} style={[styles.price, priceStyle]}>
      ¥<Text style={styles.figure}>{value}</Text>
    </Text>
  )
  return (
    <View style={[styles.window, classStyles(`price-scroll-animation ${className} ${exClass}`), style]}>
      <View style={isRolling && styles.unseen}>{draw(price)}</View>
      {isRolling && (
        <View ref={column} aria-hidden style={styles.column}>
          {passes.map((value, index) => (
            <View key={index}>{draw(value)}</View>
          ))}
        </View>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  unseen: { opacity: 0 },
  column: { position: 'absolute', top: 0, left: 0 },
  price: { fontSize: rpx(32), lineHeight: rpx(60), fontWeight: '500', color: colors.kitRed },
  figure: { fontSize: rpx(52) },
})
