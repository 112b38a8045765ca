import { beforeEach, describe, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { minute } from '@/common/base-core/utilities/durations'
import { eventCenter } from '@/platform/events'
import { clearStorageSync } from '@/platform/storage'
import { getUserAddress } from '@/qv/address/core/actions'
import { addressLocation } from '@/qv/address/core/addressLocation'
import { handleAppendOrder } from '@/qv/ordering/append/appendMode'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { useCouponByCouponCode as askFor } from '@/qv/ordering/discount/couponService'
import { handleStorePopup } from '@/qv/ordering/menu/start/storeQuestion'
import { onKeepTableware } from '@/qv/ordering/ordering/packing'
import { onGoPay } from '@/qv/ordering/ordering/paying/goPay'
import { createNewAppendOrder } from '@/qv/ordering/services/appendOrder'
import { createNewDeliveryOrder, createNewOrder } from '@/qv/ordering/services/createOrder'
import { setPacking } from '@/qv/ordering/services/menuMealMethod'
import { reCreateOrder } from '@/qv/ordering/services/reCreateOrder'
import { changeAddress } from '@/qv/ordering/services/selection/address'
import { getCurrentAddress, getNearStore, validStore } from '@/qv/ordering/services/selection/lookUps'
import { waitSelfStorePop } from '@/qv/ordering/services/selection/selfStores'
import { changeStore } from '@/qv/ordering/services/selection/store'
import { updateOrderByPre } from '@/qv/ordering/services/start/entryIntents'
import { tellOfPlaceAfter } from '@/qv/ordering/services/start/firstPlace'
import { initService } from '@/qv/ordering/services/start/initService'
import { rememberShopCartProduct } from '@/qv/ordering/services/start/lastCart'
import { setInitialParam } from '@/qv/ordering/services/start/setInitialParam'
import { doSubmitOrder, doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { doExitAppendOrder } from '@/qv/ordering/state/cart/appendActions'
import { confirmCart } from '@/qv/ordering/state/cart/changeCart'
import type { InvalidModalOptions } from '@/qv/ordering/state/cart/invalidItems'
import { getPackingDefault, setPackingDefault } from '@/qv/ordering/state/cart/settlementActions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { doCheckMealMethod } from '@/qv/ordering/state/initial/mealMethod'
import { doSaveSelfStoreFlag, initialData } from '@/qv/ordering/state/initial/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { connectApp } from './testing/connectApp'
import { linkIdOf } from './testing/linkIdOf'
import { popup } from './testing/popup'
import '@/qv/ordering/state/reduxPages'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { ItemChange } from '@/qv/ordering/wire/cart'
import { issue } from './model/offers/issue'
import { findStore } from './model/storeRules'
import { createBackend } from './server'

// The app's own ordering core against the backend, over HTTP.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/qv/ordering/core/loading/OrderingLoading', () => ({ OrderingLoading: () => null }))
vi.mock('@/qv/ordering/ordering/paying/afterSubmit', () => ({
  isStillOnPage: () => true,
  leaveForOrder() {},
  renewCart() {},
}))

vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })
const home = { latitude: 31.23518, longitude: 121.48042 }
let backend = createBackend()

connectApp(server, () => backend)
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
vi.spyOn(layoutService, 'toast').mockImplementation((() => {}) as never)
vi.spyOn(DataControl, 'openTipLayer').mockResolvedValue()
const locate = vi.spyOn(addressLocation, 'getCurrentLatLon')
const getUser = vi.spyOn(baseAuth, 'getUser')
const menuDataDone = vi.fn()
eventCenter.on('ON_INIT_MENU_DATA_DONE', menuDataDone)

function signIn() {
  const { token, member } = backend.model.signIn('13800000001').session
  getUser.mockResolvedValue({ token, su: { userCode: member.userCode, id: member.userCode } })
  return member
}
let member: ReturnType<typeof signIn>

beforeEach(async () => {
  await backend.close()
  backend = createBackend()
  member = signIn()
  locate.mockResolvedValue(home)
  clearStorageSync()
  menuDataDone.mockClear()
})

