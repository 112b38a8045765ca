import { expect, test, vi } from 'vitest'
import { eventCenter } from '@/platform/events'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import { tellNotPlaced } from './refusals'

const { getShoppingCart, tell } = vi.hoisted(() => ({ getShoppingCart: vi.fn(), tell: vi.fn() }))
vi.mock('@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/cart', () => ({
  getShoppingCart,
}))
vi.mock('@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs', () => ({ tell }))

test.each([
  ['V-gold has paid for everything: the order is followed', CODE.ORDER_PAID, [CODE.ORDER_PAID], 0],
  ['nothing was placed: the diner is told', 0, [], 1],
])('the answer to an order is lost, and %s', async (_case, code, ends, tellings) => {
  const ended: number[] = []
  const followed = eventCenter.addEventListener('tableIsOver', (end) => void ended.push(end))
  tell.mockClear()
  getShoppingCart.mockResolvedValue({ code })
  await tellNotPlaced(undefined)
  expect(ended).toEqual(ends)
  expect(tell).toHaveBeenCalledTimes(tellings)
  followed.remove()
})
