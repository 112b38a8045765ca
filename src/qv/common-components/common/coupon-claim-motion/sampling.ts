/*
 * Computes where the button, seed, packets, list and highlight are at a given time.
 * createMotionTimeline does the work that does not depend on time: it blends the timing profile,
 * spreads the fan and finds the seed's shift. sampleMotion then derives a complete state from the
 * timeline and a time, starting at the gate, and createPreludeSampler covers the time before it.
 * Nothing is remembered between samples, so times can be asked for in any order. Packets may be
 * computed in content coordinates, but samples are given in viewport coordinates.
 */
import { clamp } from '@/common/base-core/number'
import { findGeometryMix, type GeometryPlan } from './geometryPlan'
import {
  type BezierCurve,
  cubicBezier,
  finiteOr,
  interpolateKeyframes,
  interpolatePoint,
  inverseLerp,
  isFiniteRect,
  lerp,
  type MeasuredRect,
  type Point,
  type Rect,
  readRect,
  rectCenter,
} from './motionMath'
import {
  AE_DEFAULT_CAMERA_ZOOM,
  AE_SOURCE_CENTER_Y,
  DESIGN_VIEWPORT,
  FIRST_SCREEN_FAR_PACKET_WAYPOINT,
  FIRST_SCREEN_PROFILE,
  HIGHLIGHT_KEYFRAME_OFFSETS,
  OUTSIDE_PACKET_EASING,
  OUTSIDE_SCREEN_PROFILE,
  PRELUDE_GATE_TIME,
  SEED_POSITION_KEYFRAMES,
  SEED_SCALE_KEYFRAMES,
  SOURCE_SCALE_KEYFRAMES,
  type TimingProfile,
} from './timing'

export { PRELUDE_GATE_TIME }

/**
 * A plan may lack these fields, and each has a substitute: packet ids fall back to targetIds,
 * content centres to packetTargetCenters and then targetCenters, and allTargetItems to
 * targetItems.
 */
type LaterFields = 'packetTargetIds' | 'packetTargetContentCenters' | 'packetTargetCenters' | 'allTargetItems'

/** What a flight is sampled from; a plan without the packets' own targets flies to the framed ones. */
type MotionGeometry = Pick<
  GeometryPlan,
  | 'viewport'
  | 'sourceCenter'
  | 'targetIds'
  | 'targetItems'
  | 'targetCenters'
  | 'targetUnion'
  | 'startScrollTop'
  | 'finalScrollTop'
  | 'geometryMix'
  | 'designScale'
  | 'packetSize'
> &
  Partial<Pick<GeometryPlan, LaterFields>>

type AdaptiveProfile = TimingProfile & { readonly geometryMix: number }

export interface MotionTimeline {
  readonly geometry: MotionGeometry
  readonly profile: AdaptiveProfile
  /** Where each packet is when the fan is spread. */
  readonly fanPoints: readonly Point[]
  /**
   * In viewport pixels, added after the drawn position has been scaled.
   */
  readonly seedTranslation: Point
  readonly duration: number
}

/** A packet's centre in viewport pixels, and how it is drawn there. */
export interface PacketPoint extends Point {
  id: string
  scale: number
  opacity: number
  rotation: number
  rotationY: number
  perspective: number
}

export type HighlightRect = Rect & { id?: string }

export interface MotionSample {
  time: number
  phase: 'ready' | 'playing' | 'completed'
  sourceScale: number
  seed: PacketPoint | null
  /**
   * A null keeps the slot of a packet that is not in the air, as batches need; sampleMotion alone
   * gives an empty list when nothing flies.
   */
  packets: (PacketPoint | null)[]
  packetSize: { width: number; height: number }
  designScale: number
  scrollTop: number
  targetOpacity: number
  toastOpacity: number
  highlightOpacity: number
  highlightRect: Rect
  highlightRects: HighlightRect[]
}

/** A claim button as it was measured on the visible list. */
export interface SourceSnapshot {
  viewportRect: MeasuredRect
  sourceRect: MeasuredRect
  startScrollTop: number
}

/**
 * Frozen because it is shared as a default value and as an empty nudge.
 */
