/** What the brand's editors set for the ordering screens. Every field may be missing. */

/** Store types that share a tab in the lists of stores. */
export interface StoreFamily {
  /** Codes with commas between them. */
  storeTypes: string
  storeType: number | string
  category?: string
  text?: string
  tabIcon?: string
  sort?: number
}

export interface StoreTypeLook {
  storeType: string[]
  title?: string
  logo_img?: string
}

interface ColorRule {
  color1: string
  /** "ALL" is every type. */
  storeType: string[]
}

/** Under the key "qvInitialData". */
export interface InitialContent {
  /** Prefixes of picture paths. */
  imageHostUrl?: string
  imageExtraPath?: string
  packTypeStoreTypes?: (string | { storeType: string; switch?: boolean })[]
  packingFeeConfigByStoreType?: Record<string, { packingFeeDesc?: string }>
  /** Which classes of the menu are shown on the card of a store of each type; only the service reads it. */
  selfStoreConfig?: object
  newStoreTypeNameList?: StoreFamily[]
  newStoreConfig?: StoreTypeLook[]
  /** The label beside a store's name, and the types that get none; types have commas between them. */
  storeTypeLabelConfig?: { storeType: string; isNewStore?: boolean; storeLabel?: string }[]
  hideStoreLabelType?: string
  brandColorConfig?: ColorRule[]
  menuOrderConfig?: ColorRule[]
  appearanceConfigDC?: { appearance_config_dc?: Record<string, unknown>[] }
  primeCardChangeToast?: string
  /** The size is offered before the crust. */
  cakeBaseSizeOrder?: boolean
  combo_ingredient_tips?: string
  qvsharetitle?: string
  qvshareimage?: string
  appCouponTag?: string
  /** The pictures of the badge for members' prices. */
  appVipX?: object
  discountLabelLimit?: string
  meal_label_hide_condition?: string
  coupon_configs?: Partial<
    Record<'v_certificate' | 'receive_certificate', { name: string; max_number: number }>
  >
}

export interface SettleContent {
  orderRemarkConfig?: { hiddenRemark?: string; maxLength?: number; tags?: string[] }
  invoiceRemark?: string
  useJumpCouponSwitch?: boolean
  noTouchDeliveryConfig?: {
    noTouchSwitch?: string
    forceCity?: boolean
    forceRemark?: string
    forceTitle?: string
    forceTip?: string
    notForceTitle?: string
    notForceTip?: string
  }
}

export interface AppendContent {
  /** "0" all stores, "1" those in `storeCodes`, anything else none. */
  storeSwitch?: string
  storeCodes?: string
  /** For how long after an order more can be added, and the rules for that. */
  addMinutes?: number
  addRuler?: string
}

/** A record by its key; each lies in a list of which the first entry counts. */
export interface ContentRecords {
  qvInitialData?: InitialContent[]
  qvDeliverySettleData?: SettleContent[]
  qvTakeoutSettleData?: SettleContent[]
  qvAppendOrderData?: AppendContent[]
}
