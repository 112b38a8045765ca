/*
 * Drives the coordinator through whole claims with fake steps and checks what comes of them: the
 * log of what the steps and the caller's list did, the phases reported, and the answers returned.
 * A test replaces single fakes to make a prelude, a measurement or a flight fail or hang. Nothing
 * is drawn or measured; the geometry is the string 'plan', and timing comes from promises and
 * timers without delay.
 */
import { expect, test, vi } from 'vitest'
import { type ClaimCoordinatorOptions, createClaimCoordinator } from './claimCoordinator'
import { createMotionError, readMotionErrorReason } from './motionError'

type Steps = Partial<ClaimCoordinatorOptions<string>>

/** A coordinator whose prelude ends as soon as the geometry is ready, and a log of what happened. */
function start(steps: Steps = {}) {
  const log: string[] = []
  const phases: unknown[] = []
  // A test's own steps are spread last and so replace the defaults; an explicit undefined leaves
  // an optional step to the coordinator's own default.
  const coordinator = createClaimCoordinator<string>({
    runPrelude: (claim) => claim.geometryReadyPromise,
    prepareGeometry: () => 'plan',
    playSuccess: (_claim, prepared) => void log.push(`play ${prepared}`),
    applyDegradedState: () => void log.push('plain result'),
    resetVisualState: (_claim, reason) => void log.push(`reset ${reason}`),
    onPhaseChange: (phase) => phases.push(phase),
    ...steps,
  })
  const resolution = {
    prepareTargets: () => void log.push('prepare'),
    commitTargets: () => void log.push('commit'),
  }
  return { coordinator, resolution, log, phases }
}

const begin = ({ coordinator }: ReturnType<typeof start>, expectedCount = 2) =>
  coordinator.beginClaim({ sourceId: 'button', expectedCount }).token

/**
 * A timer fires after the pending promise callbacks, so the claim has gone as far as it can by
 * itself when the test continues.
 */
const pause = () => new Promise<void>((resolve) => setTimeout(resolve))

test('a claim plays between the tap and the new list, then makes room for the next one', async () => {
  const claim = start()
  const token = begin(claim)
  // The busy check comes before the request is read, so even an empty request gets an answer
  // instead of an error.
  expect(claim.coordinator.beginClaim({})).toEqual({ accepted: false, status: 'busy', token })
  const end = await claim.coordinator.resolveClaim(token, { ...claim.resolution, targetIds: [1, 'b'] })
  expect(end).toEqual({ status: 'completed', token, targetIds: ['1', 'b'], groups: null })
  expect(claim.log).toEqual(['prepare', 'play plan', 'commit'])
  // 'preparing' comes twice: when the answer arrives and again when the prelude ends after it. The
  // answer is given in the same turn as the tap, so 'waiting' is not reached.
  expect(claim.phases).toEqual(['prelude', 'preparing', 'preparing', 'playing', 'completed'])
  expect(claim.coordinator.getActive()).toBeNull()
})

test('a coordinator needs its steps, except those that it can do without', () => {
  expect(() => createClaimCoordinator({} as never)).toThrow('runPrelude must be a function')
  expect(() => start({ onPhaseChange: undefined, settleVisibleGeometry: undefined })).not.toThrow()
})

test('groups are claimed together and each gets its own coupons', async () => {
  const claim = start()
  const groups = [
    { sourceId: 'a', expectedCount: 2 },
    { sourceId: 'b', expectedCount: '1' },
  ]
  const { token } = claim.coordinator.beginClaim({ groups })
  // 2 + 1 = 3: the count given as the text '1' is read as a number before it is added.
  expect(claim.coordinator.getActive()?.expectedCount).toBe(3)
  // Group 1 expects one coupon and gets two. This throws before the claim is locked, so the claim
  // stays open and the same token takes the right answer below.
  const wrong = claim.coordinator.resolveClaim(token, { groups: [{ id: 1, targetIds: ['x', 'y'] }] })
  await expect(wrong).rejects.toThrow('invalid targets for claim group 1')
  const end = await claim.coordinator.resolveClaim(token, {
    groups: [
      { id: 0, targetIds: ['x', 'y'] },
      { id: 1, targetIds: ['z'] },
    ],
  })
  expect(end).toMatchObject({ status: 'completed', targetIds: ['x', 'y', 'z'] })
})

