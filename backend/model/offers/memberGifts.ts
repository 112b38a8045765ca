import { day } from '@/common/base-core/utilities/durations'
import type { Member } from '../members'
import { Refusal } from '../Refusal'
import { issue } from './issue'

export type GiftKind = 'newcomer' | 'returning'

interface Gift {
  kind: GiftKind
  /** The activities of the coupons to choose from. */
  activityIds: string[]
  /** So many are given. */
  count: number
  /** When the member was first shown it. */
  shownAt?: number
  isTaken?: boolean
}

/** Coupons of which newcomers and returning members choose some. Whoever does not is given some within a day. */
export class MemberGifts {
  /** By phone number: newcomers are no members yet. */
  private readonly gifts = new Map<string, Gift>()

  constructor(private readonly now: () => number) {}

  offer(phone: string, gift: Gift) {
    this.gifts.set(phone, gift)
  }

  /** What the member can still choose from. */
  show(member: Member, kind: GiftKind): Gift | undefined {
    const gift = this.openGift(member, kind)
    if (gift) gift.shownAt ??= this.now()
    return gift
  }

  draw(member: Member, kind: GiftKind, activityIds: string[]) {
    const gift = this.openGift(member, kind)
    if (!gift) throw new Refusal('730201', '福利已领取，请到卡包查看')
    const isOffered = activityIds.every((id) => gift.activityIds.includes(id))
    if (!isOffered || new Set(activityIds).size !== gift.count || activityIds.length !== gift.count)
      throw new Refusal('730202', `请选择${gift.count}张优惠券`)
    this.give(member, gift, activityIds, this.now())
  }

  /** Gives what is due by now to whoever has left the choice to the restaurant. */
  settle(member: Member) {
    const gift = this.gifts.get(member.phone)
    if (!gift?.shownAt || gift.isTaken || this.now() < gift.shownAt + day) return
    const shuffled = gift.activityIds
      .map((id) => ({ id, place: Math.random() }))
      .sort((one, other) => one.place - other.place)
    const chosen = shuffled.slice(0, gift.count).map(({ id }) => id)
    this.give(member, gift, chosen, gift.shownAt + day)
  }

  private openGift(member: Member, kind: GiftKind) {
    const gift = this.gifts.get(member.phone)
    return gift?.kind === kind && !gift.isTaken ? gift : undefined
  }

  private give(member: Member, gift: Gift, activityIds: string[], at: number) {
    gift.isTaken = true
    for (const activityId of activityIds) issue(member, activityId, at, { claimedAt: at })
  }
}
