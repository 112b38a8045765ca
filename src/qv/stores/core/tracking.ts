import { baseSdk, type TrackedEvent } from '@/qv/ordering/core/baseSdk'

export { tdEvent } from '@/qv/ordering/core/baseSdk'

/** A business event of the store and address screens; a tap unless said otherwise. */
export function kxEvent(name: string, { params, eventType = 'onClickEvent' }: TrackedEvent = {}) {
  baseSdk.onEvent(name, { params, eventType })
}
