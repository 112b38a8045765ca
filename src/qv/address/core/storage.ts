import { PrefixedStorage } from '@/qv/stores/core/PrefixedStorage'
import { moduleName } from './constants'

export const addressStorage = new PrefixedStorage<{
  LOCATION_AUTH_REFUSED: boolean
  /** That of the address popup that was opened last. */
  scene: string
}>(moduleName)
