/*
 * Shows a modal box with a title, optional content and a row of buttons over a mask. It holds no
 * state: a button runs its own onPress, while the back action and the close mark both end in
 * onDismiss. It goes away when the caller no longer renders it.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/**
 * The text is also the React key, so the buttons of one dialog need different texts.
 */
export interface DialogButton {
  text: string
  /**
   * Filled means a white label on the dialog's colour; otherwise that colour goes to border and
   * label.
   */
  isFilled?: boolean
  onPress(): void
}

interface DialogProps {
  title: string
  buttons: DialogButton[]
  /** Of the buttons. */
  color?: string
  /** The customer's way back; also the close mark, where one shows. */
  onDismiss(): void
  /**
   * A tap on the mask does nothing, so without this mark the buttons and the back action are the
   * ways out.
   */
  showClose?: boolean
  style?: StyleProp<ViewStyle>
  buttonsStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The box in which an order's pages ask and tell, over the dimmed page. It does not close by itself. */
export function Dialog({
  title,
  buttons,
  color = colors.kitRed,
  onDismiss,
  showClose,
  style,
  buttonsStyle,
  children,
}: DialogProps) {
  // The constant true claims the back action for as long as the dialog is mounted.
  useBackAction(true, onDismiss)
  return (
    <View style={styles.mask}>
      <View role="alertdialog" aria-modal aria-label={title} style={[styles.box, style]}>
        <Text style={styles.title}>{title}</Text>
        {children}
        <View style={[styles.buttons, buttonsStyle]}>
          {buttons.map(({ text, isFilled, onPress }) => (
            <Pressable
              key={text}
              role="button"
              onPress={onPress}
              style={[styles.button, { borderColor: color }, isFilled && { backgroundColor: color }]}
            >
              <Text style={[styles.label, { color: isFilled ? '#ffffff' : color }]}>{text}</Text>
            </Pressable>
          ))}
        </View>
        {showClose && (
          <Pressable role="button" aria-label="关闭" onPress={onDismiss} style={styles.close}>
            <QVIcon type="close" size={48} color={colors.textFaint} />
          </Pressable>
        )}
      </View>
    </View>
  )
}

/** Of the texts under a dialog's title. */
export const dialogText = {
  marginTop: rpx(12),
  color: colors.textSoft,
  fontSize: rpx(24),
  lineHeight: rpx(32),
  fontWeight: '500',
  textAlign: 'center',
} as const

/**
 * The mask fills its nearest positioned ancestor, so the dialog has to be rendered at page level.
 * Buttons share the row: 540 less twice 32 leaves 476, and less the gap of 28 two buttons get 224
 * each.
 */
const styles = StyleSheet.create({
  mask: {
    position: 'absolute',
    inset: 0,
    zIndex: 300,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
  },
  box: {
    width: rpx(540),
    paddingTop: rpx(40),
    paddingHorizontal: rpx(32),
    paddingBottom: rpx(32),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  title: { color: '#030303', fontSize: rpx(34), lineHeight: rpx(48), fontWeight: '500', textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: rpx(28), marginTop: rpx(48) },
  button: {
    flex: 1,
    height: rpx(76),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderRadius: rpx(58),
  },
  label: { fontSize: rpx(32), fontWeight: '500' },
  close: { position: 'absolute', top: rpx(18), right: rpx(18) },
})
