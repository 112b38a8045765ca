import { alreadyOwn, type ExchangedCoupon } from '@/qv/cardBag/claimsWire'
import type { Member } from '../members'
import { Refusal } from '../Refusal'
import { issue } from './issue'

/** A code on a card, a receipt or a box. Each is good for one coupon. */
interface PrintedCode {
  activityId: string
  /** On a coupon made of paper, which is bound to an account; other codes are exchanged for a coupon. */
  isPaperCoupon?: boolean
  isOver?: boolean
  /** Who has it by now; somebody whom the chain does not know counts too. */
  holder?: Member | 'stranger'
  /** What the holder has for it. */
  coupon?: ExchangedCoupon
}

const printed: Record<string, PrintedCode> = {
  TVPIZZA15: { activityId: 'C1002' },
  TVCOFFEE2: { activityId: 'C1011' },
  TVSPRING24: { activityId: 'F1002', isOver: true },
  TVOPENING: { activityId: 'F1001', holder: 'stranger' },
  880612345678: { activityId: 'G1004', isPaperCoupon: true },
  880600001111: { activityId: 'G1001', isPaperCoupon: true, isOver: true },
  880600002222: { activityId: 'G1001', isPaperCoupon: true, holder: 'stranger' },
}

/** The codes that one chain has printed. */
export class PrintedCodes {
  private readonly codes = new Map(Object.entries(printed).map(([code, entry]) => [code, { ...entry }]))

  constructor(private readonly now: () => number) {}

  redeem(member: Member, written: unknown, isPaperCoupon: boolean): ExchangedCoupon {
    const entry = this.codes.get(String(written).toUpperCase())
    if (!entry || Boolean(entry.isPaperCoupon) !== isPaperCoupon)
      throw new Refusal('640001', isPaperCoupon ? '没有找到这张券，请核对券码' : '兑换码不正确，请核对后重试')
    const { holder, isOver, activityId } = entry
    if (holder === member)
      throw new Refusal(
        alreadyOwn,
        isPaperCoupon ? '这张券已经在你的账户里了' : '你已经兑换过这个码了',
        entry.coupon,
      )
    if (holder) throw new Refusal('640003', isPaperCoupon ? '这张券已绑定其他账户' : '这个码已被使用')
    if (isOver) throw new Refusal('640004', isPaperCoupon ? '这张券已过期' : '这个码已过期')
    entry.holder = member
    const { code, name } = issue(member, activityId, this.now(), { claimedAt: this.now() })
    entry.coupon = { couponCode: code, activityId, activity: name }
    return entry.coupon
  }
}
