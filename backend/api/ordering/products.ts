/*
 * Answers the two product calls of the ordering API: the detail of a product, and the running
 * price of a set meal on promotion. Both find the product in the customer's menu view and price
 * the promotion through promotionOf, with no items for a sheet being opened and the chosen ones
 * afterwards.
 */
import type { ParamsOf } from '@/qv/ordering/wire/calls'
import type { ChosenItem } from '@/qv/product-detail/wire'
import type { CartLine } from '../../model/carts'
import type { Chain } from '../../model/chain'
import { itemsOf, productOnSale, refusal } from '../../model/dishLines'
import { productIdOf } from '../../model/makeup'
import { priceMeal } from '../../model/mealLines'
import { holdsCard } from '../../model/members'
import { enjoys, priceCard } from '../../model/offers/membershipCards'
import { isTradeUp } from '../../model/offers/tradeUps'
import { byPrice } from '../../model/pricing'
import type { Product } from '../../model/products'
import { type OrderingCall, orderingFamily } from './family'
import { menuViewOf } from './menu'
import { type Buyer, type Counter, detailRecord } from './productRecords'
import { promotionRecord } from './promotionRecords'

function promotionOf(counter: Counter, product: Product, items: ChosenItem[]) {
  if (product.deal?.kind !== 'promotion') return
  return promotionRecord(
    counter,
    product,
    product.deal,
    priceMeal(counter.chain, counter.store, product, items),
  )
}

export function productDetail(counter: Counter, linkId: string, customer: Buyer) {
  const product = productOnSale(counter.chain, counter.store, linkId)
  return {
    ...detailRecord(counter, product, customer),
    superComboPromotion: promotionOf(counter, product, []),
  }
}

/** The cart's own pricing, for a set meal that need not be complete yet. */
export function livePrice(counter: Counter, { linkId, items }: { linkId: string; items: ChosenItem[] }) {
  const superComboPromotion = promotionOf(
    counter,
    productOnSale(counter.chain, counter.store, linkId),
    itemsOf(items),
  )
  // promotionOf gives undefined for a product without a promotion deal, and without its record
  // there is no total to return.
  if (!superComboPromotion) throw refusal('unknown', '该套餐的活动已结束')
  return { superComboPromotionFlag: true, superComboPromotion, totalPrice: superComboPromotion.priceTotal }
}

/** What the membership card does to the price of one more copy, or of the one that is edited. */
function buyerOf(
  chain: Chain,
  { params, visit, customer }: OrderingCall<ParamsOf<'/api/v2/menu/detail'>>,
): Buyer {
  const { cart } = visit
  const holds = holdsCard(customer, chain.now())
  if (!cart) return { holdsCard: holds }
  // Lines with a coupon or a trade-up do not count as a copy that has used the card's price.
  const isAnotherCopy = (line: CartLine) =>
    line.made.product.linkId === productIdOf(params.linkId) && !line.couponCode && !isTradeUp(line)
  const enjoysCard = enjoys(priceCard, cart, customer, chain.now())
  const lines = byPrice(cart.lines)
  const edited = lines.find(({ id }) => id === params.editedItemId)?.made
  // An edited line is judged by itself: if it already pays the price of a further copy, the card's
  // price went elsewhere. A new copy is judged by the other lines.
  const isFurtherCopy = edited ? edited.unitPrice === edited.furtherPrice : lines.some(isAnotherCopy)
  // A holder who does not enjoy the card in this cart sees no card price, while a customer without
  // a card still sees it as an offer.
  return { holdsCard: enjoysCard, lacksCardPrice: enjoysCard ? isFurtherCopy : holds }
}

export const productApi = (chain: Chain) =>
  orderingFamily(chain, {
    '/api/v2/menu/detail': (call) =>
      productDetail(menuViewOf(chain, call), call.params.linkId, buyerOf(chain, call)),
    '/api/v2/menu/realTimeCalculate': (call) => livePrice(menuViewOf(chain, call), call.params),
  })
