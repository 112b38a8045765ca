import { beforeEach, expect, test, vi } from 'vitest'
import { detailLinkOf } from '@/qv/newOrderList/actions/handleOrderButton'
import type { OrderPage } from '@/qv/newOrderList/wire'
import { isOfAnother } from './isOfAnother'
import { followOrders, getData, getOrder, listRefresh } from './loading'
import { readPageParams } from './pageParams'
import { orderListState } from './slice'

const { ask, stored, customer } = vi.hoisted(() => ({
  ask: vi.fn<(params: { pageNo: number }, how?: object) => Promise<OrderPage>>(),
  stored: new Map<string, string>(),
  customer: { token: '' },
}))

vi.mock('@/qv/newOrderList/service/OrderListApi', () => ({
  orderListApi: { getOrder: ask, getEvaluationOrder: async () => [] },
}))
vi.mock('@/common/auth/baseAuth', () => ({ baseAuth: { getUser: async () => ({ ...customer }) } }))
vi.mock('@/common/network/fetchJSON', () => ({ fetchJSON: async () => ({}) }))
vi.mock('@/common/base-core/storage', () => ({
  storage: {
    getStorage: async (key: string) => JSON.parse(stored.get(key) ?? 'null'),
    setStorage: async (key: string, text: string) => void stored.set(key, text),
  },
}))

const pageWith = (...ids: string[]): OrderPage => ({
  datas: ids.map((orderId) => ({ orderId })),
  hasMore: true,
})
const shown = () => orderListState().orderList.map(({ orderId }) => orderId)

beforeEach(async () => {
  stored.clear()
  customer.token = 'token-of-the-first'
  ask.mockReset().mockResolvedValue(pageWith('a', 'b'))
  await getData(readPageParams())
})

test.each([
  ['another refresh', listRefresh],
  ['another tab', () => getOrder({ tabIndex: 1 })],
])('a slow refresh that %s has overtaken is dropped', async (_case, overtake) => {
  let answer = (_page: OrderPage) => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const slow = listRefresh()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
  ask.mockResolvedValue(pageWith('new'))
  await overtake()
  answer(pageWith('old'))
  await slow
  expect(shown()).toEqual(['new'])

  ask.mockResolvedValue(pageWith('new', 'next'))
  await getOrder({ more: true })
  expect([ask.mock.lastCall?.[0].pageNo, shown()]).toEqual([2, ['new', 'next']])
})

test('a refresh asks for all pages that are shown, and for the next one if its end is reached meanwhile', async () => {
  ask.mockImplementation(async ({ pageNo }) => pageWith(`on page ${pageNo}`))
  await getOrder({ more: true })
  await listRefresh()
  expect(shown()).toEqual(['on page 1', 'on page 2'])
  await Promise.all([listRefresh(), getOrder({ more: true })])
  expect(shown()).toEqual(['on page 1', 'on page 2', 'on page 3'])
})

test('another tab does not wait for a slow next page', async () => {
  let answer = (_page: OrderPage) => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const slow = getOrder({ more: true })
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
  ask.mockResolvedValue(pageWith('other'))
  await getOrder({ tabIndex: 1 })
  answer(pageWith('late'))
  await slow
  expect([orderListState().selectTab, orderListState().loadMore, shown()]).toEqual([1, false, ['other']])
})

test.each([
  ['the login is over', 'token-of-the-first', { showLogin: true }, [], 'login'],
  ['another customer has no network', 'token-of-the-second', { code: -102 }, [], 'networkErr'],
  ['the same customer has no network', 'token-of-the-first', { code: -102 }, ['a', 'b'], 'networkErr'],
])('after a refresh that fails: %s', async (_case, token, failure, orders, emptyType) => {
  customer.token = token
  ask.mockRejectedValue(failure)
  await listRefresh()
  expect([shown(), orderListState().emptyType]).toEqual([orders, emptyType])
})

test('orders are followed in silence, and the list goes on where it was', async () => {
  ask.mockRejectedValueOnce({ code: -102 })
  await followOrders()
  expect(ask).toHaveBeenLastCalledWith(expect.anything(), expect.objectContaining({ showError: false }))
  expect([shown(), orderListState().emptyType]).toEqual([['a', 'b'], 'nodata'])
  ask.mockResolvedValue(pageWith('b', 'c'))
  await getOrder({ more: true })
  expect([ask.mock.lastCall?.[0].pageNo, shown()]).toEqual([2, ['a', 'b', 'c']])

  ask.mockResolvedValue(pageWith('from another phone', 'a'))
  await followOrders()
  expect([shown()[0], orderListState().newestId]).toEqual(['from another phone', 'a'])
})

test('whoever signs in over an open list sees nothing of the former orders while the own ones come', async () => {
  let answer = (_page: OrderPage) => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const same = listRefresh()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
  expect([shown(), await isOfAnother()]).toEqual([['a', 'b'], false])
  answer(pageWith('a', 'b'))
  await same

  customer.token = 'token-of-the-second'
  expect(await isOfAnother()).toBe(true)
  ask.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const other = listRefresh()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(3))
  expect(shown()).toEqual([])
  answer(pageWith('c'))
  await other
  expect([shown(), await isOfAnother()]).toEqual([['c'], false])
})

test('a card opens without the settings that name its buttons', () => {
  expect(detailLinkOf('QVHS')?.url).toContain('qvOrderDetailDetail')
})

test('the stored copy does not hold the token', () => {
  expect(stored.get('QVHS')).toContain('"orderId":"a"')
  expect(stored.get('QVHS')).not.toContain(customer.token)
})
