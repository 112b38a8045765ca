import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { isSubmitRefusal } from '@/qv/ordering/core/replyCodes'
import { backToMenu, settleAgain, toAddressLayer } from '@/qv/ordering/ordering/choosers'
import { refreshOrderForCurrentPage } from '@/qv/ordering/services/refreshOrder'
import { handleInvalid, isInvalidFor, openInvalidModal } from '@/qv/ordering/state/cart/invalidItems'
import { applyAppendCart } from '@/qv/ordering/state/cart/laterSteps'
import { whereItGoes } from '@/qv/ordering/state/cart/placeKey'
import { cartState } from '@/qv/ordering/state/cart/slice'
import type { OrderingReply } from '@/qv/ordering/wire/calls'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { REFUSAL, type SubmitRefusal } from '@/qv/ordering/wire/codes'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { reBookOrderBoxShow, tell } from './dialogs'

type Answer = (message: string, reply: OrderingReply<unknown>) => void

const tellNewTotal = (message: string) =>
  tell(`${message}\n当前应付 ¥${primePrice(cartState().cartInfo?.total)}`)

/** The page shows the cart as it is now already; nothing is paid until the customer has seen it. */
const showChanges: Answer = (message, reply) => {
  const { cart, invalidItems } = (reply.data ?? {}) as CartReply
  if (handleInvalid(invalidItems).key) openInvalidModal(invalidItems, undefined, true)
  else if (cart) tellNewTotal(message)
  else priceAgain(message, reply)
}

/**
 * Several offers may have gone at once: coupons say why, and the total speaks for the rest. Where the answer has brought
 * no cart, the page still has the old total.
 */
const priceAgain: Answer = (message, { data }) => {
  const { cart, invalidItems = [] } = (data ?? {}) as CartReply
  const reasons = invalidItems.filter(isInvalidFor('VIP_COUPON_CODE')).map(({ desc }) => desc)
  const tellWhy = cart ? tellNewTotal : tell
  tellWhy(reasons.join('\n') || message)
  void refreshOrderForCurrentPage(PAGE_TYPE.SETTLEMENT)
}

/** The answer that told what has left the cart may have been lost, so the page asks what is in it. */
const chooseMore: Answer = (message) => {
  tell(message, { text: '去选餐', handler: backToMenu })
  void refreshOrderForCurrentPage(PAGE_TYPE.SETTLEMENT)
}

/** The cart has moved although nobody could tell. The customer sees where it goes before they pay. */
const followCart: Answer = (message, reply) => {
  const { cart, invalidItems } = (reply.data ?? {}) as CartReply
  if (!cart) return priceAgain(message, reply)
  openInvalidModal(invalidItems, undefined, true)
  tell(`${whereItGoes(cart)}，请确认后再支付`)
  void applyAppendCart(cart).then(() => settleAgain({ cart }))
}

/** Deleted on another phone, perhaps: the book that the page knows still has it. */
const chooseAddress: Answer = (message) => {
  toastInMiddle(message)
  void toAddressLayer()
}

const answers: Record<SubmitRefusal, Answer | undefined> = {
  /** `doSubmitOrder` has the customer choose another one. */
  [REFUSAL.SUBMIT_TIME_UNAVAILABLE]: undefined,
  [REFUSAL.SUBMIT_PRICE_CHANGED]: showChanges,
  [REFUSAL.SUBMIT_OUT_OF_STOCK]: showChanges,
  [REFUSAL.SUBMIT_PLACE_CHANGED]: followCart,
  [REFUSAL.SUBMIT_ADDRESS_MISSING]: chooseAddress,
  [REFUSAL.SUBMIT_INCOMPLETE]: chooseMore,
  [REFUSAL.SUBMIT_COUPON_REFUSED]: priceAgain,
  [REFUSAL.SUBMIT_BENEFIT_REFUSED]: priceAgain,
  [REFUSAL.SUBMIT_BUSY]: (message) => toastInMiddle(message),
  [REFUSAL.SUBMIT_STORE_CLOSED]: reBookOrderBoxShow,
  [REFUSAL.SUBMIT_NOT_PAYABLE]: reBookOrderBoxShow,
  [REFUSAL.SUBMIT_ORDER_VOID]: reBookOrderBoxShow,
  [REFUSAL.CART_OVER]: reBookOrderBoxShow,
}

export function answerRefusal(reply: OrderingReply<unknown>) {
  if (isSubmitRefusal(reply.code)) answers[reply.code]?.(reply.msg || '订单提交失败，请稍后再试', reply)
}
