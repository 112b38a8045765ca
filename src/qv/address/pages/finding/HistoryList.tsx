/*
 * Reads the saved searches once on mounting and offers them as tags; a tap hands the whole record
 * to the parent. The list is undefined while the read runs, then empty or filled. A search saved
 * later shows only after a new mount.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { Hint } from '@/qv/address/components/Hint'
import { IconButton } from '@/qv/address/components/IconButton'
import { type HistoryRecord, searchHistory } from '@/qv/address/services/searchHistory'

/** What was searched for before, as tags. */
export function HistoryList({ onItemClick }: { onItemClick(record: HistoryRecord): void }) {
  // Undefined means not read yet, and nothing is drawn then, so the hint for an empty history does
  // not flash up before the records arrive.
  const [records, setRecords] = useState<HistoryRecord[]>()
  // void keeps the promise from being returned, as React takes an effect's return value for its
  // cleanup function.
  useEffect(() => void searchHistory.queryAll().then(setRecords), [])
  // Empties the shown list by itself, without reading the store again.
  function clear() {
    searchHistory.clear()
    setRecords([])
  }

  if (!records) return null
  if (records.length === 0) return <Hint text="输入小区、写字楼或街道，查找收货地址" />
  return (
    <>
      <View style={styles.titleRow}>
        <Text style={styles.title}>历史搜索</Text>
        <IconButton label="删除历史搜索" onPress={clear}>
          <AddressIcon type="bin" />
        </IconButton>
      </View>
      <View style={styles.tags}>
        {records.map((record, index) => (
          <Pressable key={index} role="button" style={styles.tag} onPress={() => onItemClick(record)}>
            <Text numberOfLines={1} style={styles.word}>
              {record.searchValue || record.address}
            </Text>
          </Pressable>
        ))}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'center', paddingLeft: rpx(32), paddingRight: rpx(16) },
  title: { flex: 1, fontSize: rpx(28), fontWeight: '600', color: colors.text },
  tags: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: rpx(16),
    paddingHorizontal: rpx(32),
    paddingTop: rpx(8),
  },
  tag: {
    justifyContent: 'center',
    maxWidth: rpx(400),
    height: rpx(60),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(30),
    backgroundColor: colors.page,
  },
  word: { fontSize: rpx(26), color: colors.textSoft },
})
