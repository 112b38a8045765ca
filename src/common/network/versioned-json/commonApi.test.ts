import { beforeEach, expect, test } from 'vitest'
import { env } from '@/common/base-core/env'
import { type ToastRecord, sequenceEventCenter as toastCenter } from '@/common/base-core/layoutService/toast'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { commonApi } from './commonApi'

env.addConfig({ businessDomain: [['', 'http://business/']], baseDomainRes: [['', 'http://res/']] })
env.init(null, { brand: 'qv', envName: 'uat' })

const toasts: unknown[] = []
toastCenter.on((record: ToastRecord) => {
  if (record.eventShow) toasts.push([record.message, record.describe])
})
beforeEach(() => {
  toasts.length = 0
})
const shown = () => new Promise((resolve) => setTimeout(resolve, 120))

test('a failed reply is shown and answered with', async () => {
  const sent = fakeServer(() => ({ code: 12, msg: '没有了', traceId: 't1', webId: 'w9' }))
  const request = {
    url: '/do',
    type: 'POST',
    params: { id: 1 },
    Authorization: 'me',
    headers: { other: '1' },
  }
  expect(await commonApi.exec(request)).toMatchObject({
    code: 12,
    flag: '12 _t1_w9',
    desc: '没有了',
    eventId: '',
  })
  expect(sent[0]).toMatchObject({
    url: 'http://business/do',
    headers: { Authorization: 'me' },
    body: { id: 1 },
  })
  expect(sent[0].headers).not.toHaveProperty('other')
  await shown()
  expect(toasts).toEqual([['没有了', '12 _t1_w9']])

  expect(await commonApi.exec(request, undefined, undefined, true)).toMatchObject({ code: 12 })
  await shown()
  expect(toasts).toHaveLength(1)
})

test('so is a request without an answer, unless it runs under the risk check', async () => {
  fakeServer(() => new Response('', { status: 502 }))
  expect(await commonApi.execCommon({ url: '/do' }, undefined, true)).toMatchObject({ code: 502 })
  const guarded = commonApi.execCommon({ url: '/do', needFingerPrint: true }, undefined, true)
  await expect(guarded).rejects.toMatchObject({ code: 502 })
})

test('a good reply passes, and a file that cannot be read is an empty record', async () => {
  const sent = fakeServer(({ url }) =>
    url.includes('gone') ? new Response('', { status: 404 }) : { code: 0, a: 1 },
  )
  expect(await commonApi.exec({ url: '/do' })).toEqual({ code: 0, a: 1 })
  expect(await commonApi.fetchJSON({ url: '/a.json' })).toEqual({ code: 0, a: 1 })
  expect(await commonApi.fetchJSON({ url: '/gone.json', showError: false })).toEqual({})
  expect(sent[1].url).toBe('http://res/a.json')
})
