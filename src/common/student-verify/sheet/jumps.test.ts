/*
 * Tests which target the jumps to both partner apps open, and what happens when the member returns
 * or the launch fails. Launch, navigation, toast and source lookup are mocks, so the tests compare
 * the exact paths handed over. The return is played by emitting containerShown by hand.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { mktApi } from '@/common/marketing/MktApi'
import { eventCenter } from '@/platform/events'
import { deviceEvents, hostModules } from '@/platform/host/bridge'
import { jumpToAlipay, jumpToWeapp } from './jumps'

// The brand and the test environment set here decide the expected page, the default campaign and
// the launch type 2 below.
env.init(null, { brand: 'qv', envName: 'uat' })
const launchMini = vi.mocked(hostModules.WXService!.launchMini)
const follow = vi.spyOn(nav, 'navigateWithAction').mockResolvedValue()
const toast = vi.spyOn(layoutService, 'toast').mockReturnValue(undefined)
const source = vi.spyOn(mktApi, 'parseSource')
const isBack = vi.fn()
// Registered once for the whole run; clearing the mocks before each test resets its count, not the
// registration.
eventCenter.on('RN_REFRESH_VERIFY_INFO', isBack)
beforeEach(() => vi.clearAllMocks())

const start = 'packages/mube-oru-common/start/index?pageName=@/qv/superFanChannel/index&cid='
const usual = '98b56285904730985723'

// Values are encoded and storeCode comes before source: 'S 1' becomes S%201 and 'a&b' becomes
// a%26b. An empty campaign from the server falls back to the usual one.
test.each([
  ['without a source', {}, undefined, `${start}${usual}&opentype=fromapp`],
  [
    'with one that has a campaign',
    { source: 'a&b', storeCode: 'S 1' },
    'c7',
    `${start}c7&opentype=fromapp&storeCode=S%201&source=a%26b`,
  ],
  ['with one that has none', { source: 's' }, '', `${start}${usual}&opentype=fromapp&source=s`],
])('both apps open the super-fan page, %s', async (_case, options, body, path) => {
  source.mockResolvedValue({ error: '0', body })
  await jumpToWeapp(options)
  expect(launchMini).toHaveBeenCalledWith('gh_torvanel0000', path, 2)
  await jumpToAlipay({ ...options, alipayAppId: '2026' })
  expect(follow).toHaveBeenCalledWith({ url: `qvapplinkurl://t6/2026/${path}` })
})

test('a page may have targets of its own', async () => {
  const verifyJumpConfig = { alipay: { url: 'qvapplinkurl://t6/own' } }
  vi.spyOn(console, 'warn').mockReturnValue()
  // A page that names a target for one app alone gets no default for the other.
  expect(await jumpToWeapp({ verifyJumpConfig })).toBe(false)
  expect(launchMini).not.toHaveBeenCalled()
  await jumpToAlipay({ verifyJumpConfig })
  expect(follow).toHaveBeenCalledWith({ url: 'qvapplinkurl://t6/own' })
})

test('the return from the chat app is told once, and a chat app that does not open is told to the member', async () => {
  // This phone answers only when the customer is back.
  launchMini.mockImplementationOnce(async () => deviceEvents.emit('containerShown'))
  await jumpToWeapp({})
  deviceEvents.emit('containerShown')
  // The event came twice, during the launch and after it. The first proves that the listener was
  // there before the launch, the second that it was gone again.
  expect(isBack).toHaveBeenCalledOnce()

  vi.spyOn(console, 'warn').mockReturnValue()
  launchMini.mockRejectedValueOnce(new Error('not installed'))
  expect(await jumpToWeapp({})).toBe(false)
  deviceEvents.emit('containerShown')
  // Still the one call from above: the failed launch took its listener away, so this event reaches
  // nobody.
  expect(isBack).toHaveBeenCalledOnce()
  expect(toast).toHaveBeenCalledOnce()
})
