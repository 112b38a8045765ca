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

/** Each pair has lines of its own: another one may have another gift. */
export const isInPair = (line: CartLine) => isBought(line) || isGivenAlong(line)

/** What is free, with what was bought just before it. */
export function pairsOf(lines: CartLine[]) {
  let bought: CartLine | undefined
  return lines.flatMap((line) => {
    const former = bought
    if (isInPair(line)) bought = isBought(line) ? line : undefined
    return former && isGivenAlong(line) ? [{ bought: former, given: line }] : []
  })
}

/** By the id of each line, the pair that it belongs to. */
export const pairsIn = (lines: CartLine[]) =>
  new Map(
    pairsOf(lines).flatMap(({ bought, given }, place) =>
      [bought, given].map(({ id }) => [id, `${twoForOne.code}-${place + 1}`] as const),
    ),
  )
