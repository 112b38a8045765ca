import { useEffect, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import { changeAsMember } from '@/common/auth/changeAsMember'
import { oru } from '@/common/base-core/oru'
import { StoreRequestService } from '@/common/stores-core/StoreRequestService'
import { actions, storeModuleState } from '@/common/stores-core/slice'
import { CustomEventNames } from '@/common/storesModules/constants'
import { eventCenter } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { fromCustomer } from './whereabouts'

interface Favorites {
  stores: StoreRecord[]
  /** There may be others, which could not be loaded. */
  isFailed?: boolean
}

let favorites: Favorites = { stores: [] }
const loads = newestOnly()

function keep(next: Favorites) {
  favorites = next
  eventCenter.trigger(CustomEventNames.favoritedChanged)
}

/** Finds out who is signed in, and which stores they like. */
export async function loadFavorites() {
  const user = await baseAuth.getUser()
  const isNewest = loads.ask()
  if (user?.token !== storeModuleState().user?.token) keep({ stores: [] })
  actions.setUser(user)
  if (!user?.token) return
  try {
    const reply = await asMember((token) => StoreRequestService.queryStores({ token, ...fromCustomer() }))
    if (!isNewest()) return
    // The login was over, and has been given up.
    if (!reply) return await loadFavorites()
    const { stores = [], storecodes } = reply.data ?? {}
    keep({ stores: stores.filter(({ storecode }) => storecodes.includes(storecode)) })
  } catch (error) {
    console.warn('loadFavorites', error)
    if (isNewest()) keep({ ...favorites, isFailed: true })
  }
}

export const isFavorite = (store: StoreRecord) =>
  favorites.stores.some(({ storecode }) => storecode === store.storecode)

/** The stores whose hearts are being saved: a double tap is one tap. */
const saving = new Set<string>()

/** A guest signs in first, and has seen no hearts: the store is then added, never taken off. */
export async function updateFavorite(store: StoreRecord) {
  const { storecode } = store
  if (saving.has(storecode)) return
  saving.add(storecode)
  const wasLiked = isFavorite(store)
  const change = wasLiked ? StoreRequestService.delStore : StoreRequestService.addStore
  try {
    if (await changeAsMember((token) => change({ token, storeCode: storecode })))
      oru.showToast(wasLiked ? '已取消收藏' : '收藏成功')
  } catch (error) {
    console.warn('updateFavorite', error)
  }
  await loadFavorites().finally(() => saving.delete(storecode))
}

export function useFavorites(): Favorites {
  const [known, setKnown] = useState(favorites)
  useEffect(() => {
    const reload = () => setKnown(favorites)
    eventCenter.on(CustomEventNames.favoritedChanged, reload)
    return () => void eventCenter.off(CustomEventNames.favoritedChanged, reload)
  }, [])
  return known
}
