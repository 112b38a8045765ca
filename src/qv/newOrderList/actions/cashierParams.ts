import { toFen } from '@/common/base-core/number'
import type { OrderInfo, PayLine } from '@/common/cashier/params'
import type { OrderDetail } from '@/qv/newOrderList/wire'
import { buildOrderPriceSummary, type OrderPriceSummary } from './priceSummary'

/** Delivery and carry-out share the stored value's channel; by it the cashier knows what is paid already. */
function giftCardLine({ payInfoArr }: OrderPriceSummary): PayLine[] {
  const paid = payInfoArr.find(({ nameCN }) => nameCN?.includes('礼品卡'))
  return paid ? [{ payAmount: toFen(paid.realPrice), channel: 'EQVHSPAY', payNo: 1 }] : []
}

export function buildCashierParams(detail: OrderDetail, businessApp = '') {
  const summary = buildOrderPriceSummary(detail)
  const { normalArr, discountArr, delivery, donation, reduction, payInfoArr } = summary
  const rows = [normalArr, discountArr, delivery, donation, reduction, payInfoArr].flat()
  const orderInfo: OrderInfo = {
    promotionFlag: 'YES',
    orderId: detail.orderId || detail.id || '',
    transactionNum: detail.orderNo,
    businessApp: detail.businessApp || businessApp,
    openId: detail.openId,
    orderTime: detail.orderDate || detail.orderTime,
    orderExpireTime: detail.orderExpireTime,
    storeCode: detail.storeCode ?? '',
    orderAmount: toFen(summary.payMoney),
    bookingDate: detail.bookingDate,
    goodsDetail: rows.map(({ linkId, nameCN, imageSrc, subTip }) => ({
      promotionFlag: 'YES',
      goodsId: linkId,
      goodsName: nameCN,
      goodsImg: imageSrc,
      goodsDesc: subTip,
    })),
    payDetail: giftCardLine(summary),
    donation: toFen(donation[0]?.realPrice),
  }
  return { orderInfo, opener: 'orderDetail', donationFlag: false }
}
