/** The rules of the half-and-half page, on the products as the restaurant sends them. */
import { expect, test } from 'vitest'
import { calcRoundChoiceLabelTopList } from '@/qv/product-detail/halves/labelTops'
import { dealSelectMapData, formatData, type Pizza } from '@/qv/product-detail/halves/pizza'
import { calculatePrice } from '@/qv/product-detail/halves/price'
import { checkCanConfirm } from '@/qv/product-detail/halves/sections'
import { formatMealDetailInfo } from '@/qv/product-detail/model/detail'
import { convertCakeBaseSizeOrder, formatRoundList } from '@/qv/product-detail/model/optionTree'
import { chosenItemOf, entryOf, linesOfChoices } from '@/qv/product-detail/model/portion'
import type { ChoiceLabel, ProductDetail } from '@/qv/product-detail/model/records'
import { Chain } from '../../model/chain'
import { makeLine } from '../../model/lines'
import { standardMenu } from '../../model/products'
import { oneOf, seeded } from '../../model/random'
import { productDetail } from './products'

/**
 * One real-clock chain serves the whole file; the tests here read it and place no orders.
 */
const chain = new Chain(Date.now)
/**
 * The spread gives the test its own store record with its own sold-out set, so the chain's first
 * store keeps the stock it had. The first entry rules out one crust together with one size, not a
 * whole product.
 */
const store = { ...chain.stores[0], soldOut: new Set(['10301-crust1-size1', '10404', '9003']) }

/**
 * Takes a product along the road of the page: the backend's record, the detail model, the order of
 * crust and size, then the list of rounds. With sizeFirst the order conversion is asked to put the
 * size before the crust.
 */
function productOf(linkId: string, sizeFirst = false) {
  const raw = productDetail({ chain, store }, linkId, { holdsCard: false })
  // The trip through JSON drops undefined fields as the wire would, and gives the formatters a
  // copy of their own to change.
  const detail = formatMealDetailInfo(JSON.parse(JSON.stringify(raw)), { pictureUrl: (path) => path })
  return formatRoundList(convertCakeBaseSizeOrder(detail, sizeFirst))
}

const product = productOf('10301')

/** Taps options by name; "+" or "-" before a name is its stepper. */
const tapped = (...names: string[]) =>
  names.reduce(
    (pizza: Pizza, named) => {
      // A sign is cut off before names are compared: "+虾仁" becomes PLUS on 虾仁, while a bare name
      // is an ordinary tap without an action.
      const action = named[0] === '+' ? 'PLUS' : named[0] === '-' ? 'MINUS' : undefined
      const isNamed = ({ name }: { name: string }) => name === named.slice(action ? 1 : 0)
      // The first shown section with that name wins. A misspelt name finds no section and throws,
      // which fails the case instead of skipping the tap.
      const section = pizza.showRoundArr.find(({ itemList }) => itemList.some(isNamed))!
      return dealSelectMapData(product, pizza, { section, node: section.itemList.find(isNamed)!, action })
    },
    formatData(product, {}),
  )

const [SEA, SALAMI, HAWAII] = ['海陆至尊比萨', '萨拉米香肠比萨', '夏威夷风光比萨']

// The columns are the case, the taps, the base as crust/size, the tastes from left to right, and
// the toppings as the page words them. In the case of the freed half, SEA is tapped off the left,
// so HAWAII lands there, before SALAMI.
test.each([
  ['a sold-out default gives way', [], '手拍/12寸', [], []],
  ['the size stays with another crust', ['薄脆'], '薄脆/12寸', [], []],
  ['left, then right', [SALAMI, SEA], '手拍/12寸', [SALAMI, SEA], []],
  ['a third taste finds no room', [SEA, SALAMI, HAWAII], '手拍/12寸', [SEA, SALAMI], []],
  ['a freed half is filled again', [SEA, SALAMI, SEA, HAWAII], '手拍/12寸', [HAWAII, SALAMI], []],
  ['tips count', ['+虾仁', '+芝士', '+虾仁', '+蘑菇', '-芝士'], '手拍/12寸', [], ['虾仁*2', '蘑菇']],
  ['another base clears all', [SEA, '+芝士', '芝心'], '芝心/12寸', [], []],
])('%s', (_case, taps, base, halves, tips) => {
  const pizza = tapped(...taps)
  expect(pizza.baseSizeArr.join('/')).toBe(base)
  // A half without a taste has no title and falls out of the list, so an untouched pizza gives an
  // empty one.
  expect(pizza.tasteData.flatMap(({ title }) => title ?? [])).toEqual(halves)
  expect(pizza.toppingArr.map(({ text }) => text)).toEqual(tips)
  // Crust and size stand from the start in these cases, so the two tastes alone decide whether the
  // pizza can be confirmed.
  expect(checkCanConfirm(pizza)).toBe(halves.length === 2)
})

