/*
 * Turns samplers, functions from a time to the state of the screen, into frozen lists with one
 * number per frame, so that playback is a look-up. The compile functions differ in the sampler,
 * time range and packet slots they hand to createProgram, which samples all frames at once and
 * splits the results into channels. To play, a time goes through findProgramFrame to an index, and
 * readProgramFrame builds the points again from that index. The highlight is stored in content
 * coordinates and moved by the frame's scroll when read; seed and packets are stored in viewport
 * coordinates.
 */
import { clamp } from '@/common/base-core/number'
import { packetSizeAt } from './geometryPlan'
import { finiteOr, interpolateKeyframes, type Point, type Rect } from './motionMath'
import {
  createPreludeSampler,
  type HighlightRect,
  type MotionSample,
  type MotionTimeline,
  type PacketPoint,
  packetIds,
  sampleMotion,
} from './sampling'
import {
  AE_FRAME_DURATION,
  DEFAULT_MAX_TARGETS,
  DESIGN_VIEWPORT,
  PRELUDE_GATE_TIME,
  SOURCE_SCALE_KEYFRAMES,
  SOURCE_SCALE_LOOP_DURATION,
} from './timing'

/**
 * createProgram stores whatever is named here, but readPoint rebuilds a point field by field, so a
 * name added here has to be added there too.
 */
export const channelNames = ['x', 'y', 'scale', 'opacity', 'rotationY', 'perspective'] as const

/** One number per frame; all are 0 where the packet is not visible. */
export type ChannelSet = Readonly<Record<'visible' | (typeof channelNames)[number], readonly number[]>>

/** A stretch of the motion, computed before it plays: one number per frame for whatever moves. */
export interface MotionProgram {
  readonly kind: 'prelude' | 'motion' | 'empty'
  /**
   * Both ends are on the clock of the whole claim, so a program that begins at the hand-over
   * starts at PRELUDE_GATE_TIME and not at 0.
   */
  readonly from: number
  readonly to: number
  readonly frameDuration: number
  readonly frameCount: number
  readonly times: readonly number[]
  readonly sourceScale: readonly number[]
  readonly scrollTop: readonly number[]
  readonly targetOpacity: readonly number[]
  readonly toastOpacity: readonly number[]
  readonly highlightOpacity: readonly number[]
  readonly seed: ChannelSet | null
  readonly packets: readonly ChannelSet[]
  readonly packetSize: Readonly<{ width: number; height: number }>
  readonly designScale: number
  /** Names the packet slots in order. */
  readonly targetIds: readonly string[]
  /** In content coordinates. */
  readonly highlight: Readonly<{ rect: Rect; rects: readonly HighlightRect[] }> | null
}

/** Before the claim there is no highlight, and while the source only breathes no seed. */
type Sample = Partial<MotionSample> &
  Omit<MotionSample, 'time' | 'phase' | 'seed' | 'highlightRect' | 'highlightRects'>

interface SlotOptions {
  /** So many packets can be drawn. */
  maxTargets?: number
}

interface ProgramPlan extends SlotOptions {
  kind: 'prelude' | 'motion'
  from: number
  to: number
  targetIds?: readonly string[]
  sample(time: number): Sample
}

function createProgram(plan: ProgramPlan): MotionProgram {
  const { kind, from, to, maxTargets = DEFAULT_MAX_TARGETS, targetIds = [], sample } = plan
  // Both ends get a frame, hence the + 1. The span is rounded to whole frames, so the last time
  // can miss the end by up to half a frame: 100 ms at 40 ms a frame is 2.5, rounded to 3, which
  // makes four frames at 0, 40, 80 and 120.
  const frameCount = Math.round((to - from) / AE_FRAME_DURATION) + 1
  // Multiplying from the frame number, instead of adding up, keeps rounding errors from growing
  // along the program.
  const times = Array.from({ length: frameCount }, (_, frame) => from + frame * AE_FRAME_DURATION)
  const samples = times.map(sample)
  // Packet size, design scale and highlight are read from the first frame for the entire program,
  // so a sampler must keep them constant and supply the highlight from the start.
  const [reference] = samples
  const perFrame = (read: (each: Sample) => unknown) =>
    Object.freeze(samples.map((each) => finiteOr(0, read(each))))
  // Zeros alone cannot show that a point is absent: a seed that has just appeared has scale 0 and
  // still counts. The visible list keeps that difference.
  const channels = (read: (each: Sample) => PacketPoint | null | undefined): ChannelSet => {
    const points = samples.map(read)
    const lists = channelNames.map((name) => [
      name,
      Object.freeze(points.map((point) => finiteOr(0, point?.[name]))),
    ])
    return Object.freeze({
      ...Object.fromEntries(lists),
      visible: Object.freeze(points.map((point) => (point ? 1 : 0))),
    })
  }
  return Object.freeze({
    kind,
    from,
    to,
    frameDuration: AE_FRAME_DURATION,
    frameCount,
    times: Object.freeze(times),
    sourceScale: perFrame((each) => each.sourceScale),
    scrollTop: perFrame((each) => each.scrollTop),
    targetOpacity: perFrame((each) => each.targetOpacity),
    toastOpacity: perFrame((each) => each.toastOpacity),
    highlightOpacity: perFrame((each) => each.highlightOpacity),
    seed: channels((each) => each.seed),
    packets: Object.freeze(
      Array.from({ length: maxTargets }, (_, slot) => channels((each) => each.packets[slot])),
    ),
    packetSize: Object.freeze({ ...reference.packetSize }),
    designScale: reference.designScale,
    targetIds: Object.freeze([...targetIds]),
    highlight: readHighlight(reference),
  })
}

