/*
 * Turns a rebuilt menu record into the nested RawProduct, by one of three paths: a single product
 * with its rounds, a group with its variants, or a set meal whose dishes go through the first two
 * again. Prices are not settled by the record builders themselves: a Pricing callback is handed
 * down to dish and variant, so the same builders serve a product on its own and inside a meal.
 * Nothing is kept between calls. Tags come from the store and selling hours are compared with the
 * clock, so a record is a snapshot of the moment it was made.
 */
import { isPreset } from '@table/setMeals/condimentDefaults'
import {
  type ComboDish,
  type ComboRound,
  type DiyInfo,
  type DosingDetail,
  type DosingGroup,
  type KeyModifyGroup,
  type SuperComboContent,
  TAG_TYPE,
  type TableMenuItem,
} from '@table/wire/menuItem'
import type { RawChoiceLabel, RawGroupRound, RawProduct, RawRound } from '@/qv/product-detail/wire'
import { getMenuShowTag } from './foodDetailInfo'
import { isSpecifications } from './forcedCondiments'
import { getSingleShowName } from './names'
import { getImageUrl } from './pictures'
import { getOperateType, getSellFlag } from './sale'
import { specsOf } from './specs'
import { tagsOfType } from './tags'

/**
 * The table's record of a product as the one that the product pages read. The record must be a rebuilt one
 * (`reBuildFood`): here nothing is looked up any more.
 */

/** The price fields of a dish or one of its variants, which depend on where it is offered. */
type Pricing = (product: TableMenuItem) => Partial<RawProduct>

/**
 * Gives an empty record when there are no attributes, so that callers can read fields without a
 * guard.
 */
const attributesOf = (product: TableMenuItem) => product.tdKeyExtAttributeValues ?? {}
const isHalves = (product: TableMenuItem) => attributesOf(product).basic_category === 'jcerheyibisa'
const soldOut = (is: boolean) => (is ? '1' : '0')

/** On their pages set meals have their name in one piece, half-and-half pizzas as it is written. */
function nameOf(product: TableMenuItem) {
  const name = getSingleShowName(product)
  // A half-and-half without a showName falls back to the common name and keeps its spaces.
  const { menuFlag = '', showName = name } = attributesOf(product)
  if (isHalves(product)) return showName
  return ['M', 'S'].includes(menuFlag) ? name.replaceAll(/\s/g, '') : name
}

/**
 * Callers spread this first so that their own fields win: a variant's showNameCn, for one, is
 * replaced by the name of its group.
 */
function basicsOf(product: TableMenuItem) {
  const { linkId, imgUrl = {}, uniqueId } = product
  const attributes = attributesOf(product)
  return {
    linkId,
    uniqueId,
    showNameCn: nameOf(product),
    descCn: attributes.Product_Description ?? product.desc,
    imageUrl: imgUrl.S ?? imgUrl.M ?? imgUrl.L,
    imageUrlNew: { S: imgUrl.S, Y: imgUrl.Y, C: imgUrl.C },
    categoryType: attributes.basic_category,
    // The pages draw it behind the name of a taste.
    hotLevel: getImageUrl(tagsOfType(linkId, TAG_TYPE.PEPPER)[0]?.imageUrl),
    promotionLabel: tagsOfType(linkId, TAG_TYPE.HALVES)[0]?.tagText,
    ...(isHalves(product) && { isDoublePizza: true }),
  }
}

/** Condiments have no hours of their own. */
const condimentOf = (detail: DosingDetail): RawProduct => ({
  ...basicsOf(detail),
  menuFlag: 'P',
  menuFlagType: '1',
  price: detail.addPrice ?? detail.price ?? 0,
  maxQty: detail.dosingAmountMax ?? 1,
  defaultSelected: isPreset(detail) ? '1' : '0',
  disabledStatus: soldOut(getOperateType(detail) !== 0),
})

/**
 * The place is the index in the joined list of toppings and dosing groups, so two groups without
 * any id of their own still get different round ids, such as 0 and 1.
 */
const dosingRound = (group: DosingGroup, place: number): RawRound => ({
  roundId: group.linkId ?? group.productDosingDetails?.[0]?.roundId ?? place,
  roundNameCn: group.cnName ?? '加料',
  itemCount: group.dosingAmountMax,
  minItemCount: group.dosingAmountMin ?? 0,
  condimentItemList: (group.productDosingDetails ?? []).map(condimentOf),
})

/**
 * The item's maxQty is taken out before condimentOf and written after its result, because
 * condimentOf would otherwise leave the dosing limit, or 1, in its place.
 */
