/*
 * Takes one digit in a transparent field laid over a picture. The value belongs to the caller:
 * what is typed is stripped to digits, goes up through handleChange and comes back as inputValue.
 * The visible hint is a separate Text over the field, governed by the value, the focus and the
 * disabled flag.
 */
import { useRef, useState } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { isIOS, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'

/**
 * Serves as the drawn hint and, on iOS, also as the field's placeholder, which is transparent so
 * that the words do not show twice.
 */
const request = '请点此输入0-9数字'

interface LuckyNumberInputProps {
  inputValue: string
  inputBgImage?: string
  /** The number has not been published. */
  disabled?: boolean
  handleChange?: (text: string) => void
}

/** One digit on a picture. */
export function LuckyNumberInput({
  inputValue,
  inputBgImage,
  disabled = false,
  handleChange = () => {},
}: LuckyNumberInputProps) {
  const field = useRef<TextInput>(null)
  // Follows the focus: the hint goes while the customer types and returns on blur if the field is
  // still empty. A disabled field shows its own words whenever it is empty. The value "0" is a
  // non-empty string, so it hides the hint like other digits.
  const [isPlaceholderVisible, setPlaceholderVisible] = useState(true)

  // Typing "7" hands up "7" and drops the focus, as the one digit is complete. Typing "." or
  // deleting hands up an empty string, which clears the value, and the field keeps the focus for
  // another try.
  function change(text: string) {
    // Some keyboards have more than digits.
    const digit = text.replace(/\D/g, '')
    handleChange(digit)
    if (digit) field.current?.blur()
  }
  return (
    <View style={styles.box}>
      <NetworkImage src={inputBgImage} needDefaultImage={false} style={styles.picture} />
      <TextInput
        ref={field}
        accessibilityLabel="幸运数字"
        style={[styles.field, withoutFocusRing]}
        keyboardType="number-pad"
        value={inputValue}
        maxLength={1}
        editable={!disabled}
        placeholder={isIOS ? request : undefined}
        placeholderTextColor="transparent"
        onChangeText={change}
        onFocus={() => setPlaceholderVisible(false)}
        onBlur={() => setPlaceholderVisible(true)}
      />
      {!inputValue && (disabled || isPlaceholderVisible) && (
        <Text style={styles.placeholder}>{disabled ? '23点将公布幸运数字' : request}</Text>
      )}
    </View>
  )
}

/**
 * The hint lies over the field, so it must let touches through for a tap on it to focus the input.
 */
const styles = StyleSheet.create({
  box: { width: '100%', height: ypx(122), alignItems: 'center', justifyContent: 'center' },
  picture: { position: 'absolute', width: ypx(335), height: ypx(122) },
  field: {
    // Above the picture, for the eye and for the finger.
    position: 'relative',
    width: ypx(198),
    height: ypx(52),
    padding: 0,
    fontSize: ypx(39),
    fontWeight: 'bold',
    color: '#b3241c',
    textAlign: 'center',
    backgroundColor: 'transparent',
  },
  placeholder: { position: 'absolute', fontSize: ypx(20), color: colors.textFaint, pointerEvents: 'none' },
})
