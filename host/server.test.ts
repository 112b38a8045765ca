import { request } from 'node:http'
import { afterAll, expect, test } from 'vitest'
import { startPhone } from './server'

const phone = await startPhone((_request, response) => void response.end())
afterAll(phone.close)
const { port } = new URL(phone.url)
const own = `localhost:${port}`

const statusFor = (headers: Record<string, string>) =>
  new Promise((resolve) =>
    request({ host: '127.0.0.1', port, path: '/trouble', method: 'DELETE', headers }, (reply) =>
      resolve(reply.resume().statusCode),
    ).end(),
  )

test.each([
  ['a program', { host: own }, 200],
  ['the phone', { host: own, origin: `http://${own}` }, 200],
  ['the second diner', { host: `127.0.0.1:${port}`, origin: `http://127.0.0.1:${port}` }, 200],
  [
    'a web page in the phone, which has no origin',
    { host: own, origin: 'null', referer: `http://${own}/` },
    200,
  ],
  ['a page of another site', { host: own, origin: 'http://stranger.test' }, 403],
  ['one that hides where it is from', { host: own, origin: 'null' }, 403],
  [
    'one that hides it, and says that it sends a form',
    {
      host: own,
      origin: 'null',
      'content-type': 'application/x-www-form-urlencoded',
      'sec-fetch-mode': 'no-cors',
    },
    403,
  ],
  ['one that has given this machine its name', { host: `stranger.test:${port}` }, 403],
])('the server hears the phone, and no foreign page: %s', async (_asker, headers, status) => {
  expect(await statusFor(headers)).toBe(status)
})
