/** What the taps on a product do, wherever it stands: on a card, in a strip, among the search results. */
import { sumOf } from '@/common/base-core/number'
import { isBlocked } from '@/qv/common-components/advanced/menu-card/menuCardState'
import type { FlyLayout, MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import type { Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { createArrivalReminderAdapter, withReminders } from '@/qv/ordering/services/arrivalReminder'
import { canDirectAdd } from '@/qv/ordering/services/foodRecords'
import { findOrderItemOfProduct, isTradeUpLine } from '@/qv/ordering/services/foodRelations'
import { type AddFoodOptions, addFood, showFood } from '@/qv/ordering/services/foodService'
import { showInStockStores } from '@/qv/ordering/services/selection/selfStores'
import { changeStore } from '@/qv/ordering/services/selection/store'
import { areChangesPending } from '@/qv/ordering/state/cart/pendingChanges'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { doFlyPoint } from './FlyToCart'
import { isShowNewRetailTip } from './newRetailTip'

type AddOptions = Pick<AddFoodOptions, 'isAiRecommend' | 'animation_play_state'>

const countOf = ({ linkId }: MenuProduct) => menuState().productCountMap[linkId] ?? 0

/** Says why no more of the product can be had, and answers true then. */
function refuses(item: MenuProduct, more: number): boolean {
  const isFull = countOf(item) + more > (item.maxQty ?? Number.POSITIVE_INFINITY)
  const reason = isBlocked({ item }) ? '该餐品已售完' : isFull && '餐品已加购到最大份数'
  if (reason) toastInMiddle(reason)
  return Boolean(reason)
}

function remove(item: MenuProduct, pieces: number, screen: Screen) {
  const count = countOf(item)
  if (count === 0) return
  const orderItems = cartState().cartInfo?.orderItems ?? []
  const lines = orderItems.filter((line) => (line.productGroupId || line.linkId) === item.linkId)
  // What an offer has brought was not added here.
  const own = lines.filter((each) => each.itemSelfCanPlus && !isTradeUpLine(each))
  const isPlain = canDirectAdd(item)
  // Fewer than the minimum cannot be bought, so the rest goes too.
  const leavesTooFew = count - pieces < (item.minQty ?? 1)
  // Its line may be on its way still, or gone by then.
  if (isPlain && areChangesPending() && own.length === lines.length)
    return addFood({ food: item, screen, quantity: -(leavesTooFew ? count : pieces) })
  // With a card the first of several equal copies has a line of its own.
  const kinds = new Set(own.map((line) => `${line.linkId} ${line.extendInfoStr}`))
  if (own.length === 0 || (kinds.size > 1 && !isPlain)) {
    toastInMiddle(`${own.length ? '不同规格' : '优惠'}的餐品请在购物车中删减`)
    return DataControl.openShopCartLayer(screen)
  }
  const { id } = findOrderItemOfProduct({ product: { linkId: item.linkId }, orderItems: own })
  const all = sumOf(own, ({ quantity }) => quantity)
  return addFood({ food: { ...item, id }, screen, quantity: -(leavesTooFew ? all : Math.min(pieces, all)) })
}

function showStoresToFetchFrom({ linkId }: MenuProduct) {
  const search = { searchNearestApiParams: { linkId }, maxNumber: 10 }
  changeStore('searchNearByLinkId', storeData().currentStore, search)
}

export function productActions(screen: Screen) {
  function add(item: MenuProduct, options: Partial<AddFoodOptions>) {
    if (refuses(item, options.quantity ?? 1)) return
    const go = () => addFood({ ...options, food: withReminders(item), screen, isMinPlus: true })
    const tip = isShowNewRetailTip(item)
    if (!tip) return go()
    const btnArr = [{ text: '知道了', handler: go }]
    return DataControl.openTipLayer({
      titleArr: [tip.iconText],
      descArr: [tip.textCn],
      btnArr,
      withOutLayer: go,
    })
  }

  return {
    onPlus(item: MenuProduct, from?: FlyLayout, options?: AddOptions) {
      const { pageX, pageY, image } = from ?? {}
      const layout = pageX === undefined || pageY === undefined ? undefined : { pageX, pageY }
      return add(item, { ...options, layout, flyPoint: (at) => doFlyPoint(screen, { ...at, image }) })
    },

    onMinus: (item: MenuProduct) => remove(item, 1, screen),

    onPressNum(item: MenuProduct, change: number) {
      if (change > 0) return add(item, { quantity: change })
      if (change < 0) return remove(item, -change, screen)
    },

    /** A plain dish can be looked at even while it is sold out. */
    onPress(item: MenuProduct, options?: AddOptions) {
      if (!canDirectAdd(item) && refuses(item, 1)) return
      return showFood({ ...options, food: withReminders(item), screen, isMinPlus: true })
    },

    onCardChooseStore({ item }: { item: MenuProduct }) {
      if (DataControl.isDeliveryBrand()) void showInStockStores({ linkId: item.linkId })
      else showStoresToFetchFrom(item)
    },

    onArrivalReminderPress: (item: MenuProduct) => createArrivalReminderAdapter().onPress(item),
  }
}
