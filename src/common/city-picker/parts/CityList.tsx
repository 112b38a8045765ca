import { useMemo, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { buttonRowHeight, CityButtonGroup } from '@/common/city-picker/CityButtonGroup'
import { CityIndexBar } from '@/common/city-picker/CityIndexBar'
import { CityListItem, listItemHeight } from '@/common/city-picker/CityListItem'
import { type CityRecord, HOTKEY, type PickerSections, SECTION_ID } from '@/common/city-picker/cities'
import { type Row, RowList, type RowListHandle } from './RowList'

type CityRow = Row & ({ record: CityRecord } | { group: readonly (CityRecord | null)[]; rowIndex: number })

const hotRowGap = rpx(24)

/** The rows of the list, and where among them each section starts. */
function toRows({ sortedKeys, hotCitiesGroup, cityShortNameMap }: PickerSections) {
  const rows: CityRow[] = []
  const starts: number[] = []
  for (const key of sortedKeys) {
    starts.push(rows.length)
    // The matches of a search stand under no header.
    if (key) rows.push({ key: `section ${key}`, height: listItemHeight, record: [SECTION_ID, key] })
    if (key === HOTKEY) {
      const height = buttonRowHeight + hotRowGap
      rows.push(
        ...hotCitiesGroup.map((group, rowIndex) => ({ key: `hot ${rowIndex}`, height, group, rowIndex })),
      )
      continue
    }
    const cities = (cityShortNameMap.get(key) ?? []).filter(([, name]) => name)
    rows.push(...cities.map((record) => ({ key: String(record[0]), height: listItemHeight, record })))
  }
  return { rows, starts }
}

interface CityListProps {
  sections: PickerSections
  onPick: (city: CityRecord) => void
}

/** All cities by section, with the index bar beside them. */
export function CityList({ sections, onPick }: CityListProps) {
  const { rows, starts } = useMemo(() => toRows(sections), [sections])
  const list = useRef<RowListHandle>(null)
  const jumped = useRef(false)
  const [barKey, setBarKey] = useState(0)

  if (rows.length === 0) return <Text style={styles.nothing}>没有找到相关城市</Text>

  const pickRow = (record: CityRecord) => record[0] !== SECTION_ID && onPick(record)
  const jump = (index: number) => {
    jumped.current = true
    list.current?.scrollToRow(starts[index] ?? starts[starts.length - 1])
  }
  // A customer who moves the list away from a letter may want to touch that letter again.
  const forgetJump = () => {
    if (jumped.current) setBarKey(barKey + 1)
    jumped.current = false
  }

  return (
    <>
      <View style={styles.list} onTouchStart={forgetJump}>
        <RowList
          ref={list}
          rows={rows}
          renderRow={(row) =>
            'group' in row ? (
              <CityButtonGroup
                style={styles.hotRow}
                group={row.group}
                rowIndex={row.rowIndex}
                onItemPressed={onPick}
              />
            ) : (
              <CityListItem data={row.record} onItemPressed={pickRow} />
            )
          }
        />
      </View>
      <CityIndexBar key={barKey} sortedKeys={sections.sortedKeys.filter(Boolean)} onScrollToSection={jump} />
    </>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  hotRow: { marginBottom: hotRowGap },
  nothing: { height: rpx(84), lineHeight: rpx(84), textAlign: 'center', fontSize: rpx(32), color: '#333' },
})
