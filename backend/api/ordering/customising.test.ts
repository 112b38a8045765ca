/** The popup's rules, on the products as the restaurant sends them. */
import { afterEach, describe, expect, test } from 'vitest'
import { clearStorageSync, setStorageSync } from '@/platform/storage'
import { getYellowTipText, soldOutRoundOf } from '@/qv/product-detail/customise/buildPortion'
import {
  type ComboState,
  formatData,
  isFavourite,
  shownPortion,
  withTap,
} from '@/qv/product-detail/customise/comboState'
import { canConfirm, getterDisplayedPrices } from '@/qv/product-detail/customise/confirm'
import { writeFavourite } from '@/qv/product-detail/customise/favourite'
import { copiesLeft } from '@/qv/product-detail/customise/prices'
import { countIn, type SelectType } from '@/qv/product-detail/customise/selection'
import { formatMealDetailInfo } from '@/qv/product-detail/model/detail'
import { headInfoOf } from '@/qv/product-detail/model/displayMode'
import { chosenItemOf, entryOf } from '@/qv/product-detail/model/portion'
import { singleTotals } from '@/qv/product-detail/single-layer/singleTotals'
import type { ComboParams } from '@/qv/product-detail/state/openParams'
import { Chain } from '../../model/chain'
import { makeLine } from '../../model/lines'
import { standardMenu } from '../../model/products'
import { oneOf, seeded } from '../../model/random'
import { productDetail } from './products'

const PIZZA = '10401'
const chain = new Chain(Date.now)
const storeWithout = (soldOut: string[]) => ({ ...chain.stores[0], soldOut: new Set(soldOut) })

function detailOf(linkId: string, soldOut: string[] = [], holdsCard = true) {
  const raw = productDetail({ chain, store: storeWithout(soldOut) }, linkId, { holdsCard })
  return formatMealDetailInfo(JSON.parse(JSON.stringify(raw)), { pictureUrl: (path) => path })
}

const open = (linkId: string, params: ComboParams = {}, soldOut?: string[]) =>
  formatData({ brand: 'qvpd', ...params }, detailOf(linkId, soldOut))

/** Taps options by name; "+" or "-" before a name is its stepper. */
const tapped = (start: ComboState, ...names: string[]) =>
  names.reduce((state, named) => {
    const type = ({ '+': 'PLUS', '-': 'MINUS' } as Record<string, SelectType>)[named[0]]
    const name = type ? named.slice(1) : named
    const row = shownPortion(state).rows.find(({ itemList }) => itemList.some((each) => each.name === name))!
    const item = row.itemList.find((each) => each.name === name)!
    return withTap(state, { row, item, type, isCakeBase: row.id === 'crust' })
  }, start)

const textOf = (state: ComboState) => getYellowTipText(shownPortion(state).lines)
const save = (state: ComboState) => writeFavourite(`${PIZZA}qvpd`, shownPortion(state).selectMap)

afterEach(() => {
  clearStorageSync()
})

test('whatever is tapped, the cart takes it at the price on the button, and it opens again as it was', () => {
  const soldOut = ['10401-crust3-size2', '9002', '9003']
  const dishes = standardMenu.products.filter(
    ({ kind, choices, extras }) => kind !== 'meal' && kind !== 'halves' && choices.length + extras.length > 0,
  )
  for (const { linkId, name } of dishes) {
    const random = seeded(linkId)
    let state = open(linkId, {}, soldOut)
    for (let taps = 0; taps < 25; taps++) {
      const { rows, selectMap } = shownPortion(state)
      const row = oneOf(random, rows)
      const item = oneOf(random, row.itemList)
      const steps: SelectType[] = countIn(selectMap[row.id], item.id) ? ['PLUS', 'MINUS'] : ['PLUS']
      const type = row.itemCount > 1 ? oneOf(random, steps) : 'SELECT'
      if (!item.soldOut) state = withTap(state, { row, item, type })
      expect(canConfirm(state), name).toBe(true)

      const entry = entryOf(shownPortion(state).lines)
      const line = makeLine(chain, storeWithout(soldOut), chosenItemOf(entry), { member: true })
      const { main, regular } = getterDisplayedPrices({ ...state, comboCount: 3 })
      expect(main?.amount, name).toBe((line.unitPrice + 2 * line.furtherPrice) / 100)
      expect(regular?.amount, name).toBe((3 * line.furtherPrice) / 100)
    }
    const updateInfo = { data: [entryOf(shownPortion(state).lines)], type: '2' }
    expect(textOf(open(linkId, { updateInfo }, soldOut)), name).toBe(textOf(state))
  }
}, 30_000)

test.each([
  ['an ingredient off, another twice', ['-洋葱', '+芝士', '+芝士'], '手拍，9寸，多加芝士*2，(去)洋葱*1'],
  ['another size starts from the recipe', ['-洋葱', '12寸'], '手拍，12寸'],
  ['another crust keeps the size', ['12寸', '薄脆'], '薄脆，12寸'],
  [
    'four extras are the most',
    ['+芝士', '+芝士', '+培根', '+培根', '+菠萝'],
    '手拍，9寸，多加芝士*2，多加培根*2',
  ],
  [
    'the recipe can be restored in a full round',
    ['-洋葱', '+芝士', '+芝士', '+培根', '+培根', '+洋葱'],
    '手拍，9寸，多加芝士*2，多加培根*2',
  ],
])('%s', (_case, names, text) => {
  expect(textOf(tapped(open(PIZZA), ...names))).toBe(text)
})

