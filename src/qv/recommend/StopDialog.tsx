/*
 * Draws a confirmation with a title, a description and two buttons of equal width. It keeps no
 * state and does not close itself: both buttons only call back, and the caller has to stop
 * rendering it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { CentredDialog } from '@/qv/mySetting/CentredDialog'

interface StopDialogProps {
  title: string
  description: string
  /** The description weighs more. */
  isGrave?: boolean
  stopText: string
  /**
   * The result is not awaited here, so a caller with a slow request should take the dialog away
   * before starting it, as the recommendations page does.
   */
  onStop(): unknown
  onCancel(): void
}

/** Asks before something stops that the member may miss. */
export function StopDialog({ title, description, isGrave, stopText, onStop, onCancel }: StopDialogProps) {
  // Closing the dialog by other means than the buttons counts as cancelling, since CentredDialog
  // gets the same callback.
  return (
    <CentredDialog label={title} style={styles.box} onClose={onCancel}>
      <View style={styles.words}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text style={[styles.description, isGrave && styles.grave]}>{description}</Text>
      </View>
      <View style={styles.buttons}>
        <Pressable role="button" onPress={onStop} style={styles.button}>
          <Text style={[styles.label, styles.stop]}>{stopText}</Text>
        </Pressable>
        <Pressable role="button" onPress={onCancel} style={[styles.button, styles.second]}>
          <Text style={styles.label}>取消</Text>
        </Pressable>
      </View>
    </CentredDialog>
  )
}

const line = '#e8e8e8'

/**
 * Later entries of a style array win: stop recolours the label, and second adds only the line
 * between the buttons.
 */
const styles = StyleSheet.create({
  box: { width: ypx(270), borderRadius: ypx(16) },
  words: { alignItems: 'center', padding: ypx(20) },
  title: { fontSize: ypx(17), fontWeight: 'bold', color: '#333' },
  description: {
    marginTop: ypx(6),
    textAlign: 'center',
    fontSize: ypx(12),
    lineHeight: ypx(18),
    color: '#888',
  },
  grave: { fontWeight: 'bold' },
  buttons: { flexDirection: 'row', height: ypx(44), borderTopWidth: 1, borderColor: line },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  second: { borderLeftWidth: 1, borderColor: line },
  label: { fontSize: ypx(16), color: '#333' },
  stop: { color: '#ff4647' },
})
