import { BaseSdk, type TrackedEvent } from '@/qv/ordering/core/BaseSdk'

export { tdEvent } from '@/qv/ordering/core/BaseSdk'

/** A business event of the store and address screens; a tap unless said otherwise. */
export function kxEvent(name: string, { params, eventType = 'onClickEvent' }: TrackedEvent = {}) {
  BaseSdk.onEvent(name, { params, eventType })
}
