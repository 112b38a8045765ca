import { isOnPage } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { lineOf, type NewLine } from '@table/menu/cartLine'
import { forcedCondimentsOf, hasChoices } from '@table/menu/forcedCondiments'
import { chosenUnitsOf, getQuantityBySelectedFoodList, isXAdd } from '@table/menu/quantities'
import { diner, globalActions } from '@table/state/global/slice'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { changeCart } from '@table/state/orders/cart'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { TableOrder } from '@table/wire/order'
import type { TableReply } from '@table/wire/reply'
import { store } from '@/common/base-core/store/store'
import { addTakeOneFn } from './recommendations'
import { menuActions, menuState, type SelectedFood } from './slice'

/** From the first dish on, the strip above the cart speaks of the order instead of V-gold. */
export function changeSelection(units: SelectedFood[]) {
  store.dispatch(menuActions.updateSelectedFoodList(units))
  store.dispatch(vjinActions.setYellowbarFlag(false))
}

/** The product's new units, counted before the server has answered. A refusal puts the counts back. */
function countAhead(line: NewLine, product: TableMenuItem) {
  const { price = 0 } = product
  const unit: SelectedFood = {
    linkId: line.linkId,
    groupId: line.groupId,
    classId: line.classId,
    systemId: line.systemId,
    price,
    discountPrice: price,
    isPlacedItem: 0,
    makeUpFlag: product.makeUpFlag,
    currentPopMakeUpFlag: GlobalData.currentPopMakeUpFlag,
  }
  const more = Array.from({ length: line.quantity }, () => ({ ...unit }))
  changeSelection([...menuState().selectedFoodList, ...more])
}

async function addLine(line: NewLine, product: TableMenuItem, showLoading: boolean) {
  countAhead(line, product)
  const reply = await changeCart([line], { showLoading })
  if (reply.code === 0) addTakeOneFn(line)
  return reply
}

/** Adds what was made or chosen. True when the table's order has it. */
export async function addFood(
  product: TableMenuItem & Partial<Pick<NewLine, 'condimentItems' | 'specialRequirement'>>,
  line = lineOf(product, {
    quantity: product.quantity ?? 1,
    ...(product.condimentItems && { condimentItems: product.condimentItems }),
    ...(product.specialRequirement && { specialRequirement: product.specialRequirement }),
  }),
  { showLoading = true } = {},
): Promise<boolean> {
  return (await addLine(line, product, showLoading)).code === 0
}

const isForMembers = ({ tdKeyExtAttributeValues: attributes }: TableMenuItem) =>
  attributes?.Is_Member_Product === 'Member' && attributes.menuFlag !== 'M'

/** For a members' dish a guest is asked to sign in first, and then has it: until then the answer is false. */
export async function addAsMember<Result>(
  product: TableMenuItem,
  add: () => Promise<Result>,
): Promise<Result | false> {
  if (!isForMembers(product) || diner().token) return add()
  const member = async () => {
    store.dispatch(globalActions.updateCoupontipState(null))
    return add()
  }
  store.dispatch(globalActions.updateCoupontipState({ member, isIpMeal: true }))
  return false
}

/** One more of a product that leaves nothing to choose. The first of one with a least quantity brings that many. */
export async function addOne(product: TableMenuItem) {
  const { flag, addNum } = isXAdd(product)
  const quantity = Math.max(product.quantity ?? 1, flag ? addNum : 1)
  const condimentItems = forcedCondimentsOf(product)
  const line = lineOf(product, { quantity, ...(condimentItems && { condimentItems }) })
  return addAsMember(product, () => addLine(line, product, false))
}

/** The plus of such a product. Answers whether the order has it. */
export async function menuAddButtonClick(product: TableMenuItem): Promise<boolean> {
  const reply = await addOne(product)
  return reply && reply.code === 0
}

const openCarts = () =>
  store.dispatch(menuActions.updateMenu({ autoOpenCartFlag: true, isSearchOpenCartFlag: true }))

/** The card does not show which one goes: a deskmate's, one that an offer has made cheaper, or another variant. */
function isUnclear(product: TableMenuItem, units: SelectedFood[]) {
  const isVaried = hasChoices(product)
  // Further copies of a dish at the card's price have a line of their own, as have those from the suggestions.
  const kinds = units.flatMap(({ itemId, linkId, promotionCode }) =>
    isVaried ? (itemId?.replace(/\+$/, '') ?? []) : `${linkId} ${promotionCode || ''}`,
  )
  const isOthers = ({ dinerId, isOffered }: SelectedFood) =>
    isOffered || (dinerId && dinerId !== ordersState().orderUserId)
  return new Set(kinds).size > 1 || units.some(isOthers)
}

/** The minus of a product's card. Where it is not clear which piece is meant, and not `random`, the cart opens. */
export async function menuMinusButtonClick(
  product: TableMenuItem,
  { random = false } = {},
): Promise<TableReply<TableOrder> | undefined> {
  // In the panel of suggestions only what was added there goes.
  const [unit, ...others] = chosenUnitsOf(product, { collect: product.isCollectAi })
  if (!unit || !tableOrder()) return
  if (!random && isUnclear(product, [unit, ...others])) {
    showToast('请去购物车减餐品哦~')
    openCarts()
    return
  }
  const { minQty = 1 } = product.tdKeyExtAttributeValues ?? {}
  const count = () => getQuantityBySelectedFoodList(product, { withPlaced: true })
  // Fewer than the least cannot be ordered, so the rest of them goes at once.
  const removed = minQty > 1 && count() <= minQty ? [unit, ...others] : [unit]
  changeSelection(menuState().selectedFoodList.filter((each) => !removed.includes(each)))
  const line = lineOf({ ...product, linkId: unit.linkId }, { quantity: -removed.length })
  const reply = await changeCart([{ ...line, itemId: unit.itemId }], { showLoading: false })
  if (reply.code === 0 && minQty > 1 && count() <= minQty)
    store.dispatch(
      isOnPage('search')
        ? menuActions.updateSearchOpenCartFlag(true)
        : menuActions.updateAutoOpenCartFlag(true),
    )
  return reply
}
