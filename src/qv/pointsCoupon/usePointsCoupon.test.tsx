/*
 * Runs the hook against spies for the service, the user, the dialog and the toast. The table
 * follows one tap from sign-in through agreement and exchange to the second reading of the
 * account, and checks what the customer is shown. The last test covers the checks that come before
 * the dialog.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { oru } from '@/common/base-core/oru'
import { pointsCouponApi } from './PointsCouponApi'
import { usePointsCoupon } from './usePointsCoupon'
import type { ExchangeRecord, PointsAccount, PointsOffer } from './wire'

const offer: PointsOffer = { activityId: 'V1', title: '五元券', rule: '', icon: '', gold: 100, isGone: false }
const made: ExchangeRecord = {
  couponCode: '1',
  activityId: 'V1',
  title: '五元券',
  description: '',
  gold: 100,
}
/**
 * Kept outside the tests so that it is the same array on each render; a new one would make the
 * hook build a new request for the offers.
 */
const sections = [{ activityIds: ['V1'] }]
const before: PointsAccount = { gold: 300, exchanges: [], held: [] }
const after: PointsAccount = { gold: 200, exchanges: [made], held: ['V1'] }

vi.spyOn(pointsCouponApi, 'offers').mockResolvedValue([offer])
const account = vi.spyOn(pointsCouponApi, 'account')
const exchange = vi.spyOn(pointsCouponApi, 'exchange')
const user = vi.spyOn(baseAuth, 'getUser')
const confirm = vi.spyOn(layoutService, 'confirm')
const toast = vi.spyOn(oru, 'showToast').mockReturnValue(undefined as never)

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations, so the answer set for `offers` above
  // still holds.
  vi.clearAllMocks()
  vi.spyOn(console, 'warn').mockReturnValue()
  // Whoever taps agrees, and does so twice.
  confirm.mockImplementation((options) => {
    // The second call finds the promise already settled, so it must not lead to a second exchange.
    const { onBtnClick } = options as { onBtnClick: () => void }
    onBtnClick()
    onBtnClick()
    return () => undefined
  })
})

// `then` is what the account says after the attempt, or the error of reading it. Leaving out
// `told` means that no toast may appear.
test.each<[string, failure: unknown, then: PointsAccount | Error, received: boolean, told?: string]>([
  ['it went through', undefined, after, true],
  ['its answer was lost on the way back', { code: -100 }, after, true],
  ['it never arrived', { code: -100 }, before, false, '没有兑换成功，V金没有扣除，请再试一次'],
  ['it was refused', { code: '7', desc: '优惠券已领完' }, before, false, '优惠券已领完'],
  [
    'nobody can say',
    { code: -100 },
    new Error('no network'),
    false,
    '网络不太好，稍后请在优惠券里查看是否兑换成功',
  ],
])('the customer learns what became of an exchange: %s', async (_case, failure, then, received, told) => {
  // Answers are used up in order: signing in reads 300 V-gold, enough for the price of 100, and
  // the reading after the exchange gets `then`.
  account.mockResolvedValueOnce(before)
  if (then instanceof Error) account.mockRejectedValueOnce(then)
  else account.mockResolvedValueOnce(then)
  if (failure) exchange.mockRejectedValueOnce(failure)
  else exchange.mockResolvedValueOnce(made)

  // A guest at first, who signs in for the price.
  user.mockResolvedValueOnce(null).mockResolvedValue({ token: 'new' })
  const { result } = renderHook(() => usePointsCoupon(sections))
  // The first lookup has to use up the guest's null, so that it doesn't read the account and take
  // the answer meant for the tap.
  await waitFor(() => expect(user).toHaveBeenCalled())
  await act(() => result.current.choose(offer))
  // One reading signs in; the other follows the exchange, whether it succeeded or failed.
  await waitFor(() => expect(account).toHaveBeenCalledTimes(2))
  await waitFor(() => expect(result.current.received).toEqual(received ? made : undefined))
  if (told) await waitFor(() => expect(toast).toHaveBeenCalledExactlyOnceWith(told))
  else expect(toast).not.toHaveBeenCalled()
  expect(exchange).toHaveBeenCalledOnce()
})

test('who has too little V-gold, or holds the coupon already, is not asked to pay', async () => {
  user.mockResolvedValue(null)
  // The price of 100 less the 60 held here gives the 40 named in the toast.
  account.mockResolvedValueOnce({ ...before, gold: 60 })
  const poor = renderHook(() => usePointsCoupon(sections))
  await act(() => poor.result.current.choose(offer))
  expect(toast).toHaveBeenCalledWith('还差40V金，去点餐就能攒V金')
  // With 200 V-gold the price could be paid, so it is the held coupon that stops this one.
  account.mockResolvedValueOnce(after)
  const holder = renderHook(() => usePointsCoupon(sections))
  await act(() => holder.result.current.choose(offer))
  expect(confirm).not.toHaveBeenCalled()
})
