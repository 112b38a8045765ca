import { PIZZA_CATEGORY } from '@/qv/orderDetails/model/constants'
import type { FoodLine } from '@/qv/orderDetails/model/view'

export const isPizza = (line: FoodLine) =>
  line.categoryType === PIZZA_CATEGORY || line.basicCategory === PIZZA_CATEGORY

/** A set meal's component with its quantity in all the meals. */
export const inAllMeals = (component: FoodLine, meal: FoodLine): FoodLine => ({
  ...component,
  quantity: component.quantity * meal.quantity,
})

/** The pizzas of an order: on their own, in set meals and among the gifts. */
export const pizzaLinesOf = (lines: FoodLine[]): FoodLine[] =>
  lines
    .flatMap((line) => [line, ...line.subItems.map((each) => inAllMeals(each, line)), ...line.freeItems])
    .filter(isPizza)

export const piecesOf = (lines: FoodLine[]) => lines.reduce((sum, { quantity }) => sum + quantity, 0)
