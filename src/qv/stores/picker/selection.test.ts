import { expect, test, vi } from 'vitest'
import { timeOf } from '@/common/base-core/utilities/clock'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { storesApi } from '@/qv/stores/core/storesApi'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { CLOSED_MEANWHILE, SLOT_IS_FULL, STORE_UNAVAILABLE, selectionOf, settleSelection } from './selection'

vi.mock('@/qv/ordering-shared/toast')
vi.mock('@/qv/stores/core/tracking')

const at = (clock: string) => timeOf(`2026-06-10 ${clock}`)
const bookingExt = { boolImmediate: true, timeCur: at('09:00'), bookingArr: [['10:00-20:00']] }
const open: StoreRecord = { storecode: 'A', storename: 'A', status: 1, bookingExt }
const closed = { ...open, bookingExt: { ...bookingExt, boolImmediate: false } }

function serve(store: StoreRecord) {
  vi.mocked(toastInMiddle).mockClear()
  vi.spyOn(storesApi, 'validStore').mockResolvedValue({ code: 0, data: { store } })
  const fullBookingTime = { '2026-06-10': ['12:00'] }
  return vi.spyOn(storesApi, 'getFullBookingTimes').mockResolvedValue({ code: 0, data: { fullBookingTime } })
}

test.each([
  ['open, no time in force', open, undefined, [0, false], undefined],
  ['open, a time that it can keep', open, at('13:00'), [at('13:00'), false], undefined],
  ['a time outside its ranges', open, at('21:00'), [at('21:00'), true], undefined],
  ['a time that is full', open, at('12:00'), [at('12:00'), true], SLOT_IS_FULL],
  ['closed since it was listed', closed, 0, [0, true], CLOSED_MEANWHILE],
  ['suspended since it was listed', { ...closed, bookingFlag: 0 }, 0, undefined, STORE_UNAVAILABLE],
])('confirming a store: %s', async (_case, store, bookingTime, outcome, toast) => {
  serve(store)
  const settled = await settleSelection(selectionOf(open), { bookingTime })
  expect(settled && [settled.data.bookingTime, settled.callNext]).toEqual(outcome)
  expect(vi.mocked(toastInMiddle).mock.calls[0]?.[0]).toBe(toast)
})

test('a failed lookup of the full slots neither confirms nor passes for a full slot', async () => {
  serve(open).mockRejectedValue(new Error('no network'))
  expect(await settleSelection(selectionOf(open), { bookingTime: at('13:00') })).toBeUndefined()
  expect(toastInMiddle).not.toHaveBeenCalled()
})
