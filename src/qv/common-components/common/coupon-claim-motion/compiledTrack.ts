/*
 * Packs one value per frame into a few points for linear interpolation and reads such a track back
 * at a given frame. Values that are all alike become a constant; otherwise points are laid out,
 * steps are sharpened, and points that a straight line already covers are dropped. Hold tracks use
 * the same path with each change marked as a step.
 */
import { finiteOr, inverseLerp, type Keyframe, lerp } from './motionMath'

/** A hard edge holds the old value until this far before its frame. */
export const NATIVE_HARD_EDGE_EPSILON = 0.0001

interface ConstantTrack {
  readonly kind: 'constant'
  readonly value: number
  readonly pointCount: 0
}

/** Values at rising frame numbers: linear in between, held outside. */
interface InterpolationTrack {
  readonly kind: 'interpolation'
  readonly inputRange: readonly number[]
  readonly outputRange: readonly number[]
  readonly pointCount: number
}

export type CompiledTrack = ConstantTrack | InterpolationTrack

/**
 * The tolerance grows with the values but stays at 1e-12 for those below 1, so comparisons with 0
 * work too.
 */
export const nearlyEqual = (a: number, b: number) =>
  Math.abs(a - b) <= 1e-12 * Math.max(1, Math.abs(a), Math.abs(b))

/** Keeps only the points that the line between their neighbours would miss. */
export function createCompressedTrack(
  values: readonly number[],
  { hardFrames = [] }: { hardFrames?: Iterable<number> } = {},
): CompiledTrack {
  // An empty list becomes the constant 0, and a value that is not finite counts as 0.
  const usable = values.length > 0 ? values.map((value) => finiteOr(0, value)) : [0]
  if (usable.every((value) => nearlyEqual(value, usable[0]))) {
    return Object.freeze({ kind: 'constant', value: usable[0], pointCount: 0 })
  }
  const hard = new Set(hardFrames)
  const points: Keyframe[] = []
  usable.forEach((value, frame) => {
    const before = usable[frame - 1]
    // The extra point keeps the old value up to the edge: [0, 0, 1] with hard frame 2 ends as 0 at
    // frame 0, 0 at 1.9999 and 1 at 2.
    if (frame > 0 && hard.has(frame) && !nearlyEqual(before, value)) {
      points.push({ at: frame - NATIVE_HARD_EDGE_EPSILON, value: before })
    }
    points.push({ at: frame, value })
  })
  const kept = dropRedundant(points)
  return Object.freeze({
    kind: 'interpolation',
    inputRange: Object.freeze(kept.map(({ at }) => at)),
    outputRange: Object.freeze(kept.map(({ value }) => value)),
    pointCount: kept.length,
  })
}

function dropRedundant(points: readonly Keyframe[]): Keyframe[] {
  // Expects at least two points. That holds because a single value has already been returned as a
  // constant.
  let last = points[0]
  const kept = [last]
  for (let index = 1; index < points.length - 1; index++) {
    const point = points[index]
    const next = points[index + 1]
    // The line runs from the last kept point, not from the direct neighbour: [0, 1, 2, 2] loses
    // frame 1 and keeps frames 0, 2 and 3.
    const onLine = lerp(last.value, next.value, inverseLerp(last.at, next.at, point.at))
    if (nearlyEqual(point.value, onLine)) continue
    kept.push(point)
    last = point
  }
  kept.push(points[points.length - 1])
  return kept
}

/** Steps from value to value instead of ramping. */
export function createHoldTrack(values: readonly number[]): CompiledTrack {
  const steps = values.flatMap((value, frame) => (frame > 0 && value !== values[frame - 1] ? [frame] : []))
  return createCompressedTrack(values, { hardFrames: steps })
}

export function readCompiledTrack(track: CompiledTrack, frame: number): number {
  if (track.kind === 'constant') return track.value
  const { inputRange, outputRange } = track
  const at = finiteOr(0, frame)
  // Index 0 means at or before the first point, and -1 means past the last; both hold the outer
  // value.
  const next = inputRange.findIndex((input) => input >= at)
  if (next === 0) return outputRange[0]
  if (next < 0) return outputRange[outputRange.length - 1]
  const progress = inverseLerp(inputRange[next - 1], inputRange[next], at)
  return lerp(outputRange[next - 1], outputRange[next], progress)
}
