import { useMemo } from 'react'
import { useLatest } from '@/platform/useLatest'
import { couponLabelOf, pageTypeOf } from '@/qv/common-components/business/coupon-list/listedCoupon'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import type { Screen } from '@/qv/ordering/core/constants'
import { brandOfFlow } from '@/qv/ordering/services/foodPages'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { CLAIM_GROUP_TYPE, getClaimActivityGroup } from '@/qv/ordering-shared/claimActivities'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { onCouponSelect } from './couponService'
import { trackClick } from './tracking'

/** For V-gold it is the one item, under a key of its own. */
export const goldKeyOf = (activityKey: string, displayCode?: string) => `${activityKey}:${displayCode}`

/** A free coupon comes with its whole package; one that costs V-gold comes alone. */
function claimOf({ displayGroupType = '', displayCode }: CartCoupon) {
  const group = getClaimActivityGroup(cartState().claimActivityGroups, displayGroupType)
  const isTapped = (item: { displayCode?: string }) => item.displayCode === displayCode
  const activity = group?.activities.find(({ pendingItems }) => pendingItems.some(isTapped))
  if (!group || !activity) return undefined
  if (displayGroupType !== CLAIM_GROUP_TYPE.GOLD) return { group, activities: [activity] }
  const activityKey = goldKeyOf(activity.activityKey, displayCode)
  const pendingItems = activity.pendingItems.filter(isTapped)
  return { group, activities: [{ ...activity, activityKey, pendingItems, pendingCount: 1 }] }
}

interface Centre {
  claimActivities(claim: NonNullable<ReturnType<typeof claimOf>>): unknown
  screen: Screen
  /** The title of the tab in view. */
  tab: string
  certificate_type?: string
  showRules(coupon: CartCoupon): void
}

/** What the cards' taps do. They never change, so that a card is drawn again only for its own sake. */
export function useCouponTaps(given: Centre) {
  const centre = useLatest(given)
  return useMemo(() => {
    function select(product: CartCoupon, apply: boolean) {
      const { screen, certificate_type } = centre.current
      void onCouponSelect({ product, apply, screen, certificate_type })
    }

    function claim(offer: CartCoupon) {
      const coupon = couponLabelOf(offer)
      if (offer.exchange_statu_name === '去兑换')
        trackClick('discountcenter_exchange', { coupon }, offer.couponCode)
      if (offer.exchange_statu_name === '领券')
        trackClick('discountcenter_receivecoupons', { coupon }, 'default')
      const wanted = claimOf(offer)
      if (offer.disable) toastInMiddle('V金不足，暂时无法兑换')
      else if (wanted) void centre.current.claimActivities(wanted)
    }

    return {
      onSelect(coupon: CartCoupon, apply: boolean) {
        if (coupon.displayGroupType && !coupon.issueTime) return claim(coupon)
        if (apply)
          trackClick(
            'discountcenter_useimmediately',
            { tab: centre.current.tab, coupon: couponLabelOf(coupon) },
            'default',
          )
        select(coupon, apply)
      },
      onPlus: (coupon: CartCoupon) => select(coupon, true),
      onMinus: (coupon: CartCoupon) => select(coupon, false),
      onShowDetail(coupon: CartCoupon) {
        trackClick(
          'discountcenter_rule',
          { tab: centre.current.tab, coupon: couponLabelOf(coupon) },
          coupon.couponCode,
        )
        TDController.onEvent('discountcenter_usagerules_click', brandOfFlow(), {
          pagetype: pageTypeOf(centre.current.screen),
        })
        centre.current.showRules(coupon)
      },
    }
  }, [])
}
