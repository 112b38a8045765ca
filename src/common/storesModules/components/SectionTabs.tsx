import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface SectionTabsProps<Type> {
  tabs: { type: Type; title: string }[]
  current: Type
  onChange(type: Type): void
}

export function SectionTabs<Type extends string>({ tabs, current, onChange }: SectionTabsProps<Type>) {
  return (
    <View role="tablist" style={styles.header}>
      {tabs.map(({ type, title }) => (
        <Pressable
          key={type}
          role="tab"
          aria-selected={type === current}
          style={styles.tab}
          onPress={() => onChange(type)}
        >
          <Text style={[styles.title, type !== current && styles.small]}>{title}</Text>
          <View style={[styles.line, type === current && styles.currentLine]} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', gap: ypx(16), height: ypx(58), paddingHorizontal: ypx(30) },
  tab: { alignItems: 'center', justifyContent: 'center', gap: ypx(4) },
  title: { fontSize: ypx(16), fontWeight: '500', color: '#333' },
  small: { fontWeight: '400', color: colors.textFaint },
  line: { width: ypx(24), height: ypx(3), borderRadius: ypx(2) },
  currentLine: { backgroundColor: colors.brand },
})
