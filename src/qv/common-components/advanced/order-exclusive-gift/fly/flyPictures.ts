import { rpx } from '@/common/base-core/metrics'
import type { Columns } from '@/qv/common-components/advanced/order-exclusive-gift/giftLayoutRules'
import { GIFT_FLY_PACKET_COUNT, type Point, packetAt, packetDrawing } from './packetFlight'

/** For each place on the card there is a moving picture of the flight from there to the badge. */

export interface Rect extends Point {
  width: number
  height: number
}

export interface Place {
  layoutCount: Columns
  itemIndex: number
}

interface FlyPicture {
  size: [width: number, height: number]
  /** Where the flight begins, in shares of the size. */
  start: Point
  /** Corrects the rectangle that it is played in, in design units. */
  offset: Partial<Rect>
}

export const GIFT_FLY_GIF_DURATION = 1500

const end = { x: 0.94, y: 0.14 }

const pictures: Record<string, FlyPicture> = {
  '1-0': { size: [638, 260], start: { x: 0.52, y: 0.88 }, offset: { x: 6, y: 36 } },
  '2-0': { size: [710, 300], start: { x: 0.34, y: 0.92 }, offset: {} },
  '2-1': { size: [710, 300], start: { x: 0.78, y: 0.92 }, offset: { x: 58, y: 10 } },
  '3-0': { size: [710, 340], start: { x: 0.18, y: 0.88 }, offset: {} },
  '3-1': { size: [710, 340], start: { x: 0.5, y: 0.88 }, offset: { y: 4, height: -12 } },
  '3-2': { size: [710, 340], start: { x: 0.82, y: 0.88 }, offset: { x: 16, y: 10, height: -18 } },
}

const layoutOffsets = { 1: { y: 0, height: 0 }, 2: { y: 32, height: 0 }, 3: { y: 18, height: -34 } }

const pictureOf = ({ layoutCount, itemIndex }: Place) =>
  pictures[`${layoutCount}-${itemIndex}`] ?? pictures['1-0']

/** As wide as the card, at the picture's own proportion. */
export function buildRootAlignedGifRect(root: Rect, place: Place): Rect {
  const [width, height] = pictureOf(place).size
  const fitted = (root.width * height) / width
  const spare = root.height - fitted
  return { ...root, y: root.y + spare * (spare < 0 ? 0.35 : 0.5), height: fitted }
}

/** So that the picture's flight begins and ends at the two points. */
export function buildGiftFlyGifRectFromAnchors(from: Point, to: Point, place: Place): Rect | undefined {
  const { start } = pictureOf(place)
  const width = (to.x - from.x) / (end.x - start.x)
  const height = (to.y - from.y) / (end.y - start.y)
  if (Math.abs(width) < 1 || Math.abs(height) < 1) return
  return {
    x: from.x - start.x * width,
    y: from.y - start.y * height,
    width: Math.abs(width),
    height: Math.abs(height),
  }
}

export function adjustGiftFlyGifRect(rect: Rect, place: Place): Rect {
  const { x = 0, y = 0, height = 0 } = pictureOf(place).offset
  const layout = layoutOffsets[place.layoutCount]
  return {
    x: rect.x + rpx(x),
    y: rect.y + rpx(y + layout.y),
    width: rect.width,
    height: Math.max(0, rect.height + rpx(height + layout.height)),
  }
}

const frameTimes = Array.from({ length: 46 }, (_, frame) => (frame * GIFT_FLY_GIF_DURATION) / 45)

function movingPacket(from: Point, to: Point, index: number): string {
  const frames = frameTimes.map((time) => packetAt({ from, to, vanish: 0.97, duration: 1250 }, index, time))
  const timed = (values: string[]) =>
    `values="${values.join(';')}" dur="${GIFT_FLY_GIF_DURATION}ms" fill="freeze"`
  const move = (type: string, values: string[]) =>
    `<animateTransform attributeName="transform" type="${type}" additive="sum" ${timed(values)}/>`
  return [
    `<g opacity="0">${packetDrawing}`,
    `<animate attributeName="opacity" ${timed(frames.map(({ opacity }) => opacity.toFixed(2)))}/>`,
    move(
      'translate',
      frames.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`),
    ),
    move(
      'rotate',
      frames.map(({ rotate }) => rotate.toFixed(1)),
    ),
    move(
      'scale',
      frames.map(({ scale }) => (scale * 1.7).toFixed(2)),
    ),
    '</g>',
  ].join('')
}

let drawn = 0

/** Every address is a new one: a browser goes on with a moving picture that it knows, instead of beginning it. */
export function getGiftFlyGifUrl(place: Place): string {
  const { size, start } = pictureOf(place)
  const [width, height] = size
  // Begins a little above the anchor, so that the lower edge cuts no packet.
  const from = { x: start.x * width, y: Math.min(start.y * height, height - 56) }
  const to = { x: end.x * width, y: end.y * height }
  const packets = Array.from({ length: GIFT_FLY_PACKET_COUNT }, (_, index) => movingPacket(from, to, index))
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" id="p${++drawn}" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="none">${packets.join('')}</svg>`
  return `data:image/svg+xml,${encodeURIComponent(picture)}`
}
