import { weekdayOf } from '@/common/base-core/utilities/clock'
import { BRAND_ID, MAIN_SUB_BRAND } from '@/qv/cardBag/constants'
import type { CouponRecord, SameCoupon } from '@/qv/cardBag/wire'
import type { Chain } from '../../model/chain'
import { PRIME_CARD } from '../../model/makeup'
import type { Member } from '../../model/members'
import type { Coupon } from '../../model/offers/couponCatalogue'
import { heldCoupons, reasonAgainst, usesLeft } from '../../model/offers/coupons'
import { headlineOf } from '../../model/offers/headline'
import { offerRecord, statusTagsOf } from '../ordering/couponRecords'

const ordering = ['Delivery', 'CarryOut', 'PreOrder']

const saleChannels: Record<string, string | undefined> = {
  CPOS: '餐厅收银台',
  ThirdPart: '合作伙伴',
}

/** What is printed below the bars: the code in groups. */
const printed = (code: string) => code.replace(/^QV/, '').replace(/\d{4}(?=\d)/g, '$& ')

const sameOf = ({ code, validFrom, validUntil }: Coupon): SameCoupon => ({
  couponCode: code,
  realCouponCode: printed(code),
  validStartTime: validFrom,
  validEndTime: validUntil,
})

function benefitOf(coupon: Coupon): Partial<CouponRecord> {
  const { kind, goods, value, from } = coupon
  if (goods || kind === 'pointer' || kind === 'delivery') return { benefitText: headlineOf(coupon) }
  return { discountAmount: value, priceRule: from }
}

function isOutOfDays(chain: Chain, { weekendsOnly, validFrom }: Coupon): boolean {
  const now = chain.now()
  return validFrom <= now && Boolean(weekendsOnly) && ![0, 6].includes(weekdayOf(now))
}

/** One card; identical coupons share it. */
export function walletRecord(chain: Chain, member: Member, same: Coupon[]): CouponRecord {
  const [coupon] = same
  const { kind, growsTo, grown, forCardHolders, channels, bought } = coupon
  const reason =
    reasonAgainst(chain, member, coupon) ?? (isOutOfDays(chain, coupon) ? '仅限周六、周日使用' : undefined)
  const left = usesLeft(chain, member, coupon)
  return {
    ...sameOf(coupon),
    brandId: BRAND_ID.QVHS,
    subBrandId: MAIN_SUB_BRAND,
    activityId: coupon.activityId,
    activity: coupon.name,
    LimitationDesc: coupon.rule,
    icon: offerRecord(chain, coupon).icon,
    couponUsedChannelsList: channels,
    salesChannelName: bought?.at ?? saleChannels[channels.find((each) => !ordering.includes(each)) ?? ''],
    isPrimeCoupon: forCardHolders ? 'YES' : 'NO',
    primeCouponTagName: forCardHolders ? `${PRIME_CARD.name}专享` : undefined,
    statusTags: statusTagsOf(chain, member, coupon),
    couponTags: coupon.level ? ['会员等级专享'] : undefined,
    isAvailable: !reason,
    unUseReason: reason,
    amount: same.length,
    sameCoupon: same.map(sameOf),
    availableCount: left > 1 ? left : undefined,
    ...benefitOf(coupon),
    ...(kind === 'redPacket' && {
      isGodCoupon: true,
      salePrice: coupon.value,
      couponUseType: '1',
      canExpand: Boolean(growsTo) && !grown,
      isExpanded: Boolean(grown),
      maxExpandAmount: grown || !growsTo ? undefined : Math.max(...growsTo.map(({ value }) => value)),
      expandProfileInfo:
        growsTo && !grown ? { deductionAmountRange: growsTo.map(({ value }) => value) } : undefined,
    }),
    subscribeStatus: coupon.isReminded ? 1 : 0,
    ...coupon.inWallet,
  }
}

/** The member's coupons. Those that differ in nothing but their numbers are folded. */
export function cardsOf(chain: Chain, member: Member): Coupon[][] {
  const cards = new Map<string, Coupon[]>()
  for (const coupon of heldCoupons(chain, member)) {
    const { activityId, value, grown, claimedAt, validFrom, times } = coupon
    const reason = reasonAgainst(chain, member, coupon)
    const isNew = Boolean(claimedAt)
    const key = [activityId, value, reason, grown, isNew, validFrom, times && coupon.code].join()
    cards.set(key, [...(cards.get(key) ?? []), coupon])
  }
  return [...cards.values()]
}
