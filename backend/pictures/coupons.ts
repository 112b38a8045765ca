import { drawThing, type Thing } from './things'

/** The pictures of coupons that stand for no dish. */
const things: Record<string, Thing> = {
  amount: 'tickets',
  redPacket: 'packet',
  bank: 'bankCard',
  delivery: 'van',
  package: 'gift',
}

export const drawCoupon = (kind: string) =>
  drawThing(Object.hasOwn(things, kind) ? things[kind] : 'tickets', 184, 184)
