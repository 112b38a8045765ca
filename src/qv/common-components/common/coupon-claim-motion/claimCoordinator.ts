/*
 * Runs a claim as two strands that meet: a prelude that starts with the tap, and the caller's
 * answer, which brings the coupons. Once the answer is accepted the coming list is prepared and
 * measured while the prelude plays on, and the flight starts when both are done. The list is
 * committed during or after the flight, or on the failure path, which then shows the plain result.
 * One slot holds the active claim, and a new one is refused until it is empty. Since a claim can
 * be stopped during any await, the code checks afterwards that it still holds the slot.
 */
import {
  type ClaimGroup,
  type ClaimRequest,
  type ClaimTargets,
  checkReconciledGroups,
  isMissing,
  normalizeClaimGroups,
  type ResolvedClaimGroup,
  readClaimTargets,
  readExpectedCount,
  sumExpected,
} from './claimGroups'
import { type MotionDegradedReason, readMotionErrorReason } from './motionError'
import { DEFAULT_MAX_TARGETS } from './timing'

/**
 * A failure kept as a value, so a promise of it can lie unawaited without an unhandled rejection.
 * Test with 'error' in outcome, not by the error's truth, because undefined can be thrown too.
 */
export type Outcome<Value = unknown> = { value: Value } | { error: unknown }

export type ClaimPhase =
  'prelude' | 'waiting' | 'preparing' | 'playing' | 'completed' | 'degraded' | 'rejected' | 'cancelled'

/** One claim from the tap to its end; the steps may keep fields of their own on it. */
export interface ClaimRecord {
  readonly token: string
  readonly sourceId: string
  /**
   * Null for a claim with a single source; an update without groups also makes it null.
   */
  groups: readonly ClaimGroup[] | null
  expectedCount: number
  phase: ClaimPhase
  /** Set when the claim is rejected or cancelled. */
  cancelled: boolean
  /** Set when the motion cannot be played any more; measuring stops on it. */
  geometryCancelled: boolean
  /**
   * Set once the answer is accepted; from then on the expected count is locked.
   */
  resolveStarted: boolean
  targetIds: readonly string[]
  targetGroups: readonly ResolvedClaimGroup[] | null
  focusTargetId: string | null
  successCount: number | null
  /** How the prelude ended: the gate that the claim's own motion waits for. */
  readonly gatePromise: Promise<Outcome>
  /**
   * The same outcome as gatePromise, readable without waiting; null while the prelude is still
   * running.
   */
  gateResult: Outcome | null
  /**
   * Also fulfils when the claim is stopped, so whoever waits for it must check cancelled
   * afterwards.
   */
  readonly resolveReadyPromise: Promise<void>
  readonly releaseResolveReady: () => void
  /**
   * Fulfils even when measuring fails or the claim is stopped, then with an error in the outcome.
   */
  readonly geometryReadyPromise: Promise<Outcome>
  readonly releaseGeometryReady: (outcome: Outcome) => void
}

export type ClaimEnd = {
  token: string
  targetIds: readonly string[]
  groups: readonly ResolvedClaimGroup[] | null
} & ({ status: 'completed' } | { status: 'degraded'; reason: MotionDegradedReason; error: unknown })

type Stale = { status: 'stale'; token: string }
type Rejected = { status: 'rejected'; token: string; reason: string }
type Cancelled = { status: 'cancelled'; token: string | null; reason: string }

type ClaimResult = ClaimEnd | Rejected | Stale

export interface PhaseInfo {
  token: string
  targetIds?: readonly string[]
  /** The motion has failed; the claim waits for the caller's answer and then shows the plain result. */
  degradedPending?: true
  reason?: MotionDegradedReason
  result?: ClaimEnd | Rejected | Cancelled
}

export interface ClaimResolution extends ClaimTargets {
  /** Makes the coming list measurable. */
  prepareTargets?(): unknown
  /** Shows the coming list to the customer. */
  commitTargets?(): unknown
}

