import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import type { RetentionOffer } from '@/qv/common-components/advanced/red-packet-coupon-layer/offer'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { BaseSdk, tdEvent } from '@/qv/ordering/core/BaseSdk'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { isGroupBuying } from '@/qv/ordering/menu/portals'
import { trackClick } from '@/qv/ordering/menu/tracking'
import type { CartCoupon, CouponInfo } from '@/qv/ordering/state/cart/coupons'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'

const PARTNER_PORTAL =
  'qvapplinkurl://t1/QV_MUBE_WLMPROTAL/@/common/wlmProtal/home?tabbar=true&tabbarIndex=3&animation=none'

/** The one reason against a red packet that the customer can still do something about. */
const CART_TOO_SMALL = '434'
const MOST_OF_A_KIND = 3

const MONEY_OFF = 1

const asOffer = (coupon: CartCoupon): RetentionOffer => ({
  useRuleType: MONEY_OFF,
  ...coupon,
  salePrice: (coupon.salePrice ?? 0) / 100,
  isAppCoupon: coupon.extendValue?.AppCoupon?.toLowerCase() === 'yes',
})

/** What the customer would leave unused. */
export function getCouponCanUseList({
  redPacketCoupons,
  coupons,
}: Pick<CouponInfo, 'redPacketCoupons' | 'coupons'>) {
  const isWithinReach = ({ isAvailable, unUseReasonMap, preUse }: CartCoupon) =>
    !preUse && (isAvailable || Object.keys(unUseReasonMap ?? {}).join() === CART_TOO_SMALL)
  return [
    // An order takes one.
    ...(redPacketCoupons.some(({ usedCount }) => usedCount) ? [] : redPacketCoupons)
      .filter(isWithinReach)
      .slice(0, MOST_OF_A_KIND)
      .map((packet) => ({
        ...asOffer(packet),
        activityName: packet.expandFlag === 1 ? '膨胀神券' : '神券',
      })),
    ...coupons
      .filter(({ isAvailable, usedCount }) => isAvailable && !usedCount)
      .slice(0, MOST_OF_A_KIND)
      .map((coupon) => ({ ...asOffer(coupon), _isCommonCoupon: true })),
  ]
}

export const backOverEveryPage = () => nav.navigateBack({ delta: nav.getCurrentPages().length })

function onCheckCoupon({ couponCode, _isCommonCoupon }: RetentionOffer) {
  DataControl.getLayer('redPacketCouponLayer')?.closeAction?.()
  // The discount centre does not list red packets.
  if (!_isCommonCoupon) return void DataControl.getLayer('redPacketLayer')?.openAction()
  DataControl.getLayer('promotionCenterLayer')?.openAction({
    currentTab: 'certificate',
    isShowNotice: true,
    animation_play_state_couponCodes: couponCode ? [couponCode] : [],
  })
}

function exit() {
  tdEvent('menuconfirmexit_confirm_click')
  trackClick('menuconfirmexit_confirm')
  const isFromPartner =
    DataControl.getValue('redirectBackUrl') === 'WLM_PORTAL' ||
    DataControl.getValue('portalSource') === 'wlmqv'
  if (!isFromPartner) return void nav.leave()
  void nav.navigateWithAction({ url: PARTNER_PORTAL })
  setTimeout(() => nav.close(), 1000)
}

function stay() {
  tdEvent('menuconfirmexit_cancel_click')
  trackClick('menuconfirmexit_cancel')
}

function confirmExit() {
  tdEvent('menu_back_click')
  trackClick('menu_back')
  const primary = ThemeColorManager.getPrimaryColor()
  void DataControl.openTipLayer({
    titleArr: [`您确定要退出${DataControl.isDeliveryBrand() ? '外送' : '外带'}点餐吗？`],
    btnArr: [
      { text: '退出', handler: exit, containerStyleInfo: { backgroundColor: colors.surface } },
      {
        text: '手滑了',
        handler: stay,
        styleInfo: { color: colors.surface },
        containerStyleInfo: { backgroundColor: primary },
      },
    ],
    isOfPage: true,
    withOutLayer: exit,
  })
  tdEvent('menuconfirmexit_page_load')
  BaseSdk.onEvent('menuconfirmexit_page', { eventType: 'onPageEvent' })
}

/** The back arrow and the phone's back key. */
export function onBackPress() {
  const state = menuState().menuStateType
  if (state !== MENU_TYPE_STATE.NORMAL && state !== MENU_TYPE_STATE.LOADING) tdEvent('abnormal_back_click')
  if (isGroupBuying() || DataControl.isEnterprise()) return void nav.navigateBack()
  if (DataControl.isOrderSecretary()) return void backOverEveryPage()

  const redPacketList = getCouponCanUseList(cartState().couponInfo)
  const retention = DataControl.getLayer('redPacketCouponLayer')
  if (redPacketList.length === 0 || !retention) return confirmExit()
  const fVersion = DataControl.getFVersion()
  retention.openAction({ isShowRedPacketLayerSwitch: true, fVersion, redPacketList, onCheckCoupon })
}
