import '@/tableordering/published'
import { menuData } from '@table/menu/menuData'
import { beforeEach, expect, test, vi } from 'vitest'
import { getInfo } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { tracker } from '@/common/tracking/tracker'

const prefix = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommon'
type Run = (...given: unknown[]) => unknown
const called = (module: string, name: string) => getInfo<Record<string, Run>>(prefix + module)![name]

const member = { token: 't' }
const phone = { platform: 'rn', deviceInfo: { jpushid: 'push' } }
const place = { platform: 'rn', channelId: 1, storeCode: 'A', scene: 'scan', linkId: 0 }

test.each<[module: string, name: string, given: unknown[], result: unknown]>([
  ['ServiceArrivalReminderCapability', 'resolveArrivalReminderPlatform', [{ container: 'RN' }], 'rn'],
  ['ServiceArrivalReminderCapability', 'resolveArrivalReminderPlatform', [{ mubeEnv: 'Alipay' }], 'alipay'],
  ['ServiceArrivalReminderCapability', 'resolveArrivalReminderPlatform', [{ mubeEnv: 'h5' }], null],
  ['ServiceArrivalReminderCapability', 'resolveArrivalReminderCapability', [{ platform: 'rn' }], null],
  [
    'ServiceArrivalReminderCapability',
    'resolveArrivalReminderCapability',
    [phone],
    expect.objectContaining({ platform: 'rn', subscribeId: 'push', subscribeType: 11 }),
  ],
  [
    'ServiceArrivalReminderCapability',
    'resolveArrivalReminderCapabilityConfig',
    [{ platform: 'weapp', memberWeapp: true }],
    expect.objectContaining({ subscribeType: 12, unsubscribedText: '到货提醒' }),
  ],
  [
    'ServiceArrivalReminderCache',
    'buildArrivalReminderCacheContext',
    [{ ...place, accountId: 'a:b' }],
    { key: 'a%3Ab:rn:1:A:scan:::0' },
  ],
  ['ServiceArrivalReminderCache', 'buildArrivalReminderCacheContext', [place], null],
  ['UtilsOrderDetailMarketingGate', 'shouldFetchScanOrderDetailMarketingActivities', [{ key: 7103 }], false],
  [
    'UtilsOrderDetailMarketingGate',
    'shouldFetchScanOrderDetailMarketingActivities',
    [{ ...member, key: 7103 }],
    true,
  ],
  [
    'UtilsOrderDetailMarketingGate',
    'shouldFetchScanOrderDetailMarketingActivities',
    [{ ...member, status: '9101' }],
    false,
  ],
  [
    'UtilsOrderDetailMarketingGate',
    'resolveScanOrderDetailMarketingFields',
    [{ key: '', orderKey: 1, order: { orderStatus: '2', orderHideNode: 1 } }],
    { key: undefined, status: 2, orderHideNode: 1 },
  ],
  ['UtilsPointActivityParser', 'parsePointActivityFromBanner', [{ bannerList: null }], null],
  [
    'UtilsPointActivityParser',
    'parsePointProgress',
    [{ campaignRuleCode: 'r', achievablePoints: 2 }],
    expect.objectContaining({ show: true, campaignRuleCode: 'r', achievablePoints: 2, acquiredPoints: 0 }),
  ],
  ['UtilsPointActivityParser', 'parsePointProgress', [], expect.objectContaining({ show: false })],
  ['UtilsTrack', 'disposeTrackParam', ['abc'], 'abc'],
  ['ReduxVjinPrimeProtocol', 'normalizePrimeProtocolData', [{}], null],
  ['UtilsSuperComboPromotion', 'isPromotionRoundId', [57], true],
  ['UtilsSuperComboPromotion', 'buildSuperComboPromotionFromSplit', [null, []], null],
  [
    'UtilsConverSuperComboMenuDataToComponentData',
    'enrichSuperComboItem',
    [{ linkId: '1', menuCn: '汤' }, 2, { 1: { linkId: '1', tdToppingGroupInfos: [{}] } }],
    expect.objectContaining({ cnName: '汤', amount: 2, tdToppingGroupInfos: [{}] }),
  ],
])('%s %s(%j)', (module, name, given, result) => {
  expect(called(module, name)(...given)).toEqual(result)
})

