/*
 * Turns products of the model into the raw records that a product sheet is drawn from, for one
 * chain and store at a time. detailRecord builds the whole sheet: a single dish goes through
 * dishRecord, while a set meal goes through mealRounds, which calls dishRecord again for the
 * dishes in its rounds. Prices travel as a function of the surcharge, so one dish builder can
 * serve both places with different price fields. Sold-out marks come from the store's soldOut set,
 * looked up by the linkId of the product, variant or topping.
 */
import { toFen } from '@/common/base-core/number'
import type { RawChoiceLabel, RawProduct, RawRound } from '@/qv/product-detail/wire'
import type { Chain } from '../../model/chain'
import {
  classesOf,
  differenceOf,
  discounted,
  EXTRAS_ROUND,
  halfPriceOf,
  kindOf,
  MOST_EXTRAS,
  MOST_OF_AN_EXTRA,
  PRIME_CARD,
  usualDishes,
  type Variant,
  variantsOf,
  wishesOf,
} from '../../model/makeup'
import { type Product, type Round, standardMenu } from '../../model/products'
import { quantityLimits } from '../../model/saleRules'
import type { Store } from '../../model/stores'
import { bannerPicture } from './banners'

export interface Counter {
  chain: Chain
  store: Store
}

/** The price fields of a dish or one of its variants, which depend on where it is offered. */
type Pricing = (surcharge: number) => Partial<RawProduct>

/**
 * '1' means sold out and '0' means available, the reverse of what the name suggests, because the
 * result fills disabledStatus.
 */
const stockOf = ({ store }: Counter, linkId: string) => (store.soldOut.has(linkId) ? '1' : '0')
const single = { menuFlag: 'P', menuFlagType: '1' } as const

function condimentRounds(counter: Counter, dish: Product): RawRound[] {
  const tastes = dish.rounds.map((round) => ({
    roundId: round.id,
    roundNameCn: '口味',
    itemCount: round.count,
    minItemCount: round.least,
    roundChoiceLabelList: labelsOf(counter, round),
    condimentItemList: dishesOf(counter, round).map((taste) => ({
      ...single,
      linkId: taste.linkId,
      showNameCn: taste.name,
      descCn: taste.contents,
      imageUrl: taste.picture,
      imageUrlNew: { S: taste.picture, C: taste.picture },
      maxQty: 1,
      price: halfPriceOf(round, taste),
      disabledStatus: stockOf(counter, taste.linkId),
    })),
  }))
  // On a pizza, a topping with a usual amount starts at that amount; for other kinds the usual
  // amount is not sent. The round is left out below when there are no extras, since even an empty
  // one would make dishRecord flag the variants as having condiments.
  const extras = {
    roundId: EXTRAS_ROUND,
    roundNameCn: dish.kind === 'pizza' ? '配料' : '加料',
    itemCount: MOST_EXTRAS,
    minItemCount: 0,
    condimentItemList: dish.extras.map(
      ({ linkId, name, price, usual = 0 }): RawProduct => ({
        ...single,
        linkId,
        showNameCn: name,
        price,
        maxQty: MOST_OF_AN_EXTRA,
        disabledStatus: stockOf(counter, linkId),
        ...(dish.kind === 'halves' && { imageUrl: `/pictures/topping/${linkId}.svg` }),
        ...(dish.kind === 'pizza' && { diyType: usual ? 'B' : 'A', defaultQty: usual, perGrammage: 30 }),
      }),
    ),
  }
  return dish.extras.length > 0 ? [...tastes, extras] : tastes
}

/**
 * Minimum and maximum are both 1, so exactly one option is taken per wish. The first option is
 * preselected, which makes the order of the options decide the default.
 */
const wishRounds = (dish: Product): RawRound[] =>
  wishesOf(dish).map(({ id, name, options }) => ({
    roundId: id,
    roundNameCn: name,
    itemCount: 1,
    minItemCount: 1,
    modifyItemList: options.map((option, index) => ({
      ...single,
      linkId: option.id,
      showNameCn: option.name,
      price: 0,
      maxQty: 1,
      defaultSelected: index === 0 ? '1' : '0',
    })),
  }))

export const allergyNote = '如对海鲜、坚果、蛋奶等食材过敏，请在下单前咨询餐厅。'

