import { register } from '@/common/base-core/moduleRegistry'

/** How a dish's name shares its lines with the marks of a card and of a coupon that only the app gives. */

/** A longer name takes two lines beside a card's mark, the first of so many characters. */
export const TITLE_SINGLE_LINE_WITH_PRIME_THRESHOLD = 11
export const CART_TITLE_LINE_NUM_WITH_PRIME = 13

export const cartNameCharsForLayout = (name?: string): string[] => [...(name ?? '')]

export const splitCartTitleSegments = (characters: string[], count: number, split: boolean) => ({
  lineOne: split ? characters.slice(0, count) : characters,
  lineTwe: split ? characters.slice(count) : [],
})

/** Whether some of the name stands before the card's mark, on its line. */
export const computeNameTextBeforePrimeOnPrimeRow = ({
  tweLineCondition,
  lineOne,
  lineTwe,
}: {
  tweLineCondition: boolean
  lineOne: string[]
  lineTwe: string[]
  lineNum?: number
}): boolean => (tweLineCondition ? lineTwe : lineOne).length > 0

export function getAppCouponForceOwnLine(title: {
  whetherAppcoupon: boolean
  hasPrimeOrVip: boolean
  dishName?: string
  nameTextBeforePrimeOnPrimeRow?: boolean
}): boolean {
  if (!title.whetherAppcoupon) return false
  if (!title.hasPrimeOrVip) return true
  return title.nameTextBeforePrimeOnPrimeRow ?? Boolean(title.dishName?.trim())
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsAppCouponLayout', {
  TITLE_SINGLE_LINE_WITH_PRIME_THRESHOLD,
  CART_TITLE_LINE_NUM_WITH_PRIME,
  cartNameCharsForLayout,
  splitCartTitleSegments,
  computeNameTextBeforePrimeOnPrimeRow,
  getAppCouponForceOwnLine,
})