test('add-ons and gifts of a set meal become a round each, without what cannot be had', () => {
  const offer = (promotionCode: string, cateAmount: number, ...roundItems: object[]) => ({
    promotionCode,
    cateAmount,
    promotionItems: [{ roundId: 'r', roundItems }],
  })
  const item = (linkId: string, realPrice: number) => ({ linkId, price: 500, realPrice, available: 1 })
  const menus = { 1: { linkId: '1', cnName: '汤' }, 2: { linkId: '2', operateType: 1 }, 3: { linkId: '3' } }
  const split = called('UtilsSuperComboPromotion', 'buildSuperComboPromotionFromSplit')(
    [offer('G1', 500, item('1', 0)), offer('G2', 300, item('3', 0))],
    [{ ...offer('A', 0, item('1', 199), item('2', 199)), maxUseTimes: -1 }],
    menus,
  )
  expect(called('UtilsSuperComboPromotion', 'buildFormattedPromotionRounds')(split, menus)).toMatchObject([
    {
      type: 'M-A',
      id: '56',
      name: '随心搭配',
      maxQty: 999,
      itemCount: 999,
      itemList: [{ linkId: '1', showNameCn: '汤', showPriceInfo: { price: '1.99' }, promotionCode: 'A' }],
    },
    {
      type: 'M-G',
      id: '57',
      conditionProductMoney: 300,
      giftMultiStep: true,
      itemList: [{ fullMoney: 500 }, { fullMoney: 300 }],
    },
  ])
})

test('a reminder that was noted is there until the next morning', async () => {
  const [write, read] = ['writeArrivalReminderStatus', 'getArrivalReminderStatus'].map((name) =>
    called('ServiceArrivalReminderCache', name),
  )
  const night = new Date('2026-06-10T02:30').getTime()
  expect(await write({ key: 'k' }, 1, night)).toBe(1)
  expect(await read({ key: 'k' }, night)).toBe(1)
  expect(await read({ key: 'k' }, night + 1_800_000)).toBe(null)
  expect(await write({ key: 'k' }, 2, night)).toBe(null)
})

test('events are sent as their kind says, and only then', () => {
  const click = vi.spyOn(tracker, 'onClickEvent').mockReturnValue(undefined as never)
  const newOnEvent = called('UtilsNewTdsdkFn', 'newOnEvent')
  newOnEvent('a')
  newOnEvent('b', {}, 'onClickEvent', true, { id: '1' })
  newOnEvent('c', {}, 'onClickEvent', false, { id: '1' })
  expect(click.mock.calls.map(([name, , options]) => [name, options?.id])).toEqual([
    ['b', '1'],
    ['c', undefined],
  ])
})

interface Slice {
  actions: Record<string, Run>
}
const dispatch = (slice: string, name: string, ...given: unknown[]) =>
  store.dispatch(getInfo<Slice>(`${prefix}Redux${slice}`)!.actions[name](...given) as { type: string })

beforeEach(() => void dispatch('Vjin', 'setMmTips', { messages: [], tips: [] }))

test('the lines about offers come from the groups, the nearest first, each once', async () => {
  const off = { available: 1, satisfactionAmount: 3000, promotionValue: 550 }
  const share = { available: 1, satisfactionAmount: 5000, promotionPercent: 0.88 }
  dispatch('Discounts', 'updateMenuPromotionlist', [
    { discountType: 3, items: [share] },
    { discountType: 2, items: [{ ...off, satisfactionAmount: 9000 }, off, off] },
  ])
  const lines = ['满减|||满30元减5.5元', '满减|||满90元减5.5元', '折扣|||满50元整单8.8折']
  expect(await dispatch('Vjin', 'buildMenuPromotionTips')).toEqual({ messages: lines, tips: lines })
})

test('the shared record reads what the app knows, and what is written there the app knows too', () => {
  const shared = getInfo<{ default: Record<string, unknown> }>(`${prefix}GlobalData`)!.default
  expect(shared.miscSwitch).toEqual({ configMap: { menuUpdateInterval: 500 } })
  shared.menus = { 1: { linkId: '1' } }
  expect(menuData.menus).toBe(shared.menus)
  shared.miscSwitch = { configMap: { aIByStoreStatus: 1 } }
  expect(store.getState().misc.miscSwitch.configMap?.aIByStoreStatus).toBe(1)
  shared.allLinkIdArr = ['1']
  expect(shared.allLinkIdArr).toEqual(['1'])
})
