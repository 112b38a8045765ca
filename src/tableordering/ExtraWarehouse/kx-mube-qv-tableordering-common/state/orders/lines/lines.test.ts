import { globalActions } from '@table/state/global/slice'
import { orderActions } from '@table/state/orders/slice'
import type { TableOrder, TableOrderItem } from '@table/wire/order'
import { beforeEach, describe, expect, test } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { getItemDiscountBadge } from './badges'
import type { CartItem } from './cartItem'
import { filterRelativePromotions, getCartItemDescription } from './description'
import { mergeCartItems, splitOrderedItems } from './mergeLines'
import { getOrderDiscountTotal, getPrimeCardSummary } from './totals'

const line = (fields: Partial<TableOrderItem> = {}) =>
  ({
    linkId: 'pizza',
    classId: 'c',
    itemType: 1,
    quantity: 1,
    price: 100,
    realPrice: 100,
    isPlacedItem: 0,
    discountAble: true,
    userInfo: { id: 'ann' },
    ...fields,
  }) as CartItem
const order = (fields: Partial<TableOrder>) =>
  store.dispatch(orderActions.startOrder({ orderId: 'o', items: [], ...fields } as TableOrder))
const promotion = (discountGuid: string, ...promotionMarkers: string[]) => ({
  discountGuid,
  promotionMarkers,
})
const condiment = (nameCn: string, quantity = 1) => ({ linkId: nameCn, nameCn, quantity })

beforeEach(() => void order({}))

test('plain dishes of one diner are one line, special and placed ones stay apart', () => {
  const sauced = { condimentItems: [condiment('酱')] }
  const merged = mergeCartItems([
    line(),
    line({ quantity: 2 }),
    line({ userInfo: { id: 'bob' } }),
    line({ isPlacedItem: 1 }),
    line(sauced),
    line(sauced),
  ])
  expect(merged.map(({ quantity }) => quantity)).toEqual([3, 1, 1, 1, 1])
})

describe('a pair of which one is free', () => {
  const pair = [
    line({ discountGuid: 'g', discountRelFlag: 2 }),
    line({ discountGuid: 'g', discountRelFlag: 1, realPrice: 0 }),
  ]
  test('is shown as the bought dish with the free one', () => {
    order({ items: pair, usedPromotions: [promotion('g', 'COUPON')] })
    const { unorderedList } = splitOrderedItems(pair)
    expect(unorderedList).toHaveLength(1)
    expect(unorderedList[0]._giveaway).toMatchObject({ realPrice: 0, _isCouponAB: true })
  })
  test('is two lines when the offer comes by itself', () => {
    order({ items: pair, usedPromotions: [promotion('g', 'AUTO')] })
    expect(splitOrderedItems(pair).unorderedList).toHaveLength(2)
  })
})

test('the extras of a promotion set meal leave it, with their price', () => {
  order({ usedPromotions: [promotion('t', 'SUPER_MEALDEAL_TRADEUP'), promotion('p', 'SUPER_MEALDEAL_GIFT')] })
  const mealItems = [
    { linkId: 'wings', quantity: 2, price: 300, realPrice: 300, roundId: '7', discountGuid: 't' },
    { linkId: 'cola', quantity: 1, price: 0, discountGuid: 'p' },
    { linkId: 'soup', quantity: 1, price: 500 },
  ]
  const [meal] = mergeCartItems([line({ saleMode: 100, price: 5000, realPrice: 4000, mealItems })])
  expect(meal).toMatchObject({
    price: 4400,
    realPrice: 3400,
    mealItems: [{ linkId: 'soup' }],
    _superMealdealTradeUps: [{ linkId: 'wings', roundId: '56', _origRoundId: '7' }],
    _superMealdealGifts: [{ linkId: 'cola', roundId: '57' }],
  })
})

