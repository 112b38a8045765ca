import { expect, test } from 'vitest'
import { statusRules } from './orderStatus'

test.each([
  [99, false],
  [100, false],
  [101, true],
  [104, false],
  [499, true],
  [500, false],
])('status %i is paid: %s', (status, paid) => {
  expect(statusRules.delivery({ statusList: [{ status }], status: 200 }).orderPaied).toBe(paid)
  expect(statusRules.takeout({ statusList: [{ status: 200 }], status }).orderPaied).toBe(paid)
})

test.each([
  ['by its channel', { itemDesc: 'EGIFTPAY', systemId: '7' }, 'EGIFTPAY'],
  ['by its name', { nameCN: '礼品卡支付', systemId: '7' }, 'EQVHSPAY'],
  ['not before it went through', { itemDesc: 'EQVHSPAY' }, undefined],
  ['not a coupon', { nameCN: '礼品卡', couponCode: 'C1', systemId: '7' }, undefined],
  ['not another channel', { itemDesc: 'WXPAY', systemId: '7' }, undefined],
])('a spent stored value is found %s', (_case, item, channel) => {
  expect(
    statusRules.takeout({ items: [{ promotionType: 6, realPrice: 300, ...item }] }).paidPart?.channel,
  ).toBe(channel)
})

test.each([
  [1, { iosStatus: 1 }, true],
  [1, { iosStatus: 99, newOrderStatus: 1 }, false],
  [0, { iosStatus: 1 }, false],
  [0, { iosStatus: 2, newOrderStatus: 1 }, true],
  [0, { iosStatus: 1, ocStatus: 2, posStatus: 15 }, true],
])('a table order with postFlag %s and %j is paid: %s', (postFlag, status, paid) => {
  expect(statusRules.dineIn({ order: { postFlag, status } }).orderPaied).toBe(paid)
})
