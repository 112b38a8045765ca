import { type MateToast, orderActions, ordersState, type ToastPlace } from '@table/state/orders/slice'
import { store } from '@/common/base-core/store/store'
import face from './diner.svg'

interface NewToast extends Partial<Omit<MateToast, 'id'>> {
  message: string
  types?: ToastPlace[]
  /** In ms. */
  duration?: number
}

/** News of the table, for a moment, on each part of a screen that it is meant for. */
export function pushMultiPersonToast({
  showIcon = true,
  iconUrl,
  message,
  types = [],
  duration = 3000,
  msgType = '',
}: NewToast) {
  const toast: MateToast = {
    id: `${Date.now()}_${Math.random()}`,
    showIcon,
    iconUrl: iconUrl || face,
    message,
    msgType,
  }
  const change = (next: (shown: MateToast[]) => MateToast[]) => {
    const queues = ordersState().multiPersonOrderingMessage
    const changed = Object.fromEntries(types.map((type) => [type, next(queues[type] ?? [])]))
    store.dispatch(orderActions.updateMultiPersonOrderingMessage({ ...queues, ...changed }))
  }
  change((shown) => [...shown, toast])
  setTimeout(() => change((shown) => shown.filter(({ id }) => id !== toast.id)), duration)
}

/** A deskmate who taps five times is told of once. */
export const distinctNews = (toasts: MateToast[] = []) =>
  [...new Map(toasts.map((toast) => [`${toast.iconUrl} ${toast.message}`, toast])).entries()].map(
    ([key, toast]) => ({ ...toast, key }),
  )