test('the count starts at the minimum purchase, and again after every change', () => {
  const detail = detailOf(PIZZA)
  for (const variant of detail.roundList[0].itemList) variant.minQty = 3
  const state = formatData({ isMinPlus: true, isNotAdd: () => true }, detail)
  expect([state.comboCount, tapped({ ...state, comboCount: 5 }, '12寸').comboCount]).toEqual([3, 3])
})

test.each<[ComboParams, number]>([
  [{ maximumQuantity: 10, selectedQuantity: 2 }, 3],
  [{ maximumQuantity: '3', selectedQuantity: 2 }, 3],
  [{ maximumQuantity: '0', selectedQuantity: 2 }, 5],
  [{ maximumQuantity: 0 }, 0],
])('of five at most, %o leaves %i', (params, left) => {
  const product = { ...detailOf(PIZZA), maxQty: 5 }
  expect([copiesLeft(params, product), canConfirm(formatData(params, product))]).toEqual([left, left > 0])
})

describe('a favourite', () => {
  const saveThin = () => save(tapped(open(PIZZA), '薄脆', '12寸', '-洋葱', '+芝士'))
  const thin = '薄脆，12寸，多加芝士*1，(去)洋葱*1'

  test('is chosen in its channel, and comes back with its crust and size', () => {
    saveThin()
    const away = tapped(open(PIZZA), '芝心')
    const back = [tapped(away, '薄脆'), tapped(away, '9寸', '薄脆')]
    const states = [open(PIZZA), open(PIZZA, { brand: 'qvpco' }), away, ...back]
    expect(states.map((state) => [textOf(state), isFavourite(state)])).toEqual([
      [thin, true],
      ['手拍，9寸', false],
      ['芝心，12寸', false],
      [thin, true],
      ['薄脆，9寸', false],
    ])
  })

  test("gives way to the menu's filter", () => {
    saveThin()
    expect(textOf(open(PIZZA, { defaultSelectInfo: { crust: { id: 'crust3' } } }))).toBe('芝心，9寸')
  })

  test.each([
    ['its variant', '10401-crust2-size2', '薄脆，9寸'],
    [
      'a topping',
      chain.product(PIZZA)!.extras.find(({ name }) => name === '芝士')!.linkId,
      '薄脆，12寸，(去)洋葱*1',
    ],
  ])('without %s is noticed', (_case, gone, text) => {
    saveThin()
    const state = open(PIZZA, {}, [gone])
    expect([textOf(state), state.isFavouriteStale, isFavourite(state)]).toEqual([text, true, false])
  })

  test.each([['text'], [{ crust: 7 }], [{ crust: [null] }]])('stored as %j is none', (stored) => {
    setStorageSync(`${PIZZA}qvpd`, stored)
    expect(open(PIZZA).favourite).toBeUndefined()
  })
})

test('a sold-out size is chosen only by a tap on it, and cannot be confirmed', () => {
  const start = open(PIZZA, {}, ['10401-crust2-size2'])
  const passing = tapped(start, '12寸', '薄脆')
  const asked = tapped(passing, '12寸')
  expect([passing, asked].map((state) => [textOf(state), canConfirm(state)])).toEqual([
    ['薄脆，9寸', true],
    ['薄脆，12寸', false],
  ])
})

test('a required round with nothing left is named and holds the product back', () => {
  const detail = detailOf('11201')
  for (const item of detail.roundList[0].itemList[0].roundList[0].itemList) item.isSoldOut = true
  const state = formatData({}, detail)
  expect([soldOutRoundOf(shownPortion(state)), canConfirm(state)]).toEqual(['温度', false])
})

test.each([
  ['of a fixed price, it is what comes on top', '10201', true],
  ['that sums its dishes, it is their own', '10216', false],
])('a larger pizza in a set meal %s', (_case, linkId, plus) => {
  const meal = detailOf(linkId)
  const dish = meal.roundList.flatMap(({ itemList }) => itemList).find((item) => item.diyFlag === 'Y')!
  const start = formatData({ isSetMeal: true }, { ...dish, _superComboHeadInfo: headInfoOf(meal) })
  const [small, large] = [start, tapped(start, '12寸')].map((state) => getterDisplayedPrices(state).main!)
  const { surcharge } = chain.product(dish.linkId)!.choices[1].options[1]
  expect([large.amount - small.amount, large.plus]).toEqual([surcharge / 100, plus])
})

test.each([
  ['with the card', true, { member: { amount: 95.9, struck: 105 } }],
  ['without it', false, { regular: { amount: 105 }, member: { amount: 95.9, struck: 105 } }],
])('of three single dishes one is at the member price, %s', (_case, holdsCard, totals) => {
  expect(singleTotals(detailOf('10810', [], holdsCard), 3)).toEqual(totals)
})
