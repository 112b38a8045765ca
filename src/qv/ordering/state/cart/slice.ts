/** The server holds and prices the cart; this is its latest answer, sorted for the screens. */
import { createAction, createReducer } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { LabelMap } from '@/qv/ordering/state/menu/labels'
import type {
  AppendInfo,
  CartReply,
  CreateCartParams,
  PackingOffer,
  SubmitParams,
  WireCart,
} from '@/qv/ordering/wire/cart'
import type { CollectType } from '@/qv/ordering/wire/codes'
import type { SettleContent } from '@/qv/ordering/wire/content'
import type { WirePrimeCard } from '@/qv/ordering/wire/offers'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import type { CartLine } from './cartLine'
import type { CartClaimGroup } from './claimGroups'
import { type CartToConvert, type ConvertedCart, convertCart, formatPromotionItemsInfo } from './convertCart'
import { type CouponInfo, markCouponUsage } from './coupons'
import { formatOnSalePrimes, type PrimeCard } from './primeCards'
import {
  type CollectProducts,
  type GatheredItem,
  gatheredItems,
  itemsByCollectType,
  type SmartOrderProducts,
  type SmartOrderTip,
} from './smartOrder'
import { formatTradeUpItems, type TradeUpItem, type TradeUpOffer } from './tradeUp'
import type { VGoldInfo } from './vGold'

export interface CartInfo extends Omit<WireCart, 'totalDiscountInfo'> {
  orderItems: CartLine[]
  totalDiscountInfo: ConvertedCart['totalDiscountInfo']
}

interface PrimeInfo {
  /** The paid cards in the cart. */
  primeItems: CartLine[]
  onSalePrimes: PrimeCard[]
  /** The cards whose agreement the customer has accepted. */
  checkedServiceCardIds: string[]
  showPrimeButton?: boolean
  showPrimeButtonCardName?: string
  usePrimeCardName?: string
  recommendCard?: { cardId?: string }
}

interface Addition extends AppendInfo {
  /** Of the cart that was put aside for it; nothing when the visit has begun with the addition. */
  ownPlace?: CreateCartParams
}

/** Without a phone the address's or the member's is called. */
export type Particulars = Pick<SubmitParams, 'remark' | 'phone'>

/** -1 the customer must still say, 0 not wanted, 1 wanted. */
export type PackingChoice = -1 | 0 | 1

export interface CartState extends Pick<ConvertedCart, 'promotionItemsInfo'> {
  cartInfo: CartInfo | null
  /** The session that the cart came in; revisions count within one. */
  sessionId?: string
  /** The cart that has become an order. */
  orderedCartId?: string
  cartAmount: number
  foodInfo: Pick<ConvertedCart['foodInfo'], 'foodList' | 'promotionDesc'> & Partial<ConvertedCart['foodInfo']>
  couponInfo: CouponInfo
  claimActivityGroups: CartClaimGroup[]
  primeInfo: PrimeInfo
  vGoldInfo: VGoldInfo
  tradeUpInfo: { highestPromotionPrice: string; tradeUpItems: TradeUpItem[] }
  smartOrderInfo: {
    smartOrderItemsData: Partial<Record<CollectType, GatheredItem[]>>
    smartOrderTipArr: SmartOrderTip[]
  }
  saveCartData: SettleContent &
    Pick<CartReply, 'invalidItems' | 'promotionItems'> &
    Partial<Record<'tableware' | 'thermalBag', Partial<PackingOffer>>>
  appendInfo: Addition
  timeoutRewardInfo: { campaignName?: string; detailDescription?: string }
  keepTablewareValue?: PackingChoice
  thermalBagValue?: PackingChoice
  /** What the customer has written for the order that is to be placed. */
  particulars?: Particulars
  /** What was in use before the cart was refreshed; the coupon by the digest of its code. */
  selectedPromotion?: { activityId?: string; couponCode?: string; vGoldCode?: string }

