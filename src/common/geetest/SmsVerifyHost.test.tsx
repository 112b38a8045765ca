/*
 * Drives the SMS check from outside, as a blocked request would: an event asks for it, taps and
 * typing work the dialog, and the `answered` spy hears what comes back. Only the sending of the
 * code and the alert are mocked, so host, dialog and countdown run together. Time is faked and
 * moves only through `pass`.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { oru } from '@/common/base-core/oru'
import { apiGeneral } from '@/common/network/apiGeneral'
import { eventCenter } from '@/platform/events'
import { OverlayRoot } from '@/platform/overlay'
import { SmsVerifyHost } from './SmsVerifyHost'

const smscode = vi.spyOn(apiGeneral, 'smscode').mockResolvedValue({ data: null })
const alert = vi.spyOn(oru, 'alert').mockResolvedValue(true)
const answered = vi.fn()
eventCenter.on('geetestSmsVerified', answered)

beforeEach(() => {
  // The first test starts at 3,600,000 ms and each later one an hour after the point where the one
  // before it stopped, as the fake clock is never put back. A countdown outlives its dialog, so
  // without the jump one test could begin with the button of the last one still waiting.
  vi.useFakeTimers({ now: (vi.getMockedSystemTime()?.getTime() ?? 0) + 3_600_000 })
  smscode.mockClear()
  answered.mockClear()
})
afterEach(cleanup)

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))
const request = () =>
  act(async () => {
    eventCenter.trigger('geetestNeedSmsVerify', { phone: '13800138000' })
    // The host imports the dialog only when it is asked for, so nothing is on the screen until
    // that import has settled.
    await vi.dynamicImportSettled()
  })
const tap = (text: string | RegExp) => fireEvent.click(screen.getByText(text))

async function openPage() {
  // The keys let a later render drop the host and keep the same `OverlayRoot`.
  const page = render([<SmsVerifyHost key="host" domainCode="micro" />, <OverlayRoot key="overlays" />])
  expect(screen.queryByText('13800138000')).toBeNull()
  await request()
  screen.getByText('13800138000')
  return page
}

test('a double tap sends one code, and a dialog that is shown again goes on counting', async () => {
  await openPage()
  tap('点击获取')
  tap('点击获取')
  await pass(0)
  expect(smscode).toHaveBeenCalledOnce()
  const [params, needFingerPrint, domainCode] = smscode.mock.calls[0]
  expect(params).toMatchObject({ phone: '13800138000', deviceType: 'ios', jPushRegId: '', nonce: Date.now() })
  expect([needFingerPrint, domainCode]).toEqual([true, 'micro'])
  screen.getByText('重新发送60秒')

  await pass(20_000)
  fireEvent.click(screen.getByLabelText('关闭'))
  expect(answered).toHaveBeenCalledExactlyOnceWith({ errorMsg: '用户关闭窗口' })
  expect(screen.queryByText('13800138000')).toBeNull()

  await pass(500)
  await request()
  // 20.5 of the 60 seconds have gone, and the 39.5 that remain are shown as 39. The button is
  // disabled, so this tap sends nothing, and the count of two calls below proves it.
  tap('重新发送39秒')
  await pass(39_000)
  tap('点击获取')
  await pass(0)
  expect(smscode).toHaveBeenCalledTimes(2)
})

test('after a code that could not be sent the next one may be asked for at once', async () => {
  // Fails the first call only; the next one gets the resolved value set at the top.
  smscode.mockRejectedValueOnce(new Error('no network'))
  await openPage()
  tap('点击获取')
  await pass(0)
  tap('点击获取')
  await pass(0)
  expect(smscode).toHaveBeenCalledTimes(2)
  screen.getByText('重新发送60秒')
})

test('only a whole code is handed over, and the dialog stays until the request has been sent again', async () => {
  await openPage()
  const type = (value: string) =>
    fireEvent.change(screen.getByPlaceholderText('请输入验证码'), { target: { value } })
  type('12345')
  tap('验证')
  await pass(300)
  expect(answered).not.toHaveBeenCalled()
  expect(alert).toHaveBeenCalledExactlyOnceWith('请输入正确的短信验证码')

  type('123456')
  tap('验证')
  const close = expect.any(Function)
  expect(answered).toHaveBeenCalledExactlyOnceWith({ smsCode: '123456' }, close, close)
  screen.getByText('13800138000')
  // The second argument is the host's `done`, which a request calls once it has been sent again.
  // Until then the dialog stays, as checked just above.
  act(answered.mock.calls[0][1])
  expect(screen.queryByText('13800138000')).toBeNull()
})

test('a request that is stopped while another is sent again keeps the dialog', async () => {
  await openPage()
  fireEvent.change(screen.getByPlaceholderText('请输入验证码'), { target: { value: '123456' } })
  tap('验证')
  // The second request has the same phone but is a new object in `asked`, so the `done` of the
  // first no longer matches and leaves the dialog open.
  await request()
  act(answered.mock.calls[0][1])
  fireEvent.click(screen.getByLabelText('关闭'))
  expect(answered).toHaveBeenLastCalledWith({ errorMsg: '用户关闭窗口' })
})

test('a page that is left answers for its open dialog', async () => {
  const page = await openPage()
  // Removing the host runs its effect's cleanup, which answers for the open request and stops
  // listening; the request below therefore opens nothing.
  page.rerender([<OverlayRoot key="overlays" />])
  expect(answered).toHaveBeenCalledExactlyOnceWith({ errorMsg: '用户离开页面' })
  expect(screen.queryByText('13800138000')).toBeNull()
  await request()
  expect(screen.queryByText('13800138000')).toBeNull()
})
