/*
 * Runs `getStudentIdentity` against a mocked server reply, with a listener in place of the sheet
 * and `STUDENT_VERIFY` fired by hand as its outcome. The cases follow a check from the reply,
 * through the opening of the sheet, to the answer, and several then make sure that no listener is
 * left behind. The last one covers a brand that takes the legacy path.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { store } from '@/common/base-core/store/store'
import { mktApi } from '@/common/marketing/MktApi'
import { eventCenter, eventsByName } from '@/platform/events'
import * as navigation from '@/platform/navigation/currentInstance'
import type { VerifyResult } from './checkIdentity'
import { getStudentIdentity } from './getStudentIdentity'

env.init(null, { brand: 'qv', envName: 'uat' })
const check = vi.spyOn(mktApi, 'getStudentIdentity')
vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 't' })
const sheet = vi.fn()
// This listener makes `isHeard` true, so `open` reports a sheet. Without it each check that tries
// to open one would end with null at once.
eventsByName.on('STUDENT_VERIFY_POPUP_SHOW_7', sheet)

beforeEach(() => {
  vi.clearAllMocks()
  // Error "0" alone does not prove a student: `checkIdentity` wants a body as well, so by default
  // the member counts as not verified.
  check.mockResolvedValue({ error: '0' })
})

/**
 * A waiting check listens to these two events, and has to leave both when it ends.
 */
const stillListening = () =>
  ['STUDENT_VERIFY', 'SHOW_STUDENT_VERIFY_7'].some((name) => eventsByName.isHeard(name))

test('a verified student is not asked', async () => {
  check.mockResolvedValue({ error: '0', body: {} })
  expect(await getStudentIdentity({ cid: '7' })).toEqual({ isStudent: true })
  expect(check).toHaveBeenCalledWith({ token: 't', brand: 'QV' }, true)
  expect(sheet).not.toHaveBeenCalled()
})

// Each row gives the outcome of the sheet and the identity made from it. Only the message
// "emailVerifySuccess" makes `isStudent` true; `is_student` in the body is passed on but does not
// count.
test.each<[string, VerifyResult, object]>([
  ['declined', { body: { error: 'rejectVerify' } }, { isStudent: false, errorInfo: 'rejectVerify' }],
  [
    'verified by mail',
    { body: { message: 'emailVerifySuccess' } },
    { isStudent: true, studentVerifyInfo: { message: 'emailVerifySuccess' } },
  ],
  [
    'answered by a channel',
    { body: { is_student: true } },
    { isStudent: false, studentVerifyInfo: { is_student: true } },
  ],
  ['stopped', null, { isStudent: false, studentVerifyInfo: null }],
])('the sheet opens, and what it ends with answers everybody: %s', async (_case, result, identity) => {
  // Neither check has been answered yet, so the second does not end the first, and a single event
  // settles both.
  const answers = Promise.all([getStudentIdentity({ cid: '7' }), getStudentIdentity({ cid: '7' })])
  await vi.waitFor(() => expect(sheet).toHaveBeenCalled())
  // The sheet may have been called for the first question alone; one more turn of the timers lets
  // the second start listening before the only answer is fired.
  await new Promise((resolve) => setTimeout(resolve))
  eventCenter.trigger('STUDENT_VERIFY', result)
  expect(await answers).toEqual([identity, identity])
  expect(stillListening()).toBe(false)
})

// With `needClickConfirm` the promise resolves first while the check stays in wait, so the show
// event can still open the sheet and the later null removes the listeners.
test('a page that asks itself is answered at once, and its tap opens the sheet', async () => {
  const options = { cid: '7', needClickConfirm: true }
  expect(await getStudentIdentity(options)).toEqual({ isStudent: false, studentVerifyInfo: null })
  expect(sheet).not.toHaveBeenCalled()
  eventsByName.trigger('SHOW_STUDENT_VERIFY_7')
  expect(sheet).toHaveBeenCalledOnce()
  eventCenter.trigger('STUDENT_VERIFY', null)
  expect(stillListening()).toBe(false)
})

test('a question that fails opens nothing', async () => {
  check.mockRejectedValueOnce({ code: '5910060' })
  expect(await getStudentIdentity({ cid: '7' })).toEqual({
    isStudent: false,
    studentVerifyInfo: null,
    errorInfo: { code: '5910060' },
  })
  expect(stillListening()).toBe(false)
})

test('who has gone on to another page meanwhile is not asked there', async () => {
  const current = vi.spyOn(navigation, 'getCurrentInstance')
  const on = (key: string) => ({ page: { key } }) as ReturnType<typeof navigation.getCurrentInstance>
  // `checkIdentity` reads the page before it asks the server and again after the reply. It finds
  // "campaign" first and "menu" then, so it ends with null instead of firing the show event.
  current.mockReturnValueOnce(on('campaign')).mockReturnValue(on('menu'))
  expect(await getStudentIdentity({ cid: '7' })).toEqual({ isStudent: false, studentVerifyInfo: null })
  expect(sheet).not.toHaveBeenCalled()
  expect(stillListening()).toBe(false)
  current.mockRestore()
})

test('another brand opens the sheet by the store, and hears nothing of students from it', async () => {
  // Nothing sets the brand back, so a test of the qv brand placed after this one would run as wlm.
  env.init(null, { brand: 'wlm', envName: 'uat' })
  const wanted = () => store.getState().studentVerify.verifyComponentShow
  const answers = [getStudentIdentity({ cid: '7' }), getStudentIdentity()]
  // The question with a cid stores "7" and the one without stores true, so true shows that the
  // second has opened the sheet too.
  await vi.waitFor(() => expect(wanted()).toBe(true))
  await new Promise((resolve) => setTimeout(resolve))
  eventCenter.trigger('STUDENT_VERIFY', { body: { message: 'emailVerifySuccess' } })
  // The same message makes a student of a qv member; the legacy path only hands the body on.
  const identity = { isStudent: false, studentVerifyInfo: { message: 'emailVerifySuccess' } }
  expect(await Promise.all(answers)).toEqual([identity, identity])
  expect(sheet).not.toHaveBeenCalled()
})
