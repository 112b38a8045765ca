import type { TableOrderItem } from '@table/wire/order'

/** What reduces a line: 0 nothing, 1 a special price, and as the server numbers the others. A coupon can join 1 to 3. */
export const getDiscountType = ({
  discountType,
  discountGuid,
  isMenuDiscount,
}: Partial<TableOrderItem>): number => Number(discountType) || (discountGuid || isMenuDiscount ? 1 : 0)
