import { TextInput, type TextInputProps } from 'react-native'

/**
 * The digits of what was typed or pasted; nothing when they are too many. A foreign number keeps its plus, by which it is
 * refused.
 */
function typedPhone(text: string): string | undefined {
  const phone = text
    .trim()
    .replace(/(?!^\+)\D/g, '')
    .replace(/^(\+|00)86/, '')
  return phone.replace('+', '').length > 11 ? undefined : phone
}

/** "138 0000 0001". */
const formatPhone = (phone: string) => `${phone.slice(0, 3)} ${phone.slice(3, 7)} ${phone.slice(7)}`.trim()

/** Takes and tells a mobile number without the blanks that it shows. */
export const PhoneInput = ({ value = '', onChangeText, ...field }: TextInputProps) => (
  <TextInput
    inputMode="tel"
    {...field}
    value={formatPhone(value)}
    onChange={({ target }) => {
      const input = target as unknown as HTMLInputElement
      const phone = typedPhone(input.value)
      const digitsBehind = input.value.slice(input.selectionStart ?? undefined).replace(/\D/g, '').length
      // Drawn anew, the text would have the caret at its end.
      input.value = formatPhone(phone ?? value)
      const caret = input.value.search(new RegExp(`( ?\\d){${digitsBehind}}$`))
      if (digitsBehind > 0) input.setSelectionRange(caret, caret)
      if (phone !== undefined) onChangeText?.(phone)
    }}
  />
)
