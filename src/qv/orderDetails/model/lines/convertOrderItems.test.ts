import { expect, onTestFinished, test } from 'vitest'
import { dealWithDigitalStateData } from '@/qv/orderDetails/model/progress/lineProgress'
import { getterFoodList, mergeOrderItems } from '@/qv/orderDetails/model/refunds/refundLines'
import {
  changeLineCount,
  changeSubItem,
  getterSelectAllStatus,
  selectAll,
} from '@/qv/orderDetails/model/refunds/selection'
import { stateOrderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { getLineCardTag } from './cardTags'
import { convertOrderItems } from './convertOrderItems'
import { buildItemSpecText } from './specText'

const line = (id: string, more: Partial<OrderLine> = {}): OrderLine => ({
  id,
  linkId: id,
  nameCN: id,
  quantity: 1,
  price: 19.9,
  realPrice: 19.9,
  promotionType: 0,
  ...more,
})
const dishes = (items: OrderLine[], more?: Partial<OrderRecord>) =>
  convertOrderItems({ items, ...more } as OrderRecord).normalArr

const extra = (quantity: number, more = {}) => [{ nameCN: 'C', quantity, ...more }]
const diy = { sizeName: 'S', baseName: 'A/B', frontExtend: '{"judgeDiy":"1"}', condimentItems: extra(1) }

test.each([
  [diy, { separator: ' | ' }, 'S | A | B | 多加C*1'],
  [diy, { separator: ' | ', atTheTable: true }, 'A | B | S | 多加C*1'],
  [{ sizeName: '无尺寸', size: { descCn: '无尺寸' }, itemDesc: '["热","少糖"]' }, {}, '热/少糖'],
  [{ condimentItems: extra(3), frontExtend: '{' }, {}, 'C/C/C'],
  [{ condimentItems: extra(-2, { platType: 8 }) }, {}, '(去)C*2'],
  [{ specifications: 'a|||大,b|||冰', modifyItems: extra(2) }, {}, '大/冰/Cx2'],
  [{ sizeName: 'S', mealFlag: true, mealItems: [line('a')] }, {}, ''],
])('the text under a line: %j', (given, options, text) => {
  expect(buildItemSpecText(given, options)).toBe(text)
})

test.each([
  [{ promotionCode: 'H1' }, '券'],
  [{ promotionCode: 'M1', labelType: '卡' }, '卡'],
  [{ activityType: '13', promotionExtraInfo: '{"payload":"22"}' }, '赠'],
  [{ activityType: '13', promotionExtraInfo: 'x' }, undefined],
  [{ primeCardName: '卡', promotionType: 0 }, undefined],
  [{ allowDiscount: 0 }, '惠'],
])('the tag of %j', (given, text) => {
  expect(getLineCardTag(given).cardText).toBe(text)
})

test('where gifts are not marked, one has the tag of its label', () => {
  stateOrderDetailTraits({ giftsMarked: false })
  onTestFinished(() => stateOrderDetailTraits({ giftsMarked: true }))
  const line = { activityType: '13', promotionExtraInfo: '{"payload":"22"}', labelType: '惠' }
  expect(getLineCardTag(line).cardText).toBe('惠')
})

test('equal lines become one, in fen; the same drink with another wish does not', () => {
  const tea = (id: string, more = {}) => line(id, { linkId: 'tea', ...more })
  const merged = dishes([tea('1'), tea('2', { quantity: 2 }), tea('3', { modifyItems: extra(1) })])
  expect(merged.map(({ quantity, realPrice }) => [quantity, realPrice])).toEqual([
    [3, 1990],
    [1, 1990],
  ])
})

test('gifts stand under their lines, and one without a line stands alone', () => {
  const shown = dishes([
    line('1'),
    line('2', { relationId: '1', specialProductFlag: '4' }),
    line('3', { relationId: '9' }),
    line('4', { discountRelFlag: 1, discountGuid: 'g' }),
    line('5', { discountRelFlag: 1, discountGuid: 'g' }),
  ])
  expect(shown.map(({ id, freeItems }) => [id, ...freeItems.map((each) => each.id)].join())).toEqual([
    '1,2',
    '3',
    '4,5',
  ])
  expect(shown[0]).toMatchObject({ preferential_type: 'present_coupon', freeItems: [{ isCoupon: true }] })
})

test("a super meal's add-on takes its price along", () => {
  stateOrderDetailTraits({ superMealsSplit: true })
  onTestFinished(() => stateOrderDetailTraits({ superMealsSplit: false }))
  const addOn = line('b', { quantity: 2, discountGuid: '12', itemUnitPrice: 800, netSalePrice: 500 })
  const [meal] = dishes(
    [line('1', { saleMode: 100, price: 60, realPrice: 50, mealItems: [line('a'), addOn] })],
    {
      usedPromotions: [{ discountGuid: 12, promotionMarkers: ['SUPER_MEALDEAL_TRADEUP'] }],
    },
  )
  expect(meal).toMatchObject({ price: 4400, realPrice: 4000, subItems: [{ id: 'a' }] })
  expect(meal.freeItems).toMatchObject([{ realPrice: 500, cardText: '惠' }])
})

test('a gift is chosen with its dish, and lines that cannot be refunded still say so when merged', () => {
  const items = dishes([line('1', { quantity: 2 }), line('2', { quantity: 2, relationId: '1' })])
  const orderItems = ['1', '2'].map((id) => ({ id, confirmQuantity: 2 }))
  const [dish] = mergeOrderItems({ items, orderItems })
  expect(changeLineCount({ 1: 1, 2: 1 }, dish, 2)).toEqual({ 1: 2, 2: 2 })

  const final = { linkId: 'tea', refundQuantity: -1 }
  expect(dishes([line('1', final), line('2', final)])).toMatchObject([
    { quantity: 2, refundDescribe: '不可退' },
  ])
})

test('a used coupon under a dish stays with the customer, though the dish can be given back', () => {
  const coupon = { relationId: '1', specialProductFlag: '4' }
  const items = dishes([line('1'), line('2', coupon), line('3', { relationId: '2' })])
  const orderItems = ['1', '3'].map((id) => ({ id, confirmQuantity: 1 }))
  const lines = getterFoodList(mergeOrderItems({ items, orderItems }))
  expect(lines.map(({ id, confirmQuantity }) => [id, confirmQuantity])).toEqual([
    ['1', 1],
    ['2', 0],
    ['3', 1],
  ])
})

test('only whole meals go back, and never more than the service allows', () => {
  const items = dishes([
    line('1', { quantity: 3, mealFlag: true, mealItems: [line('A'), line('B', { quantity: 2 })] }),
  ])
  const [meal] = mergeOrderItems({ items, orderItems: [{ id: '1', confirmQuantity: 2 }] })
  expect(changeSubItem({ A: 2 }, meal, 'B', 3)['1']).toBe(1)
  expect(changeLineCount({}, meal, 3)).toEqual({ 1: 2, A: 2, B: 4 })
  expect(getterSelectAllStatus([meal], selectAll([meal]))).toBe(true)
  expect(getterSelectAllStatus([meal], changeLineCount({}, meal, 1))).toBe(false)
})

test.each([
  ['a pizza without a record waits', 2, [3], [3, 0]],
  ['of too many records the one furthest behind stays', 1, [5, 2, 4], [2]],
])('%s', (_case, quantity, steps, shown) => {
  const itemData = steps.map((step) => ({
    linkId: '1',
    sequnceID: 's',
    status: [{ stepNo: `${step}`, step: '' }],
  }))
  const pizzas = dishes([line('1', { quantity, sequenceId: 's', basicCategory: 'jcbisa' })])
  const [pizza] = dealWithDigitalStateData(
    pizzas,
    { itemData },
    { withQualityCheck: true, withLineStatus: false },
  )
  expect(pizza.digitalPizzaStatusData?.itemData.map(({ currentStep }) => currentStep)).toEqual(shown)
})
