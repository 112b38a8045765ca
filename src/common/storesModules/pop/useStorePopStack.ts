import { useState } from 'react'
import { storesHelper } from '@/common/stores-core/storesHelper'
import type { StoreRecord } from '@/qv/stores/core/wire'

type PopType = 'storePopup' | 'confirmPopup'

interface PopData {
  selectedStore?: StoreRecord
  /** The stores among which the customer confirms one. */
  neighbours?: StoreRecord[]
}

/** The open popups of a store page, the last one on top, and what they were opened for. */
export function useStorePopStack() {
  const [state, setState] = useState<PopData & { popTypes: PopType[] }>({ popTypes: [] })

  function showPop(type: PopType, data: PopData) {
    if (type === 'storePopup') storesHelper.setData({ selectedStore: data.selectedStore })
    setState((last) =>
      last.popTypes.includes(type) ? last : { ...last, ...data, popTypes: [...last.popTypes, type] },
    )
  }

  function closePop(type = state.popTypes.at(-1)) {
    const isStore = type === 'storePopup'
    if (isStore) storesHelper.removeData('selectedStore')
    setState((last) => ({
      ...last,
      popTypes: last.popTypes.filter((open) => open !== type),
      selectedStore: isStore ? undefined : last.selectedStore,
    }))
  }

  return { ...state, showPop, closePop }
}
