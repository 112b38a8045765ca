import { decimalsOf } from './priceCalculation'

/** Arithmetic on yuan amounts without binary noise: 0.1 and 0.2 make 0.3. */

type Operand = number | string
export type Operator = '+' | '-' | '*' | '/'

/** The value times ten to the `decimals`, made from its digits so that nothing is lost on the way. */
function scaled(value: Operand, decimals = decimalsOf(value)): number {
  return Number(String(value).replace('.', '') + '0'.repeat(decimals - decimalsOf(value)))
}

function cut(value: number, digits: number): number {
  // What is too small to be written without an exponent is nothing, not the digits before its "e".
  if (Math.abs(value) < 1e-6) return 0
  const [whole, fraction] = String(value).split('.')
  return fraction ? Number(`${whole}.${fraction.slice(0, digits)}0`) + 0 : value
}

/** One exact operation. The result is cut toward zero to `digits` decimals, never rounded. */
export function operationNumber(
  a: Operand | null | undefined,
  b: Operand | null | undefined,
  operator: Operator,
  digits = 2,
): number {
  if (Number.isNaN(a) || Number.isNaN(b)) return Number.NaN
  if (operator === '/' && Number(b) === 0) return Number.POSITIVE_INFINITY
  if (a === undefined || a === null || b === undefined || b === null) return operator === '*' ? 0 : Number.NaN

  const decimals = Math.max(decimalsOf(a), decimalsOf(b))
  const [left, right, unit] = [scaled(a, decimals), scaled(b, decimals), 10 ** decimals]
  const results = {
    '+': (left + right) / unit,
    '-': (left - right) / unit,
    '*': (left * right) / unit ** 2,
    '/': left / right,
  }
  return cut(results[operator] ?? Number.NaN, Number.isFinite(digits) ? digits : 2)
}

export function hackAdd(a: Operand = 0, b: Operand = 0): number {
  const decimals = Math.max(decimalsOf(a), decimalsOf(b))
  return (scaled(a, decimals) + scaled(b, decimals)) / 10 ** decimals
}

/** A text, with as many decimals as the longer operand has. */
export function hackSub(a: Operand = 0, b: Operand = 0): string {
  const decimals = Math.max(decimalsOf(a), decimalsOf(b))
  return ((scaled(a, decimals) - scaled(b, decimals)) / 10 ** decimals).toFixed(decimals)
}

export function hackMulti(a: Operand = 0, b: Operand = 0): number {
  return (scaled(a) * scaled(b)) / 10 ** (decimalsOf(a) + decimalsOf(b))
}

export interface Preferential {
  promotionClass?: string | number
  /** The share that remains to be paid. */
  promotionPercent?: number
  /** Fen. */
  promotionValue?: number
  /** 1: a fixed price includes the extras. */
  isCondimentEnjoy?: number | string
  disablePromotion?: unknown
  /** Fen. There is a second one like it, of which only what is above this is charged. */
  twinFreeUpTo?: number
}

interface PricedProduct {
  preferential?: Preferential
  /** "condiment" for a single product; anything else is a set meal. */
  type?: string
  singlePrice?: Operand
  mealdealPrice?: Operand
  condimentPrice?: Operand
}

function promotionPrice(base: Operand, extras: number, promotion: Preferential): number {
  const { promotionClass, promotionPercent = 1, promotionValue = 0, isCondimentEnjoy = 1 } = promotion
  const withExtras = (price: Operand) => operationNumber(price, extras, '+')
  switch (promotionClass) {
    // A fixed price
    case '1':
    case '6':
      return operationNumber(promotionValue / 100, isCondimentEnjoy === 1 ? 0 : extras, '+')
    // A fixed price that always includes the extras
    case '44':
    case '45':
    case '60':
      return operationNumber(promotionValue, 100, '/')
    // An amount off
    case '2':
    case '7':
      return withExtras(operationNumber(base, promotionValue / 100, '-'))
    // A share, in thousandths so that its third decimal is not cut
    case '3':
    case '8':
    case '46': {
      const thousandths = operationNumber(promotionPercent, 1000, '*')
      return withExtras(operationNumber(operationNumber(thousandths, base, '*'), 1000, '/'))
    }
    default:
      return withExtras(base)
  }
}

/** What one product or set meal costs under its promotion, in yuan. */
export function preferentialCalculate({
  preferential = {},
  type = 'condiment',
  singlePrice = 0,
  mealdealPrice = 0,
  condimentPrice = 0,
}: PricedProduct): number {
  const base = type === 'condiment' ? singlePrice : mealdealPrice
  if (preferential.disablePromotion) return operationNumber(base, Number(condimentPrice), '+')
  const price = Math.max(0, promotionPrice(base, Number(condimentPrice), preferential)) || 0
  const { twinFreeUpTo } = preferential
  if (twinFreeUpTo === undefined) return price
  return operationNumber(price, Math.max(0, operationNumber(price, twinFreeUpTo / 100, '-')), '+')
}
