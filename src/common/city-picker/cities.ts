/** The key, handed back on a pick; the name; the pinyin, whose first character names the city's section. */
export type CityRecord = readonly [key: number | string, name: string | null, pinyin?: string | null]

/** Section key of the hot cities. */
export const HOTKEY = '#HOT#'
/** In the place of a city's key: the record is a section's header. */
export const SECTION_ID = -99
/** In the place of a city's key: the record stands for all hot cities. */
export const HOSTGROUP_ID = -98

interface CityLists {
  cities?: readonly CityRecord[] | null
  hotCities?: readonly CityRecord[] | null
}

export interface PickerInput extends CityLists {
  /** Weights by section key: the lightest section comes first. */
  shortNameSorter?: Record<string, number>
}

export interface PickerSections {
  sortedKeys: string[]
  /** Rows of three. */
  hotCitiesGroup: (CityRecord | null)[][]
  cityShortNameMap: Map<string, CityRecord[]>
}

/** City lists name the counties under a municipality "县", which nobody would pick. */
export function filterCities({ cities, hotCities }: CityLists) {
  return { cities: cities?.filter(([, name]) => name !== '县') ?? [], hotCities: hotCities ?? [] }
}

function matching(cities: readonly CityRecord[], query: string): CityRecord[] {
  const wanted = query.toLowerCase()
  return cities.filter(
    ([, name, pinyin]) =>
      pinyin?.toLowerCase().startsWith(wanted) ||
      name?.toLowerCase().includes(wanted) ||
      `${name}市` === wanted,
  )
}

function inRowsOfThree(cities: readonly CityRecord[]): (CityRecord | null)[][] {
  return Array.from({ length: Math.ceil(cities.length / 3) }, (_, row) =>
    [0, 1, 2].map((column) => cities[3 * row + column] ?? null),
  )
}

/** The sections of the list: the matches of a query in one, or all cities by their first letter. */
export function searchByCities(input: PickerInput, typed = ''): PickerSections {
  // Keyboards end a word with a blank.
  const query = typed.trim()
  const cities = input.cities ?? []
  const hotCities = input.hotCities ?? []
  const cityShortNameMap = new Map<string, CityRecord[]>()
  if (query) {
    const matches = matching(cities, query)
    if (matches.length > 0) cityShortNameMap.set('', matches)
    return { sortedKeys: [...cityShortNameMap.keys()], hotCitiesGroup: [], cityShortNameMap }
  }

  for (const city of cities) {
    const key = city[2]?.[0] ?? '#'
    const section = cityShortNameMap.get(key)
    if (section) section.push(city)
    else cityShortNameMap.set(key, [city])
  }
  const sortedKeys = [...cityShortNameMap.keys()].sort()
  if (hotCities.length > 0) {
    cityShortNameMap.set(HOTKEY, [[HOSTGROUP_ID, HOTKEY, '']])
    sortedKeys.push(HOTKEY)
  }
  const weights: Record<string, number> = { [HOTKEY]: -1, '#': 1000, ...input.shortNameSorter }
  const weight = (key: string) => weights[key] || key.charCodeAt(0)
  sortedKeys.sort((one, other) => weight(one) - weight(other))
  return { sortedKeys, hotCitiesGroup: inRowsOfThree(hotCities), cityShortNameMap }
}
