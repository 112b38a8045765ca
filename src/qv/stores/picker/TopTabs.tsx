import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface TopTabsProps {
  tabs: string[]
  current: number
  onPress(index: number): void
}

export function TopTabs({ tabs, current, onPress }: TopTabsProps) {
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map((txt, index) => (
        <Pressable
          key={txt}
          role="tab"
          aria-selected={index === current}
          style={styles.tab}
          onPress={() => onPress(index)}
        >
          <Text style={[styles.title, index === current && styles.current]}>{txt}</Text>
          <View style={[styles.line, index === current && styles.drawn]} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: ypx(4) },
  tab: { alignItems: 'center', gap: ypx(3), paddingHorizontal: ypx(12), paddingVertical: ypx(8) },
  title: { fontSize: ypx(15), lineHeight: ypx(22), color: colors.textSoft },
  current: { fontWeight: '600', color: colors.text },
  line: { width: ypx(22), height: ypx(3), borderRadius: ypx(2) },
  drawn: { backgroundColor: colors.brand },
})
