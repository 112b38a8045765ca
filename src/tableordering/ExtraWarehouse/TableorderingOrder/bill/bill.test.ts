import type { CartItem } from '@table/state/orders/lines/cartItem'
import type { TableOrder, TableOrderItem, VGoldRule } from '@table/wire/order'
import { expect, test } from 'vitest'
import { deskmateCouponCode } from './deskmateCoupons'
import { getAiCondimentsDesc, getDishDetailsText } from './dishTexts'
import { handleFoodList } from './foodLists'
import { scaledTo } from './ScaledSwitch'
import { subtotalPriceFn } from './subtotal'
import { vjinText } from './vjinText'

const own = 'T1-1'

const line = (name: string, more: Partial<TableOrderItem> = {}): TableOrderItem => ({
  id: name,
  itemId: name,
  linkId: name,
  classId: 'c',
  itemType: 1,
  nameCn: name,
  quantity: 1,
  price: 1000,
  realPrice: 1000,
  isPlacedItem: 0,
  userInfo: { id: own },
  ...more,
})

const lists = (items: TableOrderItem[], more: Partial<Parameters<typeof handleFoodList>[0]> = {}) => {
  const shown = handleFoodList({
    order: { items } as Partial<TableOrder>,
    distinguishOrdered: false,
    isFrontPay: true,
    ownId: own,
    ...more,
  })
  const names = (all: CartItem[]) => all.map(({ nameCn }) => nameCn).join('')
  return { own: names(shown.selfInfo.list), others: names(shown.otherInfo.list), all: names(shown.realList) }
}

test('three lines are listed until more are asked for, the diner’s own before the others’', () => {
  const five = [...'ABCDE'].map((name) => line(name))
  expect(lists(five)).toEqual({ own: 'ABC', others: '', all: 'ABC' })
  expect(lists(five, { moreFlag: true }).own).toBe('ABCDE')
  const mate = { userInfo: { id: 'T1-2' } }
  const shared = [line('C', mate), line('A'), line('D', mate), line('B'), line('E', mate)]
  expect(lists(shared, { multiPersonOrderingFlag: true })).toMatchObject({ own: 'AB', others: 'C' })
})

test('with dishes in the kitchen, all new ones are listed before the order is placed', () => {
  const placed = [...'ABCD'].map((name) => line(name, { isPlacedItem: 1 }))
  const fresh = [...'EFGH'].map((name) => line(name))
  expect(lists([...placed, ...fresh], { distinguishOrdered: true, isFrontPay: false }).own).toBe('EFGH')
})

const condiment = { linkId: 'n', nameCn: 'N' }
test.each<[string, Partial<TableOrderItem>, string]>([
  [
    'specifications win over base and size',
    { specifications: '1|||L,2|||T', base: { baseId: '1', descCn: 'B' } },
    'L/T',
  ],
  ['no base', { base: { baseId: '000', descCn: 'B' }, size: { sizeId: '9', descCn: 'S' } }, 'S'],
  [
    'an ingredient taken off',
    { frontExtend: '{"judgeDiy":1}', condimentItems: [{ ...condiment, quantity: -1 }] },
    '(去)N*1',
  ],
  [
    'more of an ingredient, free by the card',
    { frontExtend: '{"judgeDiy":1}', condimentItems: [{ ...condiment, quantity: 2, primeCardMessage: 'M' }] },
    '多加N(M)*2',
  ],
  [
    'a condiment left out on platform 8',
    { platType: 8, condimentItems: [{ ...condiment, quantity: -2 }] },
    '(去)N/(去)N',
  ],
  [
    'a set meal with a wish',
    { mealItems: [{ linkId: 'x', quantity: 1 }], specialRequirement: '1:少冰:9' },
    '详情/少冰',
  ],
  [
    'settings that are no JSON',
    { frontExtend: '{', toppingItems: [{ linkId: 't', nameCn: 'T', quantity: 3 }] },
    'T/T/T',
  ],
])('what was chosen about a dish: %s', (_case, given, text) => {
  expect(getDishDetailsText(given)).toBe(text)
})

test('beside its quality report a dish is described with dots', () => {
  expect(getAiCondimentsDesc({ specifications: '1|||L,2|||T' })).toBe('L·T')
})

const none = { ruleVos: [], vSuccess: null, vjinRandom: null, vjinRandomMax: 0 }
const rule = (deductionAmount: number, status: number): VGoldRule => ({ deductionAmount, status })
test.each<[string, VGoldRule | undefined, Partial<Parameters<typeof vjinText>[1]>, string]>([
  ['one is on the order', { deductionAmount: 250 }, {}, '-¥2.5'],
  [
    'too little V-gold',
    undefined,
    { vSuccess: { balance: 0, vStatus: 0, vMsg: '', vgoldAvailable: '3' } },
    '暂无可用优惠',
  ],
  [
    'the draw could bring more',
    undefined,
    { ruleVos: [rule(300, 1), rule(500, -1)], vjinRandomMax: 400 },
    '未选择，随机立减最高¥4',
  ],
  [
    'a rule brings the most',
    undefined,
    { ruleVos: [rule(500, 1)], vjinRandomMax: 400 },
    '未选优惠，最高减¥5',
  ],
  ['nothing at all', undefined, {}, '暂无可用优惠'],
])('the row of V-gold: %s', (_case, ruleVo, state, msg) => {
  expect(vjinText({ ruleVo }, { ...none, ...state }).msg).toBe(msg)
})

test('a subtotal counts what came for free with its list price', () => {
  const free = { price: 500, realPrice: 0, quantity: 1 }
  const bought = { price: 1000, realPrice: 800, quantity: 2, _giveaway: free }
  expect(subtotalPriceFn([bought])).toEqual({ unlinePrice: 25, realPrice: 16 })
})

test('only coupons of others are a deskmate’s', () => {
  expect(deskmateCouponCode({ couponCode: 'a_b_c_U1,x_y_z_U2' }, 'U_1')).toBe('x_y_z_U2')
})

test('a switch keeps its top left corner at any size', () => {
  expect(scaledTo({ width: 50, height: 30 }, {}, true)).toEqual([
    { translateX: 0 },
    { translateY: 0 },
    { scaleX: 1 },
    { scaleY: 1 },
  ])
})
