import type {
  ComboDish,
  ComboRound,
  DiyInfo,
  DosingGroup,
  KeyModifyGroup,
  KeySpec,
  MenuItemAttributes,
  MenuItemPictures,
  SpecLevel,
  SuperComboContent,
  TableMenuItem,
} from '@table/wire/menuItem'
import { toFen } from '@/common/base-core/number'
import type { Chain } from '../../model/chain'
import {
  classesOf,
  differenceOf,
  EXTRAS_ROUND,
  halfPriceOf,
  kindOf,
  MOST_EXTRAS,
  MOST_OF_AN_EXTRA,
  usualDishes,
  type Variant,
  variantsOf,
  wishesOf,
} from '../../model/makeup'
import type { Product, Round } from '../../model/products'
import { isSpiceLevel, quantityLimits } from '../../model/saleRules'
import { openSpans, type Store } from '../../model/stores'
import { labelPictureOf } from '../ordering/menuRecords'
import { allergyNote, labelsOf } from '../ordering/productRecords'

/** The chain's products as the table's service describes them: one record for each thing that can be ordered. */

export interface TableCounter {
  chain: Chain
  store: Store
}

/** By link id. */
export type TableProducts = Record<'menus' | 'productGroup', Record<string, TableMenuItem>>

const named = (id: string, name: string) => `${id}|||${name}`

const picturesOf = ({ picture, kind }: Product): MenuItemPictures => ({
  N: `${picture}?cut`,
  S: picture,
  Y: `${picture}?head`,
  ...(kind === 'pizza' && { C: picture }),
})

const isSoldOut = ({ store }: TableCounter, linkId: string) => (store.soldOut.has(linkId) ? 1 : undefined)

/** Daily windows. What belongs to a part of the day is on sale only then. */
function sellTimesOf(
  { chain, store }: TableCounter,
  { classId, optionHours }: Product,
  options: Variant['options'] = [],
): string[] {
  const hours = options.map(({ id }) => optionHours?.[id]).find(Boolean)
  if (hours) return [hours.join('-')]
  const dayPart = chain.menu(store).classes.find(({ id }) => id === classId)?.dayPart
  const spans = dayPart
    ? store.dayParts.filter(({ name }) => name === dayPart).map(({ from, to }) => [from, to])
    : openSpans(store)
  return spans.map(([from, to]) => `${from}-${to}`)
}

function attributesOf(product: Product): MenuItemAttributes {
  const { name, contents, formerPrice, hotness, kind, label, rounds } = product
  const { menuFlag, menuFlagType, priceMethod } = kindOf(product)
  const { minQty, maxQty } = quantityLimits(product)
  const isMeal = menuFlag === 'M' || menuFlag === 'S'
  return {
    menuFlag: isMeal ? menuFlag : classesOf(product).length > 0 ? 'P1' : 'P',
    menuFlagType: kind !== 'meal' && rounds.length > 0 ? '2' : menuFlagType,
    priceMethod,
    showName: name,
    maxQty,
    minQty,
    orgPrice: formerPrice,
    statusTag: labelPictureOf(label),
    basic_category: kind === 'pizza' ? 'jcbisa' : kind === 'halves' ? 'jcerheyibisa' : undefined,
    Special_Product: isSpiceLevel(product) ? '6' : undefined,
    Test_Dish: product.isTrial ? '1' : undefined,
    Is_Member_Product: product.forMembers ? 'Member' : undefined,
    Free_Refill: product.isRefilled ? 'Y' : undefined,
    Choose_Spiciness: hotness > 0 ? String(hotness) : undefined,
    attrTag: hotness > 0 ? `/pictures/hot/${hotness}.svg` : undefined,
    Product_Description: contents,
    Other_Info: allergyNote,
  }
}

/** What can be put on a dish. The ingredients of a pizza can also be taken off, so they have a list of their own. */
function condimentsOf(counter: TableCounter, product: Product) {
  const { kind, extras, rounds } = product
  const tastes: DosingGroup[] = (kind === 'meal' ? [] : rounds).map((round) => ({
    linkId: round.id,
    cnName: kind === 'halves' ? '口味' : round.name,
    dosingAmountMin: round.least,
    dosingAmountMax: round.count,
    productDosingDetails: round.dishes.map((linkId) => ({
      linkId,
      roundId: round.id,
      dosingAmountMax: 1,
      // Where nothing is left to choose, each goes in once.
      dosingAmountMin: round.dishes.length === round.least ? 1 : 0,
      price: halfPriceOf(round, counter.chain.product(linkId)!),
    })),
  }))
  const added: DosingGroup = {
    linkId: EXTRAS_ROUND,
    cnName: '加料',
    dosingAmountMin: 0,
    dosingAmountMax: MOST_EXTRAS,
    productDosingDetails: extras.map(({ linkId }) => ({
      linkId,
      roundId: EXTRAS_ROUND,
      dosingAmountMax: MOST_OF_AN_EXTRA,
    })),
  }
  const ingredients: DiyInfo = {
    roundId: EXTRAS_ROUND,
    maxShare: MOST_EXTRAS,
    diyInfoItems: extras.map(({ linkId, usual = 0 }) => ({
      linkId,
      diyType: usual ? 'B' : 'A',
      defaultCount: usual,
      perGrammage: 30,
      maxQty: MOST_OF_AN_EXTRA,
    })),
  }
  if (extras.length === 0) return tastes.length > 0 ? { tdProductDosingGroupInfos: tastes } : {}
  return kind === 'pizza'
    ? { tdProductDosingGroupInfos: tastes, tdProductQvDiyInfos: ingredients }
    : { tdProductDosingGroupInfos: [...tastes, added] }
}

