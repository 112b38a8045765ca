import { expect, test } from 'vitest'
import { COLLECT_TYPE, SALE_MODE } from '@/qv/ordering/wire/codes'
import { allowedChange, checkoutHindrance, getLevelRemindInfo, packingFeeDescOf } from './cartRules'
import { replacementLines } from './replacement'

const cart = { orderType: SALE_MODE.DELIVERY, foodTotal: 3900, minOrderAmount: 3900 }

test.each([
  ['exactly the minimum', {}, 1, undefined],
  ['empty', { foodTotal: 0 }, 0, '¥39起送'],
  ['below the minimum', { foodTotal: 3250 }, 1, '差¥6.5起送'],
  ['carry-out has no minimum', { orderType: SALE_MODE.TAKEOUT, foodTotal: 100 }, 1, undefined],
  ['only what is not delivered alone', { allowOrderAlone: '0', foodTotal: 900 }, 1, '单点不送'],
  ['a choice is missing', { requiredClassId: '190', foodTotal: 900 }, 1, '选必选品'],
])('what hinders the checkout: %s', (_case, fields, count, label) => {
  expect(checkoutHindrance({ ...cart, ...fields }, count)?.label).toBe(label)
})

test.each([
  ['a typed count from 3 to 1', { quantity: 3 }, -2, -2],
  ['below the minimum purchase', { quantity: 2, minQty: 2 }, -1, -2],
  ['past the limit', { quantity: 1, maxQty: 3 }, 5, 2],
  ['at the limit', { quantity: 3, maxQty: 3 }, 1, 0],
  ['no known limit', { quantity: 3, maxQty: 0 }, 1, 1],
])('a line changes by what is allowed: %s', (_case, line, wanted, change) => {
  expect(allowedChange(line, wanted)).toBe(change)
})

test.each([
  [1, true, { hasLevelRemind: true, isUpgrade: true }],
  [0, true, { hasLevelRemind: true, isUpgrade: false }],
  [1, false, { hasLevelRemind: false, isUpgrade: false }],
])('the tier reminder with flag %s, offered: %s', (levelRemindFlag, isOffered, info) => {
  const tip = {
    collectType: COLLECT_TYPE.LEVEL_REMIND,
    tip: '',
    labelList: [],
    differenceAmount: 0,
    levelRemindFlag,
  }
  expect(getLevelRemindInfo([tip], isOffered)).toEqual(info)
})

test('the packing fee is explained by the store type, or else by default', () => {
  const content = {
    packingFeeConfigByStoreType: {
      28: { packingFeeDesc: 'own' },
      39: {},
      default: { packingFeeDesc: 'usual' },
    },
  }
  expect(['28', '39', '1'].map((type) => packingFeeDescOf(content, type))).toEqual(['own', '', 'usual'])
  expect(packingFeeDescOf({}, '1')).toBe('')
})

test('a replaced set meal names only the places that both fill', () => {
  const mealItems = (...names: string[]) => names.map((name) => ({ name }))
  const mainProduct = { nameCn: '甲餐', mealItems: mealItems('比萨', '', '可乐') }
  const bakProduct = { nameCn: '乙餐', mealItems: mealItems('意面', '薯条') }
  expect(replacementLines({ mainProduct: { ...mainProduct, mealFlag: true }, bakProduct })).toEqual([
    '比萨更换为意面',
  ])
  expect(replacementLines({ mainProduct, bakProduct })).toEqual(['甲餐更换为乙餐'])
})
