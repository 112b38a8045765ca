/*
 * Places orders through the app's own ordering code against a backend running in the test, then
 * compares what the page said with what that backend stored. Each way in signs a member in, gives
 * the app a store, an address or an enterprise, and restarts the ordering service; the test then
 * sets time, dishes and packing, and pays. The backend is created once and shared by all tests, so
 * orders and changed addresses outlive the test that made them, while the app's state is reset
 * before each one.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { clearStorageSync } from '@/platform/storage'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { addressLines } from '@/qv/address/services/addressUtils'
import { clearMenuCache } from '@/qv/enterprise/home/companyVisit'
import { communityCode } from '@/qv/enterprise/home/params'
import { bindActions } from '@/qv/enterprise/state/actions'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getUserInfoWithApiLogin } from '@/qv/ordering/core/orderingLogin'
import { onChangePackType } from '@/qv/ordering/ordering/packing'
import { leaveForOrder } from '@/qv/ordering/ordering/paying/afterSubmit'
import { onGoPay } from '@/qv/ordering/ordering/paying/goPay'
import {
  selectAddressBookingTime,
  selectStoreBookingTime,
} from '@/qv/ordering/services/selection/bookingTime'
import { changeStore } from '@/qv/ordering/services/selection/store'
import { initService } from '@/qv/ordering/services/start/initService'
import { setInitialParam } from '@/qv/ordering/services/start/setInitialParam'
import { doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { safe_validStore } from '@/qv/stores/core/safeValidStore'
import { selectionOf, settleSelection } from '@/qv/stores/picker/selection'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { linkIdOf } from './testing/linkIdOf'
import { popup } from './testing/popup'
import '@/qv/ordering/state/reduxPages'
import { storeData } from '@/qv/ordering/state/store/slice'

// Every sort of order is placed once with the app's own code: what the page says is what the order holds.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/qv/ordering/core/loading/OrderingLoading', () => ({ OrderingLoading: () => null }))
// The spy in place of leaveForOrder() is where the tests learn the order's id: orderHolds() reads
// it from the last call, and a payment that was held back shows as no call.
vi.mock('@/qv/ordering/ordering/paying/afterSubmit', () => ({
  isStillOnPage: () => true,
  leaveForOrder: vi.fn(),
  renewCart() {},
}))

/**
 * Takes day and time within June 2026, read in the local time zone because the string has no
 * offset: '10T19:00' is 19:00 on the 10th, two hours after the start of the faked clock.
 */
const at = (time: string) => new Date(`2026-06-${time}`).getTime()
// Only Date is faked, so real timers still fire while requests are awaited, and the faked clock
// keeps moving with real time. It is set before createBackend(), so dates read from there on
// belong to this day.
vi.useFakeTimers({ toFake: ['Date'], now: at('10T17:00'), shouldAdvanceTime: true })
const backend = createBackend()
connectApp(server, () => backend)
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
vi.spyOn(layoutService, 'toast').mockImplementation((() => {}) as never)
vi.spyOn(DataControl, 'openTipLayer').mockResolvedValue()
vi.spyOn(addressLocation, 'getCurrentLatLon').mockResolvedValue({ latitude: 31.23518, longitude: 121.48042 })
const getUser = vi.spyOn(baseAuth, 'getUser')

/**
 * The backend opens the session first and getUser() is made to return its token; only then can the
 * app's own login run as this member. The mocked user stays until the next sign-in. Callers get
 * the backend's member, whose addresses they may read.
 */
async function signIn(phone: string) {
  const { token, member } = backend.model.signIn(phone).session
  getUser.mockResolvedValue({ token, su: { userCode: member.userCode, id: member.userCode } })
  await getUserInfoWithApiLogin()
  return member
}

// Resets the app's side alone. Clearing the spy matters as well: otherwise lastCall could still
// name an order of the test before.
beforeEach(() => {
  clearStorageSync()
  DataControl.resetStoreValues()
  bindActions.resetEnterpriseData()
  vi.mocked(leaveForOrder).mockClear()
})

/**
 * The link has to be set between the sign-in and the restart, so that the restart finds both the
 * member and the parameters in place.
 */
async function open(link: Record<string, unknown>) {
  await signIn('13800000001')
  setInitialParam(link)
  await initService.restart()
}

