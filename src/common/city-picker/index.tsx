import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type CityRecord, filterCities, type PickerInput, searchByCities } from './cities'
import { CityList } from './parts/CityList'
import { LocatedCity } from './parts/LocatedCity'
import { PickerHeader } from './parts/PickerHeader'
import { SearchBar } from './parts/SearchBar'

interface CityPickerProps extends PickerInput {
  title?: string
  /** The city the customer is in, when that is known. */
  located?: CityRecord
  locating?: boolean
  /** Looks for the customer's city anew. */
  onLocate?: () => void
  onPick: (city: CityRecord) => void
  onBack?: () => void
}

/** Lets the customer pick a city by place, by its first letter or by a search. It fills what it stands in. */
export default function CityPicker(props: CityPickerProps) {
  const { cities, hotCities, shortNameSorter } = props
  const { title = '选择城市', located, locating = false, onLocate, onPick, onBack } = props
  const [query, setQuery] = useState('')
  const input = useMemo(
    () => ({ ...filterCities({ cities, hotCities }), shortNameSorter }),
    [cities, hotCities, shortNameSorter],
  )
  const sections = useMemo(() => searchByCities(input, query), [input, query])

  return (
    <View style={styles.picker}>
      <PickerHeader title={title} onBack={onBack} />
      {(located || onLocate) && (
        <LocatedCity located={located} locating={locating} onLocate={onLocate} onPick={onPick} />
      )}
      <SearchBar query={query} onChange={setQuery} />
      <View style={scrollContentHeight_styled()}>
        {/* Before the cities are there, none is missing. */}
        {cities && <CityList key={query} sections={sections} onPick={onPick} />}
      </View>
    </View>
  )
}

export const scrollContentHeight_styled = () => styles.content

const styles = StyleSheet.create({
  picker: { flex: 1, paddingBottom: screen.iphoneXBottomHolderHeight, backgroundColor: colors.surface },
  content: { flex: 1 },
})