test.each<[string, Partial<TableOrderItem>, string]>([
  ['at its price', {}, ''],
  ['reduced by itself', { discountAble: false }, '惠'],
  ['the bought one of an offer', { discountGuid: 'coupon', discountRelFlag: 0 }, ''],
  ['by a coupon', { discountGuid: 'coupon', discountRelFlag: 1 }, '券'],
  ['by the card', { discountGuid: 'auto', primeCardName: '尊享卡' }, '卡'],
  ['by an offer', { discountGuid: 'auto', discountRelFlag: 1 }, '惠'],
  ['with V-gold', { discountGuid: 'auto', discountType: '15' }, 'V金抵扣'],
])('the badge of a dish %s', (_case, fields, text) => {
  order({ usedPromotions: [{ ...promotion('coupon'), couponCode: 'c1' }, promotion('auto')] })
  expect(getItemDiscountBadge(line(fields)).text).toBe(text)
})

test('all savings of the order count once', () => {
  const card = { userCode: 'ann', cardPrice: 2990, cardRealPrice: 1990, cardDisAmount: 700 }
  order({ buyPrimeCards: [card] })
  expect(getOrderDiscountTotal()).toBe(1000)
  order({
    items: [
      line({ quantity: 2, price: 100, realPrice: 70, itemUnitDisAmount: 30 }),
      line({ discountGuid: 'tender', price: 100, realPrice: 70, itemUnitDisAmount: 30 }),
    ],
    usedPromotions: [{ ...promotion('tender', 'COUPON'), discountAmount: 500 }],
    tenderInfos: [{ discountGuid: 'tender' }],
    ruleVo: { deductionAmount: 200 },
  })
  expect(getOrderDiscountTotal()).toBe(60 + 500 + 200)

  store.dispatch(globalActions.updateUserInfo({ userCode: 'ann' }))
  expect(getPrimeCardSummary({ buyPrimeCards: [card] })).toMatchObject({
    boughtUserList: [{ name: 'Crustling', cardName: '尊享卡', price: 1990 }],
    selfBuyPrimeFlag: 1,
    buyCardPromotionAmount: 700,
    totalPrimePrice: 1990,
  })
})

const specs = { base: { baseId: '1', descCn: '厚底' }, size: { sizeId: '000', descCn: '无' } }
test.each<[string, Partial<TableOrderItem>, string]>([
  ['nothing special', {}, ''],
  ['two of a sauce', { condimentItems: [condiment('酱', 2)] }, '酱/酱'],
  ['base and sauces', { ...specs, condimentItems: [condiment('酱'), condiment('盐')] }, '厚底·酱/盐'],
  [
    'a pizza made anew',
    {
      ...specs,
      frontExtend: '{"judgeDiy":1}',
      condimentItems: [condiment('芝士', 2), condiment('洋葱', -1)],
    },
    '厚底·多加芝士*2/(去)洋葱*1',
  ],
  ['broken client data', { frontExtend: '{', condimentItems: [condiment('酱')] }, '酱'],
  ['a set meal', { ...specs, mealItems: [{ linkId: 'a', quantity: 1 }] }, '详情'],
  ['wishes as a text', { specialRequirement: '1:少冰:5,2:去糖:6' }, '少冰/去糖'],
  [
    'a coupon',
    { ...specs, discountGuid: 'g', couponCode: 'c', promotionDescCN: '第二份半价' },
    '第二份半价(厚底)',
  ],
])('a line says %s', (_case, fields, text) => {
  expect(getCartItemDescription(line(fields))).toBe(text)
})

test('an offer of an activity stays for whoever has a coupon of it', () => {
  const offers = [
    { relativeType: '1' },
    { relativeType: '15', relativeValue: 'a，b' },
    { relativeType: '7', relativeValue: 'c' },
  ]
  expect(filterRelativePromotions([{ activityId: 'b' }], offers)).toEqual(offers.slice(0, 2))
  expect(filterRelativePromotions([], offers)).toEqual(offers.slice(0, 1))
})
