/*
 * Draws a section's heading as a thin upright bar with the title beside it, both white unless the
 * caller gives other colours.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'

/**
 * The two colours are independent: setting one leaves the other white.
 */
interface BillSectionTitleProps {
  title?: string
  lineColor?: string
  fontColor?: string
  style?: StyleProp<ViewStyle>
}

export function BillSectionTitle(props: BillSectionTitleProps) {
  const { title = '', lineColor = '#fff', fontColor = '#fff', style } = props
  // The caller's style comes second and wins where both set the same property.
  return (
    <View style={[styles.row, style]}>
      <View style={[styles.bar, { backgroundColor: lineColor }]} />
      <Text accessibilityRole="header" style={[styles.title, { color: fontColor }]}>
        {title}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  bar: { width: ypx(3), height: ypx(13), marginRight: ypx(6) },
  title: { fontSize: ypx(16), fontWeight: '600', lineHeight: ypx(21) },
})
