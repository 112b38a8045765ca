import type { CouponPromotion, CouponRound, TableCoupon } from '@table/wire/couponCalls'
import { yuan } from '@/common/base-core/number'
import type { RawClaimGroup } from '@/qv/ordering-shared/claimActivities'
import { couponPrice } from '@/qv/ordering-shared/couponPrice'
import type { Coupon, Goods } from '../../model/offers/couponCatalogue'
import { placesOf } from '../../model/offers/couponDishes'
import { countOf, faultsOf, usesLeft } from '../../model/offers/coupons'
import { dishNamed, type Product } from '../../model/products'
import { claimGroupRecords, type Holder, offerRecord, statusTagsOf } from '../ordering/couponRecords'
import { markersOf } from './orderRecord'

/** Coupons as the table's service tells of them. */

/** The products of a coupon: those that one buys, and those that are cheaper for it. */
export const dishesOf = ({ chain, cart }: Holder, goods: Goods): Product[] =>
  [...new Set(placesOf(goods, cart).flatMap(({ dishes }) => dishes))].map(
    (name) => chain.product(dishNamed(name))!,
  )

function roundsOf({ chain, cart }: Holder, goods: Goods, ofMain: boolean): CouponRound[] {
  const places = placesOf(goods, cart).filter(({ isMain }) => isMain === ofMain)
  const rounds = ofMain ? places.slice(0, 1).map((place) => ({ ...place, count: places.length })) : places
  return rounds.map(({ dishes, ...round }, place) => {
    const count = 'count' in round ? Number(round.count) : 1
    return {
      roundId: String(place + 1),
      minCount: count,
      maxCount: count,
      maxSelectCount: count,
      roundItems: dishes.map((name) => {
        const { linkId, price } = chain.product(dishNamed(name))!
        const realPrice = ofMain ? price : couponPrice(goods, price, price)
        const available = cart.store.soldOut.has(linkId) ? 0 : 1
        return { linkId, price, realPrice, available, backupFlag: name === goods.substitute ? 1 : 0 }
      }),
    }
  })
}

export function couponPromotion(holder: Holder, coupon: Coupon): CouponPromotion {
  const { activityId, name, goods, value } = coupon
  const inUse = holder.standing.used.includes(coupon)
  const [fault] = Object.entries(faultsOf(holder, coupon, holder.standing))
  // It only leads to a class of the menu.
  const isUsable = inUse || (!fault && coupon.kind !== 'pointer')
  const paysLater = Boolean(holder.cart.party?.paysLater)
  const promotionItems = goods ? roundsOf(holder, goods, false) : []
  const hasBackup = promotionItems.some(({ roundItems }) => roundItems.some((each) => each.backupFlag))
  return {
    code: activityId,
    name,
    type: 0,
    value,
    available: isUsable ? (coupon.exclusive && paysLater ? 2 : 1) : 0,
    approve: isUsable ? 1 : 0,
    ...(!isUsable && fault && { unAvailableCode: fault[0], unAvailableMessage: fault[1] }),
    promotionMarkers: markersOf(coupon),
    conditionItems: goods ? roundsOf(holder, goods, true) : [],
    promotionItems,
    useBackupKeyFlag: hasBackup ? 1 : 0,
    conditionNum: goods?.main?.count,
    promotionNum: goods?.rounds.length,
  }
}

/** The amount stands bare: the app puts the currency before it. */
function extraOf(record: TableCoupon, coupon: Coupon): string {
  const extra = JSON.parse(record.extandValue ?? '{}')
  return JSON.stringify({
    ...extra,
    ...(!coupon.goods && coupon.value && { DiscountPrice: yuan(coupon.value) }),
  })
}

export function tableCoupon(holder: Holder, coupon: Coupon): TableCoupon {
  const { chain, member, standing } = holder
  const record: TableCoupon = { ...offerRecord(chain, coupon), couponCode: coupon.code, isExcluded: 0 }
  const usedCount = countOf(standing.used, coupon)
  return {
    ...record,
    realCouponCode: coupon.code,
    userCode: member.userCode,
    useProductName: coupon.name,
    pictureUrl: record.icon,
    extandValue: extraOf(record, coupon),
    reuseableCount: coupon.times ?? 1,
    usedSeqId: (coupon.times ?? 1) - usesLeft(chain, member, coupon),
    availableCount: usesLeft(chain, member, coupon),
    usedCount,
    used: usedCount > 0,
    // Whether one on the whole order makes way is told with each coupon.
    isExcluded: coupon.exclusive ? 1 : coupon.goods ? 0 : 3,
    validStartTime: coupon.validFrom,
    validEndTime: coupon.validUntil,
    statusTags: statusTagsOf(chain, member, coupon),
    discountAmount: coupon.value,
    thresholdAmount: coupon.from,
    needBookCoupon: 0,
    useMarketings: [],
    promotionMarkers: markersOf(coupon),
    promotion: couponPromotion(holder, coupon),
  }
}

/** The same campaigns as in the delivery; what was claimed also says whether it holds for this order. */
export function claimGroups(holder: Holder): RawClaimGroup<TableCoupon>[] {
  return claimGroupRecords(holder).map((group) => ({
    ...group,
    title: '7',
    displays: group.displays?.map((entry) => ({
      ...entry,
      bundle: entry.bundle && {
        ...entry.bundle,
        subItems: entry.bundle.subItems?.map(({ display, ...item }) => {
          const coupon = holder.member.coupons.find(({ code }) => code === display?.award?.couponCode)
          const award = display?.award &&
            coupon && { ...display.award, couponInfo: tableCoupon(holder, coupon) }
          return { ...item, display: award ? { award } : { displayContent: display?.displayContent } }
        }),
      },
    })),
  })) as RawClaimGroup<TableCoupon>[]
}

/** Those that the menu counts and lists; a bank's coupons and red packets have places of their own. */
export const isListed = ({ kind }: Coupon) => !['delivery', 'bank', 'redPacket'].includes(kind ?? '')
