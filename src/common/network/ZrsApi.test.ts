import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { type ToastRecord, sequenceEventCenter as toastCenter } from '@/common/base-core/layoutService/toast'
import { stateTraits } from '@/common/base-core/traits'
import { hostModules } from '@/platform/host/bridge'
import { ZrsApi } from '.'
import { desEncrypt } from './cipher'
import { md5 } from './crypto'
import { customer } from './customer'
import { addEventListenerHttpStateCode } from './middlewares/httpStateCode'
import { setMockData } from './middlewares/mock'
import { setUpNetwork } from './networkConfig'
import { fakeServer } from './testing/fakeServer'
import type { ApiError, RequestOptions } from './types'

const device = {
  client_key: 'app',
  client_sec: 'secret',
  talkingDataId: 'td-1',
  finger_printer: undefined,
  currentContainerVer: '6.3',
}
vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue(device as never)
setUpNetwork(loadLogin)
env.init(null, { brand: 'qv', envName: 'uat' })

const client = new ZrsApi('http://base/')
const checkError = ({ errCode, errMsg, errData }: any): ApiError | null =>
  errCode ? { code: errCode, desc: errMsg, data: errData } : null

const toasts: ToastRecord[] = []
toastCenter.on((record) => void (record.eventShow && toasts.push(record)))

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  toasts.length = 0
})
afterEach(() => {
  vi.useRealTimers()
  stateTraits({ requestFieldsEncrypted: false })
})

test.each<[string, Partial<RequestOptions>, string]>([
  ['the client’s own host', {}, 'http://base/x'],
  ['a host and an API name of its own', { domain: 'http://own/', apiName: 'ld' }, 'http://own/ld/x'],
  ['a family with a host of its own', { domainCode: 'Prime', apiName: 'no' }, '/hosts/prime/api/x'],
  ['the login family', { domainCode: 'auth' }, '/hosts/login/QRS/api/x'],
  ['any other family', { domainCode: 'appcommon', domain: 'http://no/' }, '/hosts/appcommon/api/x'],
  ['files, where the caller names the API', { domainCode: 'res', apiName: 'CRM' }, '/hosts/res/CRM/x'],
])('the address of %s', async (_case, options, address) => {
  const sent = fakeServer(() => ({}))
  await client.exec({ url: '/x', ...options })
  expect(sent[0].url.endsWith(address), sent[0].url).toBe(true)
})

test('the parameters of a GET reach the server under the signature', async () => {
  const sent = fakeServer(() => ({}))
  const params = { name: "O'Brien & 李", ids: [1, 2], none: undefined }
  await client.exec({ url: '/stores?from=link', params, customZrcts: 1000 })

  const { search, searchParams } = new URL(sent[0].url)
  expect(Object.fromEntries(searchParams)).toEqual({ from: 'link', name: "O'Brien & 李", ids: '[1,2]' })
  expect(sent[0].headers).toMatchObject({
    zrcts: '1000',
    zrck: 'app',
    zrsv: md5(['app', 'secret', 1000, '/stores?from=link', search.slice(1)].join('\t')),
  })
})

test('a POST signs its body, for the marketing services with their credentials', async () => {
  const sent = fakeServer(() => ({}))
  await client.exec({ url: '/draw', type: 'post', params: { id: 1 }, customZrcts: 1000, isMkt: true })
  const { client_key, client_sec } = env.configs.mktInfo
  expect(sent[0]).toMatchObject({
    body: { id: 1 },
    headers: {
      zrck: client_key,
      zrsv: md5([client_key, client_sec, 1000, '/draw', '', '{"id":1}'].join('\t')),
    },
  })
})

const system = '系统迷路啦，请稍后再试~'
test.each<[string, () => unknown, Partial<RequestOptions>, object | undefined]>([
  ['a gateway error', () => new Response('', { status: 502 }), {}, { message: system, describe: '502' }],
  [
    'no network',
    () => new TypeError(),
    {},
    { message: '网络异常，请稍后重试~', describe: '-102 网络不可用', position: 'middle', duration: 1500 },
  ],
  [
    'an error with a text as its data',
    () => ({ errCode: '12', errMsg: '库存不足', errData: 't-1' }),
    {},
    { message: '库存不足', describe: '12 t-1' },
  ],
  [
    'an error with a record as its data',
    () => ({ errCode: 12, errMsg: '库存不足', errData: { id: 1 } }),
    { showToastDescribe: true },
    { message: '库存不足', describe: '12' },
  ],
  [
    'a toast without its second line',
    () => ({ errCode: 12 }),
    { showToastDescribe: false },
    { describe: undefined },
  ],
  ['a caller that wants no toast', () => ({ errCode: 12 }), { buildToastOption: () => undefined }, undefined],
])('the customer is told once: %s', async (_case, answer, options, toast) => {
  fakeServer(answer)
  await expect(client.exec({ url: '/x', ...options }, checkError)).rejects.toBeDefined()
  expect(toasts).toEqual([])
  vi.advanceTimersByTime(100)
  expect(toasts).toEqual(toast ? [expect.objectContaining(toast)] : [])
})

test('an error goes to the caller as the caller wants it', async () => {
  const body = { errCode: '12', errMsg: '库存不足' }
  fakeServer(() => body)
  const error = { code: '12', desc: '库存不足', data: undefined, _origin: body }

  await expect(client.exec({ url: '/x' }, checkError, undefined, false, true)).rejects.toEqual(error)
  expect(await client.exec({ url: '/x', errorHandler: () => true }, checkError)).toEqual(error)
  vi.advanceTimersByTime(100)
  expect(toasts).toEqual([])

  const lenient = (reply: any) => ({ ...checkError(reply)!, disableThrowError: true })
  expect(await client.exec({ url: '/x' }, lenient)).toMatchObject(error)
  vi.advanceTimersByTime(100)
  expect(toasts).toHaveLength(1)
})

