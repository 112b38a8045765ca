/*
 * Serves the calls about paid cards and V-gold for the cart of the current visit. Queries describe
 * what is on offer, the two "use" calls store a choice in the cart and reply with the cart, and
 * "exchange" spends V-gold on a random packet. Choices are checked again when they are made,
 * because the balance or the cart may have changed since the query. Drawing changes the member and
 * not the cart: the packet still has to be chosen by a "use" call.
 */
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { withCards } from '../../model/carts'
import type { Chain } from '../../model/chain'
import { type Deduction, deductionsOf, drawPacket, lottery } from '../../model/offers/vGold'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { Refusal } from '../../model/Refusal'
import { keepAndReply } from './cartRecords'
import { cartOf } from './carts'
import { type OrderingCall, orderingFamily } from './family'
import { cardsOnSale, hindrancesFor, vGoldRecord } from './offerRecords'

const refusal = (message: string) => new Refusal(REFUSAL.V_GOLD_REFUSED, message)

/** Paid cards and V-gold. */
export function offerApi(chain: Chain) {
  const customerOf = ({ visit, member }: OrderingCall<unknown>) => ({
    chain,
    member,
    cart: cartOf(chain, visit),
  })

  return orderingFamily(chain, {
    '/api/v2/prime/queryAvailable': (call) => ({ onSaleNewPrimeList: cardsOnSale(customerOf(call)) }),

    '/api/v2/prime/use': (call) => {
      // The value "2" leaves the member's cards out; any other value lets them count.
      const cart = withCards(customerOf(call), { leavesCardsOut: call.params.usePrime === '2' })
      return keepAndReply(chain, call.visit, { cart }, call.member)
    },

    '/api/v2/vgold/query': (call) => vGoldRecord(customerOf(call), call.member),

    '/api/v2/vgold/use': (call) => {
      const { params, visit, member } = call
      const customer = customerOf(call)
      // Packets and rules arrive in different fields, but share one list of deductions and are
      // found there by code.
      const code = params.redpacketId ?? params.vGoldRuleId
      const chosen = deductionsOf(chain, member).find((each) => each.code === code)
      // The code -1 stands for no deduction: it matches none, passes this check and clears the
      // choice below. Any other code that is not found is refused.
      if (!chosen && code !== '-1') throw refusal('该抵扣已失效')
      const hindrance = chosen && hindrancesFor(customer, member)(chosen)
      if (hindrance) throw refusal(hindrance)
      return keepAndReply(chain, visit, { cart: { ...customer.cart, vGoldCode: chosen?.code } }, member)
    },

    '/api/v2/vgold/exchange': (call) => {
      const { params, member, requestId } = call
      const customer = customerOf(call)
      // Built after the draw, so the balance and the packets in the reply already include it.
      const reply = ({ code }: Deduction) => ({
        ...vGoldRecord(customer, member),
        lottery: { redpacketId: code },
      })
      // The V-gold is gone whatever becomes of the visit.
      const drawn = requestId && member.vGoldPackets?.find((packet) => packet.requestId === requestId)
      // A repeated request gets the packet it drew the first time. This has to come before the
      // check of the balance, which the first draw may have brought below the cost.
      if (drawn) return reply(drawn)
      if (params.redpacketCode !== lottery.code) throw refusal('活动已结束')
      if (vGoldBalance(chain, member) < lottery.cost) throw refusal('V金不足')
      return reply(drawPacket(member, lottery.prizes, requestId))
    },
  })
}
