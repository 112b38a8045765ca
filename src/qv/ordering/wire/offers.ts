/** What makes a cart cheaper: coupons, red packets, V-gold and paid cards. Amounts are fen. */
import type { RawClaimGroup } from '@/qv/ordering-shared/claimActivities'
import type { ClaimRequest, ClaimResult } from '@/qv/ordering-shared/claimRequest'
import type { CouponTerms } from '@/qv/ordering-shared/couponPrice'
import type { Call, NoParams } from './calls'
import type { CartReply, ItemChange } from './cart'
import type { WireProduct } from './menu'

export interface WireCoupon {
  /** Absent until the coupon is the member's. */
  couponCode?: string
  activityId?: string
  activityCode?: string
  couponActivityId?: string
  activityName?: string
  useProductName?: string
  activityDesc?: string
  icon?: string
  couponType?: string
  /** "1": paid for beforehand. */
  couponFlag?: string
  /** What it takes off, from which amount, and the most that a red packet can grow to. */
  salePrice?: number
  thresholdAmount?: number
  deductionAmountMax?: number
  timePeriod?: string
  useLimitDesc?: string[]
  couponTags?: string[] | string
  /** The second of its comma-separated parts is the card's badge. */
  statusTags?: string
  /** "COUNTER_BOX": it can be used `reusableCount` times, of which `availableCount` are left; -1 is no limit. */
  buttonType?: string
  reusableCount?: number
  availableCount?: number
  /** "Y": the cart can take no further copy. */
  moreCouponConflict?: string
  /** A special price, of which an order takes one. */
  isMutex?: boolean
  validStartTime?: number
  validEndTime?: number
  /** It holds for the cart as it is. */
  available?: boolean
  unUseReason?: string
  /** The reasons by their codes; "434" is a threshold that is not reached. */
  unUseReasonMap?: Record<string, string>
  /** It can be used now, or once more. */
  couponReusable?: boolean
  /** It was asked for, and waits for the cart to grow. */
  preUse?: boolean
  /** Of a red packet: 1 when it is of the kind that grows, and when it may still do so. */
  expandFlag?: number
  expandable?: number
  useCate?: string
  vipLevel?: string
  vipOfferLevels?: string[]
  vipOfferTypes?: string[]
  /** JSON: `salesChannelName`, `DiscountPrice`, `LimitationDesc`, `AppCoupon`, `primeCouponTagName`, `MenuTargetTA`. */
  extandValue?: string
}

export interface CouponProduct extends WireProduct, CouponTerms {
  /** The round that it may be chosen in. */
  multiResRound?: string
}

/** What goes with a product coupon: `aNum` of the condition items, and one result item of each round. */
export interface CouponChoice {
  couponCode: string
  activityName: string
  couponFlag?: string
  conditionItems: CouponProduct[]
  aNum: number
  resultItems: CouponProduct[]
  resultItemCount: number
  /** One of two dishes is bought, and the same one given. */
  isBoGoCoupon?: boolean
  /** Is offered while the one result item is sold out. */
  backupItem?: CouponProduct
}

export interface PrimeOffer {
  name: string
  /** 1: a tap adds the product. */
  jumpType: number
  /** 1 it can be used, 2 not at this hour, 3 no more today. */
  offerStatus: number
  product: WireProduct
}

/** A paid card, with the offers that its holder has. */
export interface PrimeMembership {
  primeMemberTypeId: number | string
  primeName?: string
  recommendDetailPic?: string
  notes?: string[]
  userPrimeOfferList?: PrimeOffer[]
  /** What it has saved so far, and the days that it still runs. */
  saving?: number
  validity?: string
}

export interface CouponLists {
  primeInfoList?: PrimeMembership[]
  /** "1": the store does not take the card. */
  primeDisableStatus?: string
  couponList?: WireCoupon[]
  bankCouponList?: WireCoupon[]
  redPacketCouponList?: WireCoupon[]
}

