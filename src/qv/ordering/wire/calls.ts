import type { StoreRecord } from '@/qv/stores/core/wire'
import type {
  CartReply,
  ConfirmCartParams,
  CreateCartParams,
  DiscountTip,
  RememberedLine,
  StoreNamed,
  SubmitParams,
  SubmitReply,
  TradeUpPromotion,
} from './cart'
import type { CollectType } from './codes'
import type { ContentRecords } from './content'
import type {
  ClassBanner,
  MenuLabelReply,
  MenuReply,
  NoticeReply,
  Recommendation,
  SearchReply,
  WireMenuClass,
  WireProduct,
} from './menu'
import type { DeliveryPlace, LoginData, StartParams, StartReply } from './start'

export interface OrderingReply<Data = unknown> {
  /** 0 is success; negative codes are the request layer's. */
  code: number
  msg?: string
  data?: Data
  traceId?: string
  webId?: string
  eventId?: string
  /** The server's clock. */
  syncTime?: number
  env?: string
  errorData?: { errorLogin?: { code: number } }
}

export interface Call<Params, Reply> {
  params: Params
  reply: Reply
}

export type NoParams = Record<never, never>

/** A question about the menu: that of the session's cart, unless it names a store and a time. */
export interface MenuParams {
  store?: StoreNamed
  timeA?: number
  userId?: string
}

/**
 * The ordering service's calls by their paths, all of them POST. A feature with calls of its own adds them to
 * this interface beside its own records. Every call also carries `sessionId` and `token`, and a change of the cart or
 * of V-gold its `requestId`: however often that comes, the change is made once.
 */
export interface OrderingCalls {
  '/api/v2/init/session': Call<NoParams, { sessionId: string; dataLogin?: LoginData }>
  '/api/v2/init/login': Call<NoParams, LoginData>
  '/api/v2/init/openId': Call<{ token?: string }, { openId: string }>
  '/api/v2/init/serverTime': Call<NoParams, { syncTime: number }>
  '/api/v2/init/lbsStore': Call<
    { addressId?: string; mylng: string; mylat: string; includeStypes?: string },
    DeliveryPlace
  >
  /** The two combined calls open a session when the caller has none that holds, and name it in their reply. */
  '/api/v2/init/combine/delivery': Call<StartParams, StartReply & { sessionId: string }>
  '/api/v2/init/combine/preorder': Call<StartParams, StartReply & { sessionId: string }>
  '/api/v2/init/subBrand': Call<{ token?: string; gbCityCode: string }, { subbrand: string[] }>
  /** `key` is "qvInitialData", "qvSettleData" (both records of the settlement page) or "qvAppendOrderData". */
  '/api/v2/cms/query': Call<{ key: string; gbCityCode?: string; storeCode?: string }, ContentRecords>

  '/api/v2/menu/list': Call<
    MenuParams & { newFilterLabelFlag?: boolean; cartItems?: RememberedLine[] },
    MenuReply
  >
  '/api/v2/menu/labelFilter': Call<MenuParams, MenuLabelReply>
  '/api/v2/menu/specialBanner': Call<MenuParams, ClassBanner[]>
  /** What the member has bought before, as one class; none for a guest. */
  '/api/v2/menu/guessYouLike': Call<MenuParams, { menuData: WireMenuClass[] }>
  '/api/v2/menu/notice': Call<MenuParams, NoticeReply>
  '/api/v2/menu/wordLinks': Call<MenuParams, { placeholder: string; words: string[] }>
  '/api/v2/menu/search': Call<MenuParams & { keyWord: string }, SearchReply>
  /** What goes well with a product that was just added. */
  '/api/v2/menu/recommend': Call<MenuParams & { linkId: string }, Recommendation[]>

  '/api/v2/cart/create': Call<CreateCartParams, CartReply>
  '/api/v2/enterprise/create': Call<CreateCartParams, CartReply>
  '/api/v2/cart/reCreate': Call<CreateCartParams, CartReply>
  /** Changes the cart, or only checks and prices it again. */
  '/api/v2/cart/confirm': Call<ConfirmCartParams, CartReply>
  '/api/v2/cart/refresh': Call<
    { clearVgoldAndBankCoupon?: boolean },
    CartReply & {
      redItem?: { couponCode: string; promotionExtraInfo?: string }
      usedVGoldCode?: string
      vGoldItem?: object
    }
  >
  '/api/v2/cart/createByQr': Call<
    {
      storeCode: string
      packType: number
      bookingDate?: number
      mylat?: number | string
      mylng?: number | string
      saleTableId?: string
      saleTerminalId?: string
      locationId?: string
    },
    CartReply & { validStore?: StoreRecord; validStoreParent?: StoreRecord }
  >
  /** Puts an earlier order's dishes into the session's cart; without one, into a new cart at that order's place. */
  '/api/v2/cart/buyAgain': Call<{ orderId: string }, CartReply>
  /** Whether the named order, or the member's newest, can still be added to. */
  '/api/v2/cart/queryCanAppend': Call<{ orderId?: string; includeStypes?: string }, CartReply>
  /** An empty cart with the order's store and address, without delivery fee and minimum. */
  '/api/v2/cart/createAppend': Call<{ orderId: string }, CartReply>
  '/api/v2/cart/smartTips': Call<{ scene: number; redEnvelopeCouponInfos?: object[] }, DiscountTip[]>
  /** Small things that fill the gap to a threshold. */
  '/api/v2/cart/collectProducts': Call<
    MenuParams & {
      collectType: CollectType[]
      collectItems: { collectType: CollectType; price: number }[]
      promotionItems?: TradeUpPromotion[]
    },
    (WireProduct & { collectType: CollectType[]; promotionCode?: string })[]
  >
  '/api/v2/cart/timeoutReward': Call<
    { orderId?: string; storeCode?: string; storeType?: string; timeoutType?: string },
    { textMessage: string; detailDescription: string }[]
  >
  '/api/v2/order/submit': Call<SubmitParams, SubmitReply>
}

export type OrderingPath = keyof OrderingCalls
export type ParamsOf<Path extends OrderingPath> = OrderingCalls[Path]['params']
export type DataOf<Path extends OrderingPath> = OrderingCalls[Path]['reply']
