/*
 * Tests the gift popup for newcomers together with the pure functions that read its offer. The
 * component tests run against a fake server that answers by the address of the request, and they
 * judge by three things: the requests sent, the callbacks called and the labels on screen. A hook
 * before each test moves the clock on and renews the shared listener, so that no test depends on
 * the one before.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { eventCenter } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import { NewMemberGiftPop } from './GiftPop'
import { codesText, isExcluded, readOffer } from './readOffer'
import type { GiftCoupon, GiftReply } from './wire'

const coupons: GiftCoupon[] = ['abc', 'def', 'ghi'].map((couponCode) => ({
  couponCode,
  couponName: `券${couponCode}`,
}))
/**
 * A good reply with three coupons of which two may be taken. Its otherInfo is broken JSON on
 * purpose, and whatever is passed in replaces the fields of the same name.
 */
const offered = (more?: object): GiftReply => ({
  errCode: 0,
  data: { data: { couponList: coupons, getNum: 2, otherInfo: '{', ...more } },
})

// A list in the file replaces the default and does not add to it: type 28 is excluded while the
// file is silent, but no longer once the file names just 39. The type may be a number or text.
test.each([
  ['the default, where the file says nothing', 28, undefined, true],
  ['another type', 1, undefined, false],
  ['a type that the file names', '39', '28,39', true],
  ['a type that it no longer names', 28, '39', false],
  ['no store', undefined, '28', false],
])('a gift is kept from stores of some types: %s', (_case, type, notShowStype, outcome) => {
  expect(isExcluded(type, { notShowStype })).toBe(outcome)
})

test('what the editors set wins over the server’s values, and titles that are no JSON are empty', () => {
  const file = { newcomerBg: 'a.png', getNum: 1 }
  // The server allows 2 and the file says 1, so 1 is expected.
  expect(readOffer(offered(), file)).toMatchObject({ MainTitle: '', getNum: 1, newcomerBg: 'a.png' })
  expect(readOffer(offered({ couponList: [] }), {})).toBeUndefined()
  expect(() => readOffer(offered({ getNum: 1.5 }), {})).toThrow()
  expect(atob(codesText(coupons.slice(0, 2)))).toBe('abc,def')
})

const shown = vi.fn()
let now = Date.now()
beforeEach(() => {
  // Each test comes long after the last question.
  now += 3_600_000
  vi.setSystemTime(now)
  shown.mockClear()
  vi.mocked(hostModules.UserService!).getUser.mockResolvedValue({ token: 'T' })
  // Taking the old listener off first keeps one test from counting its events twice.
  eventCenter.off('qvNewMemberGiftPopShow').on('qvNewMemberGiftPopShow', shown)
})

test('only the right number of coupons is claimed, in the order of the list', async () => {
  const sent = fakeServer(({ url }) => {
    if (url.includes('queryNewGuestCoupon')) return offered()
    return url.includes('drawNewGuestCoupon') ? { errCode: 0, data: { success: true } } : {}
  })
  // Filters anew at each call, so it counts the claims sent up to that moment.
  const claims = () => sent.filter(({ url }) => url.includes('drawNewGuestCoupon'))
  const received = vi.fn()
  render(<NewMemberGiftPop page token="T" afterGetNewFunc={received} />)
  const tap = (name: string) => act(async () => void fireEvent.click(screen.getByLabelText(name)))
  await screen.findByLabelText('券def')
  expect(shown).toHaveBeenCalledWith({ show: true })
  await tap('券def')
  await tap('立即领取')
  // One coupon is chosen where two are due, so the press must send nothing.
  expect(claims()).toHaveLength(0)
  await tap('券abc')
  await tap('立即领取')
  // "def" was tapped before "abc", yet "abc" comes first, as in the list.
  await vi.waitFor(() => expect(received.mock.calls[0]?.[0]).toEqual(coupons.slice(0, 2)))
  expect(claims()).toHaveLength(1)
  expect(screen.queryByLabelText('立即领取')).toBeNull()
})

test('a gift that was taken on another phone meanwhile is put away', async () => {
  // Read at each request: queries before the switch offer three coupons, later ones none.
  let isTaken = false
  const received = vi.fn()
  fakeServer(({ url }) => {
    if (url.includes('queryNewGuestCoupon')) return offered(isTaken ? { couponList: [] } : {})
    return url.includes('drawNewGuestCoupon')
      ? { errCode: 0, data: { success: false, errorMessage: '已领取' } }
      : {}
  })
  render(<NewMemberGiftPop page token="T" afterGetNewFunc={received} />)
  await screen.findByLabelText('券def')
  const tap = (name: string) => act(async () => void fireEvent.click(screen.getByLabelText(name)))
  await tap('券abc')
  await tap('券def')
  isTaken = true
  await tap('立即领取')
  await vi.waitFor(() => expect(screen.queryByLabelText('立即领取')).toBeNull())
  expect(received).not.toHaveBeenCalled()
})

test('a second member within five seconds is not asked for', async () => {
  const leaveOut = vi.fn()
  const sent = fakeServer(() => ({ errCode: 0, data: { data: { couponList: [] } } }))
  const { rerender } = render(<NewMemberGiftPop page token="one" notDisplayFunc={leaveOut} />)
  await vi.waitFor(() => expect(leaveOut).toHaveBeenCalledTimes(1))
  rerender(<NewMemberGiftPop page token="two" notDisplayFunc={leaveOut} />)
  // Lets the effects and promises of the second render settle; otherwise a request that came late
  // would go unnoticed below.
  await act(async () => {})
  expect(sent.filter(({ url }) => url.includes('queryNewGuestCoupon'))).toHaveLength(1)
  expect(shown).toHaveBeenCalledTimes(1)
  expect(shown.mock.calls[0][0]).toMatchObject({ show: false })
})
