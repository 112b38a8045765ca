/*
 * Tests the backend over a real HTTP server on a free port, with plain requests, signed ones and
 * MQTT over a WebSocket. Small helpers sign calls, sign members in and ask whether a token is
 * valid. The clock is a variable that tests push forward, and it stays there for those that
 * follow, as do members and orders. Only planned trouble is cleared after each test.
 */
import { createHash } from 'node:crypto'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { connectAsync } from 'mqtt'
import { afterAll, afterEach, expect, test } from 'vitest'
import { appClient } from '@/common/network/deployment'
import { createBackend } from './server'

let now = Date.now()
const backend = createBackend({ now: () => now })
/**
 * A request the backend does not take makes its handler resolve to something falsy, and is
 * answered here.
 */
const server = createServer(async (request, response) => {
  if (!(await backend.handle(request, response))) response.writeHead(404).end('left to others')
})
server.on('upgrade', (request, socket, head) => backend.upgrade(request, socket, head))
// Port 0 lets the system choose a free one, which can be read only once the server listens.
await new Promise<void>((resolve) => server.listen(0, resolve))
const { port } = server.address() as AddressInfo
const origin = `http://localhost:${port}`

afterEach(() => backend.trouble.clear())
afterAll(async () => {
  await backend.close()
  // Connections kept alive by fetch would otherwise hold up the closing of the server.
  server.closeAllConnections()
  server.close()
})

const minutes = 60_000
const days = 24 * 60 * minutes

/** A call of the login services, signed as the app does it. */
async function call(
  path: string,
  params: Record<string, unknown>,
  { signedAt = now, client = appClient } = {},
) {
  // Turned into text once, because the signature covers exactly the characters that are sent.
  const body = JSON.stringify(params)
  const { client_key, client_sec } = client
  // Six fields joined by tabs, the fifth of them empty. The path is the one below the service's
  // prefix, not the whole path of the request. The secret goes into the hash but not into a
  // header.
  const text = [client_key, client_sec, signedAt, path, '', body].join('\t')
  const zrsv = createHash('md5').update(text).digest('hex')
  const response = await fetch(`${origin}/hosts/login/QRS/api${path}`, {
    method: 'POST',
    headers: { zrck: client_key, zrcts: String(signedAt), zrsv },
    body,
  })
  return { status: response.status, body: await response.json() }
}

/**
 * Needs no signature and returns the body whatever the status, so refusals can be compared as
 * well.
 */
async function phone(path: string, params: Record<string, unknown>) {
  const response = await fetch(`${origin}/phone/${path}`, { method: 'POST', body: JSON.stringify(params) })
  return response.json()
}

async function signIn(number: string) {
  // The reply itself carries the code, so no message has to be read.
  const { code } = await phone('smscode', { phone: number })
  return (await phone('login', { phone: number, code })).user
}

const tokenIsValid = async (token: string) =>
  (await phone('tokens/valid', { tokens: { qv: token } })).qv.valid

// The rows are built when the file loads, before a test has moved the clock, so this table has to
// run ahead of those that do. Exactly five minutes is still accepted and one millisecond more is
// not. The missing time is sent and signed as "NaN", so its refusal is not due to a wrong hash.
// "toString" is a name that plain objects inherit, which a careless lookup would take for a
// client.
test.each([
  ['fresh', {}, 200],
  ['five minutes old', { signedAt: now - 5 * minutes }, 200],
  ['older', { signedAt: now - 5 * minutes - 1 }, 401],
  ['without a time', { signedAt: Number.NaN }, 401],
  ['made with a wrong secret', { client: { ...appClient, client_sec: 'guess' } }, 401],
  ['of an unknown client', { client: { client_key: 'toString', client_sec: 'x' } }, 401],
])('a signature that is %s', async (_case, signature, status) => {
  expect(await call('/smscode', { phone: '13800000001' }, signature)).toHaveProperty('status', status)
})

test('the phone signs a member in until the token is given back or expires', async () => {
  const member = await signIn('13800000001')
  expect(member).toMatchObject({ isNewUser: false, phone: '13800000001' })
  await phone('logout', { token: member.token })
  expect(await tokenIsValid(member.token)).toBe(false)

  // The first token was given back, so the expiry needs a new one.
  const { token } = await signIn('13800000001')
  now += 29 * days
  expect(await tokenIsValid(token)).toBe(true)
  // 31 days in all, so the token ends somewhere after day 29 and by day 31.
  now += 2 * days
  expect(await tokenIsValid(token)).toBe(false)
  expect(await call('/user/token/valid', { token })).toHaveProperty('body.errCode', '521904')
})

test('an unknown number becomes a member, once', async () => {
  expect(await signIn('13912345678')).toHaveProperty('isNewUser', true)
  expect(await signIn('13912345678')).toHaveProperty('isNewUser', false)
})

test('an SMS code is good for one login within five minutes', async () => {
  const login = (code: string) => phone('login', { phone: '13800000002', code })
  const first = await phone('smscode', { phone: '13800000002' })
  // A wrong guess does not use up the code, as the next line shows.
  expect(await login('000000')).toEqual({ message: '验证码错误或已失效' })
  expect(await login(first.code)).toHaveProperty('user')
  expect(await login(first.code)).toHaveProperty('message')

  const second = await phone('smscode', { phone: '13800000002' })
  // The clock is set to the very moment of expiry, at which the code no longer counts.
  now = second.expiresAt
  expect(await login(second.code)).toHaveProperty('message')
})