test('whatever is tapped, the cart takes it at the price in the footer, and it opens again as it was', () => {
  for (const { linkId } of standardMenu.products.filter(({ kind }) => kind === 'halves'))
    for (let run = 0; run < 8; run++) {
      // Seeded by product and run, a failing sequence of taps comes back the same the next time.
      // Odd runs use the order with the size first.
      const random = seeded(`${linkId}-${run}`)
      const product = productOf(linkId, run % 2 === 1)
      let pizza = formatData(product, {})
      // The first three taps go to the base and the later ones to tastes and toppings, because a
      // change of base clears what was put on it. After twelve taps the loop goes on until the
      // pizza can be confirmed.
      for (let taps = 0; taps < 12 || !checkCanConfirm(pizza); taps++) {
        const section = oneOf(
          random,
          pizza.showRoundArr.filter(({ isCondiment }) => isCondiment === taps > 2),
        )
        const node = oneOf(
          random,
          section.itemList.filter(({ soldOut }) => !soldOut),
        )
        pizza = dealSelectMapData(product, pizza, { section, node })
      }
      // What the page selected is turned into the item that a cart is sent; the backend prices
      // that item on its own, and the two prices must agree.
      const item = chosenItemOf(entryOf(pizza.selectProductItemArr))
      expect(calculatePrice(pizza.selectProductItemArr, false).price).toBe(
        makeLine(chain, store, item, { member: false }).unitPrice,
      )
      // The way back: the item's lines, given to a fresh page, must lead to the very same
      // selection.
      expect(formatData(product, { selectedLines: linesOfChoices(product, item) }).selectMap).toEqual(
        pizza.selectMap,
      )
    }
})

test('a special offer names what it saves only when a taste has a price before it', () => {
  // Sets just the prices that these cases need; without an origin the line has no price before the
  // offer.
  const line = (sale: number, menu: number, origin?: number, more = {}) =>
    ({
      showPriceInfo: { originPrice: sale },
      menuPriceInfo: { originPrice: menu },
      showOriginPriceInfo: origin && { originPrice: origin },
      ...more,
    }) as ProductDetail
  const base = line(5900, 4900, 6900)
  const topping = line(1000, 0, undefined, { isCondiment: true, count: 2 })
  const taste = line(0, 1500, 2000, { isCondiment: true })
  // The price is 4900 + 2 × 1000 and the struck one 6900 + 2 × 1000. They differ by 2000, yet no
  // saving is named, since no taste has an earlier price.
  expect(calculatePrice([base, topping], true)).toEqual({ price: 6900, struck: 8900 })
  // The taste adds 1500 to the price and 2000 to the struck one: 10900 - 8400 = 2500 saved.
  expect(calculatePrice([base, taste, topping], true)).toEqual({ price: 8400, struck: 10_900, saved: 2500 })
})

test('labels that begin in one row take turns', () => {
  // The items 3 and 4 are the pair in one row; item 0 begins a row above them.
  const labels = [0, 3, 4].map((firstItemIndex) => ({ firstItemIndex }) as ChoiceLabel)
  const [first, second, third] = calcRoundChoiceLabelTopList(labels, 200)
  expect(first).toEqual({ top: 200, scrollTop: 200 })
  // The third label sits at the height of the second, but its scroll position comes 30 later,
  // which is how the two take turns.
  expect(third).toEqual({ top: second.top, scrollTop: second.scrollTop + 30 })
})
