/*
 * Checks the rules behind the benefit layer on plain data, with nothing rendered. The card state
 * for a tab, the label of the claim button, the celebration summary on closing and the link that
 * carries an order number are each computed and compared with expected values. The coupon cases
 * spread a few fields over one shared usable coupon, so a row names just what matters to it.
 */
import { expect, test } from 'vitest'
import { type BenefitCoupon, toBenefitCoupon } from '@/qv/common-components/business/benefit/benefitCoupon'
import { convertSuperBannerData } from '@/qv/common-components/business/benefit/benefitDataModel'
import type { BenefitTabKey, CouponStatus } from '@/qv/common-components/business/benefit/constants'
import { appendQueryParam, buildRedeemNavigateAction } from '@/qv/common-components/business/linkAction'
import { buildBenefitLayerClosePayload, createBenefitLayerSnapshot } from './closePayload'
import { getClaimFooterButtonState, getCouponCardState } from './couponCardState'

/**
 * A field that a row leaves out keeps the value derived here.
 */
const usable = toBenefitCoupon(
  { couponCode: 'C', couponReusable: true, couponUsedChannels: 'Delivery' },
  'acquired',
)

// The match is partial, so a row asserts just the keys it lists. In the third row useStatus 2
// outweighs the status claimed: the stamp becomes recalled and the card is disabled.
test.each<[BenefitTabKey, Partial<BenefitCoupon> & { expired?: boolean }, object]>([
  ['claim', { status: 'claimable' }, { showAction: false, isDisabled: false }],
  ['claim', { status: 'claimed' }, { showAction: true, stampType: 'claimed' }],
  ['claim', { status: 'claimed', useStatus: 2 }, { isDisabled: true, stampType: 'recalled' }],
  ['claim', { status: 'disabled', couponCode: '' }, { isDisabled: false }],
  ['lottery', {}, { showAction: false }],
  ['acquired', { expired: true }, { showAction: true, isDisabled: true }],
  ['acquired', { availableChannels: [] }, { showAction: false }],
])('in the tab %s a coupon with %j', (tab, coupon, state) => {
  expect(getCouponCardState({ ...usable, ...coupon }, tab)).toMatchObject(state)
})

test.each<[CouponStatus[], string, number]>([
  [['claimed', 'claimable'], '一键领券', 1],
  [['claimed', 'recalled'], '已全部领取', 0],
  [['claimed', 'disabled'], '稍后领券', 0],
  [['recalled'], '一键领券', 0],
])('under %j the button reads %s', (statuses, text, toClaim) => {
  // A recalled coupon carries both marks, the status and useStatus 2, while the others get 0.
  const coupons = statuses.map((status) => ({ ...usable, status, useStatus: status === 'recalled' ? 2 : 0 }))
  const { txt, claimableCoupons } = getClaimFooterButtonState(coupons)
  expect([txt, claimableCoupons.length]).toEqual([text, toClaim])
})

test('only a prize that was won while the layer was open is a reason to celebrate', () => {
  const before = convertSuperBannerData()
  const prize = { ...usable, campaignStatus: '13' }
  const after = { ...before, lotteryTab: { visible: true, coupons: [prize], badgeCount: 0 } }
  const summarySince = (opening: typeof before) =>
    buildBenefitLayerClosePayload({
      activeTab: 'lottery',
      openSnapshot: createBenefitLayerSnapshot(opening),
      currentBenefitData: after,
      claimSuccessCoupons: [],
    }).animationSummary
  // The prize is missing from the opening snapshot, so it counts as won since then.
  expect(summarySince(before)).toMatchObject({
    sourceTabs: ['lottery'],
    targetCoupons: [{ couponCode: 'C' }],
  })
  // The same prize was there at opening, so nothing is left to play.
  expect(summarySince(after)).toMatchObject({ shouldPlay: false, targetCoupons: [] })
})

// A bare trailing question mark takes the parameter directly, an order already in the link stays 1
// instead of becoming 7, and in a wrapped link the parameter goes to the inner address, which
// travels as h5.
test.each([
  ['https://a.test/x?', { url: 'https://a.test/x?order=7' }],
  ['https://a.test/x?order=1', { url: 'https://a.test/x?order=1' }],
  [
    'qvapplinkurl://t2/https://a.test/x?a=1',
    { url: 'qvapplinkurl://t2/', body: { h5: 'https://a.test/x?a=1&order=7' } },
  ],
  ['', undefined],
])('the link "%s" is followed with its order', (link, action) => {
  expect(buildRedeemNavigateAction(appendQueryParam(link, 'order', '7'))).toEqual(action)
})
