/*
 * Ties the coupon claims of one component to React. createClaims runs once and keeps in its
 * closure what the claims share: whether the component is present, the state last laid out, the
 * start times and an end that waits to be delivered. A claim goes through claimMotionHandle to the
 * coordinator, whose steps change the visual state; after each render the layout effect reports
 * that state back, which releases waiting steps and lets onComplete be called.
 */
import { type RefObject, useLayoutEffect, useRef, useState } from 'react'
import type { View } from 'react-native'
import { sleep } from '@/common/base-core/utilities/async'
import { useLatest } from '@/platform/useLatest'
import type { BoundKind } from './binding'
import {
  type ClaimEnd,
  type ClaimPhase,
  type ClaimResolution,
  createClaimCoordinator,
  type PhaseInfo,
} from './claimCoordinator'
import type { ClaimRequest } from './claimGroups'
import { type ClaimStage, type ClaimStepsProps, createClaimSteps } from './claimSteps'
import { type BindingMode, createRnMeasurement, type MeasuredNode } from './measurement'
import { useRnMotionDriver } from './motionDriver'
import { createMotionError, MOTION_DEGRADED_REASON } from './motionError'
import { SOURCE_SCALE_LOOP_DURATION } from './timing'
import { useSuccessToast } from './useSuccessToast'
import { idleState, isIdle, type VisualState } from './visualState'

export interface ClaimMotionOptions extends ClaimStepsProps {
  onPhaseChange?(phase: ClaimPhase, info: PhaseInfo): void
  /** Told of a claim that ended with its coupons shown, once nothing of the motion is left on the screen. */
  onComplete?(result: ClaimEnd): unknown
}

export type ClaimMotionHandle = ReturnType<typeof createClaims>['claimMotionHandle']

/** One motion component's claims: who leads them, what plays them, and what the screen shows of them. */
export function useClaimMotion(options: ClaimMotionOptions, initialScrollTop: number) {
  const latest = useLatest(options)
  const scrollTop = useRef(initialScrollTop)
  const recordScroll = (offset: number) => {
    scrollTop.current = offset
  }
  // The offset is read from the ref at each call, so a measurement made once still sees the latest
  // scroll position.
  const [measurement] = useState(() => createRnMeasurement({ getScrollTop: () => scrollTop.current }))
  const driver = useRnMotionDriver({
    onScrollChange: recordScroll,
    canImperativeScroll: measurement.canScrollViewport,
    imperativeScrollTo: measurement.scrollViewportTo,
  })
  const successToast = useSuccessToast()
  const [visual, setVisual] = useState(idleState)
  // The toast functions of the first render are kept for good. That works because they act on a
  // ref and a state setter, which stay the same across renders.
  const [claims] = useState(() =>
    createClaims({ latest, scrollTop, measurement, driver, successToast, setVisual }),
  )
  // Stands before the effect below because layout effects run in order: `present` must be true
  // when the first afterLayout tries to deliver an end.
  useLayoutEffect(() => {
    claims.appear()
    return claims.leave
  }, [])
  // Without a dependency list this runs after every render, so claims learn of what was really
  // committed and not merely of what was asked for.
  useLayoutEffect(() => claims.afterLayout(visual))
  return { ...claims, visual, toast: successToast.toast, driver, measurement, recordScroll }
}

interface Surroundings extends Pick<ClaimStage, 'driver' | 'measurement' | 'setVisual'> {
  latest: RefObject<ClaimMotionOptions>
  scrollTop: RefObject<number>
  successToast: ReturnType<typeof useSuccessToast>
}

const boundNodes = { source: 'source', targetItem: 'targetItems', targetAnchor: 'targetAnchors' } as const

