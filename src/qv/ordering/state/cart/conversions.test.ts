import { expect, test } from 'vitest'
import type { WireCartLine } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import type { VGoldRule } from '@/qv/ordering/wire/offers'
import { formatCartItem } from './cartLine'
import { formatClaimActivityGroups, getClaimActivityCouponViewModels } from './claimGroups'
import { formatPromotionItemsInfo } from './convertCart'
import { buildCouponBanners } from './couponBanner'
import { normalizeCoupon, withUsage } from './coupons'
import { handleInvalid } from './invalidItems'
import { formatOnSalePrimes } from './primeCards'
import { cartState } from './slice'
import { formatSmartOrderTips } from './smartOrder'
import { formatVGoldExchange, formatVGoldInfo } from './vGold'

const line = (fields: Partial<WireCartLine>) =>
  formatCartItem({
    id: '1',
    linkId: 'a',
    lineKind: 'food',
    nameCN: '',
    quantity: 1,
    price: 0,
    realPrice: 0,
    promotionType: 0,
    ...fields,
  })
const chosen = (nameCN: string, quantity: number) => ({ linkId: nameCN, nameCN, quantity })

test.each<[Partial<WireCartLine>, string]>([
  [
    { sizeName: '大', baseName: '薄脆', condimentItems: [chosen('芝士', 2), chosen('洋葱', 0)] },
    '大/薄脆/芝士×2,不要洋葱',
  ],
  [{ modifyItems: [chosen('少冰', 1)] }, '少冰'],
  [
    {
      condimentItems: [
        { ...chosen('虾仁', 1), defaultQty: 0 },
        { ...chosen('口蘑', 2), defaultQty: 1 },
        { ...chosen('芝士', 1), defaultQty: 1 },
        { ...chosen('洋葱', 0), defaultQty: 1 },
      ],
    },
    '多加虾仁*1,多加口蘑*1,(去)洋葱*1',
  ],
  [
    { mealFlag: true, mealItems: [{ ...chosen('比萨', 2), sizeName: '大' }, chosen('汤', 0)] },
    '×2 比萨(大)\r\n 汤',
  ],
  [
    { menuFlag: 'S', superComboItems: [{ ...chosen('茶', 1), superComboItems: [chosen('去冰', 1)] }] },
    '×1 茶(去冰)',
  ],
])('a line words its choices: %#', (fields, text) => {
  expect(line(fields).extendInfoStr).toBe(text)
})

test('discounts are told apart, also when their texts are broken', () => {
  const info = formatPromotionItemsInfo([
    line({
      promotionType: 2,
      promotionAmount: 500,
      promotionExtraInfo: '{"payload":2}',
      extValue: '{"AppCoupon":"YES"}',
    }),
    line({
      promotionType: 3,
      promotionAmount: 300,
      activityType: '6',
      promotionExtraInfo: '{',
      extValue: 'null',
    }),
    line({ promotionType: 8, nameCN: 'VGPAY', nameEN: 'rule1,x', realPrice: -200 }),
  ])
  expect(info).toMatchObject({
    menuPromotions: [],
    couponPromotions: [{ promotionAmount: 500, isAppCoupon: true }],
    redPacketPromotions: [{ promotionAmount: 300, isAppCoupon: false }],
    vGoldPromotions: [{ vGoldCode: 'rule1', promotionAmount: -200 }],
  })
})

test.each([
  ['coupons', { couponCode: 'used' }, false],
  ['coupons', { couponCode: 'idle' }, true],
  ['redPacketCoupons', { expandFlag: 1, expandable: 1 }, false],
  ['redPacketCoupons', { expandFlag: 1, expandable: 0 }, true],
  ['vCertificateList', { gold: 300, goldBalance: 299 }, true],
  ['vCertificateList', { gold: 300, goldBalance: 300 }, false],
  ['receiveCertificateList', {}, false],
  ['receiveCertificateList', { issueTime: 1 }, true],
] as const)('in %s, %o is disabled: %s', (list, coupon, disable) => {
  const used = [{ couponCode: 'used', activityId: '', count: 1 }]
  expect(withUsage(normalizeCoupon(coupon), list, used).disable).toBe(disable)
})

const offer = (displayCode: string, gold?: number) => ({
  displayCode,
  display: { displayContent: { gold, couponActivityId: 'c' } },
})

