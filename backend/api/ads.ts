import type { AdReply, PayAd } from '@/common/ads/wire'
import type { CashierConfig, PriorityPayConfig } from '@/common/cashier/api/wire'
import type { InitialAdData } from '@/qv/product-detail/wire'
import { signPicture } from '../pictures/signs'
import { donationConfigNew } from './donation'
import type { ApiFamily } from './family'

const cashierConfig: CashierConfig = {
  paymentChannelSort: [
    { code: 'wxpay', sortRank: 3.5 },
    { code: 'jdpay', isHidden: true },
    { code: 'xpay', isHidden: true },
  ],
}

const cashierPriorityPayConfig: PriorityPayConfig = {
  priorityPayList: [{ businessApp: 'QVDI', priorityPayType: 'wxpay', priorityType: 'applyCache' }],
}

const qvInitialData: InitialAdData = {
  qvCommonData: [{ mealAIRecomGif: signPicture('mealHint'), mealAIRecomLowGif: signPicture('mealHintLow') }],
}

/** The configuration of each place in the app, by the `channel` that asks for it. */
const positions = new Map<unknown, unknown>(
  Object.entries({ cashierConfig, cashierPriorityPayConfig, donationConfigNew, qvInitialData }),
)

function bankSign(letter: string, color: string): string {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><circle cx="12" cy="12" r="9" fill="${color}"/><path d="${letter}" fill="none" stroke="#fff" stroke-width="1.5" stroke-linejoin="round"/></svg>`
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`
}

const payAds: PayAd[] = [
  {
    payType: 'unionpay',
    slogan: '云闪付满60元随机立减',
    ruleFlag: true,
    ruleTitle: '云闪付活动规则',
    rule: '1. 活动期间，使用云闪付支付且单笔满60元，可享随机立减，最高减20元。\n2. 每位用户每天限享一次，名额有限，先到先得。\n3. 优惠由银联在扣款时直接抵扣；订单退款时，优惠金额不予退还。',
    children: [
      { bank: '华东银行', slogan: '信用卡满100减10', icon: bankSign('M8 8h8v8H8zM12 5v14', '#c7162b') },
      { bank: '江海银行', slogan: '周三满100减20', icon: bankSign('m7 15 3-7 2 5 2-5 3 7z', '#1559a8') },
      {
        bank: '汇通银行',
        slogan: '周五满120减15',
        icon: bankSign('m12 6.5 5.5 5.5-5.5 5.5L6.5 12z', '#0b8f68'),
      },
    ],
  },
]

/** Ads, and settings that the brand changes without a release. */
export const adsApi: ApiFamily = {
  bases: ['ad/api'],
  failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
  routes: {
    'POST /ordering/ad': ({ params }): AdReply<{ data: unknown }> => ({
      body: { data: positions.get(params.channel) },
    }),
    'POST /payad/ad': (): AdReply<PayAd[]> => ({ body: payAds }),
  },
}
