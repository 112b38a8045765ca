import { CODE } from '@table/wire/codes'
import { expect, test, vi } from 'vitest'
import { tellNotPlaced } from './refusals'

const { getShoppingCart, tell } = vi.hoisted(() => ({ getShoppingCart: vi.fn(), tell: vi.fn() }))
vi.mock('@table/state/orders/cart', () => ({
  getShoppingCart,
}))
vi.mock('@table/utils/dialogs', () => ({ tell }))

test.each([
  [
    'V-gold has paid for everything, which is told already',
    { code: CODE.ORDER_PAID, isShowConfirm: true },
    0,
  ],
  ['nothing was placed: the diner is told', { code: 0 }, 1],
])('the answer to an order is lost, and %s', async (_case, cart, tellings) => {
  tell.mockClear()
  getShoppingCart.mockResolvedValue(cart)
  await tellNotPlaced(undefined)
  expect(tell).toHaveBeenCalledTimes(tellings)
})
