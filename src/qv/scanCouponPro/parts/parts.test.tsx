/*
 * Checks the claim block's parts by what the customer sees and what a press sets off. The button's
 * text and action are tested as a plain function of the standing, the other parts by rendering
 * them and finding them through role, name or text. Navigation and toasts are replaced by spies,
 * so a press can be checked without leaving the page.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { store } from '@/common/base-core/store/store'
import type { Standing } from '@/qv/scanCouponPro/receiveStatus'
import '@/qv/scanCouponPro/state'
import type { ScanCouponActivity } from '@/qv/scanCouponPro/wire'
import { buttonOf } from './FetchButton'
import { LbsBlock } from './LbsBlock'
import { MyToast } from './MyToast'
import { PeriodSubscribeButton } from './PeriodSubscribeButton'
import { SendCoupon } from './SendCoupon'

// Queries search the whole document, so what one test drew must be gone before the next.
afterEach(cleanup)

// A row without an action expects a button that does nothing: toEqual treats an undefined action
// like a missing one. The last row shows that being elsewhere outweighs canReceive.
test.each<[string, Standing, isElsewhere: boolean, text: string, action?: string]>([
  ['nobody knows yet', {}, false, '立即领取', 'receive'],
  [
    'it was taken',
    { received: true, canReceive: false, noStockType: 'UserTotalNum' },
    false,
    '去使用',
    'use',
  ],
  ['there is another one', { received: true, canReceive: true }, false, '再领一张', 'receive'],
  ['all are gone', { canReceive: false, noStockType: 'ActTotalStock' }, false, '来晚了，已经抢光啦～'],
  ['the reason is new', { noStockType: 'Strike' }, false, '暂时不能领取'],
  ['the customer is elsewhere', { canReceive: true }, true, '当前位置不可领取'],
])('the button when %s', (_case, standing, isElsewhere, text, action) => {
  const coupons = standing.received ? [{ couponCode: '1', activityId: 'A', title: '' }] : []
  expect(buttonOf({ ...standing, coupons }, isElsewhere)).toEqual({ text, action })
})

test('who has used the coupon is not sent to use it again', () => {
  // Unlike the taken coupon in the table above, the list is empty here, so the reason for the
  // limit is told instead.
  const standing = { received: true, canReceive: false, noStockType: 'UserWeekNum', coupons: [] }
  expect(buttonOf(standing, false)).toEqual({ text: '您的领取次数本周已达上限' })
})

test('a campaign that comes back leads to its reminder; others do not', () => {
  const open = vi.spyOn(nav, 'navigateWithAction').mockResolvedValue(undefined as never)
  const campaign = (baseData: ScanCouponActivity['baseData']): ScanCouponActivity => ({
    baseData,
    pageData: {
      extObj: { periodSubBtn: { btnText: '提醒我', jumpLink: { appJumpPath: 'x?s={storeCode}' } } },
    },
  })
  const draw = (baseData: ScanCouponActivity['baseData']) =>
    render(<PeriodSubscribeButton config={campaign(baseData)} params={{ storeCode: '../1' }} />)
  // The first lacks a period, the second has a type that is not on the list.
  draw({ actType: 'CommonCoupon' })
  draw({ actType: 'LBSCoupon', period: 'week' })
  expect(screen.queryByRole('button')).toBeNull()
  draw({ actType: 'CommonCoupon', period: 'week' })
  fireEvent.click(screen.getByRole('button', { name: '提醒我' }))
  // The store code is encoded when it fills the placeholder: "../1" becomes "..%2F1", so its slash
  // cannot change the path.
  expect(open).toHaveBeenCalledExactlyOnceWith({ url: 'x?s=..%2F1' })
})

test('"/n" begins a new line of the warning, a line feed does not', () => {
  render(<MyToast message={'口令不对/n请再\n核对'} />)
  expect(screen.getByText('口令不对')).toBeTruthy()
  expect(screen.getByText(/^请再\s核对$/)).toBeTruthy()
})

test("the sibling brand's coupon is not given here", () => {
  const toast = vi.spyOn(oru, 'showToast').mockReturnValue(undefined as never)
  const receive = vi.fn()
  render(
    <SendCoupon label="炸鸡券，去领取">
      <button type="button" onClick={receive} />
    </SendCoupon>,
  )
  // The name finds the outer press; the button inside is hidden from queries by role.
  fireEvent.click(screen.getByRole('button', { name: '炸鸡券，去领取' }))
  expect(toast).toHaveBeenCalledWith('请前往微信Zedoka+小程序领取')
  expect(receive).not.toHaveBeenCalled()
})

test('a search for the place that nobody answers is told, and can be started anew', () => {
  // Fake timers have to be in place before the render, or the wait would start on the real clock.
  vi.useFakeTimers()
  const search = vi.fn()
  render(
    <Provider store={store}>
      <LbsBlock onRefresh={search} onOpenSettings={vi.fn()} />
    </Provider>,
  )
  expect(screen.queryByRole('button')).toBeNull()
  // After six seconds without a place the search counts as failed, and only then is there a
  // button.
  act(() => void vi.advanceTimersByTime(6000))
  screen.getByRole('status', { name: '暂时没有定位到你' })
  fireEvent.click(screen.getByRole('button'))
  vi.useRealTimers()
  expect(search).toHaveBeenCalledOnce()
  screen.getByRole('status', { name: '正在定位…' })
})
