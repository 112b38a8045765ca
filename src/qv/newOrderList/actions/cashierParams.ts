import { toFen } from '@/common/base-core/number'
import { paidLine } from '@/common/cashier/businessLines'
import type { OrderInfo } from '@/common/cashier/params'
import type { OrderDetail } from '@/qv/newOrderList/wire'
import { buildOrderPriceSummary } from './priceSummary'

interface Listed {
  brand?: string
  imageDomain?: string
}

export function buildCashierParams(detail: OrderDetail, { brand = '', imageDomain }: Listed = {}) {
  const businessApp = detail.businessApp || brand
  const summary = buildOrderPriceSummary(detail, { imageDomain })
  const { normalArr, discountArr, delivery, donation, reduction, payInfoArr } = summary
  const rows = [normalArr, discountArr, delivery, donation, reduction, payInfoArr].flat()
  const orderInfo: OrderInfo = {
    promotionFlag: 'YES',
    orderId: detail.orderId || detail.id || '',
    transactionNum: detail.orderNo,
    businessApp,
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
    payDetail: payInfoArr.map(({ nameCN, realPrice }) => paidLine(businessApp, nameCN, toFen(realPrice))),
    donation: toFen(donation[0]?.realPrice),
  }
  return { orderInfo, opener: 'orderDetail', donationFlag: false }
}
