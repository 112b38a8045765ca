import { VIP_LEVEL_NAME } from '@/qv/common-components/common/commonComponentsConstants'

/** A coupon or a red packet that the customer would leave unused. */
export interface RetentionOffer {
  couponCode?: string
  activityName?: string
  /** A coupon; without it, a red packet. */
  _isCommonCoupon?: boolean
  icon?: string
  /** Of a red packet: 1 takes `salePrice` yuan off, 12 is a discount of `saleDiscount`. */
  useRuleType?: number
  salePrice?: number | string
  saleDiscount?: number | string
  expandFlag?: number
  expandable?: number
  vipLevel?: number | string
  isAppCoupon?: boolean
  extendValue?: Record<string, string | undefined>
}

export function actionOf({ _isCommonCoupon, expandFlag, expandable }: RetentionOffer) {
  if (_isCommonCoupon) return { text: '去查看', event: 'redenvelopepopup_gocheck' }
  if (expandFlag === 1 && expandable === 1)
    return { text: '去膨胀', event: 'redenvelopepopup_inflate', grows: true }
  return undefined
}

/** Whom the offer is for: holders of a card, a member tier, or a sales channel. */
export function labelOf({ vipLevel, extendValue = {} }: RetentionOffer): string {
  const tier = VIP_LEVEL_NAME[Number(vipLevel)]
  const channel = extendValue.salesChannelName?.replace('<icon>Prime</icon>', '').slice(0, 6)
  return extendValue.primeCouponTagName || (tier && `${tier}享`) || channel || ''
}
