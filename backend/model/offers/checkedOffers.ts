import { yuan } from '@/common/base-core/number'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import { type Cart, withCards } from '../carts'
import { priceCart } from '../pricing'
import { checkedCoupons } from './cartCoupons'
import type { Customer } from './coupons'
import { earnsGift, fullGift, isFullGift } from './fullGift'
import { isForSale, membershipCards } from './membershipCards'
import { earnsTradeUps, isTradeUp, tradeUp } from './tradeUps'
import { isGivenAlong, pairsOf } from './twoForOne'

interface Checked {
  cart: Cart
  invalidItems: InvalidItem[]
}

function checkedCards(customer: Customer): Checked {
  const { chain, cart, member } = customer
  const held = membershipCards.filter(
    (card) => cart.cards.includes(card.id) && !isForSale(card, member, chain.now()),
  )
  const invalidItems = held.map(({ id, name }) => ({
    linkId: id,
    nameCN: name,
    quantity: 1,
    invalidCode: INVALID_ITEM_CODE.PURCHASE_LIMIT,
    desc: '您已开通此卡，无需重复购买',
  }))
  // A card is bought with an order, so it goes with the last dish.
  const cards = cart.cards.filter((id) => cart.lines.length > 0 && !held.some((card) => card.id === id))
  return { cart: cards.length < cart.cards.length ? withCards(customer, { cards }) : cart, invalidItems }
}

function checkedTradeUps({ chain, cart, member }: Customer): Checked {
  const added = cart.lines.filter((line) => isTradeUp(line) && !line.placedAt)
  if (added.length === 0 || earnsTradeUps(priceCart(chain, cart, member).lines))
    return { cart, invalidItems: [] }
  const invalidItems = added.map(({ made: { product }, quantity }) => ({
    linkId: product.linkId,
    nameCN: product.name,
    quantity,
    invalidCode: INVALID_ITEM_CODE.COND_UN_MATCH,
    desc: `餐品未满${yuan(tradeUp.from)}元，不可加购`,
  }))
  return { cart: { ...cart, lines: cart.lines.filter((line) => !added.includes(line)) }, invalidItems }
}

function checkedGift({ chain, cart, member }: Customer): Checked {
  const gifts = cart.lines.filter((line) => isFullGift(line) && !line.placedAt)
  if (gifts.length === 0 || earnsGift(priceCart(chain, cart, member).lines)) return { cart, invalidItems: [] }
  const invalidItems = gifts.map(({ made: { product }, quantity }) => ({
    linkId: product.linkId,
    nameCN: product.name,
    quantity,
    invalidCode: INVALID_ITEM_CODE.COND_UN_MATCH,
    desc: `餐品未满${yuan(fullGift.from)}元，赠品已取消`,
  }))
  return { cart: { ...cart, lines: cart.lines.filter((line) => !gifts.includes(line)) }, invalidItems }
}

/** The free one of two goes with the one that was bought. */
function checkedTwoForOne({ cart }: Customer): Checked {
  const pairs = pairsOf(cart.lines)
  const lines = cart.lines.map((line) => {
    if (!isGivenAlong(line) || line.placedAt) return line
    const { quantity = 0 } = pairs.find(({ given }) => given === line)?.bought ?? {}
    return { ...line, quantity: Math.min(quantity, line.quantity) }
  })
  return { cart: { ...cart, lines: lines.filter(({ quantity }) => quantity > 0) }, invalidItems: [] }
}

function checkedVGold({ chain, cart, member }: Customer): Checked {
  if (!cart.vGoldCode || priceCart(chain, cart, member).reductions.some(({ vGold }) => vGold))
    return { cart, invalidItems: [] }
  const lost = {
    linkId: cart.vGoldCode,
    nameCN: 'V金抵扣',
    quantity: 1,
    invalidCode: INVALID_ITEM_CODE.V_GOLD_INVALID,
    desc: '不再满足使用条件，V金未扣除',
  }
  return { cart: { ...cart, vGoldCode: undefined }, invalidItems: [lost] }
}

/** The cart without the offers that no longer hold, and a word to the customer about each. */
export function checkedOffers(customer: Customer): Checked {
  return [
    checkedCards,
    checkedTradeUps,
    checkedTwoForOne,
    checkedGift,
    checkedCoupons,
    checkedVGold,
  ].reduce<Checked>(
    (before, check) => {
      const { cart, invalidItems } = check({ ...customer, cart: before.cart })
      return { cart, invalidItems: [...before.invalidItems, ...invalidItems] }
    },
    { cart: customer.cart, invalidItems: [] },
  )
}