const shiftDown = <Shape extends Rect>(rect: Shape, distance: number): Shape => ({
  ...rect,
  y: rect.y + distance,
})

/**
 * Adding the frame's scroll turns a viewport position into one that holds for all frames: y 500 at
 * scroll 1500 is stored as 2000.
 */
function readHighlight({ highlightRect, highlightRects, scrollTop }: Sample): MotionProgram['highlight'] {
  if (!highlightRect || !highlightRects) return null
  const rects = highlightRects.map((rect) => Object.freeze(shiftDown(rect, scrollTop)))
  return Object.freeze({
    rect: Object.freeze(shiftDown(highlightRect, scrollTop)),
    rects: Object.freeze(rects),
  })
}

interface PreludeOptions extends SlotOptions {
  viewportWidth?: number
}

/** What the prelude does not move. */
const stillScreen = (viewportWidth: number): Omit<Sample, 'sourceScale'> => {
  const designScale = viewportWidth / DESIGN_VIEWPORT.width
  return {
    packets: [],
    packetSize: packetSizeAt(designScale),
    designScale,
    scrollTop: 0,
    targetOpacity: 1,
    toastOpacity: 0,
    highlightOpacity: 0,
  }
}

/**
 * A width that is absent, zero or not a number becomes the design width, which gives a scale of 1
 * instead of NaN or 0.
 */
const readWidth = (viewportWidth?: number) => Number(viewportWidth) || DESIGN_VIEWPORT.width

/** The claim button's breath, played over and over while the claim waits. */
export function compileScaleLoopProgram({ viewportWidth, maxTargets }: PreludeOptions = {}): MotionProgram {
  const still = stillScreen(readWidth(viewportWidth))
  return createProgram({
    kind: 'prelude',
    from: 0,
    to: SOURCE_SCALE_LOOP_DURATION,
    maxTargets,
    // No seed is supplied here, so createProgram marks it invisible in every frame.
    sample: (time) => ({ ...still, sourceScale: interpolateKeyframes(SOURCE_SCALE_KEYFRAMES, time) }),
  })
}

/**
 * Both names are one function, so a change to the loop changes the anticipation as well.
 */
export const compileAnticipationProgram = compileScaleLoopProgram

export function compilePreludeProgram({
  viewportWidth,
  geometryMix = 0,
  seedTranslation,
  maxTargets,
}: PreludeOptions & { geometryMix?: number; seedTranslation?: Point } = {}): MotionProgram {
  const width = readWidth(viewportWidth)
  const still = stillScreen(width)
  const sample = createPreludeSampler(width, geometryMix, seedTranslation)
  return createProgram({
    kind: 'prelude',
    from: 0,
    to: PRELUDE_GATE_TIME,
    maxTargets,
    sample: (time) => ({ ...still, ...sample(time) }),
  })
}

interface PreludeGroup {
  expectedCount: number
  geometryMix?: number
  seedTranslation?: Point
}

