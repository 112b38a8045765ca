/** Red packets that follow one another along an arc, shrink and fade. Points are screen points. */

export interface Point {
  x: number
  y: number
}

export interface Packet extends Point {
  scale: number
  /** Degrees; 0 is upright. */
  rotate: number
  opacity: number
}

export interface Flight {
  from: Point
  to: Point
  /** The share of the way at which a packet stops and fades. */
  vanish: number
  /** Of the whole way, in milliseconds. */
  duration?: number
}

export const GIFT_FLY_PACKET_COUNT = 5
const GIFT_FLY_DURATION = 680
const GIFT_FLY_STAGGER = 130
const GIFT_FLY_ARRIVE_FADE_MS = 90

/** On a canvas of 100 by 100 around its centre. */
export const packetDrawing =
  '<rect x="-19" y="-25" width="38" height="50" rx="6" fill="#e8382f" stroke="#ffe3c2" stroke-width="1.5"/><path d="M-18-19Q-18-24-13-24H13Q18-24 18-19V-8Q0 4-18-8Z" fill="#ff6148"/><circle cy="-2" r="8" fill="#ffd98a"/><path d="M-2.5-4.5H2.5V.5H-2.5Z" fill="#d2541c"/>'

export function getVanishProgress(layoutCount: number, itemIndex: number): number {
  if (layoutCount === 2) return itemIndex === 0 ? 0.62 : 0.42
  return layoutCount === 1 ? 0.32 : 0.74
}

function buildArcControlPoint(from: Point, to: Point): Point {
  const [dx, dy] = [to.x - from.x, to.y - from.y]
  const distance = Math.hypot(dx, dy) || 1
  const lift = Math.max(72, 0.26 * distance)
  return { x: from.x + 0.38 * dx - (dy / distance) * lift * 0.12, y: from.y + 0.38 * dy - 0.72 * lift }
}

function onArc({ from, to }: Flight, t: number) {
  const control = buildArcControlPoint(from, to)
  const place = (axis: keyof Point) =>
    (1 - t) ** 2 * from[axis] + 2 * (1 - t) * t * control[axis] + t ** 2 * to[axis]
  const slope = (axis: keyof Point) => (1 - t) * (control[axis] - from[axis]) + t * (to[axis] - control[axis])
  return { x: place('x'), y: place('y'), rotate: (Math.atan2(slope('y'), slope('x')) * 180) / Math.PI + 90 }
}

function getPacketScale(index: number, share: number): number {
  const [start, end] = index === 0 ? [1, 0.34] : [0.96, 0.44]
  return start - (start - end) * share ** 1.3
}

const timeToVanish = ({ vanish, duration = GIFT_FLY_DURATION }: Flight) =>
  duration * (1 - Math.cbrt(1 - vanish))

export const flightDuration = (flight: Flight, count: number) =>
  (count - 1) * GIFT_FLY_STAGGER + timeToVanish(flight) + GIFT_FLY_ARRIVE_FADE_MS

/** A packet so many milliseconds after the first has started. */
export function packetAt(flight: Flight, index: number, time: number): Packet {
  const { vanish, duration = GIFT_FLY_DURATION } = flight
  const elapsed = time - index * GIFT_FLY_STAGGER
  const progress = Math.min(vanish, 1 - (1 - Math.max(0, elapsed) / duration) ** 3)
  const faded = Math.max(0, elapsed - timeToVanish(flight)) / GIFT_FLY_ARRIVE_FADE_MS
  return {
    ...onArc(flight, progress),
    scale: getPacketScale(index, progress / vanish),
    opacity: elapsed < 0 ? 0 : Math.max(0, 1 - faded),
  }
}
