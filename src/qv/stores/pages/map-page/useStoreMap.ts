import { useCallback, useEffect, useMemo, useState } from 'react'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { eventCenter } from '@/platform/events'
import { toLatLng } from '@/platform/geo'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { BULK_DELIVERY } from '@/qv/address/services/bulkDelivery'
import { DataControl } from '@/qv/ordering/core/DataControl'
import cityData from '@/qv/selection/CityData'
import { cityOpener } from '@/qv/selection/cityOpener'
import { CustomEventNames } from '@/qv/stores/core/constants'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { Position, StoreRecord } from '@/qv/stores/core/wire'
import { favoriteStores } from '@/qv/stores/services/favoriteStores'
import { setConfig } from '@/qv/stores/services/storeConfig'
import { type Found, type Surroundings, storeSearch } from '@/qv/stores/services/storeSearch'
import { prevSelectedState } from '@/qv/stores/slice'
import { trackTap } from '@/qv/stores/utils/tdEventPrefix'
import { createHandBack, type Screen } from './handBack'
import {
  firstRegion,
  initByLocation,
  locateByCityCenter,
  locateBySelf,
  type MapParams,
  type Region,
  regionAfterDrag,
  regionOfStore,
} from './regions'

declare module '@/platform/events' {
  interface AppEvents {
    [CustomEventNames.showInMap]: [store: ShowInMap]
  }
}

/** What goes with the "showInMap" event. */
export interface ShowInMap {
  data: StoreRecord
  type: 'store'
  screen: Screen
}

interface Marked {
  store?: StoreRecord
  /** Of the store or one of its counters. */
  code?: string
  /** Its marker was tapped, which puts it at the head of the list. */
  firstCode?: string
}

const unanswered = new Promise<never>(() => {})

function surroundingsOf({ centre, city }: Region): Surroundings {
  return {
    around: centre,
    gbCityCode: city.gbCityCode,
    sceneType: 'map',
    me: storesLocationService.getLocationSync(),
  }
}

async function queryNearby(region?: Region): Promise<Found> {
  if (!region) return unanswered
  return region.store
    ? { stores: [region.store], labels: [] }
    : storeSearch.searchByLbs(surroundingsOf(region))
}

const withFirst = (stores: StoreRecord[], code?: string) =>
  [...stores].sort((one, other) => Number(other.storecode === code) - Number(one.storecode === code))

/** What the map page shows, and what its taps and drags do. */
export function useStoreMap(params: MapParams) {
  const [region, setRegion] = useState<Region>()
  const [marked, setMarked] = useState<Marked>({})
  const isForBulkDelivery = params.pageType === BULK_DELIVERY || DataControl.isEnterprise()
  const [notifyConfirm] = useState(() => createHandBack({ isForBulkDelivery }))
  const [regions] = useState(newestOnly)

  const show = useCallback(
    async (wanted: Region | Promise<Region | undefined>) => {
      const isNewest = regions.ask()
      const next = await wanted
      if (!next || !isNewest()) return
      cityData.setSelectedCity(next.city)
      setConfig({ currentXy: next.centre, currentCity: next.city })
      setRegion(next)
      setMarked({ store: next.store, code: next.store?.storecode })
    },
    [regions],
  )

  const [first] = useState(params)
  useEffect(() => {
    void show(firstRegion(first))
    if (!DataControl.isEnterprise()) void favoriteStores.reloadAndNotify()

    function showStoreInMap({ data, screen }: ShowInMap) {
      void show(regionOfStore(data))
      const selection = prevSelectedState()
      if (screen === 'search' && selection) void notifyConfirm(selection, screen)
    }
    eventCenter.on(CustomEventNames.showInMap, showStoreInMap)
    return () => void eventCenter.off(CustomEventNames.showInMap, showStoreInMap)
  }, [first, show, notifyConfirm])

  const found = useAnswer(useCallback(() => queryNearby(region), [region]))
  const value = useMemo(
    () => found.value && { ...found.value, stores: withFirst(found.value.stores, marked.firstCode) },
    [found.value, marked.firstCode],
  )
  // A tapped marker, too, takes the list back to its first tab, where that store stands.
  const where = useMemo(
    () =>
      region?.kind === 'around' ? { ...surroundingsOf(region), storeCode: marked.firstCode } : undefined,
    [region, marked.firstCode],
  )

  return {
    isForBulkDelivery,
    region,
    marked,
    where,
    nearby: { ...found, value },
    notifyConfirm,
    onSelectStore: (store: StoreRecord, code: string) => setMarked({ ...marked, store, code }),

    handleMarkerTap(firstCode: string) {
      trackTap('stores_mapstore')
      const store = withFirst(found.value?.stores ?? [], firstCode).find(
        (each) => !storesUtils.isDisabled(each),
      )
      if (!store) return
      // The next open one may be far away: only its row is marked.
      const shown = store.storecode === firstCode ? store : marked.store
      setMarked({ store: shown, code: store.storecode, firstCode })
    },

    handleMapRegionChanged({ latitude, longitude }: Position) {
      if (region?.kind === 'around') void show(regionAfterDrag({ latitude, longitude }))
    },

    onLocateBySelf: useOneAtATime(() => {
      const place = isForBulkDelivery && toLatLng(params.latitude, params.longitude)
      return show(place ? initByLocation(place, params.name) : locateBySelf())
    }),

    openCity: useOneAtATime(async () => {
      const city = await cityOpener.open()
      if (city) await show(locateByCityCenter(city))
    }),
  }
}

export type StoreMap = ReturnType<typeof useStoreMap>
