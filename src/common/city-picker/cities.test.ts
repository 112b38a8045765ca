import { expect, test } from 'vitest'
import { type CityRecord, filterCities, HOTKEY, searchByCities } from './cities'

const beijing: CityRecord = [1, '北京', 'beijing']
const baotou: CityRecord = [2, '包头', 'baotou']
const shanghai: CityRecord = [3, '上海', 'shanghai']
const unnamed: CityRecord = [4, '新区(北)', null]
const cities = [shanghai, unnamed, beijing, baotou]

test.each([
  ['hot cities first, then the letters, then the rest', undefined, [HOTKEY, 'b', 's', '#']],
  ['a weight of 0 counts as none', { '#': 0 }, [HOTKEY, '#', 'b', 's']],
  ['a light letter comes before the others', { s: 1 }, [HOTKEY, 's', 'b', '#']],
])('sections are ordered: %s', (_case, shortNameSorter, keys) => {
  const sections = searchByCities({ cities, hotCities: [beijing], shortNameSorter })
  expect(sections.sortedKeys).toEqual(keys)
  expect(sections.cityShortNameMap.get('b')).toEqual([beijing, baotou])
})

test('hot cities fill rows of three', () => {
  const { hotCitiesGroup } = searchByCities({ cities, hotCities: [...cities, ...cities.slice(0, 3)] })
  expect(hotCitiesGroup.map((row) => row.filter(Boolean).length)).toEqual([3, 3, 1])
  expect(hotCitiesGroup[2]).toHaveLength(3)
})

test.each([
  ['the start of the pinyin in any case', 'BEI', [beijing]],
  ['not the middle of it', 'jing', []],
  ['any part of the name', '京', [beijing]],
  ['signs as they stand', '(', [unnamed]],
  ['a dot is no wildcard', 'b.', []],
])('a search finds %s', (_case, query, found) => {
  const sections = searchByCities({ cities, hotCities: [beijing] }, query)
  expect(sections.cityShortNameMap.get('') ?? []).toEqual(found)
  expect(sections.sortedKeys).toHaveLength(found.length > 0 ? 1 : 0)
  expect(sections.hotCitiesGroup).toEqual([])
})

test('the nameless counties are left out, missing lists are empty', () => {
  expect(filterCities({ cities: [[9, '县', 'xian'], beijing, [8, '巫山县', 'wushan']] })).toEqual({
    cities: [beijing, [8, '巫山县', 'wushan']],
    hotCities: [],
  })
  expect(filterCities({ cities: null, hotCities: null })).toEqual({ cities: [], hotCities: [] })
})