export function compileBatchPreludeProgram({
  viewportWidth,
  groups,
}: {
  viewportWidth?: number
  groups: readonly PreludeGroup[]
}): MotionProgram {
  const width = readWidth(viewportWidth)
  const still = stillScreen(width)
  // Each expected coupon needs a slot, and so does the seed of each group after the first, the
  // layout that planBatch names for the claim. Groups expecting 2, 1 and 4 coupons take 3 - 1 + 7
  // = 9 slots; no groups give 0 rather than -1.
  const coupons = groups.reduce((sum, { expectedCount }) => sum + expectedCount, 0)
  const samplers = groups.map((group) => {
    return createPreludeSampler(width, group.geometryMix, group.seedTranslation)
  })
  // Without groups this sampler still supplies the button's breath, while mergeSeeds sets the seed
  // to null.
  const sampleAlone = createPreludeSampler(width)
  return createProgram({
    kind: 'prelude',
    from: 0,
    to: PRELUDE_GATE_TIME,
    maxTargets: Math.max(0, groups.length - 1 + coupons),
    sample: (time) => {
      const samples = samplers.map((sample) => sample(time))
      // mergeSeeds has to come last, because it replaces the empty packet list with the other
      // groups' seeds.
      return { ...still, ...(samples[0] ?? sampleAlone(time)), ...mergeSeeds(samples) }
    },
  })
}

/**
 * At the gate the seed passes from this sampler to sampleMotion, which scales by
 * geometry.designScale. The viewport width must lead to the same scale, or the seed would jump.
 */
const createPreludeSamplerOf = ({ geometry, seedTranslation }: MotionTimeline) =>
  createPreludeSampler(
    geometry.viewport.width || DESIGN_VIEWPORT.width,
    geometry.geometryMix,
    seedTranslation,
  )

/** Before the hand-over: nothing has scrolled yet and the new coupons are not there. */
const beforeClaim = (timeline: MotionTimeline): Omit<Sample, 'sourceScale'> => {
  const { packetSize, designScale, startScrollTop } = timeline.geometry
  // A claim program starts with a prelude frame, and createProgram reads the highlight from that
  // first frame. Without these rectangles the highlight would be null for the entire claim.
  const { highlightRect, highlightRects } = sampleMotion(timeline, PRELUDE_GATE_TIME)
  return {
    packets: [],
    packetSize,
    designScale,
    scrollTop: startScrollTop,
    targetOpacity: 0,
    toastOpacity: 0,
    highlightOpacity: 0,
    highlightRect,
    highlightRects,
  }
}

export function compileClaimProgram(
  timeline: MotionTimeline,
  { maxTargets }: SlotOptions = {},
): MotionProgram {
  const before = beforeClaim(timeline)
  const samplePrelude = createPreludeSamplerOf(timeline)
  return createProgram({
    kind: 'motion',
    from: 0,
    to: timeline.duration,
    maxTargets,
    targetIds: packetIds(timeline.geometry),
    // sampleMotion clamps earlier times to the gate, so using it from 0 would freeze the button
    // and the seed until the hand-over.
    sample: (time) =>
      time < PRELUDE_GATE_TIME ? { ...before, ...samplePrelude(time) } : sampleMotion(timeline, time),
  })
}

export function compileMotionProgram(
  timeline: MotionTimeline,
  { maxTargets }: SlotOptions = {},
): MotionProgram {
  // Frame 0 is the gate, where a prelude program ends, so the two can be played one after the
  // other.
  return createProgram({
    kind: 'motion',
    from: PRELUDE_GATE_TIME,
    to: timeline.duration,
    maxTargets,
    targetIds: packetIds(timeline.geometry),
    sample: (time) => sampleMotion(timeline, time),
  })
}

/** The focus timeline drives the screen; every group's own timeline flies its packets from its own source. */
export function compileBatchClaimProgram(
  timelines: readonly MotionTimeline[],
  focusTimeline: MotionTimeline,
  { maxTargets = DEFAULT_MAX_TARGETS }: SlotOptions = {},
): MotionProgram {
  // This throws on an empty batch, so it runs before anything reads a timeline.
  const batch = planBatch('batch claim', timelines, focusTimeline)
  const before = beforeClaim(focusTimeline)
  const samplers = timelines.map(createPreludeSamplerOf)
  return createProgram({
    ...batch,
    from: 0,
    maxTargets: Math.max(maxTargets, batch.targetIds.length),
    sample: (time) => {
      if (time >= PRELUDE_GATE_TIME) return sampleBatch(timelines, focusTimeline, time)
      const samples = samplers.map((sample) => sample(time))
      return { ...before, ...samples[0], ...mergeSeeds(samples) }
    },
  })
}

