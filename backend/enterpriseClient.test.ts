import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { day, hour } from '@/common/base-core/utilities/durations'
import { eventCenter } from '@/platform/events'
import { clearStorageSync } from '@/platform/storage'
import '@/qv/ordering/state/reduxPages'
import { clearMenuCache } from '@/qv/enterprise/home/companyVisit'
import { bindActions } from '@/qv/enterprise/state/actions'
import { becomeEmployee } from '@/qv/enterprise/state/becomeEmployee'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getUserInfoWithApiLogin } from '@/qv/ordering/core/orderingLogin'
import { createNewDeliveryOrder } from '@/qv/ordering/services/createOrder'
import { initService } from '@/qv/ordering/services/start/initService'
import { setInitialParam } from '@/qv/ordering/services/start/setInitialParam'
import { doSubmitOrder, doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { readRememberedCart } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { linkIdOf } from './testing/linkIdOf'
import type { Trouble } from './trouble'

// The company's pages and its cart against the backend, over HTTP.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/qv/ordering/core/loading/OrderingLoading', () => ({ OrderingLoading: () => null }))
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })
let backend = createBackend()
connectApp(server, () => backend)
for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
const toast = vi.spyOn(layoutService, 'toast').mockImplementation((() => {}) as never)
vi.spyOn(DataControl, 'openTipLayer').mockResolvedValue()
const getUser = vi.spyOn(baseAuth, 'getUser')

function hostLogin(phone: string) {
  const { token, member } = backend.model.signIn(phone).session
  const user = { token, su: { userCode: member.userCode, id: member.userCode } }
  getUser.mockResolvedValue(user)
  return { user, member }
}

async function signIn(phone: string) {
  const { member } = hostLogin(phone)
  await getUserInfoWithApiLogin()
  return member
}

beforeEach(async () => {
  await backend.close()
  backend = createBackend()
  clearStorageSync()
  DataControl.resetStoreValues()
  bindActions.resetEnterpriseData()
  toast.mockClear()
})

const employee = '13800000003'
const outsider = '13800000001'
const wings = linkIdOf('香辣鸡翅')
const cart = () => cartState().cartInfo!
const submit = () => doSubmitOrder({ cartId: cart().id, total: cart().total })

test('only the service says who belongs to no company; a failure and a lost answer say nothing', async () => {
  await signIn(employee)
  await bindActions.doAuthUserForEnterprise()
  expect(getEnterpriseState()).toMatchObject({
    bindStatus: true,
    selectEnterprise: { enterpriseCode: 'ENT10001' },
  })

  const troubles: Trouble[] = [{ error: { code: '5', message: '系统繁忙' } }, { dropped: true }]
  for (const trouble of troubles) {
    backend.trouble.ask('/user/auth', { ...trouble, times: 1 })
    await bindActions.doAuthUserForEnterprise()
    expect(getEnterpriseState().bindStatus).toBe(true)
  }
  await signIn(outsider)
  expect(await bindActions.doAuthUserForEnterprise()).toMatchObject({ code: 103 })
  expect(getEnterpriseState()).toMatchObject({ bindStatus: false, selectEnterprise: null })
})

test('who signs in next sees nothing of the company before', async () => {
  await signIn(employee)
  await bindActions.doAuthUserForEnterprise()
  await bindActions.setEnterpriseNearestStore()
  bindActions.setEnterpriseCmsData({ notice: '午间订单较多' })
  await signIn(outsider)
  expect(getEnterpriseState()).toMatchObject({
    bindStatus: false,
    enterpriseInfo: null,
    selectEnterprise: null,
    cmsData: { notice: '午间订单较多' },
  })
})

test('an address that was chosen while the restaurant was looked up stays', async () => {
  await signIn(employee)
  await bindActions.doAuthUserForEnterprise()
  const address = getEnterpriseState().enterpriseInfo?.addressList?.[1]
  const late = { delay: 300, times: 1 }
  backend.trouble.ask('/store/lbsStore', late)
  const lookedUp = bindActions.setEnterpriseNearestStore()
  await vi.waitFor(() => expect(backend.trouble.isAhead(late)).toBe(false))
  await bindActions.setEnterpriseNearestStore({}, { address })
  await lookedUp
  expect(getEnterpriseState().selectEnterprise).toMatchObject({
    selectedAddress: { id: address?.id },
    currentNearestStore: { store: { storename: '人民广场餐厅' } },
  })
})