const basicsOf = (counter: Counter, product: Product) => ({
  ...kindOf(product),
  linkId: product.linkId,
  showNameCn: product.name,
  descCn: product.contents,
  imageUrl: product.picture,
  diyFlag: product.kind === 'pizza' ? 'Y' : undefined,
  disabledStatus: stockOf(counter, product.linkId),
})

/**
 * A dish without classes becomes one flat record. With classes it carries groupRoundList instead,
 * and the condiment and wish rounds move from the dish to each of its variants.
 */
export function dishRecord(counter: Counter, dish: Product, pricing: Pricing): RawProduct {
  const basics = basicsOf(counter, dish)
  const rounds = { condimentRoundList: condimentRounds(counter, dish), modifyRoundList: wishRounds(dish) }
  const classes = classesOf(dish)
  if (classes.length === 0) return { ...basics, ...pricing(0), ...rounds }
  // Later entries win, so linkId and disabledStatus must follow basics, or each variant would
  // carry the id and stock of the dish. A variant with a single option has no sizeName.
  const variantRecord = ({ linkId, options, surcharge }: Variant, index: number): RawProduct => ({
    ...basics,
    ...pricing(surcharge),
    ...rounds,
    ...(rounds.condimentRoundList.length > 0 ? { menuFlag: 'C', menuFlagType: '2' } : single),
    linkId,
    options: JSON.stringify(options.map(({ id }) => id)),
    baseName: options[0].name,
    sizeName: options[1]?.name,
    defaultSelected: index === 0 ? '1' : '0',
    disabledStatus: stockOf(counter, linkId),
  })
  const gpOptions = classes.map(({ id, name, options }) => ({
    id,
    name,
    options: options.map((option) => ({
      id: option.id,
      name: option.name,
      optionDesc: optionNotes[option.name],
      filterUrl: id === 'crust' ? `/pictures/crust/${option.id}.svg` : undefined,
    })),
  }))
  return {
    ...basics,
    ...pricing(0),
    groupRoundList: [
      {
        groupId: dish.linkId,
        menuCn: dish.name,
        gpOptions,
        groupItemList: variantsOf(dish).map(variantRecord),
      },
    ],
  }
}

/**
 * Keyed by the displayed name, so renaming an option in the menu drops its note without an error.
 */
const optionNotes: Record<string, string | undefined> = {
  手拍: '外脆内软',
  薄脆: '轻薄香脆',
  芝心: '芝士卷边',
  '9寸': '适合1-2人',
  '12寸': '适合3-4人',
}

/**
 * The assertion relies on round.dishes naming only products the chain knows; an undefined entry
 * would fail in the callers.
 */
const dishesOf = ({ chain }: Pick<Counter, 'chain'>, round: Round) =>
  round.dishes.map((linkId) => chain.product(linkId)!)

/**
 * The first match wins, so order matters: 海陆至尊比萨 contains 海 and lands in the first style, whatever
 * other words it has. The last pattern accepts any character, which is why labelsOf can assert a
 * result for a name that isn't empty.
 */
const pizzaStyles: [name: string, words: RegExp][] = [
  ['海鲜风味', /虾|海|鱼/],
  ['肉食主义', /鸡|牛|肠|培根|肉|鸭|火腿|夏威夷/],
  ['芝士田园', /./],
]

/** Pizzas are divided by style, and a round of several classes by those. */
export function labelsOf(counter: Pick<Counter, 'chain'>, round: Round): RawChoiceLabel[] {
  const headingOf = ({ kind, name, classId }: Product) =>
    kind === 'pizza'
      ? pizzaStyles.find(([, words]) => words.test(name))![0]
      : standardMenu.classes.find(({ id }) => id === classId)!.name
  const dishes = dishesOf(counter, round)
  // The Set keeps the order in which headings first occur, and the ids follow it: two headings in
  // round 3 become 3-1 and 3-2.
  const headings = [...new Set(dishes.map(headingOf))]
  if (headings.length < 2) return []
  return headings.map((name, index) => ({
    id: `${round.id}-${index + 1}`,
    name,
    itemList: dishes.filter((dish) => headingOf(dish) === name).map(({ linkId }) => ({ linkId })),
  }))
}

