import { useState } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'
import { useOneAtATime } from '@/platform/oneAtATime'

interface InputRowProps {
  title: string
  value: string
  placeholder?: string
  /** Called when the customer leaves the field with another text; an answer of false says that it was not saved. */
  onSave(text: string): Promise<boolean | undefined>
}

/** A row that is written in. */
export function InputRow({ title, value, placeholder, onSave }: InputRowProps) {
  const [text, setText] = useState(value)
  const save = useOneAtATime(async () => {
    if (text.trim() !== value && (await onSave(text)) !== true) setText(value)
  })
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