function open(link: Record<string, unknown> = {}) {
  setInitialParam(link)
  return initService.restart()
}

const wings = linkIdOf('香辣鸡翅')
const change = (...items: ItemChange[]) => store.dispatch(doUpdateCart({ items }))
const cart = () => cartState().cartInfo!
const submit = () => doSubmitOrder({ cartId: cart().id, total: cart().total })
const addressAt = (label: string) => member.addresses.find((address) => address.label === label)!

/** The store of the header, that of the cart, and what the menu shows. */
const shown = () => [
  storeData().currentStore.storeCode,
  cartState().cartInfo?.store.storecode,
  menuState().menuStateType,
]
const orderingAt = (code: string) => [code, code, 'NORMAL']

async function placeOrder(link = {}) {
  await open(link)
  await change({ linkId: wings, quantity: 4 })
  return backend.model.orders.find((await submit()).data!.orderId)!
}

test('start by location, add, change, switch store, submit twice', async () => {
  await open({ label: 'takeout' })
  expect(shown()).toEqual(orderingAt('SHA001'))
  expect(menuDataDone).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ isInitStore: true, dataFromLbs: true }),
  )
  await change({ linkId: wings, quantity: 3 })
  await change({ linkId: wings, quantity: -1 })

  popup('store', () => ({ storeCode: 'SHA003', bookingTime: 0 }))
  await new Promise((onDone) => changeStore('list', {}, { onDone }))
  expect(shown()).toEqual(orderingAt('SHA003'))
  expect(menuState().productCountMap[wings]).toBe(2)

  const before = backend.model.orders.of(member).length
  const total = menuState().totalPriceInfo.priceInfo.originPrice
  const [first, second] = await Promise.all([submit(), submit()])
  expect(second.data?.orderId).toBe(first.data?.orderId)
  expect(backend.model.orders.of(member)).toHaveLength(before + 1)
  const order = backend.model.orders.find(first.data!.orderId)!
  expect(total).toBeGreaterThan(0)
  expect([order.store.code, order.bill.total, first.data?.orderAmount]).toEqual(['SHA003', total, total])
})

test('a delivery moves with its dishes to another address, and is ordered there', async () => {
  await open()
  await change({ linkId: wings, quantity: 4 })
  const address = (await getCurrentAddress(addressAt('公司').id))!
  const { zapStore: _, ...nearestStore } = (await getNearStore({
    mylat: address.latitude,
    mylng: address.longitude,
  }))!
  popup('address', () => ({ address, nearestStore, bookingTime: 0, hasTowTypeStore: true }))
  await changeAddress()
  expect(shown()).toEqual(orderingAt('SHA003'))
  expect(storeData().storeShowInfos.mainTitle).toContain(address.mainAddress)
  const order = backend.model.orders.find((await submit()).data!.orderId)!
  expect([order.kind, order.bill.total]).toEqual(['delivery', cart().total])
})

test('the order under way follows its address through the address book, also when no other is chosen', async () => {
  await open()
  await change({ linkId: wings, quantity: 4 })
  const { id } = storeData().currentAddress
  const inUse = member.addresses.find((address) => address.id === id)!
  popup('address', () => undefined)
  async function afterReadingTheBook() {
    await store.dispatch(getUserAddress())
    await changeAddress()
    return storeData()
  }
  inUse.room = '9号楼101室'
  expect((await afterReadingTheBook()).storeShowInfos.mainTitle).toContain('9号楼101室')
  expect(cart().address?.supplementalAddress).toBe('9号楼101室')
  expect(cart().items).toHaveLength(4)

  // As it was before it is chosen by hand, and once more changed.
  inUse.room = '3号楼602室'
  const address = (await getCurrentAddress(id!))!
  await createNewDeliveryOrder({ address, nearestStore: storeData().currentStore })
  expect(cart().address?.supplementalAddress).toBe('3号楼602室')
  inUse.room = '9号楼101室'
  await afterReadingTheBook()
  expect(cart().address?.supplementalAddress).toBe('9号楼101室')

  member.addresses.splice(0)
  expect((await afterReadingTheBook()).currentAddress.id).toBeUndefined()
})

