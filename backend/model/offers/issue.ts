import type { Member } from '../members'
import { type Coupon, couponOf } from './couponCatalogue'

/**
 * Puts a coupon into the member's wallet. It gets a number of its own each time, so that whoever is given the
 * same one twice can use both. `more` says what this one has beside its activity's terms.
 */
export function issue(member: Member, activityId: string, now: number, more?: Partial<Coupon>): Coupon {
  member.couponsIssued++
  const code = member.userCode + String(member.couponsIssued).padStart(4, '0')
  const coupon = { ...couponOf(activityId, now), ...more, code }
  member.coupons.push(coupon)
  return coupon
}
