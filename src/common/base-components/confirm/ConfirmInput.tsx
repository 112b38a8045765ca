import { memo, useEffect, useRef, useState } from 'react'
import { type KeyboardTypeOptions, type StyleProp, StyleSheet, TextInput, type TextStyle } from 'react-native'
import { isIOS, rpx } from '@/common/base-core/metrics'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'

export interface FieldEvent {
  target: { value: string }
  detail: { value: string }
}

interface InputHandle {
  getTxt(): string
  setDefValue(text?: string): void
}

export interface ConfirmInputProps {
  /** The text that the field starts with. */
  value?: string
  /** The kind of keyboard: "text", "number", "idcard" or "digit". */
  type?: string
  autoFocus?: boolean
  placeholder?: string
  maxLength?: number
  password?: boolean
  disabled?: boolean
  /** A text that it answers takes the place of what was typed. */
  onInput?: (text: string, event: FieldEvent) => unknown
  onFocus?: (event: FieldEvent) => void
  onBlur?: (event: FieldEvent) => void
  onRef?: (handle: InputHandle) => void
  /** What is asked for, where no text beside the field says so. */
  accessibilityLabel?: string
  /** Off: the field has no look of its own. */
  addDefClass?: boolean
  className?: string
  style?: StyleProp<TextStyle>
}

const keyboards: Record<string, KeyboardTypeOptions> = {
  text: 'default',
  number: 'numeric',
  idcard: 'default',
  digit: isIOS ? 'decimal-pad' : 'numeric',
}

const eventOf = (value: string): FieldEvent => ({ target: { value }, detail: { value } })

/** A single-line field whose owner reads and resets the text through its handle. */
export const ConfirmInput = memo(function ConfirmInput({
  value = '',
  type = '',
  autoFocus = true,
  placeholder,
  maxLength = 200,
  password = false,
  disabled = false,
  onInput,
  onFocus,
  onBlur,
  onRef,
  accessibilityLabel = placeholder,
  addDefClass = true,
  className = '',
  style,
}: ConfirmInputProps) {
  const [text, setText] = useState(value)
  /** Told at once, while the drawn text follows. */
  const current = useRef(text)

  function change(next: string) {
    current.current = next
    setText(next)
  }

  useEffect(() => {
    onRef?.({ getTxt: () => current.current, setDefValue: (next = '') => change(next) })
  }, [onRef])

  return (
    <TextInput
      accessibilityLabel={accessibilityLabel}
      value={text}
      keyboardType={keyboards[type]}
      autoFocus={autoFocus}
      placeholder={placeholder}
      placeholderTextColor={colors.textFaint}
      maxLength={maxLength}
      secureTextEntry={password}
      editable={!disabled}
      style={[addDefClass && styles.field, classStyles(className), style]}
      onChangeText={(typed) => {
        const answer = onInput?.(typed, eventOf(typed))
        change(typeof answer === 'string' ? answer : typed)
      }}
      onFocus={() => onFocus?.(eventOf(current.current))}
      onBlur={() => onBlur?.(eventOf(current.current))}
    />
  )
})

const styles = StyleSheet.create({
  field: {
    width: rpx(544),
    height: rpx(88),
    paddingHorizontal: rpx(24),
    borderWidth: rpx(2),
    borderColor: '#dddddd',
    borderRadius: rpx(8),
    ...withoutFocusRing,
    textAlign: 'center',
    fontSize: rpx(30),
    color: colors.text,
  },
})

registerClasses({ 'bc-eipt': styles.field })