const diyRound = ({ roundId = '1_0', maxShare, maxGrammage, diyInfoItems }: DiyInfo): RawRound => ({
  roundId,
  roundNameCn: '配料',
  itemCount: maxShare,
  minItemCount: 0,
  maxShare,
  maxGrammage,
  condimentItemList: diyInfoItems.map(({ diyType, defaultCount, perGrammage, maxQty, ...item }) => ({
    ...condimentOf(item),
    diyType,
    defaultQty: defaultCount ?? 0,
    perGrammage,
    maxQty,
  })),
})

/** A wish is one of several, and the first of them the usual one. */
const wishRound = ({ seqId, cnName, keyModifyDetails }: KeyModifyGroup): RawRound => ({
  roundId: seqId,
  roundNameCn: cnName,
  itemCount: 1,
  minItemCount: 1,
  modifyItemList: keyModifyDetails.map(({ linkId, keyName, operateType }, place) => ({
    linkId,
    menuFlag: 'P',
    menuFlagType: '1',
    showNameCn: keyName,
    price: 0,
    maxQty: 1,
    defaultSelected: place === 0 ? '1' : '0',
    disabledStatus: soldOut(Boolean(operateType)),
  })),
})

/**
 * Toppings come first, then dosing groups, and the changeable ingredients last. An ingredient
 * record without items adds neither a round nor diyFlag.
 */
function roundsOf(product: TableMenuItem) {
  const { tdToppingGroupInfos = [], tdProductDosingGroupInfos = [], tdProductQvDiyInfos: diy } = product
  const condiments = [...tdToppingGroupInfos, ...tdProductDosingGroupInfos].map(dosingRound)
  const hasIngredients = Boolean(diy?.diyInfoItems?.length)
  return {
    condimentRoundList: diy && hasIngredients ? [...condiments, diyRound(diy)] : condiments,
    modifyRoundList: (product.tdKeyModifyGroupinfo ?? []).map(wishRound),
    ...(hasIngredients && { diyFlag: 'Y' }),
  }
}

/**
 * Condiments outrank wishes: a dish with one topping group and two wish groups is 'C', and its
 * wishes still travel in modifyRoundList. Only when both lists are empty is it a plain 'P'.
 */
function flagsOf({
  condimentRoundList,
  modifyRoundList,
}: Pick<ReturnType<typeof roundsOf>, 'condimentRoundList' | 'modifyRoundList'>) {
  if (condimentRoundList.length > 0) return { menuFlag: 'C', menuFlagType: '2' } as const
  if (modifyRoundList.length > 0) return { menuFlag: 'F', menuFlagType: '2' } as const
  return { menuFlag: 'P', menuFlagType: '1' } as const
}

/** What only an offer brings has no hours of its own. */
const isGone = (product: TableMenuItem) =>
  getOperateType(product) !== 0 || (product.sellTimes !== undefined && !getSellFlag(product))

/** What a dish comes with anyway is no choice, and the line is told of it without the diner. */
const leavesNoChoice = (product: TableMenuItem) =>
  !product.tdKeyModifyGroupinfo?.length &&
  !product.tdProductQvDiyInfos?.diyInfoItems?.length &&
  Boolean(isSpecifications(product)) &&
  // Of a single sauce more than the least may be allowed.
  (product.tdProductDosingGroupInfos ?? []).every(
    ({ productDosingDetails = [], dosingAmountMin, dosingAmountMax }) =>
      productDosingDetails.length !== 1 || dosingAmountMin === dosingAmountMax,
  )

/**
 * The flags are derived from the rounds after these may have been emptied, so a dish that leaves
 * no choice is marked 'P' although its record names condiments. Passing the original groups to
 * flagsOf would announce choices for which there are no rounds.
 */
function singleRecord(product: TableMenuItem, pricing: Pricing): RawProduct {
  const rounds = leavesNoChoice(product) ? { condimentRoundList: [], modifyRoundList: [] } : roundsOf(product)
  return {
    ...basicsOf(product),
    ...flagsOf(rounds),
    ...rounds,
    ...pricing(product),
    disabledStatus: soldOut(isGone(product)),
  }
}

/** How many of each variant are recommended: what every level of specifications names, until the dish has enough. */
function recommendedVariants({ aiDefault, aiDefaultNum = 0, groupSpec = [] }: ComboDish) {
  // A detail needs both the 'Y' and a count above zero to be marked. One level without marks is
  // enough to leave nothing recommended, since every level has to name the variant.
  const marks = groupSpec.map(({ specDetails }) =>
    specDetails.filter((detail) => detail.aiDefault === 'Y' && detail.aiDefaultNum),
  )
  const chosen = new Map<string | undefined, number>()
  // Without aiDefault nothing is left to hand out and the map stays empty. Counts are not cut to
  // fit: with 3 to give and marks of 2, 2 and 1, the first leaves 1, the second is still taken
  // whole and leaves -1, and the third is passed over.
  let left = aiDefault ? aiDefaultNum : 0
  for (const { linkId, aiDefaultNum: count = 0 } of marks[0] ?? []) {
    if (left <= 0 || !marks.every((level) => level.some((detail) => detail.linkId === linkId))) continue
    chosen.set(linkId, count)
    left -= count
  }
  return chosen
}

