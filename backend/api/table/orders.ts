import { yuan } from '@/common/base-core/number'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type { Chain } from '../../model/chain'
import type { Diner } from '../../model/diners'
import { doubledFrom } from '../../model/offers/vGoldBalance'
import type { Order } from '../../model/orders'
import { isSpiceLevel } from '../../model/saleRules'
import { leave, sitDown } from '../../model/seating'
import { isOpenAt } from '../../model/storeRules'
import type { Store } from '../../model/stores'
import type { Table } from '../../model/table'
import { checkChangeable, checkOpen } from './carts'
import { refused, tableFamily } from './family'
import { kitchenProgress } from './kitchen'
import { tell } from './news'
import { tableOrder } from './orderRecord'
import { endingOf, payerAt, statusOf } from './status'
import { unmakeable } from './unmakeable'

export function tableOrdersApi(chain: Chain) {
  const { tables } = chain

  chain.orders.onEnded = (order) => {
    const table = tables.find(order.id)
    if (!table) return
    if (order.cancelled) tell(chain, table, undefined, 'cancelled')
    else tell(chain, table, payerAt(table), 'paid')
  }

  /** Codes are printed in capitals, and may have been typed. */
  function placeOf({ storeCode, tableId }: { storeCode?: unknown; tableId?: unknown }): [Store, string] {
    const store = tables.storeAt(storeCode)
    if (!store) throw refused('没有找到这家餐厅，请重新扫码', CODE.UNKNOWN_STORE)
    const seat = String(tableId ?? '').toUpperCase()
    if (!tables.has(store, seat)) throw refused('没有找到这张餐桌，请重新扫码', CODE.UNKNOWN_TABLE)
    return [store, seat]
  }

  /** What one pays for is what one has seen. */
  function checkSeen(table: Table, snapshot: unknown, isSettling = false) {
    if (!table.hasSeen(snapshot, isSettling)) throw refused('订单有变化，请确认后再试', CODE.ORDER_CHANGED)
  }

  /** A card is only sold to whoever has agreed to its terms. */
  function leaveOutCards(table: Table, diner: Diner, isSettling = false) {
    for (const left of table.withoutAgreement(isSettling)) {
      table.changeCards(left, [])
      tell(chain, table, diner, 'cardLeftOut')
    }
  }

  const billReply = (table: Table, diner: Diner, order: Order) => ({
    order: tableOrder(chain, table, diner, true),
    transactionNum: order.transactionNum,
    orderExpireTime: order.expiresAt,
  })

  return tableFamily(chain, {
    createOrderInfo: ({ params, caller }) => {
      const [store, seat] = placeOf(params)
      const known = tables.find(params.orderId)
      if (known) checkOpen(chain, known)
      // By now it may be the order of others who have come since.
      if (known && !known.party.phones.has(caller.thirdId))
        throw refused('您已离开本桌，请重新扫码', CODE.TABLE_CLEARED)
      const open = known ?? tables.at(store, seat, caller)
      if (!open && !isOpenAt(store, chain.now()))
        throw refused('现在不是营业时间，暂时不能点餐', CODE.STORE_CLOSED)
      const table = open ?? tables.open(store, seat)
      const { snapshot } = table
      const diner = sitDown(table, caller)
      if (!table.hasSeen(snapshot) && table.party.phones.size > 1) tell(chain, table, diner, 'amount')
      // A phone is at one table at a time.
      for (const former of tables.leftFor(table, caller)) {
        const seen = former.snapshot
        leave(former, caller.thirdId)
        if (!former.hasSeen(seen)) tell(chain, former, undefined, 'amount')
      }
      return {
        order: tableOrder(chain, table, diner),
        isPreOrdering: table.isWaitingArea,
        isTableLord: table.party.diners[0] === diner,
        orderUserId: diner.id,
        topic: table.topic,
      }
    },

    saveOrder: ({ table, diner, params }) => {
      checkOpen(chain, table)
      const isWaiting = !table.party.paysLater && table.order
      if (!isWaiting) {
        table.leaveOutForsaken(diner)
        // A coupon may have run out since, or have been spent at another table.
        table.recalculate(diner)
      }
      checkSeen(table, params.orderSnapId)
      const open = table.cart.lines.filter(({ placedAt }) => !placedAt)
      if (isWaiting) return billReply(table, diner, isWaiting)
      // How hot a dish shall be is none by itself.
      const isNothing = table.cart.lines.every(({ made }) => isSpiceLevel(made.product))
      if (open.length === 0 || isNothing) throw refused('请先选购餐品')
      // Who sits there may still pay for what was served, but the kitchen takes nothing new.
      if (!isOpenAt(table.cart.store, chain.now()))
        throw refused(
          table.order ? '餐厅已打烊，移除待下单的餐品后即可结算' : '餐厅已打烊，暂时不能下单',
          CODE.STORE_CLOSED,
        )
      const [first, ...others] = unmakeable(chain, table.cart.store, open)
      if (first) {
        const { why } = first
        const gone = [first, ...others.filter((other) => other.why === why)]
        table.takeOff(
          diner,
          gone.map(({ line }) => line),
          why,
        )
        const names = new Set(gone.map(({ name }) => name))
        throw refused(`${[...names].join('、')}${why}，已为您移除`, CODE.SOLD_OUT)
      }
      if (!diner.member && diner.cards.length > 0) throw refused('请先登录，再购买尊享卡', CODE.LOGIN_OVER)
      leaveOutCards(table, diner)
      const order = table.place(diner)
      tell(chain, table, diner, 'ordered')
      return billReply(table, diner, order)
    },

    mergeOrder: ({ table, diner, params }) => {
      checkOpen(chain, table)
      leaveOutCards(table, diner, true)
      checkSeen(table, params.orderSnapId, true)
      const { order } = table
      if (!order) throw refused('请先下单，再结账')
      table.close(order, diner)
      return billReply(table, diner, order)
    },

    rollbackOrderStatus: ({ table, diner }) => {
      checkChangeable(chain, table)
      if (!table.reopen(diner) && table.reopenedBy && table.reopenedBy !== diner)
        throw refused('同桌已返回加菜', CODE.REOPENED_BY_MATE)
      return { order: tableOrder(chain, table, diner) }
    },

    getOrderStatus: ({ table, diner }) => ({
      ...statusOf(chain, table),
      ending: endingOf(chain, table, diner),
    }),

    getOrderAiStatus: ({ table }) => kitchenProgress(chain, table),

    getSettlementTask: ({ table, caller }) => {
      const missing = doubledFrom - table.billFor(true).total
      if (!caller.member) throw refused('登录后可参与', CODE.NO_TASK)
      if (missing > 0) throw refused('订单金额未达到活动门槛', CODE.TASK_NOT_QUALIFIED)
      return {
        taskName: '双倍V金',
        taskDesc: `单笔实付满${yuan(doubledFrom)}元，赠送双倍V金`,
        taskImg: '/pictures/label/popular.svg',
        differenceAmount: 0,
      }
    },

    countOrders: ({ params }) => {
      const [store, seat] = placeOf(params)
      return tables.at(store, seat) ? 1 : 0
    },

    updateOrderProps: ({ params, table, diner }) => {
      checkOpen(chain, table)
      const asked: Partial<Record<string, unknown>> = { ...params }
      const { personNum, isNotChild, portalSource, isChooseTestDishes } = asked
      if (personNum !== undefined && !(Number(personNum) >= 1 && Number(personNum) <= 99))
        throw refused('请选择就餐人数')
      table.note({
        ...(personNum !== undefined && { personNum: Number(personNum), isNotChild: isNotChild === '1' }),
        ...(portalSource !== undefined && { portalSource: String(portalSource) }),
        ...(isChooseTestDishes !== undefined && { agreesToTrials: Boolean(isChooseTestDishes) }),
      })
      return tableOrder(chain, table, diner)
    },
  })
}
