import { yuan } from '@/common/base-core/number'
import { day } from '@/common/base-core/utilities/durations'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { COUPON_TYPE } from '@/qv/ordering/wire/codes'
import type { CouponChoice, CouponProduct, WireCoupon } from '@/qv/ordering/wire/offers'
import { CLAIM_GROUP_TYPE, type RawClaimGroup } from '@/qv/ordering-shared/claimActivities'
import type { Chain } from '../../model/chain'
import { PRIME_CARD } from '../../model/makeup'
import type { Member } from '../../model/members'
import { type Campaign, campaignsFor, claimedCoupon } from '../../model/offers/claims'
import { type Coupon, couponOf, type Goods } from '../../model/offers/couponCatalogue'
import {
  type Customer,
  FAULT,
  faultsOf,
  isAwaited,
  kindOfCoupon,
  type Standing,
  usesLeft,
} from '../../model/offers/coupons'
import { growthOn } from '../../model/offers/growth'
import { headlineOf } from '../../model/offers/headline'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { dishNamed } from '../../model/products'
import { productRecord } from './menuRecords'

const couponTypes = {
  amount: COUPON_TYPE.AMOUNT,
  product: COUPON_TYPE.PRODUCT,
  delivery: COUPON_TYPE.DELIVERY,
  bank: COUPON_TYPE.BANK,
  redPacket: COUPON_TYPE.RED_PACKET,
  pointer: COUPON_TYPE.DRAWING,
}

const dish = (chain: Chain, name: string) => chain.product(dishNamed(name))!

function conditionOf({ kind, goods, from }: Coupon): string | undefined {
  if (goods) return '限指定餐品'
  if (kind !== 'pointer') return from ? `满${yuan(from)}元可用` : '无门槛'
}

function iconOf(chain: Chain, coupon: Coupon): string {
  const shown = coupon.goods?.main?.dishes[0] ?? coupon.goods?.rounds[0][0]
  return shown ? dish(chain, shown).picture : `/pictures/coupon/${kindOfCoupon(coupon)}.svg`
}

/** What a coupon is, whoever holds it. */
export function offerRecord(chain: Chain, coupon: Coupon): WireCoupon {
  const { activityId, name, rule, kind, level, occasion, bought, growsTo, grown, times = 1 } = coupon
  return {
    activityId,
    activityCode: activityId,
    couponActivityId: activityId,
    activityName: name,
    activityDesc: `1. ${rule}。\n2. 不可兑换现金，不设找零。\n3. 订单取消后，优惠券将退回账户。`,
    icon: iconOf(chain, coupon),
    couponType: couponTypes[kindOfCoupon(coupon)],
    couponFlag: bought ? '1' : '0',
    salePrice: coupon.value,
    thresholdAmount: coupon.from,
    timePeriod: `有效期至${formatTime(coupon.validUntil, 'yyyy.MM.dd')}`,
    useLimitDesc: [rule],
    couponTags: coupon.channels.join() === 'Delivery' ? ['外送专享'] : [],
    buttonType: times > 1 ? 'COUNTER_BOX' : 'RADIO',
    reusableCount: times,
    availableCount: times,
    isMutex: coupon.specialPrice,
    expandFlag: growsTo ? 1 : 0,
    expandable: growsTo && !grown ? 1 : 0,
    deductionAmountMax: growsTo?.at(-1)?.value,
    vipLevel: level?.toString(),
    vipOfferLevels: level ? [String(level)] : [],
    vipOfferTypes: occasion ? [occasion === 'birthday' ? '1' : '2'] : [],
    extandValue: JSON.stringify({
      DiscountPrice: headlineOf(coupon),
      LimitationDesc: conditionOf(coupon),
      salesChannelName: bought?.at,
      primeCouponTagName: coupon.forCardHolders ? `${PRIME_CARD.name}专享` : undefined,
      MenuTargetTA:
        kind === 'pointer' ? `classId=${coupon.menuClass?.id}&portalSource=${activityId}` : undefined,
    }),
  }
}

/** A member, and how the member's cart stands. */
export interface Holder extends Customer {
  member: Member
  standing: Standing
}

/** A coupon is new for three days, unless it is used sooner. */
export function statusTagsOf(chain: Chain, member: Member, coupon: Coupon): string {
  const isNew = coupon.claimedAt !== undefined && chain.now() - coupon.claimedAt < 3 * day
  return isNew && usesLeft(chain, member, coupon) > 0 ? 'New,新' : ''
}

