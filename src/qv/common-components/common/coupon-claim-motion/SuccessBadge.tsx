/*
 * Draws the default success badge, a dark panel with a ringed tick above the number of coupons
 * claimed, with its measures multiplied by the design scale.
 */
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '@/common/base-core/theme'

export interface SuccessInfo {
  count: number
  designScale?: number
}

export function defaultRenderSuccess({ count, designScale = 0.5 }: SuccessInfo) {
  // A negative scale is raised to 0, so no side becomes negative. At 0.5 the panel is 118 by 100
  // and the ring 26 across with a radius of 13.
  const unit = Math.max(0, designScale)
  const ring = 52 * unit
  return (
    <View style={[styles.badge, { width: 236 * unit, height: 200 * unit, borderRadius: 24 * unit }]}>
      <View style={[styles.ring, { width: ring, height: ring, borderRadius: ring / 2 }]}>
        <Text style={[styles.text, { fontSize: 36 * unit, lineHeight: 44 * unit }]}>✓</Text>
      </View>
      <Text style={[styles.text, { fontSize: 28 * unit, marginTop: 20 * unit }]}>
        {`成功领取${count}张券`}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  ring: { alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderColor: colors.surface },
  text: { color: colors.surface, textAlign: 'center' },
})
