import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import type { ItemChange } from '@/qv/ordering/wire/cart'
import type { ArrivalReminderAdapter } from '@/qv/ordering-shared/arrival-reminder/reminders'
import { type PriceInfo, separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { getMealDealDetailVoList, mealItemsOf } from '@/qv/product-detail/model/meal/mealChoices'
import { chosenItemOf, entryOf, type Lines, portionPrice } from '@/qv/product-detail/model/portion'
import { getProductItemType } from '@/qv/product-detail/model/productType'
import { isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import type { CardChoice, MealConfirmPayload } from '@/qv/product-detail/state/openParams'

/** What adding needs to know of a product, be it from the menu, a search, an offer or the cart. */
export interface Food {
  linkId: string
  nameCn?: string
  menuFlag?: string
  menuFlagType?: string
  /** Of a cart line. */
  id?: string
  /** The one variant that a group is offered as. */
  groupItemDetailList?: { linkId: string } | null
  minQty?: number
  specialProductFlag?: string
  promotionCode?: string
  primeCardId?: string
  uniqueId?: string
  /** As its card names it. */
  showPriceInfo?: PriceInfo
  /** Its place in the menu. */
  classId?: string
  secondClassId?: string
  arrivalReminderAdapter?: ArrivalReminderAdapter
}

/** A product as the customer made it: a cart item, with what a list needs to show it. */
export interface ChosenFood extends CardChoice {
  item: ItemChange
  nameCn?: string
  specsInfo?: string
  showPriceInfo?: PriceInfo | null
  showOriginPriceInfo?: PriceInfo | null
  primeCardId?: string
}

/** The product goes into the cart without a page or popup. */
export function canDirectAdd(food: Pick<Food, 'menuFlag' | 'menuFlagType' | 'groupItemDetailList'>): boolean {
  const type = getProductItemType(food)
  return (
    Boolean(food.groupItemDetailList) ||
    type === 'SINGLE' ||
    type === 'MEAL_FIXED' ||
    type === 'CONDIMENT_FIXED'
  )
}

export function plainFood(
  { linkId, id, groupItemDetailList: variant, nameCn, primeCardId }: Food,
  quantity: number,
): ChosenFood {
  const named = variant ? { linkId: variant.linkId, productGroupId: linkId } : { linkId }
  return { item: { ...named, id, quantity }, nameCn, primeCardId }
}

/** The result of the popup or the half-and-half page. */
export function onSizeSelectionConfirm(lines: Lines, quantity: number): ChosenFood {
  const entry = entryOf(lines)
  const { sale, origin } = portionPrice(lines)
  return {
    item: { ...chosenItemOf(entry), quantity },
    nameCn: entry.nameCn,
    specsInfo: entry.specsInfo,
    showPriceInfo: separatePrice(sale),
    showOriginPriceInfo: separatePrice(origin),
    primeCardId: entry.primeCardId,
  }
}

export function onMealConfirm(meal: MealConfirmPayload, quantity: number): ChosenFood {
  const {
    linkId,
    nameCn,
    showPriceInfo,
    showOriginPriceInfo,
    primeCardId,
    isZun,
    needPushCard,
    usePrimeCard,
  } = meal
  const dishes = isSuperMeal(meal)
    ? { superComboItems: mealItemsOf(meal.roundList) }
    : { mealDealDetailVoList: getMealDealDetailVoList(meal.roundList) }
  const item = { linkId, quantity, ...dishes }
  return { item, nameCn, showPriceInfo, showOriginPriceInfo, primeCardId, isZun, needPushCard, usePrimeCard }
}

/** The items of the cart change: the product, and the membership card when it is bought along. */
export function formatUpdateCartData(change: {
  screen: Screen
  food: Food
  productInfo: ChosenFood
  changeCount?: number
}): ItemChange[] {
  const { screen, food, productInfo, changeCount = productInfo.item.quantity } = change
  const cardId = productInfo.needPushCard && (productInfo.primeCardId ?? food.primeCardId)
  return [
    {
      ...productInfo.item,
      quantity: changeCount,
      ...(screen === SCREEN.TRADEUP && { promotionCode: food.promotionCode }),
    },
    ...(cardId ? [{ linkId: cardId, quantity: 1, card: true }] : []),
  ]
}
