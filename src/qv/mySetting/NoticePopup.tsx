/*
 * Lays out a titled notice with one button and, if given, a link at the end of the text. It holds
 * no state and does not close itself: presses go straight to the caller, who has to stop rendering
 * it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CentredDialog } from './CentredDialog'

interface NoticePopupProps {
  title: string
  text: string
  /** Stands after the text, and leads somewhere. */
  link?: { text: string; open(): unknown }
  button: string
  /**
   * Does not bring `onClose` with it; a handler that should also take the notice down does so
   * itself, as the birthday row's does.
   */
  onPress(): void
  onClose(): void
}

/** Something to know before going on. */
export function NoticePopup({ title, text, link, button, onPress, onClose }: NoticePopupProps) {
  // The link is a `Text` inside the `Text`, so it runs on in the same line and wraps with the
  // words before it.
  return (
    <CentredDialog label={title} style={styles.box} onClose={onClose}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <View style={styles.body}>
        <Text style={styles.text}>
          {text}
          {link && (
            <Text role="link" style={styles.link} onPress={link.open}>
              {link.text}
            </Text>
          )}
        </Text>
      </View>
      <Pressable role="button" onPress={onPress} style={styles.button}>
        <Text style={styles.buttonText}>{button}</Text>
      </Pressable>
    </CentredDialog>
  )
}

/**
 * The box has a fixed height of 200, and the body takes what the title and the 40-high button
 * leave. Longer text does not make it grow, and `CentredDialog` cuts off what overflows.
 */
const styles = StyleSheet.create({
  box: { width: ypx(300), height: ypx(200), borderRadius: ypx(8) },
  title: {
    marginTop: ypx(20),
    textAlign: 'center',
    fontSize: ypx(16),
    fontWeight: 'bold',
    color: '#d62f36',
  },
  body: { flex: 1, justifyContent: 'center', paddingHorizontal: ypx(22) },
  text: { fontSize: ypx(14), lineHeight: ypx(21), color: '#333' },
  link: { color: '#d62f36', textDecorationLine: 'underline' },
  button: { height: ypx(40), alignItems: 'center', justifyContent: 'center', backgroundColor: '#d62f36' },
  buttonText: { fontSize: ypx(16), color: colors.surface },
})
