import { yuan } from '@/common/base-core/number'
import type { DonationConfig } from '@/common/cashier/donation/wire'
import { cashierPicture } from '../pictures/cashier'

/** What can be given with an order, in fen. */
export const donationAmounts = [100, 200, 500]

export const donationConfigNew: DonationConfig = {
  donationTitle: [{ headline: '邀你一起做公益' }],
  donationBanner: [{ imgPath: cashierPicture('donation-banner') }],
  donationPic: donationAmounts.map((fen) => ({
    imgPath: cashierPicture(`donation-${fen}`),
    price: yuan(fen),
  })),
  donationNum: [{ number: 'three' }],
  donationPaySwitch: ['QVHS', 'QVDI_CO'].map((businessApp) => ({ businessApp, payTypes: ['balance'] })),
}

const flags = [
  { q: 'delivery', a: 'true' },
  { q: 'takeout', a: 'true' },
  { q: 'digital', a: 'false' },
]

const agreement = `感谢您参与“捐一元”公益项目。请在捐赠前阅读以下内容：
1. 捐赠完全出于自愿。您选择的金额将与本次订单一并支付，并全额转交公益基金会，用于为乡村儿童提供营养加餐。
2. 捐款不可使用账户余额、预付卡或积分支付，不参与优惠，也不计入发票金额。
3. 发起支付后，捐款金额不可更改；订单取消时，捐款随订单原路退回。
4. 含捐款的订单如需售后，请联系餐厅或在线客服。`

/** The cashier's content files. */
export const donationContents = {
  donationFlagGroup: { version: '1', scopes: { 0: { value: JSON.stringify(flags) } } },
  donationAgreement: { version: '1', scopes: { 0: { value: agreement } } },
}