/**
 * Variants are built first because the group's own disabledStatus is read off them: it is sold out
 * once all of them are. dishRecord sends only groups with at least one variant here; an empty list
 * would count as sold out.
 */
function groupRecord(group: TableMenuItem, pricing: Pricing): RawProduct {
  const { groupSpec = [], keys = [] } = group
  const recommended = recommendedVariants(group)
  const variants = keys.map((variant): RawProduct => {
    // Taken by position: the first specification becomes baseName and the second sizeName. A
    // variant with a single one leaves sizeName undefined.
    const [base, size] = specsOf(attributesOf(variant))
    return {
      ...singleRecord(variant, pricing),
      showNameCn: getSingleShowName(group),
      options: JSON.stringify(variant.specs?.map(({ specCode }) => specCode) ?? []),
      baseName: base?.name,
      sizeName: size?.name,
      defaultSelected: variant.default === 'Y' || recommended.has(variant.linkId) ? '1' : '0',
      aiRecommendedNum: recommended.get(variant.linkId),
      ...(isHalves(group) && { isDoublePizza: true }),
    }
  })
  // The ids under gpOptions are specCodes, and a variant's options string is a JSON list of
  // specCodes as well; that is how a combination of choices is matched to its variant. Both have
  // to keep using the same code.
  const round: RawGroupRound = {
    groupId: group.linkId,
    menuCn: getSingleShowName(group),
    gpOptions: groupSpec.map(({ specId, specName, specDetails }) => ({
      id: specId,
      name: specName,
      options: specDetails.map(({ specCode, specLabel, specDesc, filterUrl }) => ({
        id: specCode,
        name: specLabel,
        optionDesc: specDesc,
        filterUrl,
      })),
    })),
    groupItemList: variants,
  }
  return {
    ...basicsOf(group),
    menuFlag: 'G',
    menuFlagType: '2',
    ...pricing(group),
    disabledStatus: soldOut(variants.every(({ disabledStatus }) => disabledStatus === '1')),
    groupRoundList: [round],
  }
}

/**
 * An empty keys list counts as a single product, just like a missing one.
 */
export const dishRecord = (product: TableMenuItem, pricing: Pricing) =>
  product.keys?.length ? groupRecord(product, pricing) : singleRecord(product, pricing)

/** How the dishes of a set meal are paid: what they cost more than is included, or their own price, reduced. */
type DishPrices = { kind: 'difference' } | { kind: 'own'; discount: number }

function dishesOf(round: ComboRound, prices: DishPrices, mealId: string): RawProduct[] {
  // Both lists end up as one, with the dishes of tdFavorableInfo behind the regular ones.
  return [...(round.tdComboContentInfo ?? []), ...(round.tdFavorableInfo ?? [])].map((dish) => {
    const pricing: Pricing = ({ price = 0 }) => {
      // The callback also runs for each variant of the dish, while dish stays the group. With a
      // dish at 3900, its variant at 4500 and an addPrice of 500, the surcharge is 600 and
      // adjustPrice 1100. For the dish itself, or one without a price, the surcharge is 0.
      const surcharge = price - (dish.price ?? price)
      if (prices.kind === 'difference') return { price, adjustPrice: (dish.addPrice ?? 0) + surcharge }
      // The discount is the percentage that remains to be paid, rounded down: 4550 at 85 is 3867.5
      // and gives 3867.
      return { price, standardPrice: price, realPrice: Math.floor((price * prices.discount) / 100) }
    }
    // Spread after dishRecord, this marks the dish within its round; which variant of a group is
    // preselected stands separately in the group's own list.
    const isChosen = dish.aiDefault === 'Y'
    const { tagMenuShowFlag, tagMenuShowContent } = getMenuShowTag(dish, '4', mealId)
    return {
      ...dishRecord(dish, pricing),
      maxQty: round.maxQty,
      ...(tagMenuShowFlag && { productLabel: String(tagMenuShowContent) }),
      ...(isChosen && { defaultSelected: '1', aiRecommendedNum: dish.aiDefaultNum }),
    }
  })
}

