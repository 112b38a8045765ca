import type { PointProgress } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { SuperBannerData } from '@/qv/common-components/business/benefit/superBanner'
import type { ReminderRequest } from '@/qv/ordering-shared/arrival-reminder/reminders'
import type { VGoldInfo } from './benefitCalls'
import type { CouponPromotion } from './couponCalls'
import type { TableMenuClass, TableMenuItem } from './menuItem'
import type { CardOffer, TableStore } from './order'
import type { Call } from './reply'

/** "1" runs across the menu, "2" explains a discount, "3" belongs to products, whose ids stand in `linkedUrl`. */
export interface Notice {
  textType: '1' | '2' | '3'
  iconText: string
  textCn: string
  linkedUrl?: string
  sort?: number
}

export interface MenuBanner {
  /** 19 stands above the menu instead of in it. */
  bannerType: number
  titleCn?: string
  pictureUrl?: string
  linkId?: string
  /** Several classes, joined by ",", are no place to go to. */
  linkedClassId?: string
  /** 7 and 15 belong to coupon activities, whose codes stand in `linkedUrl`, joined by ",". */
  relationType?: number
  linkedUrl?: string
  /** The same two where a service names them so. */
  relativeType?: string
  relativeValue?: string
  activityId?: string
  /** It leads to coupons that are claimed together, and shows their picture. */
  isClaimBundle?: boolean
  bundleIcon?: string
  bannerJumpType?: string | number
  jumpUrl?: string
  couponCode?: string
  sort?: number
  /** Of a points activity. */
  campaignRuleCode?: string
  menuBannerImg?: string
  pageTitle?: string
  headBannerImg?: string
  ruleText?: string
}

/** An offer of the store on whole orders. Amounts are fen. */
export interface StorePromotion extends CouponPromotion {
  /** "7" and "15" are for those who hold a coupon of the activities in `relativeValue`. */
  relativeType?: string
  relativeValue?: string
  /** With `discountRelFlag` 1 it brings a gift, one of `items`. */
  discountGuid?: string
  discountRelFlag?: number
  /** 2 takes an amount off, 3 a share. */
  discountType?: number
  couponTitleCn?: string
  /** From which amount it holds, and what it takes off. */
  satisfactionAmount?: number
  promotionValue?: number
  itemUnitDisAmount?: number
  /** What is still paid, as a fraction. */
  promotionPercent?: number
  items?: { linkId: string; price?: number; realPrice?: number; available?: number }[]
  useLimits?: string[]
  displayFilterRule?: unknown
}

export interface PromoData {
  noticeInfo?: { noticeList: Notice[] }
  bannerInfo?: { bannerList: MenuBanner[] }
  promotionInfo?: {
    promotions?: StorePromotion[]
    classes?: TableMenuClass[]
    menuMap?: Record<string, TableMenuItem>
  }
}

export interface UserData {
  vgoldInfo?: VGoldInfo
  primeInfo?: { primeInfos: CardOffer[] }
  couponCount?: number
}

/** What the store switches on and off. */
export interface MiscSwitches {
  configMap?: {
    /** In ms. */
    frontendRequestTimeout?: number
    menuUpdateInterval?: number
    /** `FrontendSettings` as JSON text. */
    frontendSettings?: string
    aIByStoreStatus?: string | number | boolean
  }
  /** The explanations and tips come with the notices. */
  miscMap?: {
    discount_explain_config?: { config?: ProductTip[] }
    tips_config?: { config?: ProductTip[] }
    menu_config?: { switch?: boolean; config?: MenuConfig }
    confirm_order_btn_config?: { btnTxtAfter?: string }
  }
}

export interface ProductTip {
  /** Link ids, joined by ",". */
  activeKey?: string
  content?: string
  title?: string
}

/** The yellow strip of the cart bar; "$m" and "$n" in its texts stand for numbers. */
export interface MenuConfig {
  yellowStripSwitch?: boolean
  mjTemplate1?: string
  mjTemplate2?: string
  mzTemplate1?: string
  mzTemplate2?: string
}

export interface FrontendSettings {
  mapMaxNumber?: number
  showCollectOrder?: boolean
  /** Guests may choose the membership card before they sign in. */
  showPrePrime?: boolean
}

interface OfOrderPage {
  storeCode?: string
  storecode?: string
  key?: string | number
  status?: string | number
}

export interface MiscCalls {
  queryNotices: Call<{ orderTime: number; textType: string }, { noticeList: Notice[] }>
  queryPromoData: Call<
    {
      orderTime: number
      textType: string
      queryType: number
      returnMenuType: number
      store?: TableStore
      fVersion: string
    },
    PromoData
  >
  queryUserData: Call<
    { promotionsCouponType: number; storeTypeCode?: string; operateType: number; value: number },
    UserData
  >
  querySwitches: Call<{ storeCode: string }, MiscSwitches>
  queryPromoDocByStore: Call<
    { documentType: number; orderTime: number },
    { promoDoc?: { documentContent?: string; fullImgUrl?: string } }
  >
  pointProgress: Call<OfOrderPage, PointProgress>
  superBanner: Call<OfOrderPage & { channelId?: string; appChannel?: string }, SuperBannerData>
  arrivalReminder: Call<ReminderRequest, { isSuccess: boolean; errorMessage?: string }>
  /** These two only for mini-programs, and not answered here. */
  getThirdUserInfo: Call<
    {
      aliPayEncrypteData: { authCode: string }
      wxEncryptedData: Record<'code' | 'encryptedData' | 'iv', string>
    },
    unknown
  >
  querySmallProgramMemberInfoNew: Call<
    { openId?: string; token: string; channelId: string },
    { code: number }
  >
}