test.each([
  ['an unknown company', { enterpriseCode: 'ENT99999' }, '没有找到该企业，请核对后再试'],
  ['an old address', { enterpriseCode: 'ENT10001', addressId: 'gone' }, '邀请已失效，请联系同事重新邀请'],
])('an invitation to %s joins nobody', async (_case, params, message) => {
  const member = await signIn(outsider)
  expect(await bindActions.bindEnterprise({ ...params, bindSource: 2 })).toMatchObject({ message })
  expect(getEnterpriseState().bindStatus).toBe(false)
  expect(backend.model.companies.companyOf(member)).toBeUndefined()
})

test.each<Trouble>([{ unreadable: true }, { status: 502 }, { dropped: true }])(
  'without an answer, %j, who wants to join is not refused and may try again',
  async (trouble) => {
    await signIn(outsider)
    backend.trouble.ask('/user/bind', { ...trouble, times: 1 })
    const join = () => becomeEmployee({ enterpriseCode: 'ENT10001' })
    expect(await join()).toMatchObject({ isJoined: false, isRefused: false })
    expect(await join()).toMatchObject({ isJoined: true })
  },
)

test('who has to sign in anew joins all the same', async () => {
  const member = await signIn(outsider)
  vi.spyOn(baseAuth, 'logout').mockResolvedValue(undefined as never)
  const login = vi.spyOn(baseAuth, 'login').mockImplementation(async () => hostLogin(outsider).user)
  backend.trouble.ask('/user/bind', { expired: true, times: 1 })
  expect(await bindActions.bindEnterprise({ enterpriseCode: 'ENT10001' })).toMatchObject({ code: 0 })
  expect(login).toHaveBeenCalledOnce()
  expect(backend.model.companies.companyOf(member)?.code).toBe('ENT10001')
})

test('the allowance is given once, and stays with the employer', async () => {
  const member = await signIn(outsider)
  const balance = async () => {
    await bindActions.getMealSubsidyBalance()
    return getEnterpriseState().mealSubsidyBalance?.balance
  }
  await bindActions.bindEnterprise({ enterpriseCode: 'ENT10001' })
  expect(await balance()).toBe(3000)
  backend.model.payments.wallet(member).mealAllowance = 1000
  const left = vi.fn()
  eventCenter.addEventListener('UNBIND_ENTERPRISE', left)
  backend.trouble.ask('/user/unbind', { error: { code: '5' }, times: 1 })
  await bindActions.unbindEnterprise()
  expect(left).not.toHaveBeenCalled()
  await bindActions.unbindEnterprise()
  expect(left).toHaveBeenCalledOnce()
  expect(await balance()).toBe(0)
  await bindActions.bindEnterprise({ enterpriseCode: 'ENT10001' })
  expect(await balance()).toBe(1000)
})

/** As the home page does it: company, address, store and time, and then the menu's start. */
async function enterMenu() {
  await bindActions.doAuthUserForEnterprise()
  await bindActions.setEnterpriseNearestStore()
  bindActions.doSetSelectEnterprise({ bookingTime: 0 })
  clearMenuCache()
  await initService.restart()
}

test('a company visit keeps its place through a new time and a lost cart, and is ordered for the company', async () => {
  const member = await signIn(employee)
  await enterMenu()
  expect(menuState().menuStateType).toBe('NORMAL')
  await store.dispatch(doUpdateCart({ items: [{ linkId: wings, quantity: 4 }] }))

  const bookingTime = new Date('2026-06-10T14:00:00').getTime()
  const { currentAddress: address, currentStore: nearestStore } = storeData()
  await createNewDeliveryOrder({ address, nearestStore, bookingTime })
  expect(cart().time.bookingDate).toBe(bookingTime)

  for (const visit of [backend.model.visits.resume(store.getState().initial_data.sessionId)!])
    visit.cart = undefined
  await store.dispatch(doUpdateCart({ items: [{ linkId: wings, quantity: 1 }] }))
  const { data } = await submit()
  expect(backend.model.orders.find(data!.orderId)).toMatchObject({
    member,
    company: { code: 'ENT10001' },
    address: { id: 'ENT10001-1' },
    bookingDate: bookingTime,
    bill: { lines: [{ quantity: 5 }] },
  })
})

test('company and private orders do not mix: neither their carts nor their addresses', async () => {
  const member = await signIn(employee)
  await enterMenu()
  await store.dispatch(doUpdateCart({ items: [{ linkId: wings, quantity: 4 }] }))

  setInitialParam({ label: 'delivery', addressId: member.addresses[2].id, time: 0 })
  expect([DataControl.isEnterprise(), readRememberedCart().cartItems]).toEqual([false, []])
  await initService.restart()
  expect(cart().address?.id).toBe(member.addresses[2].id)

  await enterMenu()
  expect(readRememberedCart().cartItems).toMatchObject([{ linkId: wings, quantity: 4 }])
  // What colleagues eat is not brought to the customer's home.
  bindActions.setEnterpriseData({ isCommunity: true })
  clearMenuCache()
  expect([DataControl.isEnterprise(), readRememberedCart().cartItems]).toEqual([true, []])
})