// In the case of the repeated id, the second group has no id of its own and takes its position, 1,
// which the first group already uses.
test.each([
  ['no source', { expectedCount: 1 }, 'sourceId is required'],
  [
    'half a coupon',
    { sourceId: 'a', expectedCount: 2.5 },
    'expectedCount must be an integer between 1 and 6',
  ],
  [
    'one id for two groups',
    {
      groups: [
        { id: 1, sourceId: 'a', expectedCount: 1 },
        { sourceId: 'b', expectedCount: 1 },
      ],
    },
    'claim group ids must be unique',
  ],
  [
    'one source for two groups',
    {
      groups: [
        { sourceId: 'a', expectedCount: 1 },
        { sourceId: 'a', expectedCount: 1 },
      ],
    },
    'claim group sourceIds must be unique',
  ],
])('a request with %s starts nothing', (_case, request, message) => {
  const { coordinator } = start()
  expect(() => coordinator.beginClaim(request)).toThrow(message)
  expect(coordinator.getActive()).toBeNull()
})

test('the expected count may fall until the coupons are known', async () => {
  const claim = start()
  const token = begin(claim, 3)
  const reconcile = (expectedCount: number) => claim.coordinator.reconcileClaim(token, { expectedCount })
  expect(reconcile(3).status).toBe('unchanged')
  expect(reconcile(2)).toMatchObject({ status: 'reconciled', previousExpectedCount: 3, expectedCount: 2 })
  expect(() => reconcile(4)).toThrow('expectedCount cannot increase from 2 to 4')
  // resolveClaim locks the count before its first await, so the next line finds it locked although
  // the claim has not ended.
  const end = claim.coordinator.resolveClaim(token, { targetIds: ['a', 'b'] })
  expect(reconcile(1)).toMatchObject({ status: 'locked', expectedCount: 2 })
  await end
  expect(reconcile(1).status).toBe('stale')
})

test('a claim of groups may lose coupons, and its groups with them', async () => {
  const { coordinator } = start()
  const groups = [
    { sourceId: 'a', expectedCount: 2 },
    { sourceId: 'b', expectedCount: 3 },
  ]
  const { token } = coordinator.beginClaim({ groups })
  const grown = { groups: [{ sourceId: 'a', expectedCount: 3 }] }
  expect(() => coordinator.reconcileClaim(token, grown)).toThrow('claim group 0 cannot be added')
  // Dropping group b takes the count from 5 to 2. The update after it names no groups, which turns
  // the claim into one without groups; it is then answered with a plain list.
  const fewer = { groups: [groups[0]] }
  expect(coordinator.reconcileClaim(token, fewer)).toMatchObject({ status: 'reconciled', expectedCount: 2 })
  expect(coordinator.reconcileClaim(token, { expectedCount: 1 }).status).toBe('reconciled')
  const end = await coordinator.resolveClaim(token, { targetIds: ['x'] })
  expect(end).toMatchObject({ status: 'completed', targetIds: ['x'], groups: null })
})

test.each([
  ['too few coupons', { targetIds: ['a'] }, 'invalid-targets'],
  ['one coupon twice', { targetIds: ['a', 'a'] }, 'invalid-targets'],
  ['a strange focus', { targetIds: ['a', 'b'], focusTargetId: 'c' }, 'invalid-focus-target'],
  ['no success', { targetIds: ['a', 'b'], successCount: 0 }, 'invalid-success-count'],
])('an answer with %s rejects the claim', async (_case, targets, reason) => {
  const claim = start()
  const token = begin(claim)
  const end = await claim.coordinator.resolveClaim(token, { ...claim.resolution, ...targets })
  expect(end).toEqual({ status: 'rejected', token, reason })
  // 'preparing' is missing because the answer is refused before the claim is locked. The prelude
  // would start a microtask after the tap, finds the claim over and is not run.
  expect(claim.phases).toEqual(['prelude', 'rejected'])
  expect(claim.log).toEqual([`reset ${reason}`])
})

