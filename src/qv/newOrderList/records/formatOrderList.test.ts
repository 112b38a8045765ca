import { expect, test } from 'vitest'
import type { OrderEntry } from '@/qv/newOrderList/wire'
import { formatOrderList, type PageContext } from './formatOrderList'

const inMinutes = (minutes: number) => Date.now() + minutes * 60_000

const usual: PageContext = {
  tabType: 1,
  startIndex: 0,
  appendStoreSwitch: '0',
  appendStoreCodes: [],
  appendTimeLimit: 5,
  phone: '13800001234',
  systemNumberStypes: ['28'],
  zapStypeConfig: undefined,
}

function recordOf(entry: Partial<OrderEntry>, context: Partial<PageContext> = {}) {
  const order = {
    orderId: '1',
    orderType: 1,
    status: '100',
    storeCode: 'A',
    orderDate: inMinutes(-4),
    ...entry,
  }
  return formatOrderList([order], { ...usual, ...context })[0]
}

const booked = (minutes: number) => ({
  orderDate: inMinutes(-90),
  bookingDate: 1,
  promiseTime: inMinutes(minutes),
})

test.each([
  ['within the limit', {}, {}, true],
  ['at the limit', { orderDate: inMinutes(-5) }, {}, false],
  ['at a listed store', {}, { appendStoreSwitch: '1', appendStoreCodes: ['A'] }, true],
  ['at another store', {}, { appendStoreSwitch: '1', appendStoreCodes: ['B'] }, false],
  ['booked for 31 minutes from now', booked(31), {}, true],
  ['booked for 29 minutes from now', booked(29), {}, false],
  ['with an addition already', { relationOrderId: '2' }, {}, false],
  ['to a redelivery', { promiseType: '9' }, {}, false],
  ['without a date', { orderDate: undefined }, {}, false],
])('more can be ordered: %s', (_case, entry, context, shown) => {
  expect(recordOf(entry, context).showAppend).toBe(shown)
})

test.each([
  ["the store's own", { stype: '28' }, {}, 'A101'],
  ["the phone's end", { stype: '1' }, {}, '1234'],
  ['without a phone', { stype: '1' }, { phone: '' }, 'A101'],
  ['none once it is picked up', { status: 215 }, {}, ''],
])('the number at the counter: %s', (_case, entry, context, number) => {
  expect(recordOf({ orderType: 2, status: 212, posOrderNumber: 'A101', ...entry }, context).posNumber).toBe(
    number,
  )
})

test('what is no order is left out, and an order with nothing but its id stays', () => {
  const entries = [null, {}, { orderId: '7' }] as OrderEntry[]
  expect(formatOrderList(entries, usual)).toMatchObject([
    { orderId: '7', orderAddress: '', items: [], isEnd: false },
  ])
})
