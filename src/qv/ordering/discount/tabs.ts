/** The discount centre's tabs, and what each of them lists. */
import { PRIME_CARDS } from '@/qv/common-components/common/commonComponentsConstants'
import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import type { CartCoupon, CouponInfo } from '@/qv/ordering/state/cart/coupons'
import { COUPON_TYPE } from '@/qv/ordering/wire/codes'
import type { PrimeMembership } from '@/qv/ordering/wire/offers'

export const PROMOTION_CENTER_TAB_KEY = {
  COUPONS: 'certificate',
  MEMBER: 'member',
  V_GOLD: 'v_certificate',
  CLAIM: 'receive_certificate',
} as const
export type TabKey = (typeof PROMOTION_CENTER_TAB_KEY)[keyof typeof PROMOTION_CENTER_TAB_KEY]

export const TAB_TITLES: Record<TabKey, string> = {
  certificate: '我的优惠券',
  member: '付费会员',
  v_certificate: 'V金券',
  receive_certificate: '领券',
}

/** A coupon that leads into the menu is of no use while settling. */
export const ownCouponsOf = ({ coupons }: CouponInfo, screen: Screen) =>
  screen === SCREEN.SETTLEMENT
    ? coupons.filter(({ couponType }) => couponType !== COUPON_TYPE.DRAWING)
    : coupons

export function tabsOf({ vCertificateList, receiveCertificateList }: CouponInfo, hasCard: boolean): TabKey[] {
  const shown: Record<TabKey, boolean> = {
    certificate: true,
    member: hasCard,
    v_certificate: vCertificateList.length > 0,
    receive_certificate: receiveCertificateList.length > 0,
  }
  return Object.values(PROMOTION_CENTER_TAB_KEY).filter((tab) => shown[tab])
}

/** The most special thing that a tab has to claim; else the editors' `name` for it. */
export function calculate_bubble(id: TabKey, list: Partial<CartCoupon>[], name?: string): string | undefined {
  const isForTier = (level: string) =>
    list.some(({ vipLevel, vipOfferLevels }) => vipLevel === level && vipOfferLevels?.includes(level))
  const isGift = (type: string) => list.some(({ vipOfferTypes }) => vipOfferTypes?.includes(type))
  const ofCard =
    id === 'receive_certificate' &&
    list.map(({ extendValue }) => extendValue?.primeCouponTagName).find(Boolean)
  const ofTier = (isForTier('4') && 'Torva黑金') || (isForTier('3') && 'Torva白金')
  return ofCard || (isGift('2') && '升级礼') || (isGift('1') && '生日礼') || ofTier || name
}

/** `hasZun`: 0 there is no card to tell of, 1 one is offered, 2 the customer has its benefits. */
export function initPrimeSet(primeInfoList: PrimeMembership[] = [], primeDisableStatus?: string) {
  const card = primeInfoList.find(({ primeMemberTypeId }) =>
    PRIME_CARDS.SPECIAL.includes(Number(primeMemberTypeId)),
  )
  const hasZunMenu = primeDisableStatus !== '1'
  if (!card?.primeName) return { hasZun: 0, hasZunMenu }
  return { card, hasZunMenu, hasZun: card.userPrimeOfferList?.length ? 2 : Number(hasZunMenu) }
}

export const resolvePromotionCenterInitialTab = (given: {
  externalTab?: TabKey
  shouldDefaultToMember: boolean
}) => given.externalTab ?? (given.shouldDefaultToMember ? PROMOTION_CENTER_TAB_KEY.MEMBER : undefined)