export interface WirePrimeCard {
  brandId?: string
  primeCardId: string
  primeCardActivityId?: string
  primeMemberTypeId: number | string
  primeMemberTypeName?: string
  onlineSubtitle?: string
  savingDesc?: string
  cardPrice: number
  /** What it takes off this cart, and what it has saved the member so far. */
  discountPrice?: number
  saving?: number
  validity?: string
  isRenew?: number
  label?: string
  expandable?: number
  notMeetThreshold?: boolean
  /** JSON: `OriginalPrice`, `PeriodOfValidity`, `PromotionUrl`, `PromotionDesc`, `OfferUrl`, `cardPromTip`. */
  cardExtandValue?: string
  /** JSON: `memberTypeLogoPicUrl`. */
  memberTypeExtandValue?: string
}

/** A way to pay with V-gold: a fixed rule, or a red packet. */
export interface VGoldRule {
  /** "1" a packet that the member has, "2" one still to exchange, "3" a rule. */
  tipType?: string
  /** "1": its amount is drawn by lot. */
  redpacketType?: string
  ruleCode?: string
  activityCode?: string
  redpacketId?: string
  /** The number of the exchange that has brought the packet. */
  requestId?: string
  redpacketCode?: string
  redpacketName?: string
  redpacketSubtitle?: string
  /** Lines joined by "#". */
  redpacketDesc?: string
  amount?: { amount: number; minOrderAmount: number }[]
  maxAmount?: number
  /** In V-gold. */
  costValue?: number
  available?: boolean
  message?: string
  isBestOffer?: boolean
  isSelected?: boolean
  vipCopywriting?: string
  levelCopywriting?: string
}

export interface VGoldReply {
  /** `vgoldAvailable`: "1" it can be used; "2" to "4" it cannot, and with "3" there is nothing to look at. */
  rewardInfo?: { label?: string; vgoldAvailable?: string; rules?: string; conditions?: string }
  ruleMergeRedpacketList?: VGoldRule[]
  vgoldAmount?: number
  reason?: string
  /** The packet that an exchange has drawn. */
  lottery?: { redpacketId: string }
}

declare module '@/qv/ordering/wire/calls' {
  interface OrderingCalls {
    /** With `dealPreUseCoupon` the service uses the coupons that have waited for the cart, and sends the cart when it did. */
    '/api/v2/coupon/list': Call<{ sort?: boolean; dealPreUseCoupon?: boolean }, CouponLists & CartReply>
    '/api/v2/coupon/queryClaimActivity': Call<
      { displayResults: { displayGroupType: string }[] },
      RawClaimGroup<WireCoupon>[]
    >
    /**
     * The key is a coupon's code or its digest. A product coupon without `items` is answered with its `choice`.
     * With `preUse` a coupon for which the cart is too small waits, and `awaitedFor` says what is missing.
     */
    '/api/v2/coupon/use': Call<
      {
        couponKey: string
        scene: 1 | 2
        useRedEnvelopeCouponFlag?: boolean
        items?: ItemChange[]
        preUse?: boolean
      },
      CartReply & { choice?: CouponChoice; awaitedFor?: string }
    >
    /** Takes one use back, with its dishes. */
    '/api/v2/coupon/cancel': Call<{ couponKey: string }, CartReply>
    /** A result of 1 is a claimed coupon. */
    '/api/v2/coupon/exchangeCoupon': Call<
      { displayGroupCode?: string; displayCodes: string[] },
      { displayCode: string; result: number; resultDesc?: string; couponCode?: string; issueTime?: number }[]
    >
    '/api/v2/coupon/exchangeClaimActivity': Call<ClaimRequest, ClaimResult[]>
    '/api/v2/coupon/redEnvelopeExpand': Call<
      { couponCode: string; activityCode?: string },
      CartReply & { expandedSaleAmount?: number; expandedThresholdAmount?: number }
    >
    '/api/v2/prime/queryAvailable': Call<{ scence: string }, { onSaleNewPrimeList?: WirePrimeCard[] }>
    /** "1" uses the member's card, "2" leaves it out. */
    '/api/v2/prime/use': Call<{ usePrime: '1' | '2' }, CartReply>
    '/api/v2/vgold/query': Call<NoParams, VGoldReply>
    /** The rule "-1" is no V-gold at all. */
    '/api/v2/vgold/use': Call<{ vGoldRuleId?: string; redpacketId?: string }, CartReply>
    '/api/v2/vgold/exchange': Call<{ activityCode: string; redpacketCode: string }, VGoldReply>
  }
}
