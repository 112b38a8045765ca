/*
 * Draws the rows of a settings list in two forms that share the arrow and the title's style: a
 * tall one with a describing line, and a lower one with a name alone. Neither knows what it opens.
 * The caller's `onPress` goes through `useOneAtATime` in both, and the rows keep no state of their
 * own.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'

interface MySettingItemProps {
  title: string
  /**
   * Held to one line by the row; longer text is cut off at its end.
   */
  describe: string
  /** The state needs the member's eye. */
  isRed?: boolean
  /**
   * May return a promise, for the wrapper to deal with; the rows themselves never look at the
   * result.
   */
  onPress(): unknown
}

/** A row with a word on what it is about, or how it stands. */
export function MySettingItem({ title, describe, isRed, onPress }: MySettingItemProps) {
  const press = useOneAtATime(onPress)
  return (
    <Pressable role="button" aria-label={title} onPress={press} style={styles.row}>
      <View style={styles.words}>
        <Text style={styles.title}>{title}</Text>
        <Text numberOfLines={1} style={[styles.describe, isRed && styles.red]}>
          {describe}
        </Text>
      </View>
      <RowArrow />
    </Pressable>
  )
}

/** A row that is only a name. */
export function EntryRow({ title, onPress }: { title: string; onPress(): unknown }) {
  const press = useOneAtATime(onPress)
  // The line is a view of its own, not a border, so that it can begin at ypx(16), under the
  // title's left edge, and still run to the row's right end.
  return (
    <Pressable role="button" onPress={press}>
      <View style={styles.entry}>
        <Text style={styles.title}>{title}</Text>
        <RowArrow />
      </View>
      <View style={styles.line} />
    </Pressable>
  )
}

/**
 * The label is empty because the row around the arrow already says where it leads.
 */
export const RowArrow = () => (
  <View style={styles.arrow}>
    <Arrow direction="right" size={ypx(12)} lineWidth={10} color="#bbb" accessibilityLabel="" />
  </View>
)

/**
 * `red` changes the colour only, and has to follow `describe` in the style array to win over it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(66),
    paddingLeft: ypx(16),
    paddingRight: ypx(14),
    borderBottomWidth: 1,
    borderColor: '#f5f5f5',
    backgroundColor: colors.surface,
  },
  words: { flex: 1, minWidth: ypx(200), gap: ypx(4) },
  title: { fontSize: ypx(14), color: '#333' },
  describe: { fontSize: ypx(12), color: colors.textFaint },
  red: { color: '#e60012' },
  arrow: { width: ypx(20), height: ypx(20), alignItems: 'center', justifyContent: 'center' },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(54),
    paddingLeft: ypx(16),
    paddingRight: ypx(14),
    backgroundColor: colors.surface,
  },
  line: { height: 1, marginLeft: ypx(16), backgroundColor: '#f5f5f5' },
})
