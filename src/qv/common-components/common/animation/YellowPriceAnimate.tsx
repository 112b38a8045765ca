/*
 * Draws a row of price texts and, when isNeedAnimation turns on, shakes and recolours them in
 * turn. The effect works on the DOM children of the row, one for each text, through the Web
 * Animations API. Turning the flag off or unmounting cancels the runs.
 */
import { memo, useLayoutEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { elementOf } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'

interface YellowPriceAnimateProps {
  style?: StyleProp<TextStyle>
  /** Turning it on shakes the prices, one after the other. */
  isNeedAnimation?: boolean
  contentText?: string[]
  colorbefor?: string
  /** Of a price while it shakes. */
  colorAfter?: string
  /** Finds the amount in a text, which is drawn in bold. */
  splitCNYWithCache: (text: string) => { prefix: string; amount: string | null; suffix: string }
}

const shake = 500

/** A row of prices that can draw the eye to themselves. */
export const YellowPriceAnimate = memo(function YellowPriceAnimate({
  style,
  isNeedAnimation = false,
  contentText = [],
  colorbefor = '#000',
  colorAfter = 'red',
  splitCNYWithCache,
}: YellowPriceAnimateProps) {
  const row = useRef<View>(null)
  useLayoutEffect(() => {
    const prices = [...(elementOf(row.current)?.children ?? [])]
    // Without a wish for motion nothing runs, and the prices keep their first colour.
    if (!isNeedAnimation || !wantsMotion()) return
    // Each price starts when the one before it ends: three prices start at 0, 500 and 1000 ms, and
    // the last is done at 1500.
    const runs = prices.map((price, index) =>
      price.animate?.(
        {
          rotate: ['0deg', '4deg', '-4deg', '4deg', '0deg', '0deg'],
          color: Array(6).fill(colorAfter),
          easing: 'ease-in-out',
        },
        { duration: shake, delay: index * shake },
      ),
    )
    return () => {
      for (const run of runs) run?.cancel()
    }
  }, [isNeedAnimation])

  // This comes after the hooks, since React needs them called in the same order on every drawing.
  if (contentText.length === 0) return null
  return (
    <View ref={row} style={styles.row}>
      {contentText.map((text, index) => {
        const { prefix, amount, suffix } = splitCNYWithCache(text)
        return (
          <Text key={index} style={[styles.price, style, { color: colorbefor }]}>
            {prefix}
            <Text style={styles.amount}>{amount}</Text>
            {suffix}
          </Text>
        )
      })}
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: '100%' },
  price: { fontSize: rpx(22), letterSpacing: 0 },
  amount: { fontWeight: 'bold' },
})
