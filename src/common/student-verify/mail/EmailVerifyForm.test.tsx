import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { mktApi } from '@/common/marketing/MktApi'
import { eventCenter } from '@/platform/events'
import { EmailVerifyForm } from './EmailVerifyForm'

env.init(null, { brand: 'qv', envName: 'uat' })
const toast = vi.spyOn(layoutService, 'toast').mockReturnValue(undefined)
const send = vi.spyOn(mktApi, 'sendEmailCode')
const verify = vi.spyOn(mktApi, 'emailVerify')
const accepted = vi.fn()
eventCenter.on('STUDENT_VERIFY_EMAIL_SUCCESS', accepted)

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 't' })
  render(<EmailVerifyForm />)
})
afterEach(cleanup)

const type = (name: string, value: string) =>
  fireEvent.change(screen.getByRole('textbox', { name }), { target: { value } })
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
const agree = () => fireEvent.click(screen.getByRole('checkbox'))
const alerts = () => screen.queryAllByRole('alert').map(({ textContent }) => textContent)
/** The form lets nobody submit twice while an answer is on its way, nor within a moment after a tap. */
const settled = () => new Promise((resolve) => setTimeout(resolve, 320))

async function submit(errCode: string | number, code = '123456') {
  verify.mockResolvedValueOnce({ errCode })
  type('验证码', code)
  press('立即提交认证')
  await settled()
}

test.each<[code: string, alerts: string[], button: string]>([
  ['400701', ['*仅支持.edu.cn为后缀邮箱'], '发送验证码'],
  ['400705', ['*该邮箱已绑定过其他账号'], '发送验证码'],
  ['400706', ['*您已绑定过邮箱，请选择其他方式认证'], '发送验证码'],
  ['400710', ['*今日验证次数超过上限'], '已达上限'],
  ['0', [], '重新获取 60s'],
])('a code is asked for: %s', async (errCode, words, button) => {
  send.mockResolvedValueOnce({ errCode })
  type('校园邮箱', 'li@a.edu.cn')
  press('发送验证码')
  await screen.findByRole('button', { name: button })
  await vi.waitFor(() => expect(alerts()).toEqual(words))
  expect(send).toHaveBeenCalledWith({ token: 't', email: 'li@a.edu.cn' })
  if (errCode !== '400710') return
  type('校园邮箱', 'wang@a.edu.cn')
  expect(screen.getByRole('button', { name: '发送验证码' })).toBeTruthy()
})

test('wrong and expired codes use up the tries', async () => {
  agree()
  await submit('400715')
  expect(alerts()).toEqual(['*验证码有误，还剩2次机会'])
  await submit('400704')
  expect(alerts()).toEqual(['*验证码已过期，请重新获取'])
  for (let more = 0; more < 2; more++) {
    await submit('400715')
    expect(alerts()).toEqual(['*验证码输错已达3次，请重新获取'])
  }
  expect(accepted).not.toHaveBeenCalled()
})

test('nothing is sent without the agreement, nor with a short code; an accepted one counts at once', async () => {
  press('立即提交认证')
  expect(alerts()).toEqual(['请先勾选协议'])
  agree()
  type('验证码', '12345')
  await settled()
  press('立即提交认证')
  await vi.waitFor(() => expect(alerts()).toEqual(['*验证码不符合规范']))
  expect(verify).not.toHaveBeenCalled()

  await settled()
  await submit(0)
  expect(accepted).toHaveBeenCalledOnce()
  // The server would refuse the same address a second time.
  press('立即提交认证')
  await screen.findByText('认证成功')
  expect(verify).toHaveBeenCalledOnce()
})

test('an address that was accepted counts, though the answer was lost', async () => {
  const identity = vi.spyOn(mktApi, 'getStudentIdentity').mockResolvedValue({ error: '0' })
  agree()
  verify.mockRejectedValueOnce({ code: -101 })
  type('验证码', '123456')
  press('立即提交认证')
  await settled()
  expect(accepted).not.toHaveBeenCalled()
  identity.mockResolvedValue({ error: '0', body: { isStudent: true } })
  await submit('400706')
  expect(accepted).toHaveBeenCalledOnce()
  expect(alerts()).toEqual([])
})

test('an account in trouble is told so', async () => {
  agree()
  await submit('400712')
  expect(toast).toHaveBeenCalledWith('抱歉，您的账号可能存在异常，请稍后再试。')
})
