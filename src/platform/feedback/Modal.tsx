/*
 * Asks the customer to confirm something, with or without a way to cancel, and resolves to the
 * answer. The defaults are filled in first, then the presenter gets the label, the answer for
 * giving up and the function that draws texts and buttons. Pressing a button passes one of two
 * fixed answers to the callback.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { evenLines } from '@/platform/evenLines'
import type { PageInstance } from '@/platform/navigation/container'
import { paragraphs } from '@/platform/paragraphs'
import { present } from './present'

export interface ModalOptions {
  title?: string
  content?: string
  /**
   * When false, the cancel button goes and so does the answer for giving up, which leaves
   * confirming as the one answer offered here.
   */
  showCancel?: boolean
  cancelText?: string
  cancelColor?: string
  confirmText?: string
  confirmColor?: string
}

/**
 * Both fixed answers set exactly one of the two to true, so checking either is enough.
 */
export interface ModalAnswer {
  confirm: boolean
  cancel: boolean
}

const confirmed: ModalAnswer = { confirm: true, cancel: false }
const cancelled: ModalAnswer = { confirm: false, cancel: true }

/**
 * Defaults stand in for undefined only: an empty button text stays empty, while an empty title or
 * content is not drawn at all.
 */
export function askModal(
  {
    title = '',
    content = '',
    showCancel = true,
    cancelText = '取消',
    cancelColor = '#666666',
    confirmText = '确定',
    confirmColor = '#1c64d8',
  }: ModalOptions,
  page?: PageInstance,
): Promise<ModalAnswer> {
  // Without a title the content serves as the label.
  return present({
    page,
    label: title || content,
    givenUp: showCancel ? cancelled : undefined,
    // The buttons lie below the scrolled texts and stay in reach however long the content is.
    // Content without a title takes on the look of a title line: darker, larger and without the
    // gap above.
    draw: (answer) => (
      <>
        <ScrollView contentContainerStyle={styles.texts}>
          {title !== '' && <Text style={styles.title}>{title}</Text>}
          {content !== '' && (
            <Text style={[styles.content, title === '' && styles.alone]}>{paragraphs(content)}</Text>
          )}
        </ScrollView>
        <View style={styles.buttons}>
          {showCancel && <Button text={cancelText} color={cancelColor} onPress={() => answer(cancelled)} />}
          {showCancel && <View style={styles.divider} />}
          <Button strong text={confirmText} color={confirmColor} onPress={() => answer(confirmed)} />
        </View>
      </>
    ),
  })
}

interface ButtonProps {
  text: string
  color: string
  strong?: boolean
  onPress: () => void
}

/**
 * Buttons share the row's width evenly, so a single one fills it. A label that does not fit on its
 * line is cut.
 */
function Button({ text, color, strong, onPress }: ButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text numberOfLines={1} style={[styles.label, strong && styles.strong, { color }]}>
        {text}
      </Text>
    </Pressable>
  )
}

/**
 * The style for content that stands alone is listed after the common one and overrides it: the
 * margin goes from 8 to 0 and the font from 15 to 16.
 */
const styles = StyleSheet.create({
  texts: { paddingHorizontal: 24, paddingVertical: 24 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center', color: '#1a1a1a' },
  content: {
    ...evenLines,
    marginTop: 8,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    color: '#666666',
  },
  alone: { marginTop: 0, fontSize: 16, lineHeight: 24, color: '#1a1a1a' },
  buttons: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderColor: '#dddddd' },
  divider: { width: StyleSheet.hairlineWidth, backgroundColor: '#dddddd' },
  button: { flex: 1, height: 50, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: '#f2f2f2' },
  label: { fontSize: 17 },
  strong: { fontWeight: '600' },
})
