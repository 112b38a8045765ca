import { isOnPage } from '@table/config/pages'
import { menuState } from '@table/state/menu/slice'
import { sleep } from '@/common/base-core/utilities/async'

/** In ms: after this the others' news matter more than the menu. */
const patience = 5000
/** In ms. */
const betweenLooks = 300

let isListSeen = false
/** The menu's list tells when its dishes can be seen, and when it goes. */
export function tellListSeen(isSeen: boolean) {
  isListSeen = isSeen
}

/** A diner who still has to say how many they are has a menu too, but does not wait for it. */
function isAwaited() {
  const { loading } = menuState()
  return (
    loading === 'waiting' || isOnPage('welcome') || (loading === 'done' && isOnPage('menu') && !isListSeen)
  )
}

/** Settles when the menu can be seen, which takes a slow phone long after its data came, or does not come. */
export async function menuStands(): Promise<void> {
  const end = Date.now() + patience
  do await sleep(betweenLooks)
  while (isAwaited() && Date.now() < end)
}
