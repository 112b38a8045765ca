import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type { CreateCartParams } from '@/qv/ordering/wire/cart'
import type { SaleMode } from '@/qv/ordering/wire/codes'
import type { PageType } from './constants'

/** What a link or a page was opened with. */
export type EntryParams = Record<string, unknown>

interface InitParams {
  lat?: number | string
  lon?: number | string
  addressId?: string
  sceneType?: string
  refuseLocationFlag?: string | boolean
  sourcetype?: string
  storecode?: string
  naviSource?: string
}

interface CertificateConfig {
  name?: string
  max_number?: number
}

/** The flow's values that no screen draws, by key. A feature above the core declares its own keys into it. */
export interface FlowValues {
  // How the customer came in
  URL_ENTRY_PARAMS: EntryParams
  /** What the company pages add to the menu's start parameters. */
  routerParams: EntryParams
  initParams: InitParams
  portalType: string
  portalSource: string
  /** The entry's source, before a drawn coupon added its own. */
  originPortalSource: string
  /** Goes before the portal's. */
  channelId: string
  saleMode: SaleMode
  /** Carry-out needs no login. */
  switchNonMember: boolean
  redirectBackUrl: string
  isFromOldMenu: boolean
  /** The prompt to become a member needs no showing. */
  registered: boolean
  _lbsInitLatLon: { latitude: number; longitude: number }
  includeStypes: string
  retentionAddressId: string
  productFromPrime: {
    primeSource?: string
    portalLat?: number | string
    portalLon?: number | string
    primeStoreCode?: string
  }
  breakfastCartParams: { sceneType?: string; booking?: string; [param: string]: unknown }
  /** Of an address with two stores: 1 the ordinary one, 2 the ZAP store. */
  addressStoreType: number
  storeListPageFrom: string
  /** The customer was sent to the phone's settings to allow the position. */
  isInLocationSettings: boolean

  // What the entry asks for; the menu does each once and then sets it to null
  appendOrderParams: EntryParams | null
  orderHistoryId: string | null
  enterpriseBuyAgain: EntryParams | null
  url_includes_linkId: string | null
  url_includes_animation: string | null
  couponParams: EntryParams | null
  couponCodeFromParams: string | null
  couponCodeFromApp: string | null
  activityIdFromParams: string | null
  split_flow_coupon_list: { couponCode: string }[] | null
  drawingCouponParams: EntryParams | null

  // The client and its server
  clientVersion: string
  httpRequestEnvironment: string
  deviceInfo: object

  // Menu and cart
  canRememberShopCartProduct: boolean
  menuMealMethod: { packType?: string; isChangeAddress?: boolean; isCallCreateApi?: boolean }
  /** The settlement page is open, so a new cart is to tell what has changed. */
  settlementChangeCheck: boolean
  /** An order has left since the menu last asked for its offers. */
  hasOrdered: boolean
  initialCmsPromise: Promise<unknown>
  /** Settles when `selfStoreAB` is known. */
  selfStoreAbPromise: Promise<unknown>
  /** [-1] for none. */
  filterSelectedIds: (number | string)[]
  drawingTopClass: string | number | null
  menu_list_load_status: string
  newRetailProductList: string[]
  newRetailPromptedList: string[]
  lastGetSceneMenuByStoreResponse: unknown
  lastGetSpecialBannerResponse: unknown
  lastCollectOrderDataResponse: unknown
  poiIdMap: Record<string, string>
  isUsedBankCoupon: boolean
  couponCenterWidth: number

  // Content settings and experiments
  coupon_configs: { v_certificate?: CertificateConfig; receive_certificate?: CertificateConfig }
  discountLabelLimit: number
  meal_label_hide_condition: number
  menuFilterAb: boolean
  primaryCategoryStyleAB: string
  tierUpgradeOrRetainAB: boolean
  tierUpgradeOrRetainABVersion: string
  benefitAB: boolean
  rewardPointsAB: boolean

  // Company orders
  ENTERPRISE_CREATE_CART_PARAMS: CreateCartParams
  CURRENT_ADDRESS_FOR_ENTERPRISE_CREATE: Partial<DeliveryAddress>
  ENTERPRISE_SELECTED_INFO: { enterpriseCode?: string; enterpriseName?: string; isCommunity?: boolean }
  CURRENT_ENTERPRISE_STORE: NearestStore
}

export type ProductLayerPrefix =
  'COMBO_VIEW_IN_' | 'SINGLE_DETAIL_IN_' | 'SUPER_GROUP_IN_' | 'GROUP_DETAIL_IN_'

/** What most of the named layers offer. */
export interface Layer<Options = object> {
  openAction(options?: Options): unknown
  closeAction?(): void
  isVisible?(): boolean
}

/**
 * The layers that a page has mounted, by the name under which others reach them. A feature above the core declares
 * its own into it, as it does with the flow's values.
 */
export interface NamedLayers extends Record<`${ProductLayerPrefix}${PageType}`, object> {
  shoppingCartLayer: Layer
  findShoppingCartLayer: Layer
  promotionCenterLayer: Layer
  smartOrderLayer: Layer
  settlementSmartOrderLayer: Layer
  redPacketLayer: Layer
  settlementRedPacketLayer: Layer
  promotionInfoLayer: Layer
  findPromotionInfoLayer: Layer
  couponSoldOutRef: Layer
  findCouponSoldOutRef: Layer
  packageFeeLayer: Layer
  findPackageFeeLayer: Layer
  mealMethodLayer: Layer
  menuTitleComponent: Layer
  menuPointsActivityLayer: Layer
  redPacketCouponLayer: Layer
  logout_continer_modal_tip: Layer
  shoppingCartSelectedLayer: Layer<{ linkIds?: string[]; couponCodes?: string[] | false }>
}

export type LayerName = keyof NamedLayers
