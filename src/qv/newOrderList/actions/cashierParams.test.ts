import { expect, test } from 'vitest'
import { buildCashierParams } from './cashierParams'

test("a part-paid carry-out order hands the cashier the stored value's channel, in whole fen", () => {
  const items = [
    { linkId: '1', nameCN: '凯撒沙拉', promotionType: 0, quantity: 1, price: 3550, realPrice: 3550 },
    { linkId: '2', nameCN: '礼品卡', promotionType: 6, quantity: 1, price: 110, realPrice: 110 },
  ]
  const { orderInfo } = buildCashierParams(
    { orderId: '7', systemId: '1', totalFee: 3550, items },
    { brand: 'QVDI_CO' },
  )
  expect(orderInfo).toMatchObject({
    businessApp: 'QVDI_CO',
    orderAmount: 3550,
    payDetail: [{ channel: 'EQVHSPAY', payAmount: 110 }],
  })
})
