import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { menuState } from '@/qv/ordering/state/menu/slice'
import type { CartReply, InvalidItem } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE as CODE } from '@/qv/ordering/wire/codes'

const priceChanged: number[] = [CODE.PRICE_CHANGE, CODE.PROMOTION_INVALID, CODE.PROMOTION_MODIFY]
const noLongerSold: number[] = [
  CODE.ITEM_INVALID,
  CODE.PURCHASE_LIMIT,
  CODE.V_GOLD_INVALID,
  CODE.SOME_PRODUCT_SOLD_OUT,
  CODE.NOT_SALE,
  CODE.COND_UN_MATCH,
]

function changeText(items: InvalidItem[]): string {
  const has = (codes: number[]) => items.some(({ invalidCode }) => codes.includes(invalidCode % 1000))
  if (!has(priceChanged)) return '部分餐品已无法加购，请在购物车内进行确认哦'
  return has(noLongerSold)
    ? '部分餐品无法加购，同时餐品价格发生了变化，请在购物车内进行确认哦'
    : '部分餐品的价格发生了变化，请在购物车内进行确认哦'
}

/** Opens the cart that was filled for the customer, and says what is no longer as it was. */
export function showCartChangeTip({ invalidItems = [] }: CartReply) {
  if (menuState().totalPriceInfo.totalCount > 0) DataControl.openShopCartLayer(SCREEN.MENU)
  if (invalidItems.length === 0) return
  DataControl.openTipLayer({ titleArr: [changeText(invalidItems)], btnArr: [{ text: '知道了' }] })
}
