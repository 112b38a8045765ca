import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { screen } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import type { PopupControls } from '@/qv/ordering-shared/popups/Popup'
import { isStillOpen } from '@/qv/ordering-shared/popups/popLayers'
import cityData from '@/qv/selection/CityData'
import { cityOpener } from '@/qv/selection/cityOpener'
import { EmptyView } from '@/qv/stores/components/EmptyView'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import { SceneBar } from '@/qv/stores/components/SceneBar'
import { tdEvent } from '@/qv/stores/core/tracking'
import { STORE_PAGES } from '@/qv/stores/pages/names'
import { NearStoreEmpty } from '@/qv/stores/picker/NearStoreEmpty'
import { StorePicker } from '@/qv/stores/picker/StorePicker'
import { type Selection, type StoreChoice, settleSelection } from '@/qv/stores/picker/selection'
import { PlaceBar } from './PlaceBar'
import { isSearchNearByLinkIdMode, type StoreListParams, useOpening } from './useOpening'

interface StoreListPopupProps extends StoreListParams, PopupControls<StoreChoice> {
  /** Of the store that is marked at first. */
  storeCode?: string
  bookingTime?: number
}

/** Lets a carry-out customer pick the store. */
export default function StoreListPopup(props: StoreListPopupProps) {
  const { sceneType, mode, bookingTime, onHide } = props
  const isInStock = isSearchNearByLinkIdMode(props)
  const { firstTab, where, nearby, openSetting: locate } = useOpening(props)
  const [storeCode, setStoreCode] = useState(isInStock ? undefined : props.storeCode)
  const hasNoPosition = where && !where.around

  // The popup makes way, but its choice stays open: the map page settles it.
  const leave = useOneAtATime((go: () => Promise<unknown>) => {
    onHide()
    return go()
  })
  const showMap = () => nav.navigateTo(STORE_PAGES.MAP, { sceneType })
  const openSearch = () => leave(() => showMap().then(() => nav.navigateTo(STORE_PAGES.SEARCH)))
  const openCity = () =>
    leave(async () => {
      const selectedCity = await cityOpener.open(null, '0')
      if (selectedCity)
        await nav.redirectTo(STORE_PAGES.MAP, { sceneType, selectedCity: JSON.stringify(selectedCity) })
    })

  async function openSetting() {
    if (sceneType === 'menu') tdEvent('choosestorefloating_setup_click')
    await locate()
  }

  async function confirm(selection: Selection) {
    const settled = await settleSelection(selection, { bookingTime, sceneType })
    if (settled && isStillOpen(props.name)) props.onConfirm(settled.data, settled.callNext)
  }

  function empty() {
    if (isInStock) return <EmptyView texts="抱歉，附近餐厅暂无该餐品" />
    if (hasNoPosition) return <NearStoreEmpty openCity={openCity} openSetting={openSetting} />
    return <ListEmpty texts="抱歉，附近无可选餐厅～" action="切换城市" onPress={openCity} />
  }

  return (
    <View style={styles.popup}>
      <PopupHeader title={isInStock ? '当前有货餐厅' : '选择取餐餐厅'} onClose={props.onClose} />
      {!isInStock && (
        <PlaceBar
          cityName={where?.around ? cityData.getGpsCitySync()?.cityNameZh : undefined}
          onCity={openCity}
          onSearch={openSearch}
        />
      )}
      {firstTab === undefined ? (
        <SkeletonRows count={5} />
      ) : (
        <StorePicker
          nearby={nearby}
          where={isInStock ? undefined : where}
          firstTab={firstTab}
          sceneType={sceneType}
          showTabs={!isInStock && (mode !== 'favorites' || Boolean(where?.around))}
          storeCode={storeCode}
          notice={
            hasNoPosition && (
              <SceneBar text="暂未获取到定位，点击开启后为您推荐附近的餐厅" onPress={openSetting} />
            )
          }
          empty={empty()}
          secondButton={isInStock ? undefined : { title: '地图选店', onPress: () => leave(showMap) }}
          onSelectStore={(_, code) => setStoreCode(code)}
          onConfirm={confirm}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  popup: { flexShrink: 1, height: Math.round(screen.height * 0.8) },
})
