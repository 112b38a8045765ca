import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'

interface InputRowProps {
  title: string
  value: string
  placeholder?: string
  /** Called when the customer leaves the field or the page with another text; an answer of false says that it was not saved. */
  onSave(text: string): Promise<boolean | undefined>
}

/** A row that is written in. */
export function InputRow({ title, value, placeholder, onSave }: InputRowProps) {
  const [text, setText] = useState(value)
  const handled = useRef(value)
  const save = useOneAtATime(async () => {
    if (text.trim() === handled.current) return
    handled.current = text.trim()
    if ((await onSave(text)) === true) return
    handled.current = value
    setText(value)
  })
  const latest = useLatest(save)
  // Who swipes back, or presses the phone's key, does not leave the field first.
  useEffect(() => () => void latest.current(), [])
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <TextInput
        aria-label={title}
        value={text}
        placeholder={placeholder}
        placeholderTextColor={colors.textFaint}
        returnKeyType="done"
        style={styles.input}
        onChangeText={setText}
        onBlur={save}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(58),
    paddingHorizontal: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(14), color: '#333' },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    marginLeft: ypx(16),
    padding: 0,
    textAlign: 'right',
    fontSize: ypx(14),
    color: '#333',
    ...withoutFocusRing,
  },
})
