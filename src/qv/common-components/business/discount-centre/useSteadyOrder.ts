import { useRef } from 'react'

/** One that can be claimed is known by its offer, also when it has got a code. */
interface Coupon {
  couponCode?: string
  displayCode?: string
}

const nameOf = ({ displayCode, couponCode }: Coupon) => displayCode ?? couponCode

/** Cards keep their places while the list is open, although the server sorts them anew after every use. */
export function useSteadyOrder<Shown extends Coupon>(list: Shown[]): Shown[] {
  const places = useRef(new Map<string | undefined, number>()).current
  for (const coupon of list) {
    const name = nameOf(coupon)
    if (!places.has(name)) places.set(name, places.size)
  }
  const placeOf = (coupon: Shown) => places.get(nameOf(coupon)) ?? 0
  return list.toSorted((one, other) => placeOf(one) - placeOf(other))
}
