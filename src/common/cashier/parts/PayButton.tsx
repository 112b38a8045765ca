import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useThrottle } from '@/common/base-components/buttons/useThrottle'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { isPayDisabled } from '@/common/cashier/payTypes/records'
import type { CashierState } from '@/common/cashier/state'
import { cashierGround, hasHomeIndicator } from './look'
import { payButtonTexts } from './payButtonTexts'

const tipHeight = 36
const bubbleGrey = '#4a4a4a'

/** Stands before the end of the list. A button that looks disabled still answers a tap, with the reason. */
export function PayButton({ state, onPay }: { state: CashierState; onPay: () => void }) {
  const { label, deduction, tip } = payButtonTexts(state)
  const disabled = !state.ready || isPayDisabled(state)
  const press = useThrottle(onPay, 500)
  return (
    <View style={styles.bar}>
      {tip && <ComboPayTips text={tip} />}
      <Pressable
        role="button"
        disabled={!state.ready}
        aria-busy={state.payLock}
        style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
        onPress={press}
      >
        <Text style={styles.label}>{label}</Text>
        {deduction && <Text style={styles.deduction}>{deduction}</Text>}
      </Pressable>
    </View>
  )
}

/** Ends the list, so that none of it stays behind the bar. */
export function PayButtonSpace({ state }: { state: CashierState }) {
  return (
    <View
      style={{ height: ypx(62 + (payButtonTexts(state).tip ? tipHeight : 0) + (hasHomeIndicator ? 12 : 0)) }}
    />
  )
}

function ComboPayTips({ text }: { text: string }) {
  return (
    <View style={styles.tip}>
      <View style={styles.pointer} />
      <Text numberOfLines={1} style={styles.bubble}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: ypx(12),
    paddingBottom: ypx(hasHomeIndicator ? 30 : 8),
    // No row shows beside or below the button.
    backgroundColor: cashierGround,
  },
  button: {
    height: ypx(52),
    borderRadius: ypx(26),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.3 },
  label: { color: colors.surface, fontSize: ypx(16), lineHeight: ypx(22), fontWeight: '600' },
  deduction: { color: colors.surface, fontSize: ypx(11), lineHeight: ypx(15) },
  tip: {
    position: 'absolute',
    top: -ypx(45),
    left: ypx(12),
    maxWidth: ypx(351),
    height: ypx(tipHeight),
    pointerEvents: 'none',
  },
  bubble: {
    paddingHorizontal: ypx(10),
    borderRadius: ypx(4),
    backgroundColor: bubbleGrey,
    color: colors.surface,
    fontSize: ypx(14),
    lineHeight: ypx(30),
  },
  pointer: {
    position: 'absolute',
    left: ypx(22),
    bottom: ypx(2),
    width: ypx(10),
    height: ypx(10),
    backgroundColor: bubbleGrey,
    transform: [{ rotate: '45deg' }],
  },
})
