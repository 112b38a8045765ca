import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { oru } from '@/common/base-core/oru'
import { setWallet, wallet } from './state'
import { toTabs } from './tabs'
import { walletApi } from './WalletApi'
import {
  enterWallet,
  getUser,
  initialize,
  selectFilterTag,
  showArrival,
  switchBrandTab,
} from './walletService'
import type { AvailableCoupons } from './wire'

const line = (couponSubBrand: string) => ({
  id: couponSubBrand,
  title: couponSubBrand,
  couponBrand: '003',
  couponSubBrand,
  brand: 'QV',
})
/** The wallet reads them once. Another brand's shows only where the member can be signed in at it. */
const lines = [
  { ...line('ZDK'), couponBrand: '001', brand: 'ZDK', alwaysShow: true },
  ...['QVDI', 'QZAP', 'QVBG'].map(line),
]
const listOf = (subBrandId: string): AvailableCoupons => ({
  availableCoupons: [{ couponCode: `of ${subBrandId}`, activityId: 'A1' }] as never,
  brandInfos: [
    {
      brandId: '003',
      brandName: '',
      subBrandId,
      subBrandName: '',
      couponCount: 1,
      filterTags: [{ tagKey: 'DELIVERY', tagName: '外送' }],
    },
  ],
})
const shown = () => wallet().couponList.flatMap((entry) => [entry].flat().map(({ couponCode }) => couponCode))
const ask = vi.spyOn(walletApi, 'queryAvailableCouponv2')
const toast = vi.spyOn(oru, 'showToast')

beforeEach(() => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue(null)
  toast.mockResolvedValue(undefined as never)
  ask.mockImplementation(async ({ subBrandId = '' }) => listOf(subBrandId))
  setWallet({
    user: { token: 't' } as never,
    tabConfig: toTabs([line('QVDI'), line('QVBG')], false),
    tabSelect: '',
  })
})
afterEach(() => vi.clearAllMocks())

test('of two quick switches the shown tab has its own coupons, whichever answer comes last', async () => {
  let answerFirst = (_reply: AvailableCoupons) => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)))
  const first = switchBrandTab('QVDI')
  await vi.waitFor(() => expect(ask).toHaveBeenCalled())
  await switchBrandTab('QVBG')
  answerFirst(listOf('QVDI'))
  await first
  expect([wallet().tabSelect, shown()]).toEqual(['QVBG', ['of QVBG']])
})

test('a failed switch shows no coupons of the tab before; a failed filter keeps the list and its mark', async () => {
  await switchBrandTab('QVDI')
  ask.mockRejectedValueOnce({ code: 500 })
  await selectFilterTag('DELIVERY')
  expect(wallet()).toMatchObject({ filterTag: 'ALL', isFailed: false, loading: false })
  expect([shown(), toast.mock.calls.length]).toEqual([['of QVDI'], 1])

  ask.mockRejectedValueOnce({ code: 500 })
  await switchBrandTab('QVBG')
  expect(wallet()).toMatchObject({ couponList: [], isFailed: true, loading: false })
})

test('a filter that the brand does not know shows everything, and marks it', async () => {
  await switchBrandTab('QVDI')
  await selectFilterTag('DELIVERY')
  expect(wallet().filterTag).toBe('DELIVERY')
  await selectFilterTag('MOON')
  expect(wallet().filterTag).toBe('ALL')
})

test('a coupon that has just come slides in above the others, also when the list is asked for meanwhile', async () => {
  vi.spyOn(walletApi, 'queryActivitySubBrand').mockResolvedValue({ subBrandId: 'QVDI' })
  await switchBrandTab('QVDI')
  await showArrival({ activityId: 'A1', couponCode: 'of QVDI' })
  await selectFilterTag('ALL')
  ask.mockRejectedValueOnce({ code: 500 })
  await selectFilterTag('ALL')
  await vi.waitFor(() => expect(wallet().topCouponInfo).toMatchObject([{ couponCode: 'of QVDI' }]))
  expect(shown()).toEqual([])

  // Whoever looks for it finds it there, and sees it come once more.
  await showArrival({ activityId: 'A1' })
  expect(wallet().topCouponInfo).toMatchObject([{ couponCode: 'of QVDI', comings: 1 }])
  await vi.waitFor(() => expect(wallet().topCouponInfo).toMatchObject([{ comings: 2, isAnimate: true }]))
})

