import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'
import { env } from './env'
import { openLink } from './linkOpener'

const pushUri = vi.mocked(hostModules.NavigatorService!.pushUri)

beforeAll(() => env.init(null, { brand: 'qv', envName: 'uat' }))
beforeEach(() => vi.clearAllMocks())

test.each([
  [
    'a web address',
    'https://a.cn/x',
    { url: 'qvapplinkurl://t2/?title=Given', body: { h5: 'https://a.cn/x' } },
  ],
  [
    'a web address with its own title',
    'https://a.cn/x?appTitle=%E5%B8%AE',
    { url: 'qvapplinkurl://t2/?title=%E5%B8%AE', body: { h5: 'https://a.cn/x?appTitle=%E5%B8%AE' } },
  ],
  ['a link of the app', 'qvapplinkurl://t3/scan', { url: 'qvapplinkurl://t3/scan' }],
  [
    "a mini-program's page",
    '/pages/home?appId=wx1&a=%26',
    { url: 'qvapplinkurl://t5/pages/home?userName=wx1&appId=wx1&a=%26' },
  ],
  ['a page of no mini-program', 'pages/home?a=1', { url: 'qvapplinkurl://t5/pages/home?&a=1' }],
])('a text is opened as what it is: %s', async (_case, text, expected) => {
  await openLink(text, 'Given')
  expect(pushUri).toHaveBeenCalledExactlyOnceWith(expected, undefined)
})

test('a mini-program without a page starts at its own first one', async () => {
  await openLink('?appId=wx1&a=1')
  expect(hostModules.WXService!.launchMini).toHaveBeenCalledWith('wx1', '?appId=wx1&a=1', 2)
  expect(pushUri).not.toHaveBeenCalled()
})