test('who has left the company meanwhile cannot order for it any more', async () => {
  const member = await signIn(employee)
  await enterMenu()
  await store.dispatch(doUpdateCart({ items: [{ linkId: wings, quantity: 4 }] }))
  backend.model.companies.leave(member)
  expect(await submit()).toMatchObject({ msg: '您已不是云帆科技有限公司的成员，请重新下单' })
})

test("a community's only address becomes the default, and asks which kind of store is to deliver", async () => {
  const member = await signIn('13800000004')
  bindActions.setEnterpriseData({ isCommunity: true })
  backend.model.companies.makeDefault(member, 'none')
  await bindActions.refreshTrialAddressList()
  expect(getEnterpriseState().selectedAddress).toMatchObject({ isDefault: 1, mainAddress: '陆家嘴滨江花园' })
  expect(backend.model.companies.addressesInCommunity(member)).toMatchObject([{ isDefault: 1 }])

  await bindActions.loadCommunityStore('nowhere')
  expect(getEnterpriseState()).toMatchObject({ communityHasTowTypeStore: true, communityCurrentStore: {} })
  const { addressId, ...address } = getEnterpriseState().selectedAddress!
  await bindActions.doSaveTrialAddress({ ...address, addressId, storeCode: 'SHA003' })
  await bindActions.refreshTrialAddressList(true, true)
  expect(getEnterpriseState()).toMatchObject({
    communityHasTowTypeStore: false,
    communityCurrentStore: { enableBooking: true, currentStore: { storeCode: 'SHA003' } },
  })
  expect(getEnterpriseState().communityBookingTime).toBeGreaterThan(Date.now())

  const { communityCurrentStore } = getEnterpriseState()
  await bindActions.doSaveTrialAddress({
    ...getEnterpriseState().selectedAddress!,
    supplementalAddress: '9号楼',
  })
  await bindActions.refreshTrialAddressList(true, true)
  expect(getEnterpriseState()).toMatchObject({ selectedAddress: { supplementalAddress: '9号楼' } })
  expect(getEnterpriseState().communityCurrentStore).toBe(communityCurrentStore)
})

test('a change of the addresses whose answer is lost counts once, and one that never arrived is none', async () => {
  const member = await signIn('13800000004')
  await bindActions.refreshTrialAddressList()
  const { addressId: _, ...home } = getEnterpriseState().trialAddressList[0]
  const lose = (path: string) => backend.trouble.ask(path, { lost: true, times: 1 })

  backend.trouble.ask('/address/saveTrial', { dropped: true, times: 1 })
  expect((await bindActions.doSaveTrialAddress({ ...home, name: '林晓' })).code).toBeUndefined()
  lose('/address/saveTrial')
  expect((await bindActions.doSaveTrialAddress({ ...home, name: '林晓' })).code).toBe(0)
  const [, added] = backend.model.companies.addressesInCommunity(member)

  lose('/address/saveDefault')
  expect((await bindActions.setDefaultTrialAddress(added)).code).toBe(0)
  expect(getEnterpriseState().selectedAddress?.addressId).toBe(added.addressId)
  lose('/address/deleteTrial')
  expect((await bindActions.deleteTrialAddress(added)).code).toBe(0)
  expect(getEnterpriseState().trialAddressList).toHaveLength(1)
})

test("a community's store is read anew when its record has grown old, and the time stays while it can", async () => {
  await signIn('13800000004')
  bindActions.setEnterpriseData({ isCommunity: true })
  await bindActions.refreshTrialAddressList()
  const { addressId, ...address } = getEnterpriseState().selectedAddress!
  await bindActions.doSaveTrialAddress({ ...address, addressId, storeCode: 'SHA003' })
  await bindActions.refreshTrialAddressList(true, true)
  const { communityBookingTime: earliest, communityCurrentStore } = getEnterpriseState()
  const later = earliest + 3 * hour
  bindActions.doSetSelectEnterprise({ bookingTime: later })

  await bindActions.refreshCommunityStore()
  expect(getEnterpriseState().communityCurrentStore.currentStore).not.toBe(communityCurrentStore.currentStore)
  expect(getEnterpriseState().selectEnterprise?.bookingTime).toBe(later)

  bindActions.doSetSelectEnterprise({ bookingTime: earliest - day })
  await bindActions.refreshCommunityStore()
  expect(getEnterpriseState().selectEnterprise?.bookingTime).toBeGreaterThanOrEqual(earliest)
})
