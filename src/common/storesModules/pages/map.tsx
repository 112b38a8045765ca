/*
 * Shows stores as markers on a map, with a row of cards above its lower edge. loadStores fills the
 * data set, the tab picks one of its lists, and orderLocations turns that list and the focused
 * store into the markers. Focus runs in a circle: a marker press scrolls the cards, the swiper
 * reports the card now in the middle, and that store becomes the first marker and the map's
 * centre. Pressing a card selects its store through useStorePage.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { isInactive } from '@/common/storesModules/card/storeTexts'
import { Icon } from '@/common/storesModules/components/Icon'
import { MenuButton, PageBar } from '@/common/storesModules/components/PageBar'
import { MapStoreSwiper, type SwiperHandle } from '@/common/storesModules/map/MapStoreSwiper'
import { loadStores, orderLocations, type StoresType, tabsOf } from '@/common/storesModules/map/mapStores'
import { StorePopups } from '@/common/storesModules/pop/StorePopups'
import { useStorePage } from '@/common/storesModules/services/useStorePage'
import { tdsdkHelper } from '@/common/storesModules/utils/tdsdkHelper'
import { MapView } from '@/platform/components/map/MapView'
import type { MapHandle } from '@/platform/components/map/types'
import { toLatLng } from '@/platform/geo'
import { usePage } from '@/platform/navigation/PageContext'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { SHANGHAI } from '@/qv/selection/constants'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { AnimateMarkerImg } from '@/qv/stores/pages/map-page/AnimateMarkerImg'

/**
 * Last resort for the centre, when neither a store nor the customer has a position. The constants
 * are converted because the map is given numbers.
 */
const somewhere = { latitude: Number(SHANGHAI.latitude), longitude: Number(SHANGHAI.longitude) }

/**
 * Both the back button and the list button leave this way and differ only in the event reported.
 */
function leave(event: string) {
  tdsdkHelper.onEvent(event)
  return nav.navigateBack()
}

