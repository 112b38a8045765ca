import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'

interface CodeDoneProps {
  title: string
  again: string
  onAgain(): void
  onView(): void
}

/** The code has brought its coupon. */
export function CodeDone({ title, again, onAgain, onView }: CodeDoneProps) {
  useBackAction(true, onAgain)
  return (
    <AbovePages>
      <View style={[StyleSheet.absoluteFill, styles.veil]}>
        <View role="alertdialog" aria-label={title} style={styles.box}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <View style={styles.buttons}>
            <Pressable role="button" style={styles.button} onPress={onAgain}>
              <Text style={styles.text}>{again}</Text>
            </Pressable>
            <Pressable role="button" style={[styles.button, styles.filled]} onPress={onView}>
              <Text style={[styles.text, styles.light]}>去查看</Text>
            </Pressable>
          </View>
        </View>
      </View>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  veil: {
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  box: {
    width: ypx(270),
    height: ypx(153),
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: ypx(47),
    paddingBottom: ypx(15),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(20), lineHeight: ypx(25), fontWeight: '500', color: '#030303' },
  buttons: { flexDirection: 'row', gap: ypx(16) },
  button: {
    width: ypx(112),
    height: ypx(38),
    borderWidth: 1,
    borderColor: colors.kitRed,
    borderRadius: ypx(29),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  filled: { backgroundColor: colors.kitRed },
  text: { fontSize: ypx(16), lineHeight: ypx(22), fontWeight: '500', color: colors.kitRed },
  light: { color: colors.surface },
})
