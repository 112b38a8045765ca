import type { RemovedPromotion, TableOrder, TableOrderItem } from './order'
import type { Call, NoFields, PageFlag } from './reply'

/** A line to add to or to take from: `quantity` is the difference. A new one says only what was chosen. */
export interface LineChange extends Partial<Omit<TableOrderItem, 'linkId' | 'quantity'>> {
  linkId: string
  quantity: number
  /** It comes from the menu, not from the cart. */
  isMenuItem: boolean
  /** What one of it costs by the menu that the diner sees, in fen. */
  menuPrice?: number
  /** The line that it is a change of. That one goes next, so it does not count for what a table may have. */
  replaces?: string
  mergeExtendOrder?: PageFlag
}

interface UpdateCartParams {
  items: LineChange[]
  syncHandle?: boolean
  /** For a promotion's line. */
  cancelType?: number
  cleanPrimeMark?: boolean | number
}

export interface CartCalls {
  getShoppingCart: Call<
    { fillOrderItem: boolean; mergeExtendOrder: PageFlag },
    TableOrder & { removedUsedPromotion?: RemovedPromotion[] }
  >
  updateShoppingCart: Call<UpdateCartParams, TableOrder>
  useBatchReduceItems: Call<{ items: { itemId: string; quantity: number }[] }, TableOrder>
  cleanShoppingCar: Call<{ type: string }, NoFields>
}