const nowhere: Point = Object.freeze({ x: 0, y: 0 })

/** The motion was drawn for a source high on the screen and for one further down; any other is in between. */
function createAdaptiveProfile(geometryMix: number): AdaptiveProfile {
  // A mix that is missing or not a number counts as 0, the source high on the screen.
  const mix = clamp(Number(geometryMix) || 0, 0, 1)
  // The name is set aside because the remaining fields are blended as numbers, each with the field
  // of the same name in the other profile. At mix 0.5, durations of 6800 and 5960 become 6380.
  const { name: _name, ...times } = FIRST_SCREEN_PROFILE
  const blended = Object.entries(times).map(([field, value]) => {
    return [field, lerp(value, OUTSIDE_SCREEN_PROFILE[field as keyof typeof times], mix)]
  })
  const name = mix === 0 ? FIRST_SCREEN_PROFILE.name : mix === 1 ? OUTSIDE_SCREEN_PROFILE.name : 'adaptive'
  return Object.freeze({ ...Object.fromEntries(blended), name, geometryMix: mix })
}

/** Moves the drawn source's place onto the real one. */
function findSeedTranslation(sourceCenter: Point, designScale: number, geometryMix: number): Point {
  const { x, y } = sourceCenter
  // With unusable measurements the seed keeps its drawn place instead of getting NaN coordinates.
  if (![x, y, designScale, geometryMix].every(Number.isFinite) || designScale <= 0) return nowhere
  const { firstScreen, outsideScreen } = AE_SOURCE_CENTER_Y
  // In a viewport 375 wide the drawn centre is at x = 375 * 0.5 = 187.5, so a source centred at
  // 200 shifts the seed by 12.5.
  return {
    x: x - (DESIGN_VIEWPORT.width / 2) * designScale,
    y: y - lerp(firstScreen, outsideScreen, geometryMix) * designScale,
  }
}

const seedX = SEED_POSITION_KEYFRAMES.map(({ at, value }) => ({ at, value: value.x }))
const seedY = SEED_POSITION_KEYFRAMES.map(({ at, value }) => ({ at, value: value.y }))
const seedOutTime = SEED_POSITION_KEYFRAMES[0].at

/** The single packet that jumps out of the source and turns. */
function sampleSeed(
  time: number,
  scale: number,
  profile: TimingProfile,
  translation: Partial<Point>,
): PacketPoint | null {
  // The first keyframe's time is included and seedEnd is not. A profile whose seedEnd lies before
  // the gate leaves no seed to hand over.
  if (time < seedOutTime || time >= profile.seedEnd) return null
  return {
    id: 'seed',
    x: (interpolateKeyframes(seedX, time) + profile.seedOffsetX) * scale + finiteOr(0, translation.x),
    y: (interpolateKeyframes(seedY, time) + profile.seedOffsetY) * scale + finiteOr(0, translation.y),
    scale: interpolateKeyframes(SEED_SCALE_KEYFRAMES, time),
    opacity: 1,
    rotation: 0,
    rotationY: 122 * inverseLerp(profile.seedFlipStart, profile.seedFlipEnd, time),
    perspective: AE_DEFAULT_CAMERA_ZOOM * scale,
  }
}

export function samplePrelude(
  time: number,
  viewportWidth: number = DESIGN_VIEWPORT.width,
  geometryMix = 0,
  seedTranslation: Partial<Point> = nowhere,
) {
  // The profile is blended anew on each call; for many times, createPreludeSampler saves that
  // work.
  return createPreludeSampler(viewportWidth, geometryMix, seedTranslation)(time)
}

/** Blends the profile once for all the times of a prelude. */
export function createPreludeSampler(
  viewportWidth: number,
  geometryMix = 0,
  seedTranslation: Partial<Point> = nowhere,
) {
  const profile = createAdaptiveProfile(geometryMix)
  const scale = viewportWidth / DESIGN_VIEWPORT.width
  return (time: number) => {
    // Times past the gate repeat the gate's state, since the claim itself is sampled by
    // sampleMotion.
    const at = clamp(time, 0, PRELUDE_GATE_TIME)
    return {
      time: at,
      sourceScale: interpolateKeyframes(SOURCE_SCALE_KEYFRAMES, at),
      seed: sampleSeed(at, scale, profile, seedTranslation),
    }
  }
}