test.each([
  ['cannot be read', () => backend.trouble.ask('/getCustomerByUserId', { status: 502 }), 1],
  ['has lost the address', () => member.addresses.splice(0), 0],
])('going to pay with an address book that %s', async (_, happen, orders) => {
  await open()
  await change({ linkId: wings, quantity: 4 })
  await store.dispatch(getUserAddress())
  const picker = popup('address', () => undefined, 'settlement')
  const before = backend.model.orders.of(member).length
  happen()
  await onGoPay({}, { checkAgreements: () => true, cartIsSettled: async () => {} })
  await vi.waitFor(() => expect(picker).toHaveBeenCalledTimes(1 - orders))
  expect(backend.model.orders.of(member)).toHaveLength(before + orders)
})

test('the products wait for one reply only', async () => {
  const mend = backend.trouble.ask('/api/v2/menu/*', { delay: 3000 })
  backend.trouble.ask('/api/v2/init/session', { dropped: true })
  const started = open()
  await vi.waitFor(() => expect(menuState().showMenuClassList).not.toHaveLength(0), 2900)
  expect(menuDataDone).not.toHaveBeenCalled()
  mend()
  await started
})

describe('the start', () => {
  test.each([
    ['a store', { storecode: 'SHA003' }, orderingAt('SHA003')],
    ['a scanned code', { storeCode: 'SHA007', entrance: 'scan' }, orderingAt('SHA007')],
    ['an unknown scanned code', { storeCode: 'X', entrance: 'scan' }, [undefined, undefined, 'NO_STORE']],
    ['an unknown store', { storeCode: 'X' }, orderingAt('SHA001')],
    ['a store that can only be booked', { storeCode: 'SHA005' }, ['SHA005', undefined, 'STORE_CLOSING']],
    ['a position at sea', { lat: '30', lon: '130' }, [undefined, undefined, 'NO_STORE']],
    [
      'nonsense',
      { lat: 'x', lon: {}, portalType: 'constructor', entrance: 'append', orderId: 'undefined' },
      orderingAt('SHA001'),
    ],
    ['an order that does not exist', { entrance: 'append', orderId: '1' }, orderingAt('SHA001')],
  ])('by a link with %s', async (_case, link, state) => {
    popup('address', () => undefined)
    await open(link)
    expect(shown()).toEqual(state)
  })

  test('by a link with an address and a time books that time', async () => {
    const time = new Date('2026-06-10T17:00:00').getTime()
    await open({ addressId: addressAt('家').id, time })
    expect([storeData().bookingTime, cart().time.bookingDate]).toEqual([time, time])
    expect(storeData().storeShowInfos.headerSubTip).toContain('16:50~17:10')
  })

  test('without a position needs an address', async () => {
    locate.mockResolvedValue(null)
    for (const link of [{}, { addressId: 'deleted' }]) {
      await open(link)
      expect(menuState().menuStateType).toBe('LOCATION_FAILED')
    }
    await open({ addressId: addressAt('家').id })
    expect(shown()).toEqual(orderingAt('SHA001'))
  })

  test.each([{}, { storeCode: 'SHA001' }])(
    'says so when nothing answers, and can be tried again: %o',
    async (link) => {
      const mend = backend.trouble.ask('/api/v2/*', { dropped: true })
      await open(link)
      expect(menuState().menuStateType).toBe('NETWORK_FAILED')
      mend()
      await initService.restart()
      expect(shown()).toEqual(orderingAt('SHA001'))
    },
  )

  test.each([
    ['the ordinary store', 1, orderingAt('SHA003')],
    ['the ZAP store', 2, orderingAt('SHA008')],
    ['neither', 0, [undefined, undefined, 'MORE_STORE_TYPE']],
  ])('at an address with two stores, choosing %s', async (_case, storeType, state) => {
    popup('address_store', ({ addressStores }: { addressStores: object[] }) =>
      storeType ? { storeType, currentStore: addressStores[storeType - 1] } : undefined,
    )
    await open({ addressId: addressAt('公司').id })
    expect(shown()).toEqual(state)
  })

  test('to buy again goes where the order went, and fills the cart once', async () => {
    const order = await placeOrder({ storeCode: 'SHA007' })
    await open({ entrance: 'buyAgain', orderId: order.id, label: 'delivery' })
    await change({ linkId: wings, quantity: 1 })
    await updateOrderByPre()
    expect(shown()).toEqual(orderingAt('SHA007'))
    expect(DataControl.isDeliveryBrand()).toBe(false)
    expect(menuState().productCountMap[wings]).toBe(5)
  })

  test('to append has the address of the order and an empty cart', async () => {
    const order = await placeOrder()
    backend.model.orders.pay(order, { payType: 'WX', name: '微信支付', amount: order.bill.total })
    order.bookingDate = new Date('2026-06-10T16:00:00').getTime()
    await open({ entrance: 'append', orderId: order.id })
    expect(shown()).toEqual(orderingAt('SHA001'))
    expect(cartState().appendInfo).toMatchObject({ isAppending: true, orderId: order.id })
    expect([storeData().currentAddress.id, cart().total]).toEqual([addressAt('家').id, 0])
    expect([storeData().bookingTime, cart().time.bookingDate]).toEqual([order.bookingDate, order.bookingDate])

    await store.dispatch(doExitAppendOrder())
    await vi.waitFor(() => expect([storeData().bookingTime, cart().time.bookingDate]).toEqual([0, 0]))
  })

  test.each([
    ['is too late keeps the dishes of who had no others', true, 2],
    ['is given up leaves nothing', false, 0],
  ])('to append that %s', async (_case, isTooLate, count) => {
    const order = await placeOrder()
    backend.model.orders.pay(order, { payType: 'WX', name: '微信支付', amount: order.bill.total })
    await open({ entrance: 'append', orderId: order.id })
    await change({ linkId: wings, quantity: 2 })
    await store.dispatch(doExitAppendOrder(isTooLate))
    expect(cartState().appendInfo.isAppending).toBe(false)
    expect(menuState().totalPriceInfo.totalCount).toBe(count)
  })

  test('to append that is too late ends at the own place where the restaurant has closed', async () => {
    const order = await placeOrder({ addressId: addressAt('公司').id, storeCode: 'SHA003' })
    backend.model.orders.pay(order, { payType: 'WX', name: '微信支付', amount: order.bill.total })
    await open({ addressId: addressAt('家').id })
    await createNewAppendOrder({ orderId: order.id })
    await change({ linkId: wings, quantity: 2 })
    order.store.state = 'closed'
    await store.dispatch(doExitAppendOrder(true))
    expect([cart().address?.id, cartState().appendInfo.isAppending]).toEqual([addressAt('家').id, false])
  })

  test('to append can be given up when the restaurant has closed, and goes on with one that is open', async () => {
    const order = await placeOrder()
    backend.model.orders.pay(order, { payType: 'WX', name: '微信支付', amount: order.bill.total })
    await open({ entrance: 'append', orderId: order.id })
    order.store.state = 'closed'
    vi.spyOn(nav, 'redirectTo').mockImplementationOnce((_menu, params) => open(params))
    await handleAppendOrder()
    expect(cartState().appendInfo.isAppending).toBe(false)
    expect(cart()).toMatchObject({ orderType: 1, address: order.address })
    expect(cart().store.storecode).not.toBe(order.store.code)
  })

  test('to append leaves the wish for a bag with every order as it is', async () => {
    const order = await placeOrder()
    backend.model.orders.pay(order, { payType: 'WX', name: '微信支付', amount: order.bill.total })
    setPackingDefault('thermalBag', true)
    await createNewAppendOrder({ orderId: order.id })
    const wishes = { tableware: true, thermalBag: false }
    await onKeepTableware(wishes, true, () => {})
    expect(getPackingDefault('thermalBag')).toBe(true)
    await onKeepTableware(wishes, false, () => {})
    expect(getPackingDefault('thermalBag')).toBeUndefined()
  })

  test('brings back the last cart, unless the customer comes for something else', async () => {
    await open()
    await change({ linkId: wings, quantity: 2 })
    await open()
    await reCreateOrder({})
    expect(menuState().productCountMap[wings]).toBe(2)
    await open({ activityId: '7' })
    expect(menuState().totalPriceInfo.totalCount).toBe(0)
  })

  test('that is slow leaves alone a store that was picked by hand', async () => {
    let find = (_position: typeof home) => {}
    locate.mockReturnValue(new Promise((resolve) => (find = resolve)))
    const started = open({ label: 'takeout' })
    await createNewOrder({ storeInfo: (await validStore('SHA003'))! })
    find(home)
    await started
    expect(shown()).toEqual(orderingAt('SHA003'))
  })

  test.each([
    ['a restaurant', '/store/validStore', () => ({ storeCode: 'SHA002' }), 'delivery'],
    ['an address', '/getNearestStore', () => ({ addressId: addressAt('公司').id, time: 'now' }), 'takeout'],
  ])(
    'that is slow to find %s leaves alone the menu that is opened next',
    async (_case, path, link, label) => {
      const late = { delay: 300, times: 1 }
      backend.trouble.ask(path, late)
      const started = open(link())
      await vi.waitFor(() => expect(backend.trouble.isAhead(late)).toBe(false))
      await open({ label })
      await started
      expect(shown()).toEqual(orderingAt('SHA001'))
    },
  )
})