export function compileBatchMotionProgram({
  timelines,
  focusTimeline,
}: {
  timelines: readonly MotionTimeline[]
  focusTimeline: MotionTimeline
}): MotionProgram {
  const batch = planBatch('batch motion', timelines, focusTimeline)
  return createProgram({
    ...batch,
    from: PRELUDE_GATE_TIME,
    maxTargets: batch.targetIds.length,
    sample: (time) => sampleBatch(timelines, focusTimeline, time),
  })
}

/** The first group's seed has a place of its own; the others' take the first packet slots. */
function planBatch(name: string, timelines: readonly MotionTimeline[], focusTimeline: MotionTimeline) {
  if (!timelines?.length || !focusTimeline) {
    throw new TypeError(`${name} requires at least one timeline and a focus timeline`)
  }
  // The program lasts as long as the longest timeline; sampleMotion holds a shorter one at its own
  // end. Timelines with 2, 1 and 1 packets give seed:1, seed:2 and then four coupon ids.
  return {
    kind: 'motion' as const,
    to: Math.max(focusTimeline.duration, ...timelines.map(({ duration }) => duration)),
    targetIds: [
      ...timelines.slice(1).map((_, index) => `seed:${index + 1}`),
      ...timelines.flatMap(({ geometry }) => packetIds(geometry)),
    ],
  }
}

function sampleBatch(
  timelines: readonly MotionTimeline[],
  focusTimeline: MotionTimeline,
  time: number,
): Sample {
  // There is one list, so its scroll comes from the focus timeline and is passed to every group.
  // The merge drops the focus timeline's own seed and packets, which fly only if it is among the
  // timelines too.
  const screen = sampleMotion(focusTimeline, time)
  const samples = timelines.map((timeline) => {
    const { seed, packets } = sampleMotion(timeline, time, screen.scrollTop)
    // Groups take off at different times: one that is not in the air keeps its slots free.
    return { seed, packets: packetIds(timeline.geometry).map((_, index) => packets[index] ?? null) }
  })
  return { ...screen, ...mergeSeeds(samples) }
}

type Flying = Pick<MotionSample, 'seed'> & Partial<Pick<MotionSample, 'packets'>>

/**
 * The order must match the ids in planBatch: the other seeds, then the packets group by group.
 * Prelude samples carry no packets, so they fill only the seed slots.
 */
function mergeSeeds(samples: readonly Flying[]): Required<Flying> {
  const [first, ...others] = samples
  return {
    seed: first?.seed ?? null,
    packets: [...others.map(({ seed }) => seed), ...samples.flatMap(({ packets }) => packets ?? [])],
  }
}

/** One frame of a program, in viewport coordinates again. */
export function readProgramFrame(program: MotionProgram, index: number) {
  const frame = clamp(index, 0, program.frameCount - 1)
  const { seed, packets, targetIds, highlight } = program
  const scrollTop = program.scrollTop[frame]
  // Invisible slots are filtered out of the packets, so a position in the returned list is not a
  // slot number; the id tells packets apart. Slots without a target id use their number.
  return {
    time: program.times[frame],
    sourceScale: program.sourceScale[frame],
    scrollTop,
    targetOpacity: program.targetOpacity[frame],
    toastOpacity: program.toastOpacity[frame],
    highlightOpacity: program.highlightOpacity[frame],
    seed: seed && readPoint(seed, frame, 'seed'),
    packets: packets
      .map((packet, slot) => readPoint(packet, frame, targetIds[slot] ?? String(slot)))
      .filter((point) => point !== null),
    packetSize: program.packetSize,
    designScale: program.designScale,
    highlightRect: highlight && shiftDown(highlight.rect, -scrollTop),
    highlightRects: highlight?.rects.map((rect) => shiftDown(rect, -scrollTop)) ?? [],
  }
}

function readPoint(channels: ChannelSet, frame: number, id: string): PacketPoint | null {
  if (!channels.visible[frame]) return null
  return {
    id,
    x: channels.x[frame],
    y: channels.y[frame],
    scale: channels.scale[frame],
    opacity: channels.opacity[frame],
    rotation: 0,
    rotationY: channels.rotationY[frame],
    perspective: channels.perspective[frame],
  }
}

export function findProgramFrame(program: MotionProgram, time?: number): number {
  const { from, to, frameDuration, frameCount } = program
  // A missing or unreadable time means the start, and times outside the program go to the nearer
  // end.
  const at = clamp(Number(time) || from, from, to)
  // Picks the nearest frame: 70 ms after the start, at 40 ms a frame, is 1.75 and gives frame 2.
  return clamp(Math.round((at - from) / frameDuration), 0, frameCount - 1)
}
