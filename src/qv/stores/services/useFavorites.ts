import { useSyncExternalStore } from 'react'
import { eventCenter } from '@/platform/events'
import { CustomEventNames } from '@/qv/stores/core/constants'

function subscribe(onChange: () => void) {
  eventCenter.on(CustomEventNames.favoritsReload, onChange)
  return () => void eventCenter.off(CustomEventNames.favoritsReload, onChange)
}

/** Something that is read from the favourites, kept up to date. */
export const useFavorites = <Value>(read: () => Value) => useSyncExternalStore(subscribe, read)
