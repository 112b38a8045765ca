import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MapView } from '@/platform/components/map/MapView'
import { PositionDot } from '@/platform/components/map/PositionDot'
import type { MapHandle, MapMarker } from '@/platform/components/map/types'
import { toLatLng } from '@/platform/geo'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import { AnimateMarkerImg } from './AnimateMarkerImg'
import { type Coordinate, coordinateByQueriedStores } from './markers'
import { PAGE_BAR_HEIGHT } from './PageBar'
import { PhotoButton } from './PhotoButton'
import type { Region } from './regions'
import type { StoreMap } from './useStoreMap'

function markerOf({ xy, type, store }: Coordinate): MapMarker {
  if (!store) {
    const icon = <PositionDot style={[styles.dot, type === 'posi' && styles.place]} />
    return { ...xy, id: type, title: type === 'me' ? '我的位置' : '搜索位置', anchor: 'middle', icon }
  }
  const isChosen = type === 'shop'
  return {
    ...xy,
    id: store.storecode,
    title: store.storename,
    zIndex: isChosen ? 2 : 1,
    icon: <AnimateMarkerImg scale={isChosen ? 1.5 : 1} muted={storesUtils.isSupDisabled(store)} />,
    bubble: isChosen && <Callout text={store.storename} />,
  }
}

function Callout({ text }: { text: string }) {
  return (
    <>
      <Text numberOfLines={1} style={styles.callout}>
        {text}
      </Text>
      <View style={styles.pointer} />
    </>
  )
}

/** The upper part of the map page. */
export function StoresOnMap({ page, region }: { page: StoreMap; region: Region }) {
  const map = useRef<MapHandle>(null)
  const chosen = page.marked.store
  const stores = page.nearby.value?.stores ?? []
  const me = storesLocationService.getLocationSync()
  const coordinates: Coordinate[] = coordinateByQueriedStores(stores, chosen)
  if (me) coordinates.push({ xy: me, type: 'me' })
  if (region.kind === 'place' || region.isDragged) coordinates.push({ xy: region.centre, type: 'posi' })

  // A new region moves the map also when its centre is the old one: the customer may have moved the map away.
  useEffect(() => {
    if (!region.isDragged) map.current?.moveTo(region.centre)
  }, [region])

  return (
    <MapView
      ref={map}
      style={styles.map}
      center={toLatLng(chosen?.lat, chosen?.lng) ?? region.centre}
      zoom={region.kind === 'store' ? 16 : 14}
      markers={coordinates.map(markerOf)}
      onMarkerPress={(id) => {
        const isOther = id !== chosen?.storecode && stores.some(({ storecode }) => storecode === id)
        if (isOther) page.handleMarkerTap(id)
      }}
      onRegionChange={(moved) => moved.causedBy === 'drag' && page.handleMapRegionChanged(moved)}
    >
      <View style={styles.buttons}>
        <PhotoButton currentStore={chosen} />
        <Pressable
          role="button"
          aria-label="重新定位"
          style={styles.locate}
          onPress={() => page.onLocateBySelf()}
        >
          <AddressIcon type="locate" size={42} color={colors.text} />
        </Pressable>
      </View>
    </MapView>
  )
}

const shadow = '0 2px 8px rgba(0, 0, 0, 0.16)'

const styles = StyleSheet.create({
  // As much lies under the list as under the page's bar, so that the middle is the middle of what is seen.
  map: { flex: 1, marginBottom: -PAGE_BAR_HEIGHT },
  buttons: { position: 'absolute', left: 0, right: 0, bottom: PAGE_BAR_HEIGHT },
  dot: { boxShadow: shadow },
  place: { backgroundColor: colors.text },
  callout: {
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: colors.surface,
    boxShadow: shadow,
    fontSize: ypx(12),
    color: '#000',
  },
  // Clear of the pin, which has grown beyond its box.
  pointer: {
    width: 8,
    height: 8,
    marginTop: -4,
    marginBottom: ypx(21),
    backgroundColor: colors.surface,
    transform: 'rotate(45deg)',
  },
  locate: {
    position: 'absolute',
    right: ypx(12),
    bottom: ypx(24),
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(35),
    height: ypx(35),
    borderRadius: ypx(18),
    backgroundColor: colors.surface,
    boxShadow: shadow,
  },
})
