import { PrefixedStorage } from '@/common/base-core/PrefixedStorage'
import { moduleName as selection } from '@/qv/selection/constants'
import { moduleName } from './constants'
import type { CityRecord, Position } from './wire'

export const selectionStorage = new PrefixedStorage<{
  /** Where the phone was last found. */
  current_loc: Position
  gpsCity: CityRecord
  selectedCity: CityRecord | null
}>(selection)

export interface StoresConfig {
  /** The map page's middle, from which the search page sorts what it finds. */
  currentXy?: Position
  currentCity?: CityRecord
}

export const storesStorage = new PrefixedStorage<{
  /** The store that a guest wanted as a favourite, until the login is through. */
  lastFav: string
  config: StoresConfig
}>(moduleName)
