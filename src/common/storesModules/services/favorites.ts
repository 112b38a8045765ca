import { useEffect, useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { changeAsMember } from '@/common/auth/changeAsMember'
import { oru } from '@/common/base-core/oru'
import { StoreRequestService } from '@/common/stores-core/StoreRequestService'
import { actions, storeModuleState } from '@/common/stores-core/slice'
import { CustomEventNames } from '@/common/storesModules/constants'
import { eventCenter } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import { oneAtATime } from '@/platform/oneAtATime'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { fromCustomer } from './whereabouts'

let favorites: StoreRecord[] = []
const loads = newestOnly()

function keep(stores: StoreRecord[]) {
  favorites = stores
  eventCenter.trigger(CustomEventNames.favoritedChanged)
}

/** Finds out who is signed in, and which stores they like. */
export async function loadFavorites() {
  const user = await baseAuth.getUser()
  const isNewest = loads.ask()
  if (user?.token !== storeModuleState().user?.token) keep([])
  actions.setUser(user)
  if (!user?.token) return
  try {
    const { data } = await StoreRequestService.queryStores({ token: user.token, ...fromCustomer() })
    if (isNewest()) keep((data?.stores ?? []).filter(({ storecode }) => data.storecodes.includes(storecode)))
  } catch (error) {
    console.warn('loadFavorites', error)
  }
}

export const isFavorite = (store: StoreRecord) =>
  favorites.some(({ storecode }) => storecode === store.storecode)

/** A guest signs in first, and has seen no hearts: the store is then added, never taken off. */
export const updateFavorite = oneAtATime(async (store: StoreRecord) => {
  const wasLiked = isFavorite(store)
  const change = wasLiked ? StoreRequestService.delStore : StoreRequestService.addStore
  try {
    if (await changeAsMember((token) => change({ token, storeCode: store.storecode })))
      oru.showToast(wasLiked ? '已取消收藏' : '收藏成功')
  } catch (error) {
    console.warn('updateFavorite', error)
  }
  await loadFavorites()
})

export function useFavorites(): StoreRecord[] {
  const [stores, setStores] = useState(favorites)
  useEffect(() => {
    const reload = () => setStores(favorites)
    eventCenter.on(CustomEventNames.favoritedChanged, reload)
    return () => void eventCenter.off(CustomEventNames.favoritedChanged, reload)
  }, [])
  return stores
}
