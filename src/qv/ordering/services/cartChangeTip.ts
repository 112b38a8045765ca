import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { handleInvalid, isInvalidFor } from '@/qv/ordering/state/cart/invalidItems'
import { menuState } from '@/qv/ordering/state/menu/slice'
import type { CartReply, InvalidItem } from '@/qv/ordering/wire/cart'

/** These say nothing beside a price that has changed. */
const isMinor = isInvalidFor('RED_PACKET_CODE', 'CASH_CODE', 'STOCK_FAIL')

function changeText(items: InvalidItem[]): string {
  const { delItems = [], retainItems = [] } = handleInvalid(items)
  if (retainItems.length === 0) return '部分餐品已无法加购，请在购物车内进行确认哦'
  return delItems.every(isMinor)
    ? '部分餐品的价格发生了变化，请在购物车内进行确认哦'
    : '部分餐品无法加购，同时餐品价格发生了变化，请在购物车内进行确认哦'
}

/** Opens the cart that was filled for the customer, and says what is no longer as it was. */
export function showCartChangeTip({ invalidItems = [] }: CartReply) {
  if (menuState().totalPriceInfo.totalCount > 0) DataControl.openShopCartLayer(SCREEN.MENU)
  if (invalidItems.length === 0) return
  DataControl.openTipLayer({ titleArr: [changeText(invalidItems)], btnArr: [{ text: '知道了' }] })
}
