/*
 * Checks that the product sheet and the cart agree, by running the sheet's own model functions
 * against the backend's in one process. Random but repeatable choices are priced on both sides,
 * then turned into saved choices and opened again, which must lead to the same line key. Further
 * tests fix the menu prices, the messages of refused lines, the gift and add-on of a promotion,
 * and what a set meal has selected when it opens. The chain and the store with its sold-out ids
 * are shared by the tests, so a change to them touches many cases.
 */
import { describe, expect, test } from 'vitest'
import { formatMealDetailInfo, formatPromotionRounds } from '@/qv/product-detail/model/detail'
import {
  calculateSuperEnough,
  handleSuperMealInit,
  validateSuperMeal,
} from '@/qv/product-detail/model/meal/limits'
import { getMealDealDetailVoList, mealItemsOf } from '@/qv/product-detail/model/meal/mealChoices'
import { formattingMealData, mealEntryOf } from '@/qv/product-detail/model/meal/mealData'
import {
  calculateSuperMealLocalPrice,
  calculateSuperMealPrimePrice,
} from '@/qv/product-detail/model/meal/mealPrice'
import {
  applySuperPromotion,
  handleSuperMealPrice,
  type RealTimeCalculate,
} from '@/qv/product-detail/model/meal/promotion'
import {
  chosenItemOf,
  entryOf,
  type Lines,
  linesOfChoices,
  portionPrice,
  usualLines,
} from '@/qv/product-detail/model/portion'
import { getSelectCount, type ProductDetail, type Round } from '@/qv/product-detail/model/records'
import { isGiftRound } from '@/qv/product-detail/model/roundKinds'
import { Chain } from '../../model/chain'
import type { Asked } from '../../model/dishLines'
import { makeLine } from '../../model/lines'
import { standardMenu } from '../../model/products'
import { oneOf, type Random, seeded, someOf } from '../../model/random'
import { livePrice, productDetail } from './products'

const chain = new Chain(Date.now)
/**
 * The sold-out ids mix whole products with one variant and one topping, and the refusal cases
 * below depend on them.
 */
const store = { ...chain.stores[0], soldOut: new Set(['10403', '10803', '10401-crust3-size2', '9002']) }
const display = { pictureUrl: (path: string) => path }
/**
 * A trip through JSON drops undefined fields and shared references, so each side sees only what a
 * real request or reply could carry.
 */
const overTheWire = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value))

/**
 * lacksCardPrice is left out, so the member prices are part of the detail and can be compared.
 */
const detailOf = (linkId: string) =>
  formatMealDetailInfo(overTheWire(productDetail({ chain, store }, linkId, { holdsCard: true })), display)
const lineOf = (item: Asked, member = false) => makeLine(chain, store, overTheWire(item), { member })
/**
 * Stands in for the network call: livePrice answers directly, and its promotion rounds are
 * formatted for display as part of the reply.
 */
const callApi: RealTimeCalculate = async (request) => {
  const reply = overTheWire(livePrice({ chain, store }, overTheWire(request)))
  return { ...reply, formattedPromotionRounds: formatPromotionRounds(reply.superComboPromotion, display) }
}

/**
 * Both ends are included: with 0 and 2, a random value below 1 is multiplied by 3 and floored to
 * 0, 1 or 2.
 */
const upTo = (random: Random, least: number, most: number) =>
  least + Math.floor(random() * (most - least + 1))
const onSale = ({ itemList }: Round) => itemList.filter((item) => !item.isSoldOut && !item.isPromoLocked)

/**
 * Takes a variant from the first round, then condiments from that variant's own rounds. A dish
 * without rounds has nothing to vary and gets its usual lines.
 */
