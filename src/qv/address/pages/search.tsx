import { useState } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { EventNames } from '@/qv/address/core/constants'
import { HistoryList } from './finding/HistoryList'
import { SearchBar } from './finding/SearchBar'
import { SearchResults } from './finding/SearchResults'
import { useHandOver } from './finding/useHandOver'
import { useSearchCity } from './finding/useSearchCity'

/** Finds a place by its name. The opener may name the city by `city` and `gbCityCode`. */
export default function AddressSearchPage() {
  const params = usePage<Record<'city' | 'gbCityCode', string>>()?.options
  const { city, changeCity } = useSearchCity({ cityName: params?.city, gbCityCode: params?.gbCityCode })
  const [keyword, setKeyword] = useState('')
  const handOver = useHandOver(EventNames.onSearchResultSelect)
  return (
    <BasePage title="搜索收货地址" disableScroll backgroundColor={colors.surface}>
      <SearchBar cityName={city.cityName} keyword={keyword} onCityPress={changeCity} onChange={setKeyword} />
      {keyword.trim() ? (
        <SearchResults key={city.cityName} keyword={keyword} city={city} onSelect={handOver} />
      ) : (
        <HistoryList onItemClick={({ searchValue, address = '' }) => setKeyword(searchValue || address)} />
      )}
    </BasePage>
  )
}