test('what the member can afford comes first among the coupons for V-gold', () => {
  const displays = [500, 100].map((gold, displayNumber) => ({
    displayNumber,
    bundle: { subItems: [offer(`${gold}`, gold)] },
  }))
  const [group] = formatClaimActivityGroups({
    data: [{ displayGroupType: 'CLAIM_GOLD', goldBalance: 200, displays }],
  })
  expect(getClaimActivityCouponViewModels(group).map(({ gold }) => gold)).toEqual([100, 500])
})

test.each([
  [true, { couponBannerType: 'prepaid' }],
  [false, { couponBannerType: 'claim', extendValue: { DiscountPrice: '2张券待领取' } }],
])('one coupon leads the banners; a prepaid one is available: %s', (available, banner) => {
  const displays = [{ bundle: { subItems: [offer('a'), offer('b')] } }]
  const groups = formatClaimActivityGroups({ data: [{ displayGroupType: 'CLAIM_COUPON', displays }] })
  const info = { ...cartState().couponInfo, coupons: [normalizeCoupon({ couponFlag: '1', available })] }
  expect(buildCouponBanners([{ isCoupon: true }, { titleCn: '新品' }], info, groups)).toMatchObject([
    banner,
    { titleCn: '新品' },
  ])
})

test('invalid lines are sorted by the last three digits of their codes', () => {
  const [gone, dearer, other] = [
    100090000 + INVALID_ITEM_CODE.NOT_SALE,
    INVALID_ITEM_CODE.PRICE_CHANGE,
    1,
  ].map((invalidCode) => ({ invalidCode, linkId: '', nameCN: '', quantity: 1, desc: '' }))
  expect(handleInvalid([other, dearer, gone])).toMatchObject({ delItems: [gone], retainItems: [dearer] })
  expect(handleInvalid([other])).toEqual({})
})

test('paid cards: a special one goes last and argues with what it has saved', () => {
  const cards = [
    { primeCardId: 'a', primeMemberTypeId: 7, cardPrice: 9900, saving: 12000 },
    { primeCardId: 'b', primeMemberTypeId: 6, cardPrice: 1000, cardExtandValue: '{"OriginalPrice":1500}' },
  ]
  const held = { primeItems: [{ primeCardId: 'b' }], checkedServiceCardIds: ['a', 'b'] }
  expect(formatOnSalePrimes(cards, held)).toMatchObject({
    checkedServiceCardIds: ['b'],
    onSalePrimes: [
      { originPrice: '15', isSelected: true, primeCopyType: 'currentDiscount' },
      { originPrice: null, mainCopyTexts: { left: '购卡累计已省', highlight: '120' } },
    ],
  })
})

test.each([
  ['1', true, '1'],
  ['1', false, '0'],
  ['3', true, '0'],
  ['5', true, '-1'],
])('V-gold %s with a rule that is available: %s', (vgoldAvailable, available, status) => {
  expect(
    formatVGoldInfo({ rewardInfo: { vgoldAvailable }, ruleMergeRedpacketList: [{ available }] }).vGoldStatus,
  ).toBe(status)
})

test('a drawn packet runs through its amounts and ends on the one that was won', () => {
  const packet = (tipType: string, amounts: number[]): VGoldRule => ({
    tipType,
    redpacketType: '1',
    redpacketId: tipType,
    amount: amounts.map((amount) => ({ amount, minOrderAmount: 0 })),
  })
  const shown = formatVGoldInfo({ ruleMergeRedpacketList: [packet('2', [1000, 900])] })
  const reply = { lottery: { redpacketId: '1' }, ruleMergeRedpacketList: [packet('1', [900])] }
  expect(formatVGoldExchange(shown, 0, reply)).toMatchObject({
    vGoldList: [{ price: '？', animatePriceList: ['10', '9', '9'] }],
    nextVGoldInfo: { vGoldList: [{ price: '9' }] },
  })
})

test('only tips about thresholds and delivery are kept, with their amounts in red', () => {
  const tip = { tip: '再买{0}元', labelList: ['5'], differenceAmount: 500 }
  const tips = formatSmartOrderTips([
    { ...tip, collectType: '5' },
    { ...tip, collectType: '4', freeDeliveryType: 2 },
  ])
  expect(tips).toMatchObject([
    { title: '免配送费', innerTips: [{ isRed: false }, { isRed: true, text: '5' }, { text: '元' }] },
  ])
})
