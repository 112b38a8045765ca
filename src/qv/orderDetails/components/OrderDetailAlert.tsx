/*
 * Turns the alert in the order's store into a Dialog. Several pages can render this over the same
 * state; the visibility check keeps a covered page from drawing it too. Handlers are given
 * doHideAlert and decide when to call it, and where there is no handler the alert closes at once.
 */
import { StyleSheet, Text } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { doHideAlert, type OrderAlert } from '@/qv/orderDetails/state/slice'
import { Dialog, type DialogButton, dialogText } from './Dialog'

/** The highlighted button stands on the right. */
function buttonsOf({ cancelText = '知道了', confirmText, cancelTextRed, onCancel, onConfirm }: OrderAlert) {
  const button = (
    text: string,
    isFilled: boolean,
    answer = (close: () => void) => close(),
  ): DialogButton => ({
    text,
    isFilled,
    // The handler gets the closing function as its argument, so it can keep the alert open while
    // it works.
    onPress: () => answer(doHideAlert),
  })
  const cancel = button(cancelText, Boolean(cancelTextRed), onCancel)
  if (!confirmText) return [cancel]
  const confirm = button(confirmText, !cancelTextRed, onConfirm)
  return cancelTextRed ? [confirm, cancel] : [cancel, confirm]
}

/** Shows what `doShowAlert` was given, on whichever page of the order is on top. */
export function OrderDetailAlert() {
  const alert = useAppSelector((state) => state.order_detail.alert)
  const isVisible = usePageVisible()
  if (!alert || !isVisible) return null
  const { title, desc, descArr = [], link } = alert
  // desc wins over descArr; with neither, no text block is drawn.
  const pieces = desc ? [{ text: desc }] : descArr
  // Back and the close mark run onDismiss, not onCancel, even when cancel is the single button.
  const dismiss = () => (alert.onDismiss ?? ((close) => close()))(doHideAlert)
  return (
    <Dialog title={title} buttons={buttonsOf(alert)} onDismiss={dismiss} showClose={alert.showClose}>
      {pieces.length > 0 && (
        <Text style={dialogText}>
          {pieces.map(({ text, color }) => (
            <Text key={text} style={color ? { color } : undefined}>
              {text}
            </Text>
          ))}
        </Text>
      )}
      {link && (
        <Text style={dialogText}>
          {link.lead}
          <Text role="link" onPress={link.onPress} style={styles.link}>
            {link.text}
          </Text>
        </Text>
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({ link: { color: colors.kitRed } })
