/*
 * Carries out the visible side of a coupon claim as a set of steps that share one claim record.
 * The prelude locks the view, measures the source buttons and lets them breathe until the won
 * coupons are known and measured, then plays up to a gate time. Geometry is prepared while the
 * prelude waits, and the success step continues the flight from that same gate. The prelude leaves
 * the source snapshots, the reduced-motion choice and its program on the record for the later
 * steps. A step that cannot go on throws, and the degraded step clears the screen and reports the
 * reason.
 */
import { screen } from '@/common/base-core/metrics'
import { wantsMotion } from '@/platform/motion'
import type { ClaimCoordinatorOptions, ClaimRecord, Outcome } from './claimCoordinator'
import { type ClaimGroup, sumExpected } from './claimGroups'
import {
  createGeometryPlan,
  type FocusScrollAlignment,
  type GeometryMeasurement,
  type GeometryPlan,
} from './geometryPlan'
import type { RnMeasurement } from './measurement'
import type { MotionDriver, PlayOptions } from './motionDriver'
import {
  createMotionError,
  MOTION_DEGRADED_REASON,
  type MotionDegradedReason,
  readMotionErrorReason,
} from './motionError'
import {
  compileBatchClaimProgram,
  compileBatchPreludeProgram,
  compileClaimProgram,
  compilePreludeProgram,
  compileScaleLoopProgram,
  type MotionProgram,
} from './programs'
import {
  createMotionTimeline,
  createPreludeSeedTranslation,
  estimateGeometryMixFromSource,
  isMotionSourceVisible,
  type MotionTimeline,
  type SourceSnapshot,
} from './sampling'
import { DEFAULT_MAX_TARGETS, PRELUDE_GATE_TIME } from './timing'
import { idleState, type VisualState } from './visualState'

interface DegradedInfo {
  token: string
  targetIds: readonly string[]
  reason: MotionDegradedReason
  error: unknown
}

export interface ClaimStepsProps {
  reducedMotion?: boolean
  focusScrollAlignment?: FocusScrollAlignment
  maxTargets?: number
  onDegraded?(info: DegradedInfo): void
}

export interface ClaimStage {
  setVisual(change: (current: VisualState) => VisualState): void
  driver: MotionDriver & { isReady: boolean }
  measurement: RnMeasurement
  /** Holds what an element of the caller's content reported; from then on no claim is animated. */
  binding: { error: Error | null }
  /** When each claim's source began to breathe. */
  startTimes: Map<string, number>
  props(): ClaimStepsProps
  isPresent(): boolean
  /** Fulfils when nothing of a claim is on the screen any more. */
  waitForIdle(): Promise<void>
}

type SourceResult = { group: ClaimGroup } & Outcome<SourceSnapshot>
type MeasuredSource = { group: ClaimGroup; value: SourceSnapshot }

/** What the steps keep on the claim's record. */
interface MotionClaim extends ClaimRecord {
  /**
   * Starts as the screen width and is replaced by the measured viewport width once the sources are
   * known.
   */
  preludeViewportWidth?: number
  sourceSnapshotPromise?: Promise<SourceResult[]>
  reducedMotion?: boolean
  sourceResults?: MeasuredSource[]
  preludeProgram?: MotionProgram
}

interface PreparedGeometry {
  geometry: GeometryPlan
  groupGeometries: GeometryPlan[] | null
  timeline: MotionTimeline
  program: MotionProgram
  /** When the first packets appear. */
  activationTime: number
}

/**
 * A claim without groups is read as one group, so the steps can loop over sources in both cases.
 */
const readGroups = ({ groups, sourceId, expectedCount }: ClaimRecord): readonly ClaimGroup[] =>
  groups ?? [{ id: 'single', sourceId, expectedCount }]

const motionCancelled = () => new Error('motion cancelled')

