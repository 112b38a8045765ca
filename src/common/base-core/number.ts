/** The number with at most this many decimals. */
export function retainPoint(value: number, decimals: number): number {
  const factor = 10 ** decimals
  return Math.round(value * factor) / factor
}

export const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value))

export const sumOf = <Item>(items: readonly Item[], amount: (item: Item) => number) =>
  items.reduce((sum, item) => sum + amount(item), 0)

/** Some records give their amounts in yuan, as numbers or texts. */
export const toFen = (yuan: number | string = 0) => Math.round(Number(yuan) * 100)

/** Fen as people read them in yuan, in their shortest form: 1230 is "12.3". */
export const yuan = (fen: number | string = 0) => String(Math.round(Number(fen)) / 100)

export const twoDigits = (count: number | string) => String(count).padStart(2, '0')

/** Minutes as "HH:mm", or seconds as "mm:ss". The first number counts on past 60. */
export const asClock = (count: number) => `${twoDigits(Math.floor(count / 60))}:${twoDigits(count % 60)}`
