/*
 * Runs requests through the real network layer against a fake server that refuses them with risk
 * codes, and checks what is sent the second time. The host's captcha is a mock, and SMS checks are
 * answered through the event center as a dialog would do it. Toasts and the success and error
 * events are collected for the whole file and emptied before each test, so a test can also prove
 * that nothing was announced.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { type ToastRecord, sequenceEventCenter as toastCenter } from '@/common/base-core/layoutService/toast'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { oru } from '@/common/base-core/oru'
import { apiGeneral } from '@/common/network/apiGeneral'
import { setUpNetwork } from '@/common/network/networkConfig'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { sureOf } from '@/common/network/sureOf'
import { fakeServer, type SentRequest } from '@/common/network/testing/fakeServer'
import type { RequestOptions } from '@/common/network/types'
import { eventCenter } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import type { CheckResult } from './types'

setUpNetwork(loadLogin)
env.init(null, { brand: 'qv', envName: 'uat' })

const requestGT = vi.mocked(hostModules.GTService!.requestGT)
/**
 * `result` holds the three values of the captcha itself, and `captcha` what else the server wants
 * back; the first test shows the names under which they are sent.
 */
const solved = {
  result: { geetest_challenge: 'c', geetest_validate: 'v', geetest_seccode: 'v|jordan' },
  captcha: { gtServerStatus: 1, userid: 'u' },
}
/**
 * An override replaces a default whole: passing `params` drops `id`, it isn't merged in.
 */
const ask = (options: Partial<RequestOptions> = {}) =>
  apiGeneral.exec({ url: '/claim', type: 'POST', params: { id: 1 }, needFingerPrint: true, ...options })

/** Refuses every request that brings no result of a check. */
const refusing = (code: string) => () =>
  fakeServer(({ url, body }: SentRequest) =>
    body?.gtSeccode || body?.smsCode || url.includes('gtSeccode')
      ? { data: 'done' }
      : { errCode: code, errMsg: 'risk', errData: { data: 'event_138001380001' } },
  )

const toasts: unknown[] = []
// Records without `eventShow` are left out, so only toasts that appear are counted.
toastCenter.on((record: ToastRecord) => void (record.eventShow && toasts.push(record.message)))
const outcomes: unknown[][] = []
appLifecycleHub.onGeetestOnSuccess((...args) => outcomes.push(['success', ...args]))
appLifecycleHub.onGeetestOnError((...args) => outcomes.push(['error', ...args]))
beforeEach(() => {
  // Emptied in place, because the listeners above keep writing to these same arrays.
  toasts.length = 0
  outcomes.length = 0
  requestGT.mockReset().mockResolvedValue(solved)
})

test('a solved captcha sends the request again with its result', async () => {
  const sent = refusing('5910060')()
  const errorHandler = vi.fn()
  expect(await ask({ errorHandler })).toEqual({ data: 'done' })

  // The slide captcha, code 5910060, is asked of the host as type 1; the text captcha further
  // down, 5910061, as type 2.
  expect(requestGT).toHaveBeenCalledWith(1)
  expect(sent.map(({ url }) => new URL(url).pathname)).toEqual([
    '/hosts/login/QRS/api/claim',
    '/hosts/login/QRS/api/svc/to/claim',
  ])
  // The request has no phone of its own, so it is taken from the event id: `phoneOf` looks for an
  // underscore followed by a 1 and 11 more digits at the end, which turns 'event_138001380001'
  // into '138001380001'.
  expect(sent[1]).toMatchObject({
    headers: { rcsdcid: 'rcsdcid', rcsav: '' },
    body: {
      id: 1,
      gtChallenge: 'c',
      gtValidate: 'v',
      gtSeccode: 'v|jordan',
      userid: 'u',
      event_id: 'event_138001380001',
      phone: '138001380001',
      rt: 1,
    },
  })
  // The risk error is thrown before the caller's handler is asked, so a caller never learns of a
  // check that was passed.
  expect(errorHandler).not.toHaveBeenCalled()
  expect(outcomes).toEqual([['success']])
  expect(toasts).toEqual([])
})

test('the result of a captcha reaches the server unchanged in the query of a GET', async () => {
  const sent = refusing('5910061')()
  await ask({ type: 'GET' })
  expect(requestGT).toHaveBeenCalledWith(2)
  // The bar must survive the encoding of the query, or the server would get another value than the
  // captcha gave.
  expect(new URL(sent[1].url).searchParams.get('gtSeccode')).toBe('v|jordan')
})

test('a captcha that is given up fails the request', async () => {
  const sent = refusing('5910060')()
  // This failure doesn't arrive as a result with an `errorMsg`, which is why the request is
  // rejected but no error event is expected.
  requestGT.mockRejectedValue(new Error('closed'))
  await expect(ask()).rejects.toThrow('closed')
  expect(sent).toHaveLength(1)
  expect(outcomes).toEqual([])
})