describe('the last cart', () => {
  const five = new Date('2026-06-10T17:00:00').getTime()
  const goesTo = () => {
    const { store: from, address, time } = cart()
    return [from.storecode, address?.id, time.bookingDate, menuState().productCountMap[wings]]
  }
  async function comeBack(label: string) {
    vi.mocked(layoutService.toast).mockClear()
    await open({ label })
    await rememberShopCartProduct()
  }
  /** Picked by hand, and then filled. */
  async function fill({ code = 'SHA001', to = '', bookingTime = 0 }) {
    await open({ label: to ? 'delivery' : 'takeout' })
    const address = to ? await getCurrentAddress(addressAt(to).id) : undefined
    if (address) {
      const at = { mylat: address.latitude, mylng: address.longitude }
      const nearestStore = (await getNearStore({ ...at, filterStoreCode: code }))!
      await createNewDeliveryOrder({ address, nearestStore, bookingTime })
    } else await createNewOrder({ storeInfo: (await validStore(code))!, bookingTime })
    await change({ linkId: wings, quantity: 4 })
    return goesTo()
  }

  test.each([
    { code: 'SHA011' },
    { code: 'SHA002_K' },
    { code: 'SHA008' },
    { code: 'SHA012', bookingTime: five },
    { code: 'SHA005', bookingTime: five },
    { to: '公司', code: 'SHA003' },
    { to: '公司', code: 'SHA008' },
    { to: '公司', code: 'SHA011', bookingTime: five },
    { to: '家', code: 'SHA012' },
  ])('goes where and when it was to go, after a look at the other menu: %o', async (place) => {
    const chosen = await fill(place)
    await open({ label: place.to ? 'takeout' : 'delivery' })
    await comeBack(place.to ? 'delivery' : 'takeout')
    expect(goesTo()).toEqual(chosen)
    expect(layoutService.toast).not.toHaveBeenCalled()
  })

  test.each([
    ['an address', () => ({ addressId: addressAt('公司').id, label: 'delivery', time: five })],
    ['a restaurant', () => ({ storeCode: 'SHA011', label: 'takeout', time: five })],
    ['a scanned code', () => ({ storeCode: 'SHA002_K', label: 'takeout', entrance: 'scan' })],
  ])('is begun where the link said, also after a look at the other menu: %s', async (_case, linkTo) => {
    const link = linkTo()
    await open(link)
    const named = goesTo()
    await open({ label: link.label === 'takeout' ? 'delivery' : 'takeout' })
    for (const time of ['12:10', '12:20']) {
      setClock(time)
      await comeBack(link.label)
      expect(goesTo()).toEqual(named)
    }
  })

  const empty = () => change({ linkId: wings, quantity: -4 })
  const bookAgain = async () =>
    createNewOrder({ storeInfo: (await validStore('SHA011'))!, bookingTime: five })
  test.each([
    ['once the last one is ordered', submit, 0],
    ['once the last one is emptied, and looked at again', () => empty().then(() => confirmCart({})), 0],
    ['unless it is booked already', () => empty().then(bookAgain), five],
  ])('is followed by one for now, %s', async (_case, end, time) => {
    await fill({ code: 'SHA011', bookingTime: five })
    setPacking('2', { isUserSelect: true })
    store.dispatch(doCheckMealMethod())
    await vi.waitFor(() => expect(cart().packType).toBe('2'))
    setClock('12:20')
    await end()
    await comeBack('takeout')
    const packType = time > 0 ? '2' : '1'
    expect([...goesTo().slice(0, 3), cart().packType]).toEqual(['SHA011', undefined, time, packType])
    expect(initialData().mealMethod.isUserSelect).toBe(time > 0)
  })

  test('is followed by one at an open restaurant, once the last one is booked where only bookings are taken', async () => {
    await fill({ code: 'SHA005', bookingTime: five })
    await submit()
    await comeBack('takeout')
    expect(shown()).toEqual(orderingAt('SHA001'))
    const message = '取餐餐厅已换到人民广场餐厅'
    expect(layoutService.toast).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message }))
    await comeBack('takeout')
    expect(layoutService.toast).not.toHaveBeenCalled()
  })

  test.each([
    ['breakfast tomorrow', { portalType: 'breakfast_cart', booking: '1', time: five }],
    ['another kind of restaurant', { label: 'takeout', includeStypes: '28' }],
  ])('is not begun where a look at %s has led', async (_case, link) => {
    await fill({ code: 'SHA011' })
    await submit()
    await open({ storeCode: 'SHA002', ...link })
    await comeBack('takeout')
    expect(goesTo()).toEqual(['SHA011', undefined, 0, undefined])
  })

  test('goes on the ordinary menu where a breakfast portal has led only with its dishes, and says so', async () => {
    const time = new Date('2026-06-11T08:30:00').getTime()
    await open({ portalType: 'breakfast_cart', booking: '1', storeCode: 'SHA014', time })
    await createNewOrder({ storeInfo: (await validStore('SHA010'))!, bookingTime: time })
    await comeBack('takeout')
    expect(goesTo()).toEqual(['SHA001', undefined, 0, undefined])

    await open({ portalType: 'breakfast_cart', booking: '1', storeCode: 'SHA014', time })
    await change({ linkId: wings, quantity: 4 })
    await comeBack('takeout')
    expect(goesTo()).toEqual(['SHA014', undefined, time, 4])
    const message = '取餐餐厅仍为中山公园餐厅，预约时间仍为明天 08:30'
    expect(layoutService.toast).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message }))
    await comeBack('takeout')
    expect(layoutService.toast).not.toHaveBeenCalled()
  })

  test.each([
    ['for now', 0, () => tellOfPlaceAfter(Date.now() - 20 * minute)],
    ['for later', five, initService.restart],
  ])(
    'is followed by one at the same place, which is told to who has long looked at the order %s',
    async (_case, bookingTime, comeBackToMenu) => {
      await fill({ to: '公司', code: 'SHA003', bookingTime })
      await submit()
      DataControl.setValues('hasOrdered', true)
      setClock('12:20')
      await comeBackToMenu()
      expect(goesTo().slice(0, 3)).toEqual(['SHA003', addressAt('公司').id, 0])
      const message = expect.stringMatching(/^将送至.*陆家嘴环路/)
      expect(layoutService.toast).toHaveBeenLastCalledWith(expect.objectContaining({ message }))
    },
  )

  test('is where it was after a look at an addition to an order that goes elsewhere', async () => {
    await fill({ to: '公司', code: 'SHA003', bookingTime: five })
    const order = backend.model.orders.find((await submit()).data!.orderId)!
    backend.model.orders.pay(order, { payType: 'WX', name: '微信支付', amount: order.bill.total })
    setClock('12:20')
    await comeBack('delivery')
    const before = goesTo()
    await createNewAppendOrder({ orderId: order.id })
    expect(cart().address?.id).toBe(addressAt('公司').id)
    await store.dispatch(doExitAppendOrder())
    expect(goesTo()).toEqual(before)
  })

  function close(code: string): void {
    findStore(backend.model, code)!.state = 'closed'
  }
  const moveAway = () => void locate.mockResolvedValue({ latitude: 31.19, longitude: 121.43 })
  function travel() {
    moveAway()
    setClock('12:20')
  }
  const setClock = (time: string) => void vi.setSystemTime(new Date(`2026-06-10T${time}`))
  beforeEach(() => setClock('12:00'))

  test.each<[string, { to?: string; bookingTime?: number }, () => void, string | RegExp]>([
    ['the restaurant has closed', {}, () => close('SHA011'), '取餐餐厅已换到人民广场餐厅'],
    ['its store has closed', { to: '家' }, () => close('SHA011'), '已换到人民广场餐厅为您配送'],
    ['the address is deleted', { to: '公司' }, () => member.addresses.pop(), /^收货地址已换到.*福州路/],
    ['the time has passed', { bookingTime: five }, () => setClock('17:10'), '未沿用原预约时间，改为现在取餐'],
    ['it was left hours ago', { to: '公司' }, () => setClock('18:00'), /^收货地址已换到.*福州路/],
    ['the customer is elsewhere', { to: '公司' }, travel, /^将送至.*陆家嘴环路/],
    ['it was booked an hour ago', { bookingTime: five }, () => setClock('13:01'), '预约时间仍为今天 17:00'],
  ])('says where it goes now when %s', async (_case, place, happen, told) => {
    await fill({ code: 'SHA011', ...place })
    happen()
    await comeBack(place.to ? 'delivery' : 'takeout')
    const message = typeof told === 'string' ? told : expect.stringMatching(told)
    expect(layoutService.toast).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message }))
  })

  test('says where it goes once to who looks at it again and again, and soon to who is elsewhere', async () => {
    await fill({ to: '公司', code: 'SHA003', bookingTime: five })
    const isTold = async (time: string) => {
      setClock(time)
      await comeBack('delivery')
      return vi.mocked(layoutService.toast).mock.calls.length > 0
    }
    for (const time of ['12:20', '12:50', '13:20']) expect(await isTold(time)).toBe(false)
    moveAway()
    expect([await isTold('13:40'), await isTold('14:00')]).toEqual([true, false])
  })

  test('waits for the plain menu while a coupon begins another one, here and for now', async () => {
    const chosen = await fill({ to: '公司', code: 'SHA003', bookingTime: five })
    setClock('12:20')
    await open({ label: 'delivery', activityId: '7' })
    expect(goesTo()).toEqual(['SHA001', addressAt('家').id, 0, undefined])
    const message = expect.stringMatching(/^收货地址已换到.*福州路/)
    expect(layoutService.toast).toHaveBeenLastCalledWith(expect.objectContaining({ message }))
    await comeBack('delivery')
    expect(goesTo()).toEqual(chosen)

    // Hours later nobody expects that.
    setClock('20:10')
    vi.mocked(layoutService.toast).mockClear()
    await open({ label: 'delivery', activityId: '7' })
    expect(goesTo()).toEqual(['SHA001', addressAt('家').id, 0, undefined])
    expect(layoutService.toast).not.toHaveBeenCalledWith(expect.objectContaining({ message }))
  })

  test('has its restaurant confirmed once where that is far away by now', async () => {
    await fill({ code: 'SHA011' })
    const asks = async () => {
      await comeBack('takeout')
      return menuDataDone.mock.lastCall?.[0].dataFromLbs
    }
    expect(await asks()).toBe(false)
    moveAway()
    expect([await asks(), goesTo()[0]]).toEqual([true, 'SHA011'])
    expect(await asks()).toBe(true)
    void handleStorePopup()
    vi.mocked(DataControl.openTipLayer).mock.lastCall?.[0].btnArr?.at(-1)?.handler?.()
    expect(await asks()).toBe(false)
    await change({ linkId: wings, quantity: 1 })
    expect(await asks()).toBe(false)
    await submit()
    expect([await asks(), goesTo()[0]]).toEqual([false, 'SHA011'])
    await change({ linkId: wings, quantity: 1 })
    locate.mockResolvedValue({ latitude: 32.04, longitude: 118.78 })
    expect([await asks(), goesTo()[0]]).toEqual([true, 'SHA011'])
  })

  test("is nobody else's, nor is its place", async () => {
    await fill({ code: 'SHA011' })
    const { token, member: other } = backend.model.signIn('13800000002').session
    getUser.mockResolvedValue({ token, su: { userCode: other.userCode, id: other.userCode } })
    await comeBack('takeout')
    expect(goesTo()).toEqual(['SHA001', undefined, 0, undefined])
  })
})

