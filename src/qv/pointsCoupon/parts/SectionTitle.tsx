/*
 * Draws a heading as a small bar beside a title that `subString` cuts to a width of 26, which is
 * 13 Chinese characters or 26 Latin letters. No ellipsis marks the cut.
 */
import { StyleSheet, Text, View } from 'react-native'
import { isIOS, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { subString } from '@/qv/pointsCoupon/subString'

/** Heads a section of the points block. */
export function SectionTitle({ title = '' }: { title?: string }) {
  return (
    <View style={styles.row}>
      <View style={styles.bar} />
      <Text accessibilityRole="header" style={styles.title}>
        {subString(title, 26)}
      </Text>
    </View>
  )
}

/**
 * Off iOS, `top` moves the bar down one unit without moving the text.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  bar: {
    top: isIOS ? 0 : ypx(1),
    width: ypx(4),
    height: ypx(13),
    marginRight: ypx(7),
    borderRadius: ypx(3),
    backgroundColor: colors.kitRed,
  },
  title: {
    color: '#111111',
    fontSize: ypx(16),
    lineHeight: ypx(22),
    fontWeight: '500',
  },
})
