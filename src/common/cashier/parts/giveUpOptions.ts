interface GiveUpReasons {
  abVersion?: string
  /** In yuan. */
  discountAmount?: number | string
  preVGold?: number | string
}

/** Where the customer would lose something, the dialog says what, and its emphasised button keeps the payment. */
export function giveUpOptions({ abVersion, discountAmount, preVGold }: GiveUpReasons) {
  const reminder = (gain: string) => ({
    isReminder: true,
    title: `${gain},\n取消后就享受不到咯～`,
    text: '继续付款即可享受',
    buttons: [
      { label: '放弃', givesUp: true },
      { label: '继续付款', givesUp: false },
    ],
  })
  if (abVersion === '1' && Number(preVGold) > 0)
    return reminder(`支付成功本单预计累计${Math.round(Number(preVGold))}V金`)
  if (abVersion === '2' && Number(discountAmount) > 0) return reminder(`本单共优惠${discountAmount}元`)
  return {
    isReminder: false,
    title: '确认放弃支付吗？',
    text: '您选择的部分餐品有80%的食客喜欢',
    buttons: [
      { label: '取消', givesUp: false },
      { label: '确认', givesUp: true },
    ],
  }
}
