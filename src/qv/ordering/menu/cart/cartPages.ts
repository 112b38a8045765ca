import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { CentreOptions } from '@/qv/ordering/discount/parts/PromotionCenter'

/** Each page that has a cart box registers its layers under names of its own. */
export const CART_PAGES = {
  menu: {
    pageType: 'menu',
    cart: 'shoppingCartLayer',
    discounts: 'promotionInfoLayer',
    packing: 'packageFeeLayer',
  },
  find: {
    pageType: 'searchresult',
    cart: 'findShoppingCartLayer',
    discounts: 'findPromotionInfoLayer',
    packing: 'findPackageFeeLayer',
  },
} as const

export type CartPage = keyof typeof CART_PAGES

/** For what only the menu has: its classes. */
export async function backToMenu(from: CartPage) {
  if (from !== 'menu') await DataControl.navigateBackToPage(ORDERING_PAGES.MENU)
}

/** Without a tab the centre chooses its own. */
export function openCouponCenter(currentTab?: string, more?: CentreOptions) {
  DataControl.getLayer('promotionCenterLayer')?.openAction({ ...more, currentTab, isShowNotice: true })
}