test('an SMS check sends the request again to the same address, or fails as the customer leaves', async () => {
  const sent = refusing('5910080')()
  // Nothing listens for `geetestNeedSmsVerify` yet, and the request is expected to fail with its
  // code and not wait for an answer.
  await expect(ask()).rejects.toMatchObject({ code: '5910080' })

  const close = vi.fn()
  // The same spy is passed for success and for failure, so a single call proves that only one of
  // the two was used.
  let answer: [CheckResult, (() => void)?, (() => void)?] = [{ smsCode: '123456' }, close, close]
  // `answer` is read when the timer fires, so assigning to it below changes what the next check
  // gets.
  const asked = vi.fn(() => void setTimeout(() => eventCenter.trigger('geetestSmsVerified', ...answer)))
  eventCenter.on('geetestNeedSmsVerify', asked)
  expect(await ask({ params: { phone: '13800138000' } })).toEqual({ data: 'done' })
  // A phone in the parameters wins over one in the event id.
  expect(asked).toHaveBeenCalledWith({ phone: '13800138000' })
  expect(close).toHaveBeenCalledOnce()
  // The address stays the same for code 80, whereas a captcha puts `/svc/to` in front of the path.
  expect(sent.at(-1)).toMatchObject({
    url: sent[0].url,
    body: { phone: '13800138000', smsCode: '123456' },
  })

  answer = [{ errorMsg: '用户关闭窗口' }]
  await expect(ask()).rejects.toThrow('用户关闭窗口')
  expect(outcomes.at(-1)).toEqual(['error', '用户关闭窗口'])
})

test.each([
  ['5910099', '抱歉，您的操作与活动规则不符。'],
  ['5910100', '抱歉，您的账号可能存在异常，请稍后再试。'],
])('no check lifts the code %s', async (code, text) => {
  refusing(code)()
  // The refusal is told by a toast of its own; the message of the error is a different one.
  await expect(ask()).rejects.toThrow('账号异常')
  expect(toasts).toEqual([text])
})

test.each([
  ['a captcha that was closed', '5910060'],
  ['an SMS check that was closed', '5910080'],
  ['a refusal that has been told', '5910100'],
])('%s is no lost answer: nothing is sent again, and nothing is left to say', async (_case, code) => {
  const sent = refusing(code)()
  requestGT.mockRejectedValue(new Error('closed'))
  const close = () =>
    setTimeout(() => eventCenter.trigger('geetestSmsVerified', { errorMsg: '用户关闭窗口' }))
  eventCenter.on('geetestNeedSmsVerify', close)
  const told = vi.spyOn(oru, 'showToast')
  // `sureOf` and `showErrorMsg` are what callers wrap around a request. One request sent and no
  // toast show that neither takes a stopped request for a lost one.
  await sureOf(ask, ask).catch((error) => showErrorMsg(error))
  expect(sent).toHaveLength(1)
  expect(told).not.toHaveBeenCalled()
})

test('a caller may treat risk codes as ordinary errors', async () => {
  const sent = refusing('5910060')()
  const errorHandler = vi.fn(() => true)
  // With `unCheckGeeCode` no code counts as risk, so the error goes to the caller's handler. That
  // returns `true`, and the request then resolves with the error instead of failing.
  expect(await ask({ unCheckGeeCode: true, errorHandler })).toMatchObject({ code: '5910060' })
  expect(errorHandler).toHaveBeenCalledOnce()
  // The option turns off the check only; the fingerprint is still sent.
  expect(sent[0].headers).toHaveProperty('rcsdcid')
  expect(requestGT).not.toHaveBeenCalled()
})

test('a service with codes of its own decides what is checked and what is sent', async () => {
  // The plain code 'x' is in no map. `getErrorCode` reads 60 from the data of the error instead,
  // and that is what starts the captcha.
  const sent = fakeServer(({ body }) => (body.eval ? {} : { errCode: 'x', errData: { eval_code: 60 } }))
  await ask({
    geetestConfig: {
      codeMap: { 60: 60, 7: 7 },
      getErrorCode: (error) => error.data?.eval_code,
      customUrl: (path) => path,
      customGeeParams: ({ rt }) => ({ eval: rt }),
    },
    // Runs last, on options that already hold the new address and the result of the check, so what
    // it returns is what is sent.
    parserGeetestParams: (options) => ({ ...options, headers: { ...options.headers, again: '1' } }),
  })
  expect(sent[1]).toMatchObject({ url: sent[0].url, body: { id: 1, eval: 1 }, headers: { again: '1' } })

  fakeServer(() => ({ errCode: 7 }))
  // The 7 of the reply is a risk code, as it is among the values of the map, but its key `other`
  // stands for no known check, so the request fails with the code.
  await expect(ask({ geetestConfig: { codeMap: { other: 7 } } })).rejects.toMatchObject({ code: 7 })
})

test('the host collects what risk control wants to know while a captcha is shown, unless that is off', () => {
  const { beginReport, endReport } = hostModules.PhoneInfoService!
  env.configs.geetest = { sdkDisabled: true }
  eventCenter.trigger('envready')
  eventCenter.trigger('_geetestDidShow')
  expect(beginReport).not.toHaveBeenCalled()

  env.configs.geetest = undefined
  setUpNetwork(loadLogin)
  // `trigger` can be chained, so the captcha shows right after the environment is ready. The
  // report begins with it and ends only when it hides.
  eventCenter.trigger('envready').trigger('_geetestDidShow')
  expect(beginReport).toHaveBeenCalledOnce()
  expect(endReport).not.toHaveBeenCalled()
  eventCenter.trigger('_geetestWillHide')
  expect(endReport).toHaveBeenCalledOnce()
})
