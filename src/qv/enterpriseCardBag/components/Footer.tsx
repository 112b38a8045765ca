/*
 * Lays out a row of equally wide buttons from the caller's list. The row keeps no state: a tap
 * goes straight to the `onClick` of its entry, and `position` goes to the tracker inside the
 * button.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ExView } from '@/qv/common-components/common/tracker/ExView'

interface FooterButton {
  /**
   * Doubles as the React key, so two buttons of one row need different texts.
   */
  text: string
  isGrey?: boolean
  /** The button's name in reports. */
  position: string
  onClick(): void
}

/** What can be done with a coupon. */
export function Footer({ buttons }: { buttons: FooterButton[] }) {
  return (
    <View style={styles.row}>
      {buttons.map(({ text, isGrey, position, onClick }) => (
        <Pressable key={text} role="button" style={[styles.button, isGrey && styles.grey]} onPress={onClick}>
          <ExView expInfo={{ id: 'default', positionId: position }} style={StyleSheet.absoluteFill} />
          <Text style={styles.text}>{text}</Text>
        </Pressable>
      ))}
    </View>
  )
}

/**
 * The larger bottom padding wins, they aren't added: with a holder height of 0 the row keeps
 * `ypx(12)`, and a taller holder replaces it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: ypx(10),
    paddingTop: ypx(10),
    paddingHorizontal: ypx(16),
    paddingBottom: Math.max(ypx(12), screen.iphoneXBottomHolderHeight),
    backgroundColor: colors.surface,
  },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: ypx(46),
    borderRadius: ypx(23),
    backgroundColor: '#d93034',
  },
  grey: { backgroundColor: colors.disabled },
  text: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
})