export function couponRecord(holder: Holder, coupon: Coupon): WireCoupon {
  const { chain, member, standing } = holder
  const inUse = standing.used.includes(coupon)
  const faults = faultsOf(holder, coupon, standing)
  const [reason] = Object.values(faults)
  const { growsTo, grown } = coupon
  const growth = growthOn(coupon, standing.foodTotal)
  // It grows once, so who lacks little is told.
  const next = !grown && growth && growsTo?.find(({ value }) => value > growth.value)
  return {
    ...offerRecord(chain, coupon),
    couponCode: coupon.code,
    deductionAmountMax: growth?.value,
    ...(next && { useLimitDesc: [`满${yuan(next.from)}元可膨胀至${yuan(next.value)}元`] }),
    validStartTime: coupon.validFrom,
    validEndTime: coupon.validUntil,
    statusTags: statusTagsOf(chain, member, coupon),
    availableCount: usesLeft(chain, member, coupon),
    available: inUse || !reason,
    couponReusable: !reason,
    moreCouponConflict: inUse && reason ? 'Y' : 'N',
    preUse: isAwaited(holder, coupon),
    // While another order has it, it stays as it is.
    ...(faults[FAULT.OVER] && { expandable: 0 }),
    ...(!inUse && { unUseReason: reason, unUseReasonMap: faults }),
  }
}

function displayTypeOf({ gold, level, forCardHolders }: Campaign): string {
  if (gold) return level ? 'CLAIM_VIP_GOLD' : 'CLAIM_CROWD_COUPON'
  if (forCardHolders) return 'CLAIM_PRIME_COUPON'
  return level ? 'CLAIM_VIP_COUPON' : 'CLAIM_CROWD_COUPON'
}

function displayOf(holder: Holder, campaign: Campaign, displayNumber: number) {
  const { chain, member } = holder
  const { code, name, activityIds, gold, level } = campaign
  const subItems = activityIds.map((activityId, place) => {
    const held = claimedCoupon(chain, member, activityId)
    const offer = { gold, level: level?.toString(), couponActivityId: activityId }
    const couponInfo = held
      ? couponRecord(holder, held)
      : offerRecord(chain, couponOf(activityId, chain.now()))
    const display = held
      ? { award: { ...offer, couponInfo, couponCode: held.code, issueTime: held.claimedAt } }
      : { displayContent: { ...offer, couponInfo } }
    return { displayCode: activityId, displayNumber: place, display }
  })
  return {
    campaignCode: code,
    displayNumber,
    display: { displayType: displayTypeOf(campaign) },
    bundle: {
      bundleCode: code,
      bundleName: name,
      bundleIcon: name && '/pictures/coupon/package.svg',
      itemType: name ? 'BUNDLE' : 'SINGLE',
      subItems,
    },
  }
}

export function claimGroupRecords(holder: Holder): RawClaimGroup<WireCoupon>[] {
  const { chain, member } = holder
  return Object.values(CLAIM_GROUP_TYPE).map((type) => ({
    displayGroupType: type,
    displayGroupCode: `${type}_ORDERING`,
    goldBalance: vGoldBalance(chain, member),
    displays: campaignsFor(chain, member)
      .filter(({ gold }) => Boolean(gold) === (type === CLAIM_GROUP_TYPE.GOLD))
      .map((campaign, place) => displayOf(holder, campaign, place)),
  }))
}

/** The dishes of a product coupon as the cart's store has them. */
export function choiceRecord({ chain, cart }: Customer, coupon: Coupon, goods: Goods): CouponChoice {
  const { main, rounds, substitute, itemOperateType, itemPromotionValue } = goods
  const view = { chain, store: cart.store, time: cart.bookingDate || chain.now(), takeout: true }
  const record = (name: string) => productRecord(dish(chain, name), view)
  const granted = (name: string, round = 0): CouponProduct => ({
    ...record(name),
    itemOperateType,
    itemPromotionValue,
    multiResRound: String(round + 1),
  })
  return {
    couponCode: coupon.code,
    activityName: coupon.name,
    couponFlag: coupon.bought ? '1' : '0',
    conditionItems: main?.dishes.map(record) ?? [],
    aNum: main?.count ?? 0,
    resultItems: rounds.flatMap((dishes, round) => dishes.map((name) => granted(name, round))),
    resultItemCount: rounds.length,
    isBoGoCoupon: coupon.goods?.bogo,
    backupItem: substitute ? granted(substitute) : undefined,
  }
}
