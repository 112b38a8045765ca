import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { EmptyView } from '@/qv/stores/components/EmptyView'
import { searchHistory } from '@/qv/stores/services/searchHistory'

/** What the search page shows while nothing is typed. */
export function History({ onPick }: { onPick(keyword: string): void }) {
  const [keywords, setKeywords] = useState<string[]>()
  useEffect(() => void searchHistory.queryAll().then((all) => setKeywords([...new Set(all)].reverse())), [])

  function clear() {
    void searchHistory.clear()
    setKeywords([])
  }

  if (!keywords) return null
  if (keywords.length === 0)
    return (
      <View style={styles.hint}>
        <EmptyView iconIdx={999} texts="输入餐厅名称、商场或路名找餐厅" />
      </View>
    )
  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          搜索历史
        </Text>
        <Pressable role="button" onPress={clear}>
          <Text style={styles.clear}>清空</Text>
        </Pressable>
      </View>
      <View style={styles.chips}>
        {keywords.map((keyword) => (
          <Pressable key={keyword} role="button" style={styles.chip} onPress={() => onPick(keyword)}>
            <Text numberOfLines={1} style={styles.keyword}>
              {keyword}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  hint: { marginTop: ypx(60) },
  block: { gap: ypx(12), padding: ypx(16) },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  clear: { padding: ypx(4), fontSize: ypx(13), color: '#2f80ed' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: ypx(10) },
  chip: {
    justifyContent: 'center',
    maxWidth: '100%',
    height: ypx(26),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(13),
    backgroundColor: colors.page,
  },
  keyword: { fontSize: ypx(13), color: colors.text },
})
