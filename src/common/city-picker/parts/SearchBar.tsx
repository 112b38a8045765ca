/*
 * Draws a rounded search field with a magnifier in front of the input. It keeps no text of its
 * own: the query comes in as a prop and an edit goes out through onChange, so the parent has to
 * hand the new text back for the field to show it.
 */
import { StyleSheet, TextInput, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { withoutFocusRing } from '@/platform/focus'

interface SearchBarProps {
  query: string
  /**
   * Gets the field's whole text after an edit, untrimmed, and an empty string once the field is
   * cleared.
   */
  onChange: (query: string) => void
}

export function SearchBar({ query, onChange }: SearchBarProps) {
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <Svg
          viewBox="0 0 30 30"
          fill="none"
          stroke="#808080"
          strokeWidth={2.5}
          strokeLinecap="round"
          style={styles.icon}
        >
          <path d="M13 4a9 9 0 1 0 0 18a9 9 0 1 0 0-18M20 20l6 6" />
        </Svg>
        <TextInput
          accessibilityLabel="搜索城市"
          placeholder="输入城市名或拼音"
          placeholderTextColor="#808080"
          style={styles.input}
          value={query}
          onChangeText={onChange}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { height: rpx(88), alignItems: 'center', justifyContent: 'center' },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '80%',
    height: rpx(60),
    paddingLeft: rpx(30),
    borderRadius: rpx(35),
    backgroundColor: '#f2f2f2',
  },
  icon: { width: rpx(30), height: rpx(30) },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: rpx(16),
    fontSize: rpx(28),
    color: '#808080',
    ...withoutFocusRing,
  },
})
