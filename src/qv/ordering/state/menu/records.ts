import type { MenuSection, MenuSectionItem } from '@/qv/common-components/menu-list/menuSection'
import type { ProductType } from '@/qv/ordering/wire/codes'
import type { WireProduct } from '@/qv/ordering/wire/menu'
import type { PriceInfo } from '@/qv/ordering-shared/priceCalculation'

type Sent = Omit<WireProduct, 'price' | 'orgPrice' | 'priceSale'>

/** A product of the menu, the search or a list of suggestions: as it was sent, and as a card draws it. */
export interface MenuItem extends Sent, Omit<MenuSectionItem, keyof Sent> {
  productItemType?: ProductType
  showPriceInfo: PriceInfo
  menuPriceInfo?: PriceInfo
  showOriginPriceInfo?: PriceInfo
  priceSale?: string
  primeCardId?: string
  promotionClass?: string
  /** As the product was sent with them; they show while the menu's labels have nothing in their place. */
  ownLabels?: Pick<WireProduct, 'promotionTip' | 'lightningTake'>
  /** The tags of the filter bar that it belongs to. Without the list it is shown under every tag. */
  gFilter?: string[]
}

export interface ClassPicture {
  classId: string
  type: number
  imageUrl: string
  titleText?: string
  relationType: number
  linkedClassId: string
  linkedUrl?: string
}

export interface MenuClass extends MenuSection<MenuItem> {
  nameCn: string
  keyIndex?: string
  promotionClass?: string
  /** All that is for sale, folded away or not; `data` is made of it and the sold-out products. */
  menuOriginList: MenuItem[]
  disabledMenuList: MenuItem[]
  menuCollapseCount?: number
  /** The option class of the product pages that this class's crust filter chooses in. */
  filterClassId?: string
  tipInfo?: ClassPicture
  bannerArr?: ClassPicture[]
}

/** A picture, a points activity or a coupon at the top of the menu. */
export interface MenuBanner {
  titleCn?: string
  descCn?: string
  futureImgUrl?: string
  relationType?: number
  linkedClassId?: string
  linkedUrl?: string

  isPointsActivity?: boolean
  pageTitle?: string
  campaignRuleCode?: string
  menuBannerImg?: string
  headBannerImg?: string
  ruleText?: string

  isCoupon?: boolean
  couponBannerType?: 'prepaid' | 'claim'
  activityId?: string
  couponActivityId?: string
  couponCode?: string
  displayCode?: string
  activityName?: string
  icon?: string
  salesChannelName?: string
  usedCount?: number
  extendValue?: Record<string, string | undefined>
  isCouponPackage?: boolean
  pendingCount?: number
  bundleCode?: string
  bundleName?: string
  bundleIcon?: string
  claimActivityKey?: string
}
