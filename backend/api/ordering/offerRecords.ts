/*
 * Tells the app what trade-ups, paid cards and V-gold would bring for a cart. The answers about
 * cards come from pricing the cart again under a changed condition and comparing totals, so they
 * follow the same rules as the bill. For V-gold, hindrancesFor prices the cart once and returns a
 * function that judges one deduction after another, which vGoldRecord applies to the lottery and
 * to the member's own deductions. Amounts are in fen and are turned into yuan just for texts.
 */
import { sumOf, yuan } from '@/common/base-core/number'
import type { CartReply, WireCart, WireCartLine } from '@/qv/ordering/wire/cart'
import { PROMOTION_TYPE_NO, SALE_MODE } from '@/qv/ordering/wire/codes'
import type { VGoldReply, VGoldRule, WirePrimeCard } from '@/qv/ordering/wire/offers'
import { withCards } from '../../model/carts'
import type { Member } from '../../model/members'
import type { Customer } from '../../model/offers/coupons'
import {
  daysLeft,
  isForSale,
  type MembershipCard,
  membershipCards,
  priceCard,
} from '../../model/offers/membershipCards'
import { earnsTradeUps, tradeUp, tradeUpPriceOf, tradeUpsIn } from '../../model/offers/tradeUps'
import { type Deduction, deductionsOf, hindranceOf, lottery } from '../../model/offers/vGold'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { type Bill, priceCart } from '../../model/pricing'
import { productRecord, productsIn } from './menuRecords'

/** What the app is told of trade-ups, paid cards and V-gold. */

export function tradeUpRecords({ chain, cart, member }: Customer, bill: Bill): CartReply {
  // A cart that does not earn trade-ups gets an empty list and no highest saving.
  if (!earnsTradeUps(bill.lines)) return { promotionItems: [] }
  const { store, bookingDate, saleMode } = cart
  const takeout = saleMode === SALE_MODE.TAKEOUT
  const view = { chain, store, time: bookingDate || chain.now(), takeout, customer: member }
  // Keeps the products that have a trade-up price and are in stock, each with its ordinary record
  // and the reduced price beside it.
  const resultItems = productsIn(view).flatMap((product) => {
    const realPrice = tradeUpPriceOf(product)
    if (!realPrice || store.soldOut.has(product.linkId)) return []
    return { ...productRecord(product, view), realPrice, maxQty: tradeUp.mostOfOne }
  })
  // Each product's saving is entered as often as it may be taken, dearest first. If two of one and
  // three in total were allowed, savings of 900 and 500 would give 900, 900, 500, 500, and the
  // highest sum would be 2300.
  const savings = resultItems
    .flatMap(({ price, realPrice, maxQty }) => Array<number>(maxQty).fill(price - realPrice))
    .sort((one, other) => other - one)
  return {
    promotionItems: [
      { promotionCode: tradeUp.code, currentQty: tradeUpsIn(cart.lines), maxQty: tradeUp.most, resultItems },
    ],
    highestPromotionPrice: sumOf(savings.slice(0, tradeUp.most), (saving) => saving),
  }
}

/**
 * A bought card stands in the cart as a line of its own, at most once. The prefix keeps its line
 * id apart from the card's plain id, which is still sent as linkId and primeCardId.
 */
export const cardLine = ({ id, name, price, typeId }: MembershipCard): WireCartLine => ({
  id: `card${id}`,
  lineKind: 'card',
  linkId: id,
  primeCardId: id,
  nameCN: name,
  imageName: `/pictures/card/${typeId}.svg`,
  quantity: 1,
  maxQty: 1,
  price,
  realPrice: price,
  promotionType: PROMOTION_TYPE_NO.NONE,
})

/** What the cart would cost with the change, cards that are bought not counted. */
function totalWith(customer: Customer, change: Parameters<typeof withCards>[1]): number {
  const { total, cards } = priceCart(customer.chain, withCards(customer, change), customer.member)
  // The price of the cards is taken off so that two totals differ by what the cards do, not by
  // what they cost.
  return total - sumOf(cards, ({ price }) => price)
}

/**
 * Compares the cart without the card and with it. The card is taken out first, so one that is
 * already in the cart is measured in the same way: 9000 without and 7800 with it is a saving of
 * 1200. A card that would not lower the total saves 0, never less.
 */
function savingOf(customer: Customer, { id }: MembershipCard): number {
  const others = customer.cart.cards.filter((each) => each !== id)
  return Math.max(0, totalWith(customer, { cards: others }) - totalWith(customer, { cards: [...others, id] }))
}

/**
 * Says which cards the customer holds, whether using them changes this cart, and whether buying
 * the price card would pay.
 */
export function cardStanding(customer: Customer): WireCart['prime'] {
  const { chain, cart, member } = customer
  const held = membershipCards.filter((card) => daysLeft(card, member, chain.now()) > 0)
  const names = held.map(({ name }) => name).join('、')
  // The switch is shown only if it changes something: the two totals must differ, whichever way
  // the cart is set at present.
  const matters =
    held.length > 0 &&
    totalWith(customer, { leavesCardsOut: true }) !== totalWith(customer, { leavesCardsOut: false })
  // Recommended to a signed-in member who does not hold the card yet, once the saving on this one
  // cart reaches the card's price; equal is enough.
  const paysForItself =
    member && !held.includes(priceCard) && savingOf(customer, priceCard) >= priceCard.price
  // The names of the held cards are given in any case, but as used only while they change the
  // total and the cart does not leave them out.
  return {
    showPrimeButton: matters,
    showPrimeButtonCardName: names,
    usedPrimeCardName: matters && !cart.leavesCardsOut ? names : '',
    recommend: { cardId: paysForItself ? priceCard.id : undefined },
  }
}

