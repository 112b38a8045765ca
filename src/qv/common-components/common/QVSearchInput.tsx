import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { showToast } from '@/platform/feedback'
import { withoutFocusRing } from '@/platform/focus'
import { QVIcon } from './icons/QVIcon'

interface QVSearchInputProps {
  /** The word that is searched for now: the search button means it, whatever else the field holds. */
  initValue?: string
  autoFocus?: boolean
  style?: StyleProp<ViewStyle>
  onSearchInput?: (text: string) => void
  onClearClick?: () => void
  onSearchClick?: (keyword: string) => void
  /** Answers a search for nothing, instead of the field itself. */
  onEmptySearch?: () => void
  onInputFocus?: () => void
}

const askForWord = () => showToast({ title: '请输入想要搜索的餐品哦～', icon: 'none' })

/** The search box of the menu. */
export function QVSearchInput({
  initValue = '',
  autoFocus,
  style,
  onSearchInput,
  onClearClick,
  onSearchClick,
  onEmptySearch = askForWord,
  onInputFocus,
}: QVSearchInputProps) {
  const [value, setValue] = useState(initValue)

  function change(text: string) {
    setValue(text)
    onSearchInput?.(text)
  }
  function clear() {
    onClearClick?.()
    change('')
  }
  function search() {
    const keyword = (initValue || value).replace(/\s/g, '')
    if (keyword) onSearchClick?.(keyword)
    else onEmptySearch()
  }

  return (
    <View style={[styles.box, style]}>
      <Svg
        width={rpx(32)}
        height={rpx(32)}
        viewBox="0 0 32 32"
        fill="none"
        stroke="#616161"
        strokeWidth={2.4}
      >
        <circle cx="14" cy="14" r="9.5" />
        <path d="M21 21L27.5 27.5" strokeLinecap="round" />
      </Svg>
      <TextInput
        accessibilityLabel="搜索餐品"
        placeholder="搜一搜你想要的餐品"
        placeholderTextColor="#999999"
        returnKeyType="search"
        autoFocus={autoFocus}
        value={value}
        style={styles.field}
        onChangeText={change}
        onFocus={() => onInputFocus?.()}
        onSubmitEditing={search}
      />
      <Pressable accessibilityRole="button" accessibilityLabel="清空" style={styles.clear} onPress={clear}>
        {initValue !== '' && (
          <View style={styles.clearCircle}>
            <QVIcon type="close" size={40} color="#616161" />
          </View>
        )}
      </Pressable>
      <Pressable accessibilityRole="button" style={styles.button} onPress={search}>
        <View style={styles.divider} />
        <Text style={styles.buttonText}>搜索</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: rpx(630),
    height: rpx(64),
    paddingLeft: rpx(16),
    borderWidth: rpx(2),
    borderColor: '#DDDDDD',
    borderRadius: rpx(60),
    backgroundColor: colors.surface,
    overflow: 'hidden',
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: rpx(12),
    fontSize: rpx(28),
    color: '#111111',
    ...withoutFocusRing,
  },
  clear: { width: rpx(56), height: rpx(64), alignItems: 'center', justifyContent: 'center' },
  clearCircle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(40),
    height: rpx(40),
    borderWidth: rpx(2),
    borderColor: '#616161',
    borderRadius: rpx(20),
  },
  button: { width: rpx(100), height: rpx(64), alignItems: 'center', justifyContent: 'center' },
  divider: { position: 'absolute', left: 0, width: rpx(2), height: rpx(32), backgroundColor: '#DDDDDD' },
  buttonText: { fontSize: rpx(28), color: '#111111' },
})
