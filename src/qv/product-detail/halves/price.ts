import type { Lines } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'

/** The whole pizza is on special offer, and its parts are listed at their prices before that. */
export const isDiscounted = ({ activityType, specialType }: ProductDetail) =>
  activityType === '8' && ['1', '2'].includes(String(specialType))

const saleOf = (line: ProductDetail) => line.showPriceInfo.originPrice
const originOf = (line: ProductDetail) => line.showOriginPriceInfo?.originPrice ?? 0

/** Fen: what the pizza costs, what is struck through beside that, and what a special offer saves. */
export function calculatePrice(
  lines: Lines,
  isDiscount: boolean,
): { price: number; struck?: number; saved?: number } {
  const sum = (unitOf: (line: ProductDetail) => number) =>
    lines.reduce((total, line) => total + unitOf(line) * (line.count || 1), 0)
  const sale = sum(saleOf)
  const origin = sum((line) => originOf(line) || saleOf(line))
  const struck = origin === sale ? undefined : origin
  if (!isDiscount) return { price: sale, struck }

  const isReduced = (line: ProductDetail) => Boolean(line.isCondiment && originOf(line))
  const price = sum((line) =>
    !line.isCondiment || isReduced(line) ? line.menuPriceInfo.originPrice : saleOf(line),
  )
  return lines.some(isReduced) ? { price, struck: origin, saved: origin - price } : { price, struck }
}

/** Yuan on the cell of a taste or topping; nothing when it is free. */
export function cellPriceOf(line: ProductDetail | undefined, isDiscount: boolean) {
  const shown = isDiscount && line && originOf(line) ? line.showOriginPriceInfo : line?.showPriceInfo
  return shown?.originPrice ? shown.price : undefined
}
