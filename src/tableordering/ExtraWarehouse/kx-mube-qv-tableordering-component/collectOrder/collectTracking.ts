import { isOnPage, tablePages } from '@table/config/pages'
import { getSingleShowName } from '@table/menu/names'
import type { CollectFood } from '@table/state/menu/assistMenu'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'

const getCollectOrderTrackParams = () => ({
  pagetype: isOnPage('settlement') ? 'settlement' : isOnPage('confirmOrder') ? 'confirmorder' : 'menu',
})

const getActivityTabName = () => {
  const { collectOrderTabList, collectOrderCurIndex } = ordersState()
  return collectOrderTabList.find(({ type }) => type === String(collectOrderCurIndex))?.typeName ?? ''
}

export function trackPanel() {
  const activitytab = ordersState().collectOrderTabList.map(({ typeName }) => typeName)
  newOnEvent(
    'crowdingassistant_page',
    { activitytab: activitytab.join('_'), ...getCollectOrderTrackParams() },
    'onPageEvent',
    { id: `${tablePages.settlement}_crowdingassistant_page` },
  )
}

export function reportConfirmTrack(chosen: string[]) {
  const params = {
    activitytab: getActivityTabName(),
    orderid: tableOrder()?.orderNo ?? '',
    productid: chosen.length > 0 && chosen.join('_'),
    ...getCollectOrderTrackParams(),
  }
  newOnEvent('crowdingassistant_confirm', params, 'onClickEvent', {
    id: 'crowdingassistant_confirm_confirmOrder',
  })
}

const suffixes = {
  productadd: '_crowdingassistant_productadd_tradeup_add',
  productreduce: '_crowdingassistant_productreduce_menu_minus',
  productpicture: '_crowdingassistant_productreduce_click',
}

export function trackFood(what: keyof typeof suffixes, food: CollectFood, price: number) {
  const params = {
    activitytab: getActivityTabName(),
    product: `${getSingleShowName(food)}_${food.linkId}`,
    productprice: String(price),
    uniqueid: food.uniqueId ?? '',
    rownum: food.__index,
    isonepromotion: food.ocdFlag ? 'Y' : 'N',
    ...(what === 'productpicture' ? { pagetype: 'confirmorder' } : getCollectOrderTrackParams()),
  }
  newOnEvent(`crowdingassistant_${what}`, params, 'onClickEvent', { id: food.linkId + suffixes[what] })
}
