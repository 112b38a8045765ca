import { sameTable } from '@table/sameTable/MqttPlatformRn'
import { miscActions } from '@table/state/misc/slice'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { orderActions } from '@table/state/orders/slice'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { getAppCouponForceOwnLine } from '@table/utils/appCouponLayout'
import type { TableOrder, TableOrderItem } from '@table/wire/order'
import { beforeEach, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { getDiyDefaultSelect } from './cartActions'
import {
  cartBarHeight,
  converMenuMapToItems,
  getShoppingCartHeight,
  iphoneXPadding,
  yellowStripHeight,
} from './cartGeometry'
import { savingsOf } from './cartTotals'
import { chosenGift } from './giveFull'
import { collectAppCouponLines, doTdsdk, getLineAppCoupon } from './lineRules'
import { getSmallYellowStripText, orderOffersText } from './yellowStripText'

const offers = {
  discountsMj: [{ satisfactionAmount: 10_000, itemUnitDisAmount: 1500 }],
  discountsMz: [{ satisfactionAmount: 10_000, promotionPercent: 0.88 }],
} as never
const none = { discountsMj: [], discountsMz: [] }
const config = {
  yellowStripSwitch: true,
  mjTemplate1: '满$m减$n',
  mjTemplate2: '差$m减$n',
  mzTemplate1: '满$m享$n折',
  mzTemplate2: '差$m享$n折',
}
const line = (fields: Partial<TableOrderItem> = {}) =>
  ({ linkId: '1', quantity: 1, price: 5000, realPrice: 5000, isPlacedItem: 0, ...fields }) as TableOrderItem

beforeEach(() => {
  sameTable.topic = ''
  store.dispatch(orderActions.startOrder({ orderId: 'o', items: [line()] } as unknown as TableOrder))
  store.dispatch(vjinActions.setDiscountsData(offers))
  store.dispatch(
    miscActions.updateMiscSwitch({ configMap: {}, miscMap: { menu_config: { switch: true, config } } }),
  )
})

test('the cart takes its bar and its strip, and nothing while it is empty and nobody else can fill it', () => {
  const withStrip = cartBarHeight + yellowStripHeight
  expect(getShoppingCartHeight()).toBe(withStrip)
  expect(getShoppingCartHeight(undefined, none)).toBe(cartBarHeight)
  const alone = line({ discountGuid: 'g', discountRelFlag: 0 })
  expect(getShoppingCartHeight({ items: [alone] })).toBe(cartBarHeight)
  expect(getShoppingCartHeight({ items: [] })).toBe(iphoneXPadding)
  sameTable.topic = 'table'
  expect(getShoppingCartHeight({ items: [] })).toBe(withStrip)

  const unit = { linkId: '1', price: 1, discountPrice: 1, isPlacedItem: 0 as const }
  expect(converMenuMapToItems([unit, unit])).toMatchObject([{ linkId: '1', quantity: 2 }])
})

test.each<[string, Parameters<typeof getSmallYellowStripText>, string]>([
  ['below a step', [8000, offers, false], '差20减15、差20享8.8折'],
  ['at a step', [10_000, offers, false], '满100减15、满100享8.8折'],
  ['with nothing yet', [0, offers, false], '差100减15、差100享8.8折'],
  ['of the order', [], '差50减15、差50享8.8折'],
  ['beside an offer of the menu', [8000, offers, true], ''],
  ['without offers', [8000, none, false], ''],
])('the strip tells %s', (_case, values, text) => {
  expect(getSmallYellowStripText(...values)).toBe(text)
})

test.each([
  [1, '差50减10、差150减25'],
  [3, '满100减10、差50减25'],
  [4, '满200减25'],
])(
  'of steps that replace each other the strip tells the best one reached, and those ahead: %i dishes',
  (quantity, text) => {
    const discountsMj = [
      { satisfactionAmount: 10_000, itemUnitDisAmount: 1000 },
      { satisfactionAmount: 20_000, itemUnitDisAmount: 2500 },
    ]
    store.dispatch(vjinActions.setDiscountsData({ discountsMj, discountsMz: [] } as never))
    store.dispatch(
      orderActions.startOrder({ orderId: 'of steps', items: [line({ quantity })] } as unknown as TableOrder),
    )
    expect(orderOffersText()).toBe(text)
  },
)

test.each([
  [1, 0, 'shoppingbox_plus_click'],
  [-1, 0, 'shoppingbox_reduce_click'],
  [1, 1, 'shoppingbox_adddishplus_click'],
  [-1, 1, 'shoppingbox_adddishreduce_click'],
  [2, 0, undefined],
] as const)('a step of %i with %i placed lines is reported', (step, isPlacedItem, event) => {
  const report = vi.spyOn(Tdsdk, 'onEvent').mockClear().mockReturnValue()
  doTdsdk('1', step, { items: [line({ isPlacedItem })] })
  expect(report.mock.calls.map(([name]) => name)).toEqual(event ? [event] : [])
})

test('a coupon of the app is marked beside the name, or below it', () => {
  const used = (promotionMarkers: string[]) => [
    {
      discountGuid: 'g',
      discountCategory: '3',
      promotionMarkers,
      useCouponInfo: { extend: { appCoupon: true } },
    },
  ]
  const bought = line({ discountGuid: 'g', discountRelFlag: 1 })
  expect(getLineAppCoupon(bought, used(['COUPON', 'PRIME']))).toBe(true)
  expect(getLineAppCoupon(bought, used(['COUPON']))).toBeUndefined()
  expect(getLineAppCoupon({ ...bought, discountRelFlag: 0 }, used(['PRIME']))).toBeUndefined()

  const title = { whetherAppcoupon: true, hasPrimeOrVip: true, dishName: '比萨' }
  expect(getAppCouponForceOwnLine({ ...title, nameTextBeforePrimeOnPrimeRow: false })).toBe(false)
  expect(getAppCouponForceOwnLine(title)).toBe(true)
  expect(getAppCouponForceOwnLine({ ...title, dishName: ' ' })).toBe(false)
  expect(getAppCouponForceOwnLine({ ...title, hasPrimeOrVip: false, dishName: '' })).toBe(true)
})

test('what a coupon saves adds up for each dish', () => {
  const soup = line({ quantity: 2, price: 500, realPrice: 300, couponCode: 'C' })
  const coupon = { discountCategory: '2', promotionMarkers: ['COUPON'] }
  const first = collectAppCouponLines([], '1', soup, true, coupon)
  expect(collectAppCouponLines(first, '1', soup, true, coupon)).toMatchObject([
    { quantity: 4, discountPrice: 800 },
  ])
  expect(collectAppCouponLines(first, '2', soup, true, coupon)).toHaveLength(2)
  expect(collectAppCouponLines(first, '1', soup, true, { ...coupon, discountCategory: '3' })).toEqual(first)
})

test('a gift can be changed until the kitchen has one', () => {
  const gift = { isMenuDiscount: 1, discountType: 1 }
  const open = [line(), line({ linkId: '2', ...gift }), line({ linkId: '3', ...gift })]
  expect(chosenGift(open)?.linkId).toBe('2')
  expect(chosenGift([...open, line({ isPlacedItem: 1, ...gift })])).toBeUndefined()
})

test('the causes of all savings add up to what the bar tells', () => {
  const order = {
    usedPromotions: [{ orderDiscount: true, promotionName: '满减', discountAmount: 1200 }],
    ruleVo: { deductionAmount: 300 },
  }
  const savings = savingsOf(order as TableOrder, 2000)
  expect(savings.map(({ amount }) => amount)).toEqual([500, 1200, 300])
})

test('how much of an ingredient a dish of a set meal has by itself', () => {
  const diyInfoItems = [{ linkId: 'cheese', defaultCount: 2, diyType: 'B' }]
  const variant = { linkId: 'large', tdProductQvDiyInfos: { diyInfoItems } }
  const meal = {
    linkId: 'meal',
    tdComboContentInfos: [{ roundId: '1', tdFavorableInfo: [{ linkId: 'pizza', keys: [variant] }] }],
  } as never
  const menus = { cheese: { linkId: 'cheese', tdKeyExtAttributeValues: { showName: '芝士' } } }
  const ask = (round: string, dish: string, ingredient: string) =>
    getDiyDefaultSelect(meal, round, dish, ingredient, { menus })
  expect(ask('1', 'large', 'cheese')).toEqual({ defaultCount: 2, nameCN: '芝士', diyType: 'B' })
  expect(ask('2', 'large', 'cheese')).toEqual({ defaultCount: 0, nameCN: '', diyType: '' })
})
