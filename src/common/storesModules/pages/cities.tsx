/*
 * Lets the customer pick a city, either the located one or one from the searchable list. The pick
 * is not returned to the caller but sent as a citySelected event, after which the page goes back.
 * The city list is kept in the store module's state, while the located city is asked for
 * separately, so a failure of one leaves the other usable.
 */
import { useCallback, useState } from 'react'
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { StoreRequestService } from '@/common/stores-core/StoreRequestService'
import { actions, storeModuleState } from '@/common/stores-core/slice'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { StoreCityList } from '@/common/storesModules/city/StoreCityList'
import { PageBar } from '@/common/storesModules/components/PageBar'
import { CustomEventNames } from '@/common/storesModules/constants'
import { SearchBar } from '@/common/storesModules/search/SearchBar'
import { locate } from '@/common/storesModules/services/whereabouts'
import { eventCenter } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import type { CityRecord } from '@/qv/stores/core/wire'

/**
 * Requests the cities only while the state holds none, so later visits reuse them. If the request
 * rejects, nothing is stored and a retry asks again.
 */
async function loadCities() {
  if (!storeModuleState().cities) actions.setCities((await StoreRequestService.getAllCities()).data)
  return storeModuleState().cities
}

/**
 * Shows the located city as a button, or a plain text while locating or when no city was found.
 */
function LocatedCity({ onPick }: { onPick(city: CityRecord): unknown }) {
  // Counts presses on the relocate button. At 0 a stored gpsCity is good enough; from 1 on it is
  // passed over and a fresh location is requested. Each new count also gives useAnswer a new
  // function, whereas without useCallback it would get one on every render.
  const [attempts, setAttempts] = useState(0)
  const { state, value: city } = useAnswer(
    useCallback(
      // Whoever comes from another page than the stores' has not been located yet.
      async () =>
        attempts > 0 ? locate({ fresh: true }) : ((await storesHelper.getData('gpsCity')) ?? locate()),
      [attempts],
    ),
  )
  // The check on the state keeps a city from being picked while a new location is awaited, even if
  // a value is still at hand.
  return (
    <View style={styles.block}>
      <Text style={styles.header}>当前定位城市</Text>
      <View style={styles.row}>
        {city && state !== 'waiting' ? (
          <Text role="button" style={styles.city} onPress={() => onPick(city)}>
            {city.cityNameZh}
          </Text>
        ) : (
          <Text style={styles.city}>{state === 'waiting' ? '定位中…' : '暂未获取到定位'}</Text>
        )}
        <TouchableOpacity role="button" style={styles.row} onPress={() => setAttempts(attempts + 1)}>
          <AddressIcon type="locate" size={40} color={colors.brand} />
          <Text style={styles.locate}>重新定位</Text>
        </TouchableOpacity>
      </View>
    </View>
  )
}

export default function StoreCitiesPage() {
  const { state, value: cities, retry } = useAnswer(loadCities)
  const [query, setQuery] = useState('')
  // Shared by the located city and the list, so both go through the same one-at-a-time guard. The
  // event is sent before going back, while this page is still open.
  const pick = useOneAtATime((city: CityRecord) => {
    eventCenter.trigger(CustomEventNames.citySelected, city)
    return nav.navigateBack()
  })
  // The located city makes way as soon as something is typed. The list gets the query without
  // outer spaces and does the matching itself.
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.surface}>
      <PageBar title="选择城市" />
      <SearchBar placeholder="输入城市名或拼音" value={query} onChange={setQuery} />
      {!query && <LocatedCity onPick={pick} />}
      {cities && <StoreCityList cities={cities} query={query.trim()} onPick={pick} />}
      {state === 'waiting' && <SkeletonRows />}
      {state === 'failed' && <LoadFailed text="城市没有加载出来" onRetry={retry} />}
    </BasePage>
  )
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 16 },
  header: { fontSize: ypx(12), lineHeight: ypx(40), color: colors.textFaint },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: ypx(4),
    height: ypx(50),
  },
  city: { fontSize: ypx(16), color: '#333' },
  locate: { fontSize: ypx(12), color: colors.brand },
})
