/*
 * Translates a table's bill into the records that go to a phone. `tableOrder` fetches one bill and
 * derives the lines, promotions, V-gold rule and total from it, so they agree with each other;
 * `isSettling` picks that bill and is handed on to the card figures, which must follow the same
 * choice. Lines and promotions are built separately and meet through `discountGuid`: what
 * `discountOf` writes on a line has to equal what `usedPromotions` lists. `removedPromotions`
 * stands apart, since reading it uses up the diner's notices.
 */
import { PROMOTION_MARKER, TABLE_CARD_TYPE } from '@table/wire/codes'
import type {
  BoughtCard,
  CardOffer,
  Diner as DinerRecord,
  MealItem,
  RemovedPromotion,
  TableOrder,
  TableOrderItem,
  UsedPromotion,
  VGoldRule,
} from '@table/wire/order'
import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import type { ChosenItem, ItemChoices } from '@/qv/product-detail/wire'
import type { CartLine } from '../../model/carts'
import type { Chain } from '../../model/chain'
import { type Diner, isSeated } from '../../model/diners'
import { ADD_ON_ROUND, GIFT_ROUND, kindOf, PRIME_CARD } from '../../model/makeup'
import { holdsCard, type Member } from '../../model/members'
import type { Coupon } from '../../model/offers/couponCatalogue'
import { findCoupon, kindOfCoupon } from '../../model/offers/coupons'
import { fullGift, isFullGift } from '../../model/offers/fullGift'
import { daysLeft, isForSale, priceCard } from '../../model/offers/membershipCards'
import { isTradeUp, tradeUp } from '../../model/offers/tradeUps'
import { isGivenAlong, pairsIn, twoForOne } from '../../model/offers/twoForOne'
import type { Bill, Reduction } from '../../model/pricing'
import { isSpiceLevel, quantityLimits } from '../../model/saleRules'
import type { Table } from '../../model/table'
import { savedByCard } from '../ordering/couponsOfCard'
import { dayPartsAt, storeTypes } from '../storeRecords'
import { condimentRecords, isDiy, wishRecords } from './choices'
import { CARD_PRICE_ACTIVITY } from './menuReply'

/** The table's order as one of its diners sees it. */

const couponGuid = (code: string) => `coupon${code}`
/**
 * Shared by every line at card price and by the one promotion that stands for them, so it must be
 * the same value in `discountOf` and `usedPromotions`.
 */
const CARD_GUID = 'cardPrice'

/**
 * Members are pictured by their user code, others by their diner id, so the path changes once a
 * diner has a member.
 */
export const avatarOf = ({ id, member }: Diner) => `/pictures/avatar/${member?.userCode ?? id}.svg`

const nameOf = ({ member }: Diner) => member?.name ?? '同桌顾客'

const dinerRecord = (chain: Chain, table: Table, diner: Diner, isSettling: boolean): DinerRecord => ({
  userId: diner.id,
  id: diner.id,
  userCode: diner.member?.userCode,
  userName: nameOf(diner),
  userImg: avatarOf(diner),
  hasPrimeCard: holdsCard(diner.member, chain.now()),
  usePrimeCard: diner.leavesCardsOut ? 0 : 1,
  buyCardPromotionAmount: table.savedByCard(diner, isSettling),
})

const cardFields = {
  primeMemberTypeId: TABLE_CARD_TYPE,
  primeCardActivityId: priceCard.id,
  primeOffers: [{ activityId: CARD_PRICE_ACTIVITY, availableCount: 1 }],
}

/**
 * `primemembertypename` is spelled differently from `primeMemberTypeName` in `cardOffer`. Both are
 * keys of `CardOffer`, so neither can be renamed here alone.
 */
const heldCard = (chain: Chain, userId: string, member: Member): CardOffer => ({
  ...cardFields,
  userCode: member.userCode,
  userId,
  primemembertypename: priceCard.name,
  cardPrice: priceCard.price,
  saving: savedByCard(chain, member),
  validendtime: member.cardUntil,
})