test('what has come keeps its place in a list that is read anew, and who looks for a spent coupon is told', async () => {
  vi.spyOn(walletApi, 'queryActivitySubBrand').mockResolvedValue({ subBrandId: 'QVDI' })
  const held = ['A1', 'A2'].map((activityId) => ({ activityId, couponCode: activityId }))
  ask.mockResolvedValue({ ...listOf('QVDI'), availableCoupons: held as never })
  const above = () => wallet().topCouponInfo.map(({ couponCode }) => couponCode)
  await switchBrandTab('QVDI')
  for (const activityId of ['A1', 'A2']) {
    expect(await showArrival({ activityId })).toBe(true)
    await vi.waitFor(() => expect(above()[0]).toBe(activityId))
  }
  await selectFilterTag('ALL')
  expect([above(), shown()]).toEqual([['A2', 'A1'], []])
  expect(await showArrival({ activityId: 'A3' })).toBe(false)
})

test('the first coupon of a line brings its tab, and nothing is called spent whose line is not known', async () => {
  vi.spyOn(console, 'log').mockReturnValue()
  Object.assign(baseAuth, { getIsNewLoginEnabled: async () => false })
  vi.spyOn(walletApi, 'queryTabConfig').mockResolvedValue(lines as never)
  const lineOf = vi.spyOn(walletApi, 'queryActivitySubBrand').mockResolvedValue({ subBrandId: 'QZAP' })
  await switchBrandTab('QVDI')
  expect(await showArrival({ activityId: 'A1' })).toBe(true)
  expect(wallet()).toMatchObject({ tabSelect: 'QZAP', tabConfig: [{}, { subBrandId: 'QZAP' }, {}] })

  lineOf.mockRejectedValue({ code: 500 })
  expect(await showArrival({ activityId: 'A2' })).toBe(true)
})

test('without a login there are no coupons, but the way to sign in', async () => {
  await switchBrandTab('QVDI')
  setWallet({ user: null })
  await switchBrandTab('QVDI')
  expect(wallet()).toMatchObject({ nowBrandIsLogin: false, couponList: [] })
})

test('a link shows the coupons of its token only while nobody is signed in', async () => {
  expect(await getUser({ token: 'of the link' })).toEqual({ token: 'of the link' })
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 'mine' } as never)
  expect(await getUser({ token: 'of the link' })).toEqual({ token: 'mine' })
})

test('what was asked for while the tabs were on their way is not shown later, when it may have been used', async () => {
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockReturnValue()
  Object.assign(baseAuth, { getIsNewLoginEnabled: async () => true, getUserByBrands: async () => null })
  vi.spyOn(walletApi, 'queryTabConfig').mockResolvedValue(lines as never)
  vi.spyOn(walletApi, 'queryAvailableCouponSummary').mockRejectedValue('unknown')
  const leave = enterWallet()
  setWallet({ user: { token: 't' } as never })
  let answer = (_reply: AvailableCoupons) => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await initialize({})
  answer({ availableCoupons: [{ couponCode: 'used since' }] as never, brandInfos: [] })
  await switchBrandTab('QVDI')
  expect(shown()).toEqual(['of QVDI'])
  leave()
})

test('a wallet that is still sliding out leaves the next one its coupons, and the last one leaves none', async () => {
  // The editors' contents have no address here.
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockReturnValue()
  Object.assign(baseAuth, { getIsNewLoginEnabled: async () => false })
  vi.spyOn(walletApi, 'queryTabConfig').mockResolvedValue(lines as never)
  vi.spyOn(walletApi, 'queryAvailableCouponSummary').mockResolvedValue([])
  const leaveFirst = enterWallet()
  const leaveSecond = enterWallet()
  setWallet({ user: { token: 't' } as never })
  const opened = initialize({})
  leaveFirst()
  expect([await opened, shown()]).toEqual([true, ['of QVDI']])
  leaveSecond()
  expect(wallet()).toMatchObject({ user: null, couponList: [] })
})
