/*
 * Plays the phone and the server for asMember with two variables: user is who the phone has signed
 * in, and valid is the one token the server accepts. The spies on baseAuth read and write user, so
 * a login or logout made by the code under test changes what its next getUser sees. Most tests
 * start with an old token that the server refuses and a login that brings the new one, then count
 * logins, logouts and requests.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { layoutService } from '@/common/base-core/layoutService'
import { asMember } from './asMember'
import { baseAuth } from './baseAuth'
import { loginOverAlert } from './loginOverAlert'
import type { User } from './users'

const getUser = vi.spyOn(baseAuth, 'getUser')
const login = vi.spyOn(baseAuth, 'login')
const logout = vi.spyOn(baseAuth, 'logout')

/**
 * Tokens differ but the userCode stays, so chen('old') and chen('new') count as the same customer,
 * while li is somebody else.
 */
const chen = (token: string): User => ({ token, su: { userCode: 'chen' } })
const li: User = { token: 'li', su: { userCode: 'li' } }

/** Who the phone says is signed in. */
let user: User | null
/** The server knows this login only. */
let valid: string
const server = async (token: string) => {
  // A plain object and not an Error: what marks a login as over is the code. This one is
  // recognised without any overCodes.
  if (token !== valid) throw { code: '521904' }
  return `for ${token}`
}
/**
 * The change happens while the request is under way, after the token was taken and before the
 * server answers.
 */
const later = (change?: () => void) => async (token: string) => {
  await new Promise((resolve) => setTimeout(resolve, 20))
  change?.()
  return server(token)
}

beforeEach(() => {
  vi.clearAllMocks()
  user = chen('old')
  valid = 'new'
  getUser.mockImplementation(async () => user)
  // The assignment is the point here; void only makes the promise resolve with nothing.
  logout.mockImplementation(async () => void (user = null))
  login.mockImplementation(async () => (user = chen('new')))
})

test('who is not signed in signs in first; who gives that up is not asked again', async () => {
  user = null
  // Both callers find nobody signed in and share the one login that is running.
  expect(await Promise.all([asMember(server), asMember(server)])).toEqual(['for new', 'for new'])
  expect(login).toHaveBeenCalledOnce()

  user = null
  login.mockResolvedValueOnce(null)
  expect(await asMember(server)).toBeUndefined()
  expect(login).toHaveBeenCalledTimes(2)
})

test('a login that is over is replaced once, also for the request that fails long after', async () => {
  // The third request still carries the old token when it fails 20 ms later. By then the phone has
  // the new one, so it is sent again without another login.
  const replies = await Promise.all([asMember(server), asMember(server), asMember(later())])
  expect(replies).toEqual(['for new', 'for new', 'for new'])
  expect(login).toHaveBeenCalledOnce()
  // Nothing that the phone keeps for the member has been put away meanwhile.
  expect(logout).not.toHaveBeenCalled()

  // Now the new token is refused too and the login is given up, which ends the old login. The late
  // request then finds nobody signed in and stops, so the count rises by one only.
  valid = 'none'
  login.mockResolvedValueOnce(null)
  expect(await Promise.all([asMember(server), asMember(later())])).toEqual([undefined, undefined])
  expect(login).toHaveBeenCalledTimes(2)
  expect(user).toBeNull()
})

// The last column is the token that the server accepts: with 'old' the request succeeds and its
// reply is dropped, otherwise it is refused and not repeated.
test.each<[string, next: User | null, login: string]>([
  ['a reply to a customer who has signed out', null, 'old'],
  ['a reply to the customer before this one', li, 'old'],
  ['a refusal to a customer who has signed out', null, ''],
  ['a refusal to the customer before this one', li, 'li'],
])('nobody hears of %s', async (_case, next, known) => {
  valid = known
  expect(await asMember(later(() => (user = next)))).toBeUndefined()
  expect(login).not.toHaveBeenCalled()
  // The phone's customer is left exactly as the change made them.
  expect(user).toBe(next)
})

test('a user record without a token is no login', async () => {
  user = { muid: 'T1' }
  expect(await asMember(server)).toBe('for new')
})