/** Small shifts that keep the fans of two and of four packets as they were drawn. */
const firstFanNudges: Record<number, readonly Point[]> = {
  2: [
    { x: 0, y: 1 },
    { x: 0, y: -1 },
  ],
}
/**
 * Keyed by the number of packets; other counts get no nudge.
 */
const outsideFanNudges: Record<number, readonly Point[]> = {
  4: [nowhere, { x: 1, y: 1 }, { x: 5, y: -1 }, nowhere],
}

function createFanPoints(count: number, origin: Point, scale: number, profile: TimingProfile): Point[] {
  // Two packets span 164 design units, three 263.5 and four 363, until the cap of 606 takes hold
  // at seven. A single packet has no width, which also avoids dividing by zero below.
  const width = count > 1 ? Math.min(606, 164 + 99.5 * Math.max(0, count - 2)) * scale : 0
  const spacing = count > 1 ? width / (count - 1) : 0
  return Array.from({ length: count }, (_, index) => {
    const first = firstFanNudges[count]?.[index] ?? nowhere
    const outside = outsideFanNudges[count]?.[index] ?? nowhere
    const { fanOffsetX, fanOffsetY, firstFanReferenceWeight, outsideFanReferenceWeight } = profile
    // The weights belong to the blended profile, so the nudges fade as the source moves between
    // the two drawn places.
    const nudgeX = outside.x * outsideFanReferenceWeight
    const nudgeY = first.y * firstFanReferenceWeight + outside.y * outsideFanReferenceWeight
    // Half the width is taken off to centre the fan on the origin. Width and spacing are scaled
    // already, while offsets and nudges are still in design units.
    return {
      x: origin.x + (fanOffsetX + nudgeX) * scale - width / 2 + spacing * index,
      y: origin.y + (fanOffsetY + nudgeY) * scale,
    }
  })
}

/** A packet's place in its fan, from 0 for the first to 1 for the last. */
const placeInFan = (index: number, count: number) => (count > 1 ? index / (count - 1) : 0)

/**
 * Gives each packet a curve according to its place in the fan, mixed from the two nearest entries
 * of the table. With four entries, place 0.5 means entry 1.5, halfway between entries 1 and 2. The
 * weight then blends from plain linear progress to that curve.
 */
function ease(segment: 'split' | 'flight', place: number, progress: number, weight: number): number {
  if (weight <= 0) return progress
  const entry = place * (OUTSIDE_PACKET_EASING.length - 1)
  const before = OUTSIDE_PACKET_EASING[Math.floor(entry)][segment]
  const after = OUTSIDE_PACKET_EASING[Math.ceil(entry)][segment]
  const share = entry - Math.floor(entry)
  const curve = before.map((value, index) => lerp(value, after[index], share)) as unknown as BezierCurve
  return lerp(progress, cubicBezier(progress, ...curve), weight)
}

/** From the fan to the coupon, past a waypoint that far packets reach later. */
function findFlightPosition(
  time: number,
  from: Point,
  target: Point,
  place: number,
  profile: TimingProfile,
): Point {
  const { splitEnd, shrinkStart, flightPositionEnd, farPacketWaypointWeight } = profile
  // From here on the packet sits exactly on its coupon, even if it is still shrinking.
  if (time >= flightPositionEnd) return target
  // The share of the flight time that has passed when shrinking starts. With no waypoint weight,
  // the waypoint lies at just this share of the straight line, so both legs have the same average
  // speed.
  const beforeShrink = inverseLerp(splitEnd, flightPositionEnd, shrinkStart)
  const far = place * farPacketWaypointWeight
  const { xProgress, yProgress } = FIRST_SCREEN_FAR_PACKET_WAYPOINT
  const waypoint = {
    x: lerp(from.x, target.x, lerp(beforeShrink, xProgress, far)),
    y: lerp(from.y, target.y, lerp(beforeShrink, yProgress, far)),
  }
  // If shrinking starts no earlier than the arrival, there is no second leg and the first takes up
  // the entire flight.
  if (time <= shrinkStart || shrinkStart >= flightPositionEnd) {
    const progress = inverseLerp(splitEnd, Math.min(shrinkStart, flightPositionEnd), time)
    const eased = ease('flight', place, progress, profile.outsideFanReferenceWeight)
    return interpolatePoint(from, waypoint, eased)
  }
  return interpolatePoint(waypoint, target, inverseLerp(shrinkStart, flightPositionEnd, time))
}

