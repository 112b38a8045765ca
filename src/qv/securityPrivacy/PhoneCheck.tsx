/*
 * Shows the account's masked phone above a field for the code, with the button that asks for one
 * beside it. The code lives with the parent: typing and clearing both go out through `onChange`
 * and come back as `code`. The button reports each tap, whereupon the field is made ready for
 * typing.
 */
import { useRef } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import { withoutFocusRing } from '@/platform/focus'
import { SmsCodeButton } from './SmsCodeButton'

/**
 * Limits the field here and is compared with the typed length before an account is ended. The
 * placeholder spells out its own 6 and has to change along with it.
 */
export const codeLength = 6

interface PhoneCheckProps {
  /**
   * The full number: it is masked for display only, while the button needs all of it to have a
   * code sent.
   */
  phone: string
  code: string
  onChange(code: string): void
}

/** Where the member types the code that was sent to the account's phone. */
export function PhoneCheck({ phone, code, onChange }: PhoneCheckProps) {
  const field = useRef<TextInput>(null)
  /** The field is free for a code that comes, and keeps the one that came before. */
  function expectCode(isSending: boolean) {
    // A tap while the countdown still runs, say with 40 seconds left, comes with `isSending`
    // false: digits already typed stay, and just the focus moves.
    if (isSending) onChange('')
    field.current?.focus()
  }
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Text style={styles.label}>手机号</Text>
        <Text style={styles.phone}>{maskedPhone(phone)}</Text>
      </View>
      <View style={[styles.row, styles.last]}>
        <Text style={styles.label}>验证码</Text>
        <TextInput
          ref={field}
          aria-label="验证码"
          value={code}
          placeholder="6位数字"
          placeholderTextColor={colors.textFaint}
          keyboardType="number-pad"
          autoComplete="sms-otp"
          maxLength={codeLength}
          style={styles.input}
          onChangeText={onChange}
        />
        <SmsCodeButton phone={phone} onGetSmsCode={expectCode} />
      </View>
    </View>
  )
}

/**
 * `minWidth: 0` lets the input shrink beside the button instead of pushing it out of the row.
 */
const styles = StyleSheet.create({
  block: { marginTop: ypx(10), paddingHorizontal: ypx(12), backgroundColor: colors.surface },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(58),
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  last: { borderBottomWidth: 0 },
  label: { width: ypx(84), fontSize: ypx(14), color: '#333' },
  phone: { fontSize: ypx(14), color: colors.textSoft },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    fontSize: ypx(14),
    color: '#333',
    ...withoutFocusRing,
  },
})
