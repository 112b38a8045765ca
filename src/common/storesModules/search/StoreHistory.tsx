/*
 * Shows past search words as wrapping chips, or a picture with a text when there are none. The
 * caller owns the list and carries out both the new search and the clearing.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { EmptyView } from '@/qv/stores/components/EmptyView'

interface StoreHistoryProps {
  /**
   * No word may occur twice, since each is its own React key; useSearchHistory drops the older
   * copy when a word is added again.
   */
  keywords: string[]
  onItemPressed(keyword: string): void
  /**
   * Offered only while there are words.
   */
  onClear(): void
}

export function StoreHistory({ keywords, onItemPressed, onClear }: StoreHistoryProps) {
  const isEmpty = keywords.length === 0
  return (
    <View>
      <View style={styles.header}>
        <Text style={styles.title}>历史搜索</Text>
        {!isEmpty && (
          <Text role="button" style={styles.clear} onPress={onClear}>
            清空
          </Text>
        )}
      </View>
      {isEmpty && <EmptyView texts="暂无历史搜索记录哦！" imgStyle={styles.picture} />}
      <View style={styles.list}>
        {keywords.map((keyword) => (
          <Text
            key={keyword}
            role="button"
            numberOfLines={1}
            style={styles.keyword}
            onPress={() => onItemPressed(keyword)}
          >
            {keyword}
          </Text>
        ))}
      </View>
    </View>
  )
}

/**
 * The line height of ypx(24) gives a chip its height, and the radius is half of that, which makes
 * the ends round.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(56),
    paddingLeft: ypx(15),
  },
  title: { fontSize: ypx(14), color: '#333' },
  clear: { padding: ypx(15), fontSize: ypx(12), color: '#4a90e2' },
  picture: { width: ypx(92), height: ypx(64), marginTop: ypx(96) },
  list: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: ypx(12),
    rowGap: ypx(13),
    paddingHorizontal: ypx(15),
  },
  keyword: {
    paddingHorizontal: ypx(12),
    borderRadius: ypx(12),
    fontSize: ypx(12),
    lineHeight: ypx(24),
    fontWeight: 'bold',
    color: '#808080',
    backgroundColor: '#ebebeb',
  },
})
