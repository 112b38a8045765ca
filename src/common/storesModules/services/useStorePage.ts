/*
 * Leads from a tapped store to its menu. selectStore opens either the choice among neighbours or,
 * through showStore, the store's sheet; confirm asks the server about the store again, closes the
 * sheet and navigates. The popups' state comes from useStorePopStack and is returned together with
 * these functions.
 */
import { useEffect } from 'react'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { StoreRequestService } from '@/common/stores-core/StoreRequestService'
import { actions } from '@/common/stores-core/slice'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { useStorePopStack } from '@/common/storesModules/pop/useStorePopStack'
import { preHelper } from '@/common/storesModules/utils/preHelper'
import { useDidShow } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { loadFavorites } from './favorites'
import { setDefaultSkinConfig_INNER } from './skin'
import { fromCustomer, withNeighbours } from './whereabouts'

const ordering = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'

export const openDelivery = () => preHelper.jumpUri(`${ordering}?label=delivery`)

/**
 * Returns false silently for an enabled store with status 1; otherwise it shows a toast and
 * returns true. A missing store is refused as well, since its status is not 1.
 */
function isRefused(store: StoreRecord | undefined): boolean {
  const { disabled, message } = storesHelper._disabled(store)
  if (!disabled && store?.status === 1) return false
  oru.showToast(message || store?.reminders?.storeStatus || '该餐厅暂停营业，请选择其它餐厅')
  return true
}

/**
 * The flag is lowered after a failure too, and the rejection still reaches the caller.
 */
async function whileLoading<Value>(asked: Promise<Value>): Promise<Value> {
  actions.isLoading(true)
  return asked.finally(() => actions.isLoading(false))
}

/** What every store page does: it knows the customer, and leads from a store through its popup to its menu. */
export function useStorePage() {
  const stack = useStorePopStack()
  useEffect(setDefaultSkinConfig_INNER, [])
  useDidShow(() => void loadFavorites())

  const showStore = (store: StoreRecord) => {
    if (!isRefused(store)) stack.showPop('storePopup', { selectedStore: store })
  }

  const selectStore = useOneAtATime(async (store: StoreRecord) => {
    if (isRefused(store)) return
    const neighbours = store.reminders?.dense ? await whileLoading(withNeighbours(store)) : []
    // One neighbour or none leaves nothing to choose, so the sheet opens directly; two bring up
    // the choice.
    if (neighbours.length > 1) stack.showPop('confirmPopup', { neighbours })
    else showStore(store)
  })

  const confirm = useOneAtATime(async ({ storecode: storeCode }: StoreRecord) => {
    try {
      // The list may be old: the store can have closed since.
      const { data } = await whileLoading(StoreRequestService.validStore({ storeCode, ...fromCustomer() }))
      // A refusal or a failed request returns before closePop, so an open sheet stays for another
      // try.
      if (isRefused(data?.store)) return
    } catch (error) {
      return console.warn('validStore', error)
    }
    stack.closePop('storePopup')
    preHelper.uploadABData('enterMenu', 1)
    await nav.navigateWithAction({
      url: `${ordering}?label=takeout&storeCode=${encodeURIComponent(storeCode)}`,
    })
  })

  return { ...stack, selectStore, showStore, confirm }
}

export type StorePage = ReturnType<typeof useStorePage>
