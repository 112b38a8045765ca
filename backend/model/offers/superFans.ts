/*
 * Holds a fixed table of coupons by block id, reports how a member stands with each, and hands one
 * out on request. There is no separate record of claims: both the listing and the claim go through
 * claimStatus, which works everything out from the member's coupons. A claim therefore passes
 * claimedAt to issue, because takenBy counts only coupons that carry it.
 */
import { PEOPLE_TYPE, type PeopleType } from '@/qv/superFanChannel/constants'
import type { BlockStatus, ClaimStatus } from '@/qv/superFanChannel/wire'
import type { Chain } from '../chain'
import type { Member } from '../members'
import { Refusal } from '../Refusal'
import { endOf, heldCoupons } from './coupons'
import { issue } from './issue'

/** A coupon of the super-fan channel. A member takes it once. */
interface FanCoupon {
  activityId: string
  /** Whom it is for. */
  people?: PeopleType
  /** Everything has been taken. */
  isGone?: boolean
}

/** By the block that offers them; a block with two has one for each half. */
const coupons: Record<string, FanCoupon | { left: FanCoupon; right: FanCoupon } | undefined> = {
  'fan-student': { activityId: 'H1004', people: PEOPLE_TYPE.STUDENT },
  'fan-retired': { activityId: 'H1005', people: PEOPLE_TYPE.RETIRED },
  'fan-welcome': { activityId: 'H1001' },
  'fan-pair': { left: { activityId: 'H1002' }, right: { activityId: 'H1003' } },
  'fan-shanghai': { activityId: 'H1006' },
  'fan-hangzhou': { activityId: 'H1007' },
  'fan-gone': { activityId: 'H1008', isGone: true },
}

/**
 * The campus check comes first, so a member who is both on campus and retired counts as a student
 * and is refused the coupon for the retired.
 */
export function peopleTypeOf({ identities }: Chain, member: Member): PeopleType | undefined {
  if (identities.belongsToCampus(member)) return PEOPLE_TYPE.STUDENT
  return identities.is(member, 'retired') ? PEOPLE_TYPE.RETIRED : undefined
}

/**
 * A coupon of the same activity without a claimedAt does not count as taken here.
 */
const takenBy = (member: Member, { activityId }: FanCoupon) =>
  member.coupons.find((coupon) => coupon.activityId === activityId && coupon.claimedAt)

function claimStatus(chain: Chain, member: Member, coupon: FanCoupon): ClaimStatus {
  const taken = takenBy(member, coupon)
  if (taken) {
    const { activityId } = coupon
    // Exactly one of coupon and spent is filled: a coupon still held gives its code, otherwise
    // endOf tells what became of the one taken.
    const held = heldCoupons(chain, member).find((each) => each.activityId === activityId)
    return {
      received: true,
      continueReceive: false,
      noStockType: 'UserTotalNum',
      coupon: held && { couponCode: held.code, activityId },
      spent: held ? undefined : endOf(chain, member, taken),
    }
  }
  // Looks at stock alone. A block meant for students still says continueReceive to others, and
  // only the claim itself refuses them.
  return {
    received: false,
    continueReceive: !coupon.isGone,
    noStockType: coupon.isGone ? 'ActTotalStock' : undefined,
  }
}

/** How the member stands with each block's coupons. */
export const blockStatuses = (chain: Chain, member: Member): Record<string, BlockStatus> =>
  Object.fromEntries(
    Object.entries(coupons).flatMap(([componentId, coupon]) => {
      if (!coupon) return []
      const status =
        'left' in coupon
          ? {
              leftStatus: claimStatus(chain, member, coupon.left),
              rightStatus: claimStatus(chain, member, coupon.right),
            }
          : { commonStatus: claimStatus(chain, member, coupon) }
      return [[componentId, status]]
    }),
  )

/** Gives the member the coupon of a block, or of its half. */
export function claimFanCoupon(
  chain: Chain,
  member: Member,
  componentId: unknown,
  areaType: unknown,
): ClaimStatus {
  // The id comes from outside, and hasOwn keeps inherited names such as "toString" from being
  // found as blocks.
  const found = Object.hasOwn(coupons, String(componentId)) ? coupons[String(componentId)] : undefined
  // For a pair, anything but exactly 'LEFT' means the right half. A block with one coupon ignores
  // areaType.
  const coupon = found && 'left' in found ? found[areaType === 'LEFT' ? 'left' : 'right'] : found
  if (!coupon) throw new Refusal('4153004', '活动配置不存在')
  // Asked before the stock, so that whoever has the coupon hears that and not that it ran out.
  if (takenBy(member, coupon)) throw new Refusal('4153033', '您已经领取过了', '去优惠券看看')
  if (coupon.isGone) throw new Refusal('4153021', '来晚了，已经抢光啦～')
  if (coupon.people && coupon.people !== peopleTypeOf(chain, member))
    throw new Refusal(
      '4153062',
      coupon.people === PEOPLE_TYPE.STUDENT ? '仅限认证学生领取' : '仅限退休会员领取',
    )
  issue(member, coupon.activityId, chain.now(), { claimedAt: chain.now() })
  return claimStatus(chain, member, coupon)
}