const byLink = (storeCode: string) => open({ storeCode })
const byScan = (storeCode: string) => open({ storeCode, entrance: 'scan' })
/**
 * Opens without a store and picks one as the list would. The part before "_" names the parent:
 * 'SHA002_K' is looked up as 'SHA002' and then selected within it, while 'SHA001' is its own
 * parent. The popup's answer must be ready before changeStore(), and the promise resolves only
 * through onDone.
 */
async function byList(storeCode: string) {
  await open({ label: 'takeout' })
  const parent = await safe_validStore(storeCode.split('_')[0])
  const settled = await settleSelection(selectionOf(parent!, storeCode), {})
  popup('store', () => settled!.data)
  await new Promise((onDone) => changeStore('list', {}, { onDone }))
}

/**
 * storeType counts from 1 and addressStores from 0, so 2 takes the second store offered for the
 * address. The answer is registered before open(), since the question can come up during the
 * restart. The first sign-in serves to find the address's id by its label.
 */
async function toAddress(label: string, storeType = 1) {
  const { addresses } = await signIn('13800000001')
  popup('address_store', ({ addressStores }: { addressStores: object[] }) => ({
    storeType,
    currentStore: addressStores[storeType - 1],
  }))
  await open({ addressId: addresses.find((address) => address.label === label)!.id })
}
const fromZap = (label: string) => toAddress(label, 2)
/**
 * No link is opened here: the destination is put into the enterprise state step by step, and the
 * restart comes last so that it starts from the finished selection.
 */
async function toCompany() {
  await signIn('13800000003')
  await bindActions.doAuthUserForEnterprise()
  await bindActions.setEnterpriseNearestStore()
  bindActions.doSetSelectEnterprise({ bookingTime: 0 })
  clearMenuCache()
  await initService.restart()
}
/**
 * The first refresh has to supply selectedAddress, which the next line takes for granted. The
 * address is then saved with store SHA003 and the list fetched again, so that the restart works
 * with the saved version.
 */
async function toCommunity() {
  await signIn('13800000004')
  bindActions.setEnterpriseData({ isCommunity: true })
  await bindActions.getEnterpriseInfoByCode({ enterpriseCode: communityCode() })
  await bindActions.refreshTrialAddressList()
  const { addressId, ...address } = getEnterpriseState().selectedAddress!
  await bindActions.doSaveTrialAddress({ ...address, addressId, storeCode: 'SHA003' })
  await bindActions.refreshTrialAddressList(true, true)
  clearMenuCache()
  await initService.restart()
}

/**
 * Zero stands for no booked time; being falsy, it also makes the table test skip chooseTime().
 */
const now = 0
const [tonight, tomorrowNoon] = [at('10T19:00'), at('11T12:00')]
const [packed, atCounter] = ['1', '2']
const [home, office] = ['黄浦区福州路390号锦福苑3号楼602室', '浦东新区陆家嘴环路1366号21层2106室']

/** Where and when, in the words of the page; and the store that has the order. */
function pageSays() {
  // The five entries stand in the same order as those of orderHolds(), because the two lists are
  // compared whole.
  const { storeShowInfos, currentStore, bookingTime } = storeData()
  const { mainTitle, headerSubTipSettlement } = storeShowInfos
  const { packType } = cartState().cartInfo!
  return [mainTitle, headerSubTipSettlement, currentStore.storename, bookingTime, packType]
}

/**
 * An order without an address is one for the store, so the store's name and address take the place
 * of the two address lines. Throws when no order was placed, as lastCall is then undefined.
 */
function orderHolds() {
  const [, { orderId }] = vi.mocked(leaveForOrder).mock.lastCall!
  const { address, store: from, bookingDate, packType } = backend.model.orders.find(orderId)!
  const where = address ? addressLines(address) : [from.name, from.address]
  return [...where, from.name, bookingDate, packType]
}

const addDishes = () =>
  store.dispatch(doUpdateCart({ items: [{ linkId: linkIdOf('香辣鸡翅'), quantity: 4 }] }))
/**
 * Agreements count as accepted and the cart as settled, so neither holds the payment up.
 */
const pay = () => onGoPay({}, { checkAgreements: () => true, cartIsSettled: async () => {} })

/**
 * Delivery and store orders differ in both the popup and the function that opens it, so the two
 * are chosen by the same flag. Handing back the current store keeps the choice to the time alone.
 */
