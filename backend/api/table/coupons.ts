import type { LineChange } from '@table/wire/cartCalls'
import { CODE } from '@table/wire/codes'
import { listOf } from '@/common/base-core/utilities/listOf'
import type { Chain } from '../../model/chain'
import {
  dishesFor,
  standingOf,
  takesCoupon,
  type WantedDish,
  withCoupon,
} from '../../model/offers/cartCoupons'
import type { Coupon } from '../../model/offers/couponCatalogue'
import { couponOf } from '../../model/offers/couponCatalogue'
import { faultsOf, findCoupon, replaces, usesLeft, walletOf } from '../../model/offers/coupons'
import type { Holder } from '../ordering/couponRecords'
import { offerRecord } from '../ordering/couponRecords'
import { claimResults } from '../ordering/coupons'
import { checkChangeable } from './carts'
import { itemChangeOf } from './choices'
import { claimGroups, couponPromotion, dishesOf, isListed, tableCoupon } from './couponRecords'
import { refused, type TableCallOf, tableFamily } from './family'
import { productRecords } from './menuItems'
import { tell } from './news'
import { removedPromotions, tableOrder } from './orderRecord'

type Asked = TableCallOf<unknown>

/** Not every question says what page it comes from. */
const isSettling = (params: unknown) => (params as { frontPage?: 0 | 1 }).frontPage === 1

export function tableCouponApi(chain: Chain) {
  const couponRefused = (message: string) => refused(message, CODE.COUPON_REFUSED)

  /** The diner's coupons measured against the table's order, which has not spent any of them yet. */
  const asHolder = <Result>(
    { table, diner, member, params }: Asked,
    answer: (holder: Holder) => Result,
    isForBill = isSettling(params),
  ): Result =>
    table.unplaced(() => {
      const customer = { chain, cart: table.cartOf(diner, isForBill), member }
      return answer({ ...customer, standing: standingOf(customer) })
    })

  /** Free deliveries are no use at a table. */
  const walletAtTable = ({ member }: Holder): Coupon[] =>
    walletOf(chain, member).filter(({ kind }) => kind !== 'delivery')

  function couponNamed({ member }: Asked, ...keys: unknown[]): Coupon {
    const coupon = keys.map((key) => findCoupon(member, key)).find(Boolean)
    if (!coupon) throw couponRefused('没有找到这张优惠券')
    return coupon
  }

  const dishesOfLine = (line: LineChange): WantedDish[] =>
    Array<WantedDish>(Math.max(1, line.quantity || 1)).fill({
      ...itemChangeOf(chain, { ...line, isMenuItem: true }),
      lineId: line.itemId,
      isNew: line.isMenuItem,
    })

  return tableFamily(chain, {
    queryAvailableCounpons: (call) =>
      asHolder(call, (holder) => {
        const { table } = call
        const records = (isWanted: (coupon: Coupon) => boolean) =>
          walletAtTable(holder)
            .filter(isWanted)
            .map((coupon) => tableCoupon(holder, coupon))
            .sort((one, other) => Number(other.promotion?.available) - Number(one.promotion?.available))
        return {
          coupons: records(isListed),
          bankCoupons: records(({ kind }) => kind === 'bank'),
          // The best one is used by itself.
          greatCoupons: records(({ kind }) => kind === 'redPacket').toSorted(
            (one, other) =>
              Number(other.promotion?.available) - Number(one.promotion?.available) ||
              (other.discountAmount ?? 0) - (one.discountAmount ?? 0),
          ),
          usedCoupons: holder.standing.used.flatMap((coupon) => {
            const member = table.party.diners.find((diner) => findCoupon(diner.member, coupon.code))?.member
            const record = member && tableCoupon({ ...holder, member }, coupon)
            return { couponCode: coupon.code, coupon: record, useCouponInfo: { userCode: member?.userCode } }
          }),
          couponOrderItems: holder.cart.lines
            .filter((line) => (holder.cart.isBill || !line.placedAt) && takesCoupon(line))
            .map(({ made, quantity }) => ({
              linkId: made.product.linkId,
              quantity,
              // A coupon takes the place of a trade-up's price.
              price: Math.max(made.furtherPrice, made.product.price),
            })),
        }
      }),

    queryCouponDetail: (call) =>
      asHolder(call, (holder) => {
        const coupon = couponNamed(call, call.params.couponCode)
        const products = coupon.goods ? dishesOf(holder, coupon.goods) : []
        return {
          coupons: [tableCoupon(holder, coupon)],
          promotions: [couponPromotion(holder, coupon)],
          ...productRecords({ chain, store: holder.cart.store }, products),
          uniqueId: coupon.code,
        }
      }),

    usePromotion: (call) => {
      const { table, diner, params } = call
      checkChangeable(chain, table)
      const coupon = couponNamed(call, params.promotionCode, params.couponCode)
      const asked = [...listOf(params.conditionItems), ...listOf(params.items)] as LineChange[]
      // Without dishes of its own it is for those that were served.
      const isForServed = Boolean(coupon.goods) && asked.length === 0
      const changed = asHolder(
        call,
        (holder) => {
          const [reason] = Object.values(faultsOf(holder, coupon, holder.standing))
          if (reason) throw couponRefused(reason)
          if (coupon.kind === 'pointer') throw couponRefused(coupon.rule)
          if (holder.cart.isBill) return withCoupon(holder, coupon)
          const mates = holder.standing.used.find(
            (other) => replaces(coupon, other) && !findCoupon(call.member, other.code),
          )
          if (mates && table.isOnBill(mates.code))
            throw couponRefused(`同桌的${mates.name}已在账单上，结账时可以更换`)
          const { cart, items } = dishesFor(holder, coupon.goods ? asked.flatMap(dishesOfLine) : [])
          return withCoupon({ ...holder, cart }, coupon, items)
        },
        isSettling(params) || isForServed,
      )
      table.putCoupon(diner, coupon, changed)
      tell(chain, table, diner, 'amount')
      return {
        order: tableOrder(chain, table, diner, params.frontPage === 1),
        removedUsedPromotion: removedPromotions(table, diner),
      }
    },

    cancelPromotion: (call) => {
      const { table, diner, params } = call
      checkChangeable(chain, table)
      const coupon = couponNamed(call, params.couponCode)
      table.withdrawCoupon(diner, coupon, params.frontPage === 1)
      tell(chain, table, diner, 'amount')
      return {
        order: tableOrder(chain, table, diner, params.frontPage === 1),
        removedUsedPromotion: removedPromotions(table, diner),
      }
    },

    checkUserCoupon: (call) =>
      asHolder(call, ({ member }) => {
        const lacking = listOf(call.params.checkUserCouponCodes)
          .filter(({ userCode }) => !userCode || userCode === member.userCode)
          .find(({ couponCode, validCount }) => {
            const coupon = findCoupon(member, couponCode)
            return !coupon || usesLeft(chain, member, coupon) < validCount
          })
        if (lacking) throw couponRefused('优惠券已使用或已过期')
        return {}
      }),

    countCoupons: (call) => ({ couponCount: asHolder(call, walletAtTable).filter(isListed).length }),

    queryClaimActivity: (call) => asHolder(call, claimGroups),

    exchangeClaimActivity: ({ params, member }) => claimResults(chain, member, params),

    queryActivityByActivityId: ({ params }) => {
      try {
        return {
          activityDesc: offerRecord(chain, couponOf(params.activityId, chain.now())).activityDesc ?? '',
        }
      } catch {
        throw refused('活动不存在')
      }
    },
  })
}
