import { ordersState } from '@table/state/orders/slice'

/** A deskmate who has just changed the cart has probably not finished, in ms. */
const choosingFor = 30_000

let newest: { mate?: string; at: number } = { at: 0 }

/** Nobody is named once the dishes are ordered: nothing that anybody has chosen is left open. */
export function noteMateChoosing(mate?: string) {
  newest = { mate, at: Date.now() }
}

/** Whoever has left the table does not choose any more. */
export function isMateChoosing(): boolean {
  const { mate, at } = newest
  const { userList, orderUserId } = ordersState()
  return Date.now() - at < choosingFor && mate !== orderUserId && userList.some(({ id }) => id === mate)
}