/** The card as it is offered to a diner; one who holds it can renew it in its last week. */
export function cardOffer(chain: Chain, table: Table, diner: Diner, isSettling = false): CardOffer[] {
  // An empty list rather than undefined, so that `flatMap` in `tableOrder` simply skips this
  // diner.
  if (!isForSale(priceCard, diner.member, chain.now())) return []
  const saving = table.savedByCard(diner, isSettling)
  const endDays = daysLeft(priceCard, diner.member, chain.now())
  // Splits at either bracket to find the part to highlight: "Save [20%] today" gives "Save ",
  // "20%" and " today". The slogan needs one bracketed part; without it, `share` and `after` are
  // undefined.
  const [before, share, after] = priceCard.slogan.split(/[[\]]/)
  return [
    {
      ...cardFields,
      userCode: diner.member?.userCode,
      userId: diner.id,
      primeMemberTypeName: priceCard.name,
      cardTypeName: priceCard.name,
      onlineSubtitle: `开通即享${priceCard.days}天卡价`,
      cardPrice: priceCard.price,
      originalPrice: priceCard.formerPrice,
      cardDisAmount: saving,
      periodOfValidity: `${priceCard.days}天`,
      isRenew: endDays > 0 ? 1 : 0,
      endDays,
      primeCopyType: saving > 0 ? 'currentDiscount' : 'cardPromTip',
      mainCopyTexts: [{ text: before }, { text: share, highlight: true }, { text: after }],
    },
  ]
}

/**
 * `placed` compares member objects by identity, so the buyer on the placed bill must be the very
 * object the diner holds. Before there is an order it is undefined, not false.
 */
const boughtCards = (table: Table, isSettling: boolean): BoughtCard[] =>
  table.cardBuyers(isSettling).map((diner) => ({
    userCode: diner.member?.userCode ?? '',
    userId: diner.id,
    cardActivityId: priceCard.id,
    cardTypeName: priceCard.name,
    cardName: priceCard.name,
    cardDisAmount: table.savedByCard(diner, isSettling),
    // What it used to cost is no saving on this order.
    cardPrice: priceCard.price,
    cardRealPrice: priceCard.price,
    consentAgreement: diner.agrees ? 1 : 0,
    placed: table.order?.bill.cards.some(({ buyer }) => buyer === diner.member),
    userName: nameOf(diner),
    userImg: avatarOf(diner),
    userPhone: diner.member && maskedPhone(diner.member.phone),
  }))

/**
 * Kinds of coupon that are missing here fall back to the plain coupon marker in `markersOf`.
 */
const markers: Partial<Record<ReturnType<typeof kindOfCoupon>, string>> = {
  redPacket: PROMOTION_MARKER.GREAT_COUPON,
  bank: PROMOTION_MARKER.CASH_COUPON,
}
/**
 * A coupon for particular goods gets a second marker. A red packet without goods has just
 * `GREAT_COUPON`, while an ordinary coupon for a dish has `COUPON` and `PRODUCT`.
 */
export const markersOf = (coupon: Coupon): string[] => [
  markers[kindOfCoupon(coupon)] ?? PROMOTION_MARKER.COUPON,
  ...(coupon.goods ? [PROMOTION_MARKER.PRODUCT] : []),
]

/**
 * Whether the coupon names goods decides if it counts as a discount on a product or on the order;
 * exactly one of the two flags is true.
 */
function couponPromotion(table: Table, coupon: Coupon, amount: number): UsedPromotion {
  const userCode = table.ownerOf(coupon.code)?.member?.userCode
  return {
    discountGuid: couponGuid(coupon.code),
    promotionMarkers: markersOf(coupon),
    discountCategory: '2',
    promotionCode: coupon.activityId,
    _promotionCode: coupon.activityId,
    couponCode: coupon.code,
    discountAmount: amount,
    orderDiscount: !coupon.goods,
    productDiscount: Boolean(coupon.goods),
    promotionName: coupon.name,
    useCouponInfo: { userCode, extend: {} },
  }
}

