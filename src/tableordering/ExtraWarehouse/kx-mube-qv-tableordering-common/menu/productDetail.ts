/** What the product pages are opened with at the table. Fetched with the first of them: the menu does not need it. */

import { Api } from '@table/config/api'
import { tableRequest } from '@table/request/tableRequest'
import { parseSuperComboPriceReply, prepareSuperComboPriceItems } from '@table/setMeals/livePrice'
import { orderId } from '@table/state/orders/slice'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { TableOrderItem } from '@table/wire/order'
import { type Display, formatMealDetailInfo, formatPromotionRounds } from '@/qv/product-detail/model/detail'
import type { RealTimeCalculate } from '@/qv/product-detail/model/meal/promotion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { RawProduct, RealTimePrice, RealTimePriceRequest } from '@/qv/product-detail/wire'
import { getImageUrl } from './pictures'
import { priceLabelsOf } from './priceLabels'
import { toRawProduct } from './toRawProduct'

const display: Display = { pictureUrl: getImageUrl }

const isPricedLive = ({ tdSuperComboContentInfos: content }: TableMenuItem) =>
  content?.superComboPromotionFlag === 'Y'

async function priceOf({
  linkId,
  items,
  promotionCode,
}: RealTimePriceRequest): Promise<RealTimePrice | undefined> {
  const { code, data } = await tableRequest({
    url: Api.realTimeCalculate,
    param: { orderId: orderId(), linkId, items: prepareSuperComboPriceItems(items), promotionCode },
    showLoading: false,
    confirm: false,
  })
  return code === 0 && data ? parseSuperComboPriceReply(data, 'Y') : undefined
}

/** The live price of a promotion set meal; the page itself says when there is none. */
export const realTimeCalculate: RealTimeCalculate = async (request) => {
  const price = await priceOf(request)
  return (
    price && { ...price, formattedPromotionRounds: formatPromotionRounds(price.superComboPromotion, display) }
  )
}

/** Whoever has no card, or has used it for this dish, pays the price that everybody pays. */
function cardPriceOf(product: TableMenuItem, edited?: TableOrderItem): Partial<RawProduct> {
  const { isOrShowPrime, primeAllInfo: { discountPrice, tagText } = {} } = priceLabelsOf(product, edited)
  return isOrShowPrime ? { primePrice: discountPrice, primeCardName: tagText, primeLabelType: 0 } : {}
}

/** The record that the product pages and the single-product layer read, of a complete product (`dealNewDetail`). */
export async function getDetailInfo(product: TableMenuItem, edited?: TableOrderItem): Promise<ProductDetail> {
  const raw = { ...toRawProduct(product), ...cardPriceOf(product, edited) }
  // What is open from the start, and the add-ons to come, are the price of no dishes at all.
  const promotion = isPricedLive(product)
    ? (await priceOf({ linkId: product.linkId, items: [] }))?.superComboPromotion
    : undefined
  return formatMealDetailInfo({ ...raw, superComboPromotion: promotion }, display)
}