/** One packet flies to each of these coupons. */
export const packetIds = ({ packetTargetIds, targetIds }: MotionGeometry) => packetTargetIds ?? targetIds

function samplePackets({ geometry, profile, fanPoints }: MotionTimeline, time: number, scrollTop: number) {
  const { splitStart, splitEnd, shrinkStart, flightEnd } = profile
  // Both limits are included. Outside them the list is empty rather than filled with nulls.
  if (time < splitStart || time > flightEnd) return []
  const { sourceCenter, designScale, packetTargetContentCenters, packetTargetCenters, targetCenters } =
    geometry
  // Packets that fly to places in the content scroll along with it.
  const [base, scrolled] = packetTargetContentCenters ? [geometry.startScrollTop, scrollTop] : [0, 0]
  // Targets are matched to packets by index, so they must be in the order of packetIds.
  const targets = packetTargetContentCenters ?? packetTargetCenters ?? targetCenters
  // With content targets, the source's viewport position is lifted into the content too: centre
  // 566 at a start scroll of 300 becomes 866, and subtracting the scroll below gives 566 again
  // until the list moves.
  const spawn = {
    x: sourceCenter.x + profile.spawnOffsetX * designScale,
    y: sourceCenter.y + profile.spawnOffsetY * designScale + base,
  }
  const ids = packetIds(geometry)
  return ids.map((id, index): PacketPoint => {
    const place = placeInFan(index, ids.length)
    const spread = inverseLerp(splitStart, splitEnd, time)
    const { x, y } =
      time <= splitEnd
        ? interpolatePoint(
            spawn,
            fanPoints[index],
            ease('split', place, spread, profile.outsideFanReferenceWeight),
          )
        : findFlightPosition(time, fanPoints[index], targets[index], place, profile)
    // Grows from 0 to 1 while the fan spreads, stays at 1 until shrinkStart, and is back at 0 at
    // flightEnd.
    const size = time <= splitEnd ? spread : 1 - inverseLerp(shrinkStart, flightEnd, time)
    return {
      id,
      x,
      y: y - scrolled,
      scale: 0.86 * size,
      opacity: 1,
      rotation: 0,
      rotationY: 0,
      perspective: 0,
    }
  })
}

export function createMotionTimeline(geometry: MotionGeometry): MotionTimeline {
  const { sourceCenter, designScale, geometryMix, startScrollTop } = geometry
  const profile = createAdaptiveProfile(geometryMix)
  // Must follow the same rule as the base in samplePackets: fan points, spawn point and targets
  // have to share one coordinate system, or packets would jump by the start scroll.
  const base = geometry.packetTargetContentCenters ? startScrollTop : 0
  const origin = { x: sourceCenter.x, y: sourceCenter.y + base }
  return Object.freeze({
    geometry,
    profile,
    fanPoints: createFanPoints(packetIds(geometry).length, origin, designScale, profile),
    seedTranslation: findSeedTranslation(sourceCenter, designScale, geometryMix),
    duration: profile.duration,
  })
}

