import { get_meal_item_height } from '@/qv/common-components/advanced/menu-card/cardHeight'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { ProductPictures, WireProduct } from '@/qv/ordering/wire/menu'
import { separateLightPrice, separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { getProductItemType } from '@/qv/product-detail/model/productType'
import { NAME_LINE_LENGTH, roomForName } from './nameLines'
import type { MenuItem } from './records'

function picturesOf({ imageUrlNew, belongGif, imageUrlObj = {} }: WireProduct): ProductPictures {
  if (!belongGif) return imageUrlNew ?? {}
  const moving = Object.entries(imageUrlObj).map(([kind, path]) => [kind, path.replace(/\.[^.]*$/, '.gif')])
  return { ...imageUrlNew, ...Object.fromEntries(moving) }
}

/** Nothing where no price is known: a dish is not free for that. */
const priceOf = ({ apiPrice, price, orgPrice }: WireProduct): number | undefined =>
  apiPrice ?? price ?? orgPrice

function formatSimpleProduct(product: WireProduct) {
  const { N, R, S } = picturesOf(product)
  return {
    showNameCn: product.showNameCn || product.nameCn || '',
    linkId: product.linkId,
    isShowQi: Boolean(product.isStartPrice),
    price: priceOf(product) === undefined ? undefined : separateLightPrice(priceOf(product)),
    orgPrice: separateLightPrice(product.apiOrgPrice ?? product.orgPrice),
    priceSale: product.priceSale === undefined ? undefined : separateLightPrice(product.priceSale),
    imgUrlN: DataControl.combineImageUrl(N || S),
    imgUrlR: DataControl.combineImageUrl(R),
    imgUrlS: DataControl.combineImageUrl(S || N),
  }
}

/** The price that a trade-up product is struck through at: with the switch, the menu's own instead of the list's. */
export function dealPriceByItem({ price, orgPrice }: WireProduct, menuPriceSwitch?: string) {
  return { showOrgPrice: menuPriceSwitch ? price : (orgPrice ?? price) }
}

/** The list measures no card: which lines a card has, and so its height, is settled here. */
export function withCardLayout(item: MenuItem, { inSearch = false } = {}): MenuItem {
  const showsPrice = item.priceMethod !== PRICE_METHOD.BY_COUNT
  const card = {
    ...item,
    prime_in_line: showsPrice && Boolean(item.primeLabel),
    discount_in_line: showsPrice && Boolean(item.discountLabel),
  }
  const search = inSearch && { source_page: 'search_results', desc_in_line: Boolean(item.hitDescArr?.length) }
  return Object.assign(card, get_meal_item_height(search ? { ...card, ...search } : card))
}

interface Conversion {
  item: WireProduct
  type?: 'specialPromotion' | 'find' | 'gathered'
}

export function formatMenuItem({ item, type }: Conversion): MenuItem {
  const simple = formatSimpleProduct(item)
  const showPriceInfo = separatePrice(priceOf(item))
  const orgPrice = item.apiOrgPrice ?? item.orgPrice ?? 0
  const isReduced = orgPrice > showPriceInfo.originPrice
  const isSoldOut = item.disabledStatus === '1'

  const inSearch = type === 'find'
  const room = roomForName(NAME_LINE_LENGTH[inSearch ? 'search' : 'menu'], {
    hasLabel: Boolean(item.productLabel),
    bought: item.searchExtraParam?.boughtFlag,
  })
  const name = simple.showNameCn
  const isHot = Boolean(item.attrTag)
  // Neither a character nor the chillies stand alone on the second line.
  const cut = room - (name.length === room + 1 ? 1 : name.length === room && isHot ? 2 : 0)
  const card: MenuItem = {
    ...item,
    ...simple,
    ownLabels: { promotionTip: item.promotionTip, lightningTake: item.lightningTake },
    orgPrice: isReduced ? simple.orgPrice : undefined,
    showPriceInfo,
    menuPriceInfo: simple.price === undefined ? undefined : showPriceInfo,
    showOriginPriceInfo: isReduced ? separatePrice(orgPrice) : undefined,
    productItemType: getProductItemType(item),
    productLabel: DataControl.combineImageUrl(item.productLabel),
    hotLevel: DataControl.combineImageUrl(item.attrTag),
    showNameCnArr: [name.slice(0, cut), name.slice(cut)],
    name_in_second_line: name.length > cut,
    hot_in_second_line: isHot && name.length > cut,
    isSoldOut,
    buttonInfo: { disable: isSoldOut },
  }
  return withCardLayout(card, { inSearch })
}