export interface ClaimCoordinatorOptions<Prepared> {
  maxTargets?: number
  /** Fulfils at the hand-over point; rejects when the motion must be left out. */
  runPrelude(claim: ClaimRecord): unknown
  prepareGeometry(claim: ClaimRecord): Prepared | Promise<Prepared>
  settleVisibleGeometry?(claim: ClaimRecord, prepared: Prepared): Prepared | Promise<Prepared>
  /**
   * Calls settle at the moment the new list should appear; if it does not, the list is committed
   * after the flight.
   */
  playSuccess(claim: ClaimRecord, prepared: Prepared, settle: () => Promise<void>): unknown
  applyDegradedState(claim: ClaimRecord, error: unknown): unknown
  resetVisualState(claim: ClaimRecord, reason: string): void
  onPhaseChange?(phase: ClaimPhase, info: PhaseInfo): void
}

/** Leads one claim at a time from the tap to its end, whatever the request answers and the motion does. */
export function createClaimCoordinator<Prepared>({
  maxTargets = DEFAULT_MAX_TARGETS,
  runPrelude,
  prepareGeometry,
  settleVisibleGeometry = (_claim, prepared) => prepared,
  playSuccess,
  applyDegradedState,
  resetVisualState,
  onPhaseChange = () => {},
}: ClaimCoordinatorOptions<Prepared>) {
  const steps = {
    runPrelude,
    prepareGeometry,
    settleVisibleGeometry,
    playSuccess,
    applyDegradedState,
    resetVisualState,
    onPhaseChange,
  }
  // The check runs when the coordinator is created, so a missing step shows up there and not in
  // the middle of a claim. Defaults fill in for undefined only, so null is refused.
  for (const [name, step] of Object.entries(steps)) {
    if (typeof step !== 'function') throw new TypeError(`${name} must be a function`)
  }

  let active: ClaimRecord | null = null
  // Keeps tokens apart that are made in the same millisecond: at 5000 they end in 5000-1 and
  // 5000-2.
  let sequence = 0

  // The flag matters while stop() runs: the claim still holds the slot then, but must already
  // count as over.
  const isActive = (claim: ClaimRecord) => active === claim && !claim.cancelled
  const findActive = (token: string) => (active?.token === token ? active : null)
  const stale = (token: string): Stale => ({ status: 'stale', token })

  function report(claim: ClaimRecord, phase: ClaimPhase, info: Omit<PhaseInfo, 'token'> = {}) {
    claim.phase = phase
    steps.onPhaseChange(phase, { token: claim.token, ...info })
  }

  function beginClaim(request: ClaimRequest) {
    if (active) return { accepted: false as const, status: 'busy' as const, token: active.token }
    const groups = normalizeClaimGroups(request.groups, maxTargets)
    if (!groups && isMissing(request.sourceId)) throw new TypeError('sourceId is required')
    const sourceId = groups ? groups[0].sourceId : String(request.sourceId)
    const expectedCount = groups ? sumExpected(groups) : readExpectedCount(request.expectedCount, maxTargets)
    const token = `coupon-claim-${Date.now()}-${++sequence}`
    // createClaim puts openGate off to a microtask. Called at once, it would find the slot still
    // empty, take the claim for a stopped one and skip the prelude.
    active = createClaim({ token, sourceId, groups, expectedCount }, openGate)
    report(active, 'prelude')
    return { accepted: true as const, status: 'accepted' as const, token, groups }
  }

  async function openGate(claim: ClaimRecord): Promise<Outcome> {
    // The claim may have been stopped between the tap and this microtask; the prelude is then left
    // out, and the outcome is a value that nobody acts on.
    const outcome = await settled(() => (isActive(claim) ? steps.runPrelude(claim) : { status: 'cancelled' }))
    claim.gateResult = outcome
    const failed = 'error' in outcome
    if (failed) claim.geometryCancelled = true
    if (isActive(claim)) {
      const reason = failed ? readMotionErrorReason(outcome.error) : undefined
      if (reason) steps.resetVisualState(claim, reason)
      // If the answer is already there, the claim stays in 'preparing'; otherwise it now waits for
      // the caller.
      const phase = claim.resolveStarted ? 'preparing' : 'waiting'
      report(claim, phase, reason && { degradedPending: true, reason })
    }
    return outcome
  }

  function reconcileClaim(token: string, update: ClaimRequest) {
    const claim = findActive(token)
    if (!claim) return stale(token)
    const previousExpectedCount = claim.expectedCount
    if (claim.resolveStarted) {
      return { status: 'locked' as const, token, expectedCount: previousExpectedCount }
    }
    const groups = normalizeClaimGroups(update.groups, maxTargets)
    // An update without groups passes an empty list here, so a claim may go from groups to a plain
    // count.
    checkReconciledGroups(groups ?? [], claim.groups)
    claim.groups = groups
    const expectedCount = groups ? sumExpected(groups) : readExpectedCount(update.expectedCount, maxTargets)
    if (expectedCount > previousExpectedCount) {
      throw new RangeError(`expectedCount cannot increase from ${previousExpectedCount} to ${expectedCount}`)
    }
    claim.expectedCount = expectedCount
    // Only the totals are compared. Groups of 2 and 1 replaced by a plain count of 3 give
    // 'unchanged', although the groups are gone.
    const status = expectedCount === previousExpectedCount ? ('unchanged' as const) : ('reconciled' as const)
    return { status, token, previousExpectedCount, expectedCount }
  }

  async function resolveClaim(token: string, resolution: ClaimResolution): Promise<ClaimResult> {
    const claim = findActive(token)
    if (!claim) return stale(token)
    // An answer that does not fit can end in two ways: a refusal rejects the claim for good, while
    // a throw passes to the caller and leaves the claim open for another answer.
    const accepted = readClaimTargets(claim, resolution)
    if ('refusal' in accepted) return rejectClaim(token, { reason: accepted.refusal })
    Object.assign(claim, accepted, { resolveStarted: true })
    claim.releaseResolveReady()
    report(claim, 'preparing', { targetIds: claim.targetIds })

    // The flight and the failure path below share this one commit, so a failure halfway cannot
    // show the list twice.
    const list = createCommit(resolution)
    const { targetIds, targetGroups: groups } = claim
    try {
      await playClaim(claim, resolution, list)
      return end(claim, { status: 'completed', token, targetIds, groups })
    } catch (error) {
      // Stopping the claim makes the checks in playClaim throw; that is no failed motion, so no
      // plain result is shown.
      if (!isActive(claim)) return stale(token)
      claim.geometryCancelled = true
      if (!list.committed) {
        // A failing commit must not hide why the motion failed, so its error is attached to the
        // first one. Object() keeps the assignment from throwing when null or undefined was
        // thrown.
        const commit = await settled(list.commit)
        if ('error' in commit) Object.assign(Object(error), { commitError: commit.error })
        if (!isActive(claim)) return stale(token)
      }
      const applied = await settled(() => steps.applyDegradedState(claim, error))
      const reason = readMotionErrorReason(error)
      const result = end(claim, { status: 'degraded', token, targetIds, groups, reason, error })
      // A fault in showing the plain result is the caller's to know, but must not block the next claim.
      if ('error' in applied) throw applied.error
      return result
    }
  }

  /** Measures while the prelude plays on, then plays the flight; fails as soon as the claim has ended. */
  async function playClaim(claim: ClaimRecord, { prepareTargets }: ClaimResolution, list: Commit) {
    // A prelude that has already failed makes preparing and measuring pointless.
    if (claim.gateResult && 'error' in claim.gateResult) throw claim.gateResult.error
    await prepareTargets?.()
    checkActive(claim)
    const measuring = settled(() => steps.prepareGeometry(claim))
    // This must come before the wait for the gate: a prelude may itself wait for the geometry, and
    // the two would then wait for each other forever.
    measuring.then(claim.releaseGeometryReady)
    const gate = await claim.gatePromise
    checkActive(claim)
    if ('error' in gate) throw gate.error
    const geometry = await measuring
    checkActive(claim)
    if ('error' in geometry) throw geometry.error
    let prepared = geometry.value

    let settling: Promise<void> | undefined
    const settle = () => {
      // Repeated calls share one run, even one that has failed. Starting it in a callback also
      // keeps settle itself from throwing.
      settling ??= Promise.resolve().then(async () => {
        checkActive(claim)
        await list.commit()
        checkActive(claim)
        // When the flight has failed meanwhile, the plain result is on its way.
        if (claim.geometryCancelled) throw new Error('claim cancelled')
        prepared = await steps.settleVisibleGeometry(claim, prepared)
      })
      // Whoever waits for it hears of a failure; until somebody does, it is no stray one.
      settling.catch(() => {})
      return settling
    }
    report(claim, 'playing', { targetIds: claim.targetIds })
    await steps.playSuccess(claim, prepared, settle)
    checkActive(claim)
    // Covers a flight that did not call settle, or did not wait for it. If the commit has failed,
    // the same rejection surfaces here and resolveClaim tries the commit once more.
    if (!list.committed) await settle()
  }

  function checkActive(claim: ClaimRecord) {
    if (!isActive(claim)) throw new Error('claim cancelled')
  }

  function end(claim: ClaimRecord, result: ClaimEnd): ClaimResult {
    if (!isActive(claim)) return stale(claim.token)
    // The slot is emptied before the report, so a listener may begin the next claim from within
    // its callback.
    active = null
    report(claim, result.status, { result })
    return result
  }

  function rejectClaim(token: string, { reason = 'rejected' }: { reason?: string } = {}): Rejected | Stale {
    const claim = findActive(token)
    return claim ? stop(claim, { status: 'rejected', token, reason }) : stale(token)
  }

  function cancel(reason = 'cancelled'): Cancelled {
    // With no active claim this is the whole answer: the token is null, and no step is called.
    const result: Cancelled = { status: 'cancelled', token: active?.token ?? null, reason }
    return active ? stop(active, result) : result
  }

  function stop<Result extends Rejected | Cancelled>(claim: ClaimRecord, result: Result): Result {
    // The flag comes first so that whoever the two releases wake finds the claim over. Without
    // those releases a prelude waiting for the answer or the geometry would hang.
    claim.cancelled = true
    claim.releaseResolveReady()
    claim.releaseGeometryReady({ error: new Error(result.reason) })
    steps.resetVisualState(claim, result.reason)
    active = null
    report(claim, result.status, { result })
    return result
  }

  function getActive() {
    if (!active) return null
    // A snapshot: later changes of phase or count do not show in it.
    const { token, phase, sourceId, expectedCount, groups } = active
    return { token, phase, sourceId, expectedCount, groups }
  }

  return Object.freeze({ beginClaim, reconcileClaim, resolveClaim, rejectClaim, cancel, getActive })
}