test('fields that the caller names are decrypted; what was not encrypted stays', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const sealed = (text: string) => desEncrypt(text, env.configs.apiSecretKey)
  const data = {
    phone: sealed('13800138000'),
    plain: '13800138000',
    name: 'Chen',
    list: [{ su: { name: sealed('李雷') } }, { su: null }],
  }
  fakeServer(() => ({ data }))
  const decodeList = ['phone', 'plain', 'name', 'list.su.name', 'missing.field']
  expect(await client.exec({ url: '/x', decodeList })).toEqual({
    data: {
      phone: '13800138000',
      plain: '13800138000',
      name: 'Chen',
      list: [{ su: { name: '李雷' } }, {}],
    },
  })
})

test('fields named in `encodeList` travel encrypted both ways', async () => {
  stateTraits({ requestFieldsEncrypted: true })
  const sealed = (text: string) => desEncrypt(text, env.configs.apiSecretKey)
  const sent = fakeServer(() => ({
    encodeList: ['name', 'phone', null],
    data: { name: sealed('李雷'), phone: sealed('1') },
  }))
  const params = { address: { phone: '13800138000' }, city: '上海' }
  const encodeList = ['address.phone']

  const reply = await client.exec({ url: '/x', type: 'POST', params, encodeList, decodeList: ['phone'] })
  expect(reply).toHaveProperty('data', { name: '李雷', phone: '1' })
  expect(sent[0].body).toEqual({
    address: { phone: sealed('13800138000') },
    city: '上海',
    encodeList,
    secretKey: 'qv',
  })
  expect(params.address.phone).toBe('13800138000')
})

test('what the request wants to say of the customer is added, and may stop it', async () => {
  const sent = fakeServer(() => ({}))
  const autoParams: RequestOptions['autoParams'] = ['token', { key: 'tdid', mapping: 'device' }]
  await client.exec({ url: '/x', type: 'POST', autoParams })
  vi.mocked(hostModules.UserService!.getUser).mockResolvedValueOnce({ token: 't' })
  await client.exec({ url: '/x', type: 'POST', autoParams: ['token'], needTalkingDataId: true })
  expect(sent.map(({ body }) => body)).toEqual([{ device: 'td-1' }, { token: 't', tdid: 'td-1' }])

  const must: RequestOptions['autoParams'] = [{ key: 'token', block: true }]
  await expect(client.exec({ url: '/x', autoParams: must })).rejects.toThrow('autoAddParams block: token')
  expect(sent).toHaveLength(2)
})

test('the caller’s own busy view comes and goes with the request', async () => {
  fakeServer(() => ({}))
  const hide = vi.fn()
  await client.exec({ url: '/x' }, undefined, undefined, () => hide)
  expect(hide).toHaveBeenCalledOnce()
  const wrong = () => undefined as never
  await expect(client.exec({ url: '/x' }, undefined, undefined, wrong)).rejects.toThrow(
    'showBusy为函数时，需返回一个hideBusy的函数',
  )
})

test('a canned reply stands in for the server’s, once and not in production', async () => {
  fakeServer(() => ({ real: true }))
  setMockData('cart', ({ url }: RequestOptions) => ({ canned: url.endsWith('/x') }))
  env.buildEnv = 'prod'
  expect(await client.exec({ url: '/x', mockId: 'cart' })).toEqual({ real: true })
  env.buildEnv = 'uat'
  expect(await client.exec({ url: '/x', mockId: 'cart' })).toEqual({ canned: true })
  expect(await client.exec({ url: '/x', mockId: 'cart' })).toEqual({ real: true })
})

test('a listener for an HTTP status can tell the customer itself', async () => {
  addEventListenerHttpStateCode('504', ({ opt, end }) => opt.path === '/send' && end())
  fakeServer(() => new Response('', { status: 504 }))
  await expect(client.exec({ url: '/send' })).rejects.toMatchObject({ code: 504 })
  vi.advanceTimersByTime(100)
  expect(toasts).toEqual([])
  await expect(client.exec({ url: '/other' })).rejects.toMatchObject({ code: 504 })
  vi.advanceTimersByTime(100)
  expect(toasts).toHaveLength(1)
})

test('a preset caller puts the request over its own options', async () => {
  const sent = fakeServer(() => ({ data: 5 }))
  const ask = ZrsApi.customExec({
    getOpt: () => ({ apiName: 'orders', headers: { env: 'uat' }, params: { brand: 'qv', size: 20 } }),
    resParser: ({ data }) => data,
  })
  expect(await ask({ url: '/list', type: 'POST', params: { size: 5 } })).toBe(5)
  expect(sent[0]).toMatchObject({
    url: `${env.configs.baseDomain}orders/list`,
    headers: { env: 'uat' },
    body: { brand: 'qv', size: 5 },
  })
})

test('parameters that are sent again do not keep the token of the customer before', async () => {
  const sent = fakeServer(() => ({}))
  const getUser = vi
    .spyOn(customer, 'getUser')
    .mockResolvedValueOnce({ token: 'first' })
    .mockResolvedValueOnce(null)
  const options: RequestOptions = { url: '/x', params: {}, autoParams: ['token'] }
  await client.exec(options)
  await client.exec(options)
  getUser.mockRestore()
  expect(sent.map(({ url }) => new URL(url).search)).toEqual(['?token=first', ''])
})
