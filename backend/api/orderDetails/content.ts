/*
 * Supplies the switches, rules, reasons and tips that the order pages read as edited content.
 * `orderPage` and `others` are fixed once, when the module loads; only the tips are made for each
 * call, as their help link needs the caller's origin. Two routes hand these out, one as a whole
 * and one by key.
 */
import type { OrderPageContent, OtherContent } from '@/qv/orderDetails/wire/content'
import { NO_REASON } from '../../model/afterSales'
import type { Chain } from '../../model/chain'
import { timeToAppend } from '../../model/orders'
import { signPicture } from '../../pictures/signs'
import { appearanceContents } from '../appearance'
import { storeTypes } from '../storeRecords'
import { orderFamily } from './family'

/**
 * Codes come from the position, starting at "1", so putting a new text in the middle shifts the
 * codes of those after it.
 */
const numbered = (...texts: string[]) => texts.map((text, place) => ({ code: String(place + 1), text }))

/**
 * `timeLimit` goes out in minutes, as text: 600000 milliseconds would become "10". The reason
 * texts matter elsewhere too: an appeal that starts with the first appeal reason may bring an
 * unpaid order's expiry forward, and `NO_REASON` decides how an appeal is answered.
 */
const orderPage: OrderPageContent = {
  testAISwitch: [{ qvAiTest: true }],
  reachStore: [{ qvReachStore: true }],
  cancelOrder: [{ qvCancelOrder: true }],
  refundSwitch: [{ refund_switch: true }],
  complaintSwitch: [{ complaintHistorySwitch: true }],
  orderDetailAppeal: [{ isShowAppeal: true }],
  detailCommonConfig: [
    { detailCommonConfig: { systemNumberSupportStype: [storeTypes.ordinary, storeTypes.zap] } },
  ],
  appendOrderConfig: { storeSwitch: '0', timeLimit: String(timeToAppend / 60_000) },
  brandColorConfig: appearanceContents.brandColorConfig.scopes[0],
  refundRule: [
    '1. 订单完成当天及之后的两个自然日内，可申请全部或部分餐品的退款。',
    '2. 退款金额为餐品的实付金额，整单优惠按比例扣除；全部餐品退款时，包装费和外送费一并退回。',
    '3. 餐厅确认后，款项将按支付方式原路退回，到账时间以支付渠道为准。',
    '4. 全部餐品退款时，所用的优惠券、红包和V金一并退回；商品券在其对应餐品全部退款后退回。',
    '5. 使用了银行代金券、包含捐款或赠券已使用的订单，请联系客服处理。',
  ].join('\n'),
  refundReasons: numbered(
    '餐品少送/漏送',
    '餐品送错了',
    '餐品撒漏',
    '口味或品质不佳',
    '等待时间过长',
    NO_REASON,
  ),
  appealReasons: numbered('已在柜台付款', '不是我点的餐', '订单金额有误', '餐品未上齐', NO_REASON),
}

const tipsOf = (origin: string) => [
  {
    title: '温馨提示',
    largeText: '餐品现点现做，请尽快享用。\n退款等常见问题，请查看[帮助中心]',
    action: { body: { h5: `${origin}/hosts/res/help/ordering.html` } },
  },
]

/**
 * Looked up by the caller's key, own keys only: an unknown key, or an inherited name such as
 * `toString`, gets an empty object.
 */
const others: OtherContent = {
  qvComConfig: {},
  qvInitialData: { qvCommonData: [{ appCouponTag: signPicture('appOnly') }] },
  appearanceConfigDC: appearanceContents.appearanceConfigDC.scopes[0],
  dinnerSkinPro: appearanceContents.dinnerSkinPro.scopes[0],
}

/** What the editors have set for the order pages; here it is the same in every city. */
export const orderContentApi = (chain: Chain) =>
  orderFamily(chain, {
    '/cms/getCustomCms': ({ origin }) => ({
      orderdetail: { data: { ...orderPage, orderDetailTips: tipsOf(origin) } },
    }),
    '/cms/getOthersAdConfig': ({ params: { key } }) => (Object.hasOwn(others, key) ? others[key] : {}),
  })
