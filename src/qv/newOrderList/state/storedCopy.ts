import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { storage } from '@/common/base-core/storage'
import { ofCustomer } from '@/platform/customerStorage'
import { type ListedOrder, ordersIn } from '@/qv/newOrderList/records/items'
import { getThirdUserId, getToken } from '@/qv/newOrderList/service/identity'

/** Goes up when the records change their shape, which makes the copies of before somebody else's. */
const version = 1

/** Tells customers apart. It is stored, so the token must not be readable in it. */
export async function currentIdentity(): Promise<string> {
  const who = (await getToken()) || (await getThirdUserId())
  return bytesToHex(sha256(utf8ToBytes(`${version}:${who}`)))
}

export function storeCopy(tabName: string, identity: string, orderlist: ListedOrder[]) {
  // The store tells of a failure itself.
  storage.setStorage(ofCustomer(tabName), JSON.stringify({ orderlist, identity })).catch(() => undefined)
}

/** The tab as this customer saw it last. */
export async function readCopy(tabName: string): Promise<ListedOrder[] | undefined> {
  const copy: { orderlist?: ListedOrder[]; identity?: string } | null = await storage.getStorage(tabName)
  const list = copy?.identity === (await currentIdentity()) ? ordersIn(copy.orderlist) : []
  return list.length > 0 ? list : undefined
}