test('a call goes through when its SMS check is passed, and the next needs none', async () => {
  const { token } = await signIn('13800000003')
  // No number of times is given: the check stands through a call without a code and one with a
  // wrong code, and ends when it is passed.
  backend.trouble.ask('/user/token/valid', { risk: 'sms' })
  expect(await call('/user/token/valid', { token })).toHaveProperty('body.errCode', '5910080')
  expect(await call('/user/token/valid', { token, smsCode: '1' })).toHaveProperty('body.errCode', '5910080')
  const { code } = await phone('smscode', { phone: '13800000003' })
  expect(await call('/user/token/valid', { token, smsCode: code })).toHaveProperty('body.data.valid', true)
  expect(await call('/user/token/valid', { token })).toHaveProperty('body.data.valid', true)
})

test('trouble comes as often as it was asked for, on the paths it was asked for', async () => {
  const file = `${origin}/hosts/res/qvapp/jsonConfig/switchConfig/index.json`
  const ask = (trouble: object) =>
    fetch(`${origin}/trouble`, { method: 'POST', body: JSON.stringify(trouble) })
  // One matching call goes through, the next two fail and the fourth is good again. The picture
  // fetched in between matches no pattern and does not use up a turn.
  await ask({ path: '/jsonConfig/*.json', status: 502, after: 1, times: 2 })
  expect((await fetch(file)).status).toBe(200)
  expect((await fetch(file)).status).toBe(502)
  expect((await fetch(`${origin}/pictures/pizza/1.svg`)).status).toBe(200)
  expect((await fetch(file)).status).toBe(502)
  expect((await fetch(file)).status).toBe(200)

  await ask({ path: 'index.json', dropped: true })
  // Reading the body belongs to the same chain, so the test holds whether the connection breaks
  // before or after the headers.
  await expect(fetch(file).then((reply) => reply.text())).rejects.toThrow()
  // Removes the dropped connection first, as it would otherwise still meet the next request.
  await fetch(`${origin}/trouble`, { method: 'DELETE' })
  await ask({ path: 'index.json', unreadable: true })
  // The reply arrives here, but its text does not parse.
  await expect(fetch(file).then((response) => response.json())).rejects.toThrow(SyntaxError)
})

test('an expired token stays expired; an error code comes in a good reply', async () => {
  const { token } = await signIn('13800000004')
  // Asked for once, yet the second call is refused too: the trouble ends the token itself and not
  // just one reply.
  backend.trouble.ask('/user/token/valid', { expired: true, times: 1 })
  expect(await call('/user/token/valid', { token })).toHaveProperty('body.errCode', '521904')
  expect(await call('/user/token/valid', { token })).toHaveProperty('body.errCode', '521904')

  backend.trouble.ask('/smscode', { error: { code: '5910100', message: '账号异常' } })
  const refused = await call('/smscode', { phone: '13800000004' })
  // The status stays 200, so a caller has to look at the code in the body.
  expect(refused).toEqual({ status: 200, body: { errCode: '5910100', errMsg: '账号异常' } })
})

/**
 * Picked at load time because the table below needs its id. The request for the invoice carries no
 * token that would make it the caller's own.
 */
const [aMembersOrder] = backend.model.orders.all()

// The large body is two bytes over 1 MiB with its quotes. The slashes on the way out of the folder
// are escaped because fetch would resolve a plain "../" before sending. "%zz" is no valid escape
// and makes decoding throw.
test.each([
  ['a body that is no JSON', 'phone/login', '{"phone":', 400],
  ['a body that is no record', 'phone/login', '[1]', 400],
  ['a body that is too large', 'phone/login', `"${'x'.repeat(1024 * 1024)}"`, 413],
  [
    "an invoice for somebody else's order",
    'phone/invoice',
    JSON.stringify({ orderId: aMembersOrder.id }),
    400,
  ],
  ['an address nobody has', 'phone/nothing', '{}', 404],
  ['a name that every record has', 'hosts/res/constructor', '{}', 404],
  ['a way out of the folder', 'hosts/res/..%2f..%2fpackage.json', '{}', 404],
  ['an unknown kind of picture', 'pictures/nothing/1.svg', '{}', 404],
  ['a broken escape', 'pictures/%zz', '{}', 404],
])('a clean answer to %s', async (_case, path, body, status) => {
  const response = await fetch(`${origin}/${path}`, { method: 'POST', body })
  expect(response.status).toBe(status)
  expect(await response.json()).toHaveProperty('message')
})

test('tracking records are counted by their code', async () => {
  // The last code is not a number, and the exact comparison below shows that it leaves no entry.
  for (const code of [200, 202, 200, 'x']) {
    await fetch(`${origin}/phone/tracking`, { method: 'POST', body: JSON.stringify({ code }) })
  }
  expect(await (await fetch(`${origin}/phone/tracking`)).json()).toEqual({ 200: 2, 202: 1 })
})

test('an index names files that are there', async () => {
  const folder = `${origin}/hosts/res/CRM/qvad/content/`
  const { notice } = await (await fetch(`${folder}index.json`)).json()
  for (const scope of notice.scope) {
    // The name is put together from a scope and the version in the index, so the two have to agree
    // with the files.
    const file = await fetch(`${folder}notice_${scope}_${notice.version}.json`)
    expect(await file.json()).toHaveProperty('title')
  }
})

test('what is published for a table reaches its diners', async () => {
  // A period of 0 turns reconnecting off, so the client does not come back when the server closes.
  const diner = await connectAsync(`ws://localhost:${port}/mqtt`, { reconnectPeriod: 0 })
  await diner.subscribeAsync('table/A01')
  // Listens before anything is published and is awaited afterwards; the other way round the
  // message could be missed.
  const heard = new Promise((resolve) => diner.once('message', (_topic, payload) => resolve(String(payload))))
  await backend.broker.publish('table/A01', { msgType: 'cart' })
  expect(await heard).toBe('{"msgType":"cart"}')
  await diner.endAsync()
})
