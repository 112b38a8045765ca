/*
 * Runs whole claims through the real coordinator, steps and measurement, with fixed nodes and a
 * driver that only lets time pass. Each test describes a scene; the helper begins the claim,
 * answers it after a delay and returns the outcome, the programs played and the last visual state.
 * Fake timers carry both the animation frames and the driver's play time, so seconds of motion
 * pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createClaimCoordinator } from './claimCoordinator'
import type { ClaimRequest } from './claimGroups'
import { createClaimSteps } from './claimSteps'
import { createRnMeasurement, type MeasuredNode } from './measurement'
import { createMotionError } from './motionError'
import type { MotionProgram } from './programs'
import { idleState } from './visualState'

beforeEach(() => {
  vi.useFakeTimers()
  // The stub takes whatever setTimeout is at this moment, so the fake timers have to be installed
  // first.
  vi.stubGlobal('requestAnimationFrame', setTimeout)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const view = (y: number, height: number): MeasuredNode => ({
  measureInWindow: (tell) => tell(0, y, 375, height),
})

interface Scene {
  /** Null for a button that is not drawn. */
  buttonAt?: number | null
  couponAt?: number | null
  request?: ClaimRequest
  answerAfter?: number
  /**
   * The offset that the app reports, while the viewport node itself stays at 0.
   */
  recordedOffset?: number
  bindingError?: Error
}

/** One claim of one coupon on a list at its top, with a driver that only takes its time. */
async function claim(scene: Scene) {
  // Defaults replace undefined only, so a null from the scene gets through and leaves the node
  // out.
  const { buttonAt = 100, couponAt = 900, answerAfter = 300, recordedOffset = 0 } = scene
  const measurement = createRnMeasurement({ getScrollTop: () => recordedOffset })
  measurement.setNode('viewport', { ...view(0, 600), scrollTop: 0 })
  measurement.setNode('visibleContent', view(0, 1900))
  measurement.setNode('measureContent', view(0, 2000))
  measurement.setNode('source', buttonAt === null ? null : view(buttonAt, 90), 'button', 'visible')
  for (const name of ['targetItems', 'targetAnchors'] as const) {
    measurement.setNode(name, couponAt === null ? null : view(couponAt, 90), 'won', 'measure')
  }
  const played: MotionProgram[] = []
  let visual = idleState
  const coordinator = createClaimCoordinator(
    createClaimSteps({
      measurement,
      driver: {
        isReady: true,
        prepare: (program) => program,
        play(program, { from = program.from, to = program.to } = {}) {
          // The program is recorded rather than the range played, so a prelude that is stopped at
          // its gate still shows its own end.
          played.push(program)
          return new Promise((resolve) => setTimeout(resolve, to - from, { status: 'completed' }))
        },
        cancel() {},
        reset() {},
        laidOut() {},
      },
      binding: { error: scene.bindingError ?? null },
      startTimes: new Map(),
      setVisual(change) {
        visual = change(visual)
      },
      props: () => ({ reducedMotion: false }),
      isPresent: () => true,
      waitForIdle: async () => {},
    }),
  )
  const { token } = coordinator.beginClaim(scene.request ?? { sourceId: 'button', expectedCount: 1 })
  await vi.advanceTimersByTimeAsync(answerAfter)
  const commitTargets = vi.fn()
  const targetIds = ['won']
  // The group id 0 fits a group without an id at the first position, which is what asGroup sends.
  const end = coordinator.resolveClaim(token, { targetIds, groups: [{ id: 0, targetIds }], commitTargets })
  // The timers must run before the outcome is awaited, since nothing else moves the fake clock on.
  await vi.runAllTimersAsync()
  return { end: await end, played, visual, commitTargets }
}

// A breath lasts 1440 ms. An answer at 300 falls into the first one; an answer at 3000 falls into
// the third, which runs from about 2880 to 4320 and is still finished.
test.each([
  ['a quick answer', 300, [1440, 1400, 6800]],
  ['a slow answer', 3000, [1440, 1440, 1440, 1400, 6800]],
])('the button takes whole breaths until the packets can fly: %s', async (_case, answerAfter, ends) => {
  const { played } = await claim({ answerAfter })
  expect(played.map(({ to }) => to)).toEqual(ends)
})

const asGroup = { groups: [{ sourceId: 'button', expectedCount: 1 }] }
const degraded = (reason: string) => ({ status: 'degraded', reason })

// A button at 600 begins just where the 600 high viewport ends. That stops a single claim, but a
// group claim is not tested for visibility and completes.
test.each<[string, Scene, object]>([
  ['its coupon is gone', { couponAt: null }, degraded('target-measure-timeout')],
  ['its button is gone', { buttonAt: null }, degraded('source-measure-timeout')],
  ['its button is out of sight', { buttonAt: 600 }, degraded('source-outside-viewport')],
  ['the button of a group is out of sight', { buttonAt: 600, request: asGroup }, { status: 'completed' }],
  [
    'an element is misused',
    { bindingError: createMotionError('binding-invalid') },
    degraded('binding-invalid'),
  ],
])('a claim shows the new list and frees it when %s', async (_case, scene, result) => {
  const { end, visual, commitTargets } = await claim(scene)
  expect(end).toMatchObject(result)
  expect(commitTargets).toHaveBeenCalledTimes(1)
  expect(visual).toEqual(idleState)
})

test('the flight starts where the list really stands, also after a scroll that it could not make', async () => {
  const { played } = await claim({ recordedOffset: 400 })
  // The last program is the flight, and its first scroll value must come from the node's 0, not
  // from the reported 400.
  expect(played.at(-1)?.scrollTop[0]).toBe(0)
})
