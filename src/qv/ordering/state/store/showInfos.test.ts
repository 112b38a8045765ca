/*
 * Checks the arrival wording in the delivery header against a clock fixed at noon on 10 June, so
 * that the 11th is tomorrow.
 */
import { afterAll, expect, test, vi } from 'vitest'
import type { NearestStore } from '@/qv/address/core/wire'
import { deliveryShowInfos } from './showInfos'

const at = (time: string) => +new Date(`2026-06-${time}:00`)

vi.setSystemTime(at('10T12:00'))
afterAll(() => void vi.useRealTimers())

// 18:30 ± 10 minutes gives 18:20~18:40; without a range the wording falls back to the plain booked
// time.
test.each([
  [0, 10, '约30分钟送达'],
  [at('10T18:30'), 10, '约18:20~18:40送达'],
  [at('11T18:30'), 10, '06.11 18:20~18:40送达'],
  [at('11T18:30'), undefined, '明天 18:30送达'],
])('the header words a delivery at %d ± %s', (bookingTime, range, arrival) => {
  const nearest = {
    store: { storename: '外滩餐厅' },
    deliveryTime: 30,
    bookingExt: { boolImmediate: true },
    bookingMerge: { range },
  } as NearestStore
  expect(deliveryShowInfos({}, nearest, bookingTime, Date.now()).headerSubTip).toBe(`外滩餐厅 · ${arrival}`)
})
