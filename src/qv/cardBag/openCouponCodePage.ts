import { nav } from '@/common/base-core/nav'
import { eventCenter } from '@/platform/events'
import type { WalletCoupon } from './walletCoupon'
import { dispatch_setCurrentCouponInfo } from './walletService'

const GUARD = 800

interface Opening {
  couponInfo: WalletCoupon
  /** When a page was opened last; cards that share it open one page for a double tap. */
  timeRef: { current: number }
}

/** Shows a coupon's codes. The wallet is found as it was left. */
export function openCouponCodePage({ couponInfo, timeRef }: Opening) {
  const now = Date.now()
  if (now - timeRef.current < GUARD) return
  timeRef.current = now
  dispatch_setCurrentCouponInfo(couponInfo)
  eventCenter.trigger('CARD_BAG_SKIP_NEXT_DID_SHOW_SET_STATE')
  void nav.navigateTo('@/qv/cardBag/codepage')
}
