/** What a recharge can be paid with. `payType` is the mall's number, `channel` the payment system's name. */
export const payChannel = [
  { name: '支付宝支付', code: 'alipay', payType: 1, channel: 'ALIPAY' },
  { name: '微信支付', code: 'wxpay', payType: 2, channel: 'WXPAY' },
]

export type PayMethod = (typeof payChannel)[number]
