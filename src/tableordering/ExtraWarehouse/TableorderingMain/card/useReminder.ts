import { createArrivalReminderAdapter, subscribeArrivalReminderStatusChange } from '@table/reminder/reminders'
import { useEffect, useReducer, useState } from 'react'
import { useLatest } from '@/platform/useLatest'
import type { MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'

/** Gives a sold-out dish the button that promises word when it is back. */
export function useReminder(item: MenuProduct) {
  const { isSoldOut } = item
  const [adapter] = useState(createArrivalReminderAdapter)
  const [, countChange] = useReducer((count: number) => count + 1, 0)
  const [isOffered, setOffered] = useState(false)
  const ask = useLatest(async () => setOffered(Boolean(await adapter.getViewModel(item))))
  useEffect(() => {
    if (!isSoldOut) return
    // Not every phone can be reminded.
    void ask.current()
    return subscribeArrivalReminderStatusChange(countChange)
  }, [isSoldOut])
  return {
    item: isSoldOut && isOffered ? { ...item, arrivalReminder: adapter.getViewModelSync(item) } : item,
    onArrivalReminderPress: () => adapter.onPress(item),
  }
}
