/*
 * Sends the steps of a search to two trackers with the same fields, so that a tap can be tied to
 * its search and to the table's order.
 */
import { tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import type { TableMenuItem } from '@table/wire/menuItem'

/** By which the service knows the search that a tap follows from. */
export interface SearchContext {
  uniqueId: string
  bucketId: string
}

type Seen = 'searchexpansion_page' | 'searchresult_page'
type Tapped =
  | `searchexpansion_${'searchterm' | 'inputbox' | 'delete' | 'search' | 'back'}`
  | `searchresult_${'close' | 'back' | 'productpicture' | 'productreduce'}`

/** Both trackers hear of each step. */
export function trackSearch(event: Seen | Tapped, { uniqueId, bucketId }: SearchContext, more = {}) {
  const fields = { uniqueId, bucketId, orderid: tableOrder()?.orderNo, ...more }
  // The ending of the name decides the kind: `searchresult_page` is sent as
  // `searchresult_page_load` and a page event, `searchresult_back` as `searchresult_back_click`
  // and a click event.
  const isPage = event.endsWith('_page')
  Tdsdk.onEvent(event + (isPage ? '_load' : '_click'), '', fields)
  newOnEvent(event, fields, isPage ? 'onPageEvent' : 'onClickEvent', { id: `${event}_${Date.now()}` })
}

/**
 * For the flag `P1` the group's name is used, otherwise the dish's own; the link id follows after
 * an underscore in both cases.
 */
export const trackedName = (product: TableMenuItem) => {
  const { linkId, cnName, productGroupName, tdKeyExtAttributeValues: attributes } = product
  return `${attributes?.menuFlag === 'P1' ? productGroupName : cnName}_${linkId}`
}
