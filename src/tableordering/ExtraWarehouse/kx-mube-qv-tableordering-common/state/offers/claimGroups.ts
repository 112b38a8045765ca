import { frontendSettings } from '@table/state/misc/slice'
import { store } from '@/common/base-core/store/store'
import {
  CLAIM_GROUP_TYPE,
  flattenClaimActivityCoupons,
  getClaimActivityGroup,
} from '@/qv/ordering-shared/claimActivities'
import { type ScanGroup, scanClaimGroups } from './claimView'
import { couponActions, couponState, type ScanClaimGroup } from './couponSlice'

const USUAL_LIMIT = 3

function groupFor(groups: ScanGroup[], type: string): ScanClaimGroup {
  const group = getClaimActivityGroup(groups, type)
  return group ? { ...group, couponViewModels: flattenClaimActivityCoupons(group) } : {}
}

/**
 * Shows what can be claimed together with what the order uses of it. The two are answered by questions of their own,
 * in any order, so whichever answer comes calls this.
 */
export function showClaimGroups(groups = couponState().claimGroups) {
  if (!groups) return
  const limit = Number(frontendSettings().mapMaxNumber) || USUAL_LIMIT
  const shown = scanClaimGroups(groups, { usedCoupons: couponState().usedCoupon, limit })
  store.dispatch(
    couponActions.updateCoupons({
      claimGroups: groups,
      vGoldCoupon: groupFor(shown, CLAIM_GROUP_TYPE.GOLD),
      receiveCoupon: groupFor(shown, CLAIM_GROUP_TYPE.COUPON),
    }),
  )
}
