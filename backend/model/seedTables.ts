import type { Chain } from './chain'
import { dishNamed } from './products'
import { sitDown } from './seating'

/** Tables at which somebody is sitting already: one still chooses, the other has been served and will pay later. */
const takenTables = { choosing: 'A08', served: 'A20' }

export function seedTables(chain: Chain) {
  const [store] = chain.stores
  for (const [state, seat] of Object.entries(takenTables)) {
    const table = chain.tables.open(chain.tables.storeAt(store.code)!, seat)
    const guest = sitDown(table, { thirdId: `${seat}thirdId` })
    const wishes = ['海陆至尊比萨', '鲜柠檬红茶'].map((name) => ({ linkId: dishNamed(name), quantity: 1 }))
    for (const wish of wishes.filter(({ linkId }) => !store.soldOut.has(linkId))) table.change(guest, [wish])
    if (state === 'served' && table.cart.lines.length > 0) table.place(guest)
  }
}
