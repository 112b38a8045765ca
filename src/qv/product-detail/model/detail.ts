import { handleMergeRounds } from '@/qv/ordering-shared/mergeRounds'
import { separateLightPrice, separatePrice } from '@/qv/ordering-shared/priceCalculation'
import type { Promotion, RawProduct } from '@/qv/product-detail/wire'
import { displayModeOf, type HeadInfo } from './displayMode'
import { type FlatProduct, type FlatRound, promotionRounds, superMeal } from './flatten'
import { getProductItemType } from './productType'
import type { ChoiceLabel, ProductDetail, Round } from './records'

/** What the way of ordering knows about showing a product. */
export interface Display {
  pictureUrl(path: string): string
  /** From so many items on a round gets its sub-headings. */
  labelThreshold?: number
}

/** Where an item stands. */
interface Place {
  /** The set meal of which it is a dish, or the variant of a dish. */
  meal?: HeadInfo
  roundType?: string
  group?: FlatProduct
  soldOut?: boolean
  /** The item is a wish that costs nothing, such as less ice. */
  isModify?: boolean
}

const isMeal = ({ menuFlag }: FlatProduct) => menuFlag === 'S' || menuFlag.includes('M')

function pricesOf(item: FlatProduct, { meal, roundType }: Place) {
  const listPrice = item.orgPrice ?? item.rawPrice ?? 0
  // A special price of nothing holds here: the list price only stands in for a missing one.
  const own = item.realPrice ?? item.price
  if (!meal) {
    return {
      showPriceInfo: separatePrice(own),
      menuPriceInfo: separatePrice(own),
      showOriginPriceInfo: listPrice > own ? separatePrice(listPrice) : undefined,
      showPrimePrice: (item.primePrice ?? own) / 100,
    }
  }
  const difference = item.adjustPrice ?? 0
  const mode = displayModeOf(meal, null, roundType)
  const shown = { CORE_FIXED: difference, GIFT: 0, ATTACH: own, CORE_DISCOUNT: own }[mode]
  return {
    showPriceInfo: separatePrice(shown),
    menuPriceInfo: separatePrice(own),
    showOriginPriceInfo: separatePrice(listPrice || own),
    diffPriceInfo: separatePrice(difference),
    showPrimePrice: (item.primePrice ?? shown) / 100,
  }
}

/** Items under their sub-headings first, and in each part the sold-out ones last. */
function arranged(round: FlatRound, items: ProductDetail[], threshold: number) {
  const raw = items.length >= threshold ? (round.roundChoiceLabelList ?? []) : []
  const labelled = items.map((item) => {
    const index = raw.findIndex(({ itemList }) => itemList?.some(({ linkId }) => linkId === item.linkId))
    return index < 0
      ? item
      : { ...item, roundChoiceLabel: { id: raw[index].id, name: raw[index].name, index } }
  })
  const rankOf = (item: ProductDetail) =>
    (item.roundChoiceLabel?.index ?? raw.length) * 2 + Number(item.isSoldOut)
  const itemList = labelled.sort((one, other) => rankOf(one) - rankOf(other))
  const roundChoiceLabelList = raw.map(({ id, name }): ChoiceLabel => {
    const isUnder = (item: ProductDetail) => item.roundChoiceLabel?.id === id
    return {
      id,
      name,
      roundId: round.id,
      firstItemIndex: itemList.findIndex(isUnder),
      itemsLength: itemList.filter(isUnder).length,
    }
  })
  return { itemList, roundChoiceLabelList: roundChoiceLabelList.filter(({ itemsLength }) => itemsLength > 0) }
}

function displayedRound(round: FlatRound, place: Place, display: Display): Round {
  const isModify = round.type === 'F'
  const items = round.itemList.map((item) => displayed(item, { ...place, isModify }, display))
  return {
    ...round,
    isModify,
    ...arranged(round, items, display.labelThreshold || 9),
    viewOptionList: round.viewOptionList.map((optionClass) => ({
      ...optionClass,
      options: optionClass.options.map((option) => ({
        ...option,
        imgUrl: option.imgUrl && display.pictureUrl(option.imgUrl),
      })),
    })),
  }
}

