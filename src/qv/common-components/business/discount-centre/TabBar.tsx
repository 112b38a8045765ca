import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

export interface CentreTab<Key> {
  key: Key
  title: string
  /** A few words above the title: what is special behind it. */
  bubble?: string
}

interface TabBarProps<Key> {
  tabs: CentreTab<Key>[]
  current: Key
  onChange(tab: Key): void
}

export function TabBar<Key extends string>({ tabs, current, onChange }: TabBarProps<Key>) {
  const backgroundColor = ThemeColorManager.getPrimaryColor()
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({ key, title, bubble }) => (
        <Pressable
          key={key}
          role="tab"
          aria-label={title}
          aria-selected={key === current}
          style={styles.tab}
          onPress={() => onChange(key)}
        >
          {!!bubble && (
            <Text numberOfLines={1} style={styles.bubble}>
              {bubble}
            </Text>
          )}
          <Text style={[styles.title, key === current && styles.current]}>{title}</Text>
          <View style={[styles.mark, key === current && { backgroundColor }]} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingHorizontal: rpx(12) },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', height: rpx(92) },
  title: { fontSize: rpx(28), lineHeight: rpx(44), color: colors.textSoft },
  current: { fontWeight: '600', color: '#111111' },
  mark: { width: rpx(40), height: rpx(6), marginTop: rpx(6), marginBottom: rpx(4), borderRadius: rpx(3) },
  bubble: {
    paddingHorizontal: rpx(10),
    borderRadius: rpx(14),
    borderBottomLeftRadius: rpx(2),
    backgroundColor: colors.kitRed,
    fontSize: rpx(18),
    lineHeight: rpx(28),
    color: colors.surface,
  },
})
