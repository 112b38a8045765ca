import { useMemo, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { HOTKEY, type CityRecord as Row, SECTION_ID, searchByCities } from '@/common/city-picker/cities'
import type { CityList, CityRecord } from '@/qv/stores/core/wire'
import { CityListItem, heightOf } from './CityListItem'

const rowOf = (city: CityRecord): Row => [city.cityCode, city.cityNameZh, city.cityNameEn]

function rowsOf({ allCities, hotCities }: CityList, query: string): Row[] {
  const hot = hotCities.map(rowOf)
  const { sortedKeys, cityShortNameMap } = searchByCities(
    { cities: allCities.map(rowOf), hotCities: hot },
    query,
  )
  return sortedKeys.flatMap((key): Row[] => [
    [SECTION_ID, key],
    ...(key === HOTKEY ? hot : (cityShortNameMap.get(key) ?? [])),
  ])
}

export function StoreCityList({
  cities,
  query,
  onPick,
}: {
  cities: CityList
  query: string
  onPick(city: CityRecord): unknown
}) {
  const list = useRef<ScrollView>(null)
  const rows = useMemo(() => rowsOf(cities, query), [cities, query])
  const sections = rows.filter(([key, name]) => key === SECTION_ID && name)

  function pick([code]: Row) {
    const city = cities.allCities.find(({ cityCode }) => cityCode === code)
    if (city) onPick(city)
  }

  function scrollTo(section: Row) {
    const y = rows.slice(0, rows.indexOf(section)).reduce((sum, row) => sum + heightOf(row), 0)
    list.current?.scrollTo({ y, animated: false })
  }

  if (rows.length === 0) return <Text style={styles.noMatch}>没有找到该城市</Text>
  return (
    <View style={styles.area}>
      <ScrollView ref={list} keyboardShouldPersistTaps="handled">
        {rows.map((row, index) => (
          <CityListItem key={`${row[0]}_${index}`} data={row} onItemPressed={pick} />
        ))}
      </ScrollView>
      <View style={styles.bar}>
        {sections.map((section) => (
          <Pressable key={section[1]} role="button" style={styles.entry} onPress={() => scrollTo(section)}>
            <Text style={styles.letter}>{section[1] === HOTKEY ? '热门' : section[1]}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1, marginBottom: screen.iphoneXBottomHolderHeight },
  noMatch: { fontSize: ypx(16), lineHeight: ypx(42), color: colors.textFaint, textAlign: 'center' },
  bar: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    zIndex: 9,
    width: ypx(50),
    alignItems: 'flex-end',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  entry: { flex: 1, width: ypx(25), maxHeight: ypx(26), alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: ypx(10), color: colors.textFaint },
})
