import { sumOf } from '@/common/base-core/number'
import type { CartLine } from '../carts'
import { dishNamed, type Product } from '../products'

/** At a table: whoever buys one of these drinks is given another. */
export const twoForOne = {
  code: 'BG1001',
  /** Of the free ones. */
  giftCode: 'BG1001G',
  name: '茶饮买一送一',
  dishes: ['鲜柠檬红茶', '珍珠奶茶', '可乐', '热牛奶'].map(dishNamed),
}

export const isOfTwo = ({ linkId }: Product) => twoForOne.dishes.includes(linkId)

const isBought = ({ promotionCode }: CartLine) => promotionCode === twoForOne.code
export const isGivenAlong = ({ promotionCode }: CartLine) => promotionCode === twoForOne.giftCode

/** As many are free as are bought. Answers how many too many there are. */
export const giftsTooMany = (lines: CartLine[]) =>
  sumOf(lines.filter(isGivenAlong), ({ quantity }) => quantity) -
  sumOf(lines.filter(isBought), ({ quantity }) => quantity)

/** By the id of each line, the pair that it belongs to. */
export function pairsIn(lines: CartLine[]): Map<string, string> {
  const given = lines.filter(isGivenAlong)
  return new Map(
    lines.filter(isBought).flatMap(({ id }, place) => {
      const pair = `${twoForOne.code}-${place + 1}`
      return given[place] ? [[id, pair] as const, [given[place].id, pair] as const] : []
    }),
  )
}
