import { getSingleShowName } from '@table/menu/names'
import type { CouponFood, CouponOffer } from '@table/state/offers/couponFoods'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { Condiment, MealItem, SpecialRequirements } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'

/** The dishes of a product coupon: those that have to be bought (side "a") and those that it makes cheaper ("b"). */
export type Side = 'a' | 'b'

/** What the layer reads of a coupon's promotion. */
export type GiveawayOffer = Pick<
  CouponOffer,
  'conditionItems' | 'items' | 'conditionItemsInOrder' | 'itemsInOrder' | 'conditionNum' | 'promotionNum'
> &
  Partial<Pick<CouponOffer, 'type' | 'value'>>

/** A line of the cart that may count towards a coupon. */
export interface CartLine {
  linkId: string
  quantity: number
  /** Of one, as it was made. */
  price?: number
}

/** One choice: a dish of the menu as it was made, or so many of a cart line. */
export interface GiveawayEntry extends Partial<TableMenuItem> {
  linkId: string
  quantity: number
  /** It lies in the cart already. */
  isOrderItem?: boolean
  isMenuItem?: boolean
  roundId?: string
  couponFlag?: string
  condimentItems?: Condiment[]
  specialRequirement?: SpecialRequirements
  mealItems?: MealItem[]
}

export interface GiveawayFood extends CouponFood {
  selectList?: GiveawayEntry[]
}

export interface GiveawayRound {
  roundId?: string
  list: GiveawayFood[]
  maxSelectCount: number
}

export interface GiveawayRoundSet {
  list: GiveawayRound[]
  maxSelectCount: number
  type?: string | number
  value?: number
}

export type Giveaways = Record<Side, GiveawayRoundSet>

export const getSelectedItems = (foods: GiveawayFood[]) => foods.flatMap(({ selectList = [] }) => selectList)

/** A cart line of two is one entry and two units, and the limits are for units. */
export const getSelectedQuantity = (foods: GiveawayFood[]) =>
  sumOf(getSelectedItems(foods), ({ quantity }) => quantity)

export const getAllSelectedItems = (rounds: GiveawayRound[]) =>
  rounds.flatMap(({ list }) => getSelectedItems(list))

export const isAvailable = ({ available }: CouponFood) => available !== 0

/** On side "a" the cheapest comes first, on side "b" the dearest; what cannot be had comes last. */
function sorted(foods: CouponFood[], side: Side): GiveawayFood[] {
  const sign = side === 'a' ? 1 : -1
  return foods.toSorted(
    (one, other) =>
      Number(isAvailable(other)) - Number(isAvailable(one)) || sign * ((one.price ?? 0) - (other.price ?? 0)),
  )
}

/** A round with what the cart already holds for it; answers what is left of the cart's lines, too. */
export function handleListDefaultSelect(
  foods: CouponFood[],
  { side, cartIds, lines }: { side: Side; cartIds: string[]; lines: CartLine[] },
): { _list: GiveawayFood[]; _couponOrderItems: CartLine[] } {
  const list = sorted(foods, side)
  const rest = lines.map((line) => ({ ...line }))
  let missing = list[0]?.maxSelectCount ?? 0
  const _list = list.map((food) => {
    if (!cartIds.includes(food.linkId)) return food
    const selectList: GiveawayEntry[] = []
    for (const line of rest) {
      const quantity = Math.min(line.quantity, missing)
      if (String(line.linkId) !== String(food.linkId) || quantity <= 0) continue
      selectList.push({ ...line, quantity, roundId: food.roundId, isOrderItem: true })
      line.quantity -= quantity
      missing -= quantity
    }
    return selectList.length > 0 ? { ...food, selectList } : food
  })
  return { _list, _couponOrderItems: rest }
}

function roundsOf(foods: CouponFood[]): CouponFood[][] {
  const rounds = new Map<string | undefined, CouponFood[]>()
  for (const food of foods) rounds.set(food.roundId, [...(rounds.get(food.roundId) ?? []), food])
  return [...rounds.values()]
}

/** Both sides with their rounds. The cart's lines serve the dishes that must be bought first. */
export function initData(offer: Partial<GiveawayOffer>, couponOrderItems: CartLine[] = []): Giveaways {
  let lines = couponOrderItems
  const setOf = (
    side: Side,
    foods: CouponFood[] = [],
    inOrder: { linkId: string }[] = [],
    most = foods.length,
  ) => {
    const cartIds = inOrder.map(({ linkId }) => linkId)
    const list = roundsOf(foods).map((round): GiveawayRound => {
      const { _list, _couponOrderItems } = handleListDefaultSelect(round, { side, cartIds, lines })
      lines = _couponOrderItems
      return { roundId: round[0].roundId, list: _list, maxSelectCount: _list[0].maxSelectCount }
    })
    return { list, maxSelectCount: most, type: offer.type, value: offer.value }
  }
  const a = setOf('a', offer.conditionItems, offer.conditionItemsInOrder, offer.conditionNum)
  const b = setOf('b', offer.items, offer.itemsInOrder, offer.promotionNum)
  return { a, b }
}

