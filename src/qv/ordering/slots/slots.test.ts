import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { getInfo } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { setStorageSync } from '@/platform/storage'
import { getThirdUserId } from '@/qv/newOrderList/service/identity'
import { setAppEntryParams } from '@/qv/ordering/core/appEntry'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { dataReset } from '@/qv/ordering/state/dataReset'
import '@/qv/ordering/state/reduxPages'
import { askForCustomer } from './account'
import { privacyHandler } from './leave'
import { appendOrder, buyAgain } from './reopenMenu'

const reopened = vi.spyOn(DataControl, 'resetRouteAndGoPage').mockResolvedValue(undefined)
const asked = vi.spyOn(DataControl, 'openTipLayer').mockResolvedValue()
const placed = (minutesAgo = 0) => ({
  orderType: 1,
  orderId: 'o',
  addressId: 'a',
  storeCode: 's',
  orderDate: Date.now() - minutesAgo * 60_000,
})
const again = { entrance: 'buyAgain', portalType: '' }

beforeEach(async () => {
  setAppEntryParams({})
  asked.mockClear()
  await dataReset()
})

test.each([
  [
    'adding to a carry-out order',
    () => appendOrder({ orderType: 2, orderId: 'o' }),
    { entrance: 'append', orderId: 'o', portalType: 'qvpre_takeout' },
  ],
  ['the dishes', () => buyAgain(placed(), 2), { ...again, orderId: 'o', addressId: '' }],
  ['a fresh order', () => buyAgain(placed(14), 3), { ...again, orderId: 'o', addressId: 'a' }],
  ['an older order', () => buyAgain(placed(15), 3), { ...again, orderId: '', addressId: 'a' }],
  [
    'staying at the address',
    () => buyAgain(placed(), 3, { isDelivery: true }),
    { portalType: '', retentionAddressId: 'a', isFromRetain: 1 },
  ],
  [
    'staying at the store',
    () => buyAgain(placed(), 3, {}),
    { portalType: '', storeCode: 's', isFromRetain: 1 },
  ],
])('the menu is opened again for %s', async (_case, reopen, params) => {
  await reopen()
  expect(reopened).toHaveBeenLastCalledWith('default', params)
})

test('a company customer buys again from the company home, without an address', async () => {
  setAppEntryParams({ sceneType: 'enterprise' })
  await buyAgain(placed(), 3)
  expect(reopened).toHaveBeenLastCalledWith('@/qv/enterprise/home/index', {
    ...again,
    orderId: 'o',
    sceneType: 'enterprise',
  })
})

test.each([
  ['a member', { token: 't' }, 1, 'answered'],
  ['a visitor who fetches the food', null, 2, 'answered'],
  ['a visitor who has it delivered', null, 1, 'asked'],
] as const)('where carry-out needs no member, %s', async (_case, user, saleMode, outcome) => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue(user)
  DataControl.setValues('saleMode', saleMode)
  DataControl.setValues('switchNonMember', true)
  const prompt = new Promise((resolve) => asked.mockImplementation(async () => resolve('asked')))
  expect(await Promise.race([askForCustomer().then(() => 'answered'), prompt])).toBe(outcome)
})

test("the order list is told a partner's id of the customer, and never that of the one before", async () => {
  const getUser = vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 't', thirdId: '9007199254740993' })
  await askForCustomer()
  expect(await getThirdUserId()).toBe('9007199254740993')
  getUser.mockResolvedValue({ token: 'other' })
  await dataReset()
  await askForCustomer()
  expect(await getThirdUserId()).not.toBe('9007199254740993')
})

test.each([
  [{}, '@/qv/enterprise/entry/index', { sceneType: 'enterprise', agree: '0' }],
  [{ sceneType: 'other' }, '@/qv/ordering/menu/disagreePrivacy', { sceneType: 'other' }],
])('declining the privacy policy with %o', (given, page, params) => {
  const redirect = vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined)
  setAppEntryParams({ sceneType: 'enterprise' })
  privacyHandler.onCancelClick(given)
  expect(redirect).toHaveBeenLastCalledWith(page, params)
})

test('the factories come through their slot, and know the customer as last seen', async () => {
  setStorageSync('PC_ME_U', { name: '小林' })
  const { storageCache } = await getInfo<{
    default(): Promise<typeof import('@/qv/ordering/core/factories')>
  }>('qvOrderingSlotFactories')!.default()
  expect(await storageCache.getValue()).toEqual({ name: '小林' })
})
