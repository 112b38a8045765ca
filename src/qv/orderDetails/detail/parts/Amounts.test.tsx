import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { convertOrderItems } from '@/qv/orderDetails/model/lines/convertOrderItems'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { Amounts } from './Amounts'

afterEach(cleanup)

const [UNPAID, CANCELLED, DONE] = [8101, 8109, 8107]

/** An order of ¥148, and what was paid of it in yuan. */
function shown(key: number, ...payments: number[]): ShownOrder {
  const items = payments.map((price) => ({ lineKind: 'pay', quantity: 1, price, realPrice: price }))
  const formattedItems = convertOrderItems({ items, totalFee: 14_800 } as OrderRecord)
  const orderInfo = { payment: payments.length ? '微信支付' : '' }
  return { orderStatus: { key }, orderInfo, formattedItems, cmsData: {} } as ShownOrder
}

test.each([
  ['to be paid', UNPAID, [], '应付'],
  ['paid in part so far', UNPAID, [50], '合计', '已支付 ¥50，还需支付 ¥98'],
  ['paid', DONE, [50, 98], '实付'],
  ['free', DONE, [], '合计'],
  ['cancelled after a part of it was paid', CANCELLED, [50], '合计'],
  ['cancelled after it was paid', CANCELLED, [148], '实付'],
])('the total of an order that is %s', (_case, key, payments, label, ...rest) => {
  render(<Amounts order={shown(key, ...payments)} />)
  expect(screen.getByText(/^(应付|实付|合计)$/).textContent).toBe(label)
  expect(screen.queryAllByText(/还需支付/).map(({ textContent }) => textContent)).toEqual(rest)
})
