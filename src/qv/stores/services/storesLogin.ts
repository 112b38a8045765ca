import { baseAuth } from '@/common/auth/baseAuth'
import { eventCenter } from '@/platform/events'
import { oneAtATime } from '@/platform/oneAtATime'
import { signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { CustomEventNames } from '@/qv/stores/core/constants'
import { storesStorage } from '@/qv/stores/core/storage'
import { favoriteStores } from './favoriteStores'

/** Signs in from a list of stores. The store that the guest wanted as a favourite becomes one. */
export const storesLogin = oneAtATime(async () => {
  const lastFav = storesStorage.getData('lastFav')
  storesStorage.removeData('lastFav')
  if (!(await signInToOrder())) return
  // Before the member's own marks are known, so that a store which is one of them is not taken off.
  if (lastFav) await favoriteStores.update(lastFav).catch(() => false)
  await favoriteStores.reloadAndNotify()
  eventCenter.trigger(CustomEventNames.userLogin, await baseAuth.getUser())
})