const labelsOf = ({ roundChoiceLabelList = [] }: ComboRound): RawChoiceLabel[] => roundChoiceLabelList

function mealRecord(meal: TableMenuItem): Partial<RawProduct> {
  const { priceLevel, tdComboContentInfos: rounds = [] } = meal
  // A discount of 100 leaves the dishes at their full price. toRawProduct sets the meal's price to
  // 0 on the same test of priceLevel, so the two have to change together, or the meal would show a
  // price of its own beside those of its dishes.
  const prices: DishPrices = priceLevel ? { kind: 'own', discount: 100 } : { kind: 'difference' }
  return {
    menuFlag: 'M',
    priceLevel,
    mealDealRoundList: rounds.map((round) => ({
      mealDealId: round.roundId,
      descCn: round.cnName ?? '',
      minQty: round.minQty,
      maxQty: round.maxQty,
      roundChoiceLabelList: labelsOf(round),
      mealDealItemList: dishesOf(round, prices, meal.linkId),
    })),
  }
}

function promotionMealRecord({
  linkId,
  tdSuperComboContentInfos: content,
}: TableMenuItem): Partial<RawProduct> {
  // Stands in for missing content, so that the meal becomes a record with no rounds instead of
  // failing on the destructuring.
  const none: SuperComboContent = { superComboContentDetails: [] }
  const { superComboContentDetails, superComboPromotionFlag, priceLevel, ...limits } = content ?? none
  const isPricedLive = superComboPromotionFlag === 'Y'
  // A missing or zero discount becomes 100, and so does that of a meal flagged 'Y', whose dishes
  // thus carry a realPrice equal to their price. With 85 the label reads 8.5折 and a dish of 4000
  // has a realPrice of 3400.
  const discount = (!isPricedLive && priceLevel?.[0]?.discount) || 100
  return {
    menuFlag: 'S',
    superComboPromotionFlag: isPricedLive,
    ...(isPricedLive
      ? { ciMinCount: limits.minCount, ciMaxCount: limits.maxCount }
      : { minAmount: limits.minAmount, activityType: '8', discountLabel: `${discount / 10}折` }),
    superComboDetail: {
      roundList: superComboContentDetails.map((round) => ({
        roundId: round.roundId,
        roundName: round.cnName,
        riMinCount: round.minQty,
        riMaxCount: round.maxQty,
        mergerRoundId: round.mergerRoundId,
        roundChoiceLabelList: labelsOf(round),
        itemList: dishesOf(round, { kind: 'own', discount }, linkId),
      })),
    },
  }
}

/** While a product is reduced, its former price is struck through. */
const menuPricing: Pricing = (product) => {
  // With a price of 3900 and an orgPrice of 4900 the record says price 4900 and realPrice 3900. A
  // missing or lower orgPrice leaves both the same, so nothing appears reduced.
  const { price = 0 } = product
  return { price: Math.max(price, attributesOf(product).orgPrice ?? 0), realPrice: price }
}

export function toRawProduct(product: TableMenuItem): RawProduct {
  const attributes = attributesOf(product)
  const { menuFlag, menuFlagType, priceMethod, minQty, maxQty } = attributes
  // These belong to the outermost product alone; dishes within a meal go through dishRecord and
  // get none of them. Attributes win over the fields of the product. Full-width commas are turned
  // into plain ones before the split, so "面粉，奶酪,番茄" gives three materials; without any text the
  // list is undefined.
  const facts = {
    isHead: true,
    minQty,
    maxQty,
    priceMethod,
    memberProduct: attributes.Is_Member_Product === 'Member' ? 1 : 2,
    otherExplain: attributes.Other_Info ?? product.otherExplain,
    activityExplain: attributes.Promotion_Details ?? product.activityExplain,
    productWeight: attributes.Product_Weight ?? product.productWeight,
    rawMaterialList: (attributes.Product_Material ?? product.rawMaterial)?.replaceAll('，', ',').split(','),
    detailImgList: product.detailImgArr,
  }
  // The menuFlag of the attributes is not passed on here: dishRecord derives one from the variants
  // and rounds that it finds.
  if (menuFlag !== 'M' && menuFlag !== 'S') return { ...dishRecord(product, menuPricing), ...facts }
  const isPricedByDishes = Boolean(product.priceLevel) || menuFlag === 'S'
  return {
    ...basicsOf(product),
    menuFlagType,
    // A set meal that costs what its dishes cost has no price of its own.
    ...(isPricedByDishes ? { price: 0 } : menuPricing(product)),
    ...facts,
    disabledStatus: soldOut(isGone(product)),
    ...(menuFlag === 'S' ? promotionMealRecord(product) : mealRecord(product)),
  } as RawProduct
}
