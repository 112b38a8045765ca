import type { ChosenItem } from '@/qv/product-detail/wire'
import type { Chain } from '../../model/chain'
import { itemsOf, productOnSale, refusal } from '../../model/dishLines'
import { priceMeal } from '../../model/mealLines'
import { holdsCard } from '../../model/members'
import type { Product } from '../../model/products'
import { orderingFamily } from './family'
import { menuViewOf } from './menu'
import type { Counter } from './productRecords'
import { detailRecord } from './productRecords'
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

export function productDetail(counter: Counter, linkId: string, customer: { holdsCard: boolean }) {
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
  if (!superComboPromotion) throw refusal('unknown', '该套餐的活动已结束')
  return { superComboPromotionFlag: true, superComboPromotion, totalPrice: superComboPromotion.priceTotal }
}

export const productApi = (chain: Chain) =>
  orderingFamily(chain, {
    '/api/v2/menu/detail': (call) =>
      productDetail(menuViewOf(chain, call), call.params.linkId, {
        holdsCard: holdsCard(call.customer, chain.now()),
      }),
    '/api/v2/menu/realTimeCalculate': (call) => livePrice(menuViewOf(chain, call), call.params),
  })
