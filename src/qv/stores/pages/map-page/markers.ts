import { toLatLng } from '@/platform/geo'
import type { Position, StoreRecord } from '@/qv/stores/core/wire'

export interface Coordinate {
  xy: Position
  /** "me" the customer or the map's middle, "posi" a store or the place searched around, "shop" the chosen store. */
  type: 'me' | 'posi' | 'shop'
  store?: StoreRecord
}

const mainCodeOf = ({ storecode }: StoreRecord) => storecode.split('_')[0]

/** A store that does not say where it is has no marker. */
function coordinateOf(store: StoreRecord, type: Coordinate['type']): Coordinate[] {
  const xy = toLatLng(store.lat, store.lng)
  return xy ? [{ xy, type, store }] : []
}

/** One marker for each main store; nothing else stands where the chosen one does. */
export function coordinateByQueriedStores(stores: StoreRecord[], chosen?: StoreRecord): Coordinate[] {
  const shop = chosen ? coordinateOf(chosen, 'shop') : []
  const seen = new Set(chosen && [mainCodeOf(chosen)])
  const others = stores
    .flatMap((store) => coordinateOf(store, 'posi'))
    .filter(({ xy }) => xy.latitude !== shop[0]?.xy.latitude || xy.longitude !== shop[0].xy.longitude)
    .filter(({ store }) => store && !seen.has(mainCodeOf(store)) && seen.add(mainCodeOf(store)))
  return [...others, ...shop]
}
