import { PrefixedStorage } from '@/common/base-core/PrefixedStorage'
import { moduleName } from './constants'

export const addressStorage = new PrefixedStorage<{
  LOCATION_AUTH_REFUSED: boolean
  /** That of the address popup that was opened last. */
  scene: string
}>(moduleName)
