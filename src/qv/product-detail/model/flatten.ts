import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import type {
  AttachPromo,
  Promotion,
  RawChoiceLabel,
  RawGroupRound,
  RawMealRound,
  RawProduct,
  RawRound,
} from '@/qv/product-detail/wire'
import type { ProductDetail, Round } from './records'
import { ROUND_TYPE } from './roundKinds'
import { analyseSuperComboPrices } from './superComboPrices'

/**
 * The menu service has a shape for each kind of round; the product pages want one. The functions nest: a promotion
 * set meal's head goes through `meal`, `group`, `singleC` and `single`, and the outermost that finds rounds keeps them.
 */

export interface FlatProduct extends RawProduct {
  /** To be shown; `rawPrice` and `rawRealPrice` are as they came. */
  price: number
  rawPrice?: number
  rawRealPrice?: number
  orgPrice?: number
  primeLabelName?: string
  primeBtnName?: string
  primeLabelPrice?: number
  viewOptionValues?: ProductDetail['viewOptionValues']
  roundList?: FlatRound[]
}

export type FlatRound = Omit<Round<FlatProduct>, 'roundChoiceLabelList'> & {
  roundChoiceLabelList?: RawChoiceLabel[]
}

/** The product that was asked for; its items are priced and labelled by it. */
export type Head = Partial<
  Pick<RawProduct, 'primeCardName' | 'menuFlag' | 'menuPriceSwitch' | 'primeLabelType'>
>

const headOf = (record: RawProduct, head: Head): Head => (record.isHead ? record : head)

export function getQVPrice(record: RawProduct, head: Head = {}) {
  const { price, realPrice, specialResInfo } = record
  const specials = [record.menuRealPrice, record.realPriceHead, specialResInfo?.promoPrice]
  const special = specials.find((each) => each !== undefined)
  const inMeal = !record.isHead && !head.menuPriceSwitch && head.menuFlag?.includes('M')
  return {
    rawPrice: price,
    rawRealPrice: realPrice,
    price: (special === undefined ? realPrice : special) || price || 0,
    ...(inMeal && { orgPrice: price }),
    ...(special !== undefined && { orgPrice: price, realPrice: special }),
  }
}

export function single(record: RawProduct, above: Head, { isSubItem = false } = {}): FlatProduct {
  const head = headOf(record, above)
  const labelled =
    record.primePrice !== undefined &&
    !isSubItem &&
    (record.isHead || head.menuFlag === 'G' || head.menuFlag === 'C')
  const cardName = record.primeCardName || head.primeCardName
  return {
    ...record,
    ...(labelled && {
      primeBtnName: cardName,
      primeLabelName: cardName,
      primeLabelPrice: record.primePrice,
      primeLabelType: record.primeLabelType ?? head.primeLabelType,
    }),
    ...getQVPrice(record, head),
  }
}

/** A round in which every item is an option of the round's one class. */
function roundOfItems(round: Omit<FlatRound, 'viewOptionList'>): FlatRound {
  const { id, name, itemList } = round
  const options = itemList.map((item) => ({
    id: String(item.linkId),
    name: item.showNameCn,
    imgUrl: item.imageUrl,
  }))
  return {
    ...round,
    viewOptionList: [{ id, name, options }],
    itemList: itemList.map((item) => ({
      ...item,
      viewOptionValues: [{ optionClassId: id, optionId: String(item.linkId) }],
    })),
  }
}

function listedRound(raw: RawRound, type: string, flatten: (item: RawProduct) => FlatProduct): FlatRound {
  const { condimentItemList, modifyItemList, itemList, ...own } = raw
  return roundOfItems({
    ...own,
    type,
    id: String(raw.roundId ?? raw.round),
    name: raw.roundNameCn ?? raw.roundName ?? '',
    // A round of wishes has no limits but those that it brings itself.
    ...(type !== 'F' && {
      itemCount: raw.itemCount ?? raw.riMaxCount,
      minItemCount: raw.minItemCount ?? raw.riMinCount ?? 0,
    }),
    itemList: (condimentItemList ?? modifyItemList ?? itemList ?? []).map(flatten),
  })
}

export function singleC(
  { condimentRoundList = [], modifyRoundList = [], superCombo, ...record }: RawProduct,
  above: Head,
): FlatProduct {
  const head = headOf(record, above)
  const condiments = superCombo?.roundList?.length ? superCombo.roundList : condimentRoundList
  const roundList = [
    ...condiments.map((round) =>
      listedRound(round, 'C', (item) => single(withCounts(item), head, { isSubItem: true })),
    ),
    ...modifyRoundList.map((round) => listedRound(round, 'F', (item) => single(item, head))),
  ]
  return { ...single(record, head), ...(roundList.length > 0 && { roundList }) }
}

