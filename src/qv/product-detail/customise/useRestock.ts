import { useEffect, useState } from 'react'
import type { ArrivalReminderAdapter } from '@/qv/ordering-shared/arrival-reminder/reminders'
import type { ReminderViewModel } from '@/qv/ordering-shared/arrival-reminder/viewModel'
import type { ProductDetail } from '@/qv/product-detail/model/records'

type Variant = Pick<ProductDetail, 'linkId' | 'nameCn' | 'isSoldOut'>

export interface Restock {
  /** Absent until it is known that this phone can be reminded. */
  viewModel?: ReminderViewModel
  press(): void
}

/** The reminder that takes the place of adding while the chosen variant is sold out. */
export function useRestock(adapter?: ArrivalReminderAdapter, variant?: Variant): Restock | undefined {
  const target = adapter?.enabled && variant?.isSoldOut ? variant : undefined
  const [offered, setOffered] = useState<Variant>()
  const [, redraw] = useState({})

  useEffect(() => {
    let isCurrent = true
    if (target) adapter?.getViewModel(target).then((found) => isCurrent && found && setOffered(target))
    return () => {
      isCurrent = false
    }
  }, [adapter, target])

  if (!adapter || !target) return
  // The reminders themselves know the status and what is under way, for whoever is signed in now.
  const viewModel = offered === target ? adapter.getViewModelSync(target) : undefined
  return {
    viewModel,
    async press() {
      const pressed = adapter.onPress(target, viewModel)
      redraw({})
      await pressed
      redraw({})
    },
  }
}
