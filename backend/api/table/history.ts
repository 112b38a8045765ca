import { CODE } from '@table/wire/codes'
import { timeOf } from '@/common/base-core/utilities/clock'
import { type CartLine, wishOf } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Caller } from '../../model/diners'
import { isFullGift } from '../../model/offers/fullGift'
import { isTradeUp } from '../../model/offers/tradeUps'
import { concerns, isGuestOf, type Order } from '../../model/orders'
import { Refusal } from '../../model/Refusal'
import { checkChangeable } from './carts'
import { refused, tableFamily, WithNotice } from './family'
import { tell } from './news'
import { lineRecord, tableOrder } from './orderRecord'

/** A guest is known by the phone, and finds what was ordered with it before. */
const isOwn = (order: Order, { member, thirdId }: Caller): boolean =>
  member ? concerns(order, member) : isGuestOf(order, thirdId)

/** What was eaten at tables before, and ordering it again. */
export function tableHistoryApi(chain: Chain) {
  const pastOrder = (id: unknown, caller: Caller): Order => {
    const order = chain.orders.find(id)
    if (!order || !isOwn(order, caller)) throw refused('没有找到这笔订单')
    return order
  }

  return tableFamily(chain, {
    queryOrderHistory: ({ caller, params }) => {
      const momentOf = (hour: unknown, minutes: string, otherwise: number) => {
        const time = typeof hour === 'string' ? timeOf(`${hour}:${minutes}`) : Number(hour)
        return Number.isFinite(time) ? time : otherwise
      }
      const from = momentOf(params.startTime, '00:00', 0)
      const until = momentOf(params.endTime, '59:59', chain.now())
      const orders = chain.orders
        .all()
        .filter(
          ({ kind, placedAt, paidAt }) => kind === 'table' && paidAt && placedAt >= from && placedAt <= until,
        )
        .filter((order) => isOwn(order, caller))
        .sort((one, other) => other.placedAt - one.placedAt)
      return {
        orderList: orders.map(({ id, placedAt, bill }) => ({
          id,
          orderNo: id,
          orderTime: placedAt,
          payMoney: bill.total,
          items: bill.lines.map((line) => {
            const { quantity, imageUrl, linkId } = lineRecord(line)
            return { quantity, imageUrl, linkId }
          }),
        })),
      }
    },

    orderOneMore: ({ table, diner, params, caller }) => {
      checkChangeable(chain, table)
      const { bill } = pastOrder(params.srcOrderId || params.srcOrderNo, caller)
      // Gifts and what a coupon made cheaper belonged to that order.
      const isReduced = ({ couponCode, made }: CartLine) => couponCode && made.unitPrice < made.furtherPrice
      const wishes = bill.lines.filter((line) => !isFullGift(line) && !isTradeUp(line) && !isReduced(line))
      let [left, dearer] = [0, 0]
      for (const line of wishes) {
        try {
          table.change(diner, [{ ...wishOf(line), id: undefined, couponCode: undefined }])
          const now = chain.product(line.made.product.linkId)
          if (now && now.price > line.made.product.price) dearer++
        } catch (error) {
          if (!(error instanceof Refusal)) throw error
          left++
        }
      }
      tell(chain, table, diner, 'added')
      const data = { items: tableOrder(chain, table, diner).items }
      if (left > 0)
        return new WithNotice(CODE.COPIED_IN_PART, '部分餐品已下架或售罄，未能为您加入购物车', data)
      if (dearer > 0)
        return new WithNotice(CODE.COPIED_WITH_CHANGES, '部分餐品价格有变化，请确认后下单', data)
      if (wishes.length < bill.lines.length)
        return new WithNotice(CODE.COPIED_WITHOUT_OFFERS, '赠品和优惠餐品未加入购物车，可重新选择优惠', data)
      return data
    },
  })
}