/** Where everything is at a time of the claim; another timeline may say how far the list has scrolled. */
export function sampleMotion(timeline: MotionTimeline, time: number, listScrollTop?: number): MotionSample {
  const { geometry, profile, duration } = timeline
  const { startScrollTop, finalScrollTop, designScale, packetSize, targetUnion } = geometry
  // A time before the gate gives the gate's state, and one past the end gives the completed state.
  const at = clamp(time, PRELUDE_GATE_TIME, duration)
  const scrolled = inverseLerp(profile.scrollStart, profile.scrollEnd, at)
  // A scroll of 0 passed by the caller is used as given; only a missing one falls back to this
  // timeline's own.
  const scrollTop = listScrollTop ?? lerp(startScrollTop, finalScrollTop, scrolled)
  const items = geometry.allTargetItems ?? geometry.targetItems
  // Target rectangles are content positions, so the highlight travels up with its coupons as the
  // list scrolls. This union also stands in, without an id, when the plan has no single items.
  const highlightRect = { ...targetUnion, y: targetUnion.y - scrollTop }
  return {
    time: at,
    phase: at >= duration ? 'completed' : at < profile.splitStart ? 'ready' : 'playing',
    sourceScale: interpolateKeyframes(SOURCE_SCALE_KEYFRAMES, at),
    seed: sampleSeed(at, designScale, profile, timeline.seedTranslation),
    packets: samplePackets(timeline, at, scrollTop),
    packetSize,
    designScale,
    scrollTop,
    targetOpacity: at >= profile.targetInPoint ? 1 : 0,
    toastOpacity: at >= profile.toastStart && at < profile.toastEnd ? 1 : 0,
    highlightOpacity: sampleHighlight(profile, at),
    highlightRect,
    highlightRects: items?.map(({ id, rect }) => ({ id, ...rect, y: rect.y - scrollTop })) ?? [highlightRect],
  }
}

function sampleHighlight(profile: TimingProfile, time: number): number {
  const { highlightInPoint, highlightStart, highlightEnd } = profile
  if (time < highlightInPoint || time >= highlightEnd) return 0
  // Even entries are fully lit and odd ones dark, with a linear change between them.
  const blinks = HIGHLIGHT_KEYFRAME_OFFSETS.map((offset, index) => {
    return { at: highlightStart + offset, value: index % 2 === 0 ? 1 : 0 }
  })
  // The first blink is lit as well, so the highlight holds steady at 1 from highlightInPoint until
  // the blinking begins, then runs to 0 at highlightEnd.
  const frames = [{ at: highlightInPoint, value: 1 }, ...blinks, { at: highlightEnd, value: 0 }]
  return interpolateKeyframes(frames, time)
}

/**
 * Both rectangles must be measured in the same coordinates. The comparisons are strict, so a
 * source that only touches the edge is out of sight, as is one with no area or with an unmeasured
 * side.
 */
export function isMotionSourceVisible({ viewportRect, sourceRect }: SourceSnapshot): boolean {
  const viewport = readRect(viewportRect)
  const source = readRect(sourceRect)
  const isDrawn = (rect: Rect) => isFiniteRect(rect) && rect.width > 0 && rect.height > 0
  return (
    isDrawn(viewport) &&
    isDrawn(source) &&
    source.x < viewport.x + viewport.width &&
    viewport.x < source.x + source.width &&
    source.y < viewport.y + viewport.height &&
    viewport.y < source.y + source.height
  )
}

export function estimateGeometryMixFromSource({ viewportRect, sourceRect }: SourceSnapshot): number {
  const viewport = readRect(viewportRect)
  const source = readRect(sourceRect)
  const needed = [viewport.x, viewport.y, viewport.width, source.y, source.height]
  // The horizontal place of the source plays no part, so it is not checked. Without usable
  // measurements the mix is 0.
  if (!needed.every(Number.isFinite) || viewport.width <= 0) return 0
  // With the viewport's top at 100 and width 375, a source at 333 and 100 high gives 333 - 100 +
  // 50 = 283 pixels at scale 0.5, which is 566 design units.
  return findGeometryMix(source.y - viewport.y + source.height / 2, viewport.width / DESIGN_VIEWPORT.width)
}

/**
 * The mix decides which drawn source height is subtracted, so a caller that passes its own must
 * give the prelude sampler the same one.
 */
export function createPreludeSeedTranslation(
  snapshot: SourceSnapshot,
  geometryMix = estimateGeometryMixFromSource(snapshot),
): Point {
  const viewport = readRect(snapshot.viewportRect)
  const center = rectCenter(readRect(snapshot.sourceRect))
  // Seed positions count from the viewport's corner, while the measurements may start elsewhere.
  const relative = { x: center.x - viewport.x, y: center.y - viewport.y }
  return findSeedTranslation(relative, viewport.width / DESIGN_VIEWPORT.width, geometryMix)
}