/** Made once per component: whatever may change is read through `latest`. */
function createClaims({ latest, scrollTop, measurement, driver, successToast, setVisual }: Surroundings) {
  let present = false
  // The state last committed. Whether the screen is idle is judged by this, since a setVisual call
  // may not have been rendered yet.
  let laidOut: VisualState = idleState
  let idleWaits: (() => void)[] = []
  let pendingEnd: ClaimEnd | null = null
  const startTimes = new Map<string, number>()
  // One object shared with the steps, so that an error set later by reportError is visible to
  // them.
  const binding: ClaimStage['binding'] = { error: null }

  const coordinator = createClaimCoordinator({
    ...createClaimSteps({
      driver,
      measurement,
      binding,
      startTimes,
      setVisual: (change) => present && setVisual(change),
      props: () => latest.current,
      isPresent: () => present,
      waitForIdle: () =>
        new Promise((resolve) => {
          // Resolves at once when the component is gone or already idle. Otherwise afterLayout or
          // leave releases it, so an unmount cannot leave a step waiting forever.
          if (!present || isIdle(laidOut)) resolve()
          else idleWaits.push(resolve)
        }),
    }),
    maxTargets: latest.current.maxTargets,
    // Looked up at each call, so a new callback counts at once; maxTargets is read a single time,
    // when the coordinator is made.
    onPhaseChange: (phase, info) => latest.current.onPhaseChange?.(phase, info),
  })

  function releaseIdleWaits() {
    for (const release of idleWaits) release()
    idleWaits = []
  }

  function deliverEnd() {
    // Tried both after a claim resolves and after each layout. Whichever attempt first finds the
    // component present and idle delivers the end, and clearing pendingEnd before the call keeps
    // it from being delivered twice.
    if (!pendingEnd || !present || !isIdle(laidOut)) return
    const end = pendingEnd
    pendingEnd = null
    // The claim is over; what the screen does about it cannot fail it any more.
    new Promise((resolve) => resolve(latest.current.onComplete?.(end))).catch(() => {})
  }

  function rejectClaim(token: string, options?: { reason?: string }) {
    startTimes.delete(token)
    return coordinator.rejectClaim(token, options)
  }

  const claimMotionHandle = {
    preserveCurrentScrollPosition: () => scrollTop.current,
    beginClaim(request: ClaimRequest) {
      const result = coordinator.beginClaim(request)
      // Only accepted claims get a start time; rejectClaimAfterPrelude measures the breath from
      // it.
      if (result.accepted) startTimes.set(result.token, Date.now())
      return result
    },
    reconcileClaim: coordinator.reconcileClaim,
    async resolveClaim(token: string, resolution: ClaimResolution) {
      const result = await coordinator.resolveClaim(token, resolution)
      startTimes.delete(token)
      if (result.status === 'completed' || result.status === 'degraded') {
        pendingEnd = result
        // Needed when the screen is idle already and no further render would bring afterLayout
        // round.
        queueMicrotask(deliverEnd)
      }
      return result
    },
    rejectClaim,
    /** Lets the source finish its breath, so that it does not snap back to its size. */
    async rejectClaimAfterPrelude(token: string, options?: { reason?: string }) {
      const breath = SOURCE_SCALE_LOOP_DURATION
      const now = Date.now()
      // A token without a start time counts as 0 ms elapsed, which leaves no rest and rejects
      // without a wait.
      const elapsed = Math.max(0, now - (startTimes.get(token) ?? now))
      // After 2000 ms, 560 of the second breath are gone and 880 remain. The outer remainder turns
      // a full 1440 into 0, so a breath that has just ended is not followed by another.
      const rest = (breath - (elapsed % breath)) % breath
      if (rest > 0) await sleep(rest)
      return rejectClaim(token, options)
    },
    showSuccessToast: successToast.showSuccessToast,
    cancel(reason?: string) {
      startTimes.clear()
      successToast.endToast('cancelled')
      return coordinator.cancel(reason)
    },
    getActive: coordinator.getActive,
  }

  return {
    claimMotionHandle,
    register(kind: BoundKind, mode: BindingMode, id: string, node: MeasuredNode | null) {
      // A source is registered in the 'visible' mode only; target items and anchors are passed on
      // in whichever mode they come.
      if (kind !== 'source' || mode === 'visible') measurement.setNode(boundNodes[kind], node, id, mode)
    },
    reportError(message: string) {
      binding.error = createMotionError(MOTION_DEGRADED_REASON.BINDING_INVALID, new Error(message))
    },
    setVisibleContent: (node: View | null) => measurement.setNode('visibleContent', node),
    setMeasureContent: (node: View | null) => measurement.setNode('measureContent', node),
    appear() {
      present = true
    },
    afterLayout(shown: VisualState) {
      // Must be set before deliverEnd, which reads it.
      laidOut = shown
      if (isIdle(shown)) releaseIdleWaits()
      deliverEnd()
    },
    leave() {
      // Comes first, so that state changes caused by the cancelling below are dropped. The waiting
      // end is dropped as well: onComplete is not called for a component that has left.
      present = false
      successToast.endToast('cancelled')
      startTimes.clear()
      pendingEnd = null
      releaseIdleWaits()
      coordinator.cancel('unmount')
      driver.cancel()
    },
  }
}
