import { CODE } from '@table/wire/codes'
import { yuan } from '@/common/base-core/number'
import { minute } from '@/common/base-core/utilities/durations'
import type { Chain } from '../../model/chain'
import { type Caller, type Diner, isOn, isSeated } from '../../model/diners'
import { doubledFrom } from '../../model/offers/vGoldBalance'
import type { Order } from '../../model/orders'
import { isSpiceLevel } from '../../model/saleRules'
import { bringAlong, chosenWith, haveMoved, leave, sitDown } from '../../model/seating'
import { isOpenAt } from '../../model/storeRules'
import type { Store } from '../../model/stores'
import type { Table } from '../../model/table'
import { checkChangeable, checkOpen } from './carts'
import { refused, tableFamily, WithNotice } from './family'
import { kitchenProgress } from './kitchen'
import { tell } from './news'
import { tableOrder } from './orderRecord'
import { endingOf, payerAt, statusOf } from './status'
import { unmakeable } from './unmakeable'

/** In minutes. Whoever comes so long after the last dish was chosen may not belong to those who have chosen it. */
const timeToDoubt = 10

/** In minutes. Friends come one after the other, and only the first of them is asked. */
const timeToFollow = 3

const whyClosed: Record<Store['state'], string> = {
  open: '现在不是营业时间，暂时不能点餐',
  bookingOnly: '本店仅接待预约顾客',
  closed: '餐厅暂停营业',
}

/** In ms: a timer may be early. */
const aMoment = 100