function groupRound({ gpOptions, groupItemList, ...own }: RawGroupRound, head: Head): FlatRound {
  return {
    ...own,
    type: 'G',
    id: own.groupId,
    name: own.menuCn ?? '',
    viewOptionList: gpOptions.map(({ name = '', options, ...optionClass }) => ({
      ...optionClass,
      name,
      options: options.map((option) => ({ ...option, imgUrl: option.imgUrl || option.filterUrl })),
    })),
    itemList: groupItemList.map((item) => {
      const optionIds: string[] = JSON.parse(item.options ?? '')
      const viewOptionValues = gpOptions.map(({ id }, place) => ({
        optionClassId: id,
        optionId: optionIds[place],
      }))
      return { ...superMeal(item, head), viewOptionValues }
    }),
  }
}

export function group(
  { groupRoundList, groupMenuVoList = groupRoundList, ...record }: RawProduct,
  above: Head,
): FlatProduct {
  const head = headOf(record, above)
  const flat = singleC(record, head)
  return groupMenuVoList?.length
    ? { ...flat, roundList: groupMenuVoList.map((round) => groupRound(round, head)) }
    : flat
}

export function meal({ mealDealRoundList, ...record }: RawProduct, above: Head): FlatProduct {
  const head = headOf(record, above)
  const flat = group(record, head)
  const mealRound = ({ mealDealItemList = [], ...own }: RawMealRound) =>
    roundOfItems({
      ...own,
      type: 'M',
      id: String(own.mealDealId),
      name: own.descCn,
      itemCount: record.priceMethod === PRICE_METHOD.BY_COUNT ? undefined : own.maxQty,
      minItemCount: own.minQty || own.maxQty || 0,
      itemList: mealDealItemList.map((item) => group(item, head)),
    })
  return mealDealRoundList?.length ? { ...flat, roundList: mealDealRoundList.map(mealRound) } : flat
}

/** Of an ingredient the recipe, the sale and the stock each set a limit. */
function mostOf({ diyType, maxCount, maxQty, quantity }: RawProduct): number | undefined {
  if (!diyType) return maxCount ?? maxQty
  const limits = [maxCount, maxQty, quantity].filter((limit) => limit !== undefined)
  return limits.length > 0 ? Math.min(...limits) : undefined
}

const withCounts = (item: RawProduct): RawProduct => ({
  ...item,
  maxQty: mostOf(item),
  minQty: item.minCount ?? item.minQty,
})

function promotionRound(
  kind: { type: string; id: string; name: string },
  promos: AttachPromo[],
  head: Head,
): FlatRound {
  const itemList = promos.flatMap(({ resultItems = [], promotionCode, conditionProductMoney }) =>
    resultItems.map((item) => ({
      ...group(withCounts(item), head),
      // Add-ons of several promotions can stand in one round.
      promotionCode: item.promotionCode ?? promotionCode,
      fullMoney: conditionProductMoney,
    })),
  )
  return roundOfItems({
    ...kind,
    name: promos[0].attachName || kind.name,
    roundType: kind.id,
    constrainByCiMaxQty: 'N',
    minItemCount: 0,
    itemCount: promos.reduce((sum, { maxQty }) => sum + maxQty, 0) || itemList.length,
    conditionProductMoney: Math.min(...promos.map((promo) => promo.conditionProductMoney)),
    giftStepMode: promos.some(({ resultItems = [] }) => resultItems.length > 1),
    giftMultiStep: promos.length > 1,
    itemList,
  })
}

/** The add-on round and the gift round, as far as the promotion has them. */
export function promotionRounds(
  { attachPromotion, giftAttachPromos }: Partial<Promotion> = {},
  head: Head = {},
): FlatRound[] {
  const addOns = attachPromotion
    ? [promotionRound({ type: 'M-A', id: ROUND_TYPE.ATTACH, name: '随心搭配' }, [attachPromotion], head)]
    : []
  const gifts = giftAttachPromos?.length
    ? [promotionRound({ type: 'M-G', id: ROUND_TYPE.GIFT, name: '额外可得' }, giftAttachPromos, head)]
    : []
  return [...addOns, ...gifts]
}

/** Flattens a product of any kind. Throws for a variant whose options cannot be read: half a product is not offered. */
export function superMeal(raw: RawProduct, above: Head = {}): FlatProduct {
  if (raw.menuFlag !== 'S') return meal(raw, above)
  const { superComboDetail, ...record } = analyseSuperComboPrices(withCounts(raw))
  const head = headOf(record, above)
  const own = (superComboDetail?.roundList ?? []).map((round) =>
    listedRound(round, 'M', (item) => group(withCounts(item), head)),
  )
  return { ...meal(record, head), roundList: [...own, ...promotionRounds(record.superComboPromotion, head)] }
}
