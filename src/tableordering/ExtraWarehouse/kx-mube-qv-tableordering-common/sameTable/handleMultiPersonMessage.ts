import { isOnPage } from '@table/config/pages'
import { diner } from '@table/state/global/slice'
import { getShoppingCart } from '@table/state/orders/cart'
import { areChangesPending } from '@table/state/orders/pendingChanges'
import { orderActions, ordersState, type ToastPlace, tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import { type MultiPersonMessage, TABLE_MESSAGE } from '@table/wire/messages'
import type { Diner } from '@table/wire/order'
import { store } from '@/common/base-core/store/store'
import { fieldsOf } from '@/common/network/unpacked'
import { eventCenter } from '@/platform/events'
import { noteMateChoosing } from './mateChoosing'
import { pushMultiPersonToast } from './pushMultiPersonToast'

const everywhere: ToastPlace[] = ['menu', 'cart', 'confirmOrder', 'settlement']

export const isCurrentBuyPrime = (): boolean => {
  const { userCode } = diner()
  return Boolean(userCode) && (tableOrder()?.buyPrimeCards ?? []).some((card) => card.userCode === userCode)
}

/** Remembers what the sender looks like, and answers the avatar. */
function avatarOf({ whoSend, msgData }: MultiPersonMessage): string | undefined {
  const { userList } = ordersState()
  const known = userList.findLast(({ id }) => id === whoSend)
  const record = fieldsOf<Diner>(msgData)
  if (!whoSend || record.id !== whoSend) return known?.userImg
  if (!known) store.dispatch(orderActions.updateUserList([...userList, { userId: whoSend, ...record }]))
  else if (record.userImg && record.userImg !== known.userImg)
    store.dispatch(
      orderActions.updateUserList(userList.map((each) => (each === known ? { ...each, ...record } : each))),
    )
  return record.userImg || known?.userImg
}

function cartChanged({ msgDesc = '', msgType, whoSend }: MultiPersonMessage, iconUrl?: string) {
  noteMateChoosing(whoSend)
  pushMultiPersonToast({ message: msgDesc, iconUrl, msgType, types: everywhere })
  // The menu only announces it, and a bill does not change under the diner's eyes.
  if ((isOnPage('menu') && tableOrder()?.items.length) || (isOnPage('settlement') && !isCurrentBuyPrime()))
    return
  void getShoppingCart(true, false)
}

/** What each kind of message does. Any other kind only says that somebody else is there. */
const effects: Record<string, ((message: MultiPersonMessage, iconUrl?: string) => unknown) | undefined> = {
  [TABLE_MESSAGE.ADD_DISH]: cartChanged,
  [TABLE_MESSAGE.REDUCE_DISH]: cartChanged,
  [TABLE_MESSAGE.CLEAR_CART]: cartChanged,
  [TABLE_MESSAGE.ORDERED]({ msgType }, iconUrl) {
    noteMateChoosing()
    pushMultiPersonToast({
      message: `同桌已下单，请刷新${isOnPage('menu') ? '购物车' : '订单'}`,
      iconUrl,
      msgType,
      types: everywhere,
    })
    // From now on the diner's phone knows which of the dishes are with the kitchen.
    if (!isOnPage('settlement')) void getShoppingCart(true, false)
  },
  [TABLE_MESSAGE.OPEN_ORDER_DETAIL]: () => eventCenter.trigger('tableIsOver'),
  [TABLE_MESSAGE.AMOUNT_CHANGED]: ({ msgType }) =>
    pushMultiPersonToast({ message: '订单金额有变化，请刷新', msgType, types: everywhere }),
  [TABLE_MESSAGE.CARD_NOT_ORDERED]: () => {
    // All hear of it, and only some have chosen one.
    if (!isCurrentBuyPrime()) return
    showToast('同桌已下单，您的尊享卡因未勾选服务协议未下单成功')
    void getShoppingCart()
  },
  [TABLE_MESSAGE.SPICINESS_ADDED]: () => getShoppingCart(),
}

/**
 * This phone knows of its own changes by their replies, and so of every version of the order up to there. The same
 * member may sit here with a second phone.
 */
function isOwn({ whoSend, orderSnapId = 0, msgType }: Partial<MultiPersonMessage>): boolean {
  const { order, orderUserId } = ordersState()
  if (whoSend !== orderUserId) return false
  // A bill of nothing is paid before its own reply has come.
  if (areChangesPending()) return true
  return msgType !== TABLE_MESSAGE.OPEN_ORDER_DETAIL && orderSnapId <= (order?.orderSnapId ?? 0)
}

/** Another diner has changed something at the table. */
export function handleMultiPersonMessage(received: unknown) {
  const message = received as Partial<MultiPersonMessage> | null
  if (!message || typeof message !== 'object' || typeof message.msgType !== 'string') return
  if (!tableOrder() || isOwn(message)) return
  const iconUrl = avatarOf(message as MultiPersonMessage)
  effects[message.msgType]?.(message as MultiPersonMessage, iconUrl)
  if (!ordersState().multiPersonOrderingFlag) store.dispatch(orderActions.updateMultiPersonOrderingFlag(true))
}