function randomLines(random: Random, dish: ProductDetail): Lines {
  if (dish.roundList.length === 0) return usualLines(dish)
  const variant = oneOf(random, onSale(dish.roundList[0]))
  const condiments = variant.roundList.flatMap((round) => {
    // A round with a minimum changes exactly that many items; one without a minimum changes up to
    // two.
    const changed = someOf(random, onSale(round), round.minItemCount || upTo(random, 0, 2))
    return onSale(round)
      .filter((item) => item.defaultQty || changed.includes(item))
      .map((item) => {
        // A topping that is there by default may go down to 0, which removes it. One that is added
        // starts at 1, because adding none would not be a change.
        const count = changed.includes(item)
          ? upTo(random, item.defaultQty ? 0 : 1, item.maxQty ?? 1)
          : item.defaultQty
        return { ...item, roundId: round.id, count }
      })
  })
  return [{ ...variant, count: 1 }, ...condiments]
}

/**
 * Dishes may repeat until the count is reached, but at most one isFlexA item is accepted and
 * further draws of one are thrown away. A count above 1 therefore needs some other dish on sale in
 * the round, or the loop would not end.
 */
function filled(random: Random, offered: Round, count: number): Round {
  const itemList: ProductDetail[] = []
  while (itemList.length < count) {
    const item = oneOf(random, onSale(offered))
    const limitReached = item.mergeSource?.isFlexA && itemList.some((entry) => entry.mergeSource?.isFlexA)
    if (!limitReached) itemList.push(mealEntryOf(item, randomLines(random, item)))
  }
  return { ...offered, itemList }
}

/** What a customer might put together, and the price that the button then shows. */
async function randomMeal(
  random: Random,
  detailInfo: ProductDetail,
): Promise<{ rounds: Round[]; price: number }> {
  const { config } = handleSuperMealInit(detailInfo)
  // With price levels only their counts are allowed, so one of those is drawn instead of a number
  // between minimum and maximum.
  const countIn = ({ minItemCount = 0, itemCount = 0 }: Round) =>
    detailInfo.priceLevel ? oneOf(random, detailInfo.priceLevel).count : upTo(random, minItemCount, itemCount)
  // Rounds with isPresence keep what formattingMealData put in them. Gift rounds start empty,
  // since the promotion fills them.
  const selectedRoundList = formattingMealData({ detailInfo }).mealList.map((round) =>
    round.isPresence ? round : filled(random, round, isGiftRound(round) ? 0 : countIn(round)),
  )
  const live = config.superComboPromotionFlag
    ? await handleSuperMealPrice({ detailInfo, selectedRoundList, config, callApi })
    : undefined
  // The promotion can change the rounds, so the limits below must be checked on its result and not
  // on the first selection.
  const rounds = live?.promotionPageState.selectedRoundList ?? selectedRoundList
  const price =
    live?.superPromotion.priceTotal ??
    calculateSuperMealLocalPrice({ detailInfo, selectedRoundList }).saleTotal
  const superEnough = calculateSuperEnough({ selectedRoundList: rounds, config, totalPrice: price })
  const allowed =
    validateSuperMeal({ selectedRoundList: rounds, superEnough, config }).valid &&
    superEnough.selectCount <= config.ciMaxCount
  // A combination the sheet would not accept is dropped and drawn anew. The generator moves on
  // with each draw, so the next attempt can differ.
  return allowed ? { rounds, price } : randomMeal(random, detailInfo)
}

/**
 * Only whole products are filtered here. A dish with a sold-out variant or topping stays in, and
 * onSale avoids those parts.
 */
const offered = standardMenu.products.filter(({ linkId }) => !store.soldOut.has(linkId))
const TRIES = 12

