/*
 * Turns typed text into a list of companies. Typing changes searchValue at once, a pause copies it
 * trimmed into keywords, and keywords, scope and city code together make up the question given to
 * useAnswer.
 */
import { useCallback, useEffect, useState } from 'react'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { searchEnterprises } from '@/qv/enterprise/other/othersApi'
import cityData from '@/qv/selection/CityData'
import { cityOpener } from '@/qv/selection/cityOpener'

/** So long after the last letter the search begins. */
const PAUSE = 300

/** Companies by their names, in a city or everywhere. */
export function useCompanySearch() {
  const [searchValue, setSearchValue] = useState('')
  const [keywords, setKeywords] = useState('')
  const [city, setCity] = useState(cityData.getCurrentCitySync)
  const [globalSearch, setGlobalSearch] = useState(false)
  const { gbCityCode } = city

  // Each edit cancels the timer of the one before: "ab" followed by "abc" within 300 ms sets
  // keywords once, to "abc".
  useEffect(() => {
    const timer = setTimeout(() => setKeywords(searchValue.trim()), PAUSE)
    return () => clearTimeout(timer)
  }, [searchValue])

  // The keywords travel with their rows, so marking matches the answer shown and not newer typing.
  // Empty keywords give no rows without a request, and a nationwide search leaves the city code
  // out.
  const ask = useCallback(
    async () => ({
      keywords,
      enterprises: keywords
        ? await searchEnterprises({ keywords, ...(!globalSearch && { gbCityCode }) })
        : [],
    }),
    [keywords, globalSearch, gbCityCode],
  )
  const { state, value, retry } = useAnswer(ask)

  return {
    searchValue,
    globalSearch,
    cityName: globalSearch ? '全国' : city.cityNameZh,
    /** What the rows were found with. */
    keywords: value?.keywords ?? '',
    enterprises: value?.enterprises ?? [],
    state: searchValue.trim() === keywords ? state : ('waiting' as const),
    retry,
    setSearchValue,
    // Stays in force for later searches too, until a city is chosen.
    searchEverywhere: () => setGlobalSearch(true),
    // Closing the choice without a city changes neither the city nor the scope.
    async chooseCity() {
      const chosen = await cityOpener.open()
      if (!chosen) return
      setCity(chosen)
      setGlobalSearch(false)
    },
  }
}
