/*
 * Drives CouponBlock through real clicks, with the real store and DataControl around it and the
 * network calls replaced by spies. Results are read from the toasts, the text on the button and
 * the calls to fetchCoupon. The store and the spies are shared by all tests here, so beforeEach
 * has to put them back before a coupon is drawn.
 */
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { mktApi } from '@/common/marketing/MktApi'
import { eventCenter } from '@/platform/events'
import { PEOPLE_TYPE } from '@/qv/superFanChannel/constants'
import { DataControl } from '@/qv/superFanChannel/DataControl'
import { superFanApi } from '@/qv/superFanChannel/SuperFanApi'
import { setUserInfo, setVerifyInfo } from '@/qv/superFanChannel/state'
import type { CouponConfig, VerifyInfo } from '@/qv/superFanChannel/wire'
import { CouponBlock } from './CouponBlock'

const user = { token: 't' }
/**
 * Has no answer of its own here; tests that reach a claim set one first.
 */
const claim = vi.spyOn(superFanApi, 'fetchCoupon')
const toast = vi.spyOn(layoutService, 'toast').mockReturnValue(undefined)
vi.spyOn(baseAuth, 'getUser').mockResolvedValue(user)
vi.spyOn(superFanApi, 'getVerifyInfo').mockResolvedValue({})
vi.spyOn(mktApi, 'getCms').mockResolvedValue({ baseData: { activityId: 'scan' } })
vi.spyOn(mktApi, 'getStudentIdentity').mockResolvedValue({ error: '0' })

/**
 * The title doubles as componentId, so a test can find a coupon and recognise its claim by one
 * name.
 */
const item = (title: string, config: CouponConfig & { featurePerson?: 'collegestudent' } = {}) => ({
  componentId: title,
  componentType: 'NormalCoupon',
  sortNo: 0,
  configObj: { title, scanCouponId: 'scan', ...config },
})

function draw(...items: ReturnType<typeof item>[]) {
  render(
    <Provider store={store}>
      <DataControl value={{ routerParams: { cid: 'fans' }, activityConfig: {} }}>
        {items.map((each) => (
          <CouponBlock key={each.componentId} item={each} />
        ))}
      </DataControl>
    </Provider>,
  )
}
/**
 * Looks inside the group that bears the title, since several coupons may have a button with the
 * same text.
 */
const buttonOf = (title: string) => within(screen.getByRole('group', { name: title })).getByRole('button')
/**
 * Puts member data into the store as if the page had just learnt it; the cid must be the one that
 * draw uses.
 */
const know = (verifyInfo: VerifyInfo) => act(() => store.dispatch(setVerifyInfo({ cid: 'fans', verifyInfo })))

beforeEach(() => {
  // Clears the recorded calls but keeps the answers set at the top of the file.
  vi.clearAllMocks()
  // Takes the user out before setting it, as the store outlives a test.
  store.dispatch(setUserInfo(null))
  store.dispatch(setUserInfo(user))
})
// Unmounts the coupons, so the next test does not find a second one of the same name.
afterEach(cleanup)

test('of two coupons that were tapped before the verification, the last one is claimed, once', async () => {
  const forStudents = { featurePerson: PEOPLE_TYPE.STUDENT }
  claim.mockResolvedValue({ error: '0', body: { checkRes: { received: true, continueReceive: false } } })
  draw(item('first', forStudents), item('last', forStudents))
  for (const title of ['first', 'last']) {
    // Counted before the click, so that the wait below is for this coupon's own check and not for
    // an earlier one.
    const asked = vi.mocked(mktApi.getStudentIdentity).mock.calls.length
    fireEvent.click(buttonOf(title))
    await waitFor(() => expect(mktApi.getStudentIdentity).toHaveBeenCalledTimes(asked + 1))
    // The event is triggered by hand further down and would be lost if no coupon listened yet.
    await waitFor(() => expect(eventCenter.isHeard('KEY_CONTINUE_COUPON')).toBe(true))
    // Lets pending promises and state updates finish before the next coupon is tapped.
    await act(async () => {})
  }
  expect(claim).not.toHaveBeenCalled()
  act(() => void eventCenter.trigger('KEY_CONTINUE_COUPON', 'collegestudent'))
  // The second event must find nothing left to continue, or the coupon would be claimed twice.
  act(() => void eventCenter.trigger('KEY_CONTINUE_COUPON', 'collegestudent'))
  await waitFor(() => expect(buttonOf('last').textContent).toBe('去使用'))
  expect(claim).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ componentId: 'last' }))
  // The coupon tapped first has given up its turn and can still be claimed.
  expect(buttonOf('first').textContent).toBe('立即领取')
})

test('a coupon can be claimed after the page has learnt of the member more than once', async () => {
  claim.mockResolvedValue({ error: null })
  draw(item('a'))
  // Two updates in a row with the same open status; an error of null then counts as a success.
  for (const nickName of ['林', '晓']) know({ nickName, compoentsCheckInfo: { a: { commonStatus: {} } } })
  fireEvent.click(buttonOf('a'))
  await waitFor(() => expect(toast).toHaveBeenCalledWith('领取成功'))
})

// Columns are the error code, its description, the toast and the button's text afterwards. Only
// 4153035 turns the button to use, as the coupon is already owned. For 999 the description is told
// if there is one, and a general text if not.
test.each([
  ['5910061', undefined, '抱歉，您的账号可能存在异常，请稍后再试', '立即领取'],
  ['4153035', '已领取', '已领取(4153035 去看看)', '去使用'],
  ['999', '换个时间再来', '换个时间再来', '立即领取'],
  ['999', undefined, '领取失败！', '立即领取'],
])('the refusal %s (%s) is told', async (error, error_description, told, then) => {
  // error_data is sent in all four cases but shows up only in the toast for 4153035.
  claim.mockResolvedValue({ error, error_description, error_data: '去看看' })
  draw(item('a'))
  fireEvent.click(buttonOf('a'))
  await waitFor(() => expect(toast).toHaveBeenCalledExactlyOnceWith(told))
  await waitFor(() => expect(buttonOf('a').textContent).toBe(then))
})

// The stored status is enough to refuse the tap, so no claim goes out.
test('what has run out is not asked for', async () => {
  draw(item('a'))
  know({
    compoentsCheckInfo: { a: { commonStatus: { continueReceive: false, noStockType: 'ActTotalStock' } } },
  })
  fireEvent.click(buttonOf('a'))
  await waitFor(() => expect(toast).toHaveBeenCalledWith('来晚了，已经抢光啦～'))
  expect(claim).not.toHaveBeenCalled()
})

test('a login that is over is renewed, and the claim goes on', async () => {
  const login = vi.spyOn(baseAuth, 'login').mockResolvedValue(user)
  // The single answer is used up first: claim one gets 521904, and the repeat after the login gets
  // "0".
  claim.mockResolvedValue({ error: '0' }).mockResolvedValueOnce({ error: '521904' })
  draw(item('a'))
  fireEvent.click(buttonOf('a'))
  // Compares the whole list of calls, so the order counts and a further toast would fail the test.
  await waitFor(() => expect(toast.mock.calls).toEqual([['当前登录已失效'], ['领取成功']]))
  expect(login).toHaveBeenCalledOnce()
})
