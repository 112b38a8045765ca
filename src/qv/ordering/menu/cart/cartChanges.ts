/**
 * Changes made in the cart's layer wait for each other, and each is worked out from the cart that the one
 * before left: quick taps all count, and none goes past a limit or takes from a line that is gone.
 */
import { store } from '@/common/base-core/store/store'
import { SCREEN } from '@/qv/ordering/core/constants'
import { type CartChange, doUpdateCart } from '@/qv/ordering/state/cart/actions'
import type { CartLine } from '@/qv/ordering/state/cart/cartLine'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { allowedChange } from './cartRules'

let underWay: Promise<boolean> | undefined

/** Whether the changes that are under way went through. */
export const changesSettled = () => underWay ?? Promise.resolve(true)

/** Waits for the change. What waits behind a failed one is dropped with it: the customer is told once. */
function enqueue(changeOf: () => CartChange | undefined) {
  const turn = changesSettled()
    .then(async (mayGoOn) => {
      const change = mayGoOn && changeOf()
      if (!change) return mayGoOn
      return Boolean(await store.dispatch(doUpdateCart({ screen: SCREEN.SHOPPING_CART_CHANGE, ...change })))
    })
    .finally(() => {
      if (underWay === turn) underWay = undefined
    })
  underWay = turn
  return turn
}

export const changeLineCount = ({ id }: CartLine, wanted: number) =>
  enqueue(() => {
    const line = cartState().cartInfo?.orderItems.find((each) => each.id === id)
    const quantity = line && allowedChange(line, wanted)
    if (!quantity) return undefined
    const item = { id, linkId: line.linkId, quantity, ...(line.lineKind === 'card' && { card: true }) }
    return { items: [item], showLoading: false }
  })

export const clearCart = () => enqueue(() => ({ clear: true }))