test('of two store changes that overtake each other, header and cart show the same', async () => {
  await open({ label: 'takeout' })
  const [slow, quick] = await Promise.all([validStore('SHA003'), validStore('SHA007')])
  backend.trouble.ask('/cart/create', { delay: 150, times: 1 })
  await Promise.all([createNewOrder({ storeInfo: slow! }), createNewOrder({ storeInfo: quick! })])
  const [inHeader] = shown()
  await change({ linkId: wings, quantity: 1 })
  expect(shown()).toEqual(orderingAt(inHeader!))
})

test('the menu waits while another store of the address is picked, and the remembered cart goes there', async () => {
  Object.assign(findStore(backend.model, 'SHA007')!, { ...home, format: 'burger' })
  await open()
  await change({ linkId: wings, quantity: 1 })
  const left = storeData().currentStore
  const other = left.storeCode === 'SHA007' ? 'SHA001' : 'SHA007'
  const opened = popup('address_self', async () => ({
    nearestStore: await getNearStore({ mylat: home.latitude, mylng: home.longitude, filterStoreCode: other }),
  }))
  await DataControl.getValue('selfStoreAbPromise')
  store.dispatch(doSaveSelfStoreFlag('1'))
  await waitSelfStorePop()
  expect(opened).toHaveBeenCalledOnce()
  await reCreateOrder({ store: left })
  expect(shown()).toEqual(orderingAt(other))
})

