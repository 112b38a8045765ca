import { clamp } from '@/common/base-core/number'

export interface Point {
  x: number
  y: number
}

export interface Rect extends Point {
  width: number
  height: number
}

export type BezierCurve = readonly [x1: number, y1: number, x2: number, y2: number]

/** Measured and given numbers may be missing or none at all. */
export const finiteOr = (otherwise: number, value: unknown) =>
  Number.isFinite(value) ? Number(value) : otherwise

export const lerp = (from: number, to: number, progress: number) => from + (to - from) * progress

/** How far the value has come from one number to the other, held at both ends. */
export function inverseLerp(from: number, to: number, value: number): number {
  if (from === to) return value < to ? 0 : 1
  return clamp((value - from) / (to - from), 0, 1)
}

export interface Keyframe<Value = number> {
  at: number
  value: Value
}

export function interpolateKeyframes(frames: readonly Keyframe[], time: number): number {
  const next = frames.findIndex(({ at }) => at >= time)
  if (next === 0) return frames[0].value
  if (next < 0) return frames[frames.length - 1].value
  const [from, to] = [frames[next - 1], frames[next]]
  return lerp(from.value, to.value, inverseLerp(from.at, to.at, time))
}

export const interpolatePoint = (from: Point, to: Point, progress: number): Point => ({
  x: lerp(from.x, to.x, progress),
  y: lerp(from.y, to.y, progress),
})

/** CSS's cubic-bezier(). Its x only ever rises, so halving finds the curve's parameter. */
export function cubicBezier(progress: number, ...[x1, y1, x2, y2]: BezierCurve): number {
  if (progress <= 0 || progress >= 1) return clamp(progress, 0, 1)
  const along = (t: number, first: number, second: number) =>
    3 * (1 - t) ** 2 * t * first + 3 * (1 - t) * t ** 2 * second + t ** 3
  let [low, high] = [0, 1]
  for (let step = 0; step < 32; step++) {
    const middle = (low + high) / 2
    if (along(middle, x1, x2) < progress) low = middle
    else high = middle
  }
  return along((low + high) / 2, y1, y2)
}

/** A measured rectangle names its corner x and y, or left and top; what is missing is not a number. */
export type MeasuredRect = Partial<Rect & { left: number; top: number }>

export function readRect(value: MeasuredRect | undefined): Rect {
  const { x, left, y, top, width, height } = value ?? {}
  return { x: Number(x ?? left), y: Number(y ?? top), width: Number(width), height: Number(height) }
}

export const isFiniteRect = ({ x, y, width, height }: Rect) => [x, y, width, height].every(Number.isFinite)

export function normalizeRect(value: MeasuredRect | undefined, label: string): Rect {
  const rect = readRect(value)
  if (!isFiniteRect(rect)) throw new RangeError(`${label} must be a rectangle of finite numbers`)
  return rect
}

export function unionRects(rects: readonly Rect[]): Rect {
  const x = Math.min(...rects.map((rect) => rect.x))
  const y = Math.min(...rects.map((rect) => rect.y))
  const right = Math.max(...rects.map((rect) => rect.x + rect.width))
  const bottom = Math.max(...rects.map((rect) => rect.y + rect.height))
  return { x, y, width: right - x, height: bottom - y }
}

export const rectCenter = ({ x, y, width, height }: Rect): Point => ({ x: x + width / 2, y: y + height / 2 })
