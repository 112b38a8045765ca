import type { RawClaimGroup } from '@/qv/ordering-shared/claimActivities'
import type { ClaimRequest, ClaimResult } from '@/qv/ordering-shared/claimRequest'
import type { TableMenuItem } from './menuItem'
import type { AdditionalSelection, Condiment, MealItem, OrderChange, UsedPromotion } from './order'
import type { Call, PageFlag } from './reply'

export interface CouponRound {
  roundId: string
  minCount?: number
  maxCount?: number
  maxSelectCount?: number
  roundItems: {
    linkId: string
    price?: number
    realPrice?: number
    available?: boolean | number
    /** 1: it takes the place of one that is sold out. */
    backupFlag?: 0 | 1
    /** A promotion meal, whose dishes have to be asked for. */
    hasSuperPromotion?: boolean
  }[]
}

export interface CouponPromotion {
  code: string
  /** 0 cannot be used, 1 can, 2 can but rules out an amount off when one pays. */
  available?: number
  unAvailableMessage?: string
  unAvailableCode?: string
  /** Of a god coupon: it may be used for the diner. */
  approve?: number
  name?: string
  type?: string | number
  value?: number
  promotionMarkers?: string[]
  /** What one must buy, and what is cheaper or free. */
  conditionItems?: CouponRound[]
  promotionItems?: CouponRound[]
  /** Something that it brings is sold out and has a replacement. */
  useBackupKeyFlag?: 0 | 1
  conditionNum?: number
  promotionNum?: number
  /** What the coupon brings, among others. */
  extendRule?: { couponLinkId?: { value?: string } }
}

/** A diner's coupon at the table. */
export interface TableCoupon {
  couponCode: string
  realCouponCode?: string
  activityId?: string
  activityCode?: string
  activityName?: string
  useProductName?: string
  userCode?: string
  available?: number | boolean
  /** Why it cannot be used. */
  disableReason?: string
  availableCount?: number
  /** How often it can be used, -1 without limit, and how often it was. */
  reuseableCount?: number
  usedSeqId?: number
  usedCount?: number
  used?: boolean
  /** Its last digit is the class of what it excludes: 1 goes with no other coupon. */
  isExcluded?: number
  /** In ms. */
  validStartTime?: number
  validEndTime?: number
  tenderType?: number
  useRuleType?: number | null
  useMarketings?: string[]
  /** Comma-separated; the second part is the card's badge. */
  statusTags?: string
  needBookCoupon?: number
  /** "1" when the diner has paid for it. */
  couponFlag?: string | number
  promotionMarkers?: string[]
  /** Further data as JSON text. */
  extandValue?: string
  icon?: string
  pictureUrl?: string
  /** In fen. */
  discountAmount?: number
  thresholdAmount?: number
  /** What can be read about it: all of it, when it holds, and what limits it. */
  activityDesc?: string
  timePeriod?: string
  useLimitDesc?: string[]
  promotion?: CouponPromotion
}

export interface CouponRoundLine {
  linkId: string
  quantity: number
  roundId: string | null
  specialRequirement: unknown
  mealItems: (Pick<MealItem, 'linkId' | 'quantity' | 'roundId' | 'specialRequirement'> & {
    condimentItems: Pick<Condiment, 'linkId' | 'quantity' | 'roundId' | 'frontExtend'>[]
  })[]
  additionalSelect: AdditionalSelection[] | null
}

/** One coupon, put on the table's order with the dishes that were chosen for it. */
export interface UseCouponParams {
  conditionItems: object[]
  items: object[]
  promotionCode?: string
  useCount: 1
  /** 5 for a god coupon, 4 for a bank's, else 1. */
  useType: 1 | 4 | 5
  validPromotionType: 0
  couponCode: string
  promotionMarkers?: string[]
  frontPage?: PageFlag
  needBookCoupon?: 0 | 1
  /** Only with a promotion set meal among the dishes, and then with the rounds. */
  menuFlag?: 'S'
  promotionItemsRound?: CouponRoundLine[]
  conditionItemsRound?: CouponRoundLine[]
}

interface CouponListParams {
  storeTypeCode?: string
  userCode?: string
  /** 1 on menu and confirm page, -1 on the settlement page. */
  promotionsCouponType: number
  frontPage: PageFlag
  greatSortPage?: number
  scanAdConfig?: unknown
  offset?: number
  pageSize?: number
}

export interface CouponListReply {
  coupons: TableCoupon[]
  usedCoupons: (UsedPromotion & { coupon?: TableCoupon })[]
  /** Lines of the cart that may count towards a coupon. */
  couponOrderItems: { linkId: string; quantity: number; price?: number }[]
  bankCoupons: TableCoupon[]
  greatCoupons: TableCoupon[]
}

export interface CouponDetailReply {
  coupons: TableCoupon[]
  promotions: CouponPromotion[]
  menus: Record<string, TableMenuItem>
  productGroup: Record<string, TableMenuItem>
  uniqueId?: string
}

export interface CouponCalls {
  queryAvailableCounpons: Call<CouponListParams, CouponListReply>
  queryCouponDetail: Call<
    {
      couponCode: string
      promotionMarkers?: string[]
      promotionsCouponType?: number
      oldCouponList?: object[]
      dayParts?: string[]
      frontPage?: PageFlag
      isBannerClick?: boolean | number
      userCode?: string
      storeTypeCode?: string
      offset?: number
      pageSize?: number
    },
    CouponDetailReply
  >
  usePromotion: Call<UseCouponParams, OrderChange>
  cancelPromotion: Call<{ couponCode: string; dayPartIds?: string[]; frontPage?: PageFlag }, OrderChange>
  /** Before a coupon is used: whether the diner still has it as often. */
  checkUserCoupon: Call<
    {
      checkUserCouponCodes: {
        checkSeq: number
        couponCode: string
        userCode?: string
        validCount: number
      }[]
    },
    { errorMsg?: string }
  >
  countCoupons: Call<{ userCode?: string; storeTypeCode?: string }, { couponCount: number }>
  queryClaimActivity: Call<
    {
      platform?: string
      userCode?: string
      storeCode?: string
      dayParts?: string[]
      displayResults?: unknown
      frontPage?: PageFlag
    },
    RawClaimGroup<TableCoupon>[]
  >
  exchangeClaimActivity: Call<ClaimRequest & { userCode?: string; storeCode?: string }, ClaimResult[]>
  queryActivityByActivityId: Call<{ activityId: string; channelId: string }, { activityDesc: string }>
}
