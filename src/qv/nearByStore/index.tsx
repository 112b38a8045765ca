import { useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { choiceOnPage } from '@/common/base-core/choiceOnPage'
import { ypx } from '@/common/base-core/metrics'
import { LOCATION, openPermissionSetting } from '@/common/base-core/permissions'
import { colors } from '@/common/base-core/theme'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { RefreshButton, StorePlaceholder } from '@/common/storesModules/components/StorePlaceholder'
import { CustomEventNames, StorePageNames } from '@/common/storesModules/constants'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import type { CityRecord } from '@/qv/stores/core/wire'
import { NearbyCitySelect } from './NearbyCitySelect'
import { NearbyStore } from './NearbyStore'
import { useNearbyStore } from './useNearbyStore'

interface NearbyOptions {
  /** A campaign with chat codes of its own. */
  activityId: string
  storeType: string
  /** Where to look, in place of the phone's position: that of a store which the customer knows already. */
  lat: string
  lng: string
}

/** The restaurant nearest to the customer, or one of a city of their choice. */
export default function NearbyStorePage() {
  const { activityId, storeType, lat, lng } = usePage<NearbyOptions>()?.options ?? {}
  const [city, setCity] = useState<CityRecord>()
  const { state, found, retry } = useNearbyStore({ city, storeType, lat, lng })
  const chooseCity = useOneAtATime(async () => {
    const chosen = await choiceOnPage(StorePageNames.cities, {}, CustomEventNames.citySelected)
    if (!chosen) return
    const own = await storesHelper.getData('gpsCity')
    setCity(chosen.cityCode === own?.cityCode ? undefined : chosen)
  })
  const allow = useOneAtATime(async () => {
    await openPermissionSetting(LOCATION)
    retry()
  })

  function content() {
    if (state === 'waiting') return <ActivityIndicator color={colors.brand} style={styles.wait} />
    const store = found?.store
    if (store)
      return (
        <NearbyStore key={store.storeCode} store={store} activityId={activityId} cityCode={city?.cityCode} />
      )
    const choose = <RefreshButton title="选择城市" onPress={chooseCity} />
    if (!found)
      return (
        <LoadFailed
          text="餐厅没有加载出来"
          other={{ title: '选择城市', onPress: chooseCity }}
          onRetry={retry}
        />
      )
    if (found.isLost)
      return (
        <StorePlaceholder img="nowhere" desc={'没有获取到你的位置\n请开启定位，或手动选择城市'}>
          <RefreshButton title="开启定位" onPress={allow} />
          {choose}
        </StorePlaceholder>
      )
    return (
      <StorePlaceholder img="nothing" desc={city ? `${city.cityNameZh}还没有餐厅` : '附近还没有餐厅'}>
        {choose}
      </StorePlaceholder>
    )
  }

  return (
    <BasePage title="附近餐厅" disableScroll backgroundColor={colors.page}>
      <View style={styles.city}>
        <NearbyCitySelect text={city?.cityNameZh ?? found?.store?.cityName} onClick={chooseCity} />
      </View>
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        {content()}
      </ScrollView>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  city: { paddingHorizontal: ypx(12), backgroundColor: colors.surface },
  scroll: { flex: 1 },
  content: { paddingBottom: ypx(44) },
  wait: { height: ypx(240) },
})
