import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { i18n } from '@/common/base-core/i18n/i18n'
import { type ToastRecord, sequenceEventCenter as toastCenter } from '@/common/base-core/layoutService/toast'
import { BaseApi } from '@/common/network/BaseApi'
import { fetchJSON } from '@/common/network/fetchJSON'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { eventCenter } from '@/platform/events'
import { hostModules } from '@/platform/host/bridge'
import { getStorageSync } from '@/platform/storage'
import { networkInterceptor } from './networkInterceptor'

BaseApi.use(networkInterceptor)
env.addConfig({ bundleId: [['', 'bundle']] })
env.init(null, { brand: 'qv', envName: 'uat' })

const action = { type: 1 }
const rulesFor = (title: string) => ({
  projects: [
    {
      hostReg: '/shop',
      shortName: 'SHOP',
      commRules: [{ type: 500, title, action }],
      methodRules: [
        {
          methodReg: '/pay',
          rules: [{ errPos: 'code', errReg: 7, title, code: '1', thirdShort: 'PAY', action }],
        },
      ],
    },
  ],
})
const files: Record<string, unknown> = {
  'index.json': { version: 3, bundles: ['bundle'] },
  'bundle_3.json': rulesFor('维护中'),
  'bundle_3_en.json': rulesFor('closed'),
}

const toasts: unknown[] = []
toastCenter.on((record: ToastRecord) => void (record.eventShow && toasts.push(record.message)))

/** Serves the rule files, and this to everything else. */
const serve = (answer: () => unknown) =>
  fakeServer(({ url }) => {
    const [, file] = /\/CRM\/qvad\/ecmgt\/([^?]+)/.exec(url) ?? []
    return file ? (files[file] ?? new Response('', { status: 404 })) : answer()
  })

beforeEach(() => {
  toasts.length = 0
  vi.useFakeTimers()
})

/** Fails a request and answers what the customer reads. */
async function told(url = 'http://x/shop/menu?token=secret'): Promise<unknown> {
  toasts.length = 0
  await fetchJSON(url).catch(() => undefined)
  await vi.advanceTimersByTimeAsync(100)
  return toasts[0]
}

test('failures are told in the words of the downloaded rules, in the language of the app', async () => {
  const down = () => new Response('secret page', { status: 500 })
  serve(down)
  expect(await told()).toBe('系统迷路啦，请稍后再试~')

  eventCenter.trigger('envready')
  await vi.advanceTimersByTimeAsync(50)
  expect(await told()).toBe('维护中')
  expect(await told('http://x/other')).toBe('系统迷路啦，请稍后再试~')
  expect(getStorageSync('NETWORK_EXCEPTION_MATCH_CONFIG_KEY')).toEqual(files['bundle_3.json'])

  i18n.changeLanguage('en')
  await vi.advanceTimersByTimeAsync(0)
  expect(await told()).toBe('closed')
})

test('a rule file of another shape, or a broken rule, leaves everything as it was', async () => {
  const sent = serve(() => new Response('', { status: 500 }))
  files['bundle_3.json'] = '<html>'
  i18n.changeLanguage('zh')
  await vi.advanceTimersByTimeAsync(0)
  expect(sent.at(-1)?.url).toContain('bundle_3.json')
  expect(await told()).toBe('closed')

  files['bundle_3_en.json'] = { projects: [{ shortName: 'no host' }] }
  i18n.changeLanguage('en')
  await vi.advanceTimersByTimeAsync(0)
  expect(await told()).toBe('系统迷路啦，请稍后再试~')
})

test('what is shown to customers goes to the log of the host, but for the tokens', async () => {
  const log = vi.mocked(hostModules.RNOrucX23!.log)
  files['bundle_3.json'] = rulesFor('余额不足')
  serve(() => ({ code: 7, token: 'secret', traceId: 'a-b' }))
  i18n.changeLanguage('zh')
  await vi.advanceTimersByTimeAsync(0)
  log.mockClear()
  expect(await told('http://x/shop/pay?token=secret')).toBe('余额不足')
  const message = {
    message: '余额不足(SHOP_PAY_1_a)',
    url: 'http://x/shop/pay',
    data: '{"code":7,"token":"","traceId":"a-b"}',
  }
  expect(log).toHaveBeenCalledExactlyOnceWith(150, { m: JSON.stringify(message), b: 'bundle' })
})
