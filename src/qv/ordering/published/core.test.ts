import { beforeEach, expect, test, vi } from 'vitest'
import { getInfo } from '@/common/base-core/moduleRegistry'
import { hostModules } from '@/platform/host/bridge'
import { DataControl } from '@/qv/ordering/core/DataControl'
import '@/qv/ordering/core/registry'
import '.'
import './core'

/** Calls the way callers outside do: by the published name, with the arguments that were once agreed. */
function call(name: string, operation: string, ...args: unknown[]) {
  const found = getInfo<Record<string, unknown>>(`qvOrderingCommon${name}`)
  const holder = found?.[operation] ? found : (found?.default as Record<string, unknown>)
  return (holder[operation] as (...args: unknown[]) => unknown).call(holder, ...args)
}

beforeEach(() => {
  DataControl.resetStoreValues()
  Object.assign(DataControl.globalData, { imageHostUrl: 'H', imageExtraPath: 'X' })
})

const item = { price: 2000, realPrice: 1800 }
const inMeal = { menuFlag: 'M' }
const priced = { rawPrice: 2000, rawRealPrice: 1800 }

test.each([
  ['DatacontrolDataControlrn', 'combineImageUrl', ['a.png', 'menu', true], 'H/a.png'],
  ['DatacontrolDataControlrn', 'combineImageUrl', ['a.png', 'lx'], 'Xa.png'],
  ['ServiceFoodDetailPrice', 'getPrice', [{ d: item }], { ...priced, price: 1800 }],
  [
    'ServiceFoodDetailPrice',
    'getQVPrice',
    [{ d: item, h: inMeal }],
    { ...priced, price: 1800, orgPrice: 2000 },
  ],
  [
    'ServiceFoodDetailPrice',
    'getQVPrice',
    [{ d: { ...item, specialResInfo: { promoPrice: 1500 }, menuRealPrice: 0 } }],
    { ...priced, price: 2000, realPrice: 0, orgPrice: 2000 },
  ],
  ['ServiceFoodDetailPrice', 'getQVPrice', [{}], {}],
  [
    'ServiceFoodDetailPrice',
    'getPrice',
    [{ d: { price: 2000, specialResInfo: { promoPrice: '1500' } }, brand: 'isZDKBrand' }],
    { price: 1500 },
  ],
  [
    'ServiceFoodDetailPrice',
    'getZdkPrice',
    [{ d: { ...item, specialResInfo: { promoPrice: 1500 } } }],
    { price: 1800, orgPrice: 2000 },
  ],
  ['ServiceFoodPromotionRoundsFormat', 'formatPromotionRounds', [{ linkId: 'a', giftAttachPromos: [] }], []],
  ['ServiceFoodSuperComboPriceUtils', 'getPrice', [{ realPrice: 0, promoPrice: '900', price: 1000 }], 900],
  [
    'ServiceArrivalReminderScenKey',
    'resolveArrivalReminderScenKey',
    [{ platform: 'weapp', business: ' delivery ' }],
    'wq_wemini_restock_notification_ws',
  ],
  ['ServiceArrivalReminderScenKey', 'resolveArrivalReminderScenKey', [{ platform: 'rn' }], undefined],
  [
    'ServiceArrivalReminderScenKey',
    'resolveArrivalReminderMiniId',
    [{ platform: 'weapp', business: 'preorder' }],
    '0'.repeat(32),
  ],
])('%s.%s(%j)', (name, operation, args, answer) => {
  expect(call(name, operation, ...args)).toEqual(answer)
})

test('what the host app keeps is asked for by its key', async () => {
  const { readProperty } = vi.mocked(hostModules.StorageService!)
  readProperty.mockImplementation(async (key) => JSON.stringify({ key }))
  expect(
    await call('DatacontrolDataControlrn', 'smartmobileStorageReadProperty', { key: 'brand_user' }),
  ).toEqual({ key: 'brand_user' })
})

test('an item is judged by the product that was flattened last, and unreadable variants are left out', () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const groupRoundList = [{ groupId: 'g', gpOptions: [], groupItemList: [{ options: 'none' }] }]
  expect(call('ServiceFoodDetailFlatten', 'group', { isHead: true, menuFlag: 'M', groupRoundList })).toEqual({
    isHead: true,
    menuFlag: 'M',
    price: 0,
  })
  expect(call('ServiceFoodDetailFlatten', 'single', { price: 500 })).toMatchObject({ orgPrice: 500 })
})

test('a promotion set meal has its prices written on its dishes, also the second time', () => {
  const dish = { standardPrice: 3000, realPrice: 2500, disabledStatus: '0', activityIds: ['a'] }
  const roundList = [{ itemList: [dish] }]
  const detail = {
    superComboDetail: { roundList },
    primeActivityInfos: [{ activityIds: ['a'], primePrice: 2000 }],
  }
  for (const _time of ['first', 'second'])
    expect(call('ServiceFoodSuperComboPriceAnalyse', 'default', detail)).toBe(detail)
  expect(dish).toMatchObject({ price: 2500, originPrice: 3000, primePrice: 2000, disabledStatus: false })
  expect(dish).toHaveProperty('showOriginPriceInfo.price', '30')
})