  // Only callers outside read what follows.
  usedRewardPromotion?: ConvertedCart['usedRewardPromotion']
  collectionInfo: { collectOrderList: GatheredItem[] }
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    cart_data: CartState
  }
}

export const NO_APPEND: AppendInfo = { isAppend: false, isAppending: false }

const initialState: CartState = {
  cartInfo: null,
  cartAmount: 0,
  foodInfo: { foodList: [], promotionDesc: [] },
  promotionItemsInfo: formatPromotionItemsInfo([]),
  couponInfo: {
    coupons: [],
    bankCoupons: [],
    redPacketCoupons: [],
    vCertificateList: [],
    receiveCertificateList: [],
    showCouponTip: false,
  },
  claimActivityGroups: [],
  primeInfo: { primeItems: [], onSalePrimes: [], checkedServiceCardIds: [] },
  vGoldInfo: { vGoldList: [] },
  tradeUpInfo: { highestPromotionPrice: '0', tradeUpItems: [] },
  collectionInfo: { collectOrderList: [] },
  smartOrderInfo: { smartOrderItemsData: {}, smartOrderTipArr: [] },
  saveCartData: {},
  appendInfo: NO_APPEND,
  timeoutRewardInfo: {},
}

function applyCartInfo(state: CartState, given: CartToConvert): CartState {
  const { cart } = given
  const { orderItems, totalDiscountInfo, showCouponTip, primeItems, ...converted } = convertCart(given)
  const before = state.cartInfo?.id === cart.id ? state.cartInfo : undefined
  const isSameAddress = cart.address?.id === before?.address?.id
  const onSalePrimes = state.primeInfo.onSalePrimes.map((card) => ({
    ...card,
    isSelected: primeItems.some((line) => line.primeCardId === card.primeCardId),
  }))
  return {
    ...state,
    ...converted,
    cartInfo: {
      ...before,
      ...cart,
      address: isSameAddress && cart.address ? { ...before?.address, ...cart.address } : cart.address,
      // The service says these only while they hold.
      allowOrderAlone: cart.allowOrderAlone ?? '',
      emptyCartFreeDeliveryThreshold: cart.emptyCartFreeDeliveryThreshold,
      requiredClassId: cart.requiredClassId,
      orderItems,
      totalDiscountInfo,
    },
    couponInfo: { ...markCouponUsage(state.couponInfo, cart.usedCouponDetails), showCouponTip },
    primeInfo: { ...state.primeInfo, primeItems, onSalePrimes },
  }
}

type PrimeUpdate = Partial<Omit<PrimeInfo, 'onSalePrimes' | 'primeItems' | 'recommendCard'>> & {
  recommend?: PrimeInfo['recommendCard']
  onSalePrimes?: WirePrimeCard[]
}

function applyPrimeInfo(state: CartState, { onSalePrimes, recommend, ...update }: PrimeUpdate): CartState {
  const given = Object.entries({ ...update, recommendCard: recommend }).filter(
    ([, value]) => value !== undefined,
  )
  const primeInfo = { ...state.primeInfo, ...Object.fromEntries(given) }
  return {
    ...state,
    primeInfo: { ...primeInfo, ...(onSalePrimes && formatOnSalePrimes(onSalePrimes, primeInfo)) },
  }
}

function applyTradeUpInfo(state: CartState, offer: TradeUpOffer): CartState {
  const highestPromotionPrice = separatePrice(offer.highestPromotionPrice).price
  return { ...state, tradeUpInfo: { highestPromotionPrice, tradeUpItems: formatTradeUpItems(offer) } }
}

interface Collection {
  collectList: CollectProducts
  menuFilterLabelVoMap: LabelMap
}

function applyCollectionInfo(state: CartState, { collectList, menuFilterLabelVoMap }: Collection): CartState {
  return { ...state, collectionInfo: { collectOrderList: gatheredItems(collectList, menuFilterLabelVoMap) } }
}