function orderPromotion(table: Table, { coupon, code, name, amount }: Reduction): UsedPromotion {
  // A reduction made by a coupon must carry the coupon's guid and owner. The remaining ones are
  // automatic and are known by their own code.
  if (coupon) return couponPromotion(table, coupon, amount)
  return {
    discountGuid: code,
    promotionMarkers: [PROMOTION_MARKER.AUTO],
    discountCategory: '1',
    promotionCode: code,
    discountAmount: amount,
    orderDiscount: true,
    productDiscount: false,
    discountType: 2,
    promotionName: name,
  }
}

/** A dish's own reduction stands on its line, so its promotion has no amount. */
function usedPromotions(table: Table, bill: Bill): UsedPromotion[] {
  // The set keeps a coupon from being listed twice when the bill names the same object more than
  // once. `placed` is true as soon as one line with this coupon has gone to the kitchen.
  const ofDishes = [...new Set(bill.coupons.filter(({ goods }) => goods))].map((coupon) => ({
    ...couponPromotion(table, coupon, 0),
    placed: bill.lines.some((line) => line.couponCode === coupon.code && line.placedAt),
  }))
  // The guid also serves as the promotion code unless the caller overrides it, as the pairs below
  // do.
  const marked = (discountGuid: string, marker: string, promotionName: string, discountCategory = '1') => ({
    discountGuid,
    promotionMarkers: [marker],
    discountCategory,
    promotionCode: discountGuid,
    discountAmount: 0,
    orderDiscount: false,
    productDiscount: true,
    promotionName,
  })
  const has = (test: (line: CartLine) => unknown) => bill.lines.some(test)
  // V-gold is left out because `vGoldRule` reports it separately. Both lines of a pair map to the
  // same pair id, so the set yields one promotion for each pair, with that id as guid and the
  // offer's code as `promotionCode`. For a set meal both rounds are listed, even if nothing was
  // chosen from one of them; its dishes point to them by round id.
  return [
    ...bill.reductions.filter(({ vGold }) => !vGold).map((reduction) => orderPromotion(table, reduction)),
    ...ofDishes,
    ...(has(isAtCardPrice) ? [marked(CARD_GUID, PROMOTION_MARKER.PRIME, PRIME_CARD.name, '7')] : []),
    ...(has(isFullGift) ? [marked(fullGift.code, PROMOTION_MARKER.AUTO, fullGift.name)] : []),
    ...[...new Set(pairsIn(bill.lines).values())].map((pair) => ({
      ...marked(pair, PROMOTION_MARKER.TWO_FOR_ONE, twoForOne.name),
      promotionCode: twoForOne.code,
    })),
    ...(has(isTradeUp) ? [marked(tradeUp.code, PROMOTION_MARKER.AUTO, tradeUp.name)] : []),
    ...(has(({ made }) => made.choices.superComboItems)
      ? [
          marked(ADD_ON_ROUND, PROMOTION_MARKER.MEAL_TRADE_UP, '加价购'),
          marked(GIFT_ROUND, PROMOTION_MARKER.MEAL_GIFT, '赠品'),
        ]
      : []),
  ]
}

/**
 * A lower price alone is not enough, because a dish given by a coupon is cheaper too.
 */
const isAtCardPrice = ({ made, couponCode }: CartLine) => !couponCode && made.unitPrice < made.furtherPrice

