import { ink } from '@/qv/common-components/business/bill/look'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'

const strong = { color: ink.strong }

/** For the price of a row of the bill: what is charged, and struck through what it would have been. */
export const linePrice = (charged: number, listed: number) => ({
  price: primePrice(charged),
  originPrice: primePrice(listed),
  isReservePrice: true,
  size: 30,
  priceStyle: strong,
  rmbStyle: strong,
})