function wishGroupsOf(product: Product): KeyModifyGroup[] | undefined {
  const groups = wishesOf(product).map(({ id, name, options }) => ({
    seqId: id,
    cnName: name,
    keyModifyDetails: options.map((option) => ({ linkId: option.id, seqId: id, keyName: option.name })),
  }))
  return groups.length > 0 ? groups : undefined
}

/** The option's id tells its level, so that the two are found again in a variant's link id. */
const specsOf = (product: Product, { options }: Variant): KeySpec[] =>
  classesOf(product).map(({ id }, level) => ({
    specId: id,
    specCode: options[level].id,
    specLabel: options[level].name,
  }))

function levelsOf(product: Product): SpecLevel[] {
  return classesOf(product).map(({ id, name, options }) => ({
    specId: id,
    specName: name,
    specDetails: options.map((option) => ({
      specCode: option.id,
      specLabel: option.name,
      filterName: option.name,
      filterUrl: id === 'crust' ? `/pictures/crust/${option.id}.svg` : undefined,
    })),
  }))
}

/** What a variant does not say is as its group has it: pictures, condiments, wishes, limits. */
function variantRecord(counter: TableCounter, product: Product, variant: Variant): TableMenuItem {
  const { linkId, options, surcharge } = variant
  const [base, size] = options
  const { formerPrice, price, name } = product
  return {
    linkId,
    groupId: product.linkId,
    classId: product.classId,
    cnName: name,
    price: price + surcharge,
    sellTimes: sellTimesOf(counter, product, options),
    operateType: isSoldOut(counter, product.linkId) ?? isSoldOut(counter, linkId),
    specs: specsOf(product, variant),
    tdKeyExtAttributeValues: {
      menuFlag: 'P',
      showName: name,
      orgPrice: formerPrice && formerPrice + surcharge,
      base: base && named(base.id, base.name),
      size: size && named(size.id, size.name),
      specInfo: options.length > 2 ? options.map(({ id, name }) => named(id, name)).join(',') : undefined,
    },
  }
}

const productFields = (counter: TableCounter, product: Product): TableMenuItem => ({
  linkId: product.linkId,
  groupId: product.linkId,
  classId: product.classId,
  cnName: product.name,
  price: product.price,
  sellTimes: sellTimesOf(counter, product),
  operateType: isSoldOut(counter, product.linkId),
  imgUrl: picturesOf(product),
})

/** The dishes of a round: those that its price includes, and those that cost a little more. */
function roundRecord({ chain, store }: TableCounter, meal: Product, round: Round): ComboRound {
  const { deal, preset } = meal
  const usual = preset ? usualDishes(chain, store, round).slice(0, round.usual) : []
  const dishes = round.dishes.map((linkId): ComboDish => {
    const dish = chain.product(linkId)!
    return {
      linkId,
      price: deal ? dish.price : differenceOf(round, dish),
      ...(usual.includes(dish) && { aiDefault: 'Y', aiDefaultNum: 1 }),
    }
  })
  const isIncluded = ({ price }: ComboDish) => Boolean(deal) || price === 0
  return {
    roundId: round.id,
    cnName: round.name,
    minQty: round.least,
    maxQty: round.count,
    mergerRoundId: round.merger,
    roundChoiceLabelList: labelsOf({ chain }, round),
    tdComboContentInfo: dishes.filter(isIncluded),
    tdFavorableInfo: dishes.filter((dish) => !isIncluded(dish)),
  }
}

function contentsOf(counter: TableCounter, meal: Product): Partial<TableMenuItem> {
  const rounds = meal.rounds.map((round) => roundRecord(counter, meal, round))
  const { deal } = meal
  if (!deal || deal.kind === 'byCount') return { tdComboContentInfos: rounds, priceLevel: deal?.levels }
  const limits: Partial<SuperComboContent> =
    deal.kind === 'promotion'
      ? { minCount: deal.minCount, maxCount: deal.maxCount, superComboPromotionFlag: 'Y' }
      : { minAmount: toFen(deal.from), priceLevel: [{ count: 1, discount: deal.discount }] }
  return { tdSuperComboContentInfos: { superComboContentDetails: rounds, ...limits } }
}

/** Enters a product with its variants, and whatever can be put on it, under their link ids. */
function enterProduct(records: TableProducts, counter: TableCounter, product: Product) {
  const { linkId, name, extras, kind } = product
  const record: TableMenuItem = {
    ...productFields(counter, product),
    ...condimentsOf(counter, product),
    tdKeyModifyGroupinfo: wishGroupsOf(product),
    tdKeyExtAttributeValues: attributesOf(product),
    ...(kind === 'meal' && contentsOf(counter, product)),
  }
  for (const extra of extras)
    records.menus[extra.linkId] ??= {
      linkId: extra.linkId,
      cnName: extra.name,
      price: extra.price,
      operateType: isSoldOut(counter, extra.linkId),
      imgUrl: { S: `/pictures/topping/${extra.linkId}.svg` },
      tdKeyExtAttributeValues: { menuFlag: 'P', showName: extra.name },
    }
  const variants = classesOf(product).length > 0 ? variantsOf(product) : []
  if (variants.length === 0) {
    records.menus[linkId] = record
    return
  }
  for (const variant of variants) records.menus[variant.linkId] = variantRecord(counter, product, variant)
  records.productGroup[linkId] = {
    ...record,
    type: 'group',
    productGroupName: name,
    groupSpec: levelsOf(product),
    keys: variants.map(({ linkId }, place) => ({ linkId, default: place === 0 ? 'Y' : undefined })),
  }
}

/** The products with everything that they consist of. */
export function productRecords(counter: TableCounter, products: Product[]): TableProducts {
  const records: TableProducts = { menus: {}, productGroup: {} }
  for (const product of products) enterProduct(records, counter, product)
  return records
}
