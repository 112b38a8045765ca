import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { SAFE_BOTTOM_HEIGHT, WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { MenuState } from '@/qv/ordering/state/menu/slice'

/** In design units. */
export const ELEMENT_HEIGHTS = { CART: 124, YELLOW_TIP: 56, YELLOW_TIP_TWO: 96 } as const

export function yellowTipHeight(info: MenuState['promotionShowTipInfo']): number {
  if (!info?.tip) return 0
  return info.tipList?.length === 1 ? ELEMENT_HEIGHTS.YELLOW_TIP : ELEMENT_HEIGHTS.YELLOW_TIP_TWO
}

/** Of the bar and its yellow tip, in design units. */
export const useCartBottomHeight = () =>
  ELEMENT_HEIGHTS.CART + useAppSelector((state) => yellowTipHeight(state.menu_data.promotionShowTipInfo))

/** How much of a page's lower end the cart box covers, in screen points. */
export const useShopCartHeight = () => rpx(useCartBottomHeight()) + SAFE_BOTTOM_HEIGHT

/** Where an added product flies to: the cart picture, which stands behind the entry to the coupons. */
export function cartFlyTarget() {
  const entryWidth = DataControl.getValue('couponCenterWidth')
  return {
    x: (entryWidth ? entryWidth + rpx(67) : rpx(210)) - rpx(15),
    y: WINDOW_HEIGHT - rpx(150) - (SAFE_BOTTOM_HEIGHT ? 30 : 0),
  }
}
