import type { MenuTag, TableMenuItem } from '@table/wire/menuItem'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { getFoodDetailInfoData } from './foodDetailInfo'

/** Fen as yuan. */
export const dealPrice = (fen: number | string | undefined | null): number => Number(fen ?? 0) / 100

const attributesOf = ({ tdKeyExtAttributeValues = {} }: TableMenuItem) => tdKeyExtAttributeValues
const cheapest = ({ price = 0, forceMinAddPrice = 0 }: TableMenuItem) => price + forceMinAddPrice

/** What is shown on a card, and what is struck through there, in fen; 0 strikes nothing through. */
export function getMenuShowPrice(product: TableMenuItem) {
  const { startPrice, orgPrice = 0 } = attributesOf(product)
  const base = startPrice ?? cheapest(product)
  const listPrice = orgPrice > base ? orgPrice : 0
  const { discountLabel } = getFoodDetailInfoData(product.linkId, product)
  const { discountPrice, startPrice: former = 0 } = discountLabel ?? ({} as Partial<MenuTag>)
  if (discountPrice === undefined) return { showPrice: base, showOriginPrice: listPrice }
  return { showPrice: discountPrice, showOriginPrice: former > discountPrice ? former : listPrice || base }
}

/** Yuan from which the product can be had. */
export function getFoodStartPrice(product?: TableMenuItem): number {
  if (!product) return 0
  const { priceMethod, startPrice } = attributesOf(product)
  return dealPrice(priceMethod === PRICE_METHOD.SUMMED ? startPrice : product.price)
}

/** Its price is only known once something is chosen. */
const hasNoOwnPrice = (product: TableMenuItem) =>
  !product.price &&
  ((product.keys ?? []).every((key) => attributesOf(key).subMenuFlag === 'C') ||
    attributesOf(product).basic_category === 'jcerheyibisa')

/** Yuan for a price that was already worked out, which may be missing. */
export function getFoodShowPrice(compare: number | undefined, shown: number, product: TableMenuItem): number {
  const { startPrice, menuFlag, subMenuFlag } = attributesOf(product)
  if (hasNoOwnPrice(product)) return shown || dealPrice(startPrice)
  const isFree = menuFlag === 'P' && !subMenuFlag && shown === 0
  if (isFree || shown) return shown
  return compare ? getFoodStartPrice(product) : dealPrice(cheapest(product))
}

interface GivenPrices {
  compare?: number
  shown?: number
  /** Nothing is struck through unless a price to compare with is given. */
  hideListPrice?: boolean
}

/** Yuan to pay and yuan to strike through. */
export function getFoodPriceInfo(product: TableMenuItem | undefined, given: GivenPrices = {}) {
  if (!product) return { showPrice: 0, discountPrice: 0 }
  const { compare, shown, hideListPrice } = given
  const { startPrice, orgPrice = 0, basic_category } = attributesOf(product)
  if (shown === undefined || Number.isNaN(shown)) {
    const base = startPrice || cheapest(product)
    const isReduced = orgPrice > base && !hideListPrice
    return { showPrice: dealPrice(base), discountPrice: isReduced ? dealPrice(orgPrice) : 0 }
  }
  const struck = () => {
    if (orgPrice && orgPrice < (product.price ?? 0)) return 0
    if (compare) return compare === shown ? 0 : compare
    if (hideListPrice) return 0
    if (orgPrice) return dealPrice(orgPrice)
    return dealPrice(basic_category === 'jcerheyibisa' ? startPrice : cheapest(product))
  }
  return { showPrice: shown, discountPrice: struck() }
}
