import { useRef } from 'react'

/** Cards keep their places while the list is open, although the server sorts them anew after every use. */
export function useSteadyOrder<Coupon extends { couponCode?: string }>(list: Coupon[]): Coupon[] {
  const places = useRef(new Map<string | undefined, number>()).current
  for (const { couponCode } of list) if (!places.has(couponCode)) places.set(couponCode, places.size)
  const placeOf = ({ couponCode }: Coupon) => places.get(couponCode) ?? 0
  return list.toSorted((one, other) => placeOf(one) - placeOf(other))
}
