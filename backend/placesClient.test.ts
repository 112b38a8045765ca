/*
 * Runs the app's own modules against a backend in the same process and checks what they make of
 * its replies. The setup at the top has to finish before those modules are loaded. All tests share
 * the one backend and what it stores, so those that write sign in with numbers of their own. A
 * helper turns a keyword into a place for most of them.
 */
import { expect, test, vi } from 'vitest'
import { layoutService } from '@/common/base-core/layoutService'
import { stateTraits } from '@/common/base-core/traits'
import { addDays } from '@/common/base-core/utilities/clock'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { listen } from './testing/listen'

// The app's clients of stores, addresses and places against the backend, over HTTP.
const backend = createBackend()
vi.spyOn(layoutService, 'toast').mockReturnValue(undefined)
stateTraits({ requestFieldsEncrypted: true })
connectApp(await listen(), () => backend)

/**
 * Loaded with await because static imports run before any statement of this module, and so before
 * connectApp.
 */
const { StoreRequestService } = await import('@/common/stores-core/StoreRequestService')
const { addressApi } = await import('@/qv/address/core/addressApi')
const { addressGeocoder } = await import('@/qv/address/core/addressGeocoder')
const { checkAddressIsFullBooking } = await import('@/qv/address/core/fullBooking')
const { actions } = await import('@/qv/address/core/index')
const { placeOf } = await import('@/qv/address/core/placeOf')
const { AddressTimePopLayer } = await import('@/qv/address/core/popLayers')
const { StoreTimePopLayer } = await import('@/qv/stores/core/StoreTimePopLayer')
const { storesApi } = await import('@/qv/stores/core/storesApi')

async function find(keyword: string) {
  // The search is bound to one city, and its first hit is taken.
  const found = await addressGeocoder.getAddressByKeyWord(keyword, '上海', '310100')
  const place = placeOf(found!.pois![0])!
  // The store lookups take the position under these other names, so it is added beside the place
  // itself.
  return { ...place, at: { mylat: place.latitude, mylng: place.longitude } }
}

test('the address book knows twins, and refuses what is out of range or one too many', async () => {
  const { token } = backend.model.signIn('13900000000').session
  const save = async (keyword: string, room: string) => {
    const contact = { name: '李雷', phone: '13900000000', gender: 1, supplementalAddress: room }
    return (await addressApi.addAddress(token, { ...(await find(keyword)), ...contact })).data
  }
  const first = await save('新天地', '0室')
  // The same place with the same room gives back the earlier id and adds nothing.
  expect(await save('新天地', '0室')).toEqual({ addressId: first.addressId, exist: true })
  await expect(save('浦东国际机场', '1号门')).rejects.toMatchObject({ desc: '此地址不在配送范围之内' })
  // Rooms 1 to 9 join room 0 to make ten. That all nine are taken shows that neither the twin nor
  // the refused airport used up a place.
  for (let room = 1; room < 10; room++) await save('新天地', `${room}室`)
  await expect(save('新天地', '10室')).rejects.toMatchObject({ desc: expect.stringContaining('上限') })

  await addressApi.deleteAddress(token, first.addressId)
  // Ten less the deleted one; the last room saved is still among them.
  const { addressList } = (await addressApi.getAddressList(token)).data
  expect(addressList).toHaveLength(9)
  expect(addressList).toContainEqual(expect.objectContaining({ name: '李雷', address: '新天地9室' }))
})

// Each row holds a keyword, the ordinary store, the ZAP store and the code of the validation. The
// airport has neither store and is turned down with a code, not with an exception.
test.each([
  ['人民广场', 'SHA001', undefined, 0],
  ['东方明珠', 'SHA003', 'SHA008', 0],
  ['浦东国际机场', undefined, undefined, 40301],
])('%s is served by %s and the ZAP store %s', async (keyword, ordinary, zap, code) => {
  const { at } = await find(keyword)
  const found = await actions.nearStore(at)
  expect([found.storeCode, found.zapStore?.storeCode]).toEqual([ordinary, zap])
  expect((await actions.validateAddress(at)).code).toBe(code)
})

test('a street is found again from its whole address, and a position names its place', async () => {
  const street = await find('福州路')
  const again = await addressGeocoder.getPositionByAddress(`${street.provinceCityDistrictAddresses}福州路12`)
  expect(street.isStreet).toBe(true)
  // The location is text with the longitude first, whereas the lookup below takes the latitude
  // first.
  expect(again?.geocodes).toEqual([{ location: `${street.longitude},${street.latitude}` }])
  expect(await actions.getCurrentLocationInfo(31.2304, 121.4737)).toMatchObject({ name: '人民广场' })
})

test('a full slot is told from a free one, and a failed lookup passes for neither', async () => {
  const { at } = await find('人民广场')
  // Gives milliseconds at a full hour of the next day, in local time.
  const tomorrow = (hour: number) => new Date(addDays(Date.now(), 1)).setHours(hour, 0, 0, 0)
  expect(await checkAddressIsFullBooking(at, tomorrow(12))).toBe(true)
  expect(await checkAddressIsFullBooking(at, tomorrow(13))).toBe(false)
  // From here on the lookup fails, so the order of the checks matters: the real answers had to be
  // asked for above.
  vi.spyOn(addressApi, 'getFullBookingTimes').mockRejectedValue(new Error('no network'))
  await expect(checkAddressIsFullBooking(at, tomorrow(13))).rejects.toThrow()
  // The lookup would still fail here, so a time of 0 is answered without depending on it.
  expect(await checkAddressIsFullBooking(at, 0)).toBe(false)
})

test('the time layers open with the counter that was named and with the store of the address', async () => {
  // Stands in for a popup and records the calls, so that the arguments of open can be read
  // afterwards.
  const popup = () => ({ $$id: '1', state: { opened: false }, open: vi.fn(), close: vi.fn() })
  const [storePopup, addressPopup] = [popup(), popup()]
  const [storeTime, addressTime] = [new StoreTimePopLayer(), new AddressTimePopLayer()]
  storeTime.use('store_time', storePopup)
  addressTime.use('address_time', addressPopup)
  // Two codes are given, and the one of the counter has to win.
  storeTime.open({ storeCode: 'SHA002', storeCodeCurrent: 'SHA002_K' })
  // The nearest store passed in is a decoy: the layer has to replace it with the one found for the
  // address.
  addressTime.open({ address: await find('人民广场'), nearestStore: { storeCode: 'earlier' } })
  // The popups open some time after the calls above return, so the check is repeated until it
  // holds.
  await vi.waitFor(() => {
    expect(storePopup.open.mock.lastCall).toMatchObject([{ currentStore: { storename: '徐家汇甜品站' } }])
    expect(addressPopup.open.mock.lastCall).toMatchObject([{ nearestStore: { storeCode: 'SHA001' } }])
  })
})

test('a favourite made in one bundle is one in the other', async () => {
  const { token } = backend.model.signIn('13900000001').session
  // Written through one bundle's service and read through the other's, so the list can match only
  // if both reach the same member's record.
  await StoreRequestService.addStore({ token, storeCode: 'SHA003' })
  expect((await storesApi.queryStores({ token })).data.storecodes).toEqual(['SHA003'])
})

test('the member bundle gets stores nearest first, ready for its rules', async () => {
  const { at } = await find('静安寺')
  const { stores = [] } = (await StoreRequestService.searchAllByCityCode({ cityCode: '00010', ...at })).data
  // Besides the order, this checks fields that the member bundle's rules read from a store.
  expect(stores[0]).toMatchObject({ storecode: 'SHA005', bookingInterval: 5, _reminder: { type: 1 } })
})
