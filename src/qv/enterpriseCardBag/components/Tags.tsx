/*
 * Turns a list of words into small coloured chips, whose look is chosen by name from the styles
 * below. The text is the React key, so a word may stand only once in a list.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/**
 * Each look is also the name of a style below, and a new one needs its entry there.
 */
type TagLook = 'outline' | 'orange' | 'red' | 'grey'

/** Short words on a coupon, in one row. */
export function Tags({ tags }: { tags: { text: string; look: TagLook }[] }) {
  // An empty row would still count as a child in a parent that sets a `gap`.
  if (tags.length === 0) return null
  return (
    <View style={styles.row}>
      {tags.map(({ text, look }) => (
        <View key={text} style={[styles.chip, styles[look]]}>
          <Text style={[styles.text, look === 'outline' && styles.outlineText]}>{text}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * Chips don't shrink; what exceeds the row's width is cut off.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: ypx(4), overflow: 'hidden' },
  chip: {
    flexShrink: 0,
    justifyContent: 'center',
    height: ypx(16),
    paddingHorizontal: ypx(5),
    borderRadius: ypx(3),
  },
  outline: { borderWidth: 1, borderColor: colors.brand },
  orange: { backgroundColor: '#f5822d' },
  red: { backgroundColor: colors.brand },
  grey: { backgroundColor: '#c1c1c1' },
  text: { fontSize: ypx(10), color: colors.surface },
  outlineText: { color: colors.brand },
})