/** The groups that are still in the claim, each with its source; the motion needs them all. */
function requireSources(claim: ClaimRecord, results: readonly SourceResult[] = []): MeasuredSource[] {
  // Goes through the groups as the claim holds them now, not as they were when measuring began. A
  // group dropped in between therefore needs no source, and a lowered expectedCount is the one
  // passed on.
  return readGroups(claim).map((group) => {
    const result = results.find((each) => each.group.sourceId === group.sourceId)
    // A failed measurement is stored with an error in place of a value; it becomes fatal only
    // here, if its group is still in the claim.
    if (result && 'value' in result) return { group, value: result.value }
    throw createMotionError(MOTION_DEGRADED_REASON.SOURCE_MEASURE_TIMEOUT, result?.error)
  })
}

/** What happens on the screen at each step of a claim. */
export function createClaimSteps(stage: ClaimStage): ClaimCoordinatorOptions<PreparedGeometry> {
  const { driver, measurement, binding } = stage
  const readMaxTargets = () => stage.props().maxTargets ?? DEFAULT_MAX_TARGETS

  // An element can report misuse at any time, so this is asked at the start of the prelude, after
  // its wait for the geometry, and before the coupons are measured.
  function requireBinding() {
    if (binding.error) throw binding.error
  }

  async function playThrough(claim: MotionClaim, program: MotionProgram, options?: PlayOptions) {
    // isCancelled comes after the spread so that the options cannot replace it.
    const end = await driver.play(program, { ...options, isCancelled: () => claim.cancelled })
    if (end.status === 'cancelled') throw motionCancelled()
    return end
  }

  async function runPrelude(claim: MotionClaim) {
    const groups = readGroups(claim)
    driver.reset()
    // Each group after the first adds one slot to the expected coupons: two groups of 8 and 6 need
    // 2 - 1 + 14 = 15. The maximum number of targets is the lower bound, so with a maximum of 20
    // there would be 20.
    stage.setVisual(() => ({
      ...idleState,
      locked: true,
      activeSourceId: claim.sourceId,
      activeSourceIds: groups.map(({ sourceId }) => sourceId),
      overlaySlotCount: Math.max(readMaxTargets(), groups.length - 1 + sumExpected(groups)),
    }))
    // The view is already locked here, so an error from this point on leaves it locked until
    // applyDegradedState or resetVisualState makes it idle again.
    if (!driver.isReady) throw createMotionError(MOTION_DEGRADED_REASON.DRIVER_UNAVAILABLE)
    requireBinding()
    claim.preludeViewportWidth = screen.width || 375
    // Stored before the first await, so that prepareGeometry finds the promise even while the
    // sources are still being measured.
    claim.sourceSnapshotPromise = measureSources(claim, groups)
    // A prop of true or false decides; only when it is missing is the platform setting asked.
    claim.reducedMotion = stage.props().reducedMotion ?? !wantsMotion()
    if (claim.reducedMotion) throw createMotionError(MOTION_DEGRADED_REASON.REDUCED_MOTION)
    await claim.sourceSnapshotPromise
    await breatheUntilReady(claim)

    const geometry = await claim.geometryReadyPromise
    // This promise also fulfils when the geometry failed, with the error as a member, so the
    // result has to be tested.
    if ('error' in geometry) throw geometry.error
    if (claim.cancelled) throw motionCancelled()
    requireBinding()
    // The snapshots are matched again after the wait, because the groups may have shrunk
    // meanwhile.
    const sources = requireSources(claim, await claim.sourceSnapshotPromise)
    const [first] = sources
    // Only the claim of a single source is given up when its button is out of sight; groups fly
    // regardless.
    if (!claim.groups && !isMotionSourceVisible(first.value)) {
      throw createMotionError(MOTION_DEGRADED_REASON.SOURCE_OUTSIDE_VIEWPORT, first.value)
    }
    claim.sourceResults = sources
    claim.preludeViewportWidth = Number(first.value.viewportRect.width) || claim.preludeViewportWidth
    claim.preludeProgram = driver.prepare(compilePrelude(claim, sources))
    // Stops at the gate rather than at the program's end, since playSuccess starts the flight
    // program from exactly that time.
    return playThrough(claim, claim.preludeProgram, { to: PRELUDE_GATE_TIME })
  }

  // Turns each failure into a result, so one missing button neither rejects the whole list nor
  // hides the other sources.
  function measureSources(claim: MotionClaim, groups: readonly ClaimGroup[]): Promise<SourceResult[]> {
    const isCurrent = () => !claim.cancelled
    return Promise.all(
      groups.map((group) =>
        measurement.measureSourceStable(group.sourceId, { isCurrent }).then(
          (value) => ({ group, value }),
          (error) => ({ group, error }),
        ),
      ),
    )
  }

  /** The source takes whole breaths, at least one, until the new coupons are known and measured. */
  async function breatheUntilReady(claim: MotionClaim) {
    const { preludeViewportWidth: viewportWidth } = claim
    const breath = driver.prepare(compileScaleLoopProgram({ viewportWidth, maxTargets: readMaxTargets() }))
    let ready = false
    // The flag is read only between breaths, which keeps each breath whole. It is set in a later
    // microtask even if both promises are already settled, so the loop runs at least once.
    Promise.all([claim.resolveReadyPromise, claim.geometryReadyPromise]).then(() => {
      ready = true
    })
    stage.startTimes.set(claim.token, Date.now())
    while (!ready) {
      // A claim that failed before its coupons were measured has nothing left to wait for.
      if (claim.cancelled || claim.geometryCancelled) throw motionCancelled()
      await playThrough(claim, breath)
    }
  }

  // Blend and seed translation are estimated from each source snapshot alone; no geometry plan is
  // read here.
  function compilePrelude(claim: MotionClaim, sources: readonly MeasuredSource[]) {
    const groups = sources.map(({ group, value }) => {
      const geometryMix = estimateGeometryMixFromSource(value)
      const seedTranslation = createPreludeSeedTranslation(value, geometryMix)
      return { expectedCount: group.expectedCount, geometryMix, seedTranslation }
    })
    const { preludeViewportWidth: viewportWidth } = claim
    return claim.groups
      ? compileBatchPreludeProgram({ viewportWidth, groups })
      : compilePreludeProgram({ viewportWidth, maxTargets: readMaxTargets(), ...groups[0] })
  }

  async function prepareGeometry(claim: MotionClaim): Promise<PreparedGeometry> {
    if (claim.reducedMotion) throw createMotionError(MOTION_DEGRADED_REASON.REDUCED_MOTION)
    requireBinding()
    const activeSourceIds = readGroups(claim).map(({ sourceId }) => sourceId)
    // The coupons are named in the visual state before they are measured, so that the measuring
    // layout can contain them.
    stage.setVisual((current) => ({
      ...current,
      measuring: true,
      activeSourceId: activeSourceIds[0] ?? null,
      activeSourceIds,
      allTargetIds: claim.targetIds,
      successCount: claim.successCount ?? claim.expectedCount,
    }))
    // The prelude stores sourceResults only after its own wait, so an earlier call has to take the
    // snapshots from the promise.
    const sources = claim.sourceResults ?? requireSources(claim, await claim.sourceSnapshotPromise)
    const measured = await measurement
      .measureTargetsStable(claim.targetIds, 'measure', {
        // Geometry can be cancelled on its own while the claim goes on, so both flags end the
        // measuring.
        isCurrent: () => !claim.cancelled && !claim.geometryCancelled,
      })
      .catch((error) => {
        // Whatever made the measuring fail gets this one reason; the original error goes along as
        // the detail.
        throw createMotionError(MOTION_DEGRADED_REASON.TARGET_MEASURE_TIMEOUT, error)
      })
    const prepared = planFlight(claim, sources, measured)
    driver.prepare(prepared.program)
    return prepared
  }

  function planFlight(
    claim: MotionClaim,
    sources: readonly MeasuredSource[],
    measured: GeometryMeasurement,
  ): PreparedGeometry {
    const options = { maxTargets: readMaxTargets() }
    // This plan covers all coupons, starts from the first source and decides the scroll for the
    // whole claim.
    const geometry = createGeometryPlan({
      ...measured,
      sourceRect: sources[0].value.sourceRect,
      targetIds: claim.targetIds,
      focusTargetId: claim.focusTargetId,
      focusScrollAlignment: stage.props().focusScrollAlignment,
    })
    const timeline = createMotionTimeline(geometry)
    if (!claim.targetGroups) {
      const program = compileClaimProgram(timeline, options)
      const activationTime = timeline.profile.splitStart
      return { geometry, groupGeometries: null, timeline, program, activationTime }
    }
    // Each group flies from its own button, but with the final scroll of the common plan. Separate
    // scrolls would aim the packets at different positions of the same list. The lookup relies on
    // a source for each target group, which requireSources has enforced for the groups in the
    // claim.
    const groupGeometries = claim.targetGroups.map(({ id, targetIds }) =>
      createGeometryPlan({
        ...measured,
        sourceRect: sources.find(({ group }) => group.id === id)!.value.sourceRect,
        targetIds,
        focusTargetId: targetIds[0],
        forcedFinalScrollTop: geometry.finalScrollTop,
      }),
    )
    const timelines = groupGeometries.map(createMotionTimeline)
    const program = compileBatchClaimProgram(timelines, timeline, options)
    // Groups may split at different times; with starts at 900 and 1100 the activation time is 900.
    const activationTime = Math.min(...timelines.map(({ profile }) => profile.splitStart))
    return { geometry, groupGeometries, timeline, program, activationTime }
  }

  async function settleVisibleGeometry(claim: MotionClaim, prepared: PreparedGeometry) {
    const { designScale, packetSize, highlight } = prepared.program
    const scene = Object.freeze({ designScale, packetSize, highlight })
    stage.setVisual((current) => ({ ...current, measuring: false, scene }))
    await measurement.waitForLayout()
    // The claim can end during the wait for layout, so the flags are read after it.
    if (claim.cancelled || claim.geometryCancelled) throw new Error('measurement cancelled')
    return prepared
  }

  async function playSuccess(claim: MotionClaim, { program }: PreparedGeometry, settle: () => Promise<void>) {
    if (!claim.preludeProgram) throw new Error('prelude program is unavailable')
    // The new list is shown while the first frames already play.
    const settled = settle()
    // The driver is called directly because playThrough would throw on cancellation before settle
    // has finished. Here settle is awaited first in either case, and an error of its own still
    // surfaces.
    const end = await driver.play(program, { from: PRELUDE_GATE_TIME, isCancelled: () => claim.cancelled })
    await settled
    if (end.status === 'cancelled') throw motionCancelled()
    // The list must stay where the flight has scrolled it; the resets on the other paths do not
    // ask for that.
    driver.reset({ preserveScroll: true })
    stage.setVisual(() => idleState)
    await stage.waitForIdle()
  }

  async function applyDegradedState(claim: MotionClaim, error: unknown) {
    const { token, targetIds } = claim
    driver.reset()
    stage.setVisual(() => idleState)
    await stage.waitForIdle()
    // The callback comes last, when the screen is free again, and is read from the current props
    // rather than from those at the start.
    stage.props().onDegraded?.({ token, targetIds, reason: readMotionErrorReason(error), error })
  }

  function resetVisualState() {
    // When the stage is no longer present only the driver is stopped, and no visual state is set.
    if (!stage.isPresent()) return driver.cancel()
    driver.reset()
    stage.setVisual(() => idleState)
  }

  return {
    runPrelude,
    prepareGeometry,
    settleVisibleGeometry,
    playSuccess,
    applyDegradedState,
    resetVisualState,
  }
}