export function cardsOnSale(customer: Customer): WirePrimeCard[] {
  const { chain, cart, member } = customer
  return membershipCards.flatMap((card) => {
    if (!isForSale(card, member, chain.now())) return []
    const [discountPrice, days] = [savingOf(customer, card), daysLeft(card, member, chain.now())]
    // The price card is listed whenever it is for sale. Another card must save something here, be
    // held already, or lie in the cart, so that a chosen card does not vanish from the list.
    if (card !== priceCard && !discountPrice && !days && !cart.cards.includes(card.id)) return []
    const benefits = `/pictures/benefits/${card.typeId}.svg`
    // Days left make the offer a renewal. The extra values go out as JSON text inside the record,
    // not as nested objects.
    return {
      primeCardId: card.id,
      primeCardActivityId: `A${card.id}`,
      primeMemberTypeId: card.typeId,
      primeMemberTypeName: card.name,
      cardPrice: card.price,
      discountPrice,
      isRenew: Number(days > 0),
      validity: String(days),
      onlineSubtitle: `续费再享${card.days}天权益`,
      cardExtandValue: JSON.stringify({
        OriginalPrice: card.formerPrice,
        PeriodOfValidity: `${card.days}天`,
        PromotionUrl: `/pictures/card/${card.typeId}.svg`,
        PromotionDesc: '随单特惠',
        OfferUrl: `${benefits},${benefits}`,
        cardPromTip: card.slogan,
      }),
      memberTypeExtandValue: '{}',
    }
  })
}

/** Why each of the member's deductions cannot be used on this cart; nothing for one that can. */
export function hindrancesFor({ chain, cart }: Customer, member: Member) {
  // The cart is priced without its present V-gold deduction; otherwise a deduction that is already
  // chosen would lower the amount by which it is judged itself.
  const { foodTotal, reductions } = priceCart(chain, { ...cart, vGoldCode: undefined }, member)
  // Payable here is the food less the reductions, without fees: 12800 less 1200 is 11600.
  const amounts = { foodTotal, payable: foodTotal - sumOf(reductions, ({ amount }) => amount) }
  const balance = vGoldBalance(chain, member)
  return (deduction: Deduction) => hindranceOf(deduction, balance, amounts)
}

function lotteryRecord(hindrance: ReturnType<typeof hindrancesFor>): VGoldRule {
  const { code, name, cost, prizes } = lottery
  const amounts = prizes.map(({ amount }) => amount)
  // The prize is unknown before the draw, so the lottery is judged as if it gave its smallest one,
  // with no threshold.
  const message = hindrance({ code, cost, amount: Math.min(...amounts), from: 0 })
  return {
    tipType: '2',
    redpacketType: '1',
    activityCode: code,
    redpacketCode: code,
    redpacketName: name,
    redpacketDesc: `随机获得${yuan(Math.min(...amounts))}~${yuan(Math.max(...amounts))}元#兑换后V金不退回`,
    amount: prizes.map(({ amount, from }) => ({ amount, minOrderAmount: from })),
    costValue: cost,
    available: !message,
    message,
  }
}

/**
 * Lists the lottery first and then the member's deductions, each with the reason if it cannot be
 * used.
 */
export function vGoldRecord(customer: Customer, member: Member): VGoldReply {
  const balance = vGoldBalance(customer.chain, member)
  const hindrance = hindrancesFor(customer, member)
  const deductions = deductionsOf(customer.chain, member)
  // Packets stand first, so of two that are worth the same the one that is paid for already is the better.
  const [best] = deductions.filter((each) => !hindrance(each)).sort((one, other) => other.amount - one.amount)
  // A deduction that costs V-gold is sent as a rule, one without a cost as a packet that was drawn
  // before; the two use different id fields. The best one is recognised by identity, as it comes
  // from the same array.
  const records = deductions.map((deduction): VGoldRule => {
    const { code, cost, amount, from, level, requestId } = deduction
    const kind = cost
      ? { tipType: '3', ruleCode: code, costValue: cost }
      : { tipType: '1', redpacketType: '1', redpacketId: code, redpacketName: lottery.name, requestId }
    return {
      ...kind,
      amount: [{ amount, minOrderAmount: from }],
      available: !hindrance(deduction),
      message: hindrance(deduction),
      isBestOffer: deduction === best,
      isSelected: code === customer.cart.vGoldCode,
      vipCopywriting: level ? '白金及以上专享' : undefined,
    }
  })
  const list = [lotteryRecord(hindrance), ...records]
  // One usable entry, the lottery included, is enough for V-gold to be shown as available.
  const isUsable = list.some(({ available }) => available)
  return {
    rewardInfo: {
      label: 'V金抵扣',
      vgoldAvailable: isUsable ? '1' : '2',
      conditions: '餐品金额达到所选档位的门槛即可使用，每笔订单限用一档；不抵扣外送费、包装费及会员卡费用。',
      rules:
        'V金在提交订单时扣除，订单取消、超时未支付或全部退款后原路退回。随机红包在兑换时扣除V金，兑换后不可退回，未使用的红包可留待下次使用。',
    },
    ruleMergeRedpacketList: list,
    vgoldAmount: balance,
    reason: balance < lottery.cost ? 'V金不足' : undefined,
  }
}
