import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { StorePicker } from '@/qv/stores/picker/StorePicker'
import { TAB } from '@/qv/stores/picker/selection'
import { StoreTimePopup } from '@/qv/stores/popups/StoreTimePopup'
import { ListPanel, PANEL_HEIGHT, PANEL_RADIUS } from './map-page/ListPanel'
import { LoginBar } from './map-page/LoginBar'
import { PageBar } from './map-page/PageBar'
import type { Region } from './map-page/regions'
import { StoresOnMap } from './map-page/StoresOnMap'
import { useStoreMap } from './map-page/useStoreMap'

export default function StoreMapPage() {
  const page = useStoreMap(usePage()?.options ?? {})
  const { region } = page
  // Whatever is shown next is shown on the map.
  const [expandedFor, setExpandedFor] = useState<Region | null>()
  return (
    <BasePage showCustomHeader disableScroll>
      <View style={styles.mapArea}>
        {region ? (
          <StoresOnMap page={page} region={region} />
        ) : (
          <ActivityIndicator color={colors.textFaint} style={styles.waiting} />
        )}
      </View>
      <PageBar title={region?.title} cityName={region?.city.cityNameZh} onCity={page.openCity} />
      <ListPanel
        fullScreen={Boolean(region) && expandedFor === region}
        onExpand={(isFull) => setExpandedFor(isFull ? region : null)}
      >
        <LoginBar />
        <StorePicker
          nearby={page.nearby}
          where={page.where}
          firstTab={TAB.NEARBY}
          sceneType="map"
          showTabs={!region || region.kind === 'around'}
          storeCode={page.marked.code}
          confirmTitle={page.isForBulkDelivery ? '选择这家餐厅' : undefined}
          empty={<ListEmpty texts="抱歉，附近无可选餐厅～" action="切换城市" onPress={page.openCity} />}
          onSelectStore={page.onSelectStore}
          onConfirm={(selection) => page.notifyConfirm(selection, 'map')}
        />
      </ListPanel>
      <StoreTimePopup scene="map" />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  mapArea: { flex: 1, marginBottom: PANEL_HEIGHT - PANEL_RADIUS },
  waiting: { flex: 1 },
})
