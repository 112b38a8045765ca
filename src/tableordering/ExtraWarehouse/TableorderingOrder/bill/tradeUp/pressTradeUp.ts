/*
 * Decides what a tap on a trade-up dish does: add it at once, or open the single-product layer
 * first. Both ways end in addTradeUp. The layer gets its details from detailOf, which puts the
 * offer's price in place of the menu's.
 */
import { isSpecifications } from '@table/menu/forcedCondiments'
import { getSingleShowName } from '@table/menu/names'
import { getDetailInfo } from '@table/menu/productDetail'
import { isOrderable } from '@table/menu/sale'
import { dealNewDetail, setOutOfStock } from '@table/state/menu/productRecords'
import { menuState } from '@table/state/menu/slice'
import type { TradeUpFood } from '@table/state/offers/discountsSlice'
import { addTradeUp } from '@table/state/offers/promotions'
import { converOrderToMenuMap } from '@table/state/orders/menuSelection'
import { whilePending } from '@table/state/orders/pendingChanges'
import { sleep } from '@/common/base-core/utilities/async'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { jumpSinglePop, type SingleLayerHandle } from '@/qv/product-detail/state/jumps'

/** The layer slides away before the dish is added. */
const untilClosed = 800

/**
 * A dish that cannot be ordered or is on the sell-out list is passed over without a message.
 */
export function clickAdd(food: TradeUpFood) {
  if (isOrderable(food) && !menuState().selloutList.includes(food.linkId)) return addTradeUp(food)
}

/** The dish at the offer's price. */
async function detailOf(food: TradeUpFood) {
  // Without a record there is no detail, and a sold-out dish gets what setOutOfStock returns; the
  // prices are set for neither.
  const detail = dealNewDetail(food)
  if (!detail) return
  if (detail.outOfStock) return setOutOfStock(detail)
  const { price = 0, orgPrice = 0 } = food
  const own = separatePrice(price)
  return {
    ...(await getDetailInfo(detail)),
    menuPriceInfo: own,
    showPriceInfo: own,
    showOriginPriceInfo: orgPrice === price ? undefined : separatePrice(orgPrice),
  }
}

/** A plain dish is shown first; one that leaves something to choose, or a set meal, is added as it comes. */
export function pressTradeUp(food: TradeUpFood, layer: SingleLayerHandle | null, canAdd: boolean) {
  const { menuFlag, menuType } = food.tdKeyExtAttributeValues ?? {}
  // The layer opens for menuFlag 'P' when there are no specifications or menuType is 1. String()
  // lets the number and the text match alike.
  if (menuFlag !== 'P' || (isSpecifications(food) && String(menuType) !== '1')) return clickAdd(food)
  jumpSinglePop({
    single_ref: layer,
    brand: 'qvpto',
    _pageFrom: 'TRADEUP',
    btnTitle: '加入购物车',
    plusDisabled: !canAdd,
    preDetailInfo: { name: getSingleShowName(food) },
    getDetail: async () => (await detailOf(food)) ?? undefined,
    // Whoever pays meanwhile waits for it.
    onConfirm: () =>
      whilePending(async () => {
        // The wait lies inside whilePending, so the change counts as pending from the confirmation
        // on and not just from the request.
        await sleep(untilClosed)
        await addTradeUp(food)
      }, converOrderToMenuMap),
  })
}
