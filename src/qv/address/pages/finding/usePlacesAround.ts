/*
 * Fetches the places around a centre in pages of 20 and joins them into one list. A new object in
 * wanted, with centre and page, sets off a request; listed holds what has come, tagged with its
 * centre. While the tag differs from the current centre, the list counts as loading, so old places
 * are not shown for a new position.
 */
import { useEffect, useState } from 'react'
import type { LatLng } from '@/platform/geo'
import { addressApi } from '@/qv/address/core/addressApi'
import { type Place, placeOf } from '@/qv/address/core/placeOf'
import { quietly } from '@/qv/stores/core/PlacesClient'

const pageSize = 20

interface Listed {
  /** What they lie around. */
  center?: LatLng
  places: Place[]
  hasMore?: boolean
  failed?: boolean
}

/** The places near a position, nearest first, a page at a time. */
export function usePlacesAround(center: LatLng, gbCityCode?: string) {
  const [listed, setListed] = useState<Listed>({ places: [] })
  const [wanted, setWanted] = useState({ center, page: 1 })
  // Set during rendering, so React renders again at once with page 1. Centres are compared by
  // identity: a caller that builds a new object at each render would never settle.
  if (wanted.center !== center) setWanted({ center, page: 1 })

  useEffect(() => {
    let isWanted = true
    const { center, page } = wanted
    // Keeps the pages before this one and replaces the rest: page 1 drops the old centre's places,
    // page 3 keeps the first 40. A failed page arrives empty, which also sets hasMore to false and
    // so stops loadMore.
    const arrive = (more: Place[], failed = false) =>
      isWanted &&
      setListed((before) => ({
        center,
        places: [...before.places.slice(0, (page - 1) * pageSize), ...more],
        hasMore: more.length === pageSize,
        failed,
      }))
    addressApi
      .getPosListByLatLon(
        center.latitude,
        center.longitude,
        { offset: pageSize, page },
        { gbCityCode },
        quietly,
      )
      .then(({ data }) => arrive((data?.pois ?? []).flatMap((poi) => placeOf(poi) ?? [])))
      .catch(() => arrive([], true))
    return () => {
      isWanted = false
    }
  }, [wanted, gbCityCode])

  const isThere = listed.center === center
  // With 40 places this is 3. While page 3 is loading, wanted.page is 3 as well, so loadMore does
  // not ask twice.
  const nextPage = Math.floor(listed.places.length / pageSize) + 1
  return {
    /** Nothing while they are on their way. */
    addressList: isThere ? listed.places : undefined,
    failed: isThere && listed.failed,
    loadMore() {
      if (isThere && listed.hasMore && wanted.page < nextPage) setWanted({ center, page: nextPage })
    },
    // A failed page 3 leaves 40 places, so nextPage is 3 again and the rows stay. After a failed
    // first page the list is reset without a centre, which brings back the loading state.
    retry() {
      setListed(nextPage > 1 ? { ...listed, failed: false } : { places: [] })
      setWanted({ center, page: nextPage })
    },
  }
}
