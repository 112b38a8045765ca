import { useEffect, useState } from 'react'
import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { showLoadingIfLate } from '@/platform/feedback'
import { toLatLng } from '@/platform/geo'
import { hideKeyboard } from '@/platform/keyboard'
import { usePage } from '@/platform/navigation/PageContext'
import { onDemand } from '@/platform/onDemand'
import { useOneAtATime } from '@/platform/oneAtATime'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { actions } from '@/qv/address/core'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { EventNames } from '@/qv/address/core/constants'
import type { SelectedCity } from '@/qv/address/core/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { SHANGHAI } from '@/qv/selection/constants'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { tdEvent } from '@/qv/stores/core/tracking'
import { AddressMap } from './finding/AddressMap'
import { ListPanel } from './finding/ListPanel'
import { NearbyPlaces } from './finding/NearbyPlaces'
import { SearchBar } from './finding/SearchBar'
import { SearchResults } from './finding/SearchResults'
import { useHandOver } from './finding/useHandOver'
import { useSearchCity } from './finding/useSearchCity'

const JoinGroup = onDemand(() => import('./finding/JoinGroup'))

const defaultCenter = { latitude: Number(SHANGHAI.latitude), longitude: Number(SHANGHAI.longitude) }
const positionOf = ({ latitude, longitude }: SelectedCity) => toLatLng(latitude, longitude)

function readParams({
  cityCode,
  city,
  gbCityCode,
  latitude,
  longitude,
  pageType,
  expand,
}: Partial<Record<string, string>>) {
  const start: SelectedCity = { cityCode, cityName: city, gbCityCode, latitude, longitude }
  return { start, isForOrder: pageType?.toLowerCase() === 'orderdetail', expanded: expand === '1' }
}

/** Finds a place on the map, or by its name. */
export default function AddressConfirmPage() {
  const page = usePage<Record<string, string>>()
  const [{ start, isForOrder, expanded }] = useState(() => readParams(page?.options ?? {}))
  const { city, setCity, changeCity } = useSearchCity(start)
  const [center, setCenter] = useState(() => positionOf(start) ?? positionOf(city) ?? defaultCenter)
  const [here, setHere] = useState(storesLocationService.getLocationSync)
  const [fullScreen, setFullScreen] = useState(expanded)
  const [showMapView, setShowMapView] = useState(!expanded)
  const [keyword, setKeyword] = useState('')
  const [showGroup, setShowGroup] = useState(false)
  const handOver = useHandOver(EventNames.onAddressSelect)

  useEffect(() => {
    if (isForOrder && positionOf(start)) actions.selectCityCode(start)
    tdEvent('chooseaddress_page_load')
  }, [isForOrder, start])

  function movePanel(up: boolean) {
    setFullScreen(up)
    if (up) return
    setShowMapView(true)
    setKeyword('')
    hideKeyboard()
  }
  async function goToCity() {
    const position = positionOf((await changeCity()) ?? {})
    if (position) setCenter(position)
  }
  const locate = useOneAtATime(async () => {
    const gpsPosition = await addressLocation
      .getCurrentLatLon()
      .finally(showLoadingIfLate({ title: '定位中' }))
    if (!gpsPosition) return toastInMiddle('定位失败，请开启定位权限后重试')
    setHere(gpsPosition)
    setCenter({ ...gpsPosition })
    // Without the city's name the map is in the right place all the same.
    const found = await addressLocation
      .getCityInfoWithLocation({ gpsPosition, getCityInfo: actions.getCityInfo })
      .catch(() => undefined)
    if (found?.cityName) setCity({ ...found, cityName: found.cityName })
  })

  const groupButton = () => (
    <TouchableOpacity
      role="button"
      activeOpacity={0.9}
      style={styles.button}
      onPress={() => setShowGroup(true)}
    >
      <AddressIcon type="group" size={32} color={colors.textSoft} />
      <Text style={styles.buttonText}>福利群</Text>
    </TouchableOpacity>
  )
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<Header title="选择收货地址" showCustomRight renderRight={groupButton} />}
      renderModelContent={showGroup && <JoinGroup onClose={() => setShowGroup(false)} />}
    >
      <SearchBar
        cityName={city.cityName}
        keyword={keyword}
        onCityPress={goToCity}
        onChange={setKeyword}
        onFocus={() => movePanel(true)}
      />
      <ListPanel
        fullScreen={fullScreen}
        onChange={movePanel}
        map={showMapView && <AddressMap center={center} here={here} onMoved={setCenter} onLocate={locate} />}
      >
        {keyword.trim() ? (
          <SearchResults key={city.cityName} keyword={keyword} city={city} onSelect={handOver} />
        ) : (
          <NearbyPlaces center={center} gbCityCode={city.gbCityCode} onSelect={handOver} />
        )}
      </ListPanel>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(4),
    height: '100%',
    paddingHorizontal: rpx(28),
  },
  buttonText: { fontSize: rpx(26), color: colors.textSoft },
})