test('a motion that cannot play leaves the plain result', async () => {
  const claim = start({
    runPrelude: () => Promise.reject(createMotionError('reduced-motion')),
  })
  const token = begin(claim)
  await pause()
  expect(claim.phases).toEqual(['prelude', 'waiting'])
  const end = await claim.coordinator.resolveClaim(token, { ...claim.resolution, targetIds: ['a', 'b'] })
  expect(end).toMatchObject({ status: 'degraded', reason: 'reduced-motion' })
  // The reset happens when the prelude fails, before the answer comes. 'prepare' is missing
  // because a failed prelude skips the measuring and leads straight to the commit and the plain
  // result.
  expect(claim.log).toEqual(['reset reduced-motion', 'commit', 'plain result'])
})

test('a flight that fails while the list is being committed commits it once', async () => {
  let finishCommit = () => {}
  const commitTargets = vi.fn(() => new Promise<void>((resolve) => (finishCommit = resolve)))
  const settleVisibleGeometry = vi.fn((_claim: unknown, prepared: string) => prepared)
  const claim = start({
    settleVisibleGeometry,
    async playSuccess(_claim, _prepared, settle) {
      settle()
      // The pause lets settle reach commitTargets, which puts the real resolver into finishCommit;
      // the flight then fails while the commit is still open.
      await pause()
      setTimeout(finishCommit)
      throw createMotionError('scroll-unavailable')
    },
  })
  const end = await claim.coordinator.resolveClaim(begin(claim), { targetIds: ['a', 'b'], commitTargets })
  expect(end).toMatchObject({ status: 'degraded', reason: 'scroll-unavailable' })
  // The failure path joins the running commit instead of starting another. When that commit ends,
  // settle sees that the motion has failed and stops before the geometry step.
  expect(commitTargets).toHaveBeenCalledTimes(1)
  expect(settleVisibleGeometry).not.toHaveBeenCalled()
})

test('a fault in showing the plain result is passed on and leaves room for the next claim', async () => {
  const claim = start({
    prepareGeometry: () => Promise.reject(new Error('no layout')),
    applyDegradedState: () => Promise.reject(new Error('fault')),
  })
  // The failed measuring degrades the claim, and then the plain result fails too. The claim is
  // ended before that second error is thrown, so the slot is free after the rejection.
  const end = claim.coordinator.resolveClaim(begin(claim), { targetIds: ['a', 'b'] })
  await expect(end).rejects.toThrow('fault')
  expect(claim.phases.at(-1)).toBe('degraded')
  expect(claim.coordinator.getActive()).toBeNull()
})

test('a claim that is cancelled while it plays ends at once and quietly', async () => {
  let finishPlay = () => {}
  const claim = start({ playSuccess: () => new Promise<void>((resolve) => (finishPlay = resolve)) })
  const token = begin(claim)
  const end = claim.coordinator.resolveClaim(token, { ...claim.resolution, targetIds: ['a', 'b'] })
  await pause()
  expect(claim.phases.at(-1)).toBe('playing')
  expect(claim.coordinator.cancel('unmount')).toEqual({ status: 'cancelled', token, reason: 'unmount' })
  // The flight that finishes late finds its claim gone, so resolveClaim answers 'stale' and the
  // list is not committed.
  finishPlay()
  expect(await end).toEqual({ status: 'stale', token })
  expect(claim.log).toEqual(['prepare', 'reset unmount'])
  expect(claim.phases.at(-1)).toBe('cancelled')
})

// A plain Error counts when its message is a known reason; a foreign error and undefined both
// become 'unknown'.
test.each([
  [createMotionError('scroll-unavailable', new Error('gone')), 'scroll-unavailable'],
  [new Error('reduced-motion'), 'reduced-motion'],
  [new TypeError('x is not a function'), 'unknown'],
  [undefined, 'unknown'],
])('the reason is read from %s', (error, reason) => {
  expect(readMotionErrorReason(error)).toBe(reason)
})
