/*
 * Draws the caller's children above a row of buttons, inside a `PopupLayer`. It keeps no state and
 * closes nothing itself: a button only calls its `onClick`, while closing and cancelling the layer
 * both end in `maskClick`.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { PopupLayer } from './PopupLayer'

interface CommonConfirmProps {
  /**
   * `btnText` is also the React key, so the texts must differ. `isActive` changes only the look of
   * the label, not whether it can be pressed.
   */
  btnInfo: { btnText: string; isActive?: boolean; onClick(): void }[]
  /** Also the customer's way back. */
  maskClick(): void
  children: ReactNode
}

/** A small card over the page with its buttons in a row. */
export function CommonConfirm({ btnInfo, maskClick, children }: CommonConfirmProps) {
  return (
    <PopupLayer dimming={0.3} zIndex={888} onClose={maskClick} onCancel={maskClick}>
      <View style={styles.card}>
        {children}
        <View style={styles.buttons}>
          {btnInfo.map(({ btnText, isActive, onClick }, index) => (
            <Pressable
              key={btnText}
              role="button"
              onPress={onClick}
              style={[styles.cell, index > 0 && styles.later]}
            >
              <Text style={[styles.label, isActive && styles.active]}>{btnText}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </PopupLayer>
  )
}

/**
 * Cells share the row evenly: of the card's 260 before scaling, two buttons get 130 each. Each
 * cell after the first has a line on its left, so three buttons have two lines between them.
 */
const styles = StyleSheet.create({
  card: { width: ypx(260), borderRadius: ypx(8), overflow: 'hidden', backgroundColor: colors.surface },
  buttons: {
    height: ypx(44),
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  later: { borderLeftWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  label: { color: '#333333', fontSize: ypx(16) },
  active: { color: colors.brand, fontWeight: '500' },
})
