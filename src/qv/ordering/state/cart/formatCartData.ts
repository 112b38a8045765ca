import type { Dispatch, Thunk } from '@/common/base-core/store/store'
import { seeChanges } from '@/common/network/changeNumbers'
import { orderingToast } from '@/qv/ordering/core/toastService'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { formatRewardPromotionInfo } from '@/qv/ordering/state/menu/rewardPromotions'
import {
  calculationPriceAndProductCount,
  doUpdateMenuData,
  menuState,
  updateRewardPromotion,
} from '@/qv/ordering/state/menu/slice'
import { updatePrepareTime } from '@/qv/ordering/state/store/slice'
import type { CartReply, WireCart, WireCartLine } from '@/qv/ordering/wire/cart'
import { LIGHT_TAKE_TYPE, PAYLOAD_TYPE_NO, PROMOTION_TYPE_NO, SALE_MODE } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { completeLine, promotionOf } from './cartLine'
import { dealCouponBanner } from './couponBanner'
import { isGone, isInvalidFor, openInvalidModal } from './invalidItems'
import { refreshOffers, renewMenu } from './laterSteps'
import { areChangesPending } from './pendingChanges'
import { rememberCart } from './rememberedCart'
import {
  type CartInfo,
  cartState,
  doUpdateCartData,
  doUpdateCartInfo,
  doUpdatePrimeInfo,
  doUpdateSaveCartData,
  doUpdateTradeUpInfo,
} from './slice'
import { trackTierUpgradeOrRetainExposure } from './tierTip'

export interface CartUpdate extends CartReply {
  /** A cart that was just made does not replace the remembered lines. */
  cart?: WireCart & { isInitial?: boolean }
  /** The caller tells the customer of invalid lines itself. */
  unDealInvalid?: boolean
  dealInvalidNavBack?: boolean
  /** The caller says when the food will be there, once the new place is shown. */
  keepsTime?: boolean
  /** The counts on the menu stay as they are. */
  keepsCounts?: boolean
}

/** Replies may overtake each other on their way. */
function isOlderCart({ revision }: WireCart): boolean {
  const { cartInfo, sessionId } = cartState()
  return cartInfo !== null && sessionId === initialData().sessionId && revision < cartInfo.revision
}

function isSpecialOffer(line: WireCartLine): boolean {
  const { payload } = promotionOf(line)
  return (
    (line.promotionType === PROMOTION_TYPE_NO.ONE && !line.promotionCode?.startsWith('H')) ||
    line.allowDiscount === 0 ||
    payload === PAYLOAD_TYPE_NO.PRIME_PROMOTION ||
    payload === PAYLOAD_TYPE_NO.PRIME_PROMOTION_
  )
}

function checkDiscountSharing(before: CartInfo | null, cart: WireCart) {
  const losesThreshold = (each: CartInfo | WireCart | null) =>
    each?.allowDiscountSharing === '0' && each.items.some(isSpecialOffer)
  if (cart.orderType === SALE_MODE.DELIVERY && losesThreshold(cart) && !losesThreshold(before))
    orderingToast({ message: '选购特惠商品后\n不可再享整单满减优惠', isMubeToast: true })
}

function checkQuickPickUp(before: CartInfo | null, cart: WireCart) {
  const wasQuick = before?.orderExtraInfo?.lightTakeType === LIGHT_TAKE_TYPE.LT_REWARD
  if (wasQuick && cart.orderExtraInfo?.lightTakeType === LIGHT_TAKE_TYPE.BO_UN_LT)
    toastInMiddle('因餐品较多，取餐时间略有调整')
}

function dispatchBesideCart(dispatch: Dispatch, cart: WireCart, reply: CartReply) {
  const { invalidItems = [], promotionItems, tableware, thermosBag } = reply
  dispatch(
    doUpdateCartData({ cartAmount: reply.cartAmount ?? cart.total, sessionId: initialData().sessionId }),
  )
  dispatch(updateRewardPromotion(formatRewardPromotionInfo(reply.rewardPromotionVO)))
  dispatch(
    doUpdateSaveCartData({
      invalidItems,
      promotionItems,
      ...(tableware && { tableware }),
      ...(thermosBag && { thermalBag: thermosBag }),
    }),
  )
}

/** The lines, what is offered with them and, unless told not to, the counts on the menu. */
export const dispatchCartInfo =
  ({ cart, cartAmount, ...offers }: CartReply & { cart: WireCart }, recalculates = true): Thunk<void> =>
  (dispatch) => {
    const { promotionItems, conflictDetail, highestPromotionPrice } = offers
    const { prime, menuPriceSwitch = '' } = cart
    dispatch(doUpdateCartInfo({ cart, rewardPromotionInfo: menuState().rewardPromotionInfo }))
    if (promotionItems) {
      const offer = { promotionItems, conflictDetail, highestPromotionPrice, menuPriceSwitch }
      dispatch(doUpdateTradeUpInfo({ ...offer, cartItems: cart.items }))
    }
    dispatch(
      doUpdatePrimeInfo({
        usePrimeCardName: prime?.usedPrimeCardName,
        showPrimeButton: prime?.showPrimeButton,
        showPrimeButtonCardName: prime?.showPrimeButtonCardName,
        recommend: prime?.recommend ?? {},
      }),
    )
    if (recalculates) dispatch(calculationPriceAndProductCount({ cart, cartAmount }))
  }

/** Every cart that the server sends goes through here, to wherever it shows. */
export const formatCartData =
  (reply: CartUpdate): Thunk<void> =>
  (dispatch) => {
    seeChanges(reply.cart?.changes)
    if (reply.cart && !isOlderCart(reply.cart)) {
      const { isInitial, items = [], usedCouponDetails = [], orderType, ...fields } = reply.cart
      const cart = {
        ...fields,
        items: items.map(completeLine),
        usedCouponDetails,
        orderType: orderType ?? SALE_MODE.DELIVERY,
      }
      const { cartInfo: before, appendInfo } = cartState()
      trackTierUpgradeOrRetainExposure(cart)
      dispatchBesideCart(dispatch, cart, reply)
      if (!reply.keepsTime) dispatch(updatePrepareTime(cart))
      dispatch(dispatchCartInfo({ ...reply, cart }, !reply.keepsCounts && !areChangesPending()))
      // What is added to a placed order is not the cart to come back to.
      if (!isInitial && !appendInfo.isAppending) rememberCart(cart)
      checkDiscountSharing(before, cart)
      checkQuickPickUp(before, cart)
      const swiperBannerList = dealCouponBanner(menuState().swiperBannerList, cart.usedCouponDetails)
      if (swiperBannerList) dispatch(doUpdateMenuData({ swiperBannerList }))
    }

    const lostCoupons = reply.invalidItems?.filter(isInvalidFor('VIP_COUPON_CODE')) ?? []
    if (lostCoupons.length) {
      toastInMiddle(lostCoupons.map(({ desc }) => desc).join(','))
      void refreshOffers({}, { loading: false })
    }
    if (!reply.unDealInvalid && reply.invalidItems?.some(isGone)) renewMenu()
    if (!reply.unDealInvalid) openInvalidModal(reply.invalidItems, undefined, reply.dealInvalidNavBack)
  }

/** For a cart that was just made. */
export const asInitial = (reply: CartReply): CartUpdate => ({
  ...reply,
  cart: reply.cart && { ...reply.cart, isInitial: true },
})
