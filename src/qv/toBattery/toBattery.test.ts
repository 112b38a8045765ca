/*
 * Checks two pure functions against tables of cases: which device a scanned text names, and which
 * message, if any, an exchange reply deserves.
 */
import { expect, test } from 'vitest'
import { deviceIn } from './device'
import { exchangeFault } from './exchange'

const device = 'https://charge.example/d?cid=C1&storeId=S1'

// The device needs a cid parameter of its own: xcid does not count, and an empty one is no device.
// Text that cannot be decoded must give undefined instead of throwing.
test.each([
  ['with its store', device, { cid: 'C1', storeId: 'S1' }],
  ['encoded as a whole', encodeURIComponent(device), { cid: 'C1', storeId: 'S1' }],
  ['without a store', 'https://charge.example/d?cid=C1', { cid: 'C1', storeId: undefined }],
  ['of something else', 'https://charge.example/ad?storeId=S1&xcid=C1', undefined],
  ['with an empty device', 'https://charge.example/d?cid=', undefined],
  ['that is broken', '%E0%A4%A', undefined],
])('a scanned code %s', (_case, text, found) => {
  expect(deviceIn(text)).toEqual(found)
})

// Undefined means success. A numeric 0 is not the accepted "0", so that reply is a fault, worded
// as description plus code: "忙0".
test.each([
  ['done', { code: '0', data: { orderId: 'E1', orderStatus: 'ORDER_COMPLETED' } }, undefined],
  ['not finished', { code: '0', data: { orderId: 'E1', orderStatus: 'PAYING' } }, 'PAYING'],
  ['without a status', { code: '0', data: { orderId: 'E1' } }, '兑换失败'],
  ['with a number for a code', { code: 0, desc: '忙', data: null }, '忙0'],
  ['refused', { code: '530113', desc: 'V金不足' }, 'V金不足530113'],
])('an exchange that is %s', (_case, reply, fault) => {
  expect(exchangeFault(reply)).toBe(fault)
})
