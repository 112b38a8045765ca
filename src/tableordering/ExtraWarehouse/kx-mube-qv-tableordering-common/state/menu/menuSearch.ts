import { Api } from '@table/config/api'
import { menuData } from '@table/menu/menuData'
import { tableRequest } from '@table/request/tableRequest'
import { orderId, tableOrder } from '@table/state/orders/slice'
import type { FoundItem } from '@table/wire/menuCalls'

export interface Found {
  /** With which the taps on the results are reported. */
  uniqueId: string
  bucketId: string
  list: FoundItem[]
}

/** Dishes of this menu with the word in their name or contents; nothing when the search failed. */
export async function menuSearch(queryMsg: string): Promise<Found | undefined> {
  const { orderNo, orderTime, currentUser } = tableOrder() ?? {}
  const reply = await tableRequest({
    url: Api.search,
    param: { orderId: orderId(), queryMsg, orderNo, orderTime, user: currentUser, daypart: '' },
    confirm: false,
  }).catch((error) => void console.warn('menuSearch', error))
  if (reply?.code !== 0 || !reply.data) return
  const { context, list } = reply.data
  return { ...context, list: list.filter(({ linkId }) => menuData.allLinkIdList.has(linkId)) }
}
