import { afterEach, expect, test, vi } from 'vitest'
import { stateTraits } from '@/common/base-core/traits'
import { LostCode } from '@/platform/LostCode'
import { BaseApi } from './BaseApi'
import { fakeServer } from './testing/fakeServer'
import type { Middleware, RequestResult } from './types'

const url = 'http://host/path'

afterEach(() => {
  BaseApi.staticUseFunc = (list) => list
  stateTraits({ requestsChangeCallerOptions: false, requestTextsTranslated: false })
})

/** The result record that the middlewares see for this answer of the server. */
async function resultOf(answer: () => unknown): Promise<RequestResult> {
  fakeServer(answer)
  let result: RequestResult | undefined
  const client = new BaseApi()
  client.use(() => ({
    afterExec: ({ response }) => void (result = response),
    onError: ({ errorObj }) => void (result = errorObj),
  }))
  await client.exec({ url, timeout: 20 })
  return result as RequestResult
}

const tips1 = '系统迷路啦，请稍后再试~'
const tips2 = '网络异常，请稍后重试~'

test.each([
  ['a good reply', () => ({ data: 1 }), { code: -1, flag: '-1', action: { type: 0 }, json: { data: 1 } }],
  [
    'an empty reply',
    () => new Response(''),
    { code: -103, content: tips1, flag: 'JSON解析失败', message: `${tips1}(-103 JSON解析失败)` },
  ],
  [
    'an error status',
    () => new Response('{"a":1}', { status: 500 }),
    { code: 500, content: tips1, flag: '', message: tips1, json: null, action: { type: 1 } },
  ],
  [
    'no answer in time',
    () => new Promise(() => undefined),
    { code: -100, content: tips2, flag: '网络超时', message: `${tips2}(-100  网络超时)` },
  ],
  ['no network', () => new TypeError('fetch failed'), { code: -102, content: tips2, flag: '网络不可用' }],
])('%s comes to its result', async (_case, answer, expected) => {
  expect(await resultOf(answer)).toMatchObject(expected)
})

test('a failure that a middleware makes is one of its own kind, and reaches the caller as it is', async () => {
  fakeServer(() => ({}))
  const refusal = Object.assign(new Error('refused'), { code: 'E1' })
  const seen = vi.fn()
  const client = new BaseApi()
  client.use(() => ({
    afterExec: () => Promise.reject(refusal),
    onError: async ({ errorObj }, next) => {
      seen(errorObj)
      await next()
    },
  }))
  await expect(client.exec({ url })).rejects.toBe(refusal)
  expect(seen).toHaveBeenCalledWith(
    expect.objectContaining({
      code: -101,
      flag: 'refused',
      message: `${tips1}(-101  refused)`,
      errorCode: 'E1',
    }),
  )
})

test('middlewares run in order before the call and in reverse after it, the global ones outermost', async () => {
  const steps: string[] = []
  const noting = (name: string): Middleware => ({
    name,
    fn: () => ({
      beforeExec: (_, next) => {
        steps.push(`${name} before`)
        return next()
      },
      afterExec: (_, next) => {
        steps.push(`${name} after`)
        return next()
      },
    }),
  })
  fakeServer(() => steps.push('call') && {})
  const client = new BaseApi()
  client.use(noting('second'))
  client.use(noting('first'), { insertBefore: 'second' })
  await client.exec({ url })
  steps.length = 0

  BaseApi.use(noting('global'))
  await client.exec({ url })
  expect(steps).toEqual([
    'first before',
    'second before',
    'global before',
    'call',
    'global after',
    'second after',
    'first after',
  ])
})

test.each([
  ['a middleware refuses, nobody is told', new Error('no'), []],
  ['lacks code that did not come, a lost network is told', new LostCode('no'), [-102]],
])('a request is not sent when its preparation fails: where it %s', async (_case, failure, told) => {
  const sent = fakeServer(() => ({}))
  const codes: unknown[] = []
  const client = new BaseApi()
  client.use(() => ({
    beforeExec: () => Promise.reject(failure),
    async onError({ errorObj }, next) {
      codes.push(errorObj.code)
      await next()
    },
  }))
  await expect(client.exec({ url })).rejects.toBe(failure)
  expect(sent).toEqual([])
  expect(codes).toEqual(told)
})

test('the options are completed, in the caller’s own record only where the bundle says so', async () => {
  const sent = fakeServer(() => ({}))
  const options = { url, type: 'post', params: { a: [1] }, headers: { 'Content-Type': 'text/plain' } }
  const before = structuredClone(options)

  await new BaseApi().exec(options)
  expect(options).toEqual(before)
  expect(sent[0]).toEqual({
    method: 'POST',
    url,
    body: { a: [1] },
    headers: { Accept: '*/*', 'Cache-Control': 'no-cache', 'Content-Type': 'text/plain' },
  })

  stateTraits({ requestsChangeCallerOptions: true })
  await new BaseApi().exec(options)
  expect(options).toMatchObject({ method: 'POST', body: '{"a":[1]}' })
})
