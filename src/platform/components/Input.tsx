import { useState } from 'react'
import { TextInput, type TextInputProps } from 'react-native'

interface InputProps extends Omit<TextInputProps, 'maxLength' | 'keyboardType' | 'onChangeText'> {
  /** The kind of keyboard. */
  type?: 'text' | 'number'
  maxlength?: number
  /** A text that it answers takes the place of what was typed. */
  onInput?: (event: { detail: { value: string } }) => unknown
}

/** A form's text field. It shows what is typed by itself; a new `value` takes its place. */
export function Input({ value = '', type, maxlength = 140, onInput, ...field }: InputProps) {
  const [shown, setShown] = useState({ value, text: value })
  if (shown.value !== value) setShown({ value, text: value })

  return (
    <TextInput
      accessibilityLabel={field.placeholder}
      {...field}
      value={shown.text}
      keyboardType={type === 'number' ? 'numeric' : 'default'}
      maxLength={maxlength}
      onChangeText={(typed) => {
        const answer = onInput?.({ detail: { value: typed } })
        setShown({ value, text: typeof answer === 'string' ? answer : typed })
      }}
    />
  )
}
