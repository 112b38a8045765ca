/*
 * Checks the label and the button text together, for a coupon, two red packets and an empty offer.
 */
import { expect, test } from 'vitest'
import { actionOf, labelOf, type RetentionOffer } from './offer'

/**
 * Seven characters remain without the icon mark, and the label keeps six, so the last one goes.
 */
const salesChannelName = '<icon>Prime</icon>周三会员日专享'

// The second row shows a tier winning over the channel, the third a card name winning over the
// tier.
test.each<[RetentionOffer, label: string, action?: string]>([
  [{ _isCommonCoupon: true, extendValue: { salesChannelName } }, '周三会员日专', '去查看'],
  [
    { expandFlag: 1, expandable: 1, vipLevel: '4', extendValue: { salesChannelName } },
    '黑金会员享',
    '去膨胀',
  ],
  [
    { expandFlag: 1, expandable: 0, vipLevel: 3, extendValue: { primeCouponTagName: '尊享卡' } },
    '尊享卡',
    undefined,
  ],
  [{}, '', undefined],
])('the label and the button of %j', (offer, label, action) => {
  expect([labelOf(offer), actionOf(offer)?.text]).toEqual([label, action])
})
