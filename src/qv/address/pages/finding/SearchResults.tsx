/*
 * Searches a city for the typed word and lists the answers with the word marked. A change of word
 * or city starts a wait of 300 ms and drops the search before it, so an outdated answer does not
 * reach the state. The earlier result stays on screen meanwhile; the skeleton shows only before
 * the first outcome and after a retry.
 */
import { useEffect, useState } from 'react'
import { Pressable, ScrollView } from 'react-native'
import { Hint } from '@/qv/address/components/Hint'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { addressGeocoder } from '@/qv/address/core/addressGeocoder'
import { type Place, placeOf } from '@/qv/address/core/placeOf'
import { removeIllegallStr } from '@/qv/address/services/removeIllegallStr'
import { searchHistory } from '@/qv/address/services/searchHistory'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { PlaceRow } from './PlaceRow'
import type { SearchCity } from './useSearchCity'

interface SearchResultsProps {
  keyword: string
  city: SearchCity
  onSelect(place: Place): void
}

/** The customer has paused in typing. */
const pause = 300

/** The places of a city that go by what is typed. */
export function SearchResults({ keyword, city: { cityName, gbCityCode }, onSelect }: SearchResultsProps) {
  // The cleaned word drives the effect, so typing characters that the cleaning removes starts no
  // new search.
  const word = removeIllegallStr(keyword)
  // The word is kept beside its places, as the keyword may have moved on while these rows are
  // still shown.
  const [found, setFound] = useState<{ word: string; places: Place[] } | 'failed'>()
  const [attempt, setAttempt] = useState(0)

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks the same again
  useEffect(() => {
    // Clearing the timer stops a search not yet begun; this flag discards the answer of one
    // already on its way.
    let isWanted = true
    async function search() {
      const reply = word
        ? await addressGeocoder.getAddressByKeyWord(word, cityName, gbCityCode)
        : { pois: [] }
      // No reply counts as a failure, a reply without pois as an empty result. Where placeOf
      // yields nothing for a poi, flatMap leaves it out.
      if (isWanted)
        setFound(reply ? { word, places: (reply.pois ?? []).flatMap((poi) => placeOf(poi) ?? []) } : 'failed')
    }
    const timer = setTimeout(search, pause)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [word, cityName, gbCityCode, attempt])

  function retry() {
    setFound(undefined)
    setAttempt(attempt + 1)
  }

  if (!found) return <SkeletonRows />
  if (found === 'failed') return <LoadFailed text="没有搜索成功" onRetry={retry} />
  if (found.places.length === 0)
    return <Hint text={`在${cityName}没有找到相关地址\n换个关键词或切换城市试试`} />
  // Keyed by the word, so the results of a new word start from the top.
  return (
    <ScrollView key={found.word} keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
      {found.places.map((place) => (
        <Pressable
          key={place.id}
          role="button"
          onPress={() => {
            void searchHistory.save({ searchValue: found.word, address: place.name })
            onSelect(place)
          }}
        >
          <PlaceRow place={place} keyword={found.word} />
        </Pressable>
      ))}
      <SafeArea />
    </ScrollView>
  )
}
