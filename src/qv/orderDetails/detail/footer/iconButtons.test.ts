import { expect, test, vi } from 'vitest'
import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import type { ButtonConfig } from '@/qv/orderDetails/wire/content'
import { getAppealText, labelOf, sortIconList } from './iconButtons'

vi.spyOn(console, 'warn').mockImplementation(() => {})

const keys = (text: string) => text.split(' ') as ButtonKey[]
const config: ButtonConfig = {
  1: { icons: [keys('x y'), keys('p q: r:1 s')] },
  8101: { icons: [[], ['contact']] },
}
const worded = (lists: ReturnType<typeof sortIconList>) =>
  lists.map((list) => list.map(({ name, marked }) => name + (marked ? '!' : '')).join(' '))

test.each([
  ['the bar takes the last three of its region', 1, 'x y p q r s', ['p y x', 's r! q']],
  ["the bubble's region never fills the bar", 1, 'x p q', ['x', 'q p']],
  [
    'a configuration that lacks a button gives way to the usual one',
    8101,
    'contact walletRed',
    ['', 'walletRed! contact'],
  ],
  ['buttons that nobody has placed keep their order', 2, 'a b c d e', ['b a', 'e d c']],
])('%s', (_case, key, offered, lists) => {
  expect(worded(sortIconList(key, config, keys(offered)))).toEqual(lists)
})

test.each([
  [{ isLogined: true }, 'modify invoiceRed'],
  [{ isLogined: false }, 'modify'],
  [{ isLogined: true, hasUpdatedAddress: true }, 'invoiceRed'],
  [{ isLogined: true, hasModifyCache: true }, 'invoiceRed'],
])('with %o the bar holds %s', (switches, bar) => {
  expect(worded(sortIconList(2, undefined, keys('invoiceRed modify'), switches))[1]).toBe(bar)
})

test('no button is left without words', () => {
  expect(labelOf({ name: 'closeOrder', btnLabel: '' })).toBe('取消订单')
  expect(['99', '2', '0', '7'].map((messageState) => getAppealText({ messageState }))).toEqual([
    '申诉通过',
    '申诉未通过',
    '商家处理中',
    '我要申诉',
  ])
})
