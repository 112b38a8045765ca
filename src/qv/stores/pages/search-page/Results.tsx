import { useCallback, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { store as state } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import cityData from '@/qv/selection/CityData'
import { StoreBar } from '@/qv/stores/card/StoreBar'
import { EmptyView } from '@/qv/stores/components/EmptyView'
import { FilterBar } from '@/qv/stores/components/FilterBar'
import { CustomEventNames } from '@/qv/stores/core/constants'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { StoreLabel, StoreRecord } from '@/qv/stores/core/wire'
import type { ShowInMap } from '@/qv/stores/pages/map-page/useStoreMap'
import { selectionOf } from '@/qv/stores/picker/selection'
import { searchHistory } from '@/qv/stores/services/searchHistory'
import { getConfig } from '@/qv/stores/services/storeConfig'
import { storeSearch } from '@/qv/stores/services/storeSearch'
import { selectBookingState } from '@/qv/stores/slice'
import { distinctLabels, withLabel } from '@/qv/stores/utils/labels'
import { tagUtils } from '@/qv/stores/utils/tagUtils'

/** It stays on the map also when a failed try to locate the customer has dropped the chosen city. */
const cityOnMap = () => getConfig().currentCity ?? cityData.getCurrentCitySync()

function search(keyword: string) {
  const { gbCityCode } = cityOnMap()
  const where = { gbCityCode, around: getConfig().currentXy, me: storesLocationService.getLocationSync() }
  return storeSearch.searchByKeyword(keyword, { ...where, sceneType: 'map' })
}

/** The stores of the map's city that a word fits. A tap on one is the customer's choice. */
export function Results({ keyword }: { keyword: string }) {
  const found = useAnswer(useCallback(() => search(keyword), [keyword]))
  const [selectedFilter, setFilter] = useState<StoreLabel>()
  const [marked, setMarked] = useState<string>()

  function choose(data: StoreRecord) {
    setMarked(data.storecode)
    void searchHistory.save(keyword)
    state.dispatch(selectBookingState(selectionOf(data)))
    eventCenter.trigger(CustomEventNames.showInMap, {
      data,
      type: 'store',
      screen: 'search',
    } satisfies ShowInMap)
  }

  if (found.state === 'waiting') return <SkeletonRows count={6} />
  if (!found.value)
    return (
      <View style={styles.empty}>
        <LoadFailed text="没有搜索成功" onRetry={found.retry} />
      </View>
    )
  const { stores, labels } = found.value
  if (stores.length === 0)
    return (
      <View style={styles.empty}>
        <EmptyView texts={`${cityOnMap().cityNameZh}没有找到相关餐厅\n换个关键词试试吧`} />
      </View>
    )
  return (
    <>
      {labels.length > 0 && (
        <View style={styles.filters}>
          <FilterBar items={distinctLabels(labels)} selectedFilter={selectedFilter} onFilter={setFilter} />
        </View>
      )}
      <FlatList
        data={withLabel(stores, selectedFilter)}
        extraData={marked}
        keyExtractor={({ storecode }) => storecode}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <StoreBar
            store={item}
            keywords={keyword}
            prompt={storesUtils.isClosed(item) ? tagUtils.tags(item)[0]?.title : undefined}
            marked={item.storecode === marked}
            onPress={() => choose(item)}
          />
        )}
      />
    </>
  )
}

const styles = StyleSheet.create({
  filters: { height: ypx(56), paddingTop: ypx(5), paddingLeft: ypx(4) },
  empty: { marginTop: ypx(60) },
})
