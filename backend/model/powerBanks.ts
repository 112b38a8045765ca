import { day, hour, minute } from '@/common/base-core/utilities/durations'
import type { BorrowWish, CouponForSale, ExchangeRequest } from '@/qv/toBattery/wire'
import type { Chain } from './chain'
import type { Member } from './members'
import { heldCoupons } from './offers/coupons'
import { issue } from './offers/issue'
import { vGoldBalance } from './offers/vGoldBalance'
import { Refusal } from './Refusal'
import type { Store } from './stores'

/** V-gold for each hour that has begun; a day costs no more than five. */
export const hourPrice = 100
const paidHoursADay = 5
export const dayPrice = paidHoursADay * hourPrice

/** Who brings a power bank back at once has found it broken. */
const freeTime = 5 * minute

export const chargingCoupon: CouponForSale = {
  categoryName: '充电券',
  activityId: 'W1020',
  couponName: '充电宝1小时免费券',
  credit: 80,
}

export interface Borrowing {
  id: string
  member: Member
  store: Store
  startedAt: number
  returned?: { at: number; credit: number; coupons: number }
}

interface CouponPurchase {
  id: string
  member: Member
  requestId: string
}

/** Each store has one device with power banks, which knows itself by this. */
export const deviceOf = ({ code }: Pick<Store, 'code'>) => `CD${code}`

function hoursToPay(duration: number): number {
  if (duration <= freeTime) return 0
  const rest = Math.ceil((duration % day) / hour)
  return Math.floor(duration / day) * paidHoursADay + Math.min(rest, paidHoursADay)
}

/** The power banks that members borrow in the stores, and the coupons that pay for them. */
export class PowerBanks {
  private readonly borrowings: Borrowing[] = []
  private readonly purchases: CouponPurchase[] = []

  constructor(private readonly chain: Chain) {}

  /** Newest first. */
  of = (member: Member) => this.borrowings.filter((each) => each.member === member).toReversed()
  out = () => this.borrowings.filter(({ returned }) => !returned)
  lastPurchase = (member: Member) => this.purchases.findLast((each) => each.member === member)

  couponsOf = (member: Member) =>
    heldCoupons(this.chain, member).filter(({ activityId }) => activityId === chargingCoupon.activityId)

  /** What it has cost, or would if it came back now: coupons first, then V-gold as far as there is any. */
  costOf({ member, startedAt, returned }: Borrowing): { credit: number; coupons: number } {
    if (returned) return returned
    const hours = hoursToPay(this.chain.now() - startedAt)
    const coupons = Math.min(hours, this.couponsOf(member).length)
    const credit = Math.min((hours - coupons) * hourPrice, vGoldBalance(this.chain, member))
    return { credit, coupons }
  }

  borrow(member: Member, { cid }: Pick<BorrowWish, 'cid'>, at = this.chain.now()): Borrowing {
    const store = this.chain.stores.find((each) => deviceOf(each) === cid)
    if (!store) throw new Refusal('530101', '这台设备暂时借不了，请换一台试试')
    if (this.out().some((each) => each.member === member))
      throw new Refusal('530102', '你有一个充电宝还没有归还')
    if (this.couponsOf(member).length === 0 && vGoldBalance(this.chain, member) < hourPrice)
      throw new Refusal('530103', `借用需要一张充电券或${hourPrice}V金`)
    const borrowing = { id: `CB${1001 + this.borrowings.length}`, member, store, startedAt: at }
    this.borrowings.push(borrowing)
    return borrowing
  }

  /** The member has put the power bank into a device, of whichever store. */
  giveBack(id: unknown) {
    const borrowing = this.out().find((each) => each.id === id)
    if (!borrowing) return
    const { credit, coupons } = this.costOf(borrowing)
    for (const coupon of this.couponsOf(borrowing.member).slice(0, coupons)) coupon.times = 0
    borrowing.member.points -= credit
    borrowing.returned = { at: this.chain.now(), credit, coupons }
  }

  /** Coupons for V-gold. The same request asked again is answered with what it has bought. */
  buy(member: Member, { activityId, count, credit, requestId }: Partial<ExchangeRequest>): CouponPurchase {
    const known = this.purchases.find((each) => each.member === member && each.requestId === requestId)
    if (known) return known
    const number = Number(count)
    if (
      !requestId ||
      activityId !== chargingCoupon.activityId ||
      !(number >= 1 && number <= 10 && number % 1 === 0)
    )
      throw new Refusal('530111', '这张充电券暂时不能兑换')
    if (credit !== number * chargingCoupon.credit) throw new Refusal('530112', '兑换价格有变动，请刷新后再试')
    if (vGoldBalance(this.chain, member) < credit) throw new Refusal('530113', 'V金不足')
    member.points -= credit
    const now = this.chain.now()
    for (let given = 0; given < number; given++) issue(member, activityId, now, { claimedAt: now })
    const purchase = { id: `CE${1001 + this.purchases.length}`, member, requestId }
    this.purchases.push(purchase)
    return purchase
  }
}
