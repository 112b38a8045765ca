import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { mktApi } from '@/common/marketing/MktApi'
import type { VerifyResult } from '@/common/student-verify/checkIdentity'
import { AlipayStudentVerify } from '@/common/student-verify/miniProgram/AlipayStudentVerify'
import { WeappStudentVerify } from '@/common/student-verify/miniProgram/WeappStudentVerify'
import { eventCenter, eventsByName } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import type { IdentityAnswer } from '@/platform/host/contract'
import type { PageInstance } from '@/platform/navigation/container'
import { PageContext } from '@/platform/navigation/PageContext'
import { holdMotion } from '@/platform/testing/heldMotion'
import { RnStudentVerify } from './RnStudentVerify'

env.init(null, { brand: 'qv', envName: 'uat' })
const toast = vi.spyOn(layoutService, 'toast').mockReturnValue(undefined)
const results: VerifyResult[] = []
eventCenter.on('STUDENT_VERIFY', (result) => results.push(result))

let endSlides: () => Promise<void>
beforeEach(() => {
  endSlides = holdMotion()
  results.length = 0
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 't', su: { userCode: 'U1' } })
  vi.spyOn(baseAuth, 'getUnionId').mockReturnValue(undefined)
  vi.spyOn(mktApi, 'checkEmailAuth').mockResolvedValue({ errCode: 0 })
})
afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

const page = (children: ReactNode, visible = true) => (
  <PageContext.Provider value={{ page: {} as PageInstance, visible }}>{children}</PageContext.Provider>
)
const ask = () => act(() => void eventsByName.trigger('STUDENT_VERIFY_POPUP_SHOW_7'))
const dialogs = () => screen.queryAllByRole('dialog').length
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })))
const declined = { body: { error: 'rejectVerify' } }

test('of two pages of one campaign, the one on the screen answers', async () => {
  render(
    <>
      {page(<RnStudentVerify pageCid="7" />, false)}
      {page(<RnStudentVerify pageCid="7" />)}
    </>,
  )
  ask()
  await endSlides()
  expect(dialogs()).toBe(1)
  await press('关闭')
  await endSlides()
  expect(results).toEqual([declined])
})

test('who asks while the sheet slides away finds it open again, and is answered at its end', async () => {
  render(page(<RnStudentVerify pageCid="7" />))
  ask()
  await endSlides()
  await press('关闭')
  ask()
  await endSlides()
  await endSlides()
  expect([dialogs(), results]).toEqual([1, []])
  // The throttle of the cross.
  await new Promise((resolve) => setTimeout(resolve, 320))
  await press('关闭')
  await endSlides()
  expect(results).toEqual([declined])
})

test('a code that was accepted counts, however early the member leaves', async () => {
  render(page(<RnStudentVerify pageCid="7" />))
  ask()
  await endSlides()
  await press('新生认证：校园邮箱认证')
  await screen.findByText('认证须知')
  act(() => void eventCenter.trigger('STUDENT_VERIFY_EMAIL_SUCCESS'))
  await press('关闭')
  await endSlides()
  expect(results).toEqual([{ body: { message: 'emailVerifySuccess' } }])
})

test.each([
  ['6.57.9', true],
  ['6.58.0', false],
  ['', true],
])('an iPhone with the app %s is asked to upgrade: %s', async (version, isAsked) => {
  vi.spyOn(env, 'isIOS', 'get').mockReturnValue(true)
  vi.spyOn(env.device, 'version', 'get').mockReturnValue(version)
  render(page(<RnStudentVerify pageCid="7" />))
  ask()
  await endSlides()
  await press('教师认证：支付宝认证')
  await endSlides()
  expect(results).toEqual(isAsked ? [] : [{ body: { ...declined.body, isElsewhere: true } }])
})

const answer = (outcome: IdentityAnswer['outcome'], proof?: string) =>
  vi.mocked(hostModules.IdentityService!.check).mockResolvedValueOnce({ outcome, proof })

const ofWeChat = (error: string, is_student?: boolean) =>
  vi.spyOn(mktApi, 'checkWxStudentStatus').mockResolvedValueOnce({ error, body: { is_student } })

test.each<[string, () => unknown, VerifyResult, string?, boolean?]>([
  [
    'verified',
    () => [answer('verified', 'p'), ofWeChat('0', true)],
    { error: '0', body: { is_student: true } },
    '认证成功',
    true,
  ],
  [
    'stopped by risk control',
    () => [answer('verified', 'p'), ofWeChat('5910100')],
    { error: '5910100', body: { is_student: undefined } },
    '抱歉,您的账号可能存在异常,请稍后再试。',
    false,
  ],
  ['refused', () => answer('refused'), null],
  ['left', () => answer('closed'), null],
])('in the chat app a student is %s', async (_case, prepare, result, words, verified) => {
  prepare()
  const onComplete = vi.fn()
  render(page(<WeappStudentVerify pageCid="7" onComplete={onComplete} />))
  ask()
  await endSlides()
  await press('学生认证')
  await endSlides()
  await vi.waitFor(() => expect(results).toEqual([result]))
  expect(toast.mock.calls).toEqual(words ? [[words]] : [])
  if (verified !== undefined)
    await vi.waitFor(() => expect(onComplete).toHaveBeenCalledWith(verified, 'U1', undefined, undefined))
})

const ofTeacher = (isTeacher: unknown) =>
  vi
    .spyOn(mktApi, 'checkZfbTeacherStatus')
    .mockResolvedValueOnce({ error: '0', body: { isTeacher: isTeacher as number } })

test.each<[string, string, () => unknown, VerifyResult, string?]>([
  [
    'teacher',
    '教师认证',
    () => [answer('verified', 'p'), ofTeacher(1)],
    { error: '0', body: { isStudent: 1 } },
    '认证成功',
  ],
  [
    'teacher by a text',
    '教师认证',
    () => [answer('verified', 'p'), ofTeacher('1')],
    { error: '0', body: { isStudent: '1' as unknown as number } },
    '认证失败',
  ],
  [
    'nobody, because the popup failed',
    '教师认证',
    () => answer('failed'),
    {
      body: {
        error: 'teacherPopupFail',
        errorInfo: { credentialType: 'QVC_did:dev:teacher_NationalTeacherCredentialType' },
      },
    },
  ],
  ['nobody, who is not enrolled', '学生认证', () => answer('notVerified', 'p'), null],
])('the payment app verifies a %s', async (_case, way, prepare, result, words) => {
  prepare()
  render(page(<AlipayStudentVerify pageCid="7" />))
  ask()
  await endSlides()
  await press(way)
  await endSlides()
  await vi.waitFor(() => expect(results[0]).toEqual(result))
  expect(toast.mock.calls).toEqual(words ? [[words]] : [])
  expect(results).not.toContainEqual(declined)
})