function createClaim(
  request: Pick<ClaimRecord, 'token' | 'sourceId' | 'groups' | 'expectedCount'>,
  openGate: (claim: ClaimRecord) => Promise<Outcome>,
): ClaimRecord {
  const [resolveReadyPromise, releaseResolveReady] = createSignal<void>()
  const [geometryReadyPromise, releaseGeometryReady] = createSignal<Outcome>()
  // The gate's callback refers to claim inside its own initialiser, which works only because the
  // callback runs after the assignment.
  const claim: ClaimRecord = {
    ...request,
    phase: 'prelude',
    cancelled: false,
    geometryCancelled: false,
    resolveStarted: false,
    targetIds: [],
    targetGroups: null,
    focusTargetId: null,
    successCount: null,
    // The prelude touches nothing before the caller has its answer.
    gatePromise: Promise.resolve().then(() => openGate(claim)),
    gateResult: null,
    resolveReadyPromise,
    releaseResolveReady,
    geometryReadyPromise,
    releaseGeometryReady,
  }
  return claim
}

function createSignal<Value>(): [Promise<Value>, (value: Value) => void] {
  // The promise runs its executor at once, so the real resolver has replaced this placeholder
  // before the pair is returned. Releasing a second time has no effect.
  let release: (value: Value) => void = () => {}
  const promise = new Promise<Value>((resolve) => {
    release = resolve
  })
  return [promise, release]
}

interface Commit {
  readonly committed: boolean
  commit(): Promise<void>
}

/** Commits the list once: whoever asks meanwhile waits for it, and a failed try may be repeated. */
function createCommit({ commitTargets }: ClaimResolution): Commit {
  let committed = false
  let running: Promise<void> | undefined
  return {
    get committed() {
      return committed
    },
    // Uses no this, as it is also passed on as a bare function. commitTargets is likewise called
    // without its object.
    commit() {
      running ??= Promise.resolve(commitTargets?.()).then(
        () => {
          committed = true
        },
        (error) => {
          // Forgetting the failed run is what lets the next call try again; a successful run is
          // kept, so later calls return it.
          running = undefined
          throw error
        },
      )
      return running
    },
  }
}

async function settled<Value>(run: () => Value | Promise<Value>): Promise<Outcome<Value>> {
  try {
    // The await belongs inside the try: without it a rejection would escape, and only errors
    // thrown directly by run would become outcomes.
    return { value: await run() }
  } catch (error) {
    return { error }
  }
}