test('a request is not sent again for somebody else who signs in instead', async () => {
  valid = 'li'
  login.mockImplementationOnce(async () => (user = li))
  const ask = vi.fn(server)
  expect(await asMember(ask)).toBeUndefined()
  // The second try would carry li's token, so it is not made, although the server would accept it.
  expect(ask).toHaveBeenCalledOnce()
})

test('nobody hears of the reply to a second try after the customer has signed out', async () => {
  // The first try is refused at once and leads to the login. The second succeeds, but the customer
  // has gone by the time it answers.
  const ask = vi.fn(later(() => (user = null))).mockImplementationOnce(server)
  expect(await asMember(ask)).toBeUndefined()
  expect(ask).toHaveBeenLastCalledWith('new')
})

test('any other failure goes to the caller', async () => {
  await expect(asMember(() => Promise.reject({ code: '12' }))).rejects.toEqual({ code: '12' })
  expect(logout).not.toHaveBeenCalled()
})

test('a service with codes of its own tells the customer once before the new login', async () => {
  const alert = vi.spyOn(layoutService, 'alert').mockReturnValue(() => {})
  const terms = { overCodes: ['1001'], calls: 3, alert: { content: '请重新登录', btnText: '确定' } }
  // Three refusals for two requests: both first tries fail, then one of the second tries. That one
  // needs a third call, which the default of two would not allow, and brings up the second alert.
  let refusals = 3
  const ask = vi.fn(async (token: string) => {
    if (refusals-- > 0) throw { code: '1001' }
    return `for ${token}`
  })
  // Presses the button of the latest alert, so it must be called only after that alert has been
  // shown.
  const press = () => (alert.mock.lastCall![0] as { onBtnClick(): void }).onBtnClick()

  const replies = Promise.all([asMember(ask, terms), asMember(ask, terms)])
  await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce())
  // With an alert the old login is ended before the customer answers, and the new one waits for
  // the button.
  expect(logout).toHaveBeenCalledOnce()
  expect(login).not.toHaveBeenCalled()
  press()
  await vi.waitFor(() => expect(alert).toHaveBeenCalledTimes(2))
  press()
  expect(await replies).toEqual(['for new', 'for new'])

  refusals = 1
  // Without the terms this code is an ordinary failure.
  await expect(asMember(ask)).rejects.toEqual({ code: '1001' })
  // Codes are compared with their type: the number 1001 does not match '1001'.
  await expect(asMember(() => Promise.reject({ code: 1001 }), terms)).rejects.toEqual({ code: 1001 })
})

test('who leaves the page while the alert is open is not asked to sign in, and nothing more is sent', async () => {
  const alert = vi.spyOn(layoutService, 'alert').mockReturnValue(() => {})
  const ask = vi.fn(server)
  const reply = asMember(ask, { alert: { content: '请重新登录', btnText: '确定' } })
  await vi.waitFor(() => expect(alert).toHaveBeenCalled())
  ;(alert.mock.lastCall![0] as { onGone(): void }).onGone()
  // Leaving counts as giving up, so the caller gets nothing instead of an error.
  expect(await reply).toBeUndefined()
  expect(login).not.toHaveBeenCalled()
  expect(ask).toHaveBeenCalledOnce()
})

test('a login that does not hold either is ended before the request fails', async () => {
  valid = 'none'
  // The old token and the new one are both refused. At the second refusal the calls are used up,
  // the phone still has the refused token, and so it is signed out before the error is passed on.
  await expect(asMember(server)).rejects.toEqual({ code: '521904' })
  expect(user).toBeNull()
})

test('a refusal that comes after the login was renewed or given up asks nobody again', async () => {
  const alert = vi.spyOn(layoutService, 'alert').mockReturnValue(() => {})
  const ask = loginOverAlert({ content: '请重新登录', btnText: '确定' })
  // Two refusals of the same token bring up a single alert.
  ask('old')
  ask('old')
  await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce())
  ;(alert.mock.lastCall![0] as { onBtnClick(): void }).onBtnClick()
  await vi.waitFor(() => expect(user).toEqual(chen('new')))
  ask('old')
  // Leaves time for a second alert to appear, if one were coming.
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect([user, alert.mock.calls.length]).toEqual([chen('new'), 1])
  user = null
  ask('new')
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(alert).toHaveBeenCalledOnce()
})
