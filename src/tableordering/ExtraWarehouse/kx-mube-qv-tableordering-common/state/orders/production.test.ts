import type { TableOrder, TableOrderItem } from '@table/wire/order'
import { expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { putRight } from '@/common/network/putRight'
import type { PizzaRecord } from '@/qv/orderDetails/wire/kitchen'
import {
  applyProductionStatusToItem,
  buildProductionProgress,
  getOrderAiStatus,
  nextPromiseOver,
} from './production'
import { orderActions, ordersState } from './slice'

const request = vi.hoisted(() => vi.fn())
vi.mock('@table/request/tableRequest', () => ({
  tableRequest: request,
}))
const isOnPage = vi.hoisted(() => vi.fn(() => true))
vi.mock('@table/config/pages', () => ({ isOnPage }))

const record = (sequnceBakID: string, lastStep: number, itemTime = '0'): PizzaRecord => ({
  linkId: 'p',
  sequnceID: 's',
  sequnceBakID,
  itemTime,
  status: Array.from({ length: lastStep + 1 }, (_, stepNo) => ({
    stepNo: String(stepNo),
    step: `${stepNo}`,
  })),
})
const pizza = (quantity: number) =>
  ({ linkId: 'p', sequenceId: 's', isPlacedItem: 1, nameCn: '披萨', quantity }) as TableOrderItem

async function progress(quantity: number, ...itemData: PizzaRecord[]) {
  store.dispatch(orderActions.startOrder({ orderId: 'o', items: [pizza(quantity)] } as TableOrder))
  request.mockResolvedValue(putRight({ code: 0, data: { itemData } }))
  await getOrderAiStatus()
  return ordersState().productionProgress
}

test('each piece has its progress, also one that the kitchen has not begun', async () => {
  const made = record('1', 5)
  made.status[4].photoUrl = 'photo'
  const [begun, waiting] = await progress(2, made)
  expect(begun).toMatchObject({
    currentStep: 5,
    desc: '制作完成 Enjoy！',
    photoUrl: 'photo',
    sequnceID: 's1',
  })
  expect(waiting).toMatchObject({ currentStep: 0, status: [{ step: '已下单' }] })
  expect(ordersState().pizzaAiReportList).toHaveLength(1)
  expect(applyProductionStatusToItem(pizza(1))).toMatchObject({ nodeItemText: '已完成', currentStep: 5 })
})

test('of a pizza that was made again the newer one counts', async () => {
  const shown = await progress(1, record('1', 4), record('2', 2, '12:30'))
  expect(shown).toMatchObject([{ sequnceBakID: '2', desc: '预计12:30完成' }])
})

test('a store without a quality check shows none', () => {
  buildProductionProgress([pizza(1)], { aiByStore: false, itemData: [record('1', 4)] }, null)
  expect(ordersState().productionProgress[0].status.map(({ stepNo }) => stepNo)).toEqual(['0', '1', '2', '3'])
})

test('without an answer nothing of before stays', async () => {
  await progress(1, record('1', 4))
  request.mockResolvedValue({ code: 1 })
  await getOrderAiStatus()
  expect(ordersState()).toMatchObject({ orderAiStatus: null, progressFailed: true })
})

test('what the kitchen answers after the bill was left is not shown on other pages', async () => {
  store.dispatch(orderActions.updateOrderAiStatus(null))
  isOnPage.mockReturnValueOnce(false)
  await progress(1, record('1', 4))
  expect(ordersState().orderAiStatus).toBeNull()
})

test.each([
  ['the first of several', '12:00:30', ['12:07', '12:04'], '12:05:00'],
  ['not one that is over', '12:05:00', ['12:07', '12:04'], '12:08:00'],
  ['none once all is made', '12:30:00', ['12:07'], undefined],
  ['one after midnight', '23:58:00', ['00:03'], '24:04:00'],
])('the kitchen is asked again when a promised minute is over: %s', (_case, now, times, next) => {
  const at = (clock: string) => {
    const [hours, minutes, seconds] = clock.split(':').map(Number)
    return Date.parse('2026-06-10T00:00:00+08:00') + ((hours * 60 + minutes) * 60 + seconds) * 1000
  }
  vi.useFakeTimers({ now: at(now) })
  const itemData = times.map((time) => record('1', 2, time))
  expect(nextPromiseOver(putRight({ orderCompleteTime: '0', itemData }))).toBe(next && at(next))
  vi.useRealTimers()
})