/** How many a round still takes; its side as a whole has a limit too. */
export function roomIn({ list, maxSelectCount }: GiveawayRoundSet, round: GiveawayRound): number {
  const inAll = sumOf(list, (each) => getSelectedQuantity(each.list))
  return Math.max(0, Math.min(round.maxSelectCount - getSelectedQuantity(round.list), maxSelectCount - inAll))
}

/** The first round that still takes something. */
export function shortRound(giveaways: Giveaways): { side: Side; index: number; missing: number } | undefined {
  for (const side of ['a', 'b'] as const) {
    const set = giveaways[side]
    const index = set.list.findIndex((round) => roomIn(set, round) > 0)
    if (index >= 0) return { side, index, missing: roomIn(set, set.list[index]) }
  }
}

/** Where a dish stands. */
export interface Place {
  side: Side
  roundIndex: number
  itemIndex: number
}

export const foodAt = (giveaways: Giveaways, { side, roundIndex, itemIndex }: Place) =>
  giveaways[side].list[roundIndex]?.list[itemIndex]

function withSelection(
  giveaways: Giveaways,
  place: Place,
  change: (entries: GiveawayEntry[]) => GiveawayEntry[],
) {
  const { side, roundIndex, itemIndex } = place
  const food = foodAt(giveaways, place)
  if (!food) return giveaways
  const round = giveaways[side].list[roundIndex]
  const list = round.list.with(itemIndex, { ...food, selectList: change(food.selectList ?? []) })
  const rounds = giveaways[side].list.with(roundIndex, { ...round, list })
  return { ...giveaways, [side]: { ...giveaways[side], list: rounds } }
}

/** Nothing changes when the round has no room left. */
export function withEntry(giveaways: Giveaways, place: Place, entry: GiveawayEntry): Giveaways {
  const set = giveaways[place.side]
  const round = set.list[place.roundIndex]
  if (!round || roomIn(set, round) < entry.quantity) return giveaways
  return withSelection(giveaways, place, (entries) => [...entries, entry])
}

/** One unit less of an entry. */
export const withoutUnit = (giveaways: Giveaways, place: Place, entryIndex: number): Giveaways =>
  withSelection(giveaways, place, (entries) =>
    entries.flatMap((entry, index) => {
      if (index !== entryIndex) return entry
      return entry.quantity > 1 ? { ...entry, quantity: entry.quantity - 1 } : []
    }),
  )

const wishesOf = (wishes: SpecialRequirements = []) =>
  typeof wishes === 'string'
    ? wishes.split(',').map((text) => text.split(':')[1])
    : wishes.map(({ keyName }) => keyName)

/** What tells an entry from others of the same dish: how it is made. */
export function labelOf(entry: GiveawayEntry): string {
  const { specs = [], condimentItems = [], specialRequirement, mealItems = [], isOrderItem } = entry
  const parts = [
    ...specs.map(({ specLabel }) => specLabel),
    ...mealItems.map(({ nameCn }) => nameCn),
    ...condimentItems.map(({ nameCn, quantity }) => `${nameCn}*${quantity}`),
    ...wishesOf(specialRequirement),
  ].filter(Boolean)
  if (parts.length > 0) return parts.join('/')
  return isOrderItem ? '购物车中的餐品' : getSingleShowName(entry)
}

/** One for each kind of entry, with the place of the last such entry. */
export function getSpecialLableList({
  selectList = [],
}: GiveawayFood): { label: string; entryIndex: number }[] {
  const last = new Map(selectList.map((entry, index) => [labelOf(entry), index]))
  return [...last].map(([label, entryIndex]) => ({ label, entryIndex }))
}

/** What is paid for the choice and what it would cost without the coupon, in fen. */
export function getPriceAll(giveaways: Giveaways): { paid: number; listed: number } {
  const entries = (['a', 'b'] as const).flatMap((side) =>
    giveaways[side].list.flatMap(({ list }) =>
      list.flatMap((food) => (food.selectList ?? []).map((entry) => ({ side, food, entry }))),
    ),
  )
  const extrasOf = ({ condimentItems = [] }: GiveawayEntry) =>
    sumOf(condimentItems, ({ price = 0, quantity }) => price * quantity)
  const priceOf = (isReduced: boolean) =>
    sumOf(entries, ({ food, entry }) => {
      const variant = entry.price ?? food.price ?? 0
      // A larger size costs as much more as it does without the coupon.
      const reduction = isReduced ? (food.price ?? 0) - (food.realPrice ?? food.price ?? 0) : 0
      return (Math.max(0, variant - reduction) + extrasOf(entry)) * entry.quantity
    })
  return { paid: priceOf(true), listed: priceOf(false) }
}
