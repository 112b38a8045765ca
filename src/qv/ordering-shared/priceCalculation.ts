/** An amount, split for the display with large yuan and small decimals. */
export interface PriceInfo {
  /** Fen. */
  originPrice: number
  /** Yuan as shown: "12", "12.3", "12.34". */
  price: string
  priceLeft: string
  /** Absent for an amount of nothing. */
  priceRight?: string
}

type Amount = number | string | null | undefined

export const decimalsOf = (value: number | string) => String(value).split('.')[1]?.length ?? 0
const digitsOf = (value: number | string) => Number(String(value).replace('.', ''))
const isInt32 = (value: number | string): value is number =>
  typeof value === 'number' && (value | 0) === value

/** Divides without binary noise: 0.3 by 0.1 is 3. Dividing by nothing leaves the number as it is. */
export function hackDivision(a: number | string = 0, b: number | string = 0): number {
  if (!b) return Number(a)
  if (isInt32(a) && isInt32(b)) return a / b
  return (digitsOf(a) / digitsOf(b)) * 10 ** (decimalsOf(b) - decimalsOf(a))
}

/** The number itself when it has from one to `length` decimals, else its text with exactly so many. */
export function getResultWithFractionLength(value: number, length = 0): number | string {
  const decimals = decimalsOf(value)
  return decimals >= 1 && decimals <= length ? value : value.toFixed(length)
}

function yuanParts(fen: Amount) {
  const text = String(getResultWithFractionLength(hackDivision(fen || 0, 100), 2)).replace(/0$/, '')
  const [priceLeft, priceRight] = text.split('.')
  return { price: String(Number(text)) === priceLeft ? priceLeft : text, priceLeft, priceRight }
}

/** Rounds to whole fen; the arithmetic of table ordering cuts instead. */
export function separatePrice(fen: Amount): PriceInfo {
  return fen
    ? { originPrice: Number(fen), ...yuanParts(fen) }
    : { originPrice: 0, price: '0', priceLeft: '0' }
}

/** Fen as the short yuan text of labels and buttons. */
export const separateLightPrice = (fen: Amount): string => yuanParts(fen).price

/** The yuan text of a membership card's price. */
export const primePrice = (fen: Amount): string => separatePrice(fen).price

/** The share taken off as the tenths that remain to be paid: 0.15 is "8.5" (折). */
export const convertDiscount = (rate: Amount = 0): string => String((100 - 100 * Number(rate || 0)) / 10)
