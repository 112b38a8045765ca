/*
 * Draws a searchable list of commits under day headings. The record passes through listCommits,
 * which sorts and filters, then through groupByDay, which folds neighbouring commits into rows;
 * that order matters, because the grouping relies on sorted input. Package versions are looked up
 * separately by row name. The list stays empty until the first animation frame, so the search
 * field can appear before the heavier work starts.
 */
import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type CommitRecord, dependencyVersions, groupByDay, listCommits, type ModuleRow } from './commits'
import { relativeAge, weekday } from './dates'

/** The modules of the bundle with their last commits, newest day first. */
export function CommitList({ record }: { record: CommitRecord }) {
  const [search, setSearch] = useState('')
  // Kept apart from the days, so typing in the search field does not build the versions again.
  const versions = useMemo(() => dependencyVersions(record), [record])
  // The page is there a frame before its many lines are.
  const [isPainted, setPainted] = useState(false)
  // Runs once after mounting. The cleanup cancels the frame, so a page that is left at once does
  // not set state afterwards.
  useEffect(() => {
    const frame = requestAnimationFrame(() => setPainted(true))
    return () => cancelAnimationFrame(frame)
  }, [])
  // Until the frame has run, neither listing nor grouping is done. Afterwards both run again for a
  // new search text or record, over the whole record and not over the previous result.
  const days = useMemo(
    () => (isPainted ? groupByDay(listCommits(record, env.gitInfo, search)) : []),
    [isPainted, record, search],
  )
  // The lookup in versions uses the row's name, the first two segments of the module path. A name
  // that is not among the dependencies gives undefined, and the row then shows the name alone.
  return (
    <View style={styles.list}>
      <TextInput
        accessibilityLabel="搜索提交"
        placeholder="随便搜点啥..."
        placeholderTextColor={colors.textFaint}
        style={styles.search}
        value={search}
        onChangeText={setSearch}
      />
      {days.map(({ day, rows }) => (
        <View key={day}>
          <Text accessibilityRole="header" style={styles.day}>
            {`${day} ${relativeAge(day)} (${weekday(day)})`}
          </Text>
          {rows.map((row, index) => (
            <Row key={index} row={row} day={day} version={versions[row.name]} />
          ))}
        </View>
      ))}
    </View>
  )
}

/**
 * An empty version, which the older record format can yield, is treated like a missing one, so no
 * empty brackets appear. The year is cut from the day because the heading above already has it:
 * "2026-08-25" becomes "08-25".
 */
function Row({ row, day, version }: { row: ModuleRow; day: string; version?: string }) {
  return (
    <View style={styles.row}>
      <View style={styles.facts}>
        <Text style={styles.name}>{version ? `${row.name}(${version})` : row.name}</Text>
        <Text style={styles.line}>
          <Text style={styles.author}>{row.author}</Text>
          {` 提交于 ${day.slice(5)} ${row.time}`}
        </Text>
        <Text style={styles.line}>{`提交信息：${row.message}`}</Text>
        {row.subPaths.length > 0 && <Text style={styles.line}>{row.subPaths.join(', ')}</Text>}
      </View>
      <Text style={styles.commit}>{row.commit}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: rpx(30) },
  search: {
    marginTop: rpx(24),
    paddingHorizontal: rpx(24),
    height: rpx(72),
    fontSize: rpx(28),
    color: colors.text,
    backgroundColor: colors.page,
    borderRadius: rpx(36),
  },
  day: {
    marginTop: rpx(32),
    marginBottom: rpx(8),
    fontSize: rpx(26),
    fontWeight: '600',
    color: colors.textSoft,
  },
  row: { flexDirection: 'row', paddingVertical: rpx(20), borderBottomWidth: 1, borderColor: colors.line },
  facts: { flex: 1, marginRight: rpx(20) },
  name: { fontSize: rpx(28), color: colors.text },
  line: { marginTop: rpx(6), fontSize: rpx(24), color: colors.textSoft },
  author: { fontWeight: 'bold', color: colors.text },
  commit: { fontSize: rpx(24), fontFamily: 'monospace', color: colors.brand },
})
