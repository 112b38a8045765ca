/*
 * Holds the fixed numbers of the motion: sizes, durations, keyframe tracks, easing curves and two
 * timing profiles that share one set of keys. The profiles give the times of the seed, split,
 * scroll, flight, toast and highlight, while the tracks give values at single moments. Several
 * numbers here depend on each other without being computed from each other, so a change to one
 * often needs a change elsewhere.
 */
import type { BezierCurve, Keyframe, Point } from './motionMath'

/** The screen the motion was drawn for; only its width scales anything. */
export const DESIGN_VIEWPORT = Object.freeze({ width: 750, height: 1624 })
/**
 * The times in the tracks and profiles below are whole multiples of this, for example 1240 = 31 *
 * 40. It also stands in for a program's frame duration when that is 0 or absent.
 */
export const AE_FRAME_DURATION = 40
/** The most coupons of one claim or group, and the least number of packet slots, unless the caller says. */
export const DEFAULT_MAX_TARGETS = 6
export const PACKET_SOURCE_SIZE = Object.freeze({ width: 144, height: 147 })
/** One breath of the claim button. */
export const SOURCE_SCALE_LOOP_DURATION = 1440
/** Where the prelude ends and the claim's own program takes over. */
export const PRELUDE_GATE_TIME = 1400
/**
 * About 1041.67. The 750 equals the width of DESIGN_VIEWPORT but is written out, so changing that
 * width does not change this.
 */
export const AE_DEFAULT_CAMERA_ZOOM = (50 * 750) / 36
export const AE_SOURCE_CENTER_Y = Object.freeze({ firstScreen: 566, outsideScreen: 1018 })
export const FIRST_SCREEN_FAR_PACKET_WAYPOINT = Object.freeze({
  xProgress: 0.8469356306186364,
  yProgress: 0.8730330155065986,
})
export const OUTSIDE_SEED_OFFSET = Object.freeze({ x: -28, y: 408 })
/**
 * The last offset, 1360, equals highlightEnd minus highlightStart in both profiles: 4920 - 3560
 * and 5160 - 3800.
 */
export const HIGHLIGHT_KEYFRAME_OFFSETS = Object.freeze([0, 240, 520, 800, 1080, 1360])

/**
 * Turns [80, 1] into { at: 80, value: 1 }. Nothing is sorted here, so the pairs have to be written
 * in order of time.
 */
const keyframes = <Value>(...frames: [at: number, value: Value][]): readonly Keyframe<Value>[] =>
  Object.freeze(frames.map(([at, value]) => Object.freeze({ at, value })))

/**
 * Ends at SOURCE_SCALE_LOOP_DURATION with the scale it began with, so one breath can follow
 * another without a jump.
 */
export const SOURCE_SCALE_KEYFRAMES = keyframes(
  [0, 1],
  [80, 1],
  [360, 0.85],
  [520, 0.85],
  [600, 0.9],
  [720, 0.85],
  [800, 0.9],
  [920, 0.85],
  [1000, 0.9],
  [1240, 1.07],
  [1440, 1],
)

export const SEED_POSITION_KEYFRAMES = keyframes<Point>(
  [600, { x: 606, y: 552 }],
  [760, { x: 500.198133497026, y: 481.600031759692 }],
  [1000, { x: 369, y: 556 }],
)

/**
 * Spans the same 600 to 1000 as the seed's position track; move the two together.
 */
export const SEED_SCALE_KEYFRAMES = keyframes([600, 0], [1000, 0.81])

/** From the first packet of the fan to the last. */
export const OUTSIDE_PACKET_EASING: readonly Record<'split' | 'flight', BezierCurve>[] = Object.freeze([
  {
    split: [0.16666667, 0.16666667, 0.83333333, 0.7758095911463008],
    flight: [0.16666667, 0.13571376275879687, 0.83333333, 0.8333333300474652],
  },
  { split: [0, 0, 1, 1], flight: [0, 0, 1, 1] },
  {
    split: [0.16666667, 0.16666666991564769, 0.83333333, 0.4705439719636517],
    flight: [0.16666667, 0.10357905917198386, 0.83333333, 0.8333333300591618],
  },
  {
    split: [0.16666667, 0.16666667009285166, 0.83333333, 0.5929058711311084],
    flight: [0.16666667, 0.10929157747923511, 0.83333333, 0.8333333299963435],
  },
])

/** Times in ms from the tap, offsets in design units. */
export const FIRST_SCREEN_PROFILE = Object.freeze({
  name: 'first-screen',
  referenceScroll: 31,
  seedFlipStart: 1240,
  seedFlipEnd: 1640,
  seedEnd: 1720,
  seedOffsetX: 0,
  seedOffsetY: 0,
  splitStart: 1640,
  splitEnd: 1960,
  spawnOffsetX: -18,
  spawnOffsetY: -30,
  fanOffsetX: -2,
  fanOffsetY: -1,
  firstFanReferenceWeight: 1,
  outsideFanReferenceWeight: 0,
  scrollStart: 1880,
  scrollEnd: 2040,
  targetInPoint: 1800,
  flightPositionEnd: 2520,
  shrinkStart: 2320,
  farPacketWaypointWeight: 1,
  flightEnd: 2520,
  toastStart: 2360,
  toastEnd: 3480,
  highlightInPoint: 3480,
  highlightStart: 3560,
  highlightEnd: 4920,
  duration: 6800,
})

/**
 * The keys come from the first profile and the values are widened to number, so a key added there
 * must be given to the other profile too before it compiles.
 */
export type TimingProfile = Readonly<Record<Exclude<keyof typeof FIRST_SCREEN_PROFILE, 'name'>, number>> & {
  readonly name: string
}

/**
 * Here the split starts at 1400, which is also PRELUDE_GATE_TIME, and the scroll takes 600 ms
 * (1560 to 2160) against 160 ms in the first profile.
 */
export const OUTSIDE_SCREEN_PROFILE: TimingProfile = Object.freeze({
  name: 'outside-screen',
  referenceScroll: 430,
  seedFlipStart: 1000,
  seedFlipEnd: 1400,
  seedEnd: 1400,
  seedOffsetX: OUTSIDE_SEED_OFFSET.x,
  seedOffsetY: OUTSIDE_SEED_OFFSET.y,
  splitStart: 1400,
  splitEnd: 1720,
  spawnOffsetX: -24,
  spawnOffsetY: -38,
  fanOffsetX: -14.5,
  fanOffsetY: -54,
  firstFanReferenceWeight: 0,
  outsideFanReferenceWeight: 1,
  scrollStart: 1560,
  scrollEnd: 2160,
  targetInPoint: 1560,
  flightPositionEnd: 2080,
  shrinkStart: 2080,
  farPacketWaypointWeight: 0,
  flightEnd: 2320,
  toastStart: 2560,
  toastEnd: 3800,
  highlightInPoint: 3800,
  highlightStart: 3800,
  highlightEnd: 5160,
  duration: 5960,
})
