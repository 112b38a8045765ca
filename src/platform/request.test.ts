import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { request } from './request'

const server = createServer((asked, reply) => {
  if (asked.url === '/slow') return
  if (asked.url === '/echo') {
    reply.setHeader('x-method', String(asked.method))
    return asked.pipe(reply)
  }
  reply.statusCode = 502
  reply.end('<html>')
})
let host = ''

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, resolve))
  host = `http://localhost:${(server.address() as AddressInfo).port}`
})
afterAll(() => {
  server.closeAllConnections()
  server.close()
})

test.each([
  ['json' as const, { a: 1 }],
  ['text' as const, '{"a":1}'],
])('a body goes and comes as %s', async (dataType, data) => {
  const reply = await request({ url: `${host}/echo`, method: 'post', data: '{"a":1}', dataType })
  expect(reply).toMatchObject({ statusCode: 200, data, header: { 'x-method': 'POST' } })
})

test('a server in trouble has answered, too', async () => {
  expect(await request({ url: host })).toMatchObject({ statusCode: 502, data: '<html>' })
})

test('a call without an answer says why it failed', async () => {
  const slow = { url: `${host}/slow`, timeout: 30 }
  await expect(request(slow)).rejects.toMatchObject({ errMsg: 'request:fail timeout' })
  const givenUp = request(slow)
  givenUp.abort()
  await expect(givenUp).rejects.toMatchObject({ errMsg: 'request:fail abort' })
  await expect(request({ url: 'http://localhost:1' })).rejects.toMatchObject({
    errMsg: 'Network request failed',
  })
})
