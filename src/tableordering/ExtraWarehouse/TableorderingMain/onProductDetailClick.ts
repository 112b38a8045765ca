/*
 * Opens the detail layer for a tapped dish and decides what its button does. The layer gets the
 * name and quantity at once and loads the rest through `getDetail`. On confirmation either the
 * caller's callback takes over, or the dish goes on to `productDetailPlusClick`, after a prime
 * card has been bought if the diner asked for one.
 */
import { GlobalData } from '@table/globalData'
import { getSingleShowName } from '@table/menu/names'
import { getDetailInfo } from '@table/menu/productDetail'
import { getMaxQty, getQuantityBySelectedFoodList, isXAdd } from '@table/menu/quantities'
import { getFoodDetailByLinkId, setOutOfStock } from '@table/state/menu/productRecords'
import { onlyBuyPrimeCard } from '@table/state/orders/primeCard'
import { ordersState } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import type { TableMenuItem } from '@table/wire/menuItem'
import { sleep } from '@/common/base-core/utilities/async'
import { jumpSinglePop, type SingleLayerHandle } from '@/qv/product-detail/state/jumps'
import { productDetailPlusClick } from './productDetailPlusClick'

/** The layer of the page on the screen; it puts itself here. */
export const singleDetailRef: { current: SingleLayerHandle | null } = { current: null }

interface DetailOptions {
  /** A level of spiciness that the order has already. */
  disableAddHotLevel?: boolean
  /** Takes the level instead of the cart. */
  addHotLevelCallback?(): unknown
}

/**
 * Gives undefined both when no detail came and when the dish is out of stock. In the second case
 * the store is told and the diner sees a toast first.
 */
async function detailOf(product: TableMenuItem) {
  const detail = await getFoodDetailByLinkId({ ...product })
  if (!detail) return
  if (detail.outOfStock) {
    setOutOfStock(detail)
    showToast('菜品不在售卖时段或已售罄')
    return
  }
  const info = await getDetailInfo(detail)
  const { menuPrimeText } = GlobalData
  // The configured text replaces this one label, and only if it is not empty; other labels pass
  // unchanged.
  const primeLabelName = (info.primeLabelName === '尊享卡精选款' && menuPrimeText) || info.primeLabelName
  return { ...info, primeLabelName, isNotAdd: isXAdd(product).flag }
}

/** A tap on a dish's card: its picture and description, with the way to add it. */
export function onProductDetailClick(
  product: TableMenuItem,
  { disableAddHotLevel = false, addHotLevelCallback }: DetailOptions = {},
) {
  // Both numbers are taken at the tap and stay fixed while the layer is open. With 2 chosen of at
  // most 2, the plus is disabled from the start.
  const chosen = getQuantityBySelectedFoodList(product)
  const most = getMaxQty(product)
  const isSingle = product.tdKeyExtAttributeValues?.menuFlag === 'P'
  jumpSinglePop({
    single_ref: singleDetailRef.current,
    brand: 'qvpto',
    btnTitle: isSingle ? '加入购物车' : '去选购',
    plusDisabled: most <= chosen || disableAddHotLevel,
    addHotLevelDisableToast: disableAddHotLevel ? '已选择辣度' : '',
    preDetailInfo: { name: getSingleShowName(product), selectedQty: chosen },
    getDetail: () => detailOf(product),
    async onConfirm({ buyWithCard, quantity }) {
      // Comes first, so that a caller who only wants the level touches neither cart nor card.
      if (addHotLevelCallback) return addHotLevelCallback()
      // Asked again on confirmation, not at the tap. A `buttonShowNum` of 3 against a most of 2
      // ends in the toast, while 2 against 2 goes on.
      const { buttonFlag, buttonShowNum } = isXAdd(product)
      if (buttonFlag && buttonShowNum > most) return showToast('限购冲突，看看别的吧~')
      await sleep(500)
      const card = ordersState().onSalePrime?.primeCardActivityId
      // Awaited before the dish is added, so a rejected purchase leaves the dish out too. Without
      // a card on sale, the dish is added alone.
      if (buyWithCard && card) await onlyBuyPrimeCard({ primeCardActivityId: card })
      return productDetailPlusClick({ ...product, quantity })
    },
  })
}
