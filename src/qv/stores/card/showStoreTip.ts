import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { storesApi } from '@/qv/stores/core/storesApi'

const tips = new Map<string, string>()
let lastCode = ''

/** What a store wants its customers to know, unless they have gone on to another by then. */
export default async function showStoreTip(storeCode: string) {
  lastCode = storeCode
  const tip =
    tips.get(storeCode) ?? (await storesApi.getStoreTip(storeCode).catch(() => undefined))?.data?.tip
  if (!tip) return
  tips.set(storeCode, tip)
  if (lastCode === storeCode) toastInMiddle(tip)
}
