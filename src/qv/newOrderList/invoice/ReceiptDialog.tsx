import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

export interface ReceiptDialogTexts {
  title: string
  content: string
  cancelText: string
  confirmText: string
  showCancel: boolean
}

interface ReceiptDialogProps extends ReceiptDialogTexts {
  onConfirm(): void
  onCancel(): void
  onClose(): void
}

function ReceiptButton({
  text,
  theme,
  onClick,
}: {
  text: string
  theme: 'red' | 'translucent'
  onClick(): void
}) {
  return (
    <ThrottleButton activeOpacity={0.5} onClick={onClick} style={[styles.button, styles[theme]]}>
      <Text style={[styles.label, theme === 'red' && styles.redLabel]}>{text}</Text>
    </ThrottleButton>
  )
}

/** Both buttons lead somewhere, so the cross is the way out on a phone without a back key. */
export function ReceiptDialog(props: ReceiptDialogProps) {
  const { title, content, cancelText, confirmText, showCancel, onConfirm, onCancel, onClose } = props
  useBackAction(true, onClose)
  return (
    <View style={[StyleSheet.absoluteFill, styles.mask]}>
      <View role="dialog" aria-label={title} style={styles.card}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.content}>{content}</Text>
        <View style={styles.buttons}>
          {showCancel && <ReceiptButton text={cancelText} theme="translucent" onClick={onCancel} />}
          <ReceiptButton text={confirmText} theme="red" onClick={onConfirm} />
        </View>
        <Pressable role="button" aria-label="关闭" onPress={onClose} style={styles.close}>
          <QVIcon type="close" size={52} color={colors.textFaint} />
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  mask: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  card: {
    width: ypx(320),
    padding: ypx(24),
    paddingTop: ypx(32),
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
  },
  title: { color: colors.text, fontSize: ypx(16), fontWeight: 'bold', textAlign: 'center' },
  content: { marginTop: ypx(12), color: colors.textSoft, fontSize: ypx(14), textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: ypx(16), marginTop: ypx(24) },
  button: { flex: 1, height: ypx(44), alignItems: 'center', justifyContent: 'center', borderRadius: ypx(22) },
  red: { backgroundColor: colors.brand },
  translucent: { borderWidth: StyleSheet.hairlineWidth, borderColor: '#cccccc' },
  label: { color: '#333333', fontSize: ypx(16) },
  redLabel: { color: colors.surface, fontWeight: '500' },
  close: { position: 'absolute', top: 0, right: 0, padding: ypx(7) },
})
