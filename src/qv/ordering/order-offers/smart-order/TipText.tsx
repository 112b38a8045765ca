/*
 * Draws a tip as one line of text made of separately styled parts. The parts are nested texts, so
 * they flow together and are cut off as a whole.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { SmartOrderTip } from '@/qv/ordering/state/cart/smartOrder'

export function TipText({ tip, style }: { tip: SmartOrderTip; style?: StyleProp<TextStyle> }) {
  // The two flags are independent, so a part can be both red and bold. The place serves as the key
  // because the parts carry no identifier.
  return (
    <Text numberOfLines={1} style={[styles.text, style]}>
      {tip.innerTips.map(({ text, isRed, isLevelRemindFlag }, place) => (
        <Text key={place} style={[isRed && styles.amount, isLevelRemindFlag && styles.tier]}>
          {text}
        </Text>
      ))}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontSize: rpx(24), color: '#111111' },
  amount: { color: colors.kitRed },
  tier: { fontWeight: '600' },
})
