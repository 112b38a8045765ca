import { useEffect, useMemo, useReducer } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import {
  createArrivalReminderAdapter,
  subscribeArrivalReminderStatusChange,
} from '@/qv/ordering/services/arrivalReminder'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'

/**
 * Answers the function that gives a sold-out product its reminder button. It is another function whenever a
 * button may have changed. The states are read from the service, which keeps them by customer and store, so
 * a late answer cannot land on somebody else's button.
 */
export function useArrivalReminders() {
  const userCode = useAppSelector((state) => state.initial_data.userInfo?.userCode)
  const storeCode = useAppSelector((state) => getDeliveryStoreCode(state.store_data.currentStore))
  const [changes, countChange] = useReducer((count: number) => count + 1, 0)
  useEffect(() => subscribeArrivalReminderStatusChange(countChange), [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: the adapter reads these by itself.
  return useMemo(() => {
    const { getViewModelSync } = createArrivalReminderAdapter()
    return function buildArrivalReminderItem<Item extends MenuProduct>(item: Item): Item {
      return item.isSoldOut ? { ...item, arrivalReminder: getViewModelSync(item) } : item
    }
  }, [userCode, storeCode, changes])
}
