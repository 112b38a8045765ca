import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { tracker } from '@/common/tracking/tracker'
import { NotLoggedInBox, RegisterBox } from './GuestBoxes'

const calls: string[] = []
const close = () => calls.push('close')
const customLoginFn = () => calls.push('login')
const noted = (name: string) => (params: unknown) => calls.push(`${name} ${params}`)

beforeEach(() => {
  calls.length = 0
  vi.spyOn(tracker, 'adClickedWithObject').mockImplementation(({ id }) => void calls.push(`report ${id}`))
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
})
afterEach(cleanup)

const t6 = (name: string) => ({ url: 'qvapplinkurl://t6/x', body: { function: name, params: '104' } })

test.each([
  ['an action that the page offers', t6('class'), ['class 104', 'report a1', 'close']],
  ['one that it lacks', t6('item'), ['report a1', 'close']],
  ['a link of another kind', { url: 'qvapplinkurl://t1/x' }, ['report a1', 'close']],
  ['no action', undefined, ['report a1', 'close']],
])('who goes on without a membership: %s', (_case, action, expected) => {
  const data = { id: 'a1', action }
  render(<NotLoggedInBox {...{ data, close, customLoginFn }} onImgClickFnObj={{ class: noted('class') }} />)
  fireEvent.click(screen.getByText('放弃会员优惠，直接点餐'))
  expect(calls).toEqual(expected)
})

test('both boxes lead to the login and close; only the one that is all picture counts it as a tap on the ad', () => {
  render(<NotLoggedInBox data={{ id: 'a1' }} close={close} customLoginFn={customLoginFn} />)
  fireEvent.click(screen.getByText('注册/登录会员享优惠'))
  expect(calls).toEqual(['login', 'close'])
  cleanup()
  calls.length = 0
  render(<RegisterBox data={{ id: 'a2' }} close={close} customLoginFn={customLoginFn} />)
  fireEvent.click(screen.getByRole('button', { name: '注册/登录' }))
  expect(calls).toEqual(['login', 'close', 'report a2'])
})
