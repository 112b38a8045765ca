import { sumOf } from '@/common/base-core/number'
import type { CartLine } from '../carts'
import type { Product } from '../products'

/** At a table, an order that is large enough brings a dish for nothing. Amounts are fen. */
export const fullGift = { code: 'FG1001', name: '满150元赠甜品', from: 15_000 }

const gifts = ['焦糖布丁', '芒果布丁', '香草冰淇淋']

export const giftsOnSale = (products: Product[]) => products.filter(({ name }) => gifts.includes(name))

export const isFullGift = ({ promotionCode }: Pick<CartLine, 'promotionCode'>) =>
  promotionCode === fullGift.code

export const earnsGift = (lines: CartLine[]) =>
  sumOf(lines, ({ made, quantity }) => made.unitPrice * quantity) >= fullGift.from