export default function StoreMapPage() {
  const { lat, lng, nearby } = usePage<Record<'lat' | 'lng' | 'nearby', string>>()?.options ?? {}
  const page = useStorePage()
  const skin = useAppSelector((state) => state.storemodule.skinConfig)
  const map = useRef<MapHandle>(null)
  const swiper = useRef<SwiperHandle>(null)
  // Counts how often the customer asked to be located. It is part of the loader's dependencies and
  // of the swiper's key, so each increase loads the stores again and starts a new row of cards.
  const [locates, setLocates] = useState(0)
  // Stays undefined until a tab is pressed, so that the first tab with stores can be used once the
  // data has arrived.
  const [chosenType, setChosenType] = useState<StoresType>()
  // Has to be the very object from the current list, as orderLocations compares by identity. A
  // store from an earlier data set matches nothing, and the order falls back to that of the list.
  const [focused, setFocused] = useState<StoreRecord>()
  // The first load follows the nearby parameter, where 'store' means the store handed over by the
  // page before. Once the customer has asked to be located, 'self' takes its place, and like any
  // source but 'store' it searches nearby.
  const { value: dataSet } = useAnswer(
    useCallback(() => loadStores(locates > 0 ? 'self' : nearby), [locates, nearby]),
  )
  useEffect(() => tdsdkHelper.onEvent('stores_map_load'), [])

  const tabs = tabsOf(dataSet)
  // With no data or two empty lists there are no tabs, so the type is undefined and the next line
  // yields an empty list.
  const storesType = chosenType ?? tabs[0]?.type
  const stores = dataSet?.[storesType] ?? []
  const gpsArray = orderLocations(stores, focused)
  // A position in the page's parameters comes before the stored location.
  const whereAmI = toLatLng(lat, lng) ?? storesHelper.getData('location')
  // The first marker is the focused store if it has a position, so a change of focus moves the
  // centre too. Without a focus it is the first store in the list that has one.
  const center = gpsArray[0] ?? whereAmI ?? somewhere

  // Without a stored location it only shows a message and leaves focus, stores and cards as they
  // are.
  function targetSelf() {
    tdsdkHelper.onEvent('stores_map_locate_click')
    if (!storesHelper.getData('location')) return oru.showToast('暂未获取到定位')
    setFocused(undefined)
    setLocates(locates + 1)
    map.current?.moveTo(center)
  }

  // Swiping only moves the focus; a press is reported and selects the store, which may be one
  // without a marker, as the cards show the whole list.
  function selectStoreInMap({ store, openPicker }: { store: StoreRecord; openPicker: boolean }) {
    if (!openPicker) return setFocused(store)
    tdsdkHelper.onEvent('stores_map_store_click')
    void page.selectStore(store)
  }

  // Taking store out leaves just the coordinates in position. The first marker is drawn largest
  // and on top: with five of them the zIndex runs from 5 down to 1, so where markers overlap the
  // earlier one covers the later.
  const markers = gpsArray.map(({ store, ...position }, index) => ({
    ...position,
    id: store.storecode,
    title: store.storename,
    zIndex: gpsArray.length - index,
    icon: <AnimateMarkerImg scale={index === 0 ? 1 : 0.85} muted={isInactive(store)} />,
  }))
  // Undefined or null when the customer's position is unknown, and then left out of the markers.
  // Its id 'self' is what the press handler checks for, since no card belongs to it.
  const self = whereAmI && {
    ...whereAmI,
    id: 'self',
    title: '我的位置',
    anchor: 'middle' as const,
    icon: <View style={styles.self} />,
  }

  // Tabs appear only if the skin asks for them and both lists have stores. A marker's id is looked
  // up in the full list, not among the markers, because the cards are laid out in that order. The
  // swiper's key changes with type and locates, which puts a new row back at its first card.
  return (
    <BasePage showCustomHeader disableScroll renderModelContent={<StorePopups page={page} />}>
      <PageBar title="附近餐厅" onBack={() => leave('stores_map_return_click')}>
        <MenuButton label="列表" onPress={() => leave('stores_map_tolist_click')}>
          {skin.header?.mapBackImg ? (
            <Image source={{ uri: skin.header.mapBackImg }} style={styles.icon} />
          ) : (
            <Icon type="list" size={20} color="#333" />
          )}
        </MenuButton>
      </PageBar>
      {Boolean(skin.map?.mapTab) && tabs.length > 1 && (
        <View role="tablist" style={styles.tabs}>
          {tabs.map(({ type, title, event }) => (
            <Text
              key={type}
              role="tab"
              aria-selected={type === storesType}
              style={[styles.tab, type === storesType && styles.activeTab]}
              onPress={() => {
                tdsdkHelper.onEvent(event)
                // Pressing the current tab keeps the focus, because the swiper keeps its key and
                // stays at the same card.
                if (type !== storesType) setFocused(undefined)
                setChosenType(type)
              }}
            >
              {title}
            </Text>
          ))}
        </View>
      )}
      <MapView
        ref={map}
        style={styles.map}
        center={center}
        zoom={14}
        markers={self ? [self, ...markers] : markers}
        onMarkerPress={(id) =>
          id !== 'self' && swiper.current?.show(stores.findIndex(({ storecode }) => storecode === id))
        }
      >
        {gpsArray.length > 0 && (
          <TouchableOpacity
            role="button"
            aria-label="定位"
            activeOpacity={0.9}
            style={styles.locate}
            onPress={targetSelf}
          >
            {skin.map?.locationImg ? (
              <Image source={{ uri: skin.map.locationImg }} style={styles.icon} />
            ) : (
              <AddressIcon type="locate" size={48} color="#333" />
            )}
          </TouchableOpacity>
        )}
        <MapStoreSwiper
          key={`swiper_${storesType}_${locates}`}
          ref={swiper}
          stores={stores}
          onStoreItemPressed={selectStoreInMap}
        />
      </MapView>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  map: { flex: 1 },
  icon: { width: ypx(24), height: ypx(24) },
  tabs: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(44),
    borderBottomWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  tab: {
    marginLeft: ypx(12),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(4),
    fontSize: ypx(10),
    lineHeight: ypx(24),
    color: colors.textSoft,
    backgroundColor: colors.line,
  },
  activeTab: { color: colors.brand, backgroundColor: 'rgba(214, 47, 53, 0.1)' },
  locate: {
    position: 'absolute',
    top: ypx(20),
    right: ypx(12),
    width: ypx(36),
    height: ypx(36),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(4),
    backgroundColor: colors.surface,
  },
  self: {
    width: ypx(18),
    height: ypx(18),
    borderWidth: 3,
    borderColor: colors.surface,
    borderRadius: ypx(9),
    backgroundColor: '#4a90e2',
  },
})
