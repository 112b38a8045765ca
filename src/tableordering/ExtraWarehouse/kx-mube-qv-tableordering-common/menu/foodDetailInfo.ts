import { type MenuTag, TAG_TYPE, type TableMenuItem } from '@table/wire/menuItem'
import { getImageUrl } from './pictures'
import { currUserPrePrime, hasUsablePrimeOffer } from './primeOffers'
import { tagsOfType, targetTagServeData } from './tags'

/** What a product's card says beside name and price. */
export interface FoodDetailInfo extends ReturnType<typeof currUserPrePrime> {
  hotSaleLabel?: MenuTag
  discountLabel?: MenuTag
  appExclusive?: MenuTag
  decTag?: MenuTag
  /** The card's price, and whether the diner can have it. */
  primeAllInfo: Partial<MenuTag>
  isOrShowPrime: boolean
  /** It has a card price, whoever looks. */
  primeTagSix: boolean
  /** The price is that of the cheapest way to have it. */
  isShowQi: boolean
  statusTag?: { fullImgUrl: string }
  pepperTag?: { fullImgUrl: string }
}

function hasSeveralPrices({
  price = 0,
  keys = [],
  tdKeyExtAttributeValues: attributes,
  tdComboContentInfos: rounds,
}: TableMenuItem) {
  return (
    Boolean(attributes?.startPrice) ||
    keys.some((variant) => (variant.price ?? price) > price) ||
    // Some dishes of a set meal cost a little more.
    Boolean(rounds?.some(({ tdFavorableInfo }) => tdFavorableInfo?.length))
  )
}

/** The position is "0" on the menu's cards. */
export function getFoodDetailInfoData(
  linkId: string,
  product?: TableMenuItem,
  position = '0',
): FoodDetailInfo {
  const primeAllInfo = targetTagServeData(linkId, TAG_TYPE.PRIME)
  const pictureOf = (tagType: string) => {
    const [tag] = tagsOfType(linkId, tagType)
    return tag?.imageUrl ? { fullImgUrl: getImageUrl(tag.imageUrl) } : undefined
  }
  return {
    hotSaleLabel: tagsOfType(linkId, TAG_TYPE.HOT_SALE)[0],
    discountLabel: tagsOfType(linkId, TAG_TYPE.DISCOUNT)[0],
    appExclusive: tagsOfType(linkId, TAG_TYPE.APP_EXCLUSIVE)[0],
    decTag: tagsOfType(linkId, TAG_TYPE.DECORATION).find((tag) => tag.position?.includes(position)),
    primeAllInfo,
    isOrShowPrime: hasUsablePrimeOffer(primeAllInfo.activityIds),
    primeTagSix: Boolean(primeAllInfo.tagText),
    isShowQi: product ? hasSeveralPrices(product) : false,
    statusTag: pictureOf(TAG_TYPE.STATUS),
    pepperTag: pictureOf(TAG_TYPE.PEPPER),
    ...currUserPrePrime(linkId),
  }
}

/** The small words on a picture; within a set meal they can be others. */
export function getMenuShowTag({ linkId }: TableMenuItem, position: string, comboId?: string) {
  const tags = tagsOfType(linkId, TAG_TYPE.DECORATION)
  const inMeal = comboId
    ? tags.find((tag) => tag.position === '4' && tag.comboIds?.includes(comboId) && tag.tagText)
    : undefined
  const tag = inMeal ?? tags.find((each) => each.position?.includes(position) && each.tagText)
  return tag
    ? { tagMenuShowFlag: true, tagMenuShowContent: tag.tagText }
    : { tagMenuShowFlag: false, tagMenuShowContent: {} }
}

const PASSED_BY: Record<string, (info: FoodDetailInfo) => unknown> = {
  [TAG_TYPE.PRIME]: ({ isOrShowPrime }) => isOrShowPrime,
  [TAG_TYPE.DISCOUNT]: ({ discountLabel }) => discountLabel?.tagText,
  [TAG_TYPE.HOT_SALE]: ({ hotSaleLabel }) => hotSaleLabel?.tagText,
}

/** Those that pass one of the chosen filters; "0" is all. */
export function filterFoodsByTags<Food extends { linkId: string }>(
  foods: Food[],
  tagsNumber: string[],
): Food[] {
  if (tagsNumber.includes('0')) return foods
  return foods.filter(({ linkId }) => {
    const info = getFoodDetailInfoData(linkId)
    return tagsNumber.some((tag) => PASSED_BY[tag]?.(info))
  })
}