describe('the price on the button is the price in the cart, also after opening the line again', () => {
  test('of every dish with choices', () => {
    for (const { linkId, name } of offered.filter(
      ({ kind, choices, extras }) => kind !== 'meal' && choices.length + extras.length > 0,
    )) {
      const detail = detailOf(linkId)
      // Seeding with the linkId repeats the same draws on each run, so a failure can be
      // reproduced.
      const random = seeded(linkId)
      for (let round = 0; round < TRIES; round++) {
        const lines = randomLines(random, detail)
        const item = chosenItemOf(entryOf(lines))
        const made = lineOf(item)
        const shown = portionPrice(lines)
        // Sale, original and member price are compared together; the member price needs a second
        // line made with the card.
        expect([shown.sale, shown.origin, shown.member], name).toEqual([
          made.unitPrice,
          made.listPrice,
          lineOf(item, true).unitPrice,
        ])
        // The saved choices must survive both ways back: through the sheet's lines, and handed
        // straight to the cart.
        const reopened = linesOfChoices(detail, { linkId, ...made.choices })
        expect(lineOf(chosenItemOf(entryOf(reopened))).key, name).toBe(made.key)
        expect(lineOf({ linkId, ...made.choices }).key, name).toBe(made.key)
      }
    }
  }, 30_000)

  test.each(
    offered
      .filter(({ kind, name }) => kind === 'meal' && name !== '解馋小食三件套')
      .map(({ name, linkId }) => [name, linkId]),
  )('of the set meal %s', async (_name, linkId) => {
    const detailInfo = detailOf(linkId)
    const random = seeded(linkId)
    for (let round = 0; round < TRIES; round++) {
      const { rounds, price } = await randomMeal(random, detailInfo)
      const item = { linkId, mealItems: mealItemsOf(rounds) }
      const made = lineOf(item)
      const selection = { detailInfo, selectedRoundList: rounds }
      expect(made.unitPrice).toBe(price)
      // The list price may not fall below the price paid, so the larger of the two is expected.
      expect(made.listPrice).toBe(Math.max(price, calculateSuperMealLocalPrice(selection).originTotal))
      // A member total of 0 stands for no member price, and the normal price is expected then.
      expect(lineOf(item, true).unitPrice).toBe(calculateSuperMealPrimePrice(selection) || price)
      // Saved choices hold the dishes under one of two names, so whichever is present is used to
      // reopen the meal.
      const reopened = formattingMealData({
        detailInfo,
        defaultSelectMeals: made.choices.mealItems ?? made.choices.superComboItems,
      })
      const mealDealDetailVoList = getMealDealDetailVoList(reopened.selectedRoundList)
      expect(lineOf({ linkId, mealDealDetailVoList }).key).toBe(made.key)
      expect(lineOf({ linkId, ...made.choices }).key).toBe(made.key)
    }
  })
})

test('made the usual way, everything costs what the menu says', () => {
  // Nothing is sold out here, because the test covers the whole menu and a missing dish could be
  // refused.
  const stocked = { ...store, soldOut: new Set<string>() }
  const prices = (priceOf: (linkId: string) => number) =>
    Object.fromEntries(standardMenu.products.map(({ name, linkId }) => [name, priceOf(linkId)]))
  expect(prices((linkId) => makeLine(chain, stocked, { linkId }, { member: false }).unitPrice)).toEqual(
    prices((linkId) => chain.product(linkId)!.price),
  )
})

const dish = (mealdealId: string, linkId: string, quantity = 1) => ({ mealdealId, linkId, quantity })

