/*
 * Draws a card of menu rows from a list, where a press on a row runs that row's own onClick. It
 * keeps no state, and without items the card has no rows.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

export interface MenuRow {
  /** No other row of the block has the same. */
  txt: string
  /**
   * An empty text counts as none: Boolean(desc) makes it false, which React skips, where a bare
   * string would land outside a Text.
   */
  desc?: string
  onClick(): void
}

export function MeMenuBlock({ items = [] }: { items?: MenuRow[] }) {
  // Rows are ruled off from one another but not from the card's edge: of three rows, those at 0
  // and 1 get a line and 2 does not.
  return (
    <View style={styles.card}>
      {items.map(({ txt, desc, onClick }, index) => (
        <Pressable
          key={txt}
          role="button"
          aria-label={txt}
          style={[styles.row, index < items.length - 1 && styles.ruled]}
          onPress={onClick}
        >
          <Text style={styles.text}>{txt}</Text>
          {Boolean(desc) && <Text style={styles.desc}>{desc}</Text>}
          <QVIcon type="arrow-right" size={30} color={colors.textSoft} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: ypx(343),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(52) },
  ruled: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#e6e6e6' },
  text: { flex: 1, fontSize: ypx(15), color: '#333' },
  desc: { marginRight: ypx(4), fontSize: ypx(12), color: colors.textFaint },
})
