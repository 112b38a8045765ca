import { useEffect, useReducer, useState } from 'react'
import type { MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import {
  createArrivalReminderAdapter,
  subscribeArrivalReminderStatusChange,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/reminder/reminders'

/** Gives a sold-out dish the button that promises word when it is back. */
export function useReminder(item: MenuProduct) {
  const { isSoldOut } = item
  const [adapter] = useState(createArrivalReminderAdapter)
  const [, countChange] = useReducer((count: number) => count + 1, 0)
  useEffect(() => (isSoldOut ? subscribeArrivalReminderStatusChange(countChange) : undefined), [isSoldOut])
  return {
    item: isSoldOut ? { ...item, arrivalReminder: adapter.getViewModelSync(item) } : item,
    onArrivalReminderPress: () => adapter.onPress(item),
  }
}