export function tableOrdersApi(chain: Chain) {
  const { tables } = chain

  chain.orders.onEnded = (order) => {
    const table = tables.find(order.id)
    if (!table) return
    if (order.cancelled) tell(chain, table, undefined, 'cancelled')
    else tell(chain, table, payerAt(table), 'paid')
  }

  tables.onReopened = (table, diner) => tell(chain, table, diner, 'amount')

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

  /** Nobody waits for food that is not paid in time. */
  function tellExpiry(table: Table, order: Order) {
    const isExpired = () => table.order === order && chain.orders.stage(order) === 'expired'
    const announce = () => isExpired() && tell(chain, table, undefined, 'cancelled')
    setTimeout(announce, order.expiresAt - chain.now() + aMoment).unref()
  }

  const billReply = (table: Table, diner: Diner, order: Order) => ({
    order: tableOrder(chain, table, diner, true),
    transactionNum: order.transactionNum,
    orderExpireTime: order.expiresAt,
  })

  const joinReply = (table: Table, diner: Diner) => ({
    order: tableOrder(chain, table, diner),
    isPreOrdering: table.isWaitingArea,
    isTableLord: table.sharers()[0] === diner,
    orderUserId: diner.id,
    topic: table.topic,
  })

  /** A phone that joins its table anew by itself. By now it may be the order of others who have come since. */
  function checkGoesOn(table: Table, caller: Caller, isThere: boolean) {
    const diner = table.party.phones.get(caller.thirdId)
    if (!diner || (table.mayHaveLeft(diner) && !isThere))
      throw refused('您已离开本桌，请重新扫码', CODE.TABLE_CLEARED)
    // Who has given up an ended login learns as a guest what became of the order.
    if (table.isOver && (isThere || !caller.member)) sitDown(table, caller)
    checkOpen(chain, table)
  }

  /** What became of the caller's order here, if that is news. Whoever says to sit there still has a part in it. */
  function endedFor(store: Store, seat: string, caller: Caller, stillAt?: string): Table | undefined {
    const asked = tables.find(stillAt)
    if (!asked?.party.phones.has(caller.thirdId)) return tables.endedFor(store, seat, caller)
    sitDown(asked, caller)
    return asked.isOver && asked.order && asked.clearedAt === undefined ? asked : undefined
  }

  /** The order that is open at a table. Only who comes now knows whose dishes have lain there for so long. */
  function openAt(store: Store, seat: string, caller: Caller, joinsMates?: boolean): Table | undefined {
    const open = tables.at(store, seat, caller)
    const known = open && !open.isOld && tables.dinerAt(open, caller)
    if (!open || open.cart.lines.length === 0 || (known && !open.mayHaveLeft(known))) return open
    const { party, bill, changedAt } = open
    const isForsaken = party.diners.some((diner) => isOn(bill, diner) && !isSeated(party, diner))
    const minutesSince = (time: number) => Math.floor((chain.now() - time) / minute)
    // Who comes after the meal may only look at the bill, which is then paid at the counter.
    const chosenAt = open.cart.lines.map(({ placedAt, diner }) => placedAt ?? diner?.changedAt ?? changedAt)
    const minutes = minutesSince(Math.max(...chosenAt))
    const formers = tables.leftFor(open, caller)
    // Whoever comes from another table with dishes may have scanned the wrong code.
    const isAstray = formers.some(
      (former) =>
        former.cart.store === store &&
        chosenWith(former, caller).length > 0 &&
        !haveMoved(former, open) &&
        !haveMoved(open, former),
    )
    // Whoever has only looked at another table has not forgotten whose they are.
    const comesBack =
      !open.isOld && formers.some((former) => former.party.phones.get(caller.thirdId)?.cameFrom === open.id)
    const isFresh = !open.isClosed && (minutes < timeToDoubt || minutesSince(changedAt) < timeToFollow)
    const isSure = !isForsaken && !isAstray && (comesBack || isFresh)
    // The answer holds for those who follow, too.
    if (joinsMates) open.changedAt = chain.now()
    if (isSure || joinsMates) return open
    const since = minutes < 60 ? `${minutes || 1}分钟` : `${Math.floor(minutes / 60)}小时`
    if (joinsMates === undefined)
      throw refused(`本桌有${since}前选的餐品，是您或同桌这次选的吗？`, CODE.DISHES_LEFT)
  }

  return tableFamily(chain, {
    createOrderInfo: ({ params, caller }) => {
      const [store, seat] = placeOf(params)
      const known = tables.find(params.orderId)
      if (known) checkGoesOn(known, caller, params.stillAt === known.id)
      const ended = known
        ? undefined
        : (tables.seatPreOrders(store, seat, caller) ?? endedFor(store, seat, caller, params.stillAt))
      if (ended)
        return new WithNotice(CODE.ORDER_PAID, '订单已结束', joinReply(ended, sitDown(ended, caller)))
      const open = known ?? openAt(store, seat, caller, params.joinsMates)
      if (!open && !isOpenAt(store, chain.now())) throw refused(whyClosed[store.state], CODE.STORE_CLOSED)
      const table = open ?? tables.open(store, seat)
      const { snapshot, cart } = table
      const diner = sitDown(table, caller)
      if (!open) table.note(tables.answersOf(store, seat, caller))
      // A phone is at one table at a time.
      for (const former of tables.leftFor(table, caller)) {
        const { snapshot: seen, cart: left, changedAt } = former
        diner.cameFrom = former.isWaitingArea ? former.party.seat : former.id
        bringAlong(former, table, caller)
        leave(former, caller.thirdId)
        // Who goes is no sign of those who are left.
        former.changedAt = changedAt
        const isFewer = former.cart.lines.length < left.lines.length
        if (!former.hasSeen(seen)) tell(chain, former, undefined, isFewer ? 'reduced' : 'amount')
      }
      const isMore = table.cart.lines.length > cart.lines.length
      if (!table.hasSeen(snapshot) && table.party.phones.size > 1)
        tell(chain, table, diner, isMore ? 'added' : 'amount')
      return joinReply(table, diner)
    },

    saveOrder: ({ table, diner, params }) => {
      checkOpen(chain, table)
      const isWaiting = !table.party.paysLater && table.order
      if (!isWaiting) {
        const { snapshot } = table
        table.leaveOutForsaken(diner)
        // A coupon may have run out since, or have been spent at another table.
        table.recalculate(diner)
        if (!table.hasSeen(snapshot)) tell(chain, table, diner, 'amount')
      }
      checkSeen(table, params.orderSnapId)
      const open = table.cart.lines.filter(({ placedAt }) => !placedAt)
      if (isWaiting) {
        table.settledBy = diner
        return billReply(table, diner, isWaiting)
      }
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
        tell(chain, table, diner, 'amount')
        const names = new Set(gone.map(({ name }) => name))
        throw refused(`${[...names].join('、')}${why}，已为您移除`, CODE.SOLD_OUT)
      }
      if (!diner.member && diner.cards.length > 0) throw refused('请先登录，再购买尊享卡', CODE.LOGIN_OVER)
      leaveOutCards(table, diner)
      const order = table.place(diner)
      // Where one pays first, nothing is ordered until then.
      if (table.party.paysLater) tell(chain, table, diner, 'ordered')
      else tellExpiry(table, order)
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

    getOrderStatus: ({ table, diner }) => {
      diner.knowsEnd = table.isOver
      return { ...statusOf(chain, table), ending: endingOf(table, diner) }
    },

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
