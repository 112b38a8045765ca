/*
 * Holds the state and the actions behind the sheet of dishes that close a gap to a threshold.
 * `start` has to run first: it loads the tips and dishes, fixes the tabs and resets the counts.
 * After that, plus and minus both end in `change`, which updates the cart and counts the change
 * only when that succeeds. The tips and dishes live in the store, while the tabs, the selected tab
 * and the counts belong to this hook. The screen decides whether promotion limits are checked here
 * and whether the tips are queried again after a change.
 */
import { useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { debounce } from '@/platform/callLimits'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { withLoading } from '@/qv/ordering/core/loading/loadingService'
import { withReminders } from '@/qv/ordering/services/arrivalReminder'
import { addFood } from '@/qv/ordering/services/foodService'
import { doUpdateCart } from '@/qv/ordering/state/cart/actions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import type { GatheredItem, SmartOrderTip } from '@/qv/ordering/state/cart/smartOrder'
import {
  doQuerySmartOrderItems,
  doQuerySmartOrderYellowTips,
} from '@/qv/ordering/state/cart/smartOrderActions'
import { getTierUpgradeOrRetainExperimentParams } from '@/qv/ordering/state/cart/tierTip'
import { initialData } from '@/qv/ordering/state/initial/slice'
import type { ItemChange } from '@/qv/ordering/wire/cart'
import type { CollectType } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { filterEligibleMenuCollectTips, mostToAdd, oneLessOf } from './gaps'

/**
 * Changes that follow each other within 10 ms share one toast.
 */
const tellOfChange = debounce(() => toastInMiddle('购物车内餐品已更新'), 10)

/** A threshold keeps its tab once it is reached, so the tabs are the tips that were open at the start. */
export function useSmartOrder(screen: Screen) {
  const { smartOrderTipArr, smartOrderItemsData } = useAppSelector((state) => state.cart_data.smartOrderInfo)
  // A snapshot taken by `start`. The live tips are matched to it by `collectType`, so a reached
  // threshold keeps its title and merely loses its `open` tip.
  const [previousShowTipArray, setPreviousShowTipArray] = useState<SmartOrderTip[]>([])
  const [currentTabType, setCurrentTabType] = useState<CollectType>()
  // Net changes by `linkId` since the last `start`.
  const [selectedCountMap, setSelectedCountMap] = useState<Record<string, number>>({})
  const isMenu = screen === SCREEN.MENU_GATHERED
  const showTipArray = filterEligibleMenuCollectTips(smartOrderTipArr)
  const tabs = previousShowTipArray.map(({ collectType, title }) => ({
    collectType,
    title,
    open: showTipArray.find((tip) => tip.collectType === collectType),
  }))

  /** Answers whether there is anything to show. */
  async function start(wanted?: CollectType): Promise<boolean> {
    // The dishes are queried only after the tips have been loaded. If the first query fails, its
    // falsy answer becomes `found` and the second is not sent.
    const found = await withLoading(
      async () =>
        (await store.dispatch(doQuerySmartOrderYellowTips({ screen }))) &&
        store.dispatch(doQuerySmartOrderItems(false)),
    )
    // Read from the store, not from `showTipArray`: that constant belongs to the render in which
    // this call began and does not contain the answer just loaded.
    const tips = filterEligibleMenuCollectTips(cartState().smartOrderInfo.smartOrderTipArr)
    if (!found || tips.length === 0) {
      toastInMiddle(found ? '已满足全部优惠条件' : '加载失败，请稍后重试')
      return false
    }
    setPreviousShowTipArray(tips)
    // The wanted threshold may have been reached in the meantime, so the first open one stands in.
    // The list is not empty at this point.
    setCurrentTabType((tips.find(({ collectType }) => collectType === wanted) ?? tips[0]).collectType)
    setSelectedCountMap({})
    return true
  }

  async function change(linkId: string, item: ItemChange) {
    if (!(await store.dispatch(doUpdateCart({ screen, items: [item] })))) return
    // The updater form lets changes that finish close together add up. `quantity` is signed: a
    // count of 2 with -1 gives 1.
    setSelectedCountMap((counts) => ({ ...counts, [linkId]: (counts[linkId] ?? 0) + item.quantity }))
    // Outside the menu the work ends with the count. On the menu the user is told of the change
    // and the tips are queried anew, so that the tabs show the new gaps.
    if (!isMenu) return
    tellOfChange()
    await store.dispatch(doQuerySmartOrderYellowTips({ screen }))
  }

  function onSmartOrderProductPlus(food: GatheredItem, rownum: number) {
    const { linkId, nameCn, price, uniqueId = '', promotionCode } = food
    const cart = cartState().cartInfo
    BaseSdk.onEvent('crowdingassistant_productadd', {
      eventType: 'onClickEvent',
      options: { id: linkId },
      params: {
        activitytab: tabs.find(({ collectType }) => collectType === currentTabType)?.title,
        product: `${nameCn}_${linkId}`,
        productprice: price,
        storecode: cart?.store.storecode,
        orderid: cart?.id,
        usercode: initialData().userInfo?.userCode,
        pagetype: isMenu ? 'menu' : 'confirmorder',
        uniqueid: uniqueId,
        rownum,
        isonepromotion: Boolean(promotionCode),
        ...getTierUpgradeOrRetainExperimentParams(DataControl.getValue('tierUpgradeOrRetainABVersion')),
      },
    })
    // On the menu no maximum is passed. Elsewhere the promotion and the dish both limit it: with 2
    // of 5 promotion items used, a `maxQty` of 10, 8 in the cart and 1 added here, min(5 - 2, 10 -
    // 8 - 1) allows 1 more.
    return addFood({
      food: withReminders(food),
      screen,
      isMinPlus: isMenu || !promotionCode,
      maximumQuantity: isMenu ? undefined : mostToAdd(food, selectedCountMap[linkId] ?? 0),
      // The promotion code is put on the change here, so that the new line is the one that
      // `oneLessOf` looks for on a minus.
      addGatherProductNext: (item) => change(linkId, { ...item, promotionCode }),
    })
  }

  // The cart lines are read at the moment of the press, so that the id belongs to a current line.
  const onSmartOrderProductMinus = (food: GatheredItem) =>
    change(food.linkId, oneLessOf(food, cartState().cartInfo?.items))

  return {
    tabs,
    currentTabType,
    setCurrentTabType,
    selectedCountMap,
    dataList: (currentTabType && smartOrderItemsData[currentTabType]) || [],
    start,
    onPlus: onSmartOrderProductPlus,
    onMinus: onSmartOrderProductMinus,
  }
}
