import { toLatLng } from '@/platform/geo'
import type { CreateCartParams } from '@/qv/ordering/wire/cart'
import { REFUSAL, SALE_MODE } from '@/qv/ordering/wire/codes'
import {
  type Cart,
  changedCart,
  checkedCart,
  type Destination,
  emptyCart,
  fillCart,
  wishOf,
} from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { findCoupon } from '../../model/offers/coupons'
import { deductionsOf } from '../../model/offers/vGold'
import type { Order } from '../../model/orders'
import { priceCart } from '../../model/pricing'
import { Refusal } from '../../model/Refusal'
import { findStore } from '../../model/storeRules'
import type { Visit } from '../../model/visits'
import { storeRecord } from '../storeRecords'
import { appendRecord, keepAndReply } from './cartRecords'
import { checkTime, destinationOf, packTypeOf, wishesOf } from './destinations'
import { type OrderingCall, orderingFamily } from './family'

/** The session's cart, as long as no order was made of it. */
const openCart = (chain: Chain, { cart }: Visit) => (cart && !chain.orders.find(cart.id) ? cart : undefined)

/** The session's open cart, which may be named. Refuses when it is another one, or over. */
export function cartOf(chain: Chain, visit: Visit, cartId?: string): Cart {
  const cart = openCart(chain, visit)
  if (!cart || (cartId && cartId !== cart.id))
    throw new Refusal(REFUSAL.CART_OVER, '购物车已失效，请重新选餐')
  return cart
}

function orderOf(chain: Chain, orderId: string, member: Member): Order {
  const order = chain.orders.find(orderId)
  if (order?.member !== member) throw new Refusal(100070404, '订单不存在')
  return order
}

const placeOf = ({ kind, store, address, company }: Order): Destination => ({
  store,
  address,
  company,
  saleMode: kind === 'delivery' ? SALE_MODE.DELIVERY : SALE_MODE.TAKEOUT,
  bookingDate: 0,
  packType: '1',
})

