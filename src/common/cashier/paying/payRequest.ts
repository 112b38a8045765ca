import type { UnifiedPayRequest } from '@/common/cashier/api/wire'
import { businessLine, isBFH, isQVDI } from '@/common/cashier/businessLines'
import { BALANCECHANNELS_CODES } from '@/common/cashier/channels'
import type { CashierParams, GoodsLine, OrderInfo, PayLine, PayNo } from '@/common/cashier/params'
import { getComboPayFlag, getSelectablePayType, type PayType } from '@/common/cashier/payTypes/records'
import { getPayload } from '@/common/cashier/points/assets'
import { type CashierState, totalPayAmount } from '@/common/cashier/state'

/** The lines as the payment system wants them: no names, no pictures. */
export function shrinkGoods(lines: GoodsLine[] = []): GoodsLine[] {
  return lines
    .filter(({ goodsId }) => goodsId && goodsId !== 'null')
    .map(({ goodsId, promotionFlag, financeDepartmentCode }) => ({
      goodsId,
      promotionFlag,
      financeDepartmentCode,
    }))
}

/** What else the caller knows of the order, its customer's phone number say, does not travel. */
const travelling: (keyof OrderInfo)[] = [
  'orderSendTime',
  'isAnotherDay',
  'promotionFlag',
  'bookingDate',
  'promiseTime',
  'transactionNum',
  'orderTime',
]

/** The line that is paid now, and for a combination the other part too, in the order of paying. */
function payLines(state: CashierState, payType: PayType): PayLine[] {
  const { orderInfo, selectedUniqueIds, comboPayBalance: paid } = state
  const { businessApp, payDetail = [], openId } = orderInfo
  const { portalType } = businessLine(businessApp)
  const line = (
    { payment: { channel, productCode } }: PayType,
    payNo: PayNo,
    payAmount: number,
  ): PayLine => ({
    ...payDetail.find((given) => given.channel === channel),
    channel,
    productCode,
    payNo,
    payAmount,
    portalType,
    payUserId: isBFH(businessApp) ? openId : undefined,
  })

  const flag = getComboPayFlag(state)
  const now = line(payType, flag, flag === 1 ? payType.firstAmount : totalPayAmount(state))
  if (flag === 0 || isQVDI(businessApp)) return [now]
  if (paid) {
    return [
      { ...paid, productCode: BALANCECHANNELS_CODES[paid.channel ?? ''] ?? '', portalType, payNo: 1 },
      now,
    ]
  }
  const partner = getSelectablePayType(state, selectedUniqueIds[1])
  return partner ? [now, line(partner, 99, payType.leftAmount)] : [now]
}

export function preparePayInfo(
  params: CashierParams,
  state: CashierState,
  payType: PayType,
): UnifiedPayRequest {
  const { orderInfo, donationInfo } = state
  const { orderId, businessApp, storeCode } = orderInfo
  const goods = shrinkGoods(orderInfo.goodsDetail).filter(
    (each) => each.promotionFlag || each.financeDepartmentCode,
  )
  return {
    orderInfo: {
      ...Object.fromEntries(travelling.map((key) => [key, orderInfo[key]])),
      orderId,
      businessApp,
      storeCode,
      orderAmount: orderInfo.orderAmount + donationInfo.value,
      donation: donationInfo.value || orderInfo.donation,
      goodsDetail: goods.length > 0 ? goods : undefined,
      payDetail: payLines(state, payType),
      payload: isBFH(businessApp) ? getPayload(state.totalAssets) : undefined,
    },
    transactionNum: params.transactionNum ?? '',
    bizData: params.bizData,
    channelId: isQVDI(businessApp) ? params.channelId : undefined,
    payNo: getComboPayFlag(state),
  }
}
