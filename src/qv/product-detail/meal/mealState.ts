/*
 * Defines the state that the set meal page draws from and derives the plate from its rounds.
 * MealRounds holds the detail and the round lists; MealState adds what follows from them, such as
 * plate and footer. plateOf has to be called again after a change to the rounds, since it returns
 * new slots from what it is given.
 */
import type { MealRound } from '@/qv/product-detail/model/meal/layout'
import { countIn, handleSuperMealInit } from '@/qv/product-detail/model/meal/limits'
import { convertPlate, type PlateSlot, promotionPlate } from '@/qv/product-detail/model/meal/plate'
import type { ProductDetail, Round } from '@/qv/product-detail/model/records'
import { isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import type { Promotion } from '@/qv/product-detail/wire'
import type { FooterState } from './footer'
import { getDiscountLevelData } from './levels'
import { isPricedByCount } from './selection'

export const AI = { NONE: 0, GONE: 1, CLEARED: 2, PRESENT: 3 } as const

export interface MealRounds {
  detailInfo: ProductDetail
  /** What the rounds offer and, in step with it, what is chosen in them. */
  mealList: MealRound[]
  selectedRoundList: MealRound[]
  fixedRoundList: Round[]
  superPromotion: Promotion | null
}

export interface MealState extends MealRounds {
  /** The plate. */
  selectedMeals: PlateSlot[]
  /** While a live price is awaited, that of the last selection which got one. */
  footer: FooterState
  superMealPriceStatus: 'pending' | 'confirmed' | 'failed-stale'
  /** What became of the recommended dishes. */
  isHasAI: (typeof AI)[keyof typeof AI]
  isReviewOpen: boolean
}

/**
 * An entry whose aiRecommendedNum is 0 or absent does not count as recommended.
 */
export const hasRecommended = (rounds: Round[]) =>
  rounds.some(({ itemList }) => itemList.some((entry) => entry.aiRecommendedNum))

export function plateOf(rounds: MealRounds, old?: PlateSlot[], removedIndex?: number): PlateSlot[] {
  const { detailInfo, mealList, selectedRoundList, fixedRoundList } = rounds
  // Fixed dishes are taken off the count to reach: with levelProducts 5 and two fixed dishes, 3
  // are asked for. Other meals pass 0.
  const needSelectNum = isPricedByCount(detailInfo)
    ? getDiscountLevelData(rounds).levelProducts - countIn(fixedRoundList)
    : 0
  const selectedMeals = convertPlate({ selectedRoundList, old, removedIndex, needSelectNum })
  // promotionPlate works on the slots that convertPlate has made, so it has to come second.
  if (!isSuperMeal(detailInfo)) return selectedMeals
  const { config, configType } = handleSuperMealInit(detailInfo)
  return promotionPlate({ selectedMeals, mealList, configType, ciMinCount: config.ciMinCount })
}
