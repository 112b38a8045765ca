import { yuan } from '@/common/base-core/number'
import { isMobile } from '@/common/base-core/utilities/isMobile'
import type { SeenPlace, SubmitReply } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE, REFUSAL, SALE_MODE } from '@/qv/ordering/wire/codes'
import { type Cart, checkedCart } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { checkedCoupons } from '../../model/offers/cartCoupons'
import { checkedOffers } from '../../model/offers/checkedOffers'
import type { Order } from '../../model/orders'
import { type Bill, priceCart } from '../../model/pricing'
import { Refusal } from '../../model/Refusal'
import type { Visit } from '../../model/visits'
import { cannotGoAlone, contentOf, keepAndReply, lacksSpiceLevel } from './cartRecords'
import { cartOf } from './carts'
import { checkTime, isOrderingFor } from './destinations'
import { orderingFamily } from './family'

const longestRemark = 200

/** An addition goes where its order goes, and a company has addresses of its own. */
const lacksAddress = ({ saleMode, appendTo, company, address }: Cart, member: Member) =>
  saleMode === SALE_MODE.DELIVERY &&
  !(appendTo || company || member.addresses.some(({ id }) => id === address?.id))

function goesElsewhere(cart: Cart, seen: SeenPlace): boolean {
  const { store, saleMode, bookingDate, packType, appendTo } = cart
  const address = saleMode === SALE_MODE.DELIVERY ? (appendTo ?? cart).address : undefined
  const { mainAddress, supplementalAddress, name, phone } = address ?? {}
  const now = { storeCode: store.code, bookingDate, packType, mainAddress, supplementalAddress, name, phone }
  const shown: Record<string, unknown> = { ...seen, ...seen.address }
  return Object.entries(now).some(([key, value]) => String(shown[key] ?? '') !== String(value ?? ''))
}

function whatIsMissing(cart: Cart, bill: Bill): string | undefined {
  if (cart.lines.length === 0) return '购物车是空的，请先选餐'
  if (bill.foodTotal < bill.minimumOrder) return `还差${yuan(bill.minimumOrder - bill.foodTotal)}元起送`
  if (cannotGoAlone(cart)) return '所选餐品单点不送，请再选一些其他餐品'
  if (lacksSpiceLevel(cart)) return '请选择必选品'
}

function checkStore(chain: Chain, cart: Cart, member: Member) {
  if (cart.company && !isOrderingFor(chain, cart.company, member))
    throw new Refusal(REFUSAL.SUBMIT_STORE_CLOSED, `您已不是${cart.company.name}的成员，请重新下单`)
  if (cart.store.state === 'closed')
    throw new Refusal(REFUSAL.SUBMIT_STORE_CLOSED, '餐厅暂停营业，请重新下单')
  if (cart.appendTo && !chain.orders.appendableUntil(cart.appendTo)) {
    const isTaken = chain.orders.additionTo(cart.appendTo) && '原订单已追加过商品'
    const reason = cart.appendTo.cancelled ? '原订单已取消' : isTaken || '已超过追加时间'
    throw new Refusal(REFUSAL.SUBMIT_STORE_CLOSED, `${reason}，请重新下单`)
  }
  checkTime(chain, cart, REFUSAL.SUBMIT_TIME_UNAVAILABLE)
}

/** The total may be the same all the same. */
function hasUnseenChange({ sent }: Visit, cart: Cart, revision = 0): boolean {
  const seen = sent[revision - 1]
  return seen !== undefined && seen !== contentOf(cart)
}

export function submitApi(chain: Chain) {
  const reply = (order: Order): SubmitReply => ({
    orderId: order.id,
    transactionNum: order.transactionNum,
    storeCode: order.store.code,
    orderAmount: order.bill.total,
    orderExpireTime: order.expiresAt,
    paid: order.paidAt !== undefined,
  })

  return orderingFamily(chain, {
    '/api/v2/order/submit': (call) => {
      const { params, member } = call
      const remark = String(params.remark ?? '').slice(0, longestRemark)
      const phone = params.phone || undefined
      if (phone && !isMobile(phone)) throw new Refusal(REFUSAL.SUBMIT_INCOMPLETE, '请输入正确的手机号')
      const placed = chain.orders.find(params.cartId)
      // One that was cancelled or has run out of time cannot be paid any more: its cart is over, and the app makes another.
      const isOver = placed && ['cancelled', 'expired'].includes(chain.orders.stage(placed))
      if (placed?.member === member && !isOver) {
        // The customer has not seen the order yet, and may have written more meanwhile.
        if (chain.orders.stage(placed) === 'unpaid')
          Object.assign(placed, {
            remark,
            ...(phone && { phone }),
            tableware: Boolean(params.tableware ?? placed.tableware),
          })
        return reply(placed)
      }

      const { visit } = call
      const seen = cartOf(chain, visit, params.cartId)
      if (params.place && goesElsewhere(seen, params.place)) {
        const now = keepAndReply(chain, visit, { cart: seen }, member)
        throw new Refusal(REFUSAL.SUBMIT_PLACE_CHANGED, '订单的地址、餐厅或时间有变动', now)
      }
      checkStore(chain, seen, member)
      const { tableware = seen.tableware, thermalBag = seen.thermalBag } = params
      const wanted = { ...seen, tableware: Boolean(tableware), thermalBag: Boolean(thermalBag) }
      const { cart, invalidItems } = checkedCart(chain, wanted, member)
      const changed = (code: number, message: string) =>
        new Refusal(code, message, keepAndReply(chain, visit, { cart, invalidItems }, member))
      if (invalidItems.some(({ invalidCode }) => invalidCode !== INVALID_ITEM_CODE.PRICE_CHANGE))
        throw changed(REFUSAL.SUBMIT_OUT_OF_STOCK, '部分餐品已售罄，请确认后重新支付')
      if (checkedCoupons({ chain, cart, member }).invalidItems.length > 0)
        throw changed(REFUSAL.SUBMIT_COUPON_REFUSED, '优惠券已失效，请确认后重新支付')
      if (checkedOffers({ chain, cart, member }).invalidItems.length > 0)
        throw changed(REFUSAL.SUBMIT_BENEFIT_REFUSED, '部分优惠已失效，请确认后重新支付')
      const bill = priceCart(chain, cart, member)
      const missing = whatIsMissing(cart, bill)
      if (missing) throw new Refusal(REFUSAL.SUBMIT_INCOMPLETE, missing)
      if (lacksAddress(cart, member)) throw new Refusal(REFUSAL.SUBMIT_ADDRESS_MISSING, '请选择收货地址')
      if (bill.total !== params.total)
        throw changed(REFUSAL.SUBMIT_PRICE_CHANGED, '订单金额有变动，请确认后重新支付')
      if (hasUnseenChange(visit, cart, params.revision))
        throw changed(REFUSAL.SUBMIT_PRICE_CHANGED, '订单内容有变动，请确认后重新支付')
      return reply(chain.orders.place(cart, bill, member, { remark, phone }))
    },
  })
}