function roundItems(counter: Counter, meal: Product, round: Round): RawProduct[] {
  const { deal, preset } = meal
  // usualDishes has to return the same objects as chain.product, because includes compares by
  // identity below.
  const chosen = preset ? usualDishes(counter.chain, counter.store, round).slice(0, round.usual) : []
  return dishesOf(counter, round).map((dish) => ({
    ...dishRecord(counter, dish, (surcharge) => {
      // A dish of 5000 in a variant with a surcharge of 1000 is priced 6000. Without a deal,
      // adjustPrice carries the same 1000 on top of differenceOf; with one, standardPrice and
      // realPrice can differ only for fromAmount.
      const price = dish.price + surcharge
      const priced = { price, maxQty: round.count }
      if (!deal) return { ...priced, adjustPrice: differenceOf(round, dish) + surcharge }
      return {
        ...priced,
        standardPrice: price,
        realPrice: deal.kind === 'fromAmount' ? discounted(price, deal.discount) : price,
      }
    }),
    ...(chosen.includes(dish) && (preset === 'default' ? { defaultSelected: '1' } : { aiRecommendedNum: 1 })),
  }))
}

function mealRounds(counter: Counter, meal: Product): Partial<RawProduct> {
  const { deal, rounds } = meal
  const listOf = (round: Round) => roundItems(counter, meal, round)
  // Meals without a deal or with a byCount deal use one layout, promotion and fromAmount the
  // other. The same round limits go out under different field names in each.
  if (!deal || deal.kind === 'byCount') {
    const mealDealRoundList = rounds.map((round) => ({
      mealDealId: round.id,
      descCn: round.name,
      minQty: round.least,
      maxQty: round.count,
      roundChoiceLabelList: labelsOf(counter, round),
      mealDealItemList: listOf(round),
    }))
    return { mealDealRoundList, priceLevel: deal?.levels }
  }
  const roundList = rounds.map((round) => ({
    roundId: round.id,
    roundName: round.name,
    riMinCount: round.least,
    riMaxCount: round.count,
    mergerRoundId: round.merger,
    roundChoiceLabelList: labelsOf(counter, round),
    itemList: listOf(round),
  }))
  // deal.from is converted while dish prices go out as they are, so the two are not kept in the
  // same unit. A discount of 80 gives the label 8折.
  const limits =
    deal.kind === 'promotion'
      ? { ciMinCount: deal.minCount, ciMaxCount: deal.maxCount }
      : { minAmount: toFen(deal.from), activityType: '8', discountLabel: `${deal.discount / 10}折` }
  return { superComboDetail: { roundList }, ...limits }
}

export interface Buyer {
  /**
   * Only chooses primeLabelType. A customer without the card still gets primePrice, unless
   * lacksCardPrice is set.
   */
  holdsCard: boolean
  /** The card's price is spent on another copy, or the customer wants to do without it. */
  lacksCardPrice?: boolean
}

export function detailRecord(
  counter: Counter,
  product: Product,
  { holdsCard, lacksCardPrice }: Buyer,
): RawProduct {
  const { price, formerPrice = price, memberPrice, deal, kind, contents } = product
  // With price 5000, formerPrice 6000 and a surcharge of 1000, the record says price 7000 and
  // realPrice 6000. Without a formerPrice the two are equal.
  const pricing: Pricing = (surcharge) => ({
    ...quantityLimits(product),
    // A set meal that costs what its dishes cost has no price of its own.
    ...(deal ? { price: 0 } : { price: formerPrice + surcharge, realPrice: price + surcharge }),
    ...(memberPrice &&
      !lacksCardPrice && {
        primePrice: memberPrice + surcharge,
        primeCardId: PRIME_CARD.id,
        primeCardName: PRIME_CARD.name,
        primeLabelType: holdsCard ? 0 : 1,
      }),
  })
  const own =
    kind === 'meal'
      ? {
          ...basicsOf(counter, product),
          ...pricing(0),
          ...mealRounds(counter, product),
          activityExplain: deal && contents,
        }
      : { ...dishRecord(counter, product, pricing), rawMaterialList: contents.split('、') }
  return {
    ...own,
    isHead: true,
    // The sheet of a dish that leaves nothing to choose has room for a picture.
    ...(product.choices.length + product.rounds.length === 0 && {
      detailImgList: [bannerPicture(product.linkId, '当日备餐', '用心做好每一份', { w: '702', h: '380' })],
    }),
    legal: '图片仅供参考，餐品以实物为准。',
    otherExplain: allergyNote,
  }
}