/** The bought dish of a pair is 2, the given one 1. */
function discountOf(line: CartLine, pair?: string): Partial<TableOrderItem> {
  // The first case that fits wins, so their order matters. The card price is tried last because it
  // looks only at coupon and price, and a gift at 0 could pass for it.
  const { couponCode, promotionCode, made } = line
  if (pair)
    return {
      discountGuid: pair,
      discountRelFlag: isGivenAlong(line) ? 1 : 2,
      promotionCode: twoForOne.code,
      promotionDescCN: twoForOne.name,
    }
  if (couponCode) {
    // A coupon may cover both a dish it gives and a dish it requires. With a `furtherPrice` of
    // 1500, a line at 0 is given and gets 1, and a line at 1500 gets 2.
    const isGiven = made.unitPrice < made.furtherPrice
    return { discountGuid: couponGuid(couponCode), discountRelFlag: isGiven ? 1 : 2, couponCode }
  }
  if (isFullGift(line))
    return {
      discountGuid: fullGift.code,
      discountRelFlag: 1,
      promotionCode,
      promotionDescCN: fullGift.name,
      isMenuDiscount: 1,
      discountType: 1,
    }
  if (isTradeUp(line))
    return { discountGuid: promotionCode, discountRelFlag: 1, promotionCode, promotionDescCN: tradeUp.name }
  if (isAtCardPrice(line))
    return { discountGuid: CARD_GUID, discountRelFlag: 1, primeCardName: PRIME_CARD.name, primeCardMark: '1' }
  // No offer applies. The line is open to discounts unless it already costs less than its list
  // price: 2800 against 3200 gives false.
  return { discountAble: made.unitPrice >= made.listPrice }
}

/** The crust and size of a line or of a dish in a set meal. */
const variantRecords = ({ baseId, baseName = '', sizeId, sizeName = '' }: ItemChoices) => ({
  ...(baseId && { base: { baseId, descCn: baseName } }),
  ...(sizeId && { size: { sizeId, descCn: sizeName } }),
})

/**
 * The link id joins dish, crust and size and skips what is missing, so "12" with size "L" and no
 * crust becomes "12-L". Only dishes from the add-on and gift rounds get a `discountGuid`, which is
 * the round id listed in `usedPromotions`.
 */
const mealItemRecord = (item: ChosenItem): MealItem => ({
  linkId: [item.linkId, item.baseId, item.sizeId].filter(Boolean).join('-'),
  nameCn: item.nameCN,
  quantity: item.quantity,
  roundId: item.mealdealId,
  discountGuid: [ADD_ON_ROUND, GIFT_ROUND].includes(item.mealdealId ?? '') ? item.mealdealId : undefined,
  price: item.price,
  realPrice: item.realPrice,
  imageUrl: item.imageName,
  condimentItems: condimentRecords(item.condimentItems ?? item.superComboItems),
  specialRequirement: wishRecords(item.modifyItems),
  ...variantRecords(item),
  frontExtend: JSON.stringify({ judgeDiy: Number(isDiy(item.condimentItems ?? item.superComboItems)) }),
})

