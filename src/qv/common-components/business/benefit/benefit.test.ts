import { expect, test } from 'vitest'
import { formatCouponTimePeriod, toBenefitCoupon } from './benefitCoupon'
import { convertSuperBannerData } from './benefitDataModel'
import {
  type BenefitSession,
  buildClaimSnapshotSession,
  buildLotterySnapshotSession,
  getClaimResultToastTitle,
  mergeClaimResult,
  normalizeClaimResultPayload,
} from './claimSession'
import { formatOrderExclusiveGiftItems } from './giftItem'
import { buildGiftABParams } from './giftTracking'
import { parseOrderExclusiveGiftPayload, parseSuperBannerResponse } from './orderExclusiveGiftModel'
import type { ClaimEntry, ClaimResponse, SuperBannerData } from './superBanner'

const ofOneActivity = (displayCode: string) => ({ displayCode, couponActivityId: 'SAME' })
const offered = { superBannerBanner: ['A', 'B', 'C'].map(ofOneActivity) }

function afterClaims(...answers: ClaimEntry[][]) {
  const asked = buildClaimSnapshotSession({}, convertSuperBannerData(offered).claimTab.coupons)
  const session = answers.map(normalizeClaimResultPayload).reduce<BenefitSession>(mergeClaimResult, asked)
  // The service lists none of them any more.
  const { coupons } = convertSuperBannerData({}, session).claimTab
  return coupons.map(({ status, couponCode }) => `${status} ${couponCode}`.trim())
}

const answer = (code: string, result: number) => ({
  ...ofOneActivity(code),
  result,
  couponCode: result === 1 ? `code${code}` : undefined,
})

test.each([
  [
    'one of each',
    [[answer('A', 1), answer('B', 2), answer('C', 0)]],
    ['claimed codeA', 'claimable', 'disabled'],
  ],
  ['no word of the others', [[answer('B', 1)]], ['claimable', 'claimed codeB', 'claimable']],
  [
    'a retry',
    [[answer('A', 1), answer('B', 2)], [answer('B', 1)]],
    ['claimed codeA', 'claimed codeB', 'claimable'],
  ],
  ['to be had again', [[answer('A', 0)], [answer('A', 2)]], ['claimable', 'claimable', 'claimable']],
  [
    'only the activity is named',
    [[{ couponActivityId: 'SAME', result: 0 }]],
    ['disabled', 'disabled', 'disabled'],
  ],
])('coupons of one activity have each their own outcome: %s', (_case, answers, shown) => {
  expect(afterClaims(...answers)).toEqual(shown)
})

test.each<[ClaimResponse, string]>([
  [[{ result: '1' }], '领券成功'],
  [{ data: [{ result: 1 }, { result: 2 }] }, '领取失败，请稍后再试'],
  [{ data: { resultList: [{ result: 0 }] } }, '领取失败，请稍后再试'],
  [{ successCoupons: [{}] }, '领券成功'],
  [{ data: null }, ''],
])('the answer %j to a claim is told as "%s"', (response, title) => {
  expect(getClaimResultToastTitle(normalizeClaimResultPayload(response))).toBe(title)
})

test('a lottery stays in its tab only for the customer who went to draw it', () => {
  const before = { superBannerLottery: ['A', 'B'].map((displayCode) => ({ displayCode, campaignStatus: 1 })) }
  const after = { superBannerLottery: [{ displayCode: 'A', campaignStatus: 14 }] }
  const session = buildLotterySnapshotSession({}, convertSuperBannerData(before).lotteryTab.coupons)
  expect(convertSuperBannerData(after).lotteryTab.visible).toBe(false)
  expect(convertSuperBannerData(after, session).lotteryTab.coupons).toMatchObject([
    { displayCode: 'A', lotteryDisabled: true, lotteryButtonVisible: false },
    { displayCode: 'B', lotteryButtonVisible: true },
  ])
  const afterRefund = { superBannerData: [{ displayCode: 'A', couponCode: '1', useStatus: 2 }] }
  expect(convertSuperBannerData(afterRefund, session).lotteryTab.coupons).toMatchObject([
    { displayCode: 'B' },
  ])
})

