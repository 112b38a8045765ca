import { StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'

const most = 100

interface OwnWordsProps {
  placeholder: string
  value: string
  onChange(text: string): void
}

/** Where the customer says more than a list of reasons can. */
export function OwnWords({ placeholder, value, onChange }: OwnWordsProps) {
  return (
    <View style={styles.box}>
      <TextInput
        multiline
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={colors.textFaint}
        maxLength={most}
        value={value}
        onChangeText={onChange}
        style={[styles.input, withoutFocusRing]}
      />
      <Text style={styles.count}>{`${value.length}/${most}`}</Text>
    </View>
  )
}

/** A chosen reason and the customer's own words as the one text that the service takes. */
export const withOwnWords = (reason: string, words: string) =>
  [reason, words.trim()].filter(Boolean).join('：')

const styles = StyleSheet.create({
  box: {
    marginTop: ypx(8),
    marginBottom: ypx(16),
    padding: ypx(10),
    borderRadius: ypx(8),
    backgroundColor: '#f6f6f6',
  },
  input: { height: ypx(70), color: colors.text, fontSize: ypx(14), lineHeight: ypx(20) },
  count: { color: colors.textFaint, fontSize: ypx(11), textAlign: 'right' },
})
