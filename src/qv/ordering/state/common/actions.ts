import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { getLeftSeconds } from '@/qv/ordering/core/times'
import { storeData } from '@/qv/ordering/state/store/slice'
import { commonData } from './slice'

declare module '@/qv/ordering/core/flowValues' {
  interface NamedLayers {
    /** The bars that tell when the store closes. */
    closeDownInstances: { openTipInfo(): void }[]
  }
}

/** The seconds until the current store closes, or sells no more food to be fetched at once, by the server's clock. */
export async function closeTipCountdown(askServer = true): Promise<number> {
  const reply = askServer ? await orderingApi.getServerTime() : undefined
  const { currentStore } = storeData()
  const { starttime = '', endtime = '', pickupsEnd = endtime } = currentStore.store ?? currentStore
  const end = DataControl.isDeliveryBrand() ? endtime : pickupsEnd
  // Where its hours are not known, the server says whether it is open.
  if (!starttime || !end) return Number.POSITIVE_INFINITY
  return getLeftSeconds(starttime, end, reply?.data?.syncTime ?? commonData().syncTime)
}

export function openCloseTipDown() {
  for (const bar of DataControl.getLayer('closeDownInstances') ?? []) bar.openTipInfo()
}
