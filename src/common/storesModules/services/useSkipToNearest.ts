import { useEffect, useRef, useState } from 'react'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { abhocHelper, experiment } from '@/common/storesModules/utils/abhocHelper'
import { preHelper } from '@/common/storesModules/utils/preHelper'
import { useLatest } from '@/platform/useLatest'
import type { StoreRecord } from '@/qv/stores/core/wire'
import type { StorePage } from './useStorePage'

/** A customer whose group takes longer to tell is already reading the list, and is not led away from it. */
const patience = 5000

const takesOrders = (store: StoreRecord) => store.status === 1 && !storesHelper._disabled(store).disabled

/**
 * The experiment in which the store page is skipped: the link that opens the list switches it on, the phone tells
 * the customer's group. `nearby` is nothing while the list is on its way, and empty where it is not the customer's
 * surroundings. The list stays beneath the menu, for whoever wants another store.
 */
export function useSkipToNearest(page: StorePage, nearby?: StoreRecord[], preorderABSwitch?: string) {
  const [isInGroup, setInGroup] = useState(false)
  useEffect(() => {
    experiment.preorderABSwitch = preorderABSwitch
    if (!preorderABSwitch) return
    Promise.race([abhocHelper.initABTest(), preHelper.delay(patience)]).then(setInGroup, () =>
      setInGroup(false),
    )
  }, [preorderABSwitch])

  const latest = useLatest(page)
  const isDecided = useRef(false)
  useEffect(() => {
    if (!isInGroup || !nearby || isDecided.current) return
    isDecided.current = true
    const { popTypes, selectStore, confirm } = latest.current
    const nearest = nearby.find(takesOrders)
    if (!nearest || popTypes.length > 0) return
    preHelper.uploadABData('skipStorePage', 1)
    // Where stores lie close together, the nearest may not be the one in which the customer stands.
    void (nearest.reminders?.dense ? selectStore(nearest) : confirm(nearest))
  }, [isInGroup, nearby])
}
