import { drawThing, type Thing } from './things'

/** The pictures of coupons that stand for no dish. */
const drawings: Record<string, [thing: Thing, ground?: string]> = {
  amount: ['tickets', '#ffe6da'],
  redPacket: ['packet', '#ffe6da'],
  bank: ['bankCard', '#dfe9ff'],
  delivery: ['van', '#ffeccd'],
  package: ['gift'],
}

export function drawCoupon(kind: string): string {
  const [thing, ground] = Object.hasOwn(drawings, kind) ? drawings[kind] : drawings.amount
  return drawThing(thing, 184, 184, ground)
}
