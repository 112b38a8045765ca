import { expect, test } from 'vitest'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { cancelOrder } from '../afterSales'
import { changedCart, emptyCart, withCards } from '../carts'
import { Chain } from '../chain'
import { priceCart } from '../pricing'
import { dishNamed } from '../products'
import { checkedOffers } from './checkedOffers'
import { daysLeft, priceCard } from './membershipCards'
import { tradeUp } from './tradeUps'
import { vGoldBalance } from './vGoldBalance'

const bread = { linkId: dishNamed('蒜香面包'), quantity: 1, promotionCode: tradeUp.code }

/** A member without a card who orders so many salads at 32 yuan. */
function customer(salads: number, points: number) {
  const chain = new Chain(() => new Date('2026-06-10T12:00:00').getTime())
  const [store] = chain.stores
  const member = Object.assign(chain.members.find('13800000001')!, { points, cardUntil: undefined })
  const empty = emptyCart(chain, { store, saleMode: SALE_MODE.DELIVERY, bookingDate: 0, packType: '2' })
  const cart = changedCart(chain, empty, [{ linkId: dishNamed('凯撒沙拉'), quantity: salads }])
  return { chain, member, cart }
}

test.each([
  ['a trade-up above its threshold', 2, 0, [bread], undefined, 900, []],
  ['a trade-up, which does not count towards its threshold', 1, 0, [bread], undefined, 0, ['蒜香面包']],
  ['just enough V-gold', 2, 500, [], 'VG500', -500, []],
  ['too little V-gold', 2, 499, [], 'VG500', 0, ['V金抵扣']],
  ['V-gold below its threshold', 1, 1000, [], 'VG1000', 0, ['V金抵扣']],
])('offers on the order: %s', (_case, salads, points, added, vGoldCode, difference, dropped) => {
  const { chain, member, cart: plain } = customer(salads, points)
  const wished = { ...changedCart(chain, plain, added, member), vGoldCode }
  const { cart, invalidItems } = checkedOffers({ chain, member, cart: wished })
  const [before, after] = [plain, cart].map((each) => priceCart(chain, each, member))
  expect(after.total - before.total).toBe(difference)
  expect(invalidItems.map(({ nameCN }) => nameCN)).toEqual(dropped)
})

test('cancelling takes the card back and returns the V-gold', () => {
  const who = customer(2, 600)
  const { chain, member } = who
  const cart = { ...withCards(who, { cards: [priceCard.id] }), vGoldCode: 'VG500' }
  const held = () => [daysLeft(priceCard, member, chain.now()), vGoldBalance(chain, member)]
  const order = chain.orders.place(cart, priceCart(chain, cart, member), member)
  expect(held()).toEqual([0, 100])
  chain.orders.pay(order, { payType: 'wallet', name: '钱包', amount: order.bill.total })
  expect(held()).toEqual([30, 100])
  cancelOrder(chain, order, '')
  expect(held()).toEqual([0, 600])
})
