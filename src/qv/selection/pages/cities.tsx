import { useEffect, useMemo, useState } from 'react'
import { StyleSheet } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import CityPicker from '@/common/city-picker'
import type { CityRecord as Entry } from '@/common/city-picker/cities'
import { eventCenter } from '@/platform/events'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import cityData from '@/qv/selection/CityData'
import { SELECT_CITY } from '@/qv/selection/constants'
import { quietly } from '@/qv/stores/core/PlacesClient'
import { storesApi } from '@/qv/stores/core/storesApi'
import type { CityList, CityRecord } from '@/qv/stores/core/wire'

const entryOf = (city: CityRecord): Entry => [city.cityCode, city.cityNameZh, city.cityNameEn]

let known: CityList | undefined

async function loadCities() {
  known ??= (await storesApi.getAllCities(quietly)).data
  return known
}

function useLocatedCity() {
  const [located, setLocated] = useState(cityData.getGpsCitySync)
  const [locating, setLocating] = useState(!located)

  useEffect(() => {
    void cityData.getCityByRgeoCode({ disabledErrTip: true }).then((city) => {
      setLocated(city ?? undefined)
      setLocating(false)
    })
  }, [])

  const relocate = useOneAtATime(async () => {
    setLocating(true)
    const city = await cityData.getCityByRgeoCode({ skipCache: true, disabledErrTip: true })
    if (city) setLocated(city)
    else toastInMiddle('暂未获取到定位')
    setLocating(false)
  })
  return { located, locating, relocate }
}

export default function CitiesPage() {
  const isNavBack = String(usePage()?.options.isNavBack) !== '0'
  const { state, value: list, retry } = useAnswer(loadCities)
  const { located, locating, relocate } = useLocatedCity()
  const entries = useMemo(
    () => ({ cities: list?.allCities?.map(entryOf), hotCities: list?.hotCities?.map(entryOf) }),
    [list],
  )

  const pick = useOneAtATime(async ([code]: Entry) => {
    const city = [...(list?.allCities ?? []), located].find((each) => each?.cityCode === code)
    if (!city) return
    eventCenter.trigger(SELECT_CITY, city)
    if (isNavBack) await nav.navigateBack()
  })

  if (!list)
    return (
      <BasePage title="选择城市" backgroundColor={colors.surface} disableScroll>
        {state === 'failed' ? <LoadFailed text="城市没有加载出来" onRetry={retry} /> : <SkeletonRows />}
      </BasePage>
    )
  return (
    <BasePage showCustomHeader disableScroll style={styles.page}>
      <CityPicker
        {...entries}
        located={located && entryOf(located)}
        locating={locating}
        onLocate={relocate}
        onPick={pick}
        onBack={() => nav.navigateBack()}
      />
    </BasePage>
  )
}

const styles = StyleSheet.create({ page: { paddingTop: STATUS_BAR_HEIGHT, backgroundColor: colors.surface } })
