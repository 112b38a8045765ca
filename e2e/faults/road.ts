import type { FrameLocator } from 'playwright-core'
import type { Order } from '../../backend/model/orders'
import type { Phone } from '../phone'
import { chargesOf } from '../steps/paying'

/** A way through the app that ends with one thing ordered, won or claimed. */
export interface Road {
  /** The phone number of the customer, who is signed in. */
  member: string
  /** The ends of the paths that change what the customer has or pays. */
  spends: string[]
  /** With `npm run faults` the requests whose paths begin so meet the fault too, whatever they are for. */
  also?: string
  /** What is there before the customer comes; no fault meets it. */
  prepare?(phone: Phone): unknown
  /** Opens the first page. */
  begin(phone: Phone): Promise<FrameLocator>
  /** What the customer does next, by name. Of these, the first that can be done is done. */
  steps(phone: Phone, app: FrameLocator): Record<string, () => Promise<boolean>>
  /** The customer sees that it is done. */
  isThere(phone: Phone, app: FrameLocator): Promise<boolean>
  /** What the backend holds at the end, and is to hold. The orders are those that the road has placed. */
  books(phone: Phone, placed: Order[]): unknown
  expected: unknown
}

/** The books of what was ordered: each order's dishes, and what was charged for it. */
export const dishesAndCharges = (phone: Phone, placed: Order[]) =>
  placed.map(({ id, bill }) => ({
    dishes: bill.lines.map(({ made, quantity }) => [made.product.name, quantity]),
    charges: chargesOf(phone, id),
  }))
