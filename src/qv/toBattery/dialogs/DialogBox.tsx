/*
 * Provides the common frame, button and text styles for the dialogs about power banks. The frame
 * puts a title and the caller's content into a centred layer with a cross, and passes the closing
 * on to the caller. It holds no state, so a dialog is open for as long as its parent renders it.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CentredLayer } from '@/qv/member-rewards/CentredLayer'

interface DialogBoxProps {
  title: string
  onClose(): void
  children: ReactNode
}

/** A white box with a title, as all dialogs of the power banks have it. */
export function DialogBox({ title, onClose, children }: DialogBoxProps) {
  return (
    <CentredLayer label={title} zIndex={99} cross={{ size: 24, gap: 16 }} onClose={onClose}>
      <View style={styles.box}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {children}
      </View>
    </CentredLayer>
  )
}

interface DialogButtonProps {
  title: string
  disabled?: boolean
  onPress(): unknown
}

/**
 * The disabled flag is passed on twice: once to stop presses, and once as an ARIA state so that a
 * screen reader announces it. The disabled style comes last in the list because later styles
 * override the background of earlier ones.
 */
export function DialogButton({ title, disabled = false, onPress }: DialogButtonProps) {
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
    >
      <Text style={styles.buttonText}>{title}</Text>
    </Pressable>
  )
}

/**
 * Shared with the dialogs that put their own text and links into the box; a change here shows in
 * all of them.
 */
export const dialogStyles = StyleSheet.create({
  text: { fontSize: ypx(14), lineHeight: ypx(21), color: colors.textSoft },
  link: { alignSelf: 'center', padding: ypx(4) },
  linkText: { fontSize: ypx(12), color: colors.textFaint },
})

const styles = StyleSheet.create({
  box: {
    width: '82%',
    padding: ypx(20),
    borderRadius: ypx(14),
    backgroundColor: colors.surface,
    gap: ypx(14),
  },
  title: { fontSize: ypx(18), fontWeight: '600', textAlign: 'center', color: colors.text },
  button: {
    height: ypx(44),
    borderRadius: ypx(22),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brand,
  },
  disabled: { backgroundColor: colors.disabled },
  buttonText: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
})
