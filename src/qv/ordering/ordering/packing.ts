/** How the food is packed, and what comes with it. */
import { store } from '@/common/base-core/store/store'
import { setPacking } from '@/qv/ordering/services/menuMealMethod'
import { confirmCartAndRefreshOffers } from '@/qv/ordering/state/cart/actions'
import {
  comesInBag,
  setPackingDefault,
  updateTablewareAndThermalBag,
} from '@/qv/ordering/state/cart/settlementActions'
import { type CartState, cartState } from '@/qv/ordering/state/cart/slice'
import { initialData } from '@/qv/ordering/state/initial/slice'

export const PACKINGS = ['tableware', 'thermalBag'] as const
export type Packing = (typeof PACKINGS)[number]
export type PackingWishes = Record<Packing, boolean>

/** The server says first whether the fees allow it; only then does the choice count. */
export async function onChangePackType(packType: string) {
  if (packType === cartState().cartInfo?.packType) return
  if (!(await store.dispatch(confirmCartAndRefreshOffers({ packType })))) return
  setPacking(packType, initialData().mealMethod.isSupportMealMethod ? { isUserSelect: true } : {})
}

export const tablewareInit = () => store.dispatch(updateTablewareAndThermalBag(-1))

/** What costs is wanted exactly when its fee is in the cart, so that the row never contradicts the bill. */
export function isWanted(state: CartState, packing: Packing): boolean {
  if (state.saveCartData[packing]?.price)
    return state.cartInfo?.items.some(({ lineKind }) => lineKind === packing) ?? false
  return (packing === 'tableware' ? state.keepTablewareValue : state.thermalBagValue) === 1
}

export const packingWishes = (state: CartState): PackingWishes => ({
  tableware: isWanted(state, 'tableware'),
  thermalBag: isWanted(state, 'thermalBag'),
})

/**
 * `onKept` is called together with the new bill; the offers for it follow. When a fee could not be changed
 * nothing is kept, and the customer has been told.
 */
export async function onKeepTableware(wishes: PackingWishes, fromNowOn: boolean, onKept: () => void) {
  const state = cartState()
  const changesFee = PACKINGS.some(
    (packing) => state.saveCartData[packing]?.price && wishes[packing] !== isWanted(state, packing),
  )
  async function keep() {
    for (const packing of PACKINGS)
      if (!fromNowOn) setPackingDefault(packing)
      // That this addition goes without another bag says nothing of the next order.
      else if (wishes[packing] || !comesInBag(packing)) setPackingDefault(packing, wishes[packing])
    const values = { tablewareValue: Number(wishes.tableware), thermalBagValue: Number(wishes.thermalBag) }
    await store.dispatch(updateTablewareAndThermalBag(values))
    onKept()
  }
  if (changesFee) await store.dispatch(confirmCartAndRefreshOffers(wishes, keep))
  else await keep()
}
