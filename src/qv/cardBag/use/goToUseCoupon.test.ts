/*
 * Checks where a press on a coupon's use button leads, by running `goToUseCoupon` against a filled
 * wallet. Navigation and toasts are spied on, and the two layers are plain mocks, so `outcome` can
 * reduce each run to one string: an address, the word popup, a layer's title or a toast. The
 * tables then pair a coupon's channels and links with the expected string.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { setWallet } from '@/qv/cardBag/state'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import type { Channel, ExtendedValues } from '@/qv/cardBag/wire'
import { goToUseCoupon } from './goToUseCoupon'

const go = vi.spyOn(nav, 'navigateWithAction')
const toast = vi.spyOn(oru, 'showToast')
const popup = vi.fn()
const overlay = vi.fn()

beforeEach(() => {
  // The spies get their answers here so that no test reaches the real navigation or toast.
  go.mockResolvedValue(undefined)
  toast.mockResolvedValue(undefined as never)
  const entry = (action: string) => ({ action })
  const mainBrandJumpConfig = {
    delivery: entry('x://d?l=1'),
    carryout: entry('x://c'),
    scanCode: entry('x://s'),
  }
  // Both kinds of use are filled, so `ensureUseConfig` finds the configuration in the wallet and
  // does not go to the network.
  setWallet({
    useConfig: { mainBrandJumpConfig, service: mainBrandJumpConfig },
    navJson: { mall: 'gh_1' },
    tabConfig: [{ subBrandId: 'QVDI' }] as never,
    tabSelect: 'QVDI',
    pageParams: {},
  })
})
// `outcome` reads the first call of each mock, so calls left from an earlier test would answer for
// the next one.
afterEach(() => vi.clearAllMocks())

const coupon = (channels: Channel[], more?: Partial<WalletCoupon>) =>
  ({
    brandId: '003',
    subBrandId: 'QVDI',
    couponCode: 'C 1',
    activityId: 'A',
    couponUsedChannelsList: channels,
    extandValue: {},
    ...more,
  }) as WalletCoupon

function outcome() {
  const [action] = go.mock.calls[0] ?? []
  const { url, body } = (action ?? {}) as { url?: string; body?: { h5?: string } }
  // A web page travels inside the body under a fixed app address, so `h5` is looked at before the
  // address itself.
  if (url) return body?.h5 ?? url
  if (popup.mock.calls.length > 0) return 'popup'
  return overlay.mock.calls[0]?.[0].title ?? toast.mock.calls[0]?.[0]
}

const use = (given: WalletCoupon, filterTag = 'ALL') =>
  goToUseCoupon(given, { filterTag, brandName: 'Zedoka', openGoUse: popup, openDefaultUse: overlay })

/**
 * The code's space must come out as %20, and the code is carried under both spellings of its key.
 */
const query = 'couponcode=C%201&couponCode=C%201&ActivityID=A'

// The first row has a filter on delivery and still expects the popup, because a coupon for the
// till alone is settled before the filter counts. In the web page row the old couponCode gives way
// to the new one while a=1 stays.
test.each<[string, Channel[], string, ExtendedValues, string]>([
  ['for the till, whatever the filter', ['CPOS'], 'DELIVERY', {}, 'popup'],
  ['for several ways', ['Delivery', 'CarryOut'], 'ALL', {}, 'popup'],
  ['of several ways the filtered one', ['Delivery', 'CarryOut'], 'CARRY_OUT', {}, `x://c?${query}`],
  ['for one way', ['Delivery'], 'ALL', {}, `x://d?l=1&${query}`],
  ['at the table', ['PreOrder'], 'ALL', {}, `x://s?${query}`],
  ['at the table and the till', ['PreOrder', 'CPOS'], 'ALL', {}, 'popup'],
  ['a code for a partner', [], 'ALL', { ThirdPartyShowCode: 'YES' }, 'popup'],
  [
    'a web page',
    [],
    'ALL',
    { AppExternalURL: 'https://a.b/?a=1&couponCode=old' },
    `https://a.b/?a=1&${query}`,
  ],
  [
    'a mini-program',
    [],
    'ALL',
    { WechatMiniTag: 'mall', WechatExternalURL: 'p?x=1' },
    'qvapplinkurl://t5/p?x=1&userName=gh_1&miniProgramType=0&couponCode=C%201&couponcode=C%201&ActivityID=A',
  ],
  ['a link that leads nowhere', [], 'ALL', {}, '这张券没有使用入口，请查看使用规则'],
])('where a coupon of the brand is used: %s', async (_case, channels, filter, extandValue, expected) => {
  await use(coupon(channels, { extandValue }), filter)
  expect(outcome()).toBe(expected)
})

test.each<[Channel[], string, string]>([
  [['CPOS', 'Delivery'], '001', '请至Zedoka门店下单'],
  [['DT'], '001', '请至ZedokaAPP/小程序使用'],
  [['Delivery'], '009', '请至品牌APP/小程序使用'],
])('a coupon of another brand, for %s at %s: %s', async (channels, brandId, expected) => {
  await use(coupon(channels, { brandId }))
  expect(outcome()).toBe(expected)
})

test('a double press opens one page, and a failure is told', async () => {
  // Both presses start before either has finished, so only the first gets through.
  await Promise.all([use(coupon(['Delivery'])), use(coupon(['Delivery']))])
  expect(go).toHaveBeenCalledTimes(1)
  // Rejects once only. That the first toast is the failure's also shows that the double press gave
  // none.
  go.mockRejectedValueOnce(new Error('no page'))
  await use(coupon(['Delivery']))
  expect(toast.mock.calls[0][0]).toBe('没有打开，请再试一次')
})