type SmartOrderUpdate = SmartOrderProducts | { smartOrderTipArr: SmartOrderTip[] }

function applySmartOrderInfo(state: CartState, update: SmartOrderUpdate): CartState {
  const fields = 'smartOrderItems' in update ? { smartOrderItemsData: itemsByCollectType(update) } : update
  return { ...state, smartOrderInfo: { ...state.smartOrderInfo, ...fields } }
}

export const doResetCartData = createAction<void>('CART_DATA-RESET_CART_DATA')
export const doUpdateCartData = createAction<Partial<CartState>>('CART_DATA-UPDATE_CART_DATA')
export const doUpdateSaveCartData = createAction<CartState['saveCartData']>('CART_DATA-UPDATE_SAVE_CART_DATA')
export const doUpdateSelectedPromotion = createAction<CartState['selectedPromotion']>(
  'CART_DATA-UPDATE_CART_DISCOUNT_FROZE',
)
export const doUpdateCartInfo = createAction<CartToConvert>('CART_DATA-UPDATE_CART_INFO')
export const doUpdateCouponInfo = createAction<Partial<CouponInfo>>('CART_DATA-UPDATE_COUPON_INFO')
export const doUpdateVGoldInfo = createAction<VGoldInfo>('CART_DATA-UPDATE_V_GOLD_INFO')
export const doUpdateTradeUpInfo = createAction<TradeUpOffer>('CART_DATA-UPDATE_TRADE_UP_INFO')
export const doUpdatePrimeInfo = createAction<PrimeUpdate>('CART_DATA-UPDATE_PRIME_INFO')
export const doUpdateCollectionInfo = createAction<Collection>('CART_DATA-UPDATE_COLLECTION_INFO')
export const doUpdateAppendInfo = createAction<Addition>('CART_DATA-UPDATE_APPEND_INFO')
export const doUpdateSmartOrderInfo = createAction<SmartOrderUpdate>('CART_DATA-UPDATE_SMART_ORDER_INFO')
export const doUpdateTimeoutRewardInfo = createAction<CartState['timeoutRewardInfo']>(
  'CART_DATA-UPDATE_TIMEOUT_REWARD_INFO',
)

export const reducers = {
  cart_data: createReducer(initialState, (builder) =>
    builder
      .addCase(doResetCartData, () => initialState)
      .addCase(doUpdateCartData, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(doUpdateSaveCartData, (state, { payload }) => ({
        ...state,
        saveCartData: { ...state.saveCartData, ...payload },
      }))
      .addCase(doUpdateSelectedPromotion, (state, { payload }) => ({ ...state, selectedPromotion: payload }))
      .addCase(doUpdateCartInfo, (state, { payload }) =>
        payload.cart ? applyCartInfo(state, payload) : { ...state, ...payload },
      )
      .addCase(doUpdateCouponInfo, (state, { payload }) => ({
        ...state,
        couponInfo: { ...state.couponInfo, ...payload },
      }))
      .addCase(doUpdateVGoldInfo, (state, { payload }) => ({ ...state, vGoldInfo: payload }))
      .addCase(doUpdateTradeUpInfo, (state, { payload }) => applyTradeUpInfo(state, payload))
      .addCase(doUpdatePrimeInfo, (state, { payload }) => applyPrimeInfo(state, payload))
      .addCase(doUpdateCollectionInfo, (state, { payload }) => applyCollectionInfo(state, payload))
      .addCase(doUpdateAppendInfo, (state, { payload }) => ({ ...state, appendInfo: payload }))
      .addCase(doUpdateSmartOrderInfo, (state, { payload }) => applySmartOrderInfo(state, payload))
      .addCase(doUpdateTimeoutRewardInfo, (state, { payload }) => ({ ...state, timeoutRewardInfo: payload })),
  ),
}
store.injectReducer(reducers)

export const cartState = () => store.getState().cart_data
