import { expect, test } from 'vitest'
import { destinationOf, fieldsOf, isServedBy, readModifyData, textsOf } from './modifyForm'

const own = { storeCode: 'SHA001', stype: '1' }

test.each([
  ['its own store', { storeInfo: own }, own, true],
  [
    'its store as the ZAP store',
    { storeInfo: { storeCode: 'SHA002', stype: '1' }, zapStoreInfo: own },
    own,
    true,
  ],
  ['a store of another type', { storeInfo: { ...own, stype: '2' } }, own, false],
  ['nobody, for an order without a store', {}, {}, false],
])('a place served by %s', (_case, stores, order, passes) => {
  expect(isServedBy({ address: '人民广场', ...stores }, order)).toBe(passes)
})

test.each([undefined, '{"phone":', 'null', '{"phone":5,"linkman":{}}'])(
  'the route text %s opens an empty form',
  (text) => {
    const data = readModifyData(text)
    expect(Object.values(textsOf(data)).join('') + destinationOf(data).address).toBe('')
  },
)

test('without a destination no address is sent', () => {
  expect(Object.keys(fieldsOf(textsOf({ houseNumber: '101' })))).toEqual([
    'linkman',
    'phone',
    'remark',
    'dinnerwareComment',
  ])
})
