import { tablePages } from '@table/config/pages'
import { globalActions, tableGlobal } from '@table/state/global/slice'
import { orderActions, ordersState } from '@table/state/orders/slice'
import { TABLE_MESSAGE } from '@table/wire/messages'
import type { TableOrder } from '@table/wire/order'
import { beforeEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { sleep } from '@/common/base-core/utilities/async'
import { listenToTopic } from '@/platform/topicListener'
import { MqttFun } from './MqttFun'
import { sameTable } from './MqttPlatformRn'
import { isMateChoosing } from './mateChoosing'
import { pushMultiPersonToast } from './pushMultiPersonToast'

const request = vi.hoisted(() => vi.fn(async () => ({ code: 1 })))
vi.mock('@table/request/tableRequest', () => ({
  tableRequest: request,
}))
vi.mock('@/platform/topicListener', () => ({ listenToTopic: vi.fn(() => ({ close: vi.fn() })) }))
const page = vi.spyOn(nav, 'curPageName', 'get')

const joined = (fields: Partial<TableOrder> = {}) =>
  store.dispatch(
    orderActions.startOrder({ orderId: 'o', orderSnapId: 1, items: [], ...fields } as TableOrder),
  )
const hear = (msgType: string, more = {}) =>
  MqttFun.receiveMessage(JSON.stringify({ msgType, msgDesc: '加了可乐', whoSend: 'bob', ...more }))
const news = () => ordersState().multiPersonOrderingMessage.menu ?? []

beforeEach(() => {
  vi.useFakeTimers()
  request.mockClear()
  joined()
  store.dispatch(orderActions.updateUserList([]))
  store.dispatch(orderActions.updateOrderUserId('ann'))
  store.dispatch(orderActions.updateMultiPersonOrderingMessage({}))
  store.dispatch(orderActions.updateMultiPersonOrderingFlag(false))
  store.dispatch(globalActions.updateUserInfo({ userCode: 'ann', thirdId: 't' }))
  return () => vi.useRealTimers()
})

const dishes = { items: [{}] as TableOrder['items'] }
const buying = { buyPrimeCards: [{ userCode: 'ann', cardPrice: 1, cardRealPrice: 1 }] }
test.each([
  ['on the menu it is only announced', tablePages.menu, dishes, 0],
  ['but an empty cart could neither be opened nor paid', tablePages.menu, {}, 1],
  ['on the confirm page the order is loaded', tablePages.confirmOrder, {}, 1],
  ['a bill stays under the diner’s eyes', tablePages.settlement, {}, 0],
  ['a bill with the own card is loaded', tablePages.settlement, buying, 1],
])('a mate changes the cart: %s', (_case, name, order, requests) => {
  page.mockReturnValue(name)
  joined(order)
  hear(TABLE_MESSAGE.ADD_DISH, { msgData: JSON.stringify({ id: 'bob', userImg: 'bob.svg' }) })
  expect(request).toHaveBeenCalledTimes(requests)
  expect(news()).toMatchObject([{ message: '加了可乐', iconUrl: 'bob.svg' }])
  expect(ordersState()).toMatchObject({ multiPersonOrderingFlag: true, userList: [{ id: 'bob' }] })
})

test('who has ordered is said in the words of the page', () => {
  page.mockReturnValue(tablePages.menu)
  hear(TABLE_MESSAGE.ORDERED)
  page.mockReturnValue(tablePages.confirmOrder)
  hear(TABLE_MESSAGE.ORDERED)
  expect(news().map(({ message }) => message)).toEqual(['同桌已下单，请刷新购物车', '同桌已下单，请刷新订单'])
})

test('a mate who has just changed the cart is still choosing, unless they have left the table', () => {
  page.mockReturnValue(tablePages.menu)
  hear(TABLE_MESSAGE.ADD_DISH, { msgData: JSON.stringify({ id: 'bob' }) })
  expect(isMateChoosing()).toBe(true)
  store.dispatch(orderActions.updateUserList([{ id: 'ann', userId: 'ann' }]))
  expect(isMateChoosing()).toBe(false)
})

test('the same member’s other phone is heard', () => {
  page.mockReturnValue(tablePages.menu)
  hear(TABLE_MESSAGE.ADD_DISH, { whoSend: 'ann', orderSnapId: 1 })
  expect(news()).toEqual([])
  hear(TABLE_MESSAGE.ADD_DISH, { whoSend: 'ann', orderSnapId: 2 })
  expect(news()).toHaveLength(1)
})

test('one’s own messages and what is none change nothing', () => {
  const before = ordersState()
  hear(TABLE_MESSAGE.ADD_DISH, { whoSend: 'ann' })
  for (const payload of ['null', '5', 'hello', '[]', '{}', '{"msgType":7}']) MqttFun.receiveMessage(payload)
  expect(ordersState()).toBe(before)
  expect(tableGlobal().confirms).toEqual([])
})

test('each piece of news stays three seconds', () => {
  pushMultiPersonToast({ message: '1', types: ['menu'] })
  vi.advanceTimersByTime(1000)
  pushMultiPersonToast({ message: '2', types: ['menu'] })
  expect(news()).toHaveLength(2)
  vi.advanceTimersByTime(2000)
  expect(news().map(({ message }) => message)).toEqual(['2'])
  vi.advanceTimersByTime(1000)
  expect(news()).toEqual([])
})

test('a connection that is lost again and again ends, until the menu shows; another table’s is closed', () => {
  const listeners = vi.mocked(listenToTopic).mock
  sameTable.initEmq('table/1')
  const [first] = listeners.calls.map(([options]) => options)
  first.onLost()
  vi.advanceTimersByTime(100_000)
  sameTable.revive()
  expect(listeners.results[0].value.close).not.toHaveBeenCalled()
  first.onLost()
  expect(listeners.results[0].value.close).toHaveBeenCalledOnce()

  sameTable.revive()
  sameTable.initEmq('table/2')
  expect(listeners.calls.map(([{ topic }]) => topic)).toEqual(['table/1', 'table/1', 'table/2'])
  expect(new Set(listeners.calls.map(([{ clientId }]) => clientId)).size).toBe(3)
  expect(listeners.results[1].value.close).toHaveBeenCalledOnce()
})

test('what one’s own login changes on the bill is no news, whichever comes first', async () => {
  sameTable.initEmq('table/3')
  const { onMessage } = vi.mocked(listenToTopic).mock.lastCall![0]
  const joining = sleep(1000).then(() => store.dispatch(orderActions.updateOrderUserId('member')))
  sameTable.readAfter(joining)
  onMessage(JSON.stringify({ msgType: TABLE_MESSAGE.AMOUNT_CHANGED, whoSend: 'member', orderSnapId: 1 }))
  onMessage(JSON.stringify({ msgType: TABLE_MESSAGE.ADD_DISH, msgDesc: '加了可乐', whoSend: 'bob' }))
  await vi.advanceTimersByTimeAsync(1000)
  expect(news().map(({ message }) => message)).toEqual(['加了可乐'])
})

test('who leaves during a slow login hears no more of that table, and at once of the next one', async () => {
  const hear = (msgDesc: string) =>
    vi
      .mocked(listenToTopic)
      .mock.lastCall![0].onMessage(
        JSON.stringify({ msgType: TABLE_MESSAGE.ADD_DISH, msgDesc, whoSend: 'bob' }),
      )
  sameTable.initEmq('table/4')
  sameTable.readAfter(sleep(1000))
  hear('加了可乐')
  sameTable.initEmq('table/5')
  hear('加了蛋糕')
  await vi.advanceTimersByTimeAsync(10)
  expect(news().map(({ message }) => message)).toEqual(['加了蛋糕'])
  await vi.advanceTimersByTimeAsync(990)
  expect(news().map(({ message }) => message)).toEqual(['加了蛋糕'])
})