test.each([
  ['换回原时间', true, ['元气早餐盘', '香辣鸡翅']],
  ['确认', false, ['香辣鸡翅']],
])('a time at which a dish is not sold: %s', async (title, isBack, dishes) => {
  function openAction({ buttons, onClose }: InvalidModalOptions) {
    buttons.find((button) => button.title === title)!.handler?.()
    onClose?.()
  }
  await open({ label: 'takeout' })
  const morning = new Date('2026-06-11T08:30:00').getTime()
  const bookFor = (bookingTime: number) =>
    createNewOrder({ storeInfo: storeData().currentStore, bookingTime })
  await bookFor(morning)
  await change({ linkId: linkIdOf('元气早餐盘'), quantity: 1 }, { linkId: wings, quantity: 4 })
  const { code } = issue(member, 'G1004', backend.model.now())
  await askFor(code)
  const layers = vi.spyOn(DataControl, 'getLayer').mockReturnValue({ openAction } as never)
  // The line goes for a while; the choice is then still there.
  backend.trouble.ask('/cart/reCreate', { dropped: true, times: 2 })
  await bookFor(0)
  layers.mockRestore()
  const food = cart().items.filter(({ lineKind }) => lineKind === 'food')
  expect(food.map(({ nameCN }) => nameCN)).toEqual(dishes)
  expect(cart().usedCouponDetails).toHaveLength(isBack ? 1 : 0)
  expect([cart().time.bookingDate, storeData().bookingTime]).toEqual(isBack ? [morning, morning] : [0, 0])
})

test('another way of packing reaches the cart, which stays the one that can be ordered', async () => {
  await open({ label: 'takeout' })
  await change({ linkId: wings, quantity: 2 })
  setPacking('2', { isUserSelect: true })
  expect(store.dispatch(doCheckMealMethod())).toBe(false)
  await vi.waitFor(() => expect(cart().packType).toBe('2'))
  expect((await submit()).data?.orderAmount).toBe(cart().total)
})