test('what others at the table have claimed is not offered any longer', () => {
  const session = mergeClaimResult(
    buildClaimSnapshotSession({}, convertSuperBannerData(offered).claimTab.coupons),
    normalizeClaimResultPayload([answer('A', 1), answer('B', 0), answer('C', 0)]),
  )
  expect(parseSuperBannerResponse({ data: { superBannerData: [] } }, session).items).toMatchObject([
    { id: 'codeA', status: 'claimed' },
  ])
})

const coupons = (...useStatuses: (number | string)[]) =>
  useStatuses.map((useStatus, index) => ({ couponCode: `C${index}`, useStatus }))

test.each<[string, SuperBannerData, string[], object]>([
  [
    'two given',
    { superBannerData: coupons(0, 0) },
    ['去查看', '去查看'],
    { obtainedCount: 0, showBadge: false },
  ],
  [
    'five, one recalled',
    { superBannerData: coupons('2', 0, 0, 0, 0) },
    ['去查看', '去查看', '去查看'],
    { obtainedCount: 4, showBadge: true, items: [{ id: 'C1' }, {}, {}] },
  ],
  [
    'all recalled',
    { superBannerData: coupons(2) },
    ['去查看'],
    { badgeVariant: 'view', items: [{ status: 'revoked' }] },
  ],
  [
    'some of everything',
    { ...offered, superBannerData: coupons(0), superBannerOrder: coupons(0, 2, 0) },
    ['去领券', '2张券待发放'],
    { obtainedCount: 1 },
  ],
  ['no lists', JSON.parse('{"superBannerData":"none","superBannerBanner":[null]}'), [], { show: false }],
])('the card of an order with %s', (_case, data, actions, card) => {
  const gift = parseSuperBannerResponse({ code: '0', data })
  expect(formatOrderExclusiveGiftItems(gift.items).map(({ actionText }) => actionText)).toEqual(actions)
  expect(gift).toMatchObject(card)
})

test('a refusal shows no card, whatever comes with it', () => {
  expect(parseSuperBannerResponse({ errCode: 521904, code: 0, data: offered }).show).toBe(false)
})

test.each([
  [
    { couponType: 15, salePrice: 990 },
    { title: '膨胀神券', salePriceText: '9.9' },
  ],
  [
    { extandValue: '{broken', couponTags: '["新"]' },
    { benefitPointA: null, couponTagsList: ['新'] },
  ],
  [
    { extandValue: '{"vipLevel":4}', isExcluded: '0001' },
    { channelTag: '黑金会员享', isMutex: true },
  ],
  [{ availableCount: -1 }, { isUnlimitedCoupon: true, disable: true }],
  [
    { couponUsedChannels: ' PreOrder , carryout,Delivery' },
    { availableChannels: [{ channel: 'Delivery' }, { channel: 'PreOrder' }] },
  ],
  [{ icon: '/c/', couponActivityId: 'A' }, { imageUrl: '/c/A_regular.jpg' }],
])('the coupon %j is read', (raw, read) => {
  expect(toBenefitCoupon(raw, 'acquired')).toMatchObject(read)
})

test.each([
  ['2020-01-30 00:00:00', '2020-02-02 23:59:59', '2020.1.30-2.2'],
  ['2020-12-30', '2021-01-02', '2020.12.30-2021.1.2'],
  ['2020-08-06 00:00:00', '2020-08-06 23:59:59', '仅2020.8.6可用'],
  ['soon', '2020-08-06', ''],
])('valid from %s until %s', (start, end, text) => {
  expect(formatCouponTimePeriod(start, end)).toBe(text)
})

test('the experiment is told what was offered, in a fixed order', () => {
  expect(buildGiftABParams(true, [{ slotType: 'pending' }, { slotType: 'banner' }], true)).toBe(
    '领券B_发放券B_已获得B',
  )
})

test.each([
  [{ show: true }, { show: false, showBadge: false, items: [] }],
  [
    { show: true, obtainedCount: 2 },
    { show: true, showBadge: true },
  ],
  [
    { show: true, obtainedCount: 2, badgeVariant: 'view' as const },
    { show: true, showBadge: false },
  ],
  [{ items: [{}] }, { show: false, items: [{ id: 'oeg_item_0', actionText: '去领券', frameTheme: 'red' }] }],
])('a ready gift record %j is completed', (payload, record) => {
  expect(parseOrderExclusiveGiftPayload(payload)).toMatchObject(record)
})