function chooseTime(bookingTime: number) {
  const isDelivery = DataControl.isDeliveryBrand()
  const choice = { bookingTime, nearestStore: storeData().currentStore }
  popup(isDelivery ? 'address_time' : 'store_time', () => choice)
  return (isDelivery ? selectAddressBookingTime : selectStoreBookingTime)()
}

test.each([
  ['人民广场餐厅', byList, 'SHA001', now, packed],
  ['徐家汇甜品站', byList, 'SHA002_K', now, packed],
  ['徐家汇甜品站', byList, 'SHA002_K', tonight, atCounter],
  ['徐家汇甜品站', byLink, 'SHA002_K', now, atCounter],
  ['夫子庙甜品站', byScan, 'NKG002_K', tonight, packed],
  ['静安寺餐厅', byLink, 'SHA005', tonight, packed],
  ['张江实验餐厅', byScan, 'SHA007', now, atCounter],
  ['ZAP陆家嘴滨江店', byList, 'SHA008', tonight, packed],
  ['汉堡工坊大悦里店', byLink, 'SHA012', now, packed],
  ['烤串小馆打浦桥店', byScan, 'SHA013', now, packed],
  [home, toAddress, '家', now, packed],
  [home, toAddress, '家', tonight, packed],
  [office, toAddress, '公司', tonight, packed],
  [office, fromZap, '公司', now, packed],
  ['浦东新区陆家嘴环路1366号21层前台', toCompany, '', now, packed],
  ['浦东新区陆家嘴环路1366号21层前台', toCompany, '', tomorrowNoon, packed],
  ['陆家嘴滨江花园6号楼1101室', toCommunity, '', tonight, packed],
] as const)('%s, %o %s, %i, packed %s', async (place, go, name, bookingTime, packType) => {
  await go(name)
  if (bookingTime) await chooseTime(bookingTime)
  await addDishes()
  await onChangePackType(packType)
  // Read before paying, so the order is held against what the customer saw, not against anything
  // the payment may have changed.
  const said = pageSays()
  await pay()
  // The row fixes title, time and packing; the subtitle and the store's name need only be present
  // here, and the next line matches them with the order.
  expect(said).toEqual([place, expect.anything(), expect.anything(), bookingTime, packType])
  expect(orderHolds()).toEqual(said)
})

test.each([
  ['9号楼101室', 'can'],
  ['8号楼302室', 'cannot'],
])(
  'a room that was changed on another phone, %s, stands on the page before it is ordered to; the book %s be read',
  async (room, canBeRead) => {
    await toAddress('家')
    await addDishes()
    // Changes the backend's record behind the app's back, after the page has loaded the old room.
    // The change stays for later tests, so the table above, which expects room 602, has to run
    // first.
    const address = backend.model.members.find('13800000001')!.addresses[0]
    address.room = room
    // What ask() returns is run when the test finishes, so the 502 does not reach into the next
    // test.
    if (canBeRead === 'cannot') onTestFinished(backend.trouble.ask('/getCustomerByUserId', { status: 502 }))
    await chooseTime(tonight)
    // The first payment must not end in an order: it brings the new room onto the page, and only
    // the second one orders. The wait allows for the page changing after onGoPay() has resolved.
    await pay()
    expect(leaveForOrder).not.toHaveBeenCalled()
    await vi.waitFor(() => expect(pageSays()[0]).toContain(room))
    await pay()
    expect(orderHolds()).toEqual(pageSays())
  },
)

test.each([
  ['徐家汇甜品站', byLink, 'SHA002_K', 'takeout'],
  ['黄浦区福州路390号锦福苑7号楼501室', toAddress, '家', 'delivery'],
] as const)('who buys again goes to %s, where the place is now', async (place, go, name, label) => {
  // The first order is placed with the old room and the room is changed afterwards, so the
  // delivery row passes only if buying again takes the member's present address instead of the one
  // kept in the order.
  await go(name)
  await addDishes()
  await pay()
  const [, { orderId }] = vi.mocked(leaveForOrder).mock.lastCall!
  backend.model.members.find('13800000001')!.addresses[0].room = '7号楼501室'
  await open({ entrance: 'buyAgain', orderId, label })
  expect(pageSays()[0]).toBe(place)
  await pay()
  expect(orderHolds()).toEqual(pageSays())
})