export function lineRecord(line: CartLine, pair?: string): TableOrderItem {
  const { id, made, quantity, diner, placedAt, servedWith, notes } = line
  const { product, choices, unitPrice, listPrice } = made
  const { baseId, baseName = '', sizeId, sizeName = '' } = choices
  // Sets the basic category apart from the other fields. `categoryType` is only the default: the
  // second spread replaces it when `kindOf` returns a `basic_category` of its own.
  const { basic_category, ...kind } = { basic_category: kindOf(product).categoryType, ...kindOf(product) }
  const variant = made.parts.filter(({ kind }) => kind === 'option')
  // Such products are told apart by their options: product 100 with options 7 and 9 becomes
  // "100-7-9", while `groupId` stays 100 and keeps the variants together.
  const hasVariants = kind.menuFlag === 'G'
  // The price shown never falls below what is charged. List 3200 and unit 2800 give price 3200 and
  // a discount of 400; with a unit price of 3500, the price is 3500 and the discount 0. The order
  // of the spreads matters: `notes` may replace fields above it, but not those below.
  // `frontExtend` comes after it so as to merge the noted values with the current ones, not be
  // overwritten by them. A placed line that is served with another takes that line's id as its
  // `sequenceId`.
  return {
    id,
    itemId: id,
    linkId: hasVariants ? [product.linkId, ...variant.map(({ linkId }) => linkId)].join('-') : product.linkId,
    groupId: product.linkId,
    classId: product.classId,
    systemId: product.linkId,
    itemType: 1,
    nameCn: product.name,
    quantity,
    price: Math.max(listPrice, unitPrice),
    realPrice: unitPrice,
    itemUnitPrice: unitPrice,
    itemUnitNetPrice: Math.max(listPrice, unitPrice),
    itemUnitDisAmount: Math.max(0, listPrice - unitPrice),
    ...discountOf(line, pair),
    isPlacedItem: placedAt ? 1 : 0,
    condimentItems: condimentRecords(choices.condimentItems),
    specialRequirement: wishRecords(choices.modifyItems),
    mealItems: (choices.mealItems ?? choices.superComboItems)?.map(mealItemRecord),
    ...variantRecords(choices),
    specifications: choices.specifications,
    tdKeyExtAttributeValues: {
      menuFlag: kind.menuFlag === 'M' || kind.menuFlag === 'S' ? kind.menuFlag : 'P',
      ...(baseId && { base: `${baseId}|||${baseName}` }),
      ...(sizeId && { size: `${sizeId}|||${sizeName}` }),
    },
    ...notes,
    frontExtend: JSON.stringify({
      ...(notes?.frontExtend as object | undefined),
      groupId: product.linkId,
      maxQty: quantityLimits(product).maxQty,
      judgeDiy: isDiy(choices.condimentItems) ? 1 : 0,
    }),
    saleMode: choices.superComboItems ? 100 : undefined,
    specialProductType: isSpiceLevel(product) ? '6' : undefined,
    minQty: quantityLimits(product).minQty,
    userInfo: diner && { id: diner.id, userCode: diner.member?.userCode },
    sequenceId: placedAt ? (servedWith ?? id) : undefined,
    posItemTime: placedAt,
    imageUrl: product.picture,
    basicCategory: basic_category,
  }
}

function vGoldRule({ reductions }: Bill): VGoldRule {
  // The empty object lets the destructuring work when no reduction is V-gold. The rule is then
  // empty too, and `tableOrder` adds 0 for it.
  const { vGold, vGoldOf } = reductions.find((reduction) => reduction.vGold) ?? {}
  if (!vGold) return {}
  return {
    code: vGold.code,
    userCode: vGoldOf?.userCode,
    deductionAmount: vGold.amount,
    pointThreshold: vGold.cost,
  }
}

