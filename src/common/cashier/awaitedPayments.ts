import { getStorageData, setStorageData } from '@/common/base-core/i18n/storageData'
import { day } from '@/common/base-core/utilities/durations'
import { ofCustomer } from '@/platform/customerStorage'

/**
 * The orders that the customer has paid on this phone, with the time of the payment. An order may hear of its payment
 * later than the customer looks at it again, in whichever bundle; until then nobody asks for the money as if none had
 * been paid.
 */
type Awaited = Record<string, number>

const key = 'AWAITED_PAYMENTS'

/** What such an order says of itself, wherever it is shown. */
export const AWAITED = '支付结果确认中'

async function read(): Promise<Awaited> {
  const stored = await getStorageData(key, true).catch((error) => console.warn('awaitedPayments', error))
  const awaited: unknown = stored?.data
  return awaited && typeof awaited === 'object' ? (awaited as Awaited) : {}
}

const write = (awaited: Awaited) =>
  setStorageData(ofCustomer(key), awaited, true).catch((error) => console.warn('awaitedPayments', error))

/** A channel has taken the money for all that was due. */
export async function awaitPayment(orderId: string) {
  const recent = Object.entries(await read()).filter(([, paidAt]) => paidAt > Date.now() - day)
  await write({ ...Object.fromEntries(recent), [orderId]: Date.now() })
}

/** Which of them are still unpaid only for want of news. What is not unpaid any more has heard, or is over. */
export async function awaitedAmong(orders: { orderId: string; isUnpaid: boolean }[]): Promise<string[]> {
  const awaited = await read()
  const paidHere = orders.filter(({ orderId }) => orderId in awaited)
  const settled = paidHere.filter(({ isUnpaid }) => !isUnpaid)
  for (const { orderId } of settled) delete awaited[orderId]
  if (settled.length > 0) await write(awaited)
  return paidHere.filter(({ isUnpaid }) => isUnpaid).map(({ orderId }) => orderId)
}
