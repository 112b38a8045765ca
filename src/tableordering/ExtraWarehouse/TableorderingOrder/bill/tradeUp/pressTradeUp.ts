import { sleep } from '@/common/base-core/utilities/async'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { jumpSinglePop, type SingleLayerHandle } from '@/qv/product-detail/state/jumps'
import { isSpecifications } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/forcedCondiments'
import { getSingleShowName } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/names'
import { getDetailInfo } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/productDetail'
import { isOrderable } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/sale'
import {
  dealNewDetail,
  setOutOfStock,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/productRecords'
import { menuState } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'
import type { TradeUpFood } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/discountsSlice'
import { addTradeUp } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/promotions'
import { converOrderToMenuMap } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/menuSelection'
import { whilePending } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/pendingChanges'

/** The layer slides away before the dish is added. */
const untilClosed = 800

export function clickAdd(food: TradeUpFood) {
  if (isOrderable(food) && !menuState().selloutList.includes(food.linkId)) return addTradeUp(food)
}

/** The dish at the offer's price. */
async function detailOf(food: TradeUpFood) {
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
        await sleep(untilClosed)
        await addTradeUp(food)
      }, converOrderToMenuMap),
  })
}
