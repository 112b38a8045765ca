/*
 * Turns one piece of table news into a message and announces it on the table's topic. `tell` looks
 * up the type and wording, adds who acted and the snapshot the table has at that moment.
 */
import { type MultiPersonMessage, TABLE_MESSAGE } from '@table/wire/messages'
import type { Chain } from '../../model/chain'
import type { Diner } from '../../model/diners'
import type { Table, TableNews } from '../../model/table'
import { avatarOf } from './orderRecord'

/**
 * `Record<TableNews, …>` makes the compiler ask for an entry for each kind of news. Paid and
 * cancelled share a type and differ only in their words.
 */
const messages: Record<TableNews, [msgType: string, words: string]> = {
  added: [TABLE_MESSAGE.ADD_DISH, '同桌加了新的餐品'],
  reduced: [TABLE_MESSAGE.REDUCE_DISH, '同桌减了餐品'],
  cleared: [TABLE_MESSAGE.CLEAR_CART, '同桌清空了购物车'],
  ordered: [TABLE_MESSAGE.ORDERED, '同桌已下单'],
  paid: [TABLE_MESSAGE.OPEN_ORDER_DETAIL, '同桌已完成支付'],
  cancelled: [TABLE_MESSAGE.OPEN_ORDER_DETAIL, '同桌已取消订单'],
  amount: [TABLE_MESSAGE.AMOUNT_CHANGED, '订单金额有变化'],
  cardLeftOut: [TABLE_MESSAGE.CARD_NOT_ORDERED, '尊享卡未下单成功'],
  spiciness: [TABLE_MESSAGE.SPICINESS_ADDED, '同桌选择了辣度'],
}

/** Tells the phones at a table what one of its diners has done. They learn the rest by asking for the order. */
export function tell(chain: Chain, table: Table, diner: Diner | undefined, news: TableNews) {
  const [msgType, msgDesc] = messages[news]
  // Without a diner, `whoSend` is an empty string and `msgData` is `{}`.
  const message: MultiPersonMessage = {
    msgType,
    msgDesc,
    whoSend: diner?.id ?? '',
    orderSnapId: table.snapshot,
    msgData: JSON.stringify(diner ? { id: diner.id, userImg: avatarOf(diner) } : {}),
  }
  chain.tables.announce(table.topic, message)
}
