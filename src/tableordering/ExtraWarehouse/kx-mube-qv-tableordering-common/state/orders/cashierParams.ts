import { channelId } from '@table/config/channel'
import { getImageUrl } from '@table/menu/pictures'
import type { BillReply } from '@table/wire/orderCalls'
import type { CashierParams } from '@/common/cashier/params'
import { getCartItemDescription } from './lines/description'
import { getOrderDiscountTotal } from './lines/totals'
import { amountDue } from './promotions'

/** What the cashier is opened with for a table's bill, as `saveOrder` or `mergeOrder` has answered it. */
export function tableCashierParams({ order, transactionNum, orderExpireTime }: BillReply): CashierParams {
  const { orderId, orderNo, orderNumber, createTime, items, store } = order
  return {
    opener: 'settlement',
    channelId: channelId.rn,
    order,
    orderInfo: {
      businessApp: 'QVDI',
      orderId,
      orderNumber: orderNo ?? orderNumber,
      storeCode: store?.storeCode ?? '',
      orderAmount: amountDue(order),
      transactionNum,
      orderExpireTime,
      orderTime: createTime,
      discountAmount: getOrderDiscountTotal() / 100,
      promotionFlag: 'YES',
      goodsDetail: items.map((line) => ({
        promotionFlag: 'YES',
        goodsId: line.linkId,
        goodsName: line.nameCn,
        goodsImg: getImageUrl(line.imageUrl),
        goodsDesc: getCartItemDescription({ ...line, mealItems: undefined }),
      })),
      payDetail: [],
    },
  }
}
