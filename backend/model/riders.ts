import type { LatLng } from '@/platform/geo'
import type { Chain } from './chain'
import type { Order } from './orders'
import { oneOf, seeded } from './random'

const riders = [
  { id: 'R2001', name: '王师傅', phone: '17000000001' },
  { id: 'R2002', name: '李师傅', phone: '17000000002' },
  { id: 'R2003', name: '陈师傅', phone: '17000000003' },
]

/** Who has the order and where, while it is on its way. */
export function riderOf(chain: Chain, order: Order) {
  const { store, address } = order
  const times = chain.orders.timeline(order)
  if (!times || !address || chain.orders.stage(order) !== 'delivering') return
  const share = (chain.now() - times.delivering) / (times.done - times.delivering)
  const along = (from: number, to: unknown) => from + (Number(to) - from) * share
  const position: LatLng = {
    latitude: along(store.latitude, address.latitude),
    longitude: along(store.longitude, address.longitude),
  }
  // An addition travels in the same bag as its first order.
  return { ...oneOf(seeded((order.appendTo ?? order).id), riders), position }
}
