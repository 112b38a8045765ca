import { type FoodDetailInfo, getFoodDetailInfoData } from '@table/menu/foodDetailInfo'
import { COMPACT_NAME, getFoodName, getSingleShowName } from '@table/menu/names'
import { getImageUrl, getMenuItemImageL, getMenuItemImageS, getStatusTag } from '@table/menu/pictures'
import { getMenuShowPrice } from '@table/menu/prices'
import { getMaxQty, isXAdd } from '@table/menu/quantities'
import { menuState } from '@table/state/menu/slice'
import type { FoundItem } from '@table/wire/menuCalls'
import type { TableMenuItem } from '@table/wire/menuItem'
import { yuan } from '@/common/base-core/number'
import { CARD_HEIGHT, get_meal_item_height } from '@/qv/common-components/advanced/menu-card/cardHeight'
import type { MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { pathOf } from './cardTracking'
import { foundWordsOf } from './foundWords'

const TALL_CARD = 294

/** The least that one of the group's variants costs in the app, where they differ. */
export function judgeCurrTagText(product: TableMenuItem, tag?: { tagText?: string }): number | false {
  if (product.tdKeyExtAttributeValues?.menuFlag !== 'P1' || !tag?.tagText) return false
  const NONE = 99
  const prices = new Set(
    (product.keys ?? []).map(({ linkId }) =>
      Number(getFoodDetailInfoData(linkId, product).appExclusive?.tagText ?? NONE),
    ),
  )
  return prices.size > 1 && Math.min(...prices)
}

/** What it costs with the membership card that the diner holds, or could buy. */
function cardPriceOf({ isOrShowPrime, primeAllInfo, prePrimeReslut }: FoodDetailInfo) {
  const { discountPrice, tagText } = (isOrShowPrime ? primeAllInfo : prePrimeReslut) ?? {}
  if (discountPrice === undefined || !tagText) return
  return {
    prime_in_line: true,
    primeLabelPrice: yuan(discountPrice),
    primeLabel: isOrShowPrime ? tagText : `${tagText}专享`,
  }
}

/** Which kind of page a tap leads to. */
function kindOf({ tdKeyExtAttributeValues: attributes }: TableMenuItem) {
  const { menuFlag, menuFlagType } = attributes ?? {}
  if (menuFlag === 'P') return 'SINGLE'
  if (menuFlag === 'P1') return 'GROUP'
  return menuFlagType === '1' ? 'MEAL_FIXED' : 'MEAL_UNFIXED'
}

/** A name in one piece is cut to what fits beside the picture of its state. */
function nameOf(product: TableMenuItem, { hasLabel, isHot }: { hasLabel: boolean; isHot: boolean }) {
  const [name = '', rest] = getFoodName(product, { most: Number.POSITIVE_INFINITY })
  const room = COMPACT_NAME - (hasLabel ? 2 : 0)
  // Neither a character nor the chillies stand alone on the second line.
  const spare = name.length === room + 1 ? 1 : name.length === room && isHot ? 2 : 0
  const lines = rest ? [name, rest] : [name.slice(0, room - spare), name.slice(room - spare)]
  const isLong = Boolean(lines[1])
  return { showNameCnArr: lines, name_in_second_line: isLong, hot_in_second_line: isHot && isLong }
}

/** A dish of the table's menu as the brand's card draws it. */
export function toMenuCard(product: TableMenuItem, isSoldOut = false): MenuProduct {
  const { linkId, imgUrl, classId, tdKeyExtAttributeValues: attributes = {} } = product
  const info = getFoodDetailInfoData(linkId, product)
  const { showPrice, showOriginPrice } = getMenuShowPrice(product)
  const productLabel = getStatusTag(product, info.statusTag?.fullImgUrl) ?? undefined
  const hotLevel = info.pepperTag?.fullImgUrl
  const leastInApp = judgeCurrTagText(product, info.appExclusive)
  const { discountLabel, appExclusive } = info
  return {
    linkId,
    ...pathOf(product),
    classId,
    uniqueId: product.uniqueId,
    nameCn: getSingleShowName(product),
    ...nameOf(product, { hasLabel: Boolean(productLabel), isHot: Boolean(hotLevel) }),
    menu_card_height: menuState().menuHeightArr.includes(linkId) ? TALL_CARD : CARD_HEIGHT,

    imgUrlN: getMenuItemImageL(product),
    imgUrlR: getImageUrl(imgUrl?.R),
    imgUrlS: getMenuItemImageS(product),
    productLabel,
    hotLevel,
    promotionTip: info.decTag?.tagText?.split('#').slice(0, 2).join('#'),
    hotSaleLabel: info.hotSaleLabel?.tagText,
    ...cardPriceOf(info),
    appPromoTips: leastInApp ? String(leastInApp) : appExclusive?.tagText,
    partPromo: leastInApp !== false,
    discount_in_line: Boolean(discountLabel?.tagText),
    discountLabel: discountLabel?.tagText,

    price: yuan(showPrice),
    orgPrice: showOriginPrice ? yuan(showOriginPrice) : undefined,
    isShowQi: info.isShowQi,
    maxQty: getMaxQty(product),
    // Of what the kitchen has already, any number more can be ordered.
    minQty: isXAdd(product).buttonFlag ? attributes.minQty : undefined,
    productItemType: kindOf(product),
    specialProductFlag: attributes.Special_Product,
    isSoldOut,
  }
}

/** The same in the search, with what was found in it. */
export function toFoundCard(product: TableMenuItem, found: FoundItem, isSoldOut = false) {
  const item = toMenuCard(product, isSoldOut)
  const { price, orgPrice } = item
  const card = {
    ...item,
    ...foundWordsOf({ ...product, ...found }),
    menuPriceInfo: { price },
    showOriginPriceInfo: { price: orgPrice },
    buttonInfo: { disable: isSoldOut },
  }
  return { ...card, ...get_meal_item_height({ ...card, desc_in_line: card.hitDescArr.length > 0 }) }
}