export function cartApi(chain: Chain) {
  function create({ params, visit, customer }: OrderingCall<CreateCartParams>) {
    const destination = { company: undefined, ...destinationOf(chain, params, customer) }
    checkTime(chain, destination, REFUSAL.CREATE_TIME_UNAVAILABLE)
    const named = chain.orders.find(params.order?.cartId)
    const placed = named?.member === customer ? named : undefined
    // It would hold the coupons and the V-gold that this cart is to have.
    if (placed && !placed.isKnown && chain.orders.stage(placed) === 'unpaid')
      chain.orders.cancel(placed, '已重新下单')
    // What the customer has paid for by another way is not offered again.
    const isBought = placed?.isKnown && placed.paidAt !== undefined && !placed.cancelled
    const order = isBought ? undefined : params.order
    const kept = params.changeMode === '0' ? undefined : openCart(chain, visit)
    // A cart that only moves keeps its id and its lines', so that a change which is on its way still finds them. An
    // addition that is given up leaves another cart, which takes no order that was meant as an addition.
    const moved = kept && !kept.appendTo && { ...kept, address: undefined, ...destination }
    const wishes = order
      ? wishesOf(order.cartItems)
      : kept?.appendTo && kept.lines.map((line) => ({ ...wishOf(line), id: line.id, isMain: line.isMain }))
    const cart = moved || emptyCart(chain, destination)
    const filled = wishes
      ? fillCart(chain, { ...cart, lines: [] }, wishes, customer)
      : checkedCart(chain, cart, customer)
    const codes = String(order?.discountItemStr || '')
      .split(',')
      .filter(Boolean)
    if (codes.length) {
      const vGold = customer ? deductionsOf(chain, customer).map(({ code }) => code) : []
      filled.cart.coupons = codes.filter((code) => !vGold.includes(code))
      filled.cart.vGoldCode = codes.find((code) => vGold.includes(code))
    }
    return keepAndReply(chain, visit, filled, customer)
  }

  return orderingFamily(chain, {
    '/api/v2/cart/create': create,
    '/api/v2/cart/reCreate': create,
    '/api/v2/enterprise/create': (call) => {
      if (!call.params.enterpresCode) throw new Refusal(REFUSAL.CREATE_OUT_OF_RANGE, '请先选择企业')
      return create(call)
    },
    '/api/v2/cart/confirm': ({ params, visit, customer }) => {
      const before = cartOf(chain, visit, params.cartId)
      const items = Array.isArray(params.items) ? params.items : []
      // Whatever the hour, a customer may take things out.
      const onlyTakesOut = params.clear || (items.length > 0 && items.every((item) => item?.quantity < 0))
      if (!onlyTakesOut) checkTime(chain, before, REFUSAL.CONFIRM_TIME_UNAVAILABLE)
      const { tableware = before.tableware, thermalBag = before.thermalBag } = params
      const choosesPacking = params.packType && before.saleMode === SALE_MODE.TAKEOUT
      const wanted: Cart = {
        ...before,
        ...(params.clear && { lines: [], coupons: [], vGoldCode: undefined }),
        packType: choosesPacking ? packTypeOf(params.packType) : before.packType,
        tableware: Boolean(tableware),
        thermalBag: Boolean(thermalBag),
      }
      const changed = changedCart(chain, wanted, items, customer)
      return keepAndReply(chain, visit, checkedCart(chain, changed, customer), customer)
    },
    '/api/v2/cart/refresh': ({ params, visit, customer }) => {
      const cart = cartOf(chain, visit)
      const stays = (code: string) =>
        !params.clearVgoldAndBankCoupon || findCoupon(customer, code)?.kind !== 'bank'
      const vGoldCode = params.clearVgoldAndBankCoupon ? undefined : cart.vGoldCode
      const kept = { ...cart, coupons: cart.coupons.filter(stays), vGoldCode }
      const reply = keepAndReply(chain, visit, checkedCart(chain, kept, customer), customer)
      return { ...reply, usedVGoldCode: cart.vGoldCode }
    },
    '/api/v2/cart/createByQr': ({ params, visit, customer }) => {
      const store = findStore(chain, params.storeCode)
      if (!store) throw new Refusal(REFUSAL.STORE_UNAVAILABLE, '没有找到这家餐厅')
      const validStore = storeRecord(store, chain, toLatLng(params.mylat, params.mylng))
      try {
        const wanted = { store: validStore, bookingDate: params.bookingDate, changeMode: '0' }
        const destination = destinationOf(chain, wanted, customer)
        checkTime(chain, destination, REFUSAL.CREATE_TIME_UNAVAILABLE)
        return {
          ...keepAndReply(chain, visit, { cart: emptyCart(chain, destination) }, customer),
          validStore,
        }
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        // The store itself tells the app why it has no cart.
        return { validStore }
      }
    },
    '/api/v2/cart/buyAgain': ({ params, visit, member }) => {
      const order = orderOf(chain, params.orderId, member)
      const cart = { ...(openCart(chain, visit) ?? emptyCart(chain, placeOf(order))), lines: [] }
      checkTime(chain, cart, REFUSAL.BUY_AGAIN_TIME_UNAVAILABLE)
      const filled = fillCart(
        chain,
        cart,
        order.bill.lines.map((line) => wishOf({ ...line, couponCode: undefined, promotionCode: undefined })),
        member,
      )
      if (filled.cart.lines.length === 0)
        throw new Refusal(REFUSAL.BUY_AGAIN_NOTHING_LEFT, '该订单的餐品暂时都无法购买，看看别的吧')
      return keepAndReply(chain, visit, filled, member)
    },
    '/api/v2/cart/queryCanAppend': ({ params, knownVisit, customer }) => {
      const { appendTo: appendingTo, company } = (knownVisit && openCart(chain, knownVisit)) ?? {}
      const orders = customer ? chain.orders.of(customer) : []
      const order = params.orderId
        ? orders.find(({ id }) => id === params.orderId)
        : (appendingTo ??
          orders.find((each) => each.company === company && chain.orders.appendableUntil(each)))
      return { appendInfo: appendRecord(chain, order, order !== undefined && order === appendingTo) }
    },
    '/api/v2/cart/createAppend': ({ params, visit, member }) => {
      const order = orderOf(chain, params.orderId, member)
      if (!chain.orders.appendableUntil(order)) throw new Refusal(REFUSAL.APPEND_TIME_OVER, '已超过追加时间')
      return keepAndReply(
        chain,
        visit,
        { cart: emptyCart(chain, { ...placeOf(order), bookingDate: order.bookingDate, appendTo: order }) },
        member,
      )
    },
    '/api/v2/cart/smartTips': ({ visit, customer }) => priceCart(chain, cartOf(chain, visit), customer).tips,
    '/api/v2/cart/timeoutReward': () => [
      { textMessage: '准时宝', detailDescription: '超过承诺时间10分钟仍未出餐，赠送10元代金券一张。' },
    ],
  })
}
