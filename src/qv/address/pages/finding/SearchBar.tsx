/*
 * Draws a rounded bar with a city button and a text field. It keeps no state: the parent owns the
 * keyword, gets each edit through onChange and has to pass it back for the field to show it. The
 * clear button takes the same path with an empty string.
 */
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { IconButton } from '@/qv/address/components/IconButton'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface SearchBarProps {
  /**
   * Cut to one line of limited width in the bar, so the button's label carries it in full for
   * screen readers.
   */
  cityName: string
  keyword: string
  onCityPress(): void
  /**
   * Gets the whole text at each change, so a pause before searching has to come from the receiver.
   */
  onChange(keyword: string): void
  onFocus?(): void
}

export function SearchBar({ cityName, keyword, onCityPress, onChange, onFocus }: SearchBarProps) {
  return (
    <View style={styles.bar}>
      <View style={styles.pill}>
        <Pressable
          role="button"
          aria-label={`切换城市，当前${cityName}`}
          style={styles.city}
          onPress={onCityPress}
        >
          <Text numberOfLines={1} style={styles.cityName}>
            {cityName}
          </Text>
          <QVIcon type="arrow-down" size={32} color={colors.textSoft} />
        </Pressable>
        <View style={styles.rule} />
        <AddressIcon type="search" size={30} />
        <TextInput
          aria-label="搜索地址"
          placeholder="小区 / 写字楼 / 学校"
          placeholderTextColor={colors.textFaint}
          returnKeyType="search"
          maxLength={40}
          value={keyword}
          style={styles.input}
          onChangeText={onChange}
          onFocus={onFocus}
        />
        {keyword !== '' && (
          <IconButton label="清空" onPress={() => onChange('')}>
            <View style={styles.clear}>
              <QVIcon type="close" size={32} color={colors.surface} />
            </View>
          </IconButton>
        )}
      </View>
    </View>
  )
}

/**
 * The pill's radius is half its height, 36 of 72, which makes its ends round. minWidth 0 lets the
 * input shrink within the row on the web, where a text field otherwise keeps a width of its own.
 */
const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: rpx(28),
    paddingTop: rpx(8),
    paddingBottom: rpx(20),
    backgroundColor: colors.surface,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(72),
    borderRadius: rpx(36),
    backgroundColor: colors.page,
  },
  city: {
    flexDirection: 'row',
    alignItems: 'center',
    height: '100%',
    paddingLeft: rpx(28),
    paddingRight: rpx(12),
  },
  cityName: { maxWidth: rpx(150), fontSize: rpx(28), fontWeight: '500', color: colors.text },
  rule: { width: 1, height: rpx(28), marginRight: rpx(18), backgroundColor: '#ddd' },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: rpx(10),
    fontSize: rpx(28),
    color: colors.text,
    ...withoutFocusRing,
  },
  clear: { borderRadius: rpx(16), backgroundColor: '#c4c4c4' },
})