/** Where the bill is settled, an order that is paid later shows what the kitchen has, and nothing else. */
export function tableOrder(chain: Chain, table: Table, diner: Diner, isSettling = false): TableOrder {
  const { id, party, cart, snapshot, openedAt, order, props } = table
  const { store } = cart
  // Read once and used throughout, because the donation check below depends on this being the same
  // object as the order's bill.
  const bill = table.billFor(isSettling)
  const ruleVo = vGoldRule(bill)
  // Pairing needs all lines together, so it is worked out here and each line is then given its
  // pair id, or undefined.
  const pairs = pairsIn(bill.lines)
  // A donation is taken off only when the placed order's own bill is shown: a total of 5000 with a
  // donation of 100 becomes 4900. A bill of the open cart is left as it is.
  const total = bill.total - (bill === order?.bill ? (order.donation ?? 0) : 0)
  const coupons = [...new Set(bill.coupons)]
  // `payMoney` adds the V-gold back, since the phone gets the deduction in `ruleVo`: a total of
  // 8600 with 1000 deducted is sent as 9600. `couponCode` packs each coupon as activity, code, 1
  // and owner's id, joined by underscores, with an empty last part if the owner is not found.
  // `userInfos` leaves out diners who are not seated or may have left, whereas the card lists go
  // through the whole party.
  return {
    orderId: id,
    orderNo: id,
    orderNumber: id,
    ocOrderNumber: id,
    orderSnapId: snapshot,
    postFlag: party.paysLater ? 1 : 0,
    createTime: openedAt,
    orderTime: openedAt,
    orderOpenTime: openedAt,
    seatNumber: party.seat,
    personNum: props.personNum,
    store: {
      storeCode: store.code,
      storeName: store.name,
      storeTypeCode: storeTypes[store.format],
      dayParts: dayPartsAt(store, chain.now()),
      seatNum: party.seat,
    },
    currentUser: dinerRecord(chain, table, diner, isSettling),
    memberLevel: diner.member?.level,
    extend: JSON.stringify({ isChooseTestDishes: props.agreesToTrials }),
    totalAmount: bill.foodTotal,
    payMoney: total + (ruleVo.deductionAmount ?? 0),
    ruleVo,
    items: bill.lines.map((line) => lineRecord(line, pairs.get(line.id))),
    usedPromotions: usedPromotions(table, bill),
    tenderInfos: order?.payments.map(({ amount }, place) => ({
      discountGuid: `payment${place + 1}`,
      discountAmount: amount,
    })),
    couponCode: coupons
      .map(({ code, activityId }) => `${activityId}_${code}_1_${table.ownerOf(code)?.id ?? ''}`)
      .join(','),
    fullCouponCode: coupons.find(({ kind }) => !kind)?.activityId,
    userInfos: party.diners
      .filter((each) => isSeated(party, each) && !table.mayHaveLeft(each))
      .map((each) => dinerRecord(chain, table, each, isSettling)),
    primeInfos: party.diners.flatMap(({ id, member }) =>
      member && holdsCard(member, chain.now()) ? heldCard(chain, id, member) : [],
    ),
    onSalePrimes: party.diners.flatMap((each) => cardOffer(chain, table, each, isSettling)),
    buyPrimeCards: boughtCards(table, isSettling),
  }
}

/** What has fallen off the order since the diner was last told. */
export function removedPromotions(table: Table, diner: Diner): RemovedPromotion[] | undefined {
  // Taking the notices also clears them for this diner, so a second call returns nothing new.
  // Other diners keep theirs until they ask.
  const removed = table.lost.take(diner).map((lost): RemovedPromotion => {
    const { linkId, nameCN, invalidCode, desc, vGoldOf } = lost
    const holder = table.ownerOf(linkId)?.member
    // For a lost coupon `linkId` holds the coupon's code, so the same value finds the owner and
    // the coupon. For anything else no coupon is found and the code below handles it.
    const coupon = findCoupon(holder, linkId)
    // False when the loss was not a change by someone at the table; spreading false adds no field.
    const why = invalidCode === INVALID_ITEM_CODE.PROMOTION_MODIFY && { reason: desc }
    // A reason says itself whose it was.
    const ownedBy = (member?: Member) => !why && member && { useCouponInfo: { userCode: member.userCode } }
    if (coupon)
      return {
        data: {
          promotionMarkers: markersOf(coupon),
          promotionName: coupon.name,
          couponCode: linkId,
          ...ownedBy(holder),
        },
        ...why,
      }
    // V-gold is recognised by its name alone, so this text must stay equal to the one used where
    // the loss is recorded.
    const isVGold = nameCN === 'V金抵扣'
    // The name is cut from the description because it is sent separately: "2份凯撒沙拉被同桌取消" without
    // "2份凯撒沙拉" leaves "被同桌取消". Only its first occurrence goes, and a missing description leaves
    // the reason undefined.
    return {
      data: {
        promotionMarkers: [isVGold ? PROMOTION_MARKER.VGOLD : PROMOTION_MARKER.AUTO],
        promotionName: nameCN,
        ...(isVGold && ownedBy(vGoldOf)),
      },
      ...(isVGold ? why : { reason: desc?.replace(nameCN, '') }),
    }
  })
  // Undefined, not an empty list, tells the caller that there is nothing to report.
  return removed.length > 0 ? removed : undefined
}
