/*
 * Shows the formula lines of the footer state. A single line is plain text; with several, an
 * equals sign goes before the last, so the last one reads as the result.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { YellowPriceAnimate } from '@/qv/common-components/common/animation/YellowPriceAnimate'

/**
 * "-¥12.50套餐优惠" gives prefix "-", amount "¥12.50" and suffix "套餐优惠". Without an amount the whole
 * text becomes the prefix and amount is null.
 */
function splitCNY(text: string) {
  const [, prefix = text, amount = null, suffix = ''] = /^(.*?)(¥[\d.]+)(.*)$/.exec(text) ?? []
  return { prefix, amount, suffix }
}

const INK = '#5A2800'

/** The yellow bar: how the price comes about, or one line about the promotion. */
export function FormulaBar({ formula, isAnimating }: { formula: string[]; isAnimating?: boolean }) {
  // Returns before the bar's View, so an empty formula takes up no height.
  if (formula.length === 0) return null
  return (
    <View style={styles.bar}>
      {formula.length === 1 ? (
        <Text numberOfLines={1} style={styles.line}>
          {formula[0]}
        </Text>
      ) : (
        <YellowPriceAnimate
          contentText={[...formula.slice(0, -1), '=', ...formula.slice(-1)]}
          style={styles.step}
          colorbefor={INK}
          colorAfter={colors.kitRed}
          isNeedAnimation={isAnimating}
          splitCNYWithCache={splitCNY}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { height: rpx(52), justifyContent: 'center', paddingHorizontal: rpx(16), backgroundColor: '#FFF3D6' },
  line: { fontSize: rpx(22), textAlign: 'center', color: INK },
  step: { marginHorizontal: rpx(3), whiteSpace: 'nowrap' },
})
