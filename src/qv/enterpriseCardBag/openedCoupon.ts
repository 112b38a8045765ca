import { nav } from '@/common/base-core/nav'
import { CARD_BAG_DETAIL } from './pageNames'
import type { EnterpriseCoupon, TabItem } from './wire'

interface OpenedCoupon {
  coupon: EnterpriseCoupon
  tab: TabItem
}

let opened: OpenedCoupon | undefined

/** The one whose page was opened last. A code has no business in the page's address. */
export const openedCoupon = () => opened

export function openCoupon(coupon: EnterpriseCoupon, tab: TabItem) {
  opened = { coupon, tab }
  return nav.navigateTo(CARD_BAG_DETAIL)
}