function displayed(item: FlatProduct, place: Place, display: Display): ProductDetail {
  const { roundList = [], primeLabelPrice, imageUrlNew, imageUrl, ...facts } = item
  const picture = (path?: string) => path && display.pictureUrl(path)
  const soldOut = Boolean(place.soldOut) || item.disabledStatus === '1'
  const rounds = roundList.map((round) => {
    if (round.type === 'G') return displayedRound(round, { ...place, group: item, soldOut }, display)
    return displayedRound(
      round,
      isMeal(item) ? { meal: item, roundType: round.roundType, soldOut } : { soldOut },
      display,
    )
  })
  const variants = rounds[0]?.type === 'G' ? rounds[0].itemList : undefined
  const productItemType = getProductItemType(item)
  // One of these that comes without its rounds must not pass for a product that leaves nothing to choose.
  const needsChoices = productItemType === 'MORE_SPECIFICATIONS' || productItemType === 'MEAL_UNFIXED'
  // A large set meal has thousands of these: spreading each into a new record would double the wait for its page.
  return Object.assign(facts, pricesOf(item, place), {
    isModify: place.isModify,
    roundType: place.roundType,
    nameCn: item.showNameCn,
    name: item.showNameCn,
    description: item.descCn,
    formatDescCn: item.descCn,
    productItemType,
    productGroupId: place.group?.linkId,
    specsInfo: [item.baseName, item.sizeName].filter(Boolean).join('/'),
    imgUrlS: picture(imageUrlNew?.S ?? imageUrl ?? place.group?.imageUrl),
    imgUrlY: picture(imageUrlNew?.Y),
    imgUrlC: picture(imageUrlNew?.C),
    detailImgArr: item.detailImgList?.map(display.pictureUrl),
    primeLabelPrice: primeLabelPrice ? separateLightPrice(primeLabelPrice) : undefined,
    isSoldOut: soldOut || Boolean(variants?.every((variant) => variant.isSoldOut)),
    isCanDirectAdd: rounds.length === 0 && !needsChoices,
    isNeedDoSpecSelect: variants
      ? variants.length > 1 || variants.some((variant) => variant.roundList.length > 0)
      : rounds.length > 0,
    isSingleProductInGroup: variants?.length === 1,
    roundList: item.menuFlag === 'S' ? handleMergeRounds(rounds) : rounds,
  })
}

/** A dish without variants as a group of one, which is the form that the product pages take. */
export function wrapSingleItemAsRound(item: ProductDetail): ProductDetail {
  const optionClassId = `optionClassId${item.menuFlag}${item.linkId}`
  const optionId = `optionId${item.menuFlag}${item.linkId}`
  const round: Round = {
    type: 'G',
    id: optionClassId,
    name: '',
    itemList: [{ ...item, defaultSelected: '1', viewOptionValues: [{ optionClassId, optionId }] }],
    viewOptionList: [{ id: optionClassId, name: '', options: [{ id: optionId, name: '', optionDesc: '' }] }],
  }
  return { ...item, roundList: [round] }
}

const convertSingleToGroup = (item: ProductDetail) =>
  item.menuFlag === 'C' || item.menuFlag === 'F' ? wrapSingleItemAsRound(item) : item

const convertMealRound = (round: Round): Round => ({
  ...round,
  itemList: round.itemList.map(convertSingleToGroup),
})

const convertMealData = (meal: ProductDetail) => ({
  ...meal,
  roundList: meal.roundList.map(convertMealRound),
})

/** The reply of the menu service as the record that the product pages are opened with. */
export function formatMealDetailInfo(raw: RawProduct, display: Display): ProductDetail {
  const flat = superMeal(raw)
  const detail = displayed(flat, {}, display)
  return isMeal(flat) ? convertMealData(detail) : convertSingleToGroup(detail)
}

export function formatPromotionRounds(promotion: Promotion | undefined, display: Display): Round[] {
  try {
    return promotionRounds(promotion).map((round) =>
      convertMealRound(displayedRound(round, { meal: {}, roundType: round.roundType }, display)),
    )
  } catch (error) {
    // The price that came with them holds all the same.
    console.warn('formatPromotionRounds', error)
    return []
  }
}
