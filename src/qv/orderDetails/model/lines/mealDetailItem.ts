import type { MealDetailItem } from '@/qv/common-components/advanced/QVMealDetailItem'
import type { FoodLine } from '@/qv/orderDetails/model/view'

/** A set meal's component, or a gift, as the kit's row reads it. */
export const mealDetailItemOf = (line: FoodLine): MealDetailItem => ({
  ...line,
  imgUrl: line.imageUrl,
  extendInfoStr: line.specText,
  currentStepName: line.currentStepName ?? undefined,
})
