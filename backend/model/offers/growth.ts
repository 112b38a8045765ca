import type { Member } from '../members'
import { Refusal } from '../Refusal'
import type { Coupon } from './couponCatalogue'

/** What a red packet can become: so much off, from so much on. Amounts are fen. */
export interface Growth {
  value: number
  from: number
}

/** The most that a packet can become on an order with so much food. */
export const growthOn = ({ growsTo }: Coupon, foodTotal: number): Growth | undefined =>
  growsTo?.findLast(({ from }) => from <= foodTotal) ?? growsTo?.[0]

/** Lets a member's packet grow, once. Asked again it answers with what the packet has become. */
export function expand(member: Member, code: unknown, threshold?: number): Coupon {
  const packet = member.coupons.find((coupon) => coupon.code === code)
  if (!packet?.growsTo) throw new Refusal('630001', '暂不支持膨胀')
  if (packet.grown) return packet
  const growth = packet.growsTo.find(({ from }) => threshold === undefined || from === threshold)
  if (!growth) throw new Refusal('630002', '这个膨胀档位已经变了，请重新选择')
  return Object.assign(packet, growth, { grown: true })
}
