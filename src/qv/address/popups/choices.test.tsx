import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { addressApi } from '@/qv/address/core/addressApi'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import {
  ADDRESS_POPUP_KEY,
  changeAddress,
  selectAddressBookingTime,
} from '@/qv/address/services/popupOpeners'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { bindRef, getPopLayer, type PopKind, unbindRef } from '@/qv/ordering-shared/popups/popLayers'
import { type AddressPickerProps, handleConfirm } from './addressChoice'
import { type AddressTimeProps, settleTime } from './settleTime'

const noon = new Date(2026, 5, 11, 12).getTime()
const bookingExt = { boolImmediate: true, timeCur: new Date(2026, 5, 10, 12).getTime() }
const ordinary: NearestStore = {
  storeCode: 'A',
  bookingExt,
  bookingMerge: { bookingArr: [[], ['10:00-14:00']] },
}
const zap: NearestStore = { ...ordinary, storeCode: 'Z' }
const address = { id: '1', latitude: 31, longitude: 121 } as DeliveryAddress
const controls = () => ({ name: 'times', onConfirm: vi.fn(), onClose: vi.fn(), onHide: vi.fn() })

const lookUp = vi.spyOn(addressApi, 'getNearestStore')
const fullTimes = vi.spyOn(addressApi, 'getFullBookingTimes')

function mount(name: string, kind: PopKind, open: (params: object) => void, opened = false) {
  bindRef(name, kind, { $$id: 'test', state: { opened }, open, close() {} })
}
/** The customer's answer to the question which store is to deliver. */
function answerStoreType(data?: object) {
  const name = ADDRESS_POPUP_KEY.ADDRESS_STORE_POPUP
  const asked = vi.fn(() => (data ? getPopLayer(name).callback({ data }) : getPopLayer(name).dismiss()))
  mount(name, 'address_store', asked)
  return asked
}
const settle = (time: number, more = {}) =>
  settleTime(time, { ...controls(), ...address, nearestStore: zap, ...more } as unknown as AddressTimeProps)

beforeEach(() => {
  DataControl.setValues('addressStoreType', undefined)
  lookUp.mockReset().mockResolvedValue({ code: 0, data: ordinary })
  fullTimes.mockReset().mockResolvedValue({ code: 0, data: {} })
  mount('times', 'address_time', () => {}, true)
})
afterEach(() => {
  for (const name of ['times', ...Object.values(ADDRESS_POPUP_KEY)]) unbindRef(name, 'test')
})

test('"now" needs no lookup of full slots, and a fixed store no lookup at all', async () => {
  expect((await settle(0)).choice).toEqual({ bookingTime: 0, nearestStore: ordinary, hasTowTypeStore: false })
  expect((await settle(noon, { deliveryType: 1 })).choice?.nearestStore).toBe(zap)
  expect([lookUp.mock.calls.length, fullTimes.mock.calls.length]).toEqual([1, 0])
})

test.each([
  ['the store lookup fails', () => lookUp.mockRejectedValue(new Error())],
  ['no store delivers', () => lookUp.mockResolvedValue({ code: 0, data: { reminders: { tipType: 24 } } })],
  ['the lookup of full slots fails', () => fullTimes.mockRejectedValue(new Error())],
])('no time is settled, and none called full, when %s', async (_case, trouble) => {
  trouble()
  const { choice, full } = await settle(noon)
  expect([choice, full]).toEqual([undefined, undefined])
})

test('nobody is asked for a store once the popup is closed', async () => {
  lookUp.mockResolvedValue({ code: 0, data: { ...ordinary, zapStore: zap } })
  const asked = answerStoreType({ storeType: 2, currentStore: zap })
  mount('times', 'address_time', () => {}, false)
  expect(await settle(0)).toEqual({})
  expect(asked).not.toHaveBeenCalled()
})

test('of two stores the customer is asked once', async () => {
  lookUp.mockResolvedValue({ code: 0, data: { ...ordinary, zapStore: zap } })
  const asked = answerStoreType({ storeType: 2, currentStore: zap })
  for (const _ of [1, 2])
    expect((await settle(0)).choice).toMatchObject({ nearestStore: zap, hasTowTypeStore: true })
  expect(asked.mock.calls).toEqual([[{ sceneType: 'home', addressStores: [ordinary, zap] }]])
})

async function confirm(store: NearestStore, more = {}) {
  const props = { ...controls(), ...more }
  await handleConfirm(address, store, props as unknown as AddressPickerProps)
  return props
}

const closed = { ...ordinary, bookingExt: { ...bookingExt, boolImmediate: false } }
test.each([
  ['an open store, now', ordinary, {}, false],
  ['a time within its hours', ordinary, { bookingTime: noon }, false],
  ['a time outside them', ordinary, { bookingTime: noon + 4 * 3_600_000 }, true],
  ['a time that is full', ordinary, { bookingTime: noon + 3_600_000 }, true],
  ['a closed store', closed, {}, true],
  ['a closed store, unchecked', closed, { disableStoreCheck: true }, false],
  ['an opener that always wants a time', ordinary, { disableValidateStore: '1' }, true],
])('whether a time is asked for after an address: %s', async (_case, store, more, callNext) => {
  fullTimes.mockResolvedValue({ code: 0, data: { fullBookingTime: { '2026-06-11': ['13:00'] } } })
  const { onConfirm } = await confirm(store, more)
  expect(onConfirm.mock.calls).toEqual([
    [expect.objectContaining({ address, nearestStore: store }), callNext],
  ])
})

test('an address is not handed over after a failed lookup, or when its store is left open', async () => {
  fullTimes.mockRejectedValue(new Error())
  expect((await confirm(ordinary, { bookingTime: noon })).onConfirm).not.toHaveBeenCalled()
  answerStoreType()
  const { onConfirm, onClose } = await confirm({ ...ordinary, zapStore: zap }, { selectedAddressId: '2' })
  expect([onConfirm.mock.calls.length, onClose.mock.calls.length]).toEqual([0, 1])
})

test('who has no address yet and leaves its store open is back at the list', async () => {
  answerStoreType()
  const open = vi.fn()
  mount('addresses', 'address', open)
  const { onClose } = await confirm({ ...ordinary, zapStore: zap }, { name: 'addresses' })
  await vi.waitFor(() => expect(open).toHaveBeenCalled())
  expect(onClose).not.toHaveBeenCalled()
})

test('the times on offer are those of the store that the customer has chosen', async () => {
  const opened = vi.fn()
  mount(ADDRESS_POPUP_KEY.BOOKING_POPUP, 'address_time', opened)
  selectAddressBookingTime(() => {}, { address, preferForTime: { prefer: 'B' } })
  await vi.waitFor(() => expect(opened).toHaveBeenCalled())
  expect(lookUp.mock.calls[0][0]).toMatchObject({ addressAndStoreEarly: { storeCode: 'B' } })
})

test("the openers name their scene, unless the caller's parameters do", async () => {
  const opened = vi.fn()
  mount(ADDRESS_POPUP_KEY.ADDRESS_POPUP, 'address', opened)
  mount(ADDRESS_POPUP_KEY.BOOKING_POPUP, 'address_time', opened)
  changeAddress(() => {})
  selectAddressBookingTime(() => {}, { sceneType: 'menu', nearestStore: ordinary })
  await vi.waitFor(() =>
    expect(opened.mock.calls.map(([{ sceneType }]) => sceneType)).toEqual(['home', 'menu']),
  )
})