// Each message is matched as a part of the error text, so the fragments need not be complete
// sentences.
test.each<[string, Asked, string]>([
  ['a variant that is sold out', { linkId: '10401-crust3-size2' }, '海陆至尊比萨已售罄'],
  [
    'a topping that is sold out',
    { linkId: '10402', condimentItems: [{ linkId: '9002', quantity: 1 }] },
    '虾仁已售罄',
  ],
  ['a size that does not exist', { linkId: '10402', sizeId: 'size9' }, '所选规格已下架'],
  [
    "another dish's topping",
    { linkId: '10402', condimentItems: [{ linkId: '9011', quantity: 1 }] },
    '所选规格已下架',
  ],
  [
    'a negative quantity',
    { linkId: '10402', condimentItems: [{ linkId: '9001', quantity: -3 }] },
    '所选规格已下架',
  ],
  ['one half', { linkId: '10301', condimentItems: [{ linkId: '10402', quantity: 1 }] }, '请选择两种口味'],
  [
    'a round left empty',
    { linkId: '10201', mealItems: [dish('1', '10402'), dish('2', '10801')] },
    '「选择饮料」',
  ],
  [
    'a dish in the wrong round',
    { linkId: '10211', mealItems: [dish('1', '10701', 2)] },
    '套餐内没有西冷牛排',
  ],
  ['a fixed dish that is sold out', { linkId: '10213' }, '黄金薯条已售罄'],
  ['a number between two levels', { linkId: '10215', mealItems: [dish('1', '10801', 3)] }, '需选购指定件数'],
  [
    'too much from merged rounds',
    { linkId: '10216', mealItems: [dish('1', '10402'), dish('2', '10701'), dish('3', '10501', 3)] },
    '最大份数',
  ],
  [
    'an add-on that is not earned',
    { linkId: '10216', mealItems: [dish('1', '10402'), dish('4', '11209'), dish('56', '10901')] },
    '满100元',
  ],
  ['less than the amount', { linkId: '10217', mealItems: [dish('2', '10801')] }, '点满 ¥80'],
])('the cart refuses %s', (_case, item, message) => {
  expect(() => lineOf(item)).toThrow(message)
})

test('a promotion gives its gift when the amount is reached, and takes gift and add-on back below it', async () => {
  const detailInfo = detailOf('10216')
  const { config } = handleSuperMealInit(detailInfo)
  // Applies the promotion that came with the detail, which was priced for an empty meal. Asking
  // the backend follows in priced.
  const opened = (defaultSelectMeals: ReturnType<typeof dish>[]) =>
    applySuperPromotion({
      detailInfo,
      config,
      superPromotion: detailInfo.superComboPromotion!,
      selectedRoundList: formattingMealData({ detailInfo, defaultSelectMeals }).selectedRoundList,
    })
  // Returns the bar's title and the dish names of the last two rounds, joined into one string
  // each; an empty round gives ''.
  const priced = async (...dishes: ReturnType<typeof dish>[]) => {
    const { yellowBarTitle, promotionPageState } = (await handleSuperMealPrice({
      ...opened(dishes).promotionPageState,
      config,
      callApi,
    }))!
    return [
      yellowBarTitle,
      ...promotionPageState.selectedRoundList
        .slice(-2)
        .map(({ itemList }) => itemList.map(({ nameCn }) => nameCn).join()),
    ]
  }
  expect(opened([]).yellowBarTitle).toBe('满2件享9折')
  // Two pizzas reach the first level. Only one dish of the last two rounds was chosen by hand, and
  // the other is added by the promotion.
  expect(await priced(dish('1', '10401', 2), dish('56', '10901'))).toEqual([
    '已享9折，再选2件享8折',
    '奶油蘑菇汤',
    '葡式蛋挞',
  ])
  // With one pizza the bar still asks for one more, so the dishes in rounds 56 and 57 do not count
  // towards the two, and both are removed.
  expect(await priced(dish('1', '10401'), dish('56', '10901'), dish('57', '11112'))).toEqual([
    '再选1件享9折',
    '',
    '',
  ])
})

// The list holds one count per round: [1, 0, 0, 0] is a meal of four rounds of which only the
// first is filled.
test.each([
  ['nothing', '10201', [0, 0, 0], 0],
  ['its fixed dish', '10204', [1, 0, 0, 0], 0],
  ['the recommended dishes', '10205', [1, 1, 2, 2], 3],
  ['every default, also the second of a round', '10208', [1, 1, 1, 2, 3], 0],
])('a set meal opens with %s', (_case, linkId, counts, isHasAI) => {
  const meal = formattingMealData({ detailInfo: detailOf(linkId) })
  expect(meal.selectedRoundList.map(({ itemList }) => getSelectCount(itemList))).toEqual(counts)
  expect(meal.isHasAI).toBe(isHasAI)
})
