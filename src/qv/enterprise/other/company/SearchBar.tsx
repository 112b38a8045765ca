/*
 * Draws the search line: the city with its arrow, a divider, a magnifier, the text field and a
 * button that empties it. The text belongs to the caller, since value comes in and every edit goes
 * out through onChange, so the field shows a new letter only after the caller has stored it.
 * Pressing the city only reports the press; choosing another is the caller's work.
 */
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { withoutFocusRing } from '@/platform/focus'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface SearchBarProps {
  cityName: string
  value: string
  onCityClick(): void
  /**
   * Gets the raw text on each edit, spaces included, and an empty string from the clearing button.
   * Trimming and delaying are left to the caller.
   */
  onChange(value: string): void
}

/**
 * The clearing button depends on value !== '', so it also appears when only spaces are typed.
 * Typed input ends at 40 characters through maxLength.
 */
export function SearchBar({ cityName, value, onCityClick, onChange }: SearchBarProps) {
  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label={`城市，${cityName}`} style={styles.city} onPress={onCityClick}>
        <Text numberOfLines={1} style={styles.cityName}>
          {cityName}
        </Text>
        <QVIcon type="arrow-down" size={20} color="#878787" />
      </Pressable>
      <View style={styles.divider} />
      <Svg
        width={ypx(20)}
        height={ypx(20)}
        viewBox="0 0 32 32"
        fill="none"
        stroke="#878787"
        strokeWidth={2.4}
      >
        <circle cx="14" cy="14" r="8.500" />
        <path d="M21 21L26 26" strokeLinecap="round" />
      </Svg>
      <TextInput
        aria-label="企业名称"
        placeholder="输入企业名称"
        placeholderTextColor="#999"
        returnKeyType="search"
        value={value}
        maxLength={40}
        style={styles.input}
        onChangeText={onChange}
      />
      {value !== '' && (
        <Pressable role="button" aria-label="清空" style={styles.clear} onPress={() => onChange('')}>
          <View style={styles.disc}>
            <QVIcon type="close" size={24} color="#878787" />
          </View>
        </Pressable>
      )}
    </View>
  )
}

/**
 * The city has a fixed width and its name a smaller maximum on one line, so a long name is cut and
 * the divider stays in place. The zero minWidth lets the input shrink below its natural width in a
 * browser, where it could otherwise push the clearing button out of the bar.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(32),
    paddingLeft: ypx(8),
    paddingRight: ypx(6),
    borderRadius: ypx(18),
    backgroundColor: '#f2f2f2',
  },
  city: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(4),
    width: ypx(77.5),
    height: ypx(32),
  },
  cityName: { maxWidth: ypx(48), fontSize: ypx(12), color: '#878787' },
  divider: { width: 1, height: ypx(14), marginRight: ypx(8), backgroundColor: '#d7d7d7' },
  input: {
    flex: 1,
    minWidth: 0,
    height: ypx(32),
    marginLeft: ypx(4),
    fontSize: ypx(14),
    color: '#333',
    ...withoutFocusRing,
  },
  clear: { alignItems: 'center', justifyContent: 'center', width: ypx(24), height: ypx(24) },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(16),
    height: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: '#ececec',
  },
})
